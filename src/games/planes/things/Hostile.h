#pragma once

#include "games/planes/things/Flyer.h"

namespace games::planes {

/// An object for the player to avoid. It flies outside the target frame, so that players who stay inside never collide
/// with it.
class Hostile : public Flyer, public framework::core::IDamagable, public framework::core::IExplosible {
public:
    engine::Ref<engine::Object> TemplateExplosion;
    int Level = 0; ///< if negative, the object flies just below the target frame, otherwise just above it
    bool IsCustom = false; ///< if true, the object flies anywhere outside the target frame
    /// Limits of the height if IsCustom is true, in percent of the screen's height. If both are 0, Play() does nothing.
    int CustomPercentageAltitudeMin = 10;
    int CustomPercentageAltitudeMax = 90;
    bool rotate = true;

    int Damage() const override { return damage; }
    void Play() override;
    void Stop() override { GetObject().SetActive(false); }
    void Explode() override;

    void OnGameTick(float seconds) override;

private:
    float ChooseHeight(records::Frame frame) const;
    float TryHeight(int level, int bottom, int top) const;
    int GetLower(int bottom) const;
    int GetUpper(int top) const;

    int damage = 0;
    bool isSin = true;

    BOOST_DESCRIBE_CLASS(Hostile, (Flyer),
                         (TemplateExplosion, Level, IsCustom, CustomPercentageAltitudeMin, CustomPercentageAltitudeMax,
                          rotate),
                         (), ())
};

} // namespace games::planes
