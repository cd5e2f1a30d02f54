#include "games/hunt/scope/ScopeNotes.h"

namespace games::hunt {

void ScopeNotes::OnGameFrame(float) {
    const float way = ScopeProgress::Instance()->CurrentProgress() * float(notes.size() + 1);
    const auto reached = size_t(way);
    if (reached > heard && reached <= notes.size())
        notes[reached - 1]->Play();
    if (reached > heard || way < float(heard) - 0.5f) // not again and again while the charge wavers
        heard = reached;
}

} // namespace games::hunt
