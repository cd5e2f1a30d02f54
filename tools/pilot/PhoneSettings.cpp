#include "PhoneSettings.h"

#include "engine/host/FilePicker.h"
#include "engine/host/Phone.h"
#include "engine/net/Network.h"
#include "PilotError.h"

#include <charconv>

namespace pilot {

using engine::NetworkState;
using engine::Phone;
using Words = std::vector<std::string>;

double Number(const std::string& text) {
    double value = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    if (error != std::errc() || end != text.data() + text.size())
        throw PilotError("\"" + text + "\" is no number");
    return value;
}

static bool IsOn(const std::string& text) {
    return Number(text) != 0;
}

static void SetScreen(const Words& words) {
    constexpr double least = 100, most = 8000;
    glm::dvec2 size(Number(words[0]), Number(words[1]));
    if (std::min(size.x, size.y) < least || std::max(size.x, size.y) > most)
        throw PilotError("no phone has such a screen");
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

struct Setting {
    const char* name;
    size_t count; ///< words after the name
    void (*set)(const Words& words);
    const char* use;
};

static const std::vector<Setting> settings = {
    {"screen", 2, SetScreen, "screen WIDTH HEIGHT"},
    {"notch", 1, [](auto& words) { Phone::Get().SetNotch(int(Number(words[0]))); }, "notch PIXELS"},
    {"language", 1, [](auto& words) { Phone::Get().SetSystemLanguage(words[0]); }, "language NAME"},
    {"radio", 1, [](auto& words) { Phone::Get().SetAdapter(IsOn(words[0])); }, "radio 0|1"},
    {"network", 1, SetNetwork, "network on|slow|off"},
    {"location", 1, [](auto& words) { Phone::Get().locationOn = IsOn(words[0]); }, "location 0|1"},
    {"permission", 2, [](auto& words) { Phone::Get().SetPermission(words[0], IsOn(words[1])); }, "permission NAME 0|1"},
    {"agrees", 1, [](auto& words) { Phone::Get().agreesToRequests = IsOn(words[0]); }, "agrees 0|1"},
    {"api", 1, [](auto& words) { Phone::Get().apiLevel = int(Number(words[0])); }, "api LEVEL"},
    {"picture", 1, [](auto& words) { engine::FilePicker::Get().fixedAnswer = std::filesystem::absolute(words[0]); },
     "picture FILE"},
};

void SetPhone(const Words& words) {
    std::string message = "the phone has no \"" + words[0] + "\"; there are:";
    for (auto& setting : settings) {
        if (setting.name == words[0] && words.size() == setting.count + 1)
            return setting.set({words.begin() + 1, words.end()});
        if (setting.name == words[0])
            throw PilotError(std::string("expected: phone ") + setting.use);
        message += std::string("\n    ") + setting.use;
    }
    throw PilotError(message);
}

} // namespace pilot
