#include "pilot/PhoneSettings.h"

#include "engine/core/Clock.h"
#include "engine/core/DateTime.h"
#include "engine/core/Text.h"
#include "engine/host/Phone.h"
#include "engine/host/PictureFilePicker.h"
#include "engine/net/Network.h"
#include "pilot/PilotError.h"

#include <charconv>

namespace pilot {

using engine::NetworkState;
using engine::Phone;
using Words = std::vector<std::string>;

double ParseNumber(const std::string& text) {
    double value = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    if (error != std::errc() || end != text.data() + text.size())
        throw PilotError("\"" + text + "\" is not a number");
    return value;
}

static bool ParseFlag(const std::string& text) {
    return ParseNumber(text) != 0;
}

static void SetScreenSize(const Words& words) {
    constexpr double minSize = 100, maxSize = 8000;
    glm::dvec2 size(ParseNumber(words[0]), ParseNumber(words[1]));
    if (std::min(size.x, size.y) < minSize || std::max(size.x, size.y) > maxSize)
        throw PilotError("width and height must be between 100 and 8000 pixels");
    Phone::Get().SetResolution(glm::ivec2(size));
}

static void SetNetwork(const Words& words) {
    static const std::map<std::string, NetworkState> states = {
        {"on", NetworkState::On}, {"slow", NetworkState::Slow}, {"off", NetworkState::Off}};
    auto found = states.find(words[0]);
    if (found == states.end())
        throw PilotError("expected: phone network on|slow|off");
    engine::Network::Get().SetState(found->second);
}

/// Sets the date and time of the application's clock, which continues from there. The default time is noon, so that the
/// date doesn't change soon.
static void SetDate(const Words& words) {
    auto date = engine::Split(words[0], "-"), time = engine::Split(words.size() > 1 ? words[1] : "12:00", ":");
    if (date.size() != 3 || time.size() != 2)
        throw PilotError("expected: phone date 2027-01-05 [18:30]");
    auto part = [](const std::string& text) { return int(ParseNumber(text)); };
    try {
        engine::DateTime local(part(date[0]), part(date[1]), part(date[2]), part(time[0]), part(time[1]));
        engine::Clock::Get().SetUnixMilliseconds(local.ToUtc().ToUnixMs());
    } catch (const std::out_of_range&) {
        throw PilotError("there is no such date");
    }
}

static void SetVolume(const Words& words) {
    double volume = ParseNumber(words[0]);
    if (volume < 0 || volume > Phone::maxMusicVolume)
        throw PilotError("the volume must be between 0 and " + std::to_string(Phone::maxMusicVolume));
    Phone::Get().musicVolume = int(volume);
}

static void SetVrFieldOfView(const Words& words) {
    const double degrees = ParseNumber(words[0]);
    if (degrees != 0 && (degrees < 40 || degrees > 120))
        throw PilotError(
            "the field of view must be between 40 and 120 degrees, or 0 to take the phone out of the viewer");
    Phone::Get().SetVrFieldOfView(float(degrees));
}

struct Setting {
    const char* name;
    size_t minWords, maxWords; ///< after the name
    void (*set)(const Words& words);
    const char* use;
};

static const std::vector<Setting> settings = {
    {"screen", 2, 2, SetScreenSize, "screen WIDTH HEIGHT"},
    {"notch", 1, 1, [](auto& words) { Phone::Get().SetNotchHeight(int(ParseNumber(words[0]))); }, "notch PIXELS"},
    {"viewer", 1, 1, SetVrFieldOfView, "viewer DEGREES"},
    {"head", 2, 2, [](auto& words) { Phone::Get().headAngles = {ParseNumber(words[0]), ParseNumber(words[1])}; },
     "head RIGHT UP"},
    {"language", 1, 1, [](auto& words) { Phone::Get().SetSystemLanguage(words[0]); }, "language NAME"},
    {"radio", 1, 1, [](auto& words) { Phone::Get().SetBluetooth(ParseFlag(words[0])); }, "radio 0|1"},
    {"date", 1, 2, SetDate, "date 2027-01-05 [18:30]"},
    {"volume", 1, 1, SetVolume, "volume STEP"},
    {"network", 1, 1, SetNetwork, "network on|slow|off"},
    {"location", 1, 1, [](auto& words) { Phone::Get().locationOn = ParseFlag(words[0]); }, "location 0|1"},
    {"permission", 2, 2, [](auto& words) { Phone::Get().SetPermission(words[0], ParseFlag(words[1])); },
     "permission NAME 0|1"},
    {"agrees", 1, 1, [](auto& words) { Phone::Get().agreesToRequests = ParseFlag(words[0]); }, "agrees 0|1"},
    {"api", 1, 1, [](auto& words) { Phone::Get().androidApiLevel = int(ParseNumber(words[0])); }, "api LEVEL"},
    {"picture", 1, 1,
     [](auto& words) { engine::PictureFilePicker::Get().presetFile = std::filesystem::absolute(words[0]); },
     "picture FILE"},
};

void ChangePhoneSetting(const Words& words) {
    std::string message = "unknown phone setting \"" + words[0] + "\"; there are:";
    for (auto& setting : settings) {
        if (setting.name == words[0]) {
            if (words.size() <= setting.minWords || words.size() > setting.maxWords + 1)
                throw PilotError(std::string("expected: phone ") + setting.use);
            return setting.set({words.begin() + 1, words.end()});
        }
        message += std::string("\n    ") + setting.use;
    }
    throw PilotError(message);
}

} // namespace pilot
