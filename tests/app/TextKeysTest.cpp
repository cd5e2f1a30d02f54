#include "engine/assets/AssetFiles.h"
#include "engine/core/Files.h"
#include "engine/core/Json.h"
#include "engine/core/Text.h"
#include "engine/host/Phone.h"
#include "framework/texts/SLocalizationManager.h"
#include "records/GameInfo.h"
#include "records/Methodology.h"

#include <gtest/gtest.h>

#include <map>
#include <regex>
#include <set>

namespace fs = std::filesystem;

namespace {

using Places = std::map<std::string, std::string>; ///< text keys, each with a file that uses it

void AddMatches(Places& keys, const std::string& text, const std::regex& pattern, const fs::path& file) {
    for (std::sregex_iterator match(text.begin(), text.end(), pattern), end; match != end; ++match)
        keys.try_emplace((*match)[1], file.filename().string());
}

void AddSceneKeys(Places& keys, const std::string& text, const fs::path& file) {
    static const std::regex attribute(R"re([a-zA-Z]*(?:[tT]ext|Loc)Key="([^"]+)")re");
    static const std::regex list(R"re(<PopupList\b[^>]*isLocalized="true"[^>]*>)re");
    static const std::regex items(R"re(\bitems="([^"]+)")re");
    AddMatches(keys, text, attribute, file);
    for (std::sregex_iterator match(text.begin(), text.end(), list), end; match != end; ++match) {
        Places lists;
        AddMatches(lists, match->str(), items, file);
        for (const auto& [choices, name] : lists)
            for (const auto& key : engine::Split(choices, ","))
                keys.try_emplace(std::string(engine::Trim(key)), name);
    }
}

/// Adds the text keys of a C++ file to `keys`. Finds them by their prefix, or as the argument of a function that takes
/// a key.
void AddCodeKeys(Places& keys, const std::string& text, const fs::path& file) {
    static const std::regex prefix(
        R"re("((?:add|altitude|backend_error|btn|dev|device_state|error|game_need|instruction)re"
        R"re(|label|msg|opponent|start|text|title|training_chart|txt)_[a-z0-9_]*[a-z0-9])")re");
    static const std::regex call(R"re(\b(?:GetString|SetTextKey)\(\s*"([^"]+)"\s*\))re");
    AddMatches(keys, text, prefix, file);
    AddMatches(keys, text, call, file);
}

Places UsedKeys() {
    Places keys;
    for (const std::string folder : {"content/scenes", "content/bundles", "src"})
        for (const auto& entry : fs::recursive_directory_iterator(fs::path(SOURCE_FOLDER) / folder))
            if (const auto ending = entry.path().extension(); ending == ".xml" || ending == ".cpp" || ending == ".h")
                (folder == "src" ? AddCodeKeys : AddSceneKeys)(keys, engine::ReadText(entry.path()), entry.path());
    return keys;
}

template <class T>
T ReadCatalogue(const std::string& file) {
    T records;
    engine::FromJson(engine::ReadText(fs::path(SOURCE_FOLDER) / "content/BuildInContent" / file), records);
    return records;
}

/// Returns the text keys of the game descriptions and calibration requests that are shown when the user trains focus.
std::set<std::string> KeysOfFocusTrainings() {
    std::set<uint32_t> methods;
    for (auto& method : ReadCatalogue<records::MethodologyArray>("methodology.json").methodologies)
        if (method.TrainsFocus())
            methods.insert(method.id);
    std::set<std::string> keys;
    for (auto& game : ReadCatalogue<records::GameInfoArray>("game_info.json").gameInfos)
        for (auto& desc : game.descs) {
            if (!methods.contains(desc.methodId))
                continue;
            keys.insert(desc.descId);
            for (auto& texts : desc.localization)
                keys.insert(texts.calibrationRequests.begin(), texts.calibrationRequests.end());
        }
    return keys;
}

} // namespace

/// Every text key in scenes or code has a text in each language.
TEST(TextKeys, HaveTextsInAllLanguages) {
    engine::MountAssets(std::make_shared<engine::AssetFolder>(SOURCE_FOLDER "/content"));
    const Places keys = UsedKeys();
    ASSERT_TRUE(keys.contains("text_no_pictures") && keys.contains("btn_ok")) << "neither scenes nor code were read";
    auto& texts = framework::SLocalizationManager::Instance();
    for (const std::string language : {"English", "Russian"}) {
        engine::Phone::Get().SetSystemLanguage(language);
        texts.Init();
        for (const auto& [key, file] : keys)
            EXPECT_TRUE(texts.ContainsStringKey(key)) << file << ": " << key << " has no text in " << language;
    }
}

/// Otherwise, one language could show a wrong number.
TEST(TextKeys, HaveTheSamePlaceholdersInAllLanguages) {
    engine::MountAssets(std::make_shared<engine::AssetFolder>(SOURCE_FOLDER "/content"));
    static const std::regex placeholder(R"(\{\d+[^}]*\})");
    auto& texts = framework::SLocalizationManager::Instance();
    const Places keys = UsedKeys();
    std::map<std::string, std::set<std::string>> placeholders; // by text key
    for (const std::string language : {"English", "Russian"}) {
        engine::Phone::Get().SetSystemLanguage(language);
        texts.Init();
        for (const auto& [key, file] : keys) {
            const std::string text = texts.GetString(key);
            const std::set<std::string> found(std::sregex_token_iterator(text.begin(), text.end(), placeholder), {});
            EXPECT_EQ(placeholders.try_emplace(key, found).first->second, found) << key;
        }
    }
}

/// In games that train focus, relaxing lowers the player's value, so the texts of these games must not ask the player
/// to relax.
TEST(TextKeys, FocusTrainingsDoNotAskForCalm) {
    engine::MountAssets(std::make_shared<engine::AssetFolder>(SOURCE_FOLDER "/content"));
    const auto keys = KeysOfFocusTrainings();
    ASSERT_FALSE(keys.empty());
    auto& texts = framework::SLocalizationManager::Instance();
    for (const std::string language : {"English", "Russian"}) {
        engine::Phone::Get().SetSystemLanguage(language);
        texts.Init();
        for (const auto& key : keys)
            for (const std::string word : {"calm", "relax", "спокой", "расслаб"})
                EXPECT_FALSE(engine::ContainsNoCase(texts.GetString(key), word)) << key << ": " << texts.GetString(key);
    }
}
