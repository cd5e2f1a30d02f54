#pragma once

#include "training/simulation/ISimulationContent.h"
#include "training/simulation/Panels.h"

#include <functional>

namespace training::simulation {

/// Starts the installed game of a scene without the way through the menus, with a simulated device.
class GameSimulateStarter : public engine::Component {
public:
    /// Set at start-up; without it no game is found.
    static inline ISimulationContent* Content = nullptr;
    static inline bool IsSimulate = false;

    engine::Ref<widgets::Label> loadStatusText;
    std::string sceneName = "test"; ///< or its path

    void SimulateSceneGame();

    void OnDestroyed() override { IsSimulate = false; }

    engine::Routine InitAppForSimulateRoutine(std::function<void()> onDone);
    static engine::Routine DelayedAction(float delay, std::function<void()> afterDelay);
    /// The user's choices become those that lead to the scene's game. False when there is none.
    bool SetupRuntimeAppContextIds();

protected:
    engine::Routine ConnectSensor(); ///< the first one found; without any, the game starts too, and says so

private:
    static std::shared_ptr<const records::GameInfo> GetGameInfo(const std::string& sceneName);
    void SetupSimulatedDevice();
    void StartSceneGame();
    void LoadGame(const records::GameInfoEntry& gInfo);
    void SetStatus(const std::string& value) { SetText(loadStatusText, value); }

    BOOST_DESCRIBE_CLASS(GameSimulateStarter, (Component), (loadStatusText, sceneName, SimulateSceneGame), (), ())
};

} // namespace training::simulation
