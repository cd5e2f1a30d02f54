#pragma once

#include "games/flight/Base.h"

namespace games::planes {

/// A stream that shows the target frame: at each position as it will be when that position reaches the craft. It moves
/// as fast as the hostile objects. StreamBand and StreamStrokes render it.
class Stream : public flight::Base {
public:
    struct Edge {
        float x, bottom, top; ///< world coordinates
    };

    /// Returns edges at equal distances, from beyond the left end of the screen to beyond the right one.
    const std::vector<Edge>& Edges() const { return edges; }
    Edge At(float x) const;
    float Travelled() const { return travelled; } ///< distance since the game began

    void OnGameTick(float) override;

private:
    static constexpr float apart = 0.3f; ///< distance between edges
    static constexpr int softness = 4; ///< neighbours on each side that smooth the frame's steps

    /// Returns the frame's bottom and top in percent of the screen's height.
    glm::vec2 ReadHeights(double gameTime) const;

    std::vector<Edge> edges;
    std::vector<glm::vec2> steps; ///< heights before smoothing
    float travelled = 0;

    BOOST_DESCRIBE_CLASS(Stream, (Base), (), (), ())
};

} // namespace games::planes
