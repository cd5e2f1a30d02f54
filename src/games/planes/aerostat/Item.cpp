#include "games/planes/aerostat/Item.h"

namespace games::planes {

void Item::SetGrade(int grade) {
    for (size_t i = 0; i < States.size(); ++i)
        States[i]->SetActive(int(i) == grade);
}

void Item::Play() {
    InUse = true;
    GetObject().SetActive(true);
    Mover().Play();
}

void Item::Stop() {
    InUse = false;
    Mover().Stop();
    GetObject().SetActive(false);
    OnStateChanged();
}

void Item::OnGameTick(float) {
    if (GetTransform().Position().x < endX)
        Stop();
}

} // namespace games::planes
