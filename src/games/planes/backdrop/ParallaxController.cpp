#include "games/planes/backdrop/ParallaxController.h"

#include "engine/core/Random.h"

namespace games::planes {

void ParallaxController::OnCreated() {
    SetupSet(engine::Random::Shared().Range(0, 3));
}

void ParallaxController::SetupSet(int i) {
    const ParallaxSet& chosen = set[size_t(i)];
    const auto dress = [](PlaneSizer& strip, const ParallaxSetItem& item) {
        strip.SetTexture(item.Texture);
        strip.Set(item.HeightCoefficient, item.BottomOffset);
    };
    dress(*Background, chosen.Background);
    dress(*Mountains, chosen.Mountains);
    dress(*Rocks, chosen.Rocks);
    dress(*PreFrontalGround, chosen.PreFrontalGround);
    dress(*FrontalGround, chosen.FrontalGround);
}

} // namespace games::planes
