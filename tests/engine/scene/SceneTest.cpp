#include "engine/assets/AssetFiles.h"
#include "engine/core/Clock.h"
#include "engine/core/Eventually.h"
#include "engine/core/Log.h"
#include "engine/scene/World.h"

#include <gtest/gtest.h>

using namespace engine;

namespace sample {

std::string story;

/// Records which of its callbacks are called, so that a test can check their order.
struct Teller : Component {
    std::string only; ///< letters of the callbacks to record; empty for all
    void Tell(char what) {
        if (only.empty() || only.find(what) != only.npos)
            story += GetObject().Name() + what + ' ';
    }
    void OnCreated() override { Tell('c'); }
    void OnEnabled() override { Tell('e'); }
    void OnStarted() override { Tell('s'); }
    void OnFixedStep(float) override { Tell('p'); }
    void OnFrame(float) override { Tell('f'); }
    void OnLateFrame(float) override { Tell('l'); }
    void OnDisabled() override { Tell('x'); }
    void OnDestroyed() override { Tell('d'); }
    BOOST_DESCRIBE_CLASS(Teller, (Component), (only), (), ())
};

struct MainDisplay : Teller {
    bool StartsLast() const override { return true; }
    BOOST_DESCRIBE_CLASS(MainDisplay, (Teller), (), (), ())
};

enum class Mood { Calm, Tense };
BOOST_DESCRIBE_ENUM(Mood, Calm, Tense)

struct Part {
    int amount = 1;
    Ref<Object> place;
};
BOOST_DESCRIBE_STRUCT(Part, (), (amount, place))

struct Player : Component {
    float speed = 1;
    Mood mood = Mood::Calm;
    Color color{1};
    std::vector<Ref<Teller>> friends;
    std::vector<Part> part;
    Event<int> onHit;
    Event<> onEnd;
    int hits = 0;
    std::string said;

    void OnHit(int points) { hits += points; }
    void Say(const std::string& text) { said += text; }
    void Stop() { said += "stop"; }

    BOOST_DESCRIBE_CLASS(Player, (Component), (speed, mood, color, friends, part, onHit, onEnd, OnHit, Say, Stop), (),
                         ())
};

} // namespace sample

namespace {

using namespace sample;

class SceneTest : public testing::Test {
protected:
    void SetUp() override {
        RegisterComponents<Teller, MainDisplay, Player>();
        Clock::Get().SetManual(true);
        story.clear();
    }
    void TearDown() override { World::Get().UnloadAll(); }

    static void Frame(double seconds = 0.02) {
        Clock::Get().Advance(seconds);
        Clock::Get().BeginFrame();
        World::Get().RunFrame();
    }
    static std::string ReceivedEvents() { return std::exchange(story, ""); }

    Scene& scene = World::Get().AddEmptyScene("test");
};

struct Files : AssetSource {
    std::map<std::string, std::string, std::less<>> texts;
    std::optional<std::string> Read(std::string_view name) const override {
        auto found = texts.find(name);
        return found == texts.end() ? std::nullopt : std::optional(found->second);
    }
};

TEST_F(SceneTest, CallbacksRunInFileOrderAndTheMainDisplayStartsLast) {
    auto files = std::make_shared<Files>();
    files->texts["scenes/order.scene.xml"] = R"(<scene uses="sample">
        <object name="D"><MainDisplay/></object>
        <object name="A"><Teller/><object name="B"><Teller/></object>
            <object name="I" active="false"><Teller/></object></object>
        <object name="C"><Teller enabled="false"/></object></scene>)";
    MountAssets(files);
    auto& loaded = World::Get().Load("order");
    EXPECT_EQ(ReceivedEvents(), "Dc Ac Bc Cc De Ae Be ");
    Frame(0);
    EXPECT_EQ(ReceivedEvents(), "As Bs Ds Df Af Bf Dl Al Bl ");

