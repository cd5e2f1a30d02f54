#pragma once

#include "games/flight/Base.h"

namespace games::planes {

/// A stream of light whose edges show the range that the player's value must reach. It moves towards the player's craft
/// as fast as the hostile objects. Each point of the stream shows the range that will apply when this point reaches the
/// craft. StreamBand and StreamStrokes render the stream.
class LightStream : public flight::Base {
public:
    /// The lower and the upper edge of the stream at one x position, in world coordinates.
    struct CrossSection {
        float x, bottom, top;
    };

    /// Returns the stream's cross-sections at equally spaced x positions, from left to right. The first and the last
    /// one are outside the screen.
    const std::vector<CrossSection>& CrossSections() const { return crossSections; }
    CrossSection At(float x) const;
    /// Returns the distance between the first and the last cross-section. Has no rounding errors, unlike the difference
    /// of their x positions.
    float Width() const { return float(crossSections.size() - 1) * spacing; }
    /// Returns the distance that the stream has moved since the game began, in world units.
    float TravelledDistance() const { return travelledDistance; }

    void OnGameTick(float) override;

private:
    static constexpr float spacing = 0.3f; ///< distance in x between neighbouring cross-sections
    static constexpr int smoothingRadius = 4; ///< number of neighbouring points on each side

    /// Returns the heights of the stream's lower and upper edges at this game time, as percentages of the screen
    /// height. The player's value must be between them.
    glm::vec2 EdgeHeightsAt(double gameTime) const;

    std::vector<CrossSection> crossSections;
    /// Heights of the stream's lower and upper edges, as percentages of the screen height, from left to right.
    std::vector<glm::vec2> unsmoothedHeights;
    float travelledDistance = 0;

    BOOST_DESCRIBE_CLASS(LightStream, (Base), (), (), ())
};

} // namespace games::planes
