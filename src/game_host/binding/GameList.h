#pragma once

#include "records/GameInfo.h"
#include "training/simulation/GameSimulateStarter.h"

namespace game_host {

/// A developer's way into the games, past all menus: a button for each in the catalogue. It connects a sensor, fetches
/// the game, and starts it.
class GameList : public training::simulation::GameSimulateStarter {
public:
    engine::Ref<engine::Object> list; ///< takes the buttons
    engine::Ref<engine::Object> button; ///< a template
    engine::Ref<widgets::Widget> fader;

    void OnStarted() override { StartRoutine(LoadCatalogue()); }

private:
    using Game = std::shared_ptr<const records::GameInfo>;

    engine::Routine LoadCatalogue();
    void AddButton(const Game& game);
    void OnGame(const Game& game);
    engine::Routine Play(Game game);
    engine::Routine ConnectSensor();
    /// Starts a load of content, and waits for its end.
    engine::Routine Load(std::function<void()> start);
    void Show(const std::string& status) { loadStatusText->text = status; }

    bool isStarting = false;

    BOOST_DESCRIBE_CLASS(GameList, (GameSimulateStarter), (list, button, fader), (), ())
};

} // namespace game_host
