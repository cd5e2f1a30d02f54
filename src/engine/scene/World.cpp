#include "engine/scene/World.h"

#include "engine/assets/AssetFiles.h"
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

World::World() : persistent(std::make_unique<Scene>("Persistent")) {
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
    if (inFrame)
        throw std::logic_error("the scene can't be replaced inside a frame: use LoadAsync");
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
    for (auto& each : scenes)
        EmptyScene(*each);
    scenes.clear();
    ReleaseUnusedAssets();
    scenes.push_back(std::move(scene));
    next.live = true;
    WakeTree(next.Roots());
    Guarded("Scene change", [&] { activeSceneChanged.Raise(before, &next); });
}

/// All get their last callbacks before any of them is freed; those may destroy, move and add others. What is added
/// never wakes.
void World::EmptyScene(Scene& scene) {
    DestroyLeaving();
    scene.live = false;
    while (NextToEnd(scene.roots)) {
        for (auto* root : scene.Roots())
            if (root->scene == &scene && root->activeInHierarchy && !root->leaving)
                SleepTree(*root);
        while (auto* root = NextToEnd(scene.roots))
            DestroyTree(*root);
        DestroyLeaving();
    }
    Forget();
    scene.roots.clear();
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
    templates.clear();
    outdated.clear();
}

void World::MoveToScene(Object& root, Scene& scene) {
    root.MoveTo(nullptr, scene, true);
}

Object* World::FindObject(std::string_view path) const {
    for (auto* scene : Scenes())
        if (Object* found = scene->Find(path))
            return found;
    return nullptr;
}

Object& World::Template(const std::string& name) {
    auto& known = templates[name];
    if (known.scene && IsCurrent(name, known))
        return *known.scene->roots[0];
    if (std::exchange(known.reading, true))
        throw SceneError("the template \"" + name + "\" needs itself");
    try {
        const unsigned changes = AssetMountChanges();
        auto text = ReadSceneText(name);
        auto scene = ReadScene(name, text);
        if (scene->roots.size() != 1)
            throw SceneError(name + ": a template has exactly one object at its top");
        if (known.scene)
            outdated.push_back(std::move(known.scene));
        known = {std::move(scene), std::move(text), changes, false};
    } catch (...) {
        known.reading = false;
        throw;
    }
    return *known.scene->roots[0];
}

bool World::IsCurrent(const std::string& name, const Prototype& prototype) {
    const unsigned changes = AssetMountChanges();
    if (prototype.mountChanges == changes)
        return true;
    try {
        if (ReadSceneText(name) != prototype.text)
            return false;
    } catch (const std::exception&) {
        return false;
    }
    prototype.mountChanges = changes;
    return true;
}

void World::ReleaseUnusedAssets() {
    outdated.clear();
    std::erase_if(templates, [](auto& each) { return !each.second.reading && !IsCurrent(each.first, each.second); });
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
        if (component->object->activeInHierarchy) // woken again by another's OnDisabled
            continue;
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

void World::RunFrame() {
    inFrame = true;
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
    inFrame = false;
    for (size_t i = 0; i < loads.size(); ++i) {
        auto load = loads[i];
        ContinueLoad(*load);
    }
    std::erase_if(loads, [](auto& load) {
        bool isForgotten = !load->allowActivation && load.use_count() == 1; // nobody is left to let it on
        return load->IsDone() || isForgotten;
    });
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

void World::DestroyComponent(Component& component) {
    Disable(component);
    if (std::exchange(component.created, false))
        Enter(component, "OnDestroyed", [](auto& each) { each.OnDestroyed(); });
    component.StopAllRoutines();
    component.leaving = true;
    component.EndLifetime();
}

/// Parents first. The last callbacks may take children out, and bring others.
void World::DestroyTree(Object& object) {
    object.leaving = object.ended = true;
    for (size_t i = 0; i < object.components.size(); ++i)
        DestroyComponent(*object.components[i]);
    object.EndLifetime();
    while (auto* child = NextToEnd(object.children))
        DestroyTree(*child);
}

Object* World::NextToEnd(const std::vector<std::unique_ptr<Object>>& list) {
    auto found = std::ranges::find(list, false, [](auto& object) { return object->ended; });
    return found == list.end() ? nullptr : found->get();
}

void World::DestroyLeaving() {
    double now = Clock::Get().Time();
    for (size_t i = 0; i < destroyLater.size(); ++i)
        if (auto& [time, object] = destroyLater[i]; time <= now && object)
            object->Destroy();
    std::erase_if(destroyLater, [&](auto& each) { return each.first <= now; });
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
