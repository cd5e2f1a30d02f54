#pragma once

#include "engine/core/Log.h"
#include "engine/host/Preferences.h"
#include "framework/core/EngineUtils.h"

#include <optional>
#include <string>

namespace game_host {

/// Saves data for each game, such as the player's best results. The data is stored in engine::Preferences, or as files
/// in FOLDER if the program was started with "-User FOLDER".
class SavesManager {
public:
    /// Saves the game's data. Logs errors instead of throwing them, so that a game can end even if saving fails.
    template <class T>
    static void Save(const T& dataToSave, const std::string& gameName) {
        if (auto folder = UserFolder(); !folder.empty())
            framework::core::EngineUtils::Save(folder, GetSaveName(gameName), dataToSave);
        else
            engine::RunGuarded("[SavesManager] Can't save the data of " + gameName, [&] {
                engine::Preferences::Get().Set(GetSaveName(gameName), engine::ToJson(dataToSave));
            });
    }

    /// Loads the game's data. Returns nullopt if no data was saved, or if it is damaged.
    template <class T>
    static std::optional<T> Load(const std::string& gameName) {
        std::optional<T> data;
        const std::string name = GetSaveName(gameName);
        if (auto folder = UserFolder(); !folder.empty())
            data = framework::core::EngineUtils::Load<T>(folder, name);
        if (auto text = engine::Preferences::Get().Find(name); !data && text)
            engine::RunGuarded("[SavesManager] Can't load the data of " + gameName,
                               [&] { data = engine::ParseJson<T>(*text); });
        return data;
    }

    /// Renames the game's data, if there is any. With "-User FOLDER", ignores data in engine::Preferences.
    static void Rename(const std::string& gameName, const std::string& newGameName);

    static std::string GetSaveName(const std::string& gameName); ///< returns "stategame7.bin" for "game7"

private:
    static std::string UserFolder() { return framework::core::EngineUtils::GetCommandLineArg("-User"); }
};

} // namespace game_host
