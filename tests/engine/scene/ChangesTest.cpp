#include "engine/core/Clock.h"
#include "engine/core/Random.h"
#include "engine/scene/World.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

void ChangeSomething(Object* self);

/// Changes the object tree in every callback, and checks that this component's callbacks are called in order.
struct Meddler : Component {
    enum Phase { New, Created, Enabled, Disabled, Destroyed } phase = New;
    bool started = false;

    void Enter(bool fits, Phase next) {
        EXPECT_TRUE(fits) << phase << " to " << next;
        phase = next;
        ChangeSomething(&GetObject());
    }
    void Run() { Enter(phase == Enabled && started, Enabled); }

    void OnCreated() override { Enter(phase == New, Created); }
    void OnEnabled() override { Enter(phase == Created || phase == Disabled, Enabled); }
    void OnStarted() override {
        EXPECT_FALSE(std::exchange(started, true));
        Run();
    }
    void OnFrame(float) override { Run(); }
    void OnLateFrame(float) override { Run(); }
    void OnDisabled() override { Enter(phase == Enabled, Disabled); }
    void OnDestroyed() override { Enter(phase == Created || phase == Disabled, Destroyed); }
    ~Meddler() { EXPECT_TRUE(phase == New || phase == Destroyed) << phase; }

    Routine Work() {
        struct AtEnd {
            ~AtEnd() { ChangeSomething(nullptr); }
        } atEnd;
        for (int i = 0; i < 5; ++i) {
            ChangeSomething(&GetObject());
            co_await NextFrame();
        }
    }
};

Random chance;
std::vector<Ref<Object>> known;

Object* Any() {
    return known.empty() ? nullptr : known[size_t(chance.Range(0, int(known.size())))].Get();
}

void AddTo(Object& object) {
    known.push_back(&object);
    object.Add<Meddler>();
    object.Add<Meddler>();
}

void ChangeSomething(Object* self) {
    static int depth = 0;
    Object* object = chance.Range(0, 2) ? Any() : self;
    if (!object || depth > 4 || chance.Range(0, 3) == 0)
        return;
    ++depth;
    auto& world = World::Get();
    auto* meddler = object->Get<Meddler>();
    switch (chance.Range(0, 12)) {
    case 0:
        object->Destroy();
        break;
    case 1:
        object->SetActive(!object->IsActive());
        break;
    case 2:
        object->SetParent(Any());
        break;
    case 3:
        world.MoveToScene(*object, chance.Range(0, 2) ? world.PersistentScene() : world.ActiveScene());
        break;
    case 4:
        if (known.size() < 100)
            AddTo(object->AddChild("child"));
        break;
    case 5:
        if (known.size() < 100)
            known.push_back(&world.Instantiate(*object, Any()));
        break;
    case 6:
        object->DestroyAfter(0.05f);
        break;
    case 7:
        if (meddler)
            meddler->Destroy();
        break;
    case 8:
        if (meddler)
            meddler->SetEnabled(!meddler->IsEnabled());
        break;
    case 9:
        if (meddler && object->IsActiveInHierarchy())
            meddler->StartRoutine(meddler->Work());
        break;
    default:
        object->SetActive(true);
    }
    --depth;
}

void ExpectConsistent(Object& object, bool isAboveActive) {
    bool isActive = isAboveActive && object.IsActive();
    ASSERT_EQ(object.IsActiveInHierarchy(), isActive);
    for (auto* meddler : object.GetAll<Meddler>())
        ASSERT_EQ(meddler->phase == Meddler::Enabled, isActive && meddler->IsEnabled());
    for (size_t i = 0; i < object.ChildCount(); ++i) {
        ASSERT_EQ(object.Child(i).Parent(), &object);
        ASSERT_EQ(&object.Child(i).GetScene(), &object.GetScene());
        ExpectConsistent(object.Child(i), isActive);
    }
}

} // namespace

/// Callbacks may change the object tree in any way. Each component must still get its callbacks in order, and the tree
/// must stay consistent.
TEST(SceneChanges, CallbacksStayInOrderWhileTheyChangeTheObjectTree) {
    Clock::Get().SetManual(true);
    auto& world = World::Get();
    for (uint64_t seed = 0; seed < 40 && !testing::Test::HasFailure(); ++seed) {
        SCOPED_TRACE(seed);
        chance.Seed(seed);
        world.AddEmptyScene("changing");
        for (int frame = 0; frame < 50; ++frame) {
            while (known.size() < 20)
                AddTo(world.ActiveScene().Add("root"));
            Clock::Get().Advance(0.02);
            Clock::Get().BeginFrame();
            world.RunFrame();
            for (auto* scene : world.Scenes())
                for (auto* root : scene->Roots())
                    ExpectConsistent(*root, true);
            std::erase_if(known, [](auto& object) { return !object; });
        }
        world.UnloadAll();
        known.clear();
    }
}
