#pragma once

#include "framework/SafeDictionary.h"

#include <boost/describe.hpp>

#include <string>
#include <vector>

namespace framework {

/// A language beside English and Russian, as the list file names it.
struct LocalizationInfo {
    std::string languageKey; ///< in the name of its table: "CH"
    std::string cultureName; ///< how it writes numbers and dates: "zh-TW"
    std::string kelvarLanguageName; ///< beginning of the phone's name for it: "Chinese"
};
BOOST_DESCRIBE_STRUCT(LocalizationInfo, (), (languageKey, cultureName, kelvarLanguageName))

struct LocalizationInfoList {
    std::vector<LocalizationInfo> localizations;
};
BOOST_DESCRIBE_STRUCT(LocalizationInfoList, (), (localizations))

/// Reads text tables, wherever they are.
class LocaleUtilBase {
public:
    using Table = SafeDictionary<std::string, std::string>;
    static constexpr const char* FORCED_LOC_DELIMITER = ";";

    virtual ~LocaleUtilBase() = default;

    virtual std::string GetLocalesFolder() const = 0;
    virtual bool LocalesFileExists(const std::string& path) const = 0;
    virtual std::string ReadLocaleFile(const std::string& path) const = 0;
    virtual bool EnumLocalesOnly() const { return true; }

    /// Empty without the file; throws when it is damaged.
    std::vector<LocalizationInfo> ReadLocalesInfos(const std::string& path) const;
    /// Of texts with the same key the first one counts; without `ignoreDuplicates` they are an error. Throws for a
    /// damaged table.
    Table ReadXmlData(const std::string& path, bool ignoreDuplicates) const;

    // A language chosen by a shipped file, "RU;ru-RU".

    static std::string GetForcedLocalizationFilePath();
    static std::pair<std::string, std::string> ReadForcedLocalization();
    static void SaveForcedLocalization(const std::string& key, const std::string& culture);
};

/// Text tables among the content's files; until any content is loaded, those that the application comes with.
class LocaleUtil : public LocaleUtilBase {
public:
    /// The texts of the content's files by name, kept by whoever loads them.
    explicit LocaleUtil(const Table* rawFilesText = nullptr) : rawFilesText(rawFilesText) {}

    std::string GetLocalesFolder() const override;
    bool LocalesFileExists(const std::string& path) const override;
    std::string ReadLocaleFile(const std::string& path) const override;
    bool EnumLocalesOnly() const override { return false; }

private:
    const Table* rawFilesText;
};

} // namespace framework
