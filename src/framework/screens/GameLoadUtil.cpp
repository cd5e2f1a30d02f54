#include "framework/screens/GameLoadUtil.h"

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/host/Phone.h"
#include "engine/sound/AudioListener.h"
#include "framework/ApplicationConstants.h"
#include "framework/RuntimeAppContext.h"

namespace framework {

using engine::NextFrame;
using engine::World;
using records::EAddGameLoaderType;
using records::EGameScreenOrientation;

engine::Routine GameLoadUtil::GameLoadRoutine(std::string sceneName, engine::Ref<widgets::Widget> fader,
                                              EAddGameLoaderType loaderType,
                                              EGameScreenOrientation overrideOrientation) {
    if (fader)
        fader->GetObject().SetActive(true);
    if (loaderType != EAddGameLoaderType::None) {
        sceneName = ApplicationConstants::GAME_INIT_SCENE_NAME;
        engine::Log::Info("[GameLoadUtil][GameLoadRoutine] Use game init scene");
    }
    const auto load = World::Get().LoadAsync(sceneName);
    load->allowActivation = false;
    World::Get().onActiveSceneChanged.AddUnique(&OnAppSceneExit);

    while (fader && fader->color.a < FADER_END_ALPHA && !load->IsDone()) {
        if (load->Progress() >= 0.2f)
            ContinueFadeOut(*fader);
        co_await NextFrame();
    }

    const int orientation = engine::Phone::Get().Orientation();
    const float volume = engine::AudioListener::Volume();
    if (load->Error().empty()) {
        SetOrientation(overrideOrientation == EGameScreenOrientation::Default ? DEFAULT_GAME_ORIENTATION
                                                                              : overrideOrientation);
        RuntimeAppContext::Instance().IsLoadFromGame = false;
        RuntimeAppContext::Instance().HasGameStartFailed = false;
        InitGameProviderIfNeed();
        if (load->Progress() < LOAD_END_PROGRESS)
            co_await NextFrame();
        SetAudioMute(true);
        co_await NextFrame();
    }
    load->allowActivation = true;

    // When the new scene is activated, it usually destroys the owner of this coroutine, which ends the coroutine in
    // this loop. If loading fails, the code after the loop restores the previous state.
    while (!load->IsDone())
        co_await NextFrame();
    if (load->Error().empty())
        co_return;
    engine::Phone::Get().SetOrientation(orientation);
    engine::AudioListener::SetVolume(volume);
    engine::AudioListener::SetFadeVolume(1);
    if (fader)
        fader->GetObject().SetActive(false);
}

engine::Routine GameLoadUtil::AppLoadRoutine(engine::Ref<widgets::Widget> fader, engine::Callback<> OnFaderEnd) {
    if (fader)
        fader->GetObject().SetActive(true);
    while (fader && fader->color.a < FADER_END_ALPHA) {
        ContinueFadeOut(*fader);
        co_await NextFrame();
    }
    // Leave the game even if the callback throws. Otherwise, the screen would stay black.
    engine::RunGuarded("[GameLoadUtil][AppLoadRoutine] OnFaderEnd failed", OnFaderEnd);
    SetAppOrientation();
    auto& context = RuntimeAppContext::Instance();
    const std::string mainScene = ApplicationConstants::BIOFEEDBACK_SCENE_NAME_MAIN_WINDOW;
    const std::string next = context.CurrentStatistic ? mainScene : context.HomeScene;
    context.IsLoadFromGame = next == mainScene;

    const auto load = World::Get().LoadAsync(next);
    load->allowActivation = false;
    World::Get().onActiveSceneChanged.AddUnique(&OnGameSceneExit);
    if (load->IsDone())
        co_return;
    if (load->Progress() < LOAD_END_PROGRESS)
        co_await NextFrame();
    load->allowActivation = true;
}

void GameLoadUtil::CloseApp() {
    engine::Phone::Get().Quit();
}

void GameLoadUtil::SetAudioMute(bool isMuted) {
    engine::Log::Info("[GameLoadUtil][SetAudioMute] Set audio mute to " + engine::BoolText(isMuted));
    engine::AudioListener::SetVolume(isMuted ? 0 : 1);
}

engine::Color GameLoadUtil::LerpFaderColor(engine::Color color) {
    return engine::Lerp(color, engine::Color(0, 0, 0, 1), engine::Clock::Get().Delta() * FADER_LERP_SPEED);
}

void GameLoadUtil::ContinueFadeOut(widgets::Widget& fader) {
    fader.collider = true; // blocks taps on the old scene
    fader.color = LerpFaderColor(fader.color);
    engine::AudioListener::SetFadeVolume(1 - fader.color.a);
}

bool GameLoadUtil::ContinueFadeIn(widgets::Widget& fader) {
    constexpr float clear = 0.1f, readable = 0.8f;
    fader.color = engine::Lerp(fader.color, engine::Color(0), engine::Clock::Get().Delta());
    fader.collider = fader.color.a > readable;
    const bool isClear = fader.color.a <= clear;
    engine::AudioListener::SetFadeVolume(isClear ? 1 : 1 - fader.color.a);
    return !isClear;
}

void GameLoadUtil::InitGameProviderIfNeed() {
    if (!ProviderHolder || ProviderHolder->IsInitialized())
        return;
    ProviderHolder->CreateGameProvider(true);
    ProviderHolder->InitializeGameProvider();
}

void GameLoadUtil::SetOrientation(EGameScreenOrientation value) {
    engine::Phone::Get().SetOrientation(int(value));
}

void GameLoadUtil::OnAppSceneExit(engine::Scene*, engine::Scene*) {
    World::Get().onActiveSceneChanged.Remove(&OnAppSceneExit);
}

void GameLoadUtil::OnGameSceneExit(engine::Scene*, engine::Scene*) {
    World::Get().onActiveSceneChanged.Remove(&OnGameSceneExit);
    SetAudioMute(RuntimeAppContext::Instance().IsSoundMuted);
    engine::AudioListener::SetFadeVolume(1);
}

} // namespace framework
