#pragma once

#include "game_host/start/GameInitialization.h"
#include "training/simulation/GameSimulateStarter.h"

namespace game_host {

/// A developer's way into the games, past all menus: a button for each in the catalogue. It connects a sensor, fetches
/// the game, and starts it. Scenes that are no games run in the session of the catalogue's first one.
class GameList : public training::simulation::GameSimulateStarter {
public:
    static inline std::string StartAtOnce; ///< one of the scenes, without a tap; once

    engine::Ref<engine::Object> list; ///< takes the buttons
    engine::Ref<engine::Object> button; ///< a template
    engine::Ref<widgets::Widget> fader;
    std::vector<std::string> scenes; ///< that are no games of the catalogue

    void OnStarted() override { StartRoutine(LoadCatalogue()); }

private:
    using Game = std::shared_ptr<const records::GameInfo>;

    engine::Routine LoadCatalogue();
    widgets::Label& AddButton(const std::string& name, std::function<engine::Routine()> start);
    engine::Routine Play(Game game);
    engine::Routine PlayIn(std::string scene, records::GameInfo game);
    /// Starts a load of content, and waits for its end.
    engine::Routine Load(std::function<void()> start);
    void Show(const std::string& status) { loadStatusText->text = status; }

    bool isStarting = false;
    std::shared_ptr<GameInitialization> initialization; ///< of a scene that is no game

    BOOST_DESCRIBE_CLASS(GameList, (GameSimulateStarter), (list, button, fader, scenes), (), ())
};

} // namespace game_host
