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

/// States of the phone's radio adapter, with the phone's own codes.
enum class AdapterState { Off = 0, TurningOff = 1, On = 2, TurningOn = 3 };

/// Simulates the phone that the application is made for. The desktop window shows its screen. Start-up code, the pilot
/// and tests can set everything. Main thread only, unless a comment says otherwise.
class Phone {
public:
    static constexpr int portrait = 1;
    static constexpr int landscapeLeft = 3;
    static constexpr int landscapeRight = 4;

    static Phone& Get();

    std::string productName = "Trainer";
    std::string applicationVersion; ///< set by the build
    int apiLevel = 33;

    /// The English name of the language, such as "Russian" or "ChineseSimplified". Initially from the locale.
    const std::string& SystemLanguage() const { return systemLanguage; }
    void SetSystemLanguage(const std::string& name);
    Event<> onLanguageChanged;

    // The screen.

    glm::ivec2 Resolution() const { return resolution; } ///< in pixels, held upright
    void SetResolution(glm::ivec2 upright);
    int Orientation() const { return orientation; }
    void SetOrientation(int code);
    bool IsTurned() const { return orientation == landscapeLeft || orientation == landscapeRight; }
    glm::ivec2 ScreenSize() const; ///< in pixels, as it is held now
    /// The area without the notch, in pixels, as the phone is held now. The whole screen if held sideways in a viewer.
    Rect SafeArea() const;
    void SetNotch(int pixels); ///< height of the notch at the upper edge, when held upright
    Event<> onScreenChanged;
    bool keepAwake = false;

    // A viewer: a case with two lenses that holds the phone in front of the eyes.

    static constexpr float usualViewer = 80;
    float ViewerAngle() const { return viewerAngle; } ///< degrees, the vertical field of view of its lenses
    void SetViewer(float degrees); ///< puts the phone into a viewer; 0 takes it out
    bool IsInViewer() const { return viewerAngle > 0; }
    glm::vec2 head{0}; ///< degrees to the right and up that the user's head is turned in the viewer

    // Pausing, focus and quitting. No frames run while the application is paused.

    bool IsPaused() const { return paused; } ///< any thread
    void SetPaused(bool out);
    void FallAsleep(); ///< pauses the application after the machine has slept, until the user is back
    int Sleeps() const { return sleeps; } ///< number of FallAsleep() calls
    Event<bool> onPause; ///< true: paused; false: resumed
    Event<bool> onFocus;
    Event<> onQuit; ///< last chance to save data
    void Quit() { quitting = true; }
    bool IsQuitting() const { return quitting; }
    Event<> onUnopened; ///< no program could open a URL

    // The volume of music, from 0 to `loudestMusic`.

    static constexpr int loudestMusic = 15;
    int musicVolume = loudestMusic;

    // Permissions. Requests have no callback: call HasPermission() again later.

    bool HasPermission(const std::string& permission) const { return !refused.contains(permission); }
    void RequestPermissions(const std::vector<std::string>& permissions); ///< granted if `agreesToRequests`
    void SetPermission(const std::string& permission, bool granted);
    bool agreesToRequests = true; ///< the simulated user's reply, also to RequestAdapter()

    bool locationOn = true;

    // The radio adapter.

    bool IsAdapterOn() const { return adapterOn; } ///< any thread
    void SetAdapter(bool on); ///< any thread
    void RequestAdapter(); ///< asks the user to switch it on
    /// Raised for each state that the adapter passes through, on a background thread.
    Event<AdapterState> onAdapterState;

private:
    Phone();
    void TellAdapterStates(std::stop_token stop);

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

/// Returns the English name of a locale's language: "ru_RU.UTF-8" gives "Russian", and one unknown to phones "Unknown".
std::string LanguageOfLocale(std::string_view locale);

} // namespace engine
