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

/// States of the simulated phone's radio adapter. The values must match those of EBluetoothStatus.
enum class AdapterState { Off = 0, TurningOff = 1, On = 2, TurningOn = 3 };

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
    int apiLevel = 33;

    /// Returns the English name of the phone's language, such as "Russian" or "ChineseSimplified". Initially, it comes
    /// from the desktop's locale.
    const std::string& SystemLanguage() const { return systemLanguage; }
    void SetSystemLanguage(const std::string& name);
    Event<> onLanguageChanged;

    glm::ivec2 Resolution() const { return resolution; } ///< size in pixels when the phone is held upright
    void SetResolution(glm::ivec2 upright);
    int Orientation() const { return orientation; }
    void SetOrientation(int code);
    bool IsTurned() const { return orientation == landscapeLeft || orientation == landscapeRight; }
    glm::ivec2 ScreenSize() const; ///< size in pixels in the current orientation
    /// Returns the area without the notch, in pixels in the current orientation. Returns the whole screen if the phone
    /// is held sideways in a VR viewer.
    Rect SafeArea() const;
    /// Sets the height in pixels of the notch, which is at the upper edge when the phone is held upright.
    void SetNotch(int pixels);
    Event<> onScreenChanged;
    bool keepAwake = false;

    // A VR viewer: a case with two lenses that holds the phone in front of the user's eyes.

    static constexpr float usualViewer = 80;
    float ViewerAngle() const { return viewerAngle; } ///< vertical field of view of the lenses, in degrees
    void SetViewer(float degrees); ///< puts the phone into a viewer with this field of view; 0 takes the phone out
    bool IsInViewer() const { return viewerAngle > 0; }
    glm::vec2 head{0}; ///< rotation of the user's head in the viewer, in degrees to the right and up

    // Pausing, focus and quitting. While the application is paused, its scenes aren't updated.

    bool IsPaused() const { return paused; } ///< may be called on any thread
    void SetPaused(bool out);
    /// Puts the simulated phone to sleep: pauses the application until the next input. Called after the machine itself
    /// has slept, because the user may still be away.
    void PauseUntilInput();
    int Sleeps() const { return sleeps; } ///< number of PauseUntilInput() calls
    Event<bool> onPause; ///< true if the application was paused, false if it was resumed
    Event<bool> onFocus;
    Event<> onQuit; ///< raised when the application ends; last chance to save data
    void Quit() { quitting = true; }
    bool IsQuitting() const { return quitting; }
    Event<> onUnopened; ///< raised if no program could open a URL

    // The volume of music, from 0 to `loudestMusic`.

    static constexpr int loudestMusic = 15;
    int musicVolume = loudestMusic;

    // Permissions. To learn the result of a request, call HasPermission() again later.

    bool HasPermission(const std::string& permission) const { return !refused.contains(permission); }
    /// Grants the permissions if `agreesToRequests` is true.
    void RequestPermissions(const std::vector<std::string>& permissions);
    void SetPermission(const std::string& permission, bool granted);
    bool agreesToRequests = true; ///< true if the simulated user agrees to requests, including RequestAdapter()

    bool locationOn = true;

    // The radio adapter, which connects the phone to sensors.

    bool IsAdapterOn() const { return adapterOn; } ///< may be called on any thread
    void SetAdapter(bool on); ///< may be called on any thread
    void RequestAdapter(); ///< asks the user to switch the adapter on
    /// Raised for each state that the adapter passes through, on a background thread.
    Event<AdapterState> onAdapterState;

private:
    Phone();
    void ReportAdapterStates(std::stop_token stop);

    std::string systemLanguage;
    glm::ivec2 resolution{1080, 1920};
    int orientation = portrait;
    int notch = 0;
    float viewerAngle = 0;
    std::atomic<bool> paused = false;
    int sleeps = 0;
    bool quitting = false;
    std::set<std::string> refused;

    std::atomic<bool> adapterOn = true;
    std::mutex adapterMutex;
    std::condition_variable_any adapterChanged;
    std::deque<AdapterState> adapterStates;
    WorkerThread adapterThread;
};

/// Returns the English name of a locale's language: "ru_RU.UTF-8" gives "Russian". Returns "Unknown" for languages
/// that the simulated phone doesn't have.
std::string LanguageOfLocale(std::string_view locale);

} // namespace engine
