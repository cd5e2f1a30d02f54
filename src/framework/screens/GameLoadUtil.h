#pragma once

#include "engine/scene/World.h"
#include "records/GameInfo.h"
#include "widgets/Widget.h"

#include <string>

namespace framework {

/// The one object through which games see the application. The games' host sets it at start-up.
class IGameProviderHolder {
public:
    virtual ~IGameProviderHolder() = default;
    virtual bool IsInitialized() const = 0; ///< also false while there is no provider
    virtual void CreateGameProvider(bool withDontDestroy) = 0;
    virtual void InitializeGameProvider() = 0;
};

/// The way from the main scene into a game and back.
class GameLoadUtil {
public:
    static constexpr float FADER_LERP_SPEED = 6; ///< a second
    static constexpr float FADER_END_ALPHA = 0.98f; ///< from here on all is black
    static constexpr float LOAD_END_PROGRESS = 0.9f;
    static constexpr auto DEFAULT_GAME_ORIENTATION = records::EGameScreenOrientation::LandscapeLeft;
    static constexpr auto DEFAULT_APP_ORIENTATION = records::EGameScreenOrientation::Portrait;

    /// Loads the game's scene, or first the one that prepares it, while the fader turns black. The sound is off from
    /// then on, until the game's host switches it on. When the scene can't be loaded, the old one is shown as before.
    static engine::Routine GameLoadRoutine(std::string sceneName, engine::Ref<widgets::Widget> fader,
                                           records::EAddGameLoaderType loaderType,
                                           records::EGameScreenOrientation overrideOrientation);
    /// Turns black, calls `OnFaderEnd`, and loads the main scene.
    static engine::Routine AppLoadRoutine(engine::Ref<widgets::Widget> fader, engine::Callback<> OnFaderEnd = {});
    static void CloseApp();

    /// Turns a black fader one frame clearer, and the sound with it. What can be read through it can be tapped. False
    /// once there is nothing left to do.
    static bool Brighten(widgets::Widget& fader);

    static void SetAudioMute(bool isMuted);
    static engine::Color LerpFaderColor(engine::Color color); ///< one frame nearer to black
    static void InitGameProviderIfNeed();

    static void SetGameOrientation() { SetOrientation(DEFAULT_GAME_ORIENTATION); }
    static void SetAppOrientation() { SetOrientation(DEFAULT_APP_ORIENTATION); }
    static void SetOrientation(records::EGameScreenOrientation value);

    static inline std::shared_ptr<IGameProviderHolder> GameProvider;

private:
    static void Darken(widgets::Widget& fader); ///< by one frame, and the sound with it
    static void OnAppSceneExit(engine::Scene* from, engine::Scene* to);
    static void OnGameSceneExit(engine::Scene* from, engine::Scene* to);
};

} // namespace framework
