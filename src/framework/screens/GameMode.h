#pragma once

#include "engine/scene/Component.h"
#include "framework/Signal.h"
#include "records/GameInfo.h"

#include <functional>

namespace framework {

enum class EGameMatchState { NotStarted = 0, Starting = 1, InProgress = 2, Completed = 3 };

/// Turns stereo rendering for a VR viewer on and off. Implemented in game_host.
class IXRGameProvider {
public:
    virtual ~IXRGameProvider() = default;
    virtual void SetXREnabled(bool isEnabled) = 0;
    engine::Event<bool> OnXrEnabledChanged;
};

/// The state of a game's scene: its screen orientation and the progress of the match.
class GameMode : public engine::Component {
public:
    bool IsAllowXR = false;
    records::EGameScreenOrientation sceneOrientation = records::EGameScreenOrientation::Portrait;
    EGameMatchState MatchState = EGameMatchState::NotStarted;
    bool bMenuPaused = false; ///< true if a menu in the game's scene has paused the match

    Signal<> OnLevelStarting;
    Signal<> OnLevelStarted;
    Signal<bool> OnLevelPaused;
    Signal<> OnLevelCompleted;
    Signal<> OnLevelExit;
    Signal<bool> OnXrEnabledChanged;

    void SetXREnabled(bool isEnabled);
    void InvokeXrSignal(bool value) { OnXrEnabledChanged.Raise(value); }

    void OnCreated() override;
    void OnStarted() override;
    void OnDestroyed() override;

    /// Adds a component that implements IXRGameProvider to an object. RegisterGameHost() sets this function.
    static inline std::function<IXRGameProvider*(engine::Object&)> AddXRProvider;

private:
    engine::Ref<IXRGameProvider> xrProvider;

    BOOST_DESCRIBE_CLASS(GameMode, (Component), (IsAllowXR, sceneOrientation, bMenuPaused), (), ())
};

} // namespace framework