    loaded.Find("A/I")->SetActive(true);
    EXPECT_EQ(ReceivedEvents(), "Ic Ie ");
    loaded.Find("C")->Get<Teller>()->SetEnabled(true);
    EXPECT_EQ(ReceivedEvents(), "Ce ");
    loaded.Find("D")->Destroy();
    Frame();
    EXPECT_EQ(ReceivedEvents(), "Is Cs Ap Bp Cp Ip Af Bf Cf If Al Bl Cl Il Dx Dd ");

    files->texts["scenes/next.scene.xml"] = R"(<scene uses="sample"><object name="N"><Teller/></object></scene>)";
    Scene* from = &loaded;
    World::Get().onActiveSceneChanged.Add(Callback<Scene*, Scene*>([&](Scene* old, Scene* now) {
        EXPECT_EQ(old, from);
        EXPECT_EQ(now->Name(), "next");
        story += "changed ";
    }));
    World::Get().Load("next");
    World::Get().onActiveSceneChanged.Clear();
    EXPECT_EQ(ReceivedEvents(), "Ax Bx Ix Cx Ad Bd Id Cd Nc Ne changed ");
    UnmountAssets(files);
}

TEST_F(SceneTest, DestroyClearsReferencesAtOnceAndDeletesAtTheEndOfTheFrame) {
    auto& parent = scene.Add("P");
    auto& object = parent.AddChild("O");
    auto& teller = object.Add<Teller>();
    Ref<Object> toObject = &object;
    Ref<Component> toComponent = &teller;
    Frame();
    ReceivedEvents();
    object.Destroy();
    EXPECT_FALSE(toObject);
    EXPECT_EQ(toComponent, nullptr);
    EXPECT_EQ(parent.ChildCount(), 0u);
    EXPECT_EQ(World::Get().Find<Teller>(true), nullptr);
    EXPECT_EQ(ReceivedEvents(), "");
    Frame();
    EXPECT_EQ(ReceivedEvents(), "Ox Od ");

    struct Watcher : Component {
        Ref<Object> other;
        void OnDestroyed() override { story += other ? "there " : "gone "; }
    };
    auto& first = scene.Add("first").Add<Watcher>();
    auto& second = scene.Add("second").Add<Watcher>();
    first.other = &second.GetObject();
    second.other = &first.GetObject();
    World::Get().Unload(scene);
    EXPECT_EQ(ReceivedEvents(), "there gone ")
        << "when a scene is unloaded, references stay valid until their target is destroyed";
}

/// Calls the test's callbacks when the component is disabled or destroyed.
struct Heir : Teller {
    std::function<void()> atDisabled, atDestroyed;
    void OnDisabled() override {
        Teller::OnDisabled();
        if (atDisabled)
            atDisabled();
    }
    void OnDestroyed() override {
        Teller::OnDestroyed();
        if (atDestroyed)
            atDestroyed();
    }
};

TEST_F(SceneTest, CallbacksDuringUnloadCanDestroyMoveAndAddObjects) {
    auto add = [&](const char* name) { return &scene.Add(name).Add<Heir>(); };
    Heir *a = add("A"), *b = add("B"), *c = add("C"), *d = add("D"), *e = add("E");
    auto& child = b->GetObject().AddChild("b");
    child.Add<Heir>();
    Frame();
    ReceivedEvents();
    a->atDisabled = [&] { World::Get().KeepAcrossScenes(e->GetObject()); };
    a->atDestroyed = [&] {
        child.SetParent(nullptr);
        c->GetObject().Destroy();
        d->Destroy();
        World::Get().Instantiate(b->GetObject());
        for (int i = 0; i < 100; ++i)
            a->GetObject().AddChild("late").Add<Teller>();
    };
    World::Get().Unload(scene);
    EXPECT_EQ(ReceivedEvents(), "Ax Bx bx Cx Dx Ad Bd Dd bd Cd ");
    Frame();
    EXPECT_EQ(ReceivedEvents(), "Ep Ef El ") << "an object that left the scene in time survives";
}

