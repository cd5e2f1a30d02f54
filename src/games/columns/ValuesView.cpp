#include "games/columns/ValuesView.h"

#include "engine/core/Format.h"
#include "engine/core/Log.h"

#include <algorithm>

namespace games::columns {

using records::EFrameZoneType;

const ValuesView::Colors& ValuesView::GetDefaultColors() {
    static const engine::Color red = engine::Color(188, 67, 85, 255) / 255.f;
    static const engine::Color orange = engine::Color(247, 216, 106, 255) / 255.f;
    static const engine::Color green = engine::Color(131, 247, 219, 255) / 255.f;
    static const Colors colors{{EFrameZoneType::NULL_ZONE, red},      {EFrameZoneType::RED_DOWN, red},
                               {EFrameZoneType::ORANGE_DOWN, orange}, {EFrameZoneType::GREEN, green},
                               {EFrameZoneType::ORANGE_UP, orange},   {EFrameZoneType::RED_UP, red}};
    return colors;
}

void ValuesView::OnCreated() {
    if (frameColorPerZone.empty())
        return ResetColorZones();
    for (auto& [zone, color] : GetDefaultColors()) {
        if (std::ranges::find(frameColorPerZone, zone, &FrameZoneColorItem::zone) != frameColorPerZone.end())
            continue;
        engine::Log::Error(
            engine::Format("[FrameView] {0}.{1} not found in {2}", "EFrameZoneType", zone, "frameColorPerZone"));
        return ResetColorZones();
    }
}

void ValuesView::UpdateData(int column, records::Frame frame, EFrameZoneType frameZone) {
    columnView->SetData(column);
    frameView->SetData(frame.bottom, frame.top);
    if (auto* target = GetColorTarget())
        target->SetColor(GetColorFor(frameZone));
}

DeviceViewBase* ValuesView::GetColorTarget() const {
    switch (frameZoneChangeTarget) {
    case EFrameZoneSelect::FRAME:
        return frameView;
    case EFrameZoneSelect::COLUMN:
        return columnView;
    default:
        return nullptr;
    }
}

engine::Color ValuesView::GetColorFor(EFrameZoneType zone) const {
    const auto item = std::ranges::find(frameColorPerZone, zone, &FrameZoneColorItem::zone);
    return item == frameColorPerZone.end() ? engine::Color(1) : item->color;
}

} // namespace games::columns
