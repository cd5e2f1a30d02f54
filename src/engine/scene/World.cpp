#include "engine/scene/World.h"

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/core/MainQueue.h"
#include "engine/scene/SceneReader.h"
#include "engine/scene/TreeCopy.h"

#include <malloc.h>

namespace engine {

World& World::Get() {
    static auto* world = new World;
    return *world;
}

World::World() : persistent(std::make_unique<Scene>("Persistent")) {
    persistent->live = true;
}

void World::RunFrame() {
    isRunningFrame = true;
    const float seconds = Clock::Get().Delta();
    MainQueue::Get().Run();
    lifecycle.Start();
    RunFixedSteps();
    lifecycle.Start();
    lifecycle.Frame(seconds);
    lifecycle.RunRoutines(RunningRoutine::Phase::Frame);
    RunGuarded("Animation failed", [&] { onAnimate.Raise(seconds); });
    lifecycle.LateFrame(seconds);
    Draw();
    lifecycle.RunRoutines(RunningRoutine::Phase::EndOfFrame);
    lifecycle.DestroyQueued();
    isRunningFrame = false;
    ContinueLoads();
}

void World::Draw() {
    RunGuarded("Preparing to render failed", [&] { onPrepareRender.Raise(); });
    RunGuarded("Rendering failed", [&] { onRender.Raise(); });
}

void World::RunFixedSteps() {
    constexpr double step = Clock::fixedStep, tolerance = 1e-6;
    pendingStepTime += Clock::Get().Delta();
    while (pendingStepTime + tolerance >= step) {
        pendingStepTime -= step;
        lifecycle.FixedStep(Clock::fixedStep);
        RunGuarded("Fixed step failed", [&] { onFixedStep.Raise(Clock::fixedStep); });
    }
}

Scene& World::Load(const std::string& name) {
    if (isRunningFrame)
        throw std::logic_error("the scene can't be replaced inside a frame: use LoadAsync");
    ReplaceScenes(ReadScene(name, ReadSceneText(name)));
    return ActiveScene();
}

std::shared_ptr<SceneLoad> World::LoadAsync(const std::string& name) {
    return loads.emplace_back(SceneLoad::Begin(name));
}

void World::ContinueLoads() {
    for (size_t i = 0; i < loads.size(); ++i) {
        auto load = loads[i];
        if (!load->Continue())
            continue;
        if (load->scene)
            ReplaceScenes(std::move(load->scene));
        else
            Log::Fault("Scene not loaded: " + load->error);
        load->Finish();
    }
    std::erase_if(loads, [](auto& load) {
        bool isForgotten = !load->allowActivation && load.use_count() == 1; // no caller is left that could activate it
        return load->IsDone() || isForgotten;
    });
}

void World::ReplaceScenes(std::unique_ptr<Scene> scene) {
    Scene& next = *scene;
    Scene* before = scenes.empty() ? nullptr : scenes.back().get();
    for (auto& each : scenes)
        lifecycle.DestroyContents(*each);
    scenes.clear();
    templates.ReleaseOutdated();
    scenes.push_back(std::move(scene));
    next.live = true;
    lifecycle.Activate(next.Roots());
    RunGuarded("An onActiveSceneChanged handler failed", [&] { onActiveSceneChanged.Raise(before, &next); });
    malloc_trim(0); // returns the old scene's memory to the system; otherwise, malloc would keep it
}

Scene& World::AddEmptyScene(const std::string& name) {
    auto& scene = *scenes.emplace(scenes.begin(), std::make_unique<Scene>(name))->get();
    scene.live = true;
    return scene;
}

void World::Unload(Scene& scene) {
    lifecycle.DestroyContents(scene);
    std::erase_if(scenes, [&](auto& each) { return each.get() == &scene; });
}

void World::UnloadAll() {
    loads.clear();
    while (!scenes.empty())
        Unload(*scenes.back());
    lifecycle.DestroyContents(*persistent);
    persistent->live = true;
    templates.Clear();
}

Scene& World::ActiveScene() {
    return scenes.empty() ? *persistent : *scenes.back();
}

std::vector<Scene*> World::Scenes() const {
    std::vector<Scene*> list;
    for (auto& scene : scenes)
        list.push_back(scene.get());
    list.push_back(persistent.get());
    return list;
}

void World::MoveToScene(Object& root, Scene& scene) {
    root.MoveTo(nullptr, scene, true);
}

Object& World::Copy(const Object& prototype, Object* parent) {
    Scene& scene = parent ? parent->GetScene() : ActiveScene();
    auto copy = CopyTree(prototype, scene);
    Object& object = *copy;
    object.active = true;
    object.parent = parent;
    (parent ? parent->children : scene.roots).push_back(std::move(copy));
    return object;
}

Object& World::Instantiate(const Object& prototype, Object* parent) {
    Object& object = Copy(prototype, parent);
    object.UpdateActive();
    return object;
}

Object& World::Instantiate(const Object& prototype, glm::vec3 position, glm::quat rotation, Object* parent) {
    Object& object = Copy(prototype, parent);
    object.transform.SetPosition(position);
    object.transform.SetRotation(rotation);
    object.UpdateActive();
    return object;
}

void World::ReleaseOutdatedTemplates(Callback<> done) {
    // Wait until the next frame, so that the caller's references to templates stay valid until then.
    Post([this, done] {
        templates.ReleaseOutdated();
        done();
    });
}

Object* World::FindObject(std::string_view path) const {
    for (auto* scene : Scenes())
        if (Object* found = scene->Find(path))
            return found;
    return nullptr;
}

} // namespace engine
