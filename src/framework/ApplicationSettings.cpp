#include "framework/ApplicationSettings.h"

#include "engine/core/Files.h"
#include "engine/core/Json.h"
#include "engine/core/Log.h"

namespace framework {

const ApplicationSettings& ApplicationSettings::Get() {
    static const ApplicationSettings settings = [] {
        ApplicationSettings read;
        engine::RunGuarded("[ApplicationSettings] Can't read application_settings.json", [&] {
            engine::FromJson(engine::ReadText(engine::AssetsFolder() / "application_settings.json"), read);
        });
        return read;
    }();
    return settings;
}

} // namespace framework
