#pragma once

#include "games/planes/backdrop/PlaneSizer.h"

namespace games::planes {

/// Appearance of one strip of the backdrop.
struct ParallaxSetItem {
    engine::TextureRef Texture;
    float HeightCoefficient = 1;
    float BottomOffset = 0;

    BOOST_DESCRIBE_CLASS(ParallaxSetItem, (), (Texture, HeightCoefficient, BottomOffset), (), ())
};

/// A landscape, with a texture for each strip of the backdrop.
struct ParallaxSet {
    std::string Id;
    ParallaxSetItem Background, Mountains, Rocks, PreFrontalGround, FrontalGround;

    BOOST_DESCRIBE_CLASS(ParallaxSet, (), (Id, Background, Mountains, Rocks, PreFrontalGround, FrontalGround), (), ())
};

/// Chooses one of the first three landscapes at random, and shows it on the five strips of the backdrop.
class ParallaxController : public engine::Component {
public:
    engine::Ref<PlaneSizer> Background, Mountains, Rocks, PreFrontalGround, FrontalGround;
    std::vector<ParallaxSet> set; ///< at least three landscapes

    void SetupSet(int i);
    void OnCreated() override;

private:
    BOOST_DESCRIBE_CLASS(ParallaxController, (Component),
                         (Background, Mountains, Rocks, PreFrontalGround, FrontalGround, set), (), ())
};

} // namespace games::planes
