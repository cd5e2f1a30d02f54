#pragma once

#include "games/planes/things/Flyer.h"

namespace games::planes {

/// An object that damages the player's craft. It flies above or below the area where the player should keep the craft.
/// This area corresponds to the range that the player's value must reach.
class Hostile : public Flyer, public framework::core::IDamagable, public framework::core::IExplosible {
public:
    engine::Ref<engine::Object> TemplateExplosion;
    /// If negative, the object flies just below the area where the player should keep the craft, otherwise just above.
    int Level = 0;
    /// If true, Level is ignored, and the object flies at a random altitude above or below the area where the player
    /// should keep the craft.
    bool IsCustom = false;
    /// Limits of the random altitude if IsCustom is true: 0 is the bottom of the screen, 100 is just below the top. If
    /// both limits are 0, Play() does nothing, even if IsCustom is false.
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
    /// Returns a height below the target frame if `side` is negative, otherwise above. If there is no space on that
    /// side, the height can be on the other side, or inside the target frame.
    float ProposeHeight(int side, int bottom, int top) const;
    int GetLower(int bottom) const; ///< returns a random height below `bottom`
    int GetUpper(int top) const; ///< returns a random height above `top`

    int damage = 0;
    bool isSin = true;

    BOOST_DESCRIBE_CLASS(Hostile, (Flyer),
                         (TemplateExplosion, Level, IsCustom, CustomPercentageAltitudeMin, CustomPercentageAltitudeMax,
                          rotate),
                         (), ())
};

} // namespace games::planes