TEST_F(SceneTest, DestroyCallbacksRunOnceIfComponentAndObjectAreDestroyed) {
    auto& object = scene.Add("O");
    auto& teller = object.Add<Teller>();
    Frame();
    ReceivedEvents();
    teller.Destroy();
    object.Destroy();
    Frame();
    EXPECT_EQ(ReceivedEvents(), "Ox Od ");
}

TEST_F(SceneTest, ObjectReactivatedInOnDisabledStaysActive) {
    auto& parent = scene.Add("P");
    auto& first = parent.Add<Heir>();
    parent.AddChild("C").Add<Teller>();
    first.atDisabled = [&] { parent.SetActive(true); };
    Frame();
    ReceivedEvents();
    parent.SetActive(false);
    EXPECT_EQ(ReceivedEvents(), "Px Pe ");
    Frame();
    EXPECT_EQ(ReceivedEvents(), "Pp Cp Pf Cf Pl Cl ");
}

struct Worker : Component {
    Routine Work() {
        story += "first ";
        co_await NextFrame();
        story += "frame ";
        co_await Seconds(0.1);
        story += "seconds ";
        co_await Inner();
        story += "outer ";
        co_await EndOfFrame();
        story += "end ";
        GetObject().SetActive(false);
        story += "still ";
        co_await NextFrame();
        story += "never ";
    }
    Routine Inner() {
        story += "inner ";
        co_await Until([this] { return ready; });
        story += "ready ";
    }
    Routine Failing() {
        co_await NextFrame();
        try {
            co_await Thrower();
        } catch (const std::runtime_error& error) {
            story += error.what();
        }
        throw std::runtime_error("unheard");
    }
    Routine Thrower() {
        co_await NextFrame();
        throw std::runtime_error("inner failed ");
    }
    bool ready = false;
    void OnLateFrame(float) override { story += "| "; }
};

TEST_F(SceneTest, RoutinesWaitForTheirConditionsAndEndWithTheirObject) {
    auto& worker = scene.Add("W").Add<Worker>();
    auto handle = worker.StartRoutine(worker.Work());
    EXPECT_EQ(ReceivedEvents(), "first ");
    for (int i = 0; i < 5; ++i)
        Frame(0.02);
    EXPECT_EQ(ReceivedEvents(), "frame | | | | | ");
    worker.SetEnabled(false);
    Frame(0.03);
    EXPECT_EQ(ReceivedEvents(), "seconds inner ") << "disabling the component does not stop its routines";
    worker.ready = true;
    Frame();
    EXPECT_EQ(ReceivedEvents(), "ready outer end still ");
    Frame();
    EXPECT_EQ(ReceivedEvents(), "");
    EXPECT_FALSE(handle.IsRunning());

    auto& other = scene.Add("other").Add<Worker>();
    LogCapture log;
    other.StartRoutine(other.Failing());
    Frame();
    Frame();
    Frame();
    EXPECT_EQ(ReceivedEvents(), "| inner failed | | ");
    EXPECT_TRUE(log.Contains("unheard"));
}

TEST_F(SceneTest, FilesSetFieldsConnectEventsAndCopyTemplates) {
    auto files = std::make_shared<Files>();
    files->texts["scenes/enemy.scene.xml"] = R"(<scene uses="sample"><object name="enemy" scale="2">
        <Player speed="3" onHit="Player.OnHit" friends="#arm"><part amount="7" place="#arm"/><part/></Player>
        <object name="arm" rotation="0 90 0"><Teller only="-"/></object></object></scene>)";
    files->texts["scenes/field.scene.xml"] = R"(<scene uses="sample">
        <object name="a" template="enemy" position="1 2"><Player mood="Tense" color="#ff000080" onEnd="#b.Say(hello); #b.Stop"/></object>
        <object name="b" template="enemy"><at path="arm" active="false"/></object></scene>)";
    MountAssets(files);
    auto& loaded = World::Get().Load("field");
    auto *a = loaded.Find("a")->Get<Player>(), *b = loaded.Find("b")->Get<Player>();
    EXPECT_EQ(a->GetTransform().LocalScale(), glm::vec3(2)) << "a single number applies to all axes";
    EXPECT_FLOAT_EQ(a->speed, 3);
    EXPECT_EQ(a->mood, Mood::Tense);
    EXPECT_EQ(b->mood, Mood::Calm);
    EXPECT_NEAR(a->color.a, 0.5, 0.01);
    ASSERT_EQ(a->part.size(), 2u);
    EXPECT_EQ(a->part[0].place.Get(), &a->GetObject().Child(0)) << "references inside a copy refer to copied objects";
    EXPECT_EQ(b->friends[0].Get(), b->GetObject().Child(0).Get<Teller>());
    EXPECT_FALSE(b->GetObject().Child(0).IsActive());

    a->onHit.Raise(5);
    a->onEnd.Raise();
    EXPECT_EQ(a->hits, 5);
    EXPECT_EQ(b->hits, 0);
    EXPECT_EQ(b->said, "hellostop");

    auto& copy = World::Get().Instantiate(a->GetObject());
    copy.Get<Player>()->onHit.Raise(1);
    EXPECT_EQ(copy.Get<Player>()->hits, 1);
    EXPECT_EQ(copy.Get<Player>()->speed, 3);
    EXPECT_EQ(a->hits, 5);
    UnmountAssets(files);
}

