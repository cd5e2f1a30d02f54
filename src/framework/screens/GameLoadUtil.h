#pragma once

#include "engine/scene/World.h"
#include "records/GameInfo.h"
#include "widgets/Widget.h"

#include <string>

namespace framework {

/// Creates and holds the provider through which games access the application. ConnectGamesToApplication() sets the
/// implementation at start-up.
class IGameProviderHolder {
public:
    virtual ~IGameProviderHolder() = default;
    virtual bool IsInitialized() const = 0; ///< true while a game's training session is running
    virtual void CreateGameProvider(bool withDontDestroy) = 0;
    virtual void InitializeGameProvider() = 0;
};

/// Switches from the application's screens to a game and back.
class GameLoadUtil {
public:
    static constexpr float FADER_LERP_SPEED = 6; ///< rate of the exponential fade to black, per second
    static constexpr float FADER_END_ALPHA = 0.98f; ///< alpha at which the fader counts as black
    static constexpr float LOAD_END_PROGRESS = 0.9f;
    static constexpr auto DEFAULT_GAME_ORIENTATION = records::EGameScreenOrientation::LandscapeLeft;
    static constexpr auto DEFAULT_APP_ORIENTATION = records::EGameScreenOrientation::Portrait;

    /// Fades to black and loads the game's scene. Unless `loaderType` is None, first loads a scene that prepares the
    /// game. Mutes the sound until the game turns it on again. If loading fails, shows the old scene again.
    static engine::Routine GameLoadRoutine(std::string sceneName, engine::Ref<widgets::Widget> fader,
                                           records::EAddGameLoaderType loaderType,
                                           records::EGameScreenOrientation overrideOrientation);
    /// Fades to black, calls `OnFaderEnd`, and loads the main scene if the game has results to show. Otherwise, loads
    /// the scene from which the game was started.
    static engine::Routine AppLoadRoutine(engine::Ref<widgets::Widget> fader, engine::Callback<> OnFaderEnd = {});
    static void CloseApp();

    /// Fades in the screen and the sound. Call this in each frame until it returns false. Blocks taps until the scene
    /// is bright enough to read.
    static bool ContinueFadeIn(widgets::Widget& fader);

    static void SetAudioMute(bool isMuted);
    /// Returns the fader's colour for the next frame, which is a little closer to black than `color`.
    static engine::Color LerpFaderColor(engine::Color color);
    static void InitGameProviderIfNeed();

    static void SetGameOrientation() { SetOrientation(DEFAULT_GAME_ORIENTATION); }
    static void SetAppOrientation() { SetOrientation(DEFAULT_APP_ORIENTATION); }
    static void SetOrientation(records::EGameScreenOrientation value);

    static inline std::shared_ptr<IGameProviderHolder> ProviderHolder;

private:
    /// Fades out the screen and the sound. Call this in each frame.
    static void ContinueFadeOut(widgets::Widget& fader);
    static void OnAppSceneExit(engine::Scene* from, engine::Scene* to);
    static void OnGameSceneExit(engine::Scene* from, engine::Scene* to);
};

} // namespace framework
