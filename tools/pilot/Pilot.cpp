#include "pilot/Pilot.h"

#include "device_sdk/SimulatedSensors.h"
#include "engine/core/Clock.h"
#include "engine/core/EnumNames.h"
#include "engine/core/Files.h"
#include "engine/core/Text.h"
#include "engine/host/Input.h"
#include "engine/host/Phone.h"
#include "pilot/PhoneSettings.h"
#include "pilot/PilotError.h"
#include "pilot/Screen.h"
#include "widgets/InputRouter.h"
#include "widgets/ScrollView.h"
#include "widgets/UiRoot.h"

#include <cmath>
#include <cstdlib>

namespace pilot {

using engine::Clock;
using engine::Input;
using engine::Key;
using engine::Phone;

/// Maximum time in seconds to wait until an object can be tapped, or until a sensor setting has the expected value.
static constexpr double timeout = 5;

const std::vector<Pilot::Command> Pilot::commands = {
    {"speed", 1, 1, &Pilot::SetSpeed, "speed X"},
    {"scene", 1, 1, &Pilot::LoadScene, "scene NAME"},
    {"tap", 1, 1, &Pilot::Tap, "tap PATH"},
    {"hold", 2, 2, &Pilot::Hold, "hold PATH SECONDS"},
    {"drag", 3, 4, &Pilot::Drag, "drag PATH DX DY [SECONDS]"},
    {"press", 1, 2, &Pilot::Press, "press PATH [FINGER]"},
    {"move", 2, 3, &Pilot::Move, "move DX DY [FINGER]"},
    {"release", 0, 1, &Pilot::Release, "release [FINGER]"},
    {"type", 1, 99, &Pilot::Type, "type PATH TEXT"},
    {"key", 1, 2, &Pilot::PressKey, "key NAME [SECONDS]"},
    {"back", 0, 0, &Pilot::PressBack, "back"},
    {"pause", 0, 0, &Pilot::Pause, "pause"},
    {"resume", 0, 0, &Pilot::Resume, "resume"},
    {"kill", 0, 0, &Pilot::Kill, "kill"},
    {"wait", 1, 1, &Pilot::Wait, "wait SECONDS"},
    {"until", 3, 99, &Pilot::WaitUntil, "until PATH [TEXT] within SECONDS"},
    {"sensor", 1, 9, &Pilot::RunSensorCommand, "sensor KEY VALUE"},
    {"player", 1, 1, &Pilot::StartSimulatedPlayer, "player SKILL"},
    {"phone", 2, 3, &Pilot::SetPhoneSetting, "phone KEY VALUE"},
    {"shot", 1, 1, &Pilot::TakeScreenshot, "shot FILE.png"},
    {"dump", 1, 1, &Pilot::SaveTreeDump, "dump FILE"},
};

/// Splits a line into words at whitespace, except within quotes. A word that starts with # begins a comment.
static std::vector<std::string> SplitWords(const std::string& line) {
    std::vector<std::string> words;
    for (size_t i = 0; (i = line.find_first_not_of(" \t\r", i)) != line.npos;) {
        if (line[i] == '#')
            break;
        bool quoted = line[i] == '"';
        size_t end = quoted ? line.find('"', ++i) : line.find_first_of(" \t\r", i);
        if (quoted && end == line.npos)
            throw PilotError("the closing quote is missing");
        words.push_back(line.substr(i, end - i));
        i = end == line.npos ? line.size() : end + 1;
    }
    return words;
}

static std::string JoinWords(const std::vector<std::string>& words, size_t from, size_t to) {
    return engine::Join({words.begin() + long(from), words.begin() + long(to)}, " ");
}

Pilot::Pilot(std::filesystem::path assets, engine::Host::View view) : assets(std::move(assets)), view(view) {
    Phone::Get().SetSystemLanguage("English");
}

void Pilot::Run(const std::string& line) {
    auto words = SplitWords(line);
    if (words.empty())
        return;
    if (Phone::Get().IsQuitting())
        throw PilotError("the application has quit");
    auto name = words[0];
    words.erase(words.begin());
    for (auto& command : commands) {
        if (command.name != name)
            continue;
        if (words.size() < command.minWords || words.size() > command.maxWords)
            throw PilotError(std::string("expected: ") + command.use);
        return (this->*command.run)(words);
    }
    std::string message = "unknown command; there are:";
    for (auto& command : commands)
        message += std::string("\n    ") + command.use;
    throw PilotError(message);
}

void Pilot::Start() {
    if (application)
        return;
    application = std::make_unique<app::Application>(view, firstScene, assets);
    RunFrames(2);
}

void Pilot::RunFrames(int count) {
    for (int i = 0; i < count && !Phone::Get().IsQuitting(); ++i)
        application->GetHost().RunFrame();
}

void Pilot::Pass(double seconds) {
    double end = Clock::Get().Seconds() + seconds;
    RunFrames(1);
    RunUntil(end - Clock::Get().Seconds(), [] { return false; });
}

void Pilot::StartAndRequireForeground() {
    Start();
    if (Phone::Get().IsPaused())
        throw PilotError("the application is in the background");
}

bool Pilot::RunUntil(double seconds, const std::function<bool()>& ready) {
    double end = Clock::Get().Seconds() + seconds;
    while (!ready()) {
        if (Clock::Get().Seconds() >= end || Phone::Get().IsQuitting())
            return false;
        RunFrames(1);
    }
    return true;
}

void Pilot::SetSpeed(const Words& words) {
    double speed = ParseNumber(words[0]);
    if (speed <= 0)
        throw PilotError("the speed must be above 0");
    Clock::Get().SetSpeed(speed);
}

void Pilot::Wait(const Words& words) {
    Start();
    RunUntil(ParseNumber(words[0]), [] { return false; });
}

void Pilot::WaitUntil(const Words& words) {
    size_t count = words.size();
    if (words[count - 2] != "within")
        throw PilotError("expected: until PATH [TEXT] within SECONDS");
    Start();
    auto& path = words[0];
    bool anyText = count == 3;
    auto expected = JoinWords(words, 1, count - 2);
    auto holds = [&] {
        auto* object = FindObject(path);
        return object && (anyText || TextOf(*object) == expected);
    };
    if (RunUntil(ParseNumber(words[count - 1]), holds))
        return;
    auto text = TextOf(RequireObject(path));
    throw PilotError(text ? "the object shows \"" + *text + "\"" : "the object shows no text");
}

/// Turns the mouse wheel by one notch, to scroll towards an object that is out of view.
static void ScrollTowards(engine::Object& object, glm::vec2 place) {
    if (!object.GetInSelfOrParents<widgets::ScrollView>())
        return;
    const auto middle = glm::vec2(Phone::Get().ScreenSize()) * 0.5f;
    Input::Get().Move(0, middle);
    Input::Get().TurnWheel({0, place.y > middle.y ? 1 : -1});
}

glm::vec2 Pilot::WaitUntilTappable(const std::string& path) {
    StartAndRequireForeground();
    std::string obstacle;
    glm::vec2 place{-1};
    auto isOpen = [&] {
        auto* object = FindObject(path);
        auto now = object ? CenterOf(*object) : std::nullopt;
        if (!now || glm::distance(std::exchange(place, *now), *now) > 0.5f) {
            obstacle = "the object is not on the screen, or still moves";
            return false;
        }
        if (widgets::InputRouter::Get().ignorePointerInput) {
            obstacle = "the screen ignores touches";
            return false;
        }
        if (!object->GetInSelfOrParents<widgets::UiRoot>())
            return true;
        auto* hit = widgets::InputRouter::ObjectAt(place);
        if (hit && (hit->IsInSubtreeOf(*object) || object->IsInSubtreeOf(*hit)))
            // Wait until this tap can't count as the second of a double tap.
            return !widgets::InputRouter::Get().IsSecondTap(place);
        obstacle = hit ? "\"" + hit->Path() + "\" covers the object" : "the object ignores touches at its position";
        ScrollTowards(*object, place);
        return false;
    };
    if (!RunUntil(timeout, isOpen)) {
        RequireObject(path);
        throw PilotError(obstacle + "\n" + VisibleTexts());
    }
    return place;
}

void Pilot::Tap(const Words& words) {
    hand.Tap(WaitUntilTappable(words[0]));
}

void Pilot::Hold(const Words& words) {
    double seconds = ParseNumber(words[1]);
    hand.Press(0, WaitUntilTappable(words[0]));
    Pass(seconds);
    hand.Release(0);
}

static glm::vec2 ParseOffset(const std::string& x, const std::string& y) {
    return glm::vec2(ParseNumber(x), ParseNumber(y)) / widgets::UiRoot::UnitsPerPixel();
}

void Pilot::Drag(const Words& words) {
    double seconds = words.size() > 3 ? ParseNumber(words[3]) : 0;
    auto way = ParseOffset(words[1], words[2]);
    hand.Press(0, WaitUntilTappable(words[0]));
    hand.Move(0, way, seconds);
    hand.Release(0);
}

/// Returns the index of the finger that a command uses. `words[index]` is the finger's number, from 1 to 10. If this
/// word is missing, the first finger is used.
static int ParseFinger(const std::vector<std::string>& words, size_t index) {
    constexpr int maxFingers = 10;
    double number = words.size() > index ? ParseNumber(words[index]) : 1;
    if (number != int(number) || number < 1 || number > maxFingers)
        throw PilotError("the finger must be a number from 1 to 10");
    return int(number) - 1;
}

void Pilot::Press(const Words& words) {
    int finger = ParseFinger(words, 1);
    hand.Press(finger, WaitUntilTappable(words[0]));
}

void Pilot::Move(const Words& words) {
    StartAndRequireForeground();
    hand.Move(ParseFinger(words, 2), ParseOffset(words[0], words[1]), 0);
}

void Pilot::Release(const Words& words) {
    StartAndRequireForeground();
    hand.Release(ParseFinger(words, 0));
}

/// Replaces the text of a field.
void Pilot::Type(const Words& words) {
    hand.Tap(WaitUntilTappable(words[0]));
    auto* selected = widgets::InputRouter::Get().Selected();
    auto& object = RequireObject(words[0]);
    if (!selected || (!selected->IsInSubtreeOf(object) && !object.IsInSubtreeOf(*selected)))
        throw PilotError("the object is not a text field");
    hand.PressKeys({Key::Control, Key::A});
    hand.PressKeys({Key::Backspace});
    Input::Get().Type(JoinWords(words, 1, words.size()));
    RunFrames(2);
}

/// Parses keys that are pressed together, such as "Shift+Tab".
static std::vector<Key> ParseKeys(const std::string& names) {
    std::vector<Key> keys;
    for (auto& name : engine::Split(names, "+")) {
        auto key = engine::ParseEnum<Key>(name);
        if (!key) {
            std::string message = "unknown key \"" + name + "\"; there are:";
            for (auto each : engine::EnumValues<Key>())
                message += " " + engine::EnumName(each);
            throw PilotError(message);
        }
        keys.push_back(*key);
    }
    return keys;
}

void Pilot::PressKey(const Words& words) {
    StartAndRequireForeground();
    hand.PressKeys(ParseKeys(words[0]), words.size() > 1 ? ParseNumber(words[1]) : 0);
}

void Pilot::PressBack(const Words&) {
    StartAndRequireForeground();
    hand.PressKeys({Key::Back});
}

void Pilot::Pause(const Words&) {
    Start();
    Phone::Get().SetPaused(true);
    hand.ClearFingers();
    Phone::Get().onFocusChanged.Raise(false);
}

void Pilot::Resume(const Words&) {
    Start();
    Phone::Get().SetPaused(false);
    Phone::Get().onFocusChanged.Raise(true);
    RunFrames(2);
}

/// Ends the process at once, without closing anything or waiting for threads.
void Pilot::Kill(const Words&) {
    std::_Exit(0);
}

void Pilot::LoadScene(const Words& words) {
    firstScene = words[0];
    if (!application)
        return Start();
    engine::World::Get().Load(firstScene);
    RunFrames(2);
}

/// Changes a setting of the simulated sensors. "sensor KEY is VALUE" waits until the setting has this value.
void Pilot::RunSensorCommand(const Words& words) {
    Start();
    if (words.size() == 3 && words[1] == "is") {
        double expected = ParseNumber(words[2]);
        auto value = [&] { return device_sdk::SimulatedSensors::Read(words[0]); };
        if (!RunUntil(timeout, [&] { return std::abs(value() - expected) < 0.05; }))
            throw PilotError(std::isnan(value()) ? "\"" + words[0] + "\" isn't a readable sensor setting"
                                                 : "the setting is " + std::to_string(value()));
        return;
    }
    if (words[0] == "relax")
        player.reset();
    if (!device_sdk::SimulatedSensors::RunCommand(JoinWords(words, 0, words.size())))
        throw PilotError("unknown sensor setting or value");
}

void Pilot::StartSimulatedPlayer(const Words& words) {
    const double skill = ParseNumber(words[0]);
    if (skill < 0 || skill > 1)
        throw PilotError("the skill must be between 0 and 1");
    Start();
    player.emplace(skill);
}

void Pilot::SetPhoneSetting(const Words& words) {
    ChangePhoneSetting(words);
    if (application)
        RunFrames(2);
}

void Pilot::TakeScreenshot(const Words& words) {
    Start();
    engine::Display::Get()->SetMultisampling(true); // antialiases the screenshot, because people look at it
    engine::WriteFile(std::filesystem::absolute(words[0]), application->GetHost().TakeScreenshot().EncodePng(true));
}

void Pilot::SaveTreeDump(const Words& words) {
    Start();
    engine::WriteFile(std::filesystem::absolute(words[0]), DumpTree());
}

} // namespace pilot
