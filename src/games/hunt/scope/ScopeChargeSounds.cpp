#include "games/hunt/scope/ScopeChargeSounds.h"

namespace games::hunt {

void ScopeChargeSounds::OnGameTick(float) {
    // While the weapon charges, `charge` rises from 0 to notes.size() + 1. The first note plays at 1, the second at 2,
    // and so on.
    const float charge = ScopeProgress::Instance()->CurrentProgress() * float(notes.size() + 1);
    const auto step = size_t(charge);
    if (step > lastChargeStep && step <= notes.size())
        notes[step - 1]->Play();
    // Ignore small drops in the weapon's charge, or the same note would play again when the charge recovers.
    if (step > lastChargeStep || charge < float(lastChargeStep) - 0.5f)
        lastChargeStep = step;
}

} // namespace games::hunt