TEST_F(SceneTest, TemplateIsReadAgainAfterItsFileChanged) {
    auto files = std::make_shared<Files>(), others = std::make_shared<Files>();
    files->texts["scenes/tree.scene.xml"] = "<scene><object name='oak' position='1 0 0'/></scene>";
    others->texts["scenes/tree.scene.xml"] = "<scene><object name='pine'/></scene>";
    files->texts["scenes/loop.scene.xml"] = "<scene><object><object template='loop'/></object></scene>";
    MountAssets(files);
    auto& world = World::Get();
    EXPECT_THROW(world.Template("loop"), SceneError);

    Ref<Object> oak = &world.Template("tree");
    auto& forest = scene.Add("forest");
    forest.transform.SetLocalPosition({10, 0, 0});
    EXPECT_EQ(world.Instantiate(*oak, &forest).transform.Position(), glm::vec3(11, 0, 0));
    EXPECT_EQ(world.Instantiate(*oak, {5, 0, 0}, {1, 0, 0, 0}, &forest).transform.Position(), glm::vec3(5, 0, 0));

    MountAssets(others);
    EXPECT_EQ(world.Template("tree").Name(), "pine");
    EXPECT_TRUE(oak) << "existing references to the old prototype stay valid";
    UnmountAssets(others);
    Ref<Object> pine = &world.Template("tree");
    EXPECT_EQ(pine->Name(), "oak");
    UnmountAssets(files);
    world.ReleaseOutdatedTemplates(Callback<>([&] { story += oak || pine ? "too early" : "released"; }));
    EXPECT_TRUE(pine) << "the caller may still be using the prototype";
    Frame();
    EXPECT_EQ(ReceivedEvents(), "released");
    EXPECT_FALSE(oak);
    EXPECT_FALSE(pine);
}

TEST_F(SceneTest, InvalidFileReportsItsLineAndChangesNothing) {
    std::string deep = "<scene>", ends;
    for (int i = 0; i < 20'000; ++i) {
        deep += "<object>";
        ends += "</object>";
    }
    deep += ends + "</scene>";
    struct Case {
        const char* text;
        const char* error;
    } cases[] = {
        {"<scene>\n<object><Unknown/></object></scene>", "x.scene.xml:2: unknown component \"Unknown\""},
        {"<scene><object><Player/></object></scene>", "\"Player\", add the namespace sample"},
        {"<scene uses='sample'><object>\n<Player spede='1'/></object></scene>", ":2: Player has no \"spede\""},
        {"<scene uses='sample'><object><Player speed='fast'/></object></scene>", "speed: expected a number"},
        {"<scene uses='sample'><object><Player color='grond'/></object></scene>", "color: expected a colour, found"},
        {"<scene uses='sample'><object><Player\nonEnd='#gone.Stop'/></object></scene>",
         "no object is called \"#gone\""},
        {"<scene uses='sample'><object name='a'/><object name='a'/>\n<object><Player friends='#a'/></object></scene>",
         ":2: friends: several objects are called \"#a\""},
        {"<scene uses='sample'><object><Player onEnd='Player.OnHit'/></object></scene>", "do not fit"},
        {"<scene><object>", "x.scene.xml:1: "},
        {deep.c_str(), "nested too deeply"},
    };
    auto files = std::make_shared<Files>();
    MountAssets(files);
    scene.Add("stays");
    for (auto& [text, error] : cases) {
        files->texts["scenes/x.scene.xml"] = text;
        try {
            World::Get().Load("x");
            ADD_FAILURE() << text;
        } catch (const SceneError& thrown) {
            EXPECT_NE(std::string(thrown.what()).find(error), std::string::npos) << thrown.what();
        }
        EXPECT_TRUE(World::Get().FindObject("stays"));
    }
    UnmountAssets(files);
}

