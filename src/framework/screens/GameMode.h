#pragma once

#include "engine/scene/Component.h"
#include "framework/Signal.h"
#include "records/GameInfo.h"

#include <functional>

namespace framework {

enum class EGameMatchState { NotStarted = 0, Starting = 1, InProgress = 2, Completed = 3 };

/// The side-by-side picture for a viewer. The games' host has the component.
class IXRGameProvider {
public:
    virtual ~IXRGameProvider() = default;
    virtual void SetXREnabled(bool isEnabled) = 0;
    engine::Event<bool> OnXrEnabledChanged;
};

/// What a game's scene says of itself: how the phone is held, and where the match stands.
class GameMode : public engine::Component {
public:
    bool IsAllowXR = false;
    records::EGameScreenOrientation sceneOrientation = records::EGameScreenOrientation::Portrait;
    EGameMatchState MatchState = EGameMatchState::NotStarted;
    bool bMenuPaused = false; ///< a menu of the scene's own holds the match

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

    /// Adds the viewer's component to an object; set by the games' host.
    static inline std::function<IXRGameProvider*(engine::Object&)> AddXRProvider;

private:
    engine::Ref<IXRGameProvider> xrProvider;

    BOOST_DESCRIBE_CLASS(GameMode, (Component), (IsAllowXR, sceneOrientation, bMenuPaused), (), ())
};

} // namespace framework
