#pragma once

#include "ui/training/MethodsMenuLevels.h"
#include "ui/training/MethodsScrollView.h"
#include "ui/training/TrainingScreen.h"

namespace cloud {
class AuthManager;
}

namespace ui::training {

/// One level of the methods menu. Two of these screens alternate, so that entering or leaving a group is a transition
/// from one screen to another.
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
    void OnSignOut(cloud::AuthManager&); ///< clears the menu, because the next user may have other methods
    void ListenWhileHidden(bool listen);

    MethodsMenuLevels levels;

    BOOST_DESCRIBE_CLASS(MethodsSelectionScreen, (TrainingScreen), (methodsScrollView, OnProfilePressed), (), ())
};

} // namespace ui::training
