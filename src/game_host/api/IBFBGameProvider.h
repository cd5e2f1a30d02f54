#pragma once

#include "game_host/api/IGameContent.h"
#include "game_host/api/IGameDevice.h"
#include "game_host/api/IGameManagers.h"
#include "game_host/api/IGameStatus.h"

namespace game_host {

/// A game's access to the application, from its launch until it is closed. Main thread only.
class IBFBGameProvider {
public:
    virtual ~IBFBGameProvider() = default;

    virtual bool IsInitialized() const = 0; ///< the other methods require it
    virtual IGameStatus& Status() const = 0;
    virtual IGameContentData& GameContentData() const = 0;
    virtual IGameManagers& Managers() const = 0;
    virtual int DevicesCount() const = 0; ///< one for each player
    virtual IGameDevice* GetDeviceFor(int id) const = 0; ///< null if there is no such device
};

} // namespace game_host
