#pragma once

#include "game_host/api/IGameContent.h"
#include "game_host/api/IGameDevice.h"
#include "game_host/api/IGameManagers.h"
#include "game_host/api/IGameStatus.h"

namespace game_host {

/// Gives a game access to the application while the game runs. Main thread only.
class IBFBGameProvider {
public:
    virtual ~IBFBGameProvider() = default;

    virtual bool IsInitialized() const = 0; ///< true from the start of the session until it ends
    virtual IGameStatus& Status() const = 0;
    virtual IGameContentData& GameContentData() const = 0;
    virtual IGameManagers& Managers() const = 0;
    virtual int DevicesCount() const = 0; ///< number of devices, one for each player
    virtual IGameDevice* GetDeviceFor(int id) const = 0; ///< returns null if there is no device with this id
};

} // namespace game_host
