#pragma once

#include "games/flight/Base.h"

namespace games::planes {

/// The stream that carries the craft, and shows the frame: at each place of the screen as it will be when that place
/// reaches the craft. It moves as fast as the things in it. StreamBand and StreamStrokes make it seen.
class Stream : public flight::Base {
public:
    struct Edge {
        float x, bottom, top; ///< in the world
    };

    /// From beyond the left end of the screen to beyond the right one, evenly apart.
    const std::vector<Edge>& Edges() const { return edges; }
    Edge At(float x) const;
    float Travelled() const { return travelled; } ///< since the game's beginning

    void OnGameFrame(float) override;

private:
    static constexpr float apart = 0.3f; ///< from one edge to the next
    static constexpr int softness = 4; ///< so many to each side soften the frame's steps

    /// Of the frame's bottom and top, in percent of the screen.
    glm::vec2 ReadHeights(double gameTime) const;

    std::vector<Edge> edges;
    std::vector<glm::vec2> steps; ///< heights before they are softened
    float travelled = 0;

    BOOST_DESCRIBE_CLASS(Stream, (Base), (), (), ())
};

} // namespace games::planes
