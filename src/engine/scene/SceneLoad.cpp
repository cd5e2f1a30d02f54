#include "engine/scene/SceneLoad.h"

#include "engine/core/Worker.h"
#include "engine/scene/SceneReader.h"

namespace engine {

constexpr float progressAfterReading = 0.3f, progressAfterBuilding = 0.6f, progressBeforeActivation = 0.9f;

std::shared_ptr<SceneLoad> SceneLoad::Begin(const std::string& name) {
    auto load = std::make_shared<SceneLoad>();
    load->name = name;
    RunInBackground([load] {
        try {
            load->text = ReadSceneText(load->name);
        } catch (const std::exception& error) {
            load->error = error.what();
        }
        load->isReadingDone = true;
    });
    return load;
}

bool SceneLoad::Continue() {
    if (!isReadingDone)
        return false;
    if (progress < progressAfterReading)
        progress = progressAfterReading;
    else if (!scene && error.empty())
        Build();
    else if (progress < progressBeforeActivation)
        progress = progressBeforeActivation;
    else
        return allowActivation;
    return false;
}

void SceneLoad::Build() {
    try {
        scene = ReadScene(name, text);
    } catch (const std::exception& thrown) {
        error = thrown.what();
    }
    progress = progressAfterBuilding;
}

void SceneLoad::Finish() {
    progress = 1;
    done = true;
}

} // namespace engine
