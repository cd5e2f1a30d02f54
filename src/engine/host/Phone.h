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

/// States of the phone's radio, by the phone's own codes.
enum class AdapterState { Off = 0, TurningOff = 1, On = 2, TurningOn = 3 };

/// The phone that the application believes to run on; a desktop window only shows it. Everything can be set, by the
/// start-up, the pilot and tests. Main thread, except where it says otherwise.
class Phone {
public:
    static constexpr int portrait = 1;
    static constexpr int landscapeLeft = 3;
    static constexpr int landscapeRight = 4;

    static Phone& Get();

    std::string productName = "Trainer";
    std::string applicationVersion; ///< as the build names it
    int apiLevel = 33;

    /// By its English name: "Russian", "ChineseSimplified"; from the locale at first.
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
    /// What neither notch nor rounded corners cover, in pixels as it is held now. In a viewer nothing lies at the
    /// edges.
    Rect SafeArea() const;
    void SetNotch(int pixels); ///< taken off the upper edge, held upright
    Event<> onScreenChanged;
    bool keepAwake = false;

    // A viewer: a case that holds the phone before the eyes, behind two lenses.

    static constexpr float usualViewer = 80;
    float ViewerAngle() const { return viewerAngle; } ///< degrees from bottom to top that its lenses show
    void SetViewer(float degrees); ///< puts the phone into one; 0 takes it out
    bool IsInViewer() const { return viewerAngle > 0; }
    glm::vec2 head{0}; ///< degrees to the right and up that the person in it looks

    // The application's place among others. An application that is paused runs no frames.

    bool IsPaused() const { return paused; } ///< any thread
    void SetPaused(bool out);
    void FallAsleep(); ///< as a laptop does that is closed: paused until somebody is back
    int Sleeps() const { return sleeps; } ///< how often it did
    Event<bool> onPause; ///< true: out of sight; false: back again
    Event<bool> onFocus;
    Event<> onQuit; ///< the last moment to save something
    void Quit() { quitting = true; }
    bool IsQuitting() const { return quitting; }
    Event<> onUnopened; ///< another application was to open an address, and there is none that does

    // Music and sounds. The volume has steps.

    static constexpr int loudestMusic = 15;
    int musicVolume = loudestMusic;

    // Permissions. There is no answer to wait for: look again later.

    bool HasPermission(const std::string& permission) const { return !refused.contains(permission); }
    void RequestPermissions(const std::vector<std::string>& permissions); ///< the person agrees, unless told otherwise
    void SetPermission(const std::string& permission, bool granted);
    bool agreesToRequests = true; ///< what the person answers, also to the request to switch the radio on

    bool locationOn = true;

    // The radio adapter.

    bool IsAdapterOn() const { return adapterOn; } ///< any thread
    void SetAdapter(bool on); ///< any thread
    void RequestAdapter(); ///< asks the person to switch it on
    /// Every state it passes through, on a thread of the phone's.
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
    Loop adapterLoop;
};

/// The English name of a locale's language: "ru_RU.UTF-8" gives "Russian"; "Unknown" for one that phones don't have.
std::string LanguageOfLocale(std::string_view locale);

} // namespace engine
