#include "GameFixture.h"

#include "engine/render/MeshRenderer.h"
#include "game_host/feedback/FeedbackBindings.h"

namespace game_host {

using FeedbackTest = GameTest;

TEST_F(FeedbackTest, ActivatedObjectHasFeedbackColourInItsFirstFrame) {
    Add("feedback").Add<SuccessMeter>();
    auto& dusk = Add("dusk", false);
    auto& mesh = dusk.Add<engine::MeshRenderer>();
    dusk.Add<FeedbackColor>().from = engine::Color(0, 0, 0, 0.5f);
    StartGame();
    Frames();
    dusk.SetActive(true);
    EXPECT_EQ(mesh.color, engine::Color(0, 0, 0, 0.5f));
}

} // namespace game_host
