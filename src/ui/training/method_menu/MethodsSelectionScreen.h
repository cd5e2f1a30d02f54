#pragma once

#include "ui/training/method_menu/MethodsMenuLevels.h"
#include "ui/training/method_menu/MethodsScrollView.h"
#include "ui/training/page_parts/TrainingScreen.h"

namespace cloud {
class AuthManager;
}

namespace ui::training {

/// Shows one level of the training method menu. There are two of these screens: when the user opens or closes a group
/// of methods, one slides out and the other slides in.
class MethodsSelectionScreen : public TrainingScreen {
public:
    engine::Ref<MethodsScrollView> methodsScrollView;

    void Show(framework::ScreenShowAnimationDir moveFromScreenSide) override;
    void Hide(framework::ScreenShowAnimationDir moveToScreenSide) override;

    void OnMethodEntryClick(const MethodsEntry& entry);
    void OnProfilePressed();

protected:
    void Fill() override;
    void OnBackPressed() override;

private:
    void GoToLevel(int32_t id, bool back);
    void OnSignOut(cloud::AuthManager&); ///< clears the menu, because the next user may have other training methods
    void SetCacheClearSubscribed(bool subscribed);

    MethodsMenuLevels levels;

    BOOST_DESCRIBE_CLASS(MethodsSelectionScreen, (TrainingScreen), (methodsScrollView, OnProfilePressed), (), ())
};

} // namespace ui::training
