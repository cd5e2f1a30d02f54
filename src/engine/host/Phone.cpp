#include "engine/host/Phone.h"

#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/host/Input.h"

#include <algorithm>
#include <map>

namespace engine {

std::string LanguageOfLocale(std::string_view locale) {
    static const std::map<std::string_view, const char*> names = {
        {"af", "Afrikaans"},  {"ar", "Arabic"},        {"eu", "Basque"},        {"be", "Belarusian"},
        {"bg", "Bulgarian"},  {"ca", "Catalan"},       {"zh", "Chinese"},       {"cs", "Czech"},
        {"da", "Danish"},     {"nl", "Dutch"},         {"en", "English"},       {"et", "Estonian"},
        {"fo", "Faroese"},    {"fi", "Finnish"},       {"fr", "French"},        {"de", "German"},
        {"el", "Greek"},      {"he", "Hebrew"},        {"hu", "Hungarian"},     {"is", "Icelandic"},
        {"id", "Indonesian"}, {"it", "Italian"},       {"ja", "Japanese"},      {"ko", "Korean"},
        {"lv", "Latvian"},    {"lt", "Lithuanian"},    {"no", "Norwegian"},     {"nb", "Norwegian"},
        {"nn", "Norwegian"},  {"pl", "Polish"},        {"pt", "Portuguese"},    {"ro", "Romanian"},
        {"ru", "Russian"},    {"sr", "SerboCroatian"}, {"hr", "SerboCroatian"}, {"bs", "SerboCroatian"},
        {"sk", "Slovak"},     {"sl", "Slovenian"},     {"es", "Spanish"},       {"sv", "Swedish"},
        {"th", "Thai"},       {"tr", "Turkish"},       {"uk", "Ukrainian"},     {"vi", "Vietnamese"},
        {"hi", "Hindi"}};
    auto plain = locale.substr(0, locale.find_first_of(".@"));
    if (plain.empty() || plain == "C" || plain == "POSIX")
        return "English";
    if (plain == "zh_CN" || plain == "zh_SG")
        return "ChineseSimplified";
    if (plain == "zh_TW" || plain == "zh_HK" || plain == "zh_MO")
        return "ChineseTraditional";
    auto found = names.find(plain.substr(0, plain.find('_')));
    return found == names.end() ? "Unknown" : found->second;
}

static std::string LanguageOfDesktop() {
    for (auto* variable : {"LC_ALL", "LC_MESSAGES", "LANG"})
        if (auto locale = GetEnvironment(variable); locale && !locale->empty())
            return LanguageOfLocale(*locale);
    return "English";
}

Phone& Phone::Get() {
    static auto* phone = new Phone;
    return *phone;
}

Phone::Phone() : applicationVersion(APPLICATION_VERSION), systemLanguage(LanguageOfDesktop()) {
    bluetoothThread = WorkerThread("bluetooth", [this](std::stop_token stop) { ReportBluetoothStates(stop); });
}

void Phone::SetSystemLanguage(const std::string& name) {
    if (name == systemLanguage)
        return;
    systemLanguage = name;
    onLanguageChanged.Raise();
}

void Phone::SetResolution(glm::ivec2 portraitSize) {
    resolution = portraitSize;
    onScreenChanged.Raise();
}

void Phone::SetOrientation(int code) {
    if (code == orientation)
        return;
    orientation = code;
    onScreenChanged.Raise();
}

glm::ivec2 Phone::ScreenSize() const {
    return IsLandscape() ? glm::ivec2(resolution.y, resolution.x) : resolution;
}

Rect Phone::SafeArea() const {
    Rect area{{0, 0}, glm::vec2(ScreenSize())};
    if (IsInVrViewer() && IsLandscape())
        return area;
    if (orientation == landscapeLeft)
        area.min.x += float(notchHeight);
    else if (orientation == landscapeRight)
        area.max.x -= float(notchHeight);
    else
        area.max.y -= float(notchHeight);
    return area;
}

void Phone::SetNotchHeight(int pixels) {
    notchHeight = pixels;
    onScreenChanged.Raise();
}

void Phone::SetVrFieldOfView(float degrees) {
    vrFieldOfView = degrees;
    onScreenChanged.Raise();
}

void Phone::SetPaused(bool pause) {
    if (paused == pause)
        return;
    paused = pause;
    if (pause)
        Input::Get().ReleaseAll();
    onPausedChanged.Raise(pause);
}

void Phone::SetPermission(const std::string& permission, bool granted) {
    if (granted)
        deniedPermissions.erase(permission);
    else
        deniedPermissions.insert(permission);
}

void Phone::RequestPermissions(const std::vector<std::string>& permissions) {
    if (!agreesToRequests)
        return;
    for (auto& permission : permissions)
        deniedPermissions.erase(permission);
}

void Phone::RequestBluetoothOn() {
    if (agreesToRequests)
        SetBluetooth(true);
}

void Phone::SetBluetooth(bool on) {
    std::lock_guard lock(bluetoothMutex);
    if (bluetoothOn == on)
        return;
    bluetoothOn = on;
    unreportedBluetoothStates.push_back(on ? BluetoothState::TurningOn : BluetoothState::TurningOff);
    unreportedBluetoothStates.push_back(on ? BluetoothState::On : BluetoothState::Off);
    bluetoothChanged.notify_one();
}

void Phone::ReportBluetoothStates(std::stop_token stop) {
    std::unique_lock lock(bluetoothMutex);
    while (bluetoothChanged.wait(lock, stop, [&] { return !unreportedBluetoothStates.empty(); })) {
        auto state = unreportedBluetoothStates.front();
        unreportedBluetoothStates.pop_front();
        lock.unlock();
        RunGuarded("An onBluetoothStateChanged handler failed", [&] { onBluetoothStateChanged.Raise(state); });
        lock.lock();
    }
}

} // namespace engine
