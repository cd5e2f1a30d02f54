#pragma once

#include "engine/physics/Physics.h"

class btBroadphaseProxy;
class btDbvtBroadphase;

namespace engine {

/// Finds overlapping colliders at each fixed step, and calls OnTriggerEnter(), OnTriggerStay() and OnTriggerExit().
class Contacts {
public:
    Contacts();
    ~Contacts();

    void Add(Collider& collider);
    void Remove(Collider& collider);
    /// Updates the tree of colliders after their transforms, layers or masks have changed.
    void UpdateBounds(const std::vector<Collider*>& colliders);
    /// Finds all current overlaps, and calls the trigger handlers for overlaps that began, continue or ended.
    void RaiseTriggerEvents(const std::vector<Collider*>& colliders);

    size_t OverlapSphere(glm::vec3 center, float radius, std::span<Collider*> found, LayerMask mask) const;
    std::optional<CastHit> CastSphere(glm::vec3 from, float radius, glm::vec3 direction, float length,
                                      LayerMask mask) const;

private:
    /// Two overlapping colliders. `first` was enabled earlier than `second`.
    struct Pair {
        Collider* first;
        Collider* second;
        uint64_t firstSerial;
        uint64_t secondSerial;

        auto operator<=>(const Pair& other) const {
            return std::pair(firstSerial, secondSerial) <=> std::pair(other.firstSerial, other.secondSerial);
        }
        bool operator==(const Pair& other) const { return (*this <=> other) == 0; }
    };
    using Handler = void (Component::*)(Collider&);

    void Insert(Collider& collider);
    void RemoveFromTree(Collider& collider);
    void UpdateOverlaps();
    void NotifyAll(std::vector<Pair>& pairs, const char* name, Handler handler);
    void NotifyBoth(const Pair& pair, const char* name, Handler handler);

    std::unique_ptr<btDbvtBroadphase> tree;
    uint64_t lastColliderSerial = 0;
    std::vector<Pair> currentOverlaps;
    std::vector<Pair> previousOverlaps;
    std::vector<Pair> entered, stayed, exited; ///< overlaps whose trigger handlers haven't been called yet
    std::vector<std::pair<Component*, Collider*>> receivers;
};

} // namespace engine
