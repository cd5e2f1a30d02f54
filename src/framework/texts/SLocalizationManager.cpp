#include "framework/texts/SLocalizationManager.h"

#include "engine/core/EnumNames.h"
#include "engine/host/Phone.h"
#include "framework/KeyPath.h"
#include "widgets/text/TextLookup.h"

namespace framework {

using records::LocalizationLanguage;

const LocalizationInfo& SLocalizationManager::EnLocInfo() {
    static const LocalizationInfo info{EN_LOC_INFO_KEY, "en-US", "English"};
    return info;
}

/// Prevents lines of Russian text that end with a short word or number, or begin with a dash.
static void InsertNonBreakingSpaces(std::string& text) {
    constexpr std::string_view nonBreakingSpace = "\u00A0", dash = "—";
    size_t word = 0;
    for (size_t i = 0; i < text.size(); ++i) {
        if (text[i] == '\n')
            word = i + 1;
        if (text[i] != ' ')
            continue;
        const std::string_view before = std::string_view(text).substr(word, i - word);
        const bool isNumber = !before.empty() && before.find_first_not_of("0123456789") == std::string_view::npos;
        const bool isShort =
            !before.empty() && before.size() <= 4 && (uint8_t(before[0]) & 0xFE) == 0xD0; // up to two Cyrillic letters
        word = i + 1;
        if (isNumber || isShort || std::string_view(text).substr(word).starts_with(dash)) {
            text.replace(i, 1, nonBreakingSpace);
            word = ++i + 1;
        }
    }
}

void SLocalizationManager::Init() {
    ApplySystemLanguage(engine::Phone::Get().SystemLanguage());
    engine::Log::Info("[SLocalizationManager] Used system language: '" + engine::EnumName(language) + "' '" +
                      languageCode + ".");

    auto table = ReadTable(LocaleFilePath(languageCode));
    if (!table) {
        engine::Log::Error("[SLocalizationManager][GetCurrentLocaleFilePath] Current language file not found! Used "
                           "default 'English'.");
        table = ReadTable(LocaleFilePath(EN_LOC_INFO_KEY));
    }
    if (table)
        data = std::move(table);
    if (data && language == LocalizationLanguage::RU)
        for (auto& [key, text] : *data)
            InsertNonBreakingSpaces(text);
    engine::Culture::SetCurrent(CurrentCultureInfo());
    widgets::TextLookup::Use([](const std::string& key) { return Instance().GetString(key); });
    engine::Log::Info("[SLocalizationManager] Initialized");
    OnInitializedOrReload.Raise();
}

std::string SLocalizationManager::GetString(const std::string& key) const {
    if (!data) {
        engine::Log::Error("[SLocalizationManager][GetString] Xml data not Inited!");
        return NO_DATA_STRING;
    }
    if (const auto found = data->find(key); found != data->end() && !key.empty())
        return found->second;
    engine::Log::Error("[SLocalizationManager][GetString] Not found value for key " + key +
                       ", maybe need update localization for prod");
    return KEY_NOT_FOUND_STRING;
}

bool SLocalizationManager::ContainsStringKey(const std::string& key) const {
    return data && !key.empty() && data->contains(key);
}

const engine::Culture& SLocalizationManager::CurrentCultureInfo() const {
    return engine::Culture::Get(cultureName.empty() ? EnLocInfo().cultureName : cultureName);
}

void SLocalizationManager::ApplySystemLanguage(const std::string& systemLanguage) {
    if (systemLanguage == "English") {
        language = LocalizationLanguage::EN;
        languageCode = "EN";
        cultureName = "en-US";
    } else if (systemLanguage == "Russian") {
        language = LocalizationLanguage::RU;
        languageCode = "RU";
        cultureName = "ru-RU";
    } else {
        engine::Log::Info("[SLocalizationManager][DeterminateDefaultSystemLanguage] SystemLanguage: '" +
                          systemLanguage + "' not impl. Used 'OTHER'.");
        const auto info = DeterminateOtherLocalizationInfo(engine::ToLower(systemLanguage));
        language = LocalizationLanguage::OTHER;
        languageCode = info.languageKey;
        cultureName = info.cultureName;
    }
}

LocalizationInfo SLocalizationManager::DeterminateOtherLocalizationInfo(const std::string& systemLanguage) const {
    const std::string path = KeyPath::Combine(localeUtil->GetLocalesFolder(), LOCALIZATION_LIST_FILE_NAME);
    std::vector<LocalizationInfo> infos;
    const bool readable = localeUtil->LocalesFileExists(path) &&
                          engine::RunGuarded(path, [&] { infos = localeUtil->ReadLocalesInfos(path); });
    if (!readable) {
        engine::Log::Error("[SLocalizationManager][DeterminateOtherLocalizationInfo] Languages list not found! Used "
                           "default 'English'.");
        return EnLocInfo();
    }
    for (const auto& info : infos)
        if (systemLanguage.starts_with(engine::ToLower(info.kelvarLanguageName)))
            return info;
    engine::Log::Info("[SLocalizationManager][DeterminateOtherLocalizationInfo] '" + systemLanguage +
                      "' not found in language list (list len " + std::to_string(infos.size()) +
                      ")! Used default 'English'.");
    return EnLocInfo();
}

std::string SLocalizationManager::LocaleFilePath(const std::string& languageKey) const {
    const std::string file = engine::Replace(LOCALIZATION_FILE_PATTERN, "{0}", engine::ToUpper(languageKey));
    return engine::Replace(KeyPath::Combine(localeUtil->GetLocalesFolder(), file), "\\", "/");
}

std::optional<LocaleUtilBase::Table> SLocalizationManager::ReadTable(const std::string& path) const {
    std::optional<LocaleUtilBase::Table> table;
    if (localeUtil->LocalesFileExists(path))
        engine::RunGuarded("[SLocalizationManager] Can't read the texts",
                           [&] { table = localeUtil->ReadXmlData(path, true); });
    return table;
}

} // namespace framework
