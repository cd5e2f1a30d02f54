#pragma once

#include "games/flight/Base.h"

namespace games::planes {

/// A stream that shows how the target frame will change. The target frame is the range that the player's value must
/// reach. Each point of the stream has the height that the target frame will have when that point reaches the craft.
/// The stream moves as fast as the hostile objects. StreamBand and StreamStrokes render it.
class Stream : public flight::Base {
public:
    struct Edge {
        float x, bottom, top; ///< in world coordinates
    };

    /// Returns the stream's edges at equal distances, from left to right. The first and the last are outside the
    /// screen.
    const std::vector<Edge>& Edges() const { return edges; }
    Edge At(float x) const;
    float Travelled() const { return travelled; } ///< distance that the stream has moved since the game began

    void OnGameTick(float) override;

private:
    static constexpr float apart = 0.3f; ///< distance in x between neighbouring elements of `edges`
    /// Number of neighbouring points on each side over which the stream's heights are averaged. This smooths sudden
    /// changes of the target frame.
    static constexpr int softness = 4;

    /// Returns the bottom and the top of the target frame, in percent of the screen's height.
    glm::vec2 ReadHeights(double gameTime) const;

    std::vector<Edge> edges;
    /// Heights of the stream's lower and upper edge in percent of the screen's height, from left to right.
    std::vector<glm::vec2> unsmoothedHeights;
    float travelled = 0;

    BOOST_DESCRIBE_CLASS(Stream, (Base), (), (), ())
};

} // namespace games::planes
