#pragma once

#include "engine/scene/Lifecycle.h"
#include "engine/scene/SceneLoad.h"
#include "engine/scene/Templates.h"

namespace engine {

/// Holds all live scenes and runs their frames.
class World {
public:
    static World& Get();

    /// Runs a frame: actions of the main queue, OnStarted, fixed steps, OnStarted again, OnFrame, routines, animations,
    /// OnLateFrame, drawing, end-of-frame routines, destruction. Call after Clock::BeginFrame() and after reading the
    /// input.
    void RunFrame();

    // Events for the engine's other systems.

    /// Raised for physics, after the components' OnFixedStep. Passes the length of the step in seconds.
    Event<float> onFixedStep;
    Event<float> onAnimate; ///< for animations; passes the seconds since the previous frame
    Event<> onPrepareRender; ///< for submitting the visible objects to the renderer
    Event<> onRender; ///< for rendering the submitted objects

    void Draw(); ///< raises only onPrepareRender and onRender; call this to draw the scenes without running a frame

    /// Loads a scene immediately. It replaces all other scenes except the persistent one. Throws SceneError if the file
    /// is missing or invalid, and std::logic_error if called during RunFrame().
    Scene& Load(const std::string& name);
    /// Loads a scene over the next few frames. It then replaces all other scenes except the persistent one.
    std::shared_ptr<SceneLoad> LoadAsync(const std::string& name);
    /// For tests and tools. The new scene becomes the active one if only the persistent scene exists.
    Scene& AddEmptyScene(const std::string& name);
    void Unload(Scene& scene); ///< don't call this during RunFrame()
    void UnloadAll(); ///< also empties the persistent scene; call this when the application ends

    Scene& ActiveScene();
    Scene& PersistentScene() { return *persistent; } ///< the scene that survives scene changes
    std::vector<Scene*> Scenes() const; ///< all live scenes, the persistent one last
    /// Raised with the old and the new scene, after all objects of the new one are enabled. The old one is already
    /// destroyed, so only compare its address.
    Event<Scene*, Scene*> onActiveSceneChanged;

    void MoveToScene(Object& root, Scene& scene);
    void KeepAcrossScenes(Object& object) { MoveToScene(object, *persistent); }

    /// Copies an object with its components and children, and returns the copy. The copy is active, even if `prototype`
    /// isn't. The copy's OnCreated and OnEnabled run during this call, unless `parent` is inactive. The copy keeps the
    /// local transform of `prototype`, unless a world position and rotation are passed.
    Object& Instantiate(const Object& prototype, Object* parent = nullptr);
    Object& Instantiate(const Object& prototype, glm::vec3 position, glm::quat rotation, Object* parent = nullptr);
    /// Returns a template: an object that has its own scene file, and can be copied with Instantiate(). The file is
    /// read on first use. Throws SceneError if the file is missing or invalid.
    Object& Template(const std::string& name) { return templates.Get(name); }
    /// Frees the memory of outdated templates at the start of the next frame, then calls `done`. A template is outdated
    /// if its file has changed or disappeared because an asset bundle was loaded or unloaded. Images, meshes and sounds
    /// don't need this function: they are freed with their last reference.
    void ReleaseOutdatedTemplates(Callback<> done = {});

    /// Returns the components of a type or interface in all live scenes. The components of a parent object come before
    /// those of its children.
    template <class T>
    std::vector<T*> FindAll(bool inactiveToo = false) const;
    template <class T>
    T* Find(bool inactiveToo = false) const;
    Object* FindObject(std::string_view path) const;

    /// Increases whenever an object moves to another parent or scene.
    unsigned HierarchyVersion() const { return hierarchyVersion; }

private:
    friend class Component;
    friend class Object;

    World();
    Object& Copy(const Object& prototype, Object* parent); ///< the copy isn't active yet
    void RunFixedSteps();
    void ContinueLoads();
    void ReplaceScenes(std::unique_ptr<Scene> scene);

    std::vector<std::unique_ptr<Scene>> scenes; ///< all scenes except `persistent`; the last one is active
    std::unique_ptr<Scene> persistent;
    std::vector<std::shared_ptr<SceneLoad>> loads;
    Templates templates;
    Lifecycle lifecycle;
    double pendingStepTime = 0;
    unsigned hierarchyVersion = 0;
    bool isRunningFrame = false;
};

template <class T>
std::vector<T*> World::FindAll(bool inactiveToo) const {
    std::vector<T*> all;
    for (auto* scene : Scenes())
        for (auto* root : scene->Roots())
            root->template ForEachInSubtree<T>(inactiveToo, [&](T& found) { all.push_back(&found); });
    return all;
}

template <class T>
T* World::Find(bool inactiveToo) const {
    for (auto* scene : Scenes())
        for (auto* root : scene->Roots())
            if (T* found = root->template GetInSubtree<T>(inactiveToo))
                return found;
    return nullptr;
}

} // namespace engine
