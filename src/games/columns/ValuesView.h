#pragma once

#include "games/columns/ColumnView.h"
#include "games/columns/FrameView.h"
#include "records/EFrameZoneType.h"
#include "records/Frame.h"

namespace games::columns {

struct FrameZoneColorItem {
    records::EFrameZoneType zone = records::EFrameZoneType::NULL_ZONE;
    engine::Color color{1};
};
BOOST_DESCRIBE_STRUCT(FrameZoneColorItem, (), (zone, color))

/// Shows the player's value and the target frame (the range that this value must reach) on one scale. One of the two
/// can change its colour, depending on whether the value is in the target frame, near it, or far from it.
class ValuesView : public engine::Component {
public:
    enum class EFrameZoneSelect { NONE = 0, FRAME = 1, COLUMN = 2 };
    using Colors = std::vector<FrameZoneColorItem>;

    engine::Ref<ColumnView> columnView;
    engine::Ref<FrameView> frameView;
    /// Selects the view whose colour shows the EFrameZoneType of the player's value.
    EFrameZoneSelect frameZoneChangeTarget = EFrameZoneSelect::NONE;
    /// Colour for each EFrameZoneType. If a colour is missing, all colours are replaced with the default ones.
    Colors frameColorPerZone;

    void UpdateData(int column, records::Frame frame, records::EFrameZoneType frameZone);
    /// Returns the view whose colour shows the EFrameZoneType of the player's value, or null if there is none.
    DeviceViewBase* GetColorTarget() const;
    engine::Color GetColorFor(records::EFrameZoneType zone) const; ///< returns white if the zone has no colour
    void ResetColorZones() { frameColorPerZone = GetDefaultColors(); }
    static const Colors& GetDefaultColors();

    void OnCreated() override;

private:
    BOOST_DESCRIBE_NESTED_ENUM(EFrameZoneSelect, NONE, FRAME, COLUMN)
    BOOST_DESCRIBE_CLASS(ValuesView, (Component), (columnView, frameView, frameZoneChangeTarget, frameColorPerZone), (),
                         ())
};

} // namespace games::columns
