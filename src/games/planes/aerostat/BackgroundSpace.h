#pragma once

#include "engine/render/ParticleSystem.h"
#include "games/flight/Base.h"

namespace games::planes {

/// Turns the sky into space while the aerostat climbs.
class BackgroundSpace : public flight::Base {
public:
    /// A layer that appears.
    struct RendererItem {
        engine::Ref<engine::Visual> space;
        float maxAlpha = 1;

        BOOST_DESCRIBE_CLASS(RendererItem, (), (space, maxAlpha), (), ())
    };

    std::vector<RendererItem> space;
    int altitudeStartAlpha = 0; ///< where it begins
    int altitudeEndAlpha = 0; ///< where all of it is there
    bool camColorChange = false; ///< the camera's background goes along
    engine::Color camStartColor{0.87f, 1, 1, 1}, camEndColor{0, 0, 0, 1};

    void OnGameFrame(float) override;

private:
    BOOST_DESCRIBE_CLASS(BackgroundSpace, (Base),
                         (space, altitudeStartAlpha, altitudeEndAlpha, camColorChange, camStartColor, camEndColor), (),
                         ())
};

/// Clouds that get smaller while the aerostat rises through them, and end in the middle of the way up.
class MovingClouds : public flight::Base {
public:
    engine::FloatRange size{15, 20}; ///< below them

    void OnGameFrame(float) override;

private:
    BOOST_DESCRIBE_CLASS(MovingClouds, (Base), (size), (), ())
};

} // namespace games::planes
