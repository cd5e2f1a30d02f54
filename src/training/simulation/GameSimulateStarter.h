#pragma once

#include "training/simulation/ISimulationContent.h"
#include "training/simulation/Panels.h"

#include <functional>

namespace training::simulation {

/// Starts a game with a simulated sensor, without showing the menus first.
class GameSimulateStarter : public engine::Component {
public:
    /// Provides the user's data, the games and the training methods. Set at startup. If it is null, no game is found.
    static inline ISimulationContent* Content = nullptr;
    static inline bool IsSimulate = false;

    engine::Ref<widgets::Label> loadStatusText;
    std::string sceneName = "test"; ///< name or path of the game's scene

    void SimulateSceneGame();

    void OnDestroyed() override { IsSimulate = false; }

    engine::Routine InitAppForSimulateRoutine(std::function<void()> onDone);
    static engine::Routine DelayedAction(float delay, std::function<void()> afterDelay);
    /// Selects the training method and the game that belong to the scene, and makes the game return to this object's
    /// scene. Returns false if no game is found.
    bool SetupRuntimeAppContextIds();

protected:
    engine::Routine ConnectSensor(); ///< connects the first sensor found, if any

private:
    static std::shared_ptr<const records::GameInfo> GetGameInfo(const std::string& sceneName);
    void SetupSimulatedDevice();
    void StartSceneGame();
    void LoadGame(const records::GameInfoEntry& gInfo);
    void SetStatus(const std::string& value) { SetText(loadStatusText, value); }

    BOOST_DESCRIBE_CLASS(GameSimulateStarter, (Component), (loadStatusText, sceneName, SimulateSceneGame), (), ())
};

} // namespace training::simulation
