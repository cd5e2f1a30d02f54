#pragma once

#include "engine/scene/Lifecycle.h"
#include "engine/scene/SceneLoad.h"
#include "engine/scene/Templates.h"

namespace engine {

/// All scenes that live, and the frame that drives them.
class World {
public:
    static World& Get();

    /// One frame: main queue, starts, fixed steps, starts, frames, routines, animation, late frames, drawing, routines
    /// at the end of the frame, destruction. The clock's frame has begun, and input has been read.
    void RunFrame();

    // Where the engine's other systems take part.

    Event<float> onFixedStep; ///< physics and its contacts, after the components' own fixed step
    Event<float> onAnimate; ///< seconds
    Event<> onDraw; ///< the time to say what there is to see
    Event<> onPicture; ///< all of it is known

    void Draw(); ///< these two alone, for a picture between the frames

    // Scenes.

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

    // Copies of prototypes.

    /// A running copy of a prototype, which itself never runs. Its callbacks come inside this call. It stands below the
    /// parent as the prototype does below its own, or at a place in the world.
    Object& Instantiate(const Object& prototype, Object* parent = nullptr);
    Object& Instantiate(const Object& prototype, glm::vec3 position, glm::quat rotation, Object* parent = nullptr);
    /// The prototype in a template's file, read once. Throws SceneError.
    Object& Template(const std::string& name) { return templates.Get(name); }
    /// Frees prototypes whose file has gone or changed with an unloaded bundle, before the next frame, and then calls
    /// `done`. Each scene change does it too. Pictures, meshes and sounds go by themselves, with the last one that
    /// holds them.
    void ReleaseUnusedAssets(Callback<> done = {});

    // Searches.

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

    World();
    Object& Copy(const Object& prototype, Object* parent); ///< not running yet
    void RunFixedSteps();
    void ContinueLoads();
    void ReplaceScenes(std::unique_ptr<Scene> scene);

    std::vector<std::unique_ptr<Scene>> scenes; ///< the last one loaded is the active one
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
