#include "ui/training/method_details/MethodsDetailsScreen.h"

#include "cloud/content/ContentDataManager.h"
#include "ui/shell/navigation/BiofeedbackHUD.h"
#include "ui/shell/navigation/BiofeedbackUISignals.h"
#include "ui/training/method_details/MethodProgress.h"

namespace ui::training {

using shell::BiofeedbackUISignals;

void MethodsDetailsScreen::Fill() {
    methodsDetailScreenUIManager->OnPreShow();
    // If the page is already open, OnPreShow() has removed the user's progress from it, so load the progress again.
    if (State == framework::ScreenState::Showing)
        UpdateMethodInfo();
}

void MethodsDetailsScreen::UpdateMethodInfo() {
    auto* manager = methodsDetailScreenUIManager.Get();
    manager->SetInfoUpdating(true);
    scores.Start(
        [manager](const ScoreRequest::Scores& list) {
            if (auto method = cloud::ContentDataManager::Instance()->GetSelectedMethodology())
                manager->SetInfo(MethodProgress::Of(method->id, list));
            manager->SetInfoUpdating(false);
        },
        [manager] {
            manager->ShowScoreReadError();
            manager->SetInfoUpdating(false);
        });
}

void MethodsDetailsScreen::Show(framework::ScreenShowAnimationDir moveFromScreenSide) {
    TrainingScreen::Show(moveFromScreenSide);
    if (IsGoingBack(moveFromScreenSide))
        methodsDetailScreenUIManager->RestoreScrollPosition();
}

void MethodsDetailsScreen::Hide(framework::ScreenShowAnimationDir moveToScreenSide) {
    if (State == framework::ScreenState::Showing) // false when the scene is loaded, which hides all screens
        methodsDetailScreenUIManager->SaveScrollPosition();
    scores.Stop();
    methodsDetailScreenUIManager->OnPreHide();
    TrainingScreen::Hide(moveToScreenSide);
}

void MethodsDetailsScreen::OnStatisticPressed() {
    BiofeedbackUISignals::Instance().MDS_StatisticButtonPressed.Raise();
}

void MethodsDetailsScreen::OnBackPressed() {
    auto* hud = dynamic_cast<shell::BiofeedbackHUD*>(Hud.Get());
    auto& signals = BiofeedbackUISignals::Instance();
    if (hud && hud->PreviousScreenType == shell::EUIScreens::MethodsSelectionScreenOne)
        signals.MDS_BackToSelectionOneButtonPressed.Raise();
    else
        signals.MDS_BackToSelectionTwoButtonPressed.Raise();
}

} // namespace ui::training
