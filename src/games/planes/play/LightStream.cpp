#include "games/planes/play/LightStream.h"

#include "games/flight/UIHelper.h"

#include <cmath>

namespace games::planes {

using flight::UIHelper;

void LightStream::OnGameTick(float) {
    const float speed = std::max(Config().HostileObjectsMoveSpeed, 0.1f);
    const float left = UIHelper::GetOffscreenLeftX(), right = -left, craft = UIHelper::GetPlayerStartOffset();
    travelledDistance = float(Status().CurrentGameTime()) * speed;

    // Calculate the heights of the stream's edges at points that move with the stream. If the points were fixed on the
    // screen, the stream's shape would jitter.
    const int first = int(std::floor((travelledDistance + left - craft) / spacing));
    const int count = int((right - left) / spacing) + 3;
    const auto placeOf = [first](int step) { return double(first + step) * spacing; };
    unsmoothedHeights.clear();
    for (int i = -smoothingRadius; i < count + smoothingRadius; ++i)
        unsmoothedHeights.push_back(EdgeHeightsAt(placeOf(i) / speed));

    const float foot = UIHelper::GetVerticalScreenPosition(0, false).y;
    const float unit = (UIHelper::GetVerticalScreenPosition(100, false).y - foot) / 100;
    crossSections.clear();
    for (int i = 0; i < count; ++i) {
        glm::vec2 sum{0};
        for (int near = 0; near <= 2 * smoothingRadius; ++near)
            sum += unsmoothedHeights[size_t(i + near)];
        // Add waves with an amplitude of 1 % of the screen's height, because a straight edge looks like a horizon.
        const auto wave = float(std::sin(placeOf(i)));
        const glm::vec2 heights = foot + unit * (sum / (2 * smoothingRadius + 1.f) + wave);
        crossSections.push_back({float(placeOf(i)) - travelledDistance + craft, heights.x, heights.y});
    }
}

glm::vec2 LightStream::EdgeHeightsAt(double gameTime) const {
    const auto frame = Device().ReadFrame(std::max(gameTime, 0.));
    // If frame.top is 100, the player's value can't be too high. The stream's upper edge is then above the screen.
    return {frame.bottom, frame.top < 100 ? frame.top : 115};
}

LightStream::CrossSection LightStream::At(float x) const {
    const float place = std::clamp((x - crossSections.front().x) / spacing, 0.f, float(crossSections.size() - 2));
    const CrossSection& from = crossSections[size_t(place)];
    const CrossSection& to = crossSections[size_t(place) + 1];
    const float part = place - std::floor(place);
    return {x, engine::Lerp(from.bottom, to.bottom, part), engine::Lerp(from.top, to.top, part)};
}

} // namespace games::planes
