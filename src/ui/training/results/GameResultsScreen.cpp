#include "ui/training/results/GameResultsScreen.h"

#include "backend/interfaces/Backend.h"
#include "cloud/content/ContentDataManager.h"
#include "cloud/data/RealtimeDatabaseManager.h"
#include "cloud/PersistentDataManager.h"
#include "engine/core/SetSubscribed.h"
#include "engine/scene/World.h"
#include "framework/ApplicationConstants.h"
#include "framework/IUserDialogs.h"
#include "framework/RuntimeAppContext.h"
#include "startup/ApplicationInstance.h"
#include "ui/shell/navigation/BiofeedbackUISignals.h"
#include "ui/shell/texts/Texts.h"
#include "ui/training/achievements/NewAchievements.h"
#include "ui/training/queries/FindGame.h"
#include "ui/training/queries/SelectedGame.h"

namespace ui::training {

using framework::RuntimeAppContext;

void GameResultsScreen::Show(framework::ScreenShowAnimationDir moveFromScreenSide) {
    if (auto* content = cloud::ContentDataManager::Instance())
        content->UnloadGameAssetBundles();
    TrainingScreen::Show(moveFromScreenSide);
}

void GameResultsScreen::Fill() {
    auto statistic = RuntimeAppContext::Instance().CurrentStatistic;
    if (!statistic)
        return;
    const bool lasted = statistic->timeSession() > 0;
    gameResultsScreenUIManager->UpdateInformation(GameNameOf(*statistic), engine::DateTime(statistic->timeSessionStart),
                                                  lasted ? statistic->scoreGreen() : 0,
                                                  lasted ? statistic->scoreOrange() : 0, statistic->timeSession());
    if (State == framework::ScreenState::Showing)
        ReadAchievements(); // shows the achievements in the new language
}

void GameResultsScreen::OnSlideIn() {
    SetWriteErrorsSubscribed(true);
    WarnAboutUnsavedRecords();
    gameResultsScreenUIManager->SetInfoUpdating(true);
    StartRoutine(ReadAfterAnimation());
}

void GameResultsScreen::Hide(framework::ScreenShowAnimationDir moveToScreenSide) {
    SetWriteErrorsSubscribed(false);
    scores.Stop();
    StopAllRoutines();
    gameResultsScreenUIManager->OnHide();
    TrainingScreen::Hide(moveToScreenSide);
}

/// Subscribes to the events that report failed writes, or unsubscribes if `subscribed` is false. Writes can still fail
/// while this screen is visible, because a slow disk delays saving the session.
void GameResultsScreen::SetWriteErrorsSubscribed(bool subscribed) {
    auto& database = cloud::RealtimeDatabaseManager::Instance();
    const engine::Callback<> warn(this, &GameResultsScreen::WarnAboutUnsavedRecords);
    engine::SetSubscribed(database.WriteStatisticOnFaulted, warn, subscribed);
    engine::SetSubscribed(database.WriteScoreGameOnFaulted, warn, subscribed);
}

void GameResultsScreen::WarnAboutUnsavedRecords() {
    const auto warn = [](const backend::Error&, bool areUnsaved) {
        constexpr float secondsToRead = 6;
        if (areUnsaved)
            framework::IUserDialogs::Get().ShowToast(framework::ToastMsgType::Error,
                                                     shell::GetString("backend_error_12"), secondsToRead);
    };
    backend::Backend::Get().records->CheckForUnsavedRecords({this, warn});
}

engine::Routine GameResultsScreen::ReadAfterAnimation() {
    co_await engine::Seconds(SCREEN_ANIMATION_DURATION);
    auto& context = RuntimeAppContext::Instance();
    gameResultsScreenUIManager->ShowChartsLoadingBriefly(context.CurrentStatisticChart.get(),
                                                         context.CurrentAdditionalStatisticChart.get());
    ReadAchievements();
    CountTrainingAndOfferReview();
}

void GameResultsScreen::ReadAchievements() {
    scores.Start(
        [this](const ScoreRequest::Scores& list) {
            ShowNewAchievements(list);
            gameResultsScreenUIManager->SetInfoUpdating(false);
        },
        [this] { gameResultsScreenUIManager->SetInfoUpdating(false); });
}

void GameResultsScreen::ShowNewAchievements(const ScoreRequest::Scores& list) {
    auto selected = SelectedGame::Find();
    auto statistic = RuntimeAppContext::Instance().CurrentStatistic;
    auto* saved = cloud::PersistentDataManager::Instance()->AppContextData();
    auto* score = selected ? ScoreRequest::Find(list, selected->method->id, selected->game.gameInfo->id) : nullptr;
    if (!score || !statistic || !saved)
        return;
    auto seen = saved->AchieveSeen();
    gameResultsScreenUIManager->UpdateAchieveList(FindAndMarkNewAchievements(
        *score, statistic->id, cloud::ContentDataManager::Instance()->AchieveDescsList(), seen));
    engine::RunGuarded("[GameResultsScreen] New achievements can't be saved as unseen",
                       [&] { saved->SetAchieveSeen(std::move(seen)); });
}

/// Has no effect at present, because IncTrainingCount() always returns false.
void GameResultsScreen::CountTrainingAndOfferReview() {
    auto* saved = cloud::PersistentDataManager::Instance();
    auto* application = startup::ApplicationInstance::Instance();
    if (saved && application && saved->IncTrainingCount() && AcceptsInput())
        application->ShowReviewDialog();
}

/// Opens the game's start screen. If the game was started without the menus, returns to the scene from which it was
/// started.
void GameResultsScreen::OnBackPressed() {
    auto& context = RuntimeAppContext::Instance();
    if (context.HomeScene == framework::ApplicationConstants::BIOFEEDBACK_SCENE_NAME_MAIN_WINDOW)
        return shell::BiofeedbackUISignals::Instance().GRS_ClosePressed.Raise();
    if (std::exchange(context.IsLoadFromGame, false)) // already false at a second press
        engine::World::Get().LoadAsync(context.HomeScene);
}

} // namespace ui::training
