#include "Simulation.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <limits>
#include <sstream>

namespace synaptasdk2 {

static std::optional<double> ParseNumber(const std::string& text) {
    double value;
    const char* begin = text.data() + text.starts_with('+');
    auto [end, error] = std::from_chars(begin, text.data() + text.size(), value);
    if (error != std::errc() || end != text.data() + text.size() || value != value)
        return {};
    return value;
}

/// Parses a value such as "0.7", or a change such as "+0.1", which is added to the current value. Clamps the result to
/// 0..`max`.
static std::optional<double> ParseValueOrChange(double current, const std::string& text, double max) {
    auto value = ParseNumber(text);
    if (!value)
        return {};
    bool step = text.starts_with('+') || text.starts_with('-');
    return std::clamp(step ? current + *value : *value, 0.0, max);
}

bool Simulation::RunCommand(const std::string& line) {
    std::istringstream stream(line);
    std::string verb;
    stream >> verb;
    std::vector<std::string> words;
    for (std::string word; stream >> word;)
        words.push_back(word);

    std::lock_guard lock(mutex);
    if (verb == "devices")
        return SetDevices(words);
    if (words.empty()) {
        if (verb == "reset")
            Reset();
        else if (verb == "script")
            ResumeScriptedLevels();
        else if (verb == "steady")
            SetMood(Mood());
        else if (verb == "blink")
            AddArtifact(ArtifactKind::Blink);
        else if (verb == "burst")
            AddArtifact(ArtifactKind::MuscleBurst);
        else if (verb == "jolt")
            AddArtifact(ArtifactKind::Jolt);
        else if (verb == "stall")
            CurrentDevice()->StopStreams();
        else
            return false;
        return true;
    }
    if (verb == "contact")
        return words.size() == 2 && SetContact(words[0], words[1]);
    if (verb == "resist")
        return words.size() == 2 && SetResistance(words[0], words[1]);
    if (verb == "live")
        return words.size() == 1 && SetMoodEffort(words[0]);
    return words.size() == 1 && SetValue(verb, words[0]);
}

bool Simulation::SetValue(const std::string& word, const std::string& text) {
    if (word == "seed" || word == "fail") {
        uint64_t value;
        auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
        if (error != std::errc() || end != text.data() + text.size())
            return false;
        if (word == "seed")
            simulationState.seed = value;
        else
            connectAttemptsToFail = int(std::min<uint64_t>(value, std::numeric_limits<int>::max()));
        return true;
    }
    auto value = ParseValueOrChange(ReadWhileLocked(word), text, word == "battery" ? 100 : 1);
    if (!value)
        return false;
    if (word == "relax")
        simulationState.relax = value;
    else if (word == "focus")
        simulationState.focus = value;
    else if (word == "tension")
        simulationState.tension = value;
    else if (word == "range")
        simulationState.inRange = *value >= 0.5;
    else if (word == "pairing")
        simulationState.needsPairing = *value >= 0.5;
    else if (word == "battery")
        for (auto& device : devices)
            device->battery = *value;
    else
        return false;
    return true;
}

void Simulation::ResumeScriptedLevels() {
    simulationState.relax = simulationState.focus = simulationState.tension = {};
    simulationState.mood = {};
}

bool Simulation::SetMoodEffort(const std::string& text) {
    auto effort = ParseNumber(text);
    if (!effort || std::abs(*effort) > 1)
        return false;
    auto mood = simulationState.mood.value_or(Mood());
    mood.SetEffort(*effort, clock.now(clock.user));
    SetMood(mood);
    return true;
}

void Simulation::SetMood(const Mood& mood) {
    ResumeScriptedLevels();
    simulationState.mood = mood;
}

bool Simulation::SetResistance(const std::string& electrode, const std::string& text) {
    auto ohm = ParseNumber(text);
    EEGChannelId id = ElectrodeByName(electrode);
    if (!ohm || *ohm <= 0 || id == EEGChannelId::EEGChIdUnknown)
        return false;
    simulationState.resistance[id] = *ohm;
    return true;
}

bool Simulation::SetContact(const std::string& electrode, const std::string& text) {
    if (text != "0" && text != "1")
        return false;
    bool hasContact = text == "1";
    if (electrode == "all") {
        simulationState.contact.clear();
        simulationState.resistance.clear();
        simulationState.hasContactByDefault = hasContact;
        return true;
    }
    EEGChannelId id = ElectrodeByName(electrode);
    if (id == EEGChannelId::EEGChIdUnknown && electrode != "body")
        return false;
    simulationState.contact[id] = hasContact;
    simulationState.resistance.erase(id);
    return true;
}

bool Simulation::SetDevices(const std::vector<std::string>& words) {
    std::map<const Model*, int> wanted;
    for (auto& word : words) {
        auto colon = word.find(':');
        auto family = ParseNumber(word.substr(0, colon));
        auto number = colon == std::string::npos ? 0 : ParseNumber(word.substr(colon + 1));
        if (!family || !number || *family < 0 || *family > 255 || *number < 0 || *number > 255)
            return false;
        auto* model = Model::Find(SensorFamily(int(*family)), uint8_t(*number));
        if (!model)
            return false;
        ++wanted[model];
    }
    for (auto& device : devices)
        device->present = wanted[&device->model]-- > 0;
    for (auto& [model, missing] : wanted)
        for (; missing > 0; --missing) {
            auto sameKind = [&](auto& device) { return &device->model == model; };
            auto number = int(std::ranges::count_if(devices, sameKind));
            devices.push_back(std::make_shared<Device>(*model, number));
            devices.back()->present = true;
        }
    return true;
}

void Simulation::AddArtifact(ArtifactKind kind) {
    for (auto& device : devices)
        device->AddArtifact(kind);
}

std::shared_ptr<Device> Simulation::CurrentDevice() const {
    auto connected = std::ranges::find_if(devices, [](auto& device) { return device->owner != 0; });
    if (connected != devices.end())
        return *connected;
    auto present = std::ranges::find_if(devices, [](auto& device) { return device->present; });
    return present != devices.end() ? *present : devices.front();
}

double Simulation::Read(const std::string& name) {
    std::lock_guard lock(mutex);
    return ReadWhileLocked(name);
}

double Simulation::ReadWhileLocked(const std::string& name) const {
    auto device = CurrentDevice();
    Levels levels = device->CurrentUserActivity(clock.now(clock.user), simulationState);
    if (name == "relax")
        return levels.relax;
    if (name == "focus")
        return levels.focus;
    if (name == "tension")
        return levels.tension;
    if (name == "battery")
        return device->battery;
    if (name == "range")
        return simulationState.inRange;
    if (name == "pairing")
        return simulationState.needsPairing;
    if (name == "connected")
        return device->owner != 0;
    return std::numeric_limits<double>::quiet_NaN();
}

} // namespace synaptasdk2

using namespace synaptasdk2;

uint8_t synaptasdk2::runSimulationCommand(const char* line) {
    uint8_t understood = 0;
    Try(nullptr, [&] { understood = line && Simulation::Get().RunCommand(line); });
    return understood;
}

double synaptasdk2::readSimulation(const char* name) {
    double value = std::numeric_limits<double>::quiet_NaN();
    Try(nullptr, [&] { value = Simulation::Get().Read(name ? name : ""); });
    return value;
}

uint8_t synaptasdk2::setSimulationClock(const SimulationClock* clock) {
    uint8_t replaced = 0;
    Try(nullptr, [&] { replaced = Simulation::Get().SetClock(clock); });
    return replaced;
}
