#include "games/pieces/RegisterPieces.h"

#include "games/pieces/MessagesShow.h"
#include "games/pieces/PiecesShow.h"

namespace games::pieces {

void RegisterPieces() {
    engine::RegisterComponents<MessagesShow, PiecesShow>();
}

} // namespace games::pieces
