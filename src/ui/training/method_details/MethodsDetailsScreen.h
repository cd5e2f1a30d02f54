#pragma once

#include "ui/training/method_details/MethodsDetailScreenUIManager.h"
#include "ui/training/page_parts/TrainingScreen.h"
#include "ui/training/queries/ScoreRequest.h"

namespace ui::training {

/// The page of the selected training method: its description, its games and the user's progress. Keeps its scroll
/// position during a game, so that users needn't scroll to the next one.
class MethodsDetailsScreen : public TrainingScreen {
public:
    engine::Ref<MethodsDetailScreenUIManager> methodsDetailScreenUIManager;

    void Show(framework::ScreenShowAnimationDir moveFromScreenSide) override;
    void Hide(framework::ScreenShowAnimationDir moveToScreenSide) override;
    void OnStatisticPressed();

protected:
    void Fill() override;
    void OnSlideIn() override { UpdateMethodInfo(); }
    void OnBackPressed() override;

private:
    void UpdateMethodInfo();

    ScoreRequest scores;

    BOOST_DESCRIBE_CLASS(MethodsDetailsScreen, (TrainingScreen), (methodsDetailScreenUIManager, OnStatisticPressed), (),
                         ())
};

} // namespace ui::training
