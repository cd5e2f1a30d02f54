#pragma once

#include "records/GameInfoEntry.h"
#include "records/GroupMethodologesModel.h"

#include <cstdint>
#include <map>
#include <vector>

namespace training::simulation {

/// Provides the data that is needed to start a game without the menus: the user's data, the games and the training
/// methods.
class ISimulationContent {
public:
    virtual ~ISimulationContent() = default;

    virtual void LoadDataSync() = 0; ///< loads the saved user data
    /// Loads the content that ships with the application. If `isLoadGame` is true, keeps the current training methods
    /// and settings.
    virtual void LoadAllFromBuildIn(bool isLoadGame) = 0;
    virtual std::map<uint32_t, std::vector<records::GameInfoEntry>> GameInfoEntries() const = 0;
    virtual records::GroupMethodologesModel Methodologes() const = 0;
    virtual records::GameInfoEntry GetSelectedGameInfo() const = 0; ///< throws if no game is selected
};

} // namespace training::simulation
