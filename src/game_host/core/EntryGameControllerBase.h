#pragma once

#include "engine/scene/Component.h"

namespace game_host {

/// Base class of the controllers in a game's scene. The scene's entry point calls Init() on each controller before the
/// game starts, and DeInit() when the game closes.
///
///     class ObstaclesManager : public EntryGameControllerBase<GameEntryPoint> { void Init() override; … };
template <class TEntryPoint>
class EntryGameControllerBase : public engine::Component {
public:
    void Initialize(TEntryPoint& gameEntry) {
        entryPoint = &gameEntry;
        Init();
        isInitialized = true;
    }
    void DeInitialize() { ///< does nothing if Init() has failed
        if (std::exchange(isInitialized, false))
            DeInit();
    }
    bool IsInitialized() const { return isInitialized; }

protected:
    virtual void Init() = 0;
    virtual void DeInit() = 0;

    TEntryPoint& EntryPoint() const { return *entryPoint; }

private:
    engine::Ref<TEntryPoint> entryPoint;
    bool isInitialized = false;

    BOOST_DESCRIBE_CLASS(EntryGameControllerBase, (engine::Component), (), (), ())
};

} // namespace game_host
