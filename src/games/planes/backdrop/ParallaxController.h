#pragma once

#include "games/planes/backdrop/PlaneSizer.h"

namespace games::planes {

/// Look of a strip in a set.
struct ParallaxSetItem {
    engine::TextureRef Texture;
    float HeightCoefficient = 1;
    float BottomOffset = 0;

    BOOST_DESCRIBE_CLASS(ParallaxSetItem, (), (Texture, HeightCoefficient, BottomOffset), (), ())
};

/// A landscape, with a texture for each strip.
struct ParallaxSet {
    std::string Id;
    ParallaxSetItem Background, Mountains, Rocks, PreFrontalGround, FrontalGround;

    BOOST_DESCRIBE_CLASS(ParallaxSet, (), (Id, Background, Mountains, Rocks, PreFrontalGround, FrontalGround), (), ())
};

/// Gives the five strips of a backdrop a random one of three landscapes.
class ParallaxController : public engine::Component {
public:
    engine::Ref<PlaneSizer> Background, Mountains, Rocks, PreFrontalGround, FrontalGround;
    std::vector<ParallaxSet> set; ///< at least three

    void SetupSet(int i);
    void OnCreated() override;

private:
    BOOST_DESCRIBE_CLASS(ParallaxController, (Component),
                         (Background, Mountains, Rocks, PreFrontalGround, FrontalGround, set), (), ())
};

} // namespace games::planes
