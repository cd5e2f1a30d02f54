#include "PhysicsFixture.h"

#include "engine/core/Log.h"
#include "engine/scene/SceneReader.h"

using namespace engine;

namespace {

std::string story;

/// Records each trigger event in `story`. The first event also calls `then`.
struct Listener : Component {
    std::function<void()> then;
    void Tell(char what, Collider& other) {
        story += GetObject().Name() + what + other.GetObject().Name() + ' ';
        if (then)
            std::exchange(then, nullptr)();
    }
    void OnTriggerEnter(Collider& other) override { Tell('+', other); }
    void OnTriggerStay(Collider& other) override { Tell('=', other); }
    void OnTriggerExit(Collider& other) override { Tell('-', other); }
};

class ContactsTest : public PhysicsFixture {
protected:
    void SetUp() override {
        PhysicsFixture::SetUp();
        story.clear();
    }
    static Listener& Listen(Object& object) { return object.Add<Listener>(); }
    static std::string ReceivedEvents() {
        Step();
        return std::exchange(story, "");
    }
    static void Move(Object& object, float x) { object.transform.SetPosition({x, 0, 0}); }
};

TEST_F(ContactsTest, TriggerEventsReachBothObjectsButNotTheirParents) {
    auto& parent = scene.Add("P");
    Listen(parent);
    auto& walker = AddBox("W", {5, 0, 0}, {1, 1, 1});
    walker.SetParent(&parent);
    Listen(walker);
    auto& gate = AddBall("G", {0, 0, 0});
    Listen(gate);

    Move(walker, 0.5f);
    EXPECT_EQ(ReceivedEvents(), "W+G G+W ");
    Move(walker, 0);
    EXPECT_EQ(ReceivedEvents(), "W=G G=W ");
    EXPECT_EQ(ReceivedEvents(), "W=G G=W ") << "the centres are at the same position";
    Move(walker, 1.01f);
    EXPECT_EQ(ReceivedEvents(), "W-G G-W ");
    EXPECT_EQ(ReceivedEvents(), "");
}

TEST_F(ContactsTest, SolidPairsAndExcludedLayersRaiseNoEvents) {
    auto& one = AddBox("1", {0, 0, 0}, {1, 1, 1});
    auto& other = AddBox("2", {0, 0, 0}, {1, 1, 1});
    Listen(one);
    EXPECT_EQ(ReceivedEvents(), "");

    other.layer = 3;
    one.Get<Collider>()->mask = LayerMask::FromText("1 2");
    other.Get<Collider>()->isTrigger = true;
    EXPECT_EQ(ReceivedEvents(), "");
    one.Get<Collider>()->mask = LayerMask::FromText("1 3");
    EXPECT_EQ(ReceivedEvents(), "1+2 ") << "a changed mask applies at the next step";
    other.Get<Collider>()->mask = LayerMask::FromText("none");
    EXPECT_EQ(ReceivedEvents(), "1-2 ") << "each mask must contain the layer of the other object";
}

TEST_F(ContactsTest, TriggerEventsDependOnlyOnPositionsAtFixedSteps) {
    auto& bullet = AddBall("B", {0, 0, 0});
    Listen(bullet);
    AddBox("T", {0, 0, 0}, {1, 1, 1});
    Move(bullet, 9);
    EXPECT_EQ(ReceivedEvents(), "") << "the bullet was moved away before the first step";
}

TEST_F(ContactsTest, EnablingAColliderInsideAnotherRaisesEnterAgain) {
    auto& spell = AddBall("S", {0, 0, 0});
    Listen(spell);
    AddBox("T", {0, 0, 0}, {1, 1, 1});
    EXPECT_EQ(ReceivedEvents(), "S+T ");
    spell.Get<Collider>()->SetEnabled(false);
    EXPECT_EQ(ReceivedEvents(), "") << "disabling a collider raises no exit";
    spell.Get<Collider>()->SetEnabled(true);
    EXPECT_EQ(ReceivedEvents(), "S+T ");
    spell.SetActive(false);
    spell.SetActive(true);
    EXPECT_EQ(ReceivedEvents(), "S+T ") << "also if the object is inactive only between two steps";
}

TEST_F(ContactsTest, MovingATriggerAwayRaisesNoExit) {
    auto& car = AddBox("C", {0, 0, 0}, {1, 1, 1});
    auto& block = AddBox("Block", {0, 0, 0}, {4, 4, 4}, true);
    Listen(car);
    EXPECT_EQ(ReceivedEvents(), "C+Block ");
    Move(block, 50);
    EXPECT_EQ(ReceivedEvents(), "");
    Move(car, 50);
    EXPECT_EQ(ReceivedEvents(), "C+Block ");
    Move(car, 60);
    EXPECT_EQ(ReceivedEvents(), "C-Block ");
}

TEST_F(ContactsTest, DeactivatingInAHandlerStillNotifiesTheOtherObject) {
    auto& bullet = AddBall("B", {0, 0, 0});
    auto& ship = AddBox("S", {0, 0, 0}, {1, 1, 1});
    auto& healer = AddBox("H", {0, 0, 0}, {1, 1, 1});
    Listen(ship);
    Listen(healer);

    // The bullet collides with the ship and the healer. The first event, its contact with the ship, deactivates the
    // bullet. The ship must still be notified of this contact, but the contact with the healer must not be reported.
    Listen(bullet).then = [&] { bullet.SetActive(false); };
    EXPECT_EQ(ReceivedEvents(), "B+S S+B ");

    bullet.SetActive(true);
    bullet.Get<Listener>()->then = [&] { bullet.Destroy(); };
    Ref<Object> gone = &bullet;
    EXPECT_EQ(ReceivedEvents(), "S+B B+S ");
    EXPECT_FALSE(gone);
    EXPECT_EQ(ReceivedEvents(), "");
}

TEST_F(ContactsTest, CollidersAreReadFromSceneFilesAndCopied) {
    RegisterPhysicsComponents();
    auto read = ReadScene("road", R"(<scene><object name="block" layer="5">
        <BoxCollider isTrigger="true" center="0 1 0" size="4 2 8" mask="1 5"/>
        <Rigidbody isKinematic="true" mass="20"/></object></scene>)");
    auto& copy = World::Get().Instantiate(*read->Find("block"));
    auto& box = *copy.Get<BoxCollider>();
    EXPECT_TRUE(box.isTrigger);
    EXPECT_EQ(box.mask, LayerMask::Of(1) | LayerMask::Of(5));
    EXPECT_EQ(copy.Get<Rigidbody>()->mass, 20);
    std::array<Collider*, 2> found{};
    EXPECT_EQ(Physics::Get().OverlapSphere({0, 2.5f, 3.5f}, 0.6f, found, LayerMask::Of(5)), 1u);
    EXPECT_THROW(LayerMask::FromText("32"), SceneError);
}

TEST_F(ContactsTest, ThrowingHandlerIsLoggedAndTheOthersAreCalled) {
    auto& one = AddBall("1", {0, 0, 0});
    Listen(AddBall("2", {0, 0, 0}));
    Listen(one).then = [] { throw std::runtime_error("no way"); };
    LogCapture log;
    Log::SetPrintingEnabled(false);
    EXPECT_EQ(ReceivedEvents(), "1+2 2+1 ");
    Log::SetPrintingEnabled(true);
    EXPECT_TRUE(log.Contains("Listener.OnTriggerEnter of 1: no way"));
}

} // namespace
