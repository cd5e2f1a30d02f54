#include "engine/scene/World.h"

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/core/MainQueue.h"
#include "engine/core/Worker.h"
#include "engine/scene/SceneReader.h"
#include "engine/scene/TreeCopy.h"

namespace engine {

/// Calls into a component. What it throws is logged with its place, and the frame goes on.
template <class Call>
static void Enter(Component& component, const char* callback, Call call) {
    try {
        call(component);
    } catch (...) {
        Log::Error(component.GetType().name + "." + callback + " of " + component.GetObject().Path() + ": " +
                   ErrorText());
    }
}

// ---- scenes ----

Object& Scene::Add(std::string objectName) {
    auto& object = *roots.emplace_back(std::make_unique<Object>(*this, std::move(objectName)));
    object.activeInHierarchy = live;
    return object;
}

std::vector<Object*> Scene::Roots() const {
    std::vector<Object*> list;
    for (auto& root : roots)
        list.push_back(root.get());
    return list;
}

Object* Scene::Find(std::string_view path) const {
    auto slash = path.find('/');
    for (auto& root : roots) {
        if (root->Name() != path.substr(0, slash))
            continue;
        Object* found = slash == path.npos ? root.get() : root->FindChild(path.substr(slash + 1));
        if (found)
            return found;
    }
    return nullptr;
}

World& World::Get() {
    static auto* world = new World;
    return *world;
}

World::World() : persistent(std::make_unique<Scene>("Persistent")), templates(std::make_unique<Scene>("Templates")) {
    persistent->live = true;
}

std::vector<Scene*> World::Scenes() const {
    std::vector<Scene*> list;
    for (auto& scene : scenes)
        list.push_back(scene.get());
    list.push_back(persistent.get());
    return list;
}

Scene& World::ActiveScene() {
    return scenes.empty() ? *persistent : *scenes.back();
}

Scene& World::AddScene(const std::string& name) {
    auto& scene = *scenes.emplace(scenes.begin(), std::make_unique<Scene>(name))->get();
    scene.live = true;
    return scene;
}

Scene& World::Load(const std::string& name) {
    ReplaceScenes(ReadScene(name, ReadSceneText(name)));
    return ActiveScene();
}

std::shared_ptr<SceneLoad> World::LoadAsync(const std::string& name) {
    auto load = std::make_shared<SceneLoad>();
    load->name = name;
    loads.push_back(load);
    RunInBackground([load] {
        try {
            load->text = ReadSceneText(load->name);
        } catch (const std::exception& error) {
            load->error = error.what();
        }
        load->wasRead = true;
    });
    return load;
}

/// A step a frame, so that whoever shows the progress sees it move.
void World::ContinueLoad(SceneLoad& load) {
    constexpr float read = 0.3f, built = 0.6f, ready = 0.9f;
    if (!load.wasRead)
        return;
    if (load.progress < read) {
        load.progress = read;
    } else if (!load.scene && load.error.empty()) {
        try {
            load.scene = ReadScene(load.name, load.text);
        } catch (const std::exception& error) {
            load.error = error.what();
        }
        load.progress = built;
    } else if (load.progress < ready) {
        load.progress = ready;
    } else if (load.allowActivation) {
        if (load.scene)
            ReplaceScenes(std::move(load.scene));
        else
            Log::Error("Scene not loaded: " + load.error);
        load.progress = 1;
        load.done = true;
    }
}

void World::ReplaceScenes(std::unique_ptr<Scene> scene) {
    Scene& next = *scene;
    Scene* before = scenes.empty() ? nullptr : scenes.back().get();
    auto old = std::move(scenes);
    scenes.clear();
    for (auto& each : old)
        EmptyScene(*each);
    scenes.push_back(std::move(scene));
    next.live = true;
    WakeTree(next.Roots());
    Guarded("Scene change", [&] { activeSceneChanged.Raise(before, &next); });
}

void World::EmptyScene(Scene& scene) {
    DestroyLeaving();
    while (!scene.roots.empty()) {
        auto roots = std::move(scene.roots);
        scene.roots.clear();
        for (auto& root : roots)
            SleepTree(*root);
        for (auto& root : roots)
            DestroyTree(*root);
        Forget();
    }
    scene.live = false;
}

void World::Unload(Scene& scene) {
    EmptyScene(scene);
    std::erase_if(scenes, [&](auto& each) { return each.get() == &scene; });
}

void World::UnloadAll() {
    loads.clear();
    while (!scenes.empty())
        Unload(*scenes.back());
    EmptyScene(*persistent);
    persistent->live = true;
    EmptyScene(*templates);
}

void World::MoveToScene(Object& root, Scene& scene) {
    if (root.leaving || (&scene == root.scene && !root.parent))
        return;
    root.SetParent(nullptr);
    auto owned = root.Detach();
    scene.roots.push_back(std::move(owned));
    root.SetSceneBelow(scene);
    root.UpdateActive();
}

Object* World::FindObject(std::string_view path) const {
    for (auto* scene : Scenes())
        if (Object* found = scene->Find(path))
            return found;
    return nullptr;
}

Object& World::Template(const std::string& name) {
    for (auto& root : templates->roots)
        if (root->Name() == name)
            return root->Child(0);
    auto scene = ReadScene(name, ReadSceneText(name));
    if (scene->roots.size() != 1)
        throw SceneError(name + ": a template has exactly one object at its top");
    Object& holder = templates->Add(name);
    Object& prototype = *scene->roots[0];
    prototype.SetSceneBelow(*templates);
    prototype.parent = &holder;
    holder.children.push_back(std::move(scene->roots[0]));
    return prototype;
}

Object& World::Instantiate(const Object& prototype, Object* parent) {
    return Instantiate(prototype, prototype.transform.LocalPosition(), prototype.transform.LocalRotation(), parent);
}

Object& World::Instantiate(const Object& prototype, glm::vec3 position, glm::quat rotation, Object* parent) {
    Scene& scene = parent ? parent->GetScene() : ActiveScene();
    auto copy = CopyTree(prototype, scene);
    Object& object = *copy;
    object.active = true;
    object.parent = parent;
    (parent ? parent->children : scene.roots).push_back(std::move(copy));
    object.transform.SetLocalPosition(position);
    object.transform.SetLocalRotation(rotation);
    object.UpdateActive();
    return object;
}

// ---- waking and sleeping ----

void World::WakeTree(const std::vector<Object*>& roots) {
    std::vector<Component*> list;
    auto collect = [&](auto& self, Object& object) -> void {
        if (!object.active)
            return;
        object.activeInHierarchy = true;
        for (auto& component : object.components)
            list.push_back(component.get());
        for (auto& child : object.children)
            self(self, *child);
    };
    for (auto* root : roots)
        collect(collect, *root);
    Wake(list);
}

void World::Wake(const std::vector<Component*>& list) {
    for (auto* component : list) {
        if (component->created || component->leaving || !component->object->activeInHierarchy)
            continue;
        component->created = true;
        if (component->type->hasFixedStep)
            fixedSteps.push_back(component);
        if (component->type->hasFrame)
            frames.push_back(component);
        if (component->type->hasLateFrame)
            lateFrames.push_back(component);
        Enter(*component, "OnCreated", [](auto& each) { each.OnCreated(); });
    }
    for (auto* component : list) {
        if (component->running || !component->created || !component->IsActiveAndEnabled())
            continue;
        component->running = true;
        if (!component->started)
            pendingStarts.push_back(component);
        Enter(*component, "OnEnabled", [](auto& each) { each.OnEnabled(); });
    }
}

void World::SleepTree(Object& root) {
    std::vector<Component*> list;
    auto collect = [&](auto& self, Object& object) -> void {
        if (!object.activeInHierarchy)
            return;
        object.activeInHierarchy = false;
        for (auto& component : object.components)
            list.push_back(component.get());
        for (auto& child : object.children)
            self(self, *child);
    };
    collect(collect, root);
    for (auto* component : list) {
        Disable(*component);
        component->StopAllRoutines();
    }
}

void World::Disable(Component& component) {
    if (!component.running)
        return;
    component.running = false;
    Enter(component, "OnDisabled", [](auto& each) { each.OnDisabled(); });
}

// ---- the frame ----

void World::RunFrame() {
    float seconds = Clock::Get().Delta();
    MainQueue::Get().Run();
    RunStarts();
    RunFixedSteps();
    RunStarts();
    CallAll(frames, "OnFrame", [=](auto& each) { each.OnFrame(seconds); });
    RunRoutines(RunningRoutine::Phase::Frame);
    Guarded("Animation", [&] { onAnimate.Raise(seconds); });
    CallAll(lateFrames, "OnLateFrame", [=](auto& each) { each.OnLateFrame(seconds); });
    Guarded("Drawing", [&] { onDraw.Raise(); });
    RunRoutines(RunningRoutine::Phase::EndOfFrame);
    DestroyLeaving();
    for (size_t i = 0; i < loads.size(); ++i) {
        auto load = loads[i];
        ContinueLoad(*load);
    }
    std::erase_if(loads, [](auto& load) { return load->IsDone(); });
}

template <class Call>
void World::CallAll(const std::vector<Component*>& list, const char* callback, Call call) {
    for (size_t i = 0, count = list.size(); i < count; ++i)
        if (auto* component = list[i]; component->running && component->started && !component->leaving)
            Enter(*component, callback, call);
}

/// Those that start last wait until nothing else is pending, also what the others have made meanwhile.
void World::RunStarts() {
    std::vector<Component*> last;
    while (!pendingStarts.empty() || !last.empty()) {
        auto list = std::move(pendingStarts);
        pendingStarts.clear();
        if (list.empty())
            list.swap(last);
        else
            std::erase_if(list, [&](auto* component) {
                bool waits = component->StartsLast();
                if (waits)
                    last.push_back(component);
                return waits;
            });
        for (auto* component : list) {
            if (component->started || !component->running || component->leaving)
                continue;
            component->started = true;
            Enter(*component, "OnStarted", [](auto& each) { each.OnStarted(); });
        }
    }
}

void World::RunFixedSteps() {
    constexpr double step = Clock::fixedStep, tolerance = 1e-6;
    stepTime += Clock::Get().Delta();
    while (stepTime + tolerance >= step) {
        stepTime -= step;
        CallAll(fixedSteps, "OnFixedStep", [](auto& each) { each.OnFixedStep(Clock::fixedStep); });
        Guarded("Fixed step", [&] { onFixedStep.Raise(Clock::fixedStep); });
    }
}

void World::RunRoutines(RunningRoutine::Phase phase) {
    for (size_t i = 0, count = routines.size(); i < count; ++i) {
        auto routine = routines[i];
        routine->Step(phase);
    }
    std::erase_if(routines, [](auto& routine) { return routine->IsDone(); });
}

// ---- destruction ----

void World::DestroyComponent(Component& component) {
    Disable(component);
    if (component.created)
        Enter(component, "OnDestroyed", [](auto& each) { each.OnDestroyed(); });
    component.StopAllRoutines();
    component.leaving = true;
    component.EndLifetime();
}

void World::DestroyTree(Object& root) {
    for (auto& component : root.components)
        DestroyComponent(*component);
    for (auto& child : root.children)
        DestroyTree(*child);
    root.leaving = true;
    root.EndLifetime();
}

void World::DestroyLeaving() {
    double now = Clock::Get().Time();
    std::erase_if(destroyLater, [&](auto& each) {
        if (each.first <= now && each.second)
            each.second->Destroy();
        return each.first <= now;
    });
    std::vector<std::unique_ptr<Object>> objects;
    std::vector<Component*> components;
    while (!leavingObjects.empty() || !leavingComponents.empty()) {
        for (auto* component : std::exchange(leavingComponents, {})) {
            DestroyComponent(*component);
            components.push_back(component);
        }
        for (auto& object : std::exchange(leavingObjects, {})) {
            SleepTree(*object);
            DestroyTree(*object);
            objects.push_back(std::move(object));
        }
    }
    if (objects.empty() && components.empty())
        return;
    Forget();
    for (auto* component : components)
        std::erase_if(component->object->components, [&](auto& each) { return each.get() == component; });
}

void World::Forget() {
    for (auto* list : {&pendingStarts, &fixedSteps, &frames, &lateFrames})
        std::erase_if(*list, [](auto* component) { return component->leaving; });
}

} // namespace engine
