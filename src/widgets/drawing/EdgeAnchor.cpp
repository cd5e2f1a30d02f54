#include "widgets/drawing/EdgeAnchor.h"

namespace widgets {

using engine::SceneError;

static std::optional<float> ParseEdgeName(std::string_view edge) {
    if (edge == "left" || edge == "bottom")
        return 0.f;
    if (edge == "right" || edge == "top")
        return 1.f;
    if (edge == "center")
        return 0.5f;
    return std::nullopt;
}

void ReadValue(const engine::SceneFileValue& source, EdgeAnchor& anchor) {
    anchor.anchorsToParent = true;
    anchor.target = nullptr;
    anchor.absolute = 0;
    for (auto& word : engine::Split(source.Text(), " ")) {
        if (word.empty())
            continue;
        if (word[0] == '#') {
            auto dot = word.rfind('.');
            auto place = dot == word.npos ? std::nullopt : ParseEdgeName(std::string_view(word).substr(dot + 1));
            anchor.relative = place.value_or(anchor.relative);
            anchor.target = &source.FindObject(std::string_view(word).substr(0, place ? dot : word.npos));
            anchor.anchorsToParent = false;
        } else if (word.back() == '%') {
            engine::ParseValue(std::string_view(word).substr(0, word.size() - 1), anchor.relative);
            anchor.relative /= 100;
        } else {
            engine::ParseValue(word, anchor.absolute);
        }
    }
}

Inset Inset::FromText(std::string_view text) {
    auto numbers = engine::ParseNumbers(text);
    if (numbers.size() == 1)
        return {numbers[0], numbers[0], numbers[0], numbers[0]};
    if (numbers.size() == 2)
        return {numbers[0], numbers[1], numbers[0], numbers[1]};
    if (numbers.size() == 4)
        return {numbers[0], numbers[1], numbers[2], numbers[3]};
    throw SceneError("expected 1, 2 or 4 numbers, found \"" + std::string(text) + "\"");
}

} // namespace widgets
