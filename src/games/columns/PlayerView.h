#pragma once

#include "games/columns/PlayerInfoValuesView.h"
#include "games/columns/PlayerInfoView.h"
#include "games/columns/ValuesView.h"

namespace games::columns {

/// A panel with one player's name, value and target frame (the range that this value must reach).
class PlayerView : public engine::Component {
public:
    engine::Ref<PlayerInfoView> playerInfoView;
    engine::Ref<ValuesView> valuesView;
    engine::Ref<PlayerInfoValuesView> playerValuesInfoView;

    void SetName(const std::string& name) { playerInfoView->SetName(name); }
    void UpdateData(int column, records::Frame frame, records::EFrameZoneType frameZone);
    void UpdateFrameStatus(bool isNormal) { playerValuesInfoView->SetFrameStatus(isNormal); }
    /// Centres the panel at this fraction of its parent's width or height, 0 to 1.
    void SetViewAnchors(framework::core::EPlaceOrientation orientation, float value);

private:
    BOOST_DESCRIBE_CLASS(PlayerView, (Component), (playerInfoView, valuesView, playerValuesInfoView), (), ())
};

} // namespace games::columns
