#pragma once

#include "engine/core/Text.h"
#include "widgets/Image.h"
#include "widgets/Label.h"

namespace widgets {

inline std::string SeenOf(Widget& widget) {
    if (widget.FinalAlpha() < 0.05f)
        return "";
    if (auto* label = widget.As<Label>()) {
        const auto text = engine::ToUtf16(label->PrintedText());
        const auto plain =
            engine::FromUtf16(label->supportEncoding ? CustomPrintedTextUIText::StripSymbols(text) : text);
        return engine::Replace(engine::Replace(plain, "\n", " "), "\u00A0", " ");
    }
    auto* image = widget.As<Image>();
    if (!image)
        return "";
    if (!image->sprite)
        return !image->texture ? "" : widget.FinalAlpha() < 0.5f ? "<faint picture>" : "<picture>";
    const std::string& name = image->sprite->name;
    return name.starts_with("icon-") || name == "spinner" ? "<" + name + ">" : "";
}

/// Returns the visible texts, icons and pictures, line by line.
inline std::string SeenInSubtree(const engine::Object& object) {
    struct Thing {
        float line, across;
        std::string text;
    };
    std::vector<Thing> things;
    object.ForEachInSubtree<Widget>(false, [&](Widget& widget) {
        const auto place = widget.GetTransform().PointToWorld({widget.LocalCenter(), 0});
        if (auto text = SeenOf(widget); !text.empty())
            things.push_back({-place.y, place.x, text});
    });
    std::ranges::stable_sort(things, {}, &Thing::line);
    constexpr float sameLine = 12;
    for (size_t i = 1; i < things.size(); ++i)
        if (things[i].line - things[i - 1].line < sameLine)
            things[i].line = things[i - 1].line;
    std::ranges::stable_sort(things, {}, [](auto& thing) { return std::pair(thing.line, thing.across); });
    std::string seen;
    for (size_t i = 0; i < things.size(); ++i)
        seen += (i == 0 ? "" : things[i].line == things[i - 1].line ? " | " : "\n") + things[i].text;
    return seen;
}

} // namespace widgets
