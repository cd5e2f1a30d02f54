#pragma once

#include "game_host/api/AchieveManager.h"
#include "game_host/api/SoundManager.h"
#include "game_host/scheduler/CoroutineManager.h"

namespace game_host {

/// Services for a running game.
class IGameManagers {
public:
    virtual ~IGameManagers() = default;

    virtual CoroutineManager& CoroutineSystem() = 0;
    virtual AchieveManager& Achieves() = 0;
    virtual SoundManager& Sounds() = 0;
    /// Starts the game clock. Without it no time passes, nothing is recorded, and the game never ends by itself.
    virtual void AttachGameTimer() = 0;

    /// Stores the game's settings, so that its scene can read them.
    void SetConfigData(std::shared_ptr<const records::ParsedData> configData) { config = std::move(configData); }
    /// Returns null if there are no settings, or if they have another type.
    template <class Config>
    std::shared_ptr<const Config> GetConfigData() const {
        return std::dynamic_pointer_cast<const Config>(config);
    }

private:
    std::shared_ptr<const records::ParsedData> config;
};

} // namespace game_host
