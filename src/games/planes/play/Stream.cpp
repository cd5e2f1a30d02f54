#include "games/planes/play/Stream.h"

#include "games/planes/space/UIHelper.h"

#include <cmath>

namespace games::planes {

void Stream::OnGameFrame(float) {
    const float speed = std::max(Config().HostileObjectsMoveSpeed, 0.1f);
    const float left = UIHelper::GetExitX(), right = -left;
    travelled = float(Status().CurrentGameTime()) * speed;

    // Places are counted along the stream, so that its form doesn't tremble while it moves.
    const int first = int(std::floor((travelled + left - UIHelper::GetPlayerStartOffset()) / apart));
    const int count = int((right - left) / apart) + 3;
    steps.clear();
    for (int i = -softness; i < count + softness; ++i)
        steps.push_back(ReadEdge(double(first + i) * apart, speed));
    edges.clear();
    for (int i = 0; i < count; ++i) {
        Edge sum{steps[size_t(i + softness)].x, 0, 0};
        for (int near = 0; near <= 2 * softness; ++near) {
            sum.bottom += steps[size_t(i + near)].bottom / (2 * softness + 1);
            sum.top += steps[size_t(i + near)].top / (2 * softness + 1);
        }
        edges.push_back(sum);
    }
}

Stream::Edge Stream::ReadEdge(double place, float speed) const {
    const auto frame = Device().ReadFrame(std::max(place / speed, 0.));
    const float top = frame.top < 100 ? float(frame.top) : 115; // what has no end leaves the screen
    return {float(place) - travelled + UIHelper::GetPlayerStartOffset(),
            UIHelper::GetVerticalScreenPosition(float(frame.bottom), false).y,
            UIHelper::GetVerticalScreenPosition(top, false).y};
}

Stream::Edge Stream::At(float x) const {
    const float place = std::clamp((x - edges.front().x) / apart, 0.f, float(edges.size() - 2));
    const Edge& from = edges[size_t(place)];
    const Edge& to = edges[size_t(place) + 1];
    const float part = place - std::floor(place);
    return {x, engine::Lerp(from.bottom, to.bottom, part), engine::Lerp(from.top, to.top, part)};
}

} // namespace games::planes
