#pragma once

#include "engine/scene/Lifecycle.h"
#include "engine/scene/SceneLoad.h"
#include "engine/scene/Templates.h"

namespace engine {

/// Holds all live scenes and runs their frames.
class World {
public:
    static World& Get();

    /// Runs a frame: main queue, starts, fixed steps, starts, frames, routines, animation, late frames, drawing,
    /// end-of-frame routines, destruction. Call after Clock::BeginFrame() and after reading the input.
    void RunFrame();

    // Events for the engine's other systems.

    /// For physics, after the components' OnFixedStep. Passes the length of the step in seconds.
    Event<float> onFixedStep;
    Event<float> onAnimate; ///< for animations; passes the seconds since the previous frame
    Event<> onDraw; ///< for submitting the visible objects to the renderer
    Event<> onPicture; ///< for rendering the submitted objects

    void Draw(); ///< raises only onDraw and onPicture, to draw outside a frame

    // Scenes.

    /// Immediately replaces all scenes except the persistent one. Throws SceneError if the file is missing or invalid,
    /// and std::logic_error if called inside a frame.
    Scene& Load(const std::string& name);
    /// Loads a scene over the next frames, then replaces all other scenes except the persistent one.
    std::shared_ptr<SceneLoad> LoadAsync(const std::string& name);
    /// Adds an empty scene to the others, for tests and tools. It becomes the active scene if there is no other.
    Scene& AddScene(const std::string& name);
    void Unload(Scene& scene); ///< don't call inside a frame
    void UnloadAll(); ///< also empties the persistent scene; for the end of the application

    Scene& ActiveScene();
    Scene& PersistentScene() { return *persistent; } ///< the scene that survives scene changes
    std::vector<Scene*> Scenes() const; ///< all live scenes, the persistent one last
    /// Raised with the old and the new scene, after all objects of the new one are enabled. The old one is already
    /// destroyed, so only compare its address.
    Event<Scene*, Scene*> activeSceneChanged;

    void MoveToScene(Object& root, Scene& scene);
    void KeepAcrossScenes(Object& object) { MoveToScene(object, *persistent); }

    // Copies of prototypes.

    /// Returns an active copy of a prototype, which itself is never active. OnCreated and OnEnabled of the copy run
    /// inside this call. The copy keeps the prototype's local transform, or gets a position and rotation in the world.
    Object& Instantiate(const Object& prototype, Object* parent = nullptr);
    Object& Instantiate(const Object& prototype, glm::vec3 position, glm::quat rotation, Object* parent = nullptr);
    /// Returns the prototype of a template, whose file is read once. Throws SceneError if the file is missing or
    /// invalid.
    Object& Template(const std::string& name) { return templates.Get(name); }
    /// Before the next frame, frees the prototypes of templates whose files were removed or changed with a bundle, then
    /// calls `done`. Every scene change does this too. Images, meshes and sounds are freed with their last reference.
    void ReleaseUnusedAssets(Callback<> done = {});

    // Searches.

    /// Returns the components of a type or interface in all live scenes, in file order.
    template <class T>
    std::vector<T*> FindAll(bool inactiveToo = false) const;
    template <class T>
    T* Find(bool inactiveToo = false) const;
    Object* FindObject(std::string_view path) const;

    /// Returns a counter that increases whenever an object gets another parent.
    unsigned Moves() const { return moves; }

private:
    friend class Component;
    friend class Object;

    World();
    Object& Copy(const Object& prototype, Object* parent); ///< the copy isn't active yet
    void RunFixedSteps();
    void ContinueLoads();
    void ReplaceScenes(std::unique_ptr<Scene> scene);

    std::vector<std::unique_ptr<Scene>> scenes; ///< the last scene is the active one
    std::unique_ptr<Scene> persistent;
    std::vector<std::shared_ptr<SceneLoad>> loads;
    Templates templates;
    Lifecycle lifecycle;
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
