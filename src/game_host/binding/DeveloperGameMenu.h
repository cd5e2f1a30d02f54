#pragma once

#include "game_host/start/GameInitialization.h"
#include "training/simulation/GameSimulateStarter.h"

namespace game_host {

/// Has a button for each game in the catalogue. The button connects a sensor, downloads the game and starts it.
/// `scenes` adds buttons for other scenes, which run in a training session for the catalogue's first game.
class DeveloperGameMenu : public training::simulation::GameSimulateStarter {
public:
    /// Name of a scene that starts as soon as the menu opens. Cleared after use.
    static inline std::string SceneToStart;

    engine::Ref<engine::Object> list, sceneList; ///< parents of the buttons for games and for `scenes`
    engine::Ref<engine::Object> button; ///< template for the buttons
    engine::Ref<widgets::Widget> fader;
    std::vector<std::string> scenes; ///< names of additional scenes, which aren't in the catalogue

    void OnStarted() override { StartRoutine(LoadCatalogue()); }

private:
    using Game = std::shared_ptr<const records::GameInfo>;

    engine::Routine LoadCatalogue();
    widgets::Label& AddButton(engine::Object* parent, const std::string& name, std::function<engine::Routine()> start);
    engine::Routine Play(Game game);
    engine::Routine PlayScene(std::string scene, records::GameInfo game);
    /// Calls `start`, which begins to load content, and waits until loading has succeeded or failed.
    engine::Routine Load(std::function<void()> start);
    void Show(const std::string& status) { loadStatusText->text = status; }

    bool isStarting = false;
    std::shared_ptr<GameInitialization> initialization; ///< prepares the scene that PlayScene() starts

    BOOST_DESCRIBE_CLASS(DeveloperGameMenu, (GameSimulateStarter), (list, sceneList, button, fader, scenes), (), ())
};

} // namespace game_host
