#include "engine/render/Animator.h"
#include "engine/core/Log.h"
#include "RenderFixture.h"

using namespace engine;

namespace sample {

struct Fighter : Component {
    std::string told;
    void InstantiateCast() { told += "cast "; }
    void OnLeft(std::string state) { told += "left " + state + ' '; }
    BOOST_DESCRIBE_CLASS(Fighter, (Component), (InstantiateCast, OnLeft), (), ())
};

} // namespace sample

class AnimatorTest : public RenderTest {
protected:
    void SetUp() override {
        RenderTest::SetUp();
        RegisterComponents<sample::Fighter>();
        World::Get().Load("fighter");
        fighter = World::Get().Find<sample::Fighter>();
        animator = World::Get().Find<Animator>();
        arm = &animator->GetObject().FindChild("body/arm")->transform;
    }
    void Run(double seconds) {
        for (int i = 0; i < std::lround(seconds / 0.05); ++i)
            Frame(0.05);
    }
    std::string ReceivedEvents() { return std::exchange(fighter->told, ""); }

    sample::Fighter* fighter = nullptr;
    Animator* animator = nullptr;
    Transform* arm = nullptr;
};

TEST_F(AnimatorTest, TriggerStaysSetUntilItsTransitionIsPossible) {
    Run(0.5);
    EXPECT_EQ(animator->CurrentState(), "Idle");
    EXPECT_NEAR(arm->LocalPosition().x, 1 + 0.5, 0.06) << "the animation is relative to the rest pose";
    animator->SetTrigger("attack");
    Run(0.3);
    EXPECT_EQ(animator->CurrentState(), "Attack");
    EXPECT_EQ(ReceivedEvents(), "left Idle ");
    animator->SetTrigger("attack");
    Run(0.3);
    EXPECT_EQ(ReceivedEvents(), "cast ");
    Run(0.5);
    EXPECT_EQ(ReceivedEvents(), "left Attack left Idle ")
        << "the second trigger stayed set until its transition was possible";
    EXPECT_EQ(animator->CurrentState(), "Attack");
    EXPECT_NEAR(arm->LocalPosition().x, 1, 0.01) << "the part is back in its rest pose";
}

TEST_F(AnimatorTest, PlayingTheCurrentStateDoesNotRestartIt) {
    animator->Play("Attack");
    for (int i = 0; i < 12; ++i) {
        animator->Play("Attack");
        Frame(0.05);
    }
    EXPECT_EQ(ReceivedEvents(), "left Idle cast ");
    animator->GetObject().SetActive(false);
    animator->GetObject().SetActive(true);
    EXPECT_EQ(animator->CurrentState(), "Idle") << "enabling the object restarts the animator";
}

TEST_F(AnimatorTest, StateLastsWhileItsParameterIsSet) {
    animator->SetBool("Wave", true);
    Run(0.2);
    EXPECT_EQ(animator->CurrentState(), "Wave");
    Run(3);
    EXPECT_EQ(animator->CurrentState(), "Wave");
    animator->SetBool("Wave", false);
    Run(0.1);
    EXPECT_EQ(animator->CurrentState(), "Idle");
}

TEST_F(AnimatorTest, DestroyedAnimatorCallsNoEvents) {
    animator->Play("Attack");
    Run(0.35);
    EXPECT_EQ(ReceivedEvents(), "left Idle ");
    struct Killer : Component {
        Object* victim = nullptr;
        std::string* told = nullptr;
        std::string atEnd;
        void OnFrame(float) override { victim->Destroy(); }
        void OnLateFrame(float) override { atEnd = *told; }
    };
    auto& killer = World::Get().ActiveScene().Add("killer").Add<Killer>();
    killer.victim = &animator->GetObject();
    killer.told = &fighter->told;
    Frame(0.1);
    EXPECT_EQ(killer.atEnd, "");
}

TEST_F(AnimatorTest, UnknownNamesAreLogged) {
    LogCapture log;
    animator->Play("Fly");
    EXPECT_TRUE(log.Contains("no animation is called \"Fly\""));
    animator->state[0].event.push_back({0.01f, "Nothing"});
    Run(0.1);
    EXPECT_TRUE(log.Contains("calls \"Nothing\""));
}
