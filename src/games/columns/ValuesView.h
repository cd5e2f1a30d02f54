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

/// Shows the player's value and the target frame on one scale. One of them can take the colour of the zone in which the
/// player's value lies.
class ValuesView : public engine::Component {
public:
    enum class EFrameZoneSelect { NONE = 0, FRAME = 1, COLUMN = 2 };
    using Colors = std::vector<FrameZoneColorItem>;

    engine::Ref<ColumnView> columnView;
    engine::Ref<FrameView> frameView;
    EFrameZoneSelect frameZoneChangeTarget = EFrameZoneSelect::NONE;
    Colors frameColorPerZone; ///< one colour per zone; if a zone is missing, all zones get their default colours

    void UpdateData(int column, records::Frame frame, records::EFrameZoneType frameZone);
    DeviceViewBase* GetColorTarget() const; ///< returns the view that takes the zone's colour, or null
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
