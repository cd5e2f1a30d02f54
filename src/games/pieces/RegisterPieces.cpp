#include "games/pieces/RegisterPieces.h"

#include "games/pieces/ComponentDemo.h"
#include "games/pieces/MessageDemo.h"

namespace games::pieces {

void RegisterPieces() {
    engine::RegisterComponents<MessageDemo, ComponentDemo>();
}

} // namespace games::pieces