TEST_F(SceneTest, AsynchronousLoadWaitsForActivation) {
    auto files = std::make_shared<Files>();
    files->texts["scenes/next.scene.xml"] = "<scene><object name='new'/></scene>";
    MountAssets(files);
    auto& kept = scene.Add("kept");
    World::Get().KeepAcrossScenes(kept);
    auto load = World::Get().LoadAsync("next");
    load->allowActivation = false;
    std::set<float> seen;
    Eventually([&] { return load->Progress() >= 0.9f; },
               [&] {
                   Frame();
                   seen.insert(load->Progress());
               });
    Frame();
    EXPECT_GE(seen.size(), 3u);
    EXPECT_FLOAT_EQ(load->Progress(), 0.9f);
    EXPECT_EQ(World::Get().FindObject("new"), nullptr);
    load->allowActivation = true;
    Frame();
    EXPECT_TRUE(load->IsDone());
    EXPECT_EQ(World::Get().ActiveScene().Name(), "next");
    EXPECT_TRUE(World::Get().FindObject("kept"));
    UnmountAssets(files);
}

TEST_F(SceneTest, TransformsRotateAndNest) {
    auto& parent = scene.Add("p");
    auto& child = parent.AddChild("c");
    parent.transform.SetLocalEuler({0, 90, 0});
    parent.transform.SetLocalScale(glm::vec3(2));
    child.transform.SetLocalPosition({0, 0, 1});
    auto near = [](glm::vec3 a, glm::vec3 b) { return glm::distance(a, b) < 1e-4f; };
    EXPECT_TRUE(near(child.transform.Position(), {2, 0, 0})) << "a yaw of 90 rotates forward to the right";
    EXPECT_TRUE(near(FromEuler({90, 0, 0}) * glm::vec3(0, 0, 1), {0, -1, 0})) << "positive pitch looks down";
    child.transform.SetPosition({5, 6, 7});
    child.SetParent(nullptr);
    EXPECT_TRUE(near(child.transform.LocalPosition(), {5, 6, 7}));
    for (glm::vec3 angles : {glm::vec3(10, 20, 30), glm::vec3(300, 200, 100), glm::vec3(90, 40, 0)})
        EXPECT_TRUE(
            near(FromEuler(ToEuler(FromEuler(angles))) * glm::vec3(1, 2, 3), FromEuler(angles) * glm::vec3(1, 2, 3)));
    EXPECT_TRUE(near(LookRotation({1, 0, 1}) * glm::vec3(0, 0, 1), glm::normalize(glm::vec3(1, 0, 1))));
    parent.transform.SetLocalPosition({1, 2, 3});
    auto& flat = parent.AddChild("flat");
    flat.transform.SetLocalScale(glm::vec3(0));
    child.SetParent(&flat);
    flat.transform.SetLocalScale(glm::vec3(1));
    EXPECT_EQ(child.transform.LocalPosition(), glm::vec3(0)) << "a parent with a scale of 0 must not produce NaN";
    EXPECT_TRUE(near(parent.AddChild("late").transform.Position(), {1, 2, 3}))
        << "a new child starts at its parent's position";
}

} // namespace
