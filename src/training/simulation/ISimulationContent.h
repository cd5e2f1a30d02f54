#pragma once

#include "records/GameInfoEntry.h"
#include "records/GroupMethodologesModel.h"

#include <cstdint>
#include <map>
#include <vector>

namespace training::simulation {

/// What the start of a simulated game needs of the user's data and the catalogue.
class ISimulationContent {
public:
    virtual ~ISimulationContent() = default;

    virtual void LoadDataSync() = 0; ///< the data kept on this phone
    virtual void LoadAllFromBuildIn(bool isLoadGame) = 0; ///< the catalogue that came with the application
    virtual std::map<uint32_t, std::vector<records::GameInfoEntry>> GameInfoEntries() const = 0;
    virtual records::GroupMethodologesModel Methodologes() const = 0;
    virtual records::GameInfoEntry GetSelectedGameInfo() const = 0; ///< throws when there is none
};

} // namespace training::simulation
