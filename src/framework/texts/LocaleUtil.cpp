#include "framework/texts/LocaleUtil.h"

#include "engine/assets/AssetFiles.h"
#include "engine/assets/XmlAsset.h"
#include "engine/core/Files.h"
#include "engine/core/Json.h"
#include "framework/ApplicationConstants.h"
#include "framework/ApplicationReports.h"
#include "framework/KeyPath.h"

namespace framework {

namespace {

const std::string builtInFolder = "BuildInContent/";

std::string WholeText(const pugi::xml_node& node) {
    std::string text;
    for (const pugi::xml_node& child : node.children())
        text += child.first_child() ? WholeText(child) : child.value();
    return text;
}

} // namespace

std::vector<LocalizationInfo> LocaleUtilBase::ReadLocalesInfos(const std::string& path) const {
    if (!LocalesFileExists(path))
        return {};
    return engine::ParseJson<LocalizationInfoList>(ReadLocaleFile(path)).localizations;
}

LocaleUtilBase::Table LocaleUtilBase::ReadXmlData(const std::string& path, bool ignoreDuplicates) const {
    const std::string text = ReadLocaleFile(path);
    pugi::xml_document document;
    const auto parsed = document.load_buffer(text.data(), text.size(), pugi::parse_default | pugi::parse_ws_pcdata,
                                             pugi::encoding_utf8);
    const pugi::xml_node resources = document.child("resources");
    if (!parsed || !resources)
        throw std::runtime_error(path + ": " + (parsed ? "no <resources> element" : parsed.description()));
    if (engine::IsNestedTooDeeply(document))
        throw std::runtime_error(path + ": nested too deeply");

    Table table;
    for (const pugi::xml_node& entry : resources.children("string")) {
        if (!entry.attribute("name"))
            continue;
        const std::string key = entry.first_attribute().value();
        if (table.try_emplace(key, WholeText(entry)).second)
            continue;
        const std::invalid_argument error("[LocaleUtilBase][LoadXmlData] key " + key + " already exists!");
        if (!ignoreDuplicates)
            throw error;
        engine::Log::Error(error.what());
        ApplicationReports::CrashReportLogException(error);
    }
    return table;
}

std::string LocaleUtilBase::GetForcedLocalizationFilePath() {
    return engine::AssetsFolder() / "forcedLang";
}

std::pair<std::string, std::string> LocaleUtilBase::ReadForcedLocalization() {
    const auto text = engine::TryReadText(GetForcedLocalizationFilePath());
    if (!text)
        return {};
    auto parts = engine::Split(*text, FORCED_LOC_DELIMITER);
    parts.resize(2);
    return {parts[0], parts[1]};
}

void LocaleUtilBase::SaveForcedLocalization(const std::string& key, const std::string& culture) {
    engine::WriteFile(GetForcedLocalizationFilePath(), key + FORCED_LOC_DELIMITER + culture);
}

std::string LocaleUtil::GetLocalesFolder() const {
    return KeyPath::Combine(ApplicationConstants::ASSETS_REMOTE_DIR_NAME,
                            ApplicationConstants::ASSET_GROUP_TAG_LOCALIZATION);
}

bool LocaleUtil::LocalesFileExists(const std::string& path) const {
    return contentTexts ? contentTexts->contains(path) : engine::ReadAsset(builtInFolder + path).has_value();
}

std::string LocaleUtil::ReadLocaleFile(const std::string& path) const {
    if (contentTexts)
        return (*contentTexts)[path];
    auto text = engine::ReadAsset(builtInFolder + path);
    if (!text)
        throw std::runtime_error(path + " is missing");
    return *text;
}

} // namespace framework
