#pragma once

#include "game_host/api/AchieveManager.h"
#include "game_host/api/SoundManager.h"
#include "game_host/scheduler/CoroutineManager.h"

namespace game_host {

/// Services for a running game: coroutines, achievements, sounds, the game clock and the settings.
class IGameManagers {
public:
    virtual ~IGameManagers() = default;

    virtual CoroutineManager& CoroutineSystem() = 0;
    virtual AchieveManager& Achieves() = 0;
    virtual SoundManager& Sounds() = 0;
    /// Starts the game clock. A game that doesn't call this has no results and no time limit.
    virtual void AttachGameTimer() = 0;

    /// Stores the game's settings, so that its scene can read them.
    void SetConfigData(std::shared_ptr<const records::ParsedData> configData) { config = std::move(configData); }
    /// Returns the game's settings, or null if there are no settings of this type.
    template <class Config>
    std::shared_ptr<const Config> GetConfigData() const {
        return std::dynamic_pointer_cast<const Config>(config);
    }

private:
    std::shared_ptr<const records::ParsedData> config;
};

} // namespace game_host
