#include "ui/training/page_parts/TrainingScreen.h"

#include "cloud/data/RealtimeDatabaseManager.h"
#include "engine/scene/World.h"
#include "framework/IUserDialogs.h"
#include "framework/texts/SLocalizationManager.h"
#include "ui/shell/dialogs/ToastDialog.h"
#include "ui/shell/texts/Texts.h"
#include "ui/training/page_parts/DescViewUIProvider.h"

namespace ui::training {

using Side = framework::ScreenShowAnimationDir;

bool TrainingScreen::IsGoingBack(Side side) {
    return side == Side::Left || side == Side::None;
}

void TrainingScreen::Show(Side moveFromScreenSide) {
    GetObject().SetActive(true);
    framework::SLocalizationManager::Instance().OnInitializedOrReload.AddUnique({this, &TrainingScreen::Fill});
    Fill();
    if (!IsGoingBack(moveFromScreenSide))
        ResetScrollAndTexts();
    if (!waitsForTemplateRelease)
        return SlideIn(moveFromScreenSide);
    isWaitingForTemplateRelease = true;
    engine::World::Get().ReleaseOutdatedTemplates(
        {this, [show = ++showHideCount, moveFromScreenSide](TrainingScreen* screen) {
             if (show == screen->showHideCount)
                 screen->SlideIn(moveFromScreenSide);
         }});
}

void TrainingScreen::ResetScrollAndTexts() {
    GetObject().ForEachActiveInSubtree<DescViewUIProvider>([](auto& text) { text.ResetExpandText(); });
    GetObject().ForEachActiveInSubtree<widgets::ScrollView>([](auto& page) { page.ResetPosition(); });
}

void TrainingScreen::SlideIn(Side moveFromScreenSide) {
    isWaitingForTemplateRelease = false;
    ShellScreen::Show(moveFromScreenSide);
    OnSlideIn();
}

void TrainingScreen::Hide(Side moveToScreenSide) {
    ++showHideCount;
    framework::SLocalizationManager::Instance().OnInitializedOrReload.Remove({this, &TrainingScreen::Fill});
    if (std::exchange(isWaitingForTemplateRelease, false) && State == framework::ScreenState::Hidden)
        return GetObject().SetActive(false);
    ShellScreen::Hide(moveToScreenSide);
}

/// Shows the error, unless the user has just been asked to sign in again.
void TrainingScreen::ShowReadError(const std::string& textKey) {
    if (cloud::RealtimeDatabaseManager::Instance().IsSignInExpired())
        return;
    if (auto* toast = shell::ToastDialog::Instance())
        toast->HideMsgAndProgress();
    framework::IUserDialogs::Get().ShowToast(framework::ToastMsgType::Error, shell::GetString(textKey), 3);
}

} // namespace ui::training
