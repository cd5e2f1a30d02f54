#pragma once

#include "records/GameInfoEntry.h"
#include "records/GroupMethodologesModel.h"

#include <cstdint>
#include <map>
#include <vector>

namespace training::simulation {

/// Provides the user's data and the catalogue for starting a simulated game.
class ISimulationContent {
public:
    virtual ~ISimulationContent() = default;

    virtual void LoadDataSync() = 0; ///< loads the saved user data
    virtual void LoadAllFromBuildIn(bool isLoadGame) = 0; ///< loads the catalogue that ships with the application
    virtual std::map<uint32_t, std::vector<records::GameInfoEntry>> GameInfoEntries() const = 0;
    virtual records::GroupMethodologesModel Methodologes() const = 0;
    virtual records::GameInfoEntry GetSelectedGameInfo() const = 0; ///< throws if no game is selected
};

} // namespace training::simulation
