#pragma once

#include "games/planes/things/Flyer.h"

namespace games::planes {

/// An object for the player to collect. It flies in the area where the player should keep the craft: in the middle if
/// it is big, near the upper or lower limit if it is small.
class Friendly : public Flyer, public framework::core::IAidable, public framework::core::ICollectable {
public:
    engine::Ref<engine::Object> TemplateAid;
    bool NeedRotation = false;
    float SpeedAmplifier = 0; ///< 0.5 makes the object 50 % faster than usual
    int PercentageAltitudeMin = 0;
    int PercentageAltitudeMax = 100;

    int Aid() const override { return aid; }
    void Play() override;
    void Stop() override;
    void Collect() override;

    void OnGameTick(float seconds) override;
    void OnInvisible() override;

private:
    float ChooseHeight(records::Frame frame) const;
    engine::Routine Hide();

    int aid = 0;

    BOOST_DESCRIBE_CLASS(Friendly, (Flyer),
                         (TemplateAid, NeedRotation, SpeedAmplifier, PercentageAltitudeMin, PercentageAltitudeMax), (),
                         ())
};

} // namespace games::planes
