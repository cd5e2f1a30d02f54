#pragma once

#include "engine/render/ParticleSystem.h"
#include "games/flight/Base.h"

namespace games::planes {

/// Changes the background from sky to space as the balloon climbs.
class BackgroundSpace : public flight::Base {
public:
    /// A layer of the space background, which fades in.
    struct RendererItem {
        engine::Ref<engine::Renderer> space;
        float maxAlpha = 1;

        BOOST_DESCRIBE_CLASS(RendererItem, (), (space, maxAlpha), (), ())
    };

    std::vector<RendererItem> space;
    int altitudeStartAlpha = 0; ///< altitude at which the layers begin to appear
    int altitudeEndAlpha = 0; ///< altitude at which the layers are fully visible
    bool camColorChange = false; ///< if true, also changes the camera's background colour
    engine::Color camStartColor{0.87f, 1, 1, 1}, camEndColor{0, 0, 0, 1};

    void OnGameTick(float) override;

private:
    BOOST_DESCRIBE_CLASS(BackgroundSpace, (Base),
                         (space, altitudeStartAlpha, altitudeEndAlpha, camColorChange, camStartColor, camEndColor), (),
                         ())
};

/// Clouds that shrink while the balloon climbs. They disappear at half of AltitudeMax, the maximum altitude in the
/// game's settings.
class MovingClouds : public flight::Base {
public:
    /// Size of new particles at 45 % of AltitudeMax. At altitude 0, they are ten times as large. The size decreases
    /// linearly with the altitude.
    engine::FloatRange size{15, 20};

    void OnGameTick(float) override;

private:
    BOOST_DESCRIBE_CLASS(MovingClouds, (Base), (size), (), ())
};

} // namespace games::planes
