#include "Wind.h"

#include "engine/core/Clock.h"

namespace film {

using glm::vec3;

static constexpr vec3 across{0.3f, 0, -0.95f}; ///< axis around which objects bend

void Wind::OnStarted() {
    for (auto* child : GetObject().Children())
        rest.push_back(child->transform.LocalRotation());
}

float Wind::GustAt(vec3 place, float time) const {
    const float along = place.x * 0.95f + place.z * 0.3f, beside = place.z * 0.95f - place.x * 0.3f;
    const float wide = std::sin(along * 0.21f - time * 1.15f + std::sin(beside * 0.13f + time * 0.2f) * 1.6f);
    const float narrow = std::sin(along * 0.55f - time * 2.1f + beside * 0.31f);
    const float flutter = std::sin(place.x * 7 + place.z * 5 + time * 4.3f);
    return 0.5f + 0.34f * wide + 0.11f * narrow + 0.05f * flutter;
}

void Wind::OnFrame(float) {
    const float time = float(engine::Clock::Get().Time());
    size_t i = 0;
    for (auto* child : GetObject().Children()) {
        auto& transform = child->transform;
        const float bent = strength * GustAt(transform.LocalPosition(), time);
        transform.SetLocalRotation(engine::AxisAngle(across, bent) * rest[i++]);
    }
}

} // namespace film
