#pragma once

#include "game_host/api/IGameContent.h"
#include "game_host/api/IGameDevice.h"
#include "game_host/api/IGameManagers.h"
#include "game_host/api/IGameStatus.h"

namespace game_host {

/// All that a game sees of the application, from its launch until it is closed. Main thread only.
class IBFBGameProvider {
public:
    virtual ~IBFBGameProvider() = default;

    virtual bool IsInitialized() const = 0; ///< only now may the rest be used
    virtual IGameStatus& Status() const = 0;
    virtual IGameContentData& GameContentData() const = 0;
    virtual IGameManagers& Managers() const = 0;
    virtual int DevicesCount() const = 0; ///< one a player
    virtual IGameDevice* GetDeviceFor(int id) const = 0; ///< none beyond the count
};

} // namespace game_host
