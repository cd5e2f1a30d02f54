#pragma once

#include "training/ISessionServices.h"
#include "training/simulation/ISimulationContent.h"

namespace startup {

/// Gives training sessions and simulated games access to the content and the user's choices.
class SessionContent : public training::ISessionContent, public training::simulation::ISimulationContent {
public:
    std::optional<records::Methodology> SelectedMethodology() const override;
    std::optional<records::GameDesc> SelectedGameDesc() const override;
    std::vector<records::FrameDesc> FrameDescs() const override;
    double HardPhaseDurationMultiplier() const override;
    std::vector<records::AchieveDesc> Achievements(uint32_t gameId, uint32_t methodId) const override;

    void LoadDataSync() override;
    void LoadAllFromBuildIn(bool isLoadGame) override;
    std::map<uint32_t, std::vector<records::GameInfoEntry>> GameInfoEntries() const override;
    records::GroupMethodologesModel Methodologes() const override;
    records::GameInfoEntry GetSelectedGameInfo() const override;
};

} // namespace startup
