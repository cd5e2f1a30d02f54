#pragma once

#include "framework/SafeDictionary.h"

#include <boost/describe.hpp>

#include <string>
#include <vector>

namespace framework {

/// Describes a language. English and Russian are built in. All others are listed in custom_localizations.json.
struct LocalizationInfo {
    std::string languageKey; ///< part of the text table's file name, such as "CH"
    std::string cultureName; ///< culture for numbers and dates, such as "zh-TW"
    std::string kelvarLanguageName; ///< beginning of the language's name as the system reports it, such as "Chinese"
};
BOOST_DESCRIBE_STRUCT(LocalizationInfo, (), (languageKey, cultureName, kelvarLanguageName))

struct LocalizationInfoList {
    std::vector<LocalizationInfo> localizations;
};
BOOST_DESCRIBE_STRUCT(LocalizationInfoList, (), (localizations))

/// Reads text tables, which contain the application's texts in one language. Subclasses determine where the tables are
/// stored.
class LocaleUtilBase {
public:
    using Table = SafeDictionary<std::string, std::string>;
    static constexpr const char* FORCED_LOC_DELIMITER = ";";

    virtual ~LocaleUtilBase() = default;

    virtual std::string GetLocalesFolder() const = 0;
    virtual bool LocalesFileExists(const std::string& path) const = 0;
    virtual std::string ReadLocaleFile(const std::string& path) const = 0;
    virtual bool EnumLocalesOnly() const { return true; }

    /// Reads the list of languages. Returns an empty list if the file is missing. Throws if it is damaged.
    std::vector<LocalizationInfo> ReadLocalesInfos(const std::string& path) const;
    /// Reads a text table. If several texts have the same key, keeps the first, or throws if `ignoreDuplicates` is
    /// false. Also throws if the table is damaged.
    Table ReadXmlData(const std::string& path, bool ignoreDuplicates) const;

    // Functions for a file that selects the application's language and culture, such as "RU;ru-RU". Currently, no code
    // calls them, so the file has no effect.

    static std::string GetForcedLocalizationFilePath();
    static std::pair<std::string, std::string> ReadForcedLocalization();
    static void SaveForcedLocalization(const std::string& key, const std::string& culture);
};

/// Reads text tables from the loaded content or, if `contentTexts` is null, from the files that are shipped with the
/// application.
class LocaleUtil : public LocaleUtilBase {
public:
    /// `contentTexts` maps the content's file names to their texts, and must outlive this object.
    explicit LocaleUtil(const Table* contentTexts = nullptr) : contentTexts(contentTexts) {}

    std::string GetLocalesFolder() const override;
    bool LocalesFileExists(const std::string& path) const override;
    std::string ReadLocaleFile(const std::string& path) const override;
    bool EnumLocalesOnly() const override { return false; }

private:
    const Table* contentTexts;
};

} // namespace framework
