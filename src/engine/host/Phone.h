#pragma once

#include "engine/core/Event.h"
#include "engine/core/Worker.h"
#include "engine/render/Canvas.h"

#include <atomic>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <set>
#include <string>
#include <vector>

namespace engine {

/// The values must match those of EBluetoothStatus.
enum class BluetoothState { Off = 0, TurningOff = 1, On = 2, TurningOn = 3 };

/// Simulates the phone that the application is made for. The desktop window shows its screen. Start-up code, scripts
/// and tests can change all of its properties. Main thread only, unless a comment says otherwise.
class Phone {
public:
    static constexpr int portrait = 1;
    static constexpr int landscapeLeft = 3;
    static constexpr int landscapeRight = 4;

    static Phone& Get();

    std::string productName = "Trainer";
    std::string applicationVersion; ///< the project's version in CMakeLists.txt
    int androidApiLevel = 33;

    /// Returns the English name of the phone's language, such as "Russian" or "ChineseSimplified". Initially, it comes
    /// from the desktop's locale.
    const std::string& SystemLanguage() const { return systemLanguage; }
    void SetSystemLanguage(const std::string& name);
    Event<> onLanguageChanged;

    glm::ivec2 Resolution() const { return resolution; } ///< size in pixels in portrait orientation
    void SetResolution(glm::ivec2 portraitSize);
    int Orientation() const { return orientation; }
    void SetOrientation(int code);
    bool IsLandscape() const { return orientation == landscapeLeft || orientation == landscapeRight; }
    glm::ivec2 ScreenSize() const; ///< size in pixels in the current orientation
    /// Returns the screen area without the notch, in pixels, for the current orientation. This is the whole screen if
    /// the phone is in a VR viewer in landscape orientation.
    Rect SafeArea() const;
    /// Sets the height in pixels of the notch, which is at the top in portrait orientation.
    void SetNotchHeight(int pixels);
    Event<> onScreenChanged;
    bool keepAwake = false; ///< if true, the screen stays on without input; see Host::UpdateScreenSaver()

    // The simulated phone can be in a VR viewer: a case with two lenses that holds it in front of the user's eyes.

    static constexpr float typicalVrFieldOfView = 80; ///< vertical, in degrees
    float VrFieldOfView() const { return vrFieldOfView; } ///< vertical, in degrees; 0 outside a VR viewer
    /// Simulates putting the phone into a VR viewer with this vertical field of view, in degrees. 0 simulates taking
    /// the phone out.
    void SetVrFieldOfView(float degrees);
    bool IsInVrViewer() const { return vrFieldOfView > 0; }
    glm::vec2 headAngles{0}; ///< rotation of the simulated user's head, in degrees to the right and up

    // Pausing, focus and quitting. While the application is paused, its scenes aren't updated.

    bool IsPaused() const { return paused; } ///< may be called on any thread
    void SetPaused(bool pause);
    Event<bool> onPausedChanged;
    Event<bool> onFocusChanged;
    Event<> onQuit; ///< raised when the application quits; last chance to save data
    void Quit() { quitting = true; }
    bool IsQuitting() const { return quitting; }
    Event<> onOpenUrlFailed; ///< raised if no program can open the URL

    // Music volume, from 0 to `maxMusicVolume`.

    static constexpr int maxMusicVolume = 15;
    int musicVolume = maxMusicVolume;

    // Permissions. To learn the result of a request, call HasPermission() again later.

    bool HasPermission(const std::string& permission) const { return !deniedPermissions.contains(permission); }
    /// Grants the permissions if `agreesToRequests` is true.
    void RequestPermissions(const std::vector<std::string>& permissions);
    void SetPermission(const std::string& permission, bool granted);
    bool agreesToRequests = true; ///< if false, requests for permissions, Bluetooth and location are denied

    bool locationOn = true;

    // The simulated phone's Bluetooth adapter, which connects the phone to sensors.

    bool IsBluetoothOn() const { return bluetoothOn; } ///< may be called on any thread
    void SetBluetooth(bool on); ///< may be called on any thread
    void RequestBluetoothOn(); ///< turns Bluetooth on if `agreesToRequests` is true
    /// Raised on a background thread for each new state.
    Event<BluetoothState> onBluetoothStateChanged;

private:
    Phone();
    void ReportBluetoothStates(std::stop_token stop);

    std::string systemLanguage;
    glm::ivec2 resolution{1080, 1920};
    int orientation = portrait;
    int notchHeight = 0;
    float vrFieldOfView = 0;
    std::atomic<bool> paused = false;
    bool quitting = false;
    std::set<std::string> deniedPermissions;

    std::atomic<bool> bluetoothOn = true;
    std::mutex bluetoothMutex;
    std::condition_variable_any bluetoothChanged;
    std::deque<BluetoothState> unreportedBluetoothStates;
    WorkerThread bluetoothThread;
};

/// Returns the English name of a locale's language: "Russian" for "ru_RU.UTF-8". Returns "Unknown" for languages that
/// the simulated phone doesn't support.
std::string LanguageOfLocale(std::string_view locale);

} // namespace engine
