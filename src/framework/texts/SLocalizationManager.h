#pragma once

#include "engine/core/Event.h"
#include "framework/Singleton.h"
#include "framework/texts/ISLocalizationManager.h"
#include "framework/texts/LocaleUtil.h"

#include <memory>
#include <optional>

namespace framework {

/// Provides the application's texts in the system's language, and sets the format of numbers and dates. Call Init() at
/// start-up, and again after content is loaded or the language changes. Main thread only.
class SLocalizationManager : public Singleton<SLocalizationManager>, public ISLocalizationManager {
public:
    static constexpr const char* EN_LOC_INFO_KEY = "EN";
    static constexpr const char* LOCALIZATION_FILE_PATTERN = "localization-{0}.xml";
    static constexpr const char* LOCALIZATION_LIST_FILE_NAME = "custom_localizations.json";
    static constexpr const char* KEY_NOT_FOUND_STRING = "NONE";
    static constexpr const char* NO_DATA_STRING = "NO_DATA";
    static const LocalizationInfo& EnLocInfo();

    /// Sets the source of the text tables. Call before Init().
    void SetLocaleUtil(std::unique_ptr<LocaleUtilBase> util) { localeUtil = std::move(util); }

    /// Loads the text table of the system's language. If that is missing or damaged, loads the English table. If this
    /// fails too, keeps the previous table.
    void Init() override;
    engine::Event<> OnInitializedOrReload;

    /// Returns the text for `key`. Returns "NONE" if the key is unknown, and "NO_DATA" if no table has been loaded yet.
    std::string GetString(const std::string& key) const override;
    bool ContainsStringKey(const std::string& key) const override;

    records::LocalizationLanguage CurrentLocalizationLanguage() const override { return language; }
    const std::string& CurrentLocalizationLanguageName() const override { return languageCode; }
    const std::string& CurrentCultureName() const override { return cultureName; }
    const engine::Culture& CurrentCultureInfo() const override;

    bool IsWinAPILanguage() const { return false; }

private:
    void ApplySystemLanguage(const std::string& systemLanguage);
    LocalizationInfo DeterminateOtherLocalizationInfo(const std::string& systemLanguage) const;
    std::string LocaleFilePath(const std::string& languageKey) const;
    std::optional<LocaleUtilBase::Table> ReadTable(const std::string& path) const;

    std::unique_ptr<LocaleUtilBase> localeUtil = std::make_unique<LocaleUtil>();
    std::optional<LocaleUtilBase::Table> data;
    records::LocalizationLanguage language = records::LocalizationLanguage::EN;
    std::string languageCode;
    std::string cultureName;
};

} // namespace framework
