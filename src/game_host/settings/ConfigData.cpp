#include "game_host/settings/ConfigData.h"

#include "engine/assets/AssetFiles.h"
#include "engine/core/Json.h"
#include "engine/core/Log.h"

namespace game_host {

ConfigData ConfigData::Read(const std::string& text) {
    auto brought = engine::ReadAsset("BuildInContent/plane-gamesettings.json");
    auto settings = engine::ParseJsonText(brought.value_or("{}"));
    auto config = ConfigData();
    engine::FromJsonValue(settings, config);
    if (!text.empty())
        engine::RunGuarded("[ConfigData] The downloaded settings can't be read", [&] {
            settings.merge_patch(engine::ParseJsonText(text));
            engine::FromJsonValue(settings, config);
        });
    return config;
}

} // namespace game_host
