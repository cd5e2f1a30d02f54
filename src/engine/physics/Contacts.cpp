#include "engine/physics/Contacts.h"

#include "engine/physics/SolidBody.h"
#include "engine/scene/GuardedCallback.h"

namespace engine {

static Collider& ColliderOf(const btBroadphaseProxy* proxy) {
    return *static_cast<Collider*>(proxy->m_clientObject);
}

/// Returns true if the collider's object was destroyed. Its components exist until the end of the frame, but must not
/// collide any more.
static bool IsDestroyed(const Collider& collider) {
    return collider.Lifetime().expired();
}

/// Excludes pairs of colliders that can't raise trigger events.
struct TriggerPairFilter : btOverlapFilterCallback {
    bool needBroadphaseCollision(btBroadphaseProxy* one, btBroadphaseProxy* other) const override {
        auto &a = ColliderOf(one), &b = ColliderOf(other);
        return (a.isTrigger || b.isTrigger) && &a.GetObject() != &b.GetObject() && a.mask.Has(b.GetObject().layer) &&
               b.mask.Has(a.GetObject().layer);
    }
};

Contacts::Contacts() : tree(std::make_unique<btDbvtBroadphase>()) {
    static TriggerPairFilter filter;
    tree->getOverlappingPairCache()->setOverlapFilterCallback(&filter);
}

Contacts::~Contacts() = default;

void Contacts::Add(Collider& collider) {
    collider.serial = ++lastColliderSerial;
    collider.volume = collider.GetVolume();
    collider.moved = false;
    Insert(collider);
}

void Contacts::Insert(Collider& collider) {
    collider.filter = collider.CurrentFilter();
    glm::vec3 extents = collider.volume.Extents();
    collider.proxy = tree->createProxy(ToBullet(collider.volume.center - extents),
                                       ToBullet(collider.volume.center + extents), 0, &collider, 1, 1, nullptr);
}

void Contacts::RemoveFromTree(Collider& collider) {
    tree->destroyProxy(static_cast<btBroadphaseProxy*>(collider.proxy), nullptr);
    collider.proxy = nullptr;
}

void Contacts::Remove(Collider& collider) {
    RemoveFromTree(collider);
    auto has = [&](const Pair& pair) { return pair.first == &collider || pair.second == &collider; };
    std::erase_if(currentOverlaps, has);
    for (auto* waiting : {&entered, &stayed, &exited})
        for (auto& pair : *waiting)
            if (has(pair))
                pair.first = nullptr;
}

void Contacts::UpdateBounds(const std::vector<Collider*>& colliders) {
    for (auto* collider : colliders) {
        if (collider->filter != collider->CurrentFilter()) {
            RemoveFromTree(*collider);
            Insert(*collider);
        }
        Volume volume = collider->GetVolume();
        if (volume == collider->volume)
            continue;
        collider->volume = volume;
        collider->moved = true;
        glm::vec3 extents = volume.Extents();
        tree->setAabb(static_cast<btBroadphaseProxy*>(collider->proxy), ToBullet(volume.center - extents),
                      ToBullet(volume.center + extents), nullptr);
    }
}

void Contacts::UpdateOverlaps() {
    tree->calculateOverlappingPairs(nullptr);
    auto& near = tree->getOverlappingPairCache()->getOverlappingPairArray();
    currentOverlaps.clear();
    for (int i = 0; i < near.size(); ++i) {
        auto *a = &ColliderOf(near[i].m_pProxy0), *b = &ColliderOf(near[i].m_pProxy1);
        if (!a->volume.Overlaps(b->volume) || IsDestroyed(*a) || IsDestroyed(*b))
            continue;
        if (a->serial > b->serial)
            std::swap(a, b);
        currentOverlaps.push_back({a, b, a->serial, b->serial});
    }
    std::ranges::sort(currentOverlaps);
}

/// Only stationary triggers raise OnTriggerExit(): moving a trigger away from an object doesn't count as an exit.
static bool IsStationaryTrigger(const Collider& collider, bool moved) {
    return collider.isTrigger && !moved;
}

void Contacts::RaiseTriggerEvents(const std::vector<Collider*>& colliders) {
    previousOverlaps.swap(currentOverlaps);
    UpdateOverlaps();
    std::ranges::set_difference(currentOverlaps, previousOverlaps, std::back_inserter(entered));
    std::ranges::set_intersection(currentOverlaps, previousOverlaps, std::back_inserter(stayed));
    std::ranges::set_difference(previousOverlaps, currentOverlaps, std::back_inserter(exited));
    std::erase_if(exited, [](const Pair& pair) {
        return IsDestroyed(*pair.first) || IsDestroyed(*pair.second) ||
               !(IsStationaryTrigger(*pair.first, pair.first->moved) ||
                 IsStationaryTrigger(*pair.second, pair.second->moved));
    });
    for (auto* collider : colliders)
        collider->moved = false;
    previousOverlaps.clear();
    NotifyAll(exited, "OnTriggerExit", &Component::OnTriggerExit);
    NotifyAll(entered, "OnTriggerEnter", &Component::OnTriggerEnter);
    NotifyAll(stayed, "OnTriggerStay", &Component::OnTriggerStay);
}

void Contacts::NotifyAll(std::vector<Pair>& pairs, const char* name, Handler handler) {
    for (size_t i = 0; i < pairs.size(); ++i) {
        Pair pair = pairs[i];
        if (pair.first && !IsDestroyed(*pair.first) && !IsDestroyed(*pair.second))
            NotifyBoth(pair, name, handler);
    }
    pairs.clear();
}

/// Calls the handler on all components of both objects. Collects the components first, so that a handler can't prevent
/// the other calls, for example by deactivating its object.
void Contacts::NotifyBoth(const Pair& pair, const char* name, Handler handler) {
    receivers.clear();
    for (auto [own, other] : {std::pair(pair.first, pair.second), std::pair(pair.second, pair.first)})
        for (auto& component : own->GetObject().Components())
            if (!component->Lifetime().expired())
                receivers.emplace_back(component.get(), other);
    for (auto [component, other] : receivers)
        RunGuarded(*component, name, [&] { (component->*handler)(*other); });
}

size_t Contacts::OverlapSphere(glm::vec3 center, float radius, std::span<Collider*> found, LayerMask mask) const {
    struct Search : btBroadphaseAabbCallback {
        glm::vec3 center;
        float radius;
        std::span<Collider*> found;
        LayerMask mask;
        size_t count = 0;

        bool process(const btBroadphaseProxy* proxy) override {
            auto& collider = ColliderOf(proxy);
            if (count < found.size() && mask.Has(collider.GetObject().layer) && !IsDestroyed(collider) &&
                collider.volume.OverlapsSphere(center, radius))
                found[count++] = &collider;
            return true;
        }
    } search;
    search.center = center;
    search.radius = radius;
    search.found = found;
    search.mask = mask;
    tree->aabbTest(ToBullet(center - radius), ToBullet(center + radius), search);
    return search.count;
}

std::optional<CastHit> Contacts::CastSphere(glm::vec3 from, float radius, glm::vec3 direction, float length,
                                            LayerMask mask) const {
    if (direction == glm::vec3(0))
        return std::nullopt;

    struct Search : btBroadphaseRayCallback {
        glm::vec3 from, direction;
        float radius;
        LayerMask mask;
        std::optional<CastHit> nearest;

        bool process(const btBroadphaseProxy* proxy) override {
            auto& collider = ColliderOf(proxy);
            if (!mask.Has(collider.GetObject().layer) || IsDestroyed(collider))
                return true;
            if (auto hit = collider.volume.Cast(from, direction, radius, m_lambda_max)) {
                nearest = CastHit{&collider, hit->normal, hit->distance};
                m_lambda_max = hit->distance;
            }
            return true;
        }
    } search;
    search.from = from;
    search.direction = glm::normalize(direction);
    search.radius = radius;
    search.mask = mask;
    search.m_lambda_max = length;
    for (int i = 0; i < 3; ++i) {
        float part = search.direction[i];
        search.m_rayDirectionInverse[i] = part == 0 ? BT_LARGE_FLOAT : 1 / part;
        search.m_signs[i] = part < 0;
    }
    tree->rayTest(ToBullet(from), ToBullet(from), search, ToBullet(glm::vec3(-radius)), ToBullet(glm::vec3(radius)));
    return search.nearest;
}

} // namespace engine
