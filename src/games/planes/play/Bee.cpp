#include "games/planes/play/Bee.h"

#include "games/flight/UIHelper.h"

namespace games::planes {

void Bee::OnGameEntered() {
    Player().OnDead.Add({this, &Bee::PlayerOnDeadHandler});
    Player().OnLifeLost.Add({this, &Bee::PlayerOnLifeLostHandler});
}

void Bee::OnHit(int damage) {
    Animations->Play("Damage");
    const bool applied = !DamageForPoints || Score().AddPoints(-damage);
    if (Score().AddDamage(damage) && applied)
        Managers().Achieves().AddNegativePoints(1);
}

void Bee::OnAid(EntityType from, int aid) {
    if (from != EntityType::Heart)
        return Plane::OnAid(from, aid);
    Player().SetLives(Player().Lives() + 1);
    Animations->Play("LifeDown");
}

void Bee::PlayerOnDeadHandler() {
    glm::vec3 place = GetTransform().Position();
    place.x = flight::UIHelper::ViewportToWorld(0, 0).x - 6;
    GetTransform().SetPosition(place);
}

} // namespace games::planes
