#pragma once

#include "engine/physics/Physics.h"

class btBroadphaseProxy;
class btDbvtBroadphase;

namespace engine {

/// Finds overlapping colliders, and calls the trigger callbacks of their components at each fixed step.
class Contacts {
public:
    Contacts();
    ~Contacts();

    void Add(Collider& collider);
    void Remove(Collider& collider);
    /// Updates the tree after changes of the colliders' transforms, layers and masks.
    void UpdateBounds(const std::vector<Collider*>& colliders);
    /// Finds all overlaps again and calls the trigger callbacks.
    void RaiseTriggerEvents(const std::vector<Collider*>& colliders);

    size_t Overlap(glm::vec3 center, float radius, std::span<Collider*> found, LayerMask mask) const;
    std::optional<CastHit> Cast(glm::vec3 from, float radius, glm::vec3 direction, float length, LayerMask mask) const;

private:
    /// Two overlapping colliders, the one that was enabled earlier first.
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
    void Take(Collider& collider);
    void FindPairs();
    void TellAll(std::vector<Pair>& pairs, const char* name, Handler handler);
    void TellBoth(const Pair& pair, const char* name, Handler handler);

    std::unique_ptr<btDbvtBroadphase> tree;
    uint64_t lastSerial = 0;
    std::vector<Pair> touching;
    std::vector<Pair> before;
    std::vector<Pair> entered, stayed, left; ///< callbacks still to call
    std::vector<std::pair<Component*, Collider*>> receivers;
};

} // namespace engine
