#pragma once

#include "engine/scene/Object.h"

#include <atomic>
#include <map>

namespace engine {

/// A tree of objects that comes and goes as a whole.
class Scene {
public:
    Scene(std::string name) : name(std::move(name)) {}
    Scene(const Scene&) = delete;

    const std::string& Name() const { return name; }
    Object& Add(std::string objectName); ///< a new, active root object
    std::vector<Object*> Roots() const;
    Object* Find(std::string_view path) const; ///< names joined with "/", from a root; the first match

private:
    friend class Object;
    friend class SceneReader;
    friend class TreeCopy;
    friend class World;

    std::string name;
    std::vector<std::unique_ptr<Object>> roots;
    bool live = false; ///< its objects get callbacks
};

/// A scene on its way in. Its progress rests at 0.9 until it is let on.
class SceneLoad {
public:
    float Progress() const { return progress; }
    bool IsDone() const { return done; }
    const std::string& Error() const { return error; } ///< why it ended without its scene; else empty
    bool allowActivation = true;

private:
    friend class World;
    std::string name;
    std::unique_ptr<Scene> scene;
    std::string text;
    std::atomic<bool> wasRead = false;
    float progress = 0;
    bool done = false;
    std::string error;
};

/// All scenes that live, and the frame that drives them.
class World {
public:
    static World& Get();

    /// One frame: main queue, starts, fixed steps, starts, frames, routines, animation, late frames, drawing, routines
    /// at the end of the frame, destruction. The clock's frame has begun, and input has been read.
    void RunFrame();

    // Where the engine's other systems take part.

    Event<float> onFixedStep; ///< physics and its contacts, after the components' own fixed step
    Event<float> onAnimate; ///< scaled seconds
    Event<> onDraw;

    /// Replaces all scenes but the persistent one, at once. Throws SceneError, and std::logic_error inside a frame.
    Scene& Load(const std::string& name);
    /// The same over the next frames.
    std::shared_ptr<SceneLoad> LoadAsync(const std::string& name);
    /// A new, empty scene beside the others, for tests and tools. Also the active one when there is none.
    Scene& AddScene(const std::string& name);
    void Unload(Scene& scene); ///< not inside a frame
    void UnloadAll(); ///< the persistent one too: the end of the application

    Scene& ActiveScene();
    Scene& PersistentScene() { return *persistent; } ///< survives scene changes
    std::vector<Scene*> Scenes() const; ///< the live ones, the persistent one last
    /// Old and new scene, which are only for comparing: the old one is gone. All objects of the new one are enabled.
    Event<Scene*, Scene*> activeSceneChanged;

    void MoveToScene(Object& root, Scene& scene);
    void KeepAcrossScenes(Object& object) { MoveToScene(object, *persistent); }

    /// A running copy of a prototype, which itself never runs. Its callbacks come inside this call. It stands below the
    /// parent as the prototype does below its own, or at a place in the world.
    Object& Instantiate(const Object& prototype, Object* parent = nullptr);
    Object& Instantiate(const Object& prototype, glm::vec3 position, glm::quat rotation, Object* parent = nullptr);
    /// The prototype in a template's file, read once. Throws SceneError.
    Object& Template(const std::string& name);
    /// Frees prototypes whose file has gone or changed with an unloaded bundle; each scene change does it too.
    /// Pictures, meshes and sounds go by themselves, with the last one that holds them.
    void ReleaseUnusedAssets();

    /// Components of a type or interface in all live scenes, in file order.
    template <class T>
    std::vector<T*> FindAll(bool inactiveToo = false) const;
    template <class T>
    T* Find(bool inactiveToo = false) const;
    Object* FindObject(std::string_view path) const;

    /// Grows whenever an object gets another parent.
    unsigned Moves() const { return moves; }

private:
    friend class Component;
    friend class Object;

    struct Prototype {
        std::unique_ptr<Scene> scene; ///< none until it is read
        std::string text;
        mutable unsigned mountChanges = 0; ///< when its file was last looked at
        bool reading = false;
    };

    World();
    static bool IsCurrent(const std::string& name, const Prototype& prototype);
    Object& Copy(const Object& prototype, Object* parent); ///< not running yet
    void WakeTree(const std::vector<Object*>& roots);
    void SleepTree(Object& root);
    /// Runs OnCreated, then OnEnabled, of those that are due for it.
    void Wake(const std::vector<Component*>& list);
    void Disable(Component& component);
    void RunStarts();
    void RunFixedSteps();
    void RunRoutines(RunningRoutine::Phase phase);
    void DestroyLeaving();
    void DestroyTree(Object& object);
    static Object* NextToEnd(const std::vector<std::unique_ptr<Object>>& list);
    void DestroyComponent(Component& component);
    void Forget(); ///< takes those that left out of the lists below
    void ContinueLoad(SceneLoad& load);
    void ReplaceScenes(std::unique_ptr<Scene> scene);
    void EmptyScene(Scene& scene);
    template <class Call>
    void CallAll(const std::vector<Component*>& list, const char* callback, Call call);

    std::vector<std::unique_ptr<Scene>> scenes; ///< the last one loaded is the active one
    std::unique_ptr<Scene> persistent;
    std::map<std::string, Prototype> templates;
    std::vector<std::unique_ptr<Scene>> outdated; ///< prototypes that a running scene may still use
    std::vector<std::shared_ptr<SceneLoad>> loads;

    std::vector<Component*> pendingStarts;
    std::vector<Component*> fixedSteps, frames, lateFrames;
    std::vector<std::shared_ptr<RunningRoutine>> routines;
    std::vector<std::unique_ptr<Object>> leavingObjects;
    std::vector<Component*> leavingComponents;
    std::vector<std::pair<double, Ref<Object>>> destroyLater;
    double stepTime = 0;
    unsigned moves = 0;
    bool inFrame = false;
};

template <class T>
std::vector<T*> World::FindAll(bool inactiveToo) const {
    std::vector<T*> all;
    for (auto* scene : Scenes())
        for (auto* root : scene->Roots())
            root->template ForEachBelow<T>(inactiveToo, [&](T& found) { all.push_back(&found); });
    return all;
}

template <class T>
T* World::Find(bool inactiveToo) const {
    for (auto* scene : Scenes())
        for (auto* root : scene->Roots())
            if (T* found = root->template GetBelow<T>(inactiveToo))
                return found;
    return nullptr;
}

} // namespace engine
