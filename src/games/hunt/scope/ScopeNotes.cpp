#include "games/hunt/scope/ScopeNotes.h"

namespace games::hunt {

void ScopeNotes::OnGameTick(float) {
    const float way = ScopeProgress::Instance()->CurrentProgress() * float(notes.size() + 1);
    const auto reached = size_t(way);
    if (reached > heard && reached <= notes.size())
        notes[reached - 1]->Play();
    // Ignores small drops of the charge, so that a fluctuating charge doesn't repeat a note.
    if (reached > heard || way < float(heard) - 0.5f)
        heard = reached;
}

} // namespace games::hunt
