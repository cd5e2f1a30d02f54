#include "ContentCheck.h"

#include "engine/core/Culture.h"
#include "engine/core/Files.h"
#include "engine/core/Json.h"
#include "engine/core/Text.h"
#include "engine/core/Version.h"
#include "framework/texts/LocaleUtil.h"
#include "game_host/settings/ConfigData.h"
#include "records/ContentManifest.h"
#include "records/DeviceWhiteListSettings.h"

#include <pugixml.hpp>

#include <algorithm>

namespace fs = std::filesystem;
using engine::Json;

namespace {

const std::set<std::string> contentExtensions{".png", ".jpg", ".json", ".xml", ".mp4"};

/// Reports values and lists that are in `known`, but missing from `authored`. An object may be left out, but if it is
/// present, it must be complete.
void ReportMissingKeys(const Json& authored, const Json& known, const std::string& place,
                       std::vector<std::string>& faults) {
    for (size_t i = 0; known.is_array() && i < known.size(); ++i)
        ReportMissingKeys(authored[i], known[i], place, faults);
    if (!known.is_object())
        return;
    for (const auto& [key, value] : known.items()) {
        if (authored.contains(key))
            ReportMissingKeys(authored[key], value, place + "." + key, faults);
        else if (!value.is_object())
            faults.push_back(place + " has no " + key);
    }
}

/// Reports keys in `authored` that the application would ignore. They are probably misspelt.
void ReportUnknownKeys(const Json& authored, const Json& known, const std::string& place,
                       std::vector<std::string>& faults) {
    if (authored.is_array() && known.is_array()) {
        for (size_t i = 0; i < std::min(authored.size(), known.size()); ++i)
            ReportUnknownKeys(authored[i], known[i], place + "[" + std::to_string(i) + "]", faults);
    } else if (authored.is_object() && known.is_object()) {
        for (const auto& [key, value] : authored.items())
            if (const auto found = known.find(key); found != known.end())
                ReportUnknownKeys(value, *found, place + "." + key, faults);
            else
                faults.push_back(place + ": unknown key " + key);
    }
}

bool IsThreePartVersion(const std::string& version) {
    const auto parsed = engine::Version::Parse(version);
    return parsed && parsed->build >= 0 && parsed->revision < 0;
}

} // namespace

void ContentCheck::Run() {
    CollectFileNames();
    ReadTexts();
    groups = Read<records::GroupArray>("group.json");
    methods = Read<records::MethodologyArray>("methodology.json");
    frames = Read<records::FrameDescArray>("frame_desc.json");
    sensorInstructions = Read<records::AppSiteArray>("applicate.json");
    achievements = Read<records::AchieveDescArray>("achieve.json");
    games = Read<records::GameInfoArray>("game_info.json");
    CheckFirmwareVersions();
    CheckGameSettings();
    ExpectFile("pictures that are missing", "a/common/missing.png");

    CheckGroups(groups.groups);
    CheckTargetFrameStages();
    CheckSensorInstructions();
    CheckMethods();
    CheckGames();
    CheckRelaxSettings();
    CheckAchievements();
    if (!faults.empty())
        throw std::runtime_error("the content has errors:\n" + engine::Join(faults, "\n"));
}

void ContentCheck::CollectFileNames() {
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(content)) {
        if (entry.is_directory())
            continue;
        const std::string name = entry.path().lexically_relative(content).generic_string();
        files.insert(name);
        Expect(contentExtensions.contains(entry.path().extension()), name,
               "the application can't read files of this type");
    }
}

/// Returns the keys of all languages: the two that are always available, and those in custom_localizations.json.
std::set<std::string> ContentCheck::ReadLanguages() {
    std::set<std::string> languages{"EN", "RU"};
    const std::string name = "a/localization/custom_localizations.json";
    for (const auto& [key, culture, systemName] : Read<framework::LocalizationInfoList>(name).localizations) {
        languages.insert(engine::ToUpper(key));
        Expect(!engine::Culture::Get(culture).name.empty(), name, "no culture \"" + culture + "\"");
        Expect(!systemName.empty(), name,
               "without kelvarLanguageName, the texts would be used for every other language");
    }
    return languages;
}

void ContentCheck::ReadTexts() {
    std::set<std::string> all;
    for (const std::string& language : ReadLanguages()) {
        const std::string name = "a/localization/localization-" + language + ".xml";
        pugi::xml_document table;
        if (!table.load_file((content / name).c_str())) {
            AddFault(name + ": missing or damaged");
            continue;
        }
        auto& keys = textKeys[language];
        for (const pugi::xml_node text : table.child("resources").children("string"))
            Expect(keys.insert(text.attribute("name").value()).second, name,
                   std::string("the key ") + text.attribute("name").value() + " exists twice");
        all.insert(keys.begin(), keys.end());
    }
    for (const std::string& key : all)
        ExpectText("texts", key);
}

template <class T>
T ContentCheck::Read(const std::string& name, const char* completeSection) {
    const auto text = engine::TryReadText(content / name);
    if (!text) {
        AddFault(name + ": missing");
        return {};
    }
    try {
        T record = engine::ParseJson<T>(*text);
        const Json authored = engine::ParseJsonText(*text), known = engine::ToJsonValue(record);
        ReportUnknownKeys(authored, known, name, faults);
        if (completeSection)
            ReportMissingKeys(authored.value(completeSection, Json::object()), known[completeSection],
                              name + ": " + completeSection, faults);
        return record;
    } catch (const engine::JsonError& error) {
        AddFault(name + ": " + error.what());
        return {};
    }
}

void ContentCheck::Expect(bool isRight, const std::string& place, const std::string& problem) {
    if (!isRight)
        AddFault(place + ": " + problem);
}

void ContentCheck::ExpectText(const std::string& place, const std::string& key) {
    for (const auto& [language, keys] : textKeys)
        Expect(keys.contains(key), place, "no text \"" + key + "\" in " + language);
}

void ContentCheck::ExpectFile(const std::string& place, const std::string& name) {
    Expect(files.contains(name), place, "no file \"" + name + "\"");
}

void ContentCheck::ExpectUniqueId(const std::string& place, std::set<uint32_t>& ids, uint32_t id) {
    Expect(id > 0, place, "ids must start at 1");
    Expect(ids.insert(id).second, place, "the id is used twice");
}

void ContentCheck::CheckGroups(const std::vector<records::Group>& list) {
    for (const records::Group& group : list) {
        const std::string place = "group " + std::to_string(group.id);
        ExpectUniqueId(place, groupIds, group.id);
        ExpectText(place, group.nameId);
        ExpectText(place, group.descId);
        ExpectFile(place, group.icId);
        CheckGroups(group.child);
    }
}

void ContentCheck::CheckTargetFrameStages() {
    std::set<uint32_t> ids;
    for (const records::FrameDesc& frame : frames.frameDescs) {
        const std::string place = "frame programme " + std::to_string(frame.id);
        ExpectUniqueId(place, ids, frame.id);
        Expect(!frame.stages.empty(), place, "no stages");
        for (const records::FrameStage& stage : frame.stages)
            for (const records::FramePhase& phase : stage.phases)
                Expect(phase.frameMin >= 0 && phase.frameMin < phase.frameMax && phase.frameMax <= 100, place,
                       "a phase's target frame is not between 0 and 100");
    }
}

void ContentCheck::CheckSensorInstructions() {
    for (const records::AppSite& site : sensorInstructions.appSites) {
        const std::string place = "instruction " + std::to_string(site.id);
        ExpectUniqueId(place, sensorInstructionIds, site.id);
        ExpectText(place, site.descId);
        ExpectFile(place, site.icId);
        if (!site.videoDisabled)
            ExpectFile(place, site.videoId);
    }
}

void ContentCheck::CheckMethods() {
    using records::EGameDeviceType, records::MethodType;
    for (const records::Methodology& method : methods.methodologies) {
        const std::string place = "method " + std::to_string(method.id);
        ExpectUniqueId(place, methodIds, method.id);
        for (const std::string& key : {method.nameId, method.nameCaptionId, method.descId, method.descFullyId})
            ExpectText(place, key);
        for (const records::MethodDifficulty& difficulty : method.difficulty)
            ExpectText(place, difficulty.nameId);
        ExpectFile(place, method.icId);
        for (const std::string& picture : {method.icScrollId, method.listIcCustomId})
            if (!picture.empty())
                ExpectFile(place, picture);
        Expect(method.groupId == 0 || groupIds.contains(uint32_t(method.groupId)), place,
               "no group " + std::to_string(method.groupId));
        Expect(method.frameId > 0 && method.frameId <= int(frames.frameDescs.size()), place,
               "there is no frame programme number " + std::to_string(method.frameId));
        for (const records::AppSitePerDevice& site : method.appSites)
            Expect(sensorInstructionIds.contains(site.appSiteId), place,
                   "no instruction " + std::to_string(site.appSiteId));
        Expect(method.calibrationWindow > 0 && method.columnWindow > 0, place,
               "calibrationWindow and columnWindow must be above 0");
        Expect(method.minTime > 0 && method.minTime <= method.defaultTime, place,
               "minTime must be above 0, and not above defaultTime");

        const auto isFor = [&](EGameDeviceType device) {
            return std::ranges::find(method.devTypes, device) != method.devTypes.end();
        };
        const auto hasType = [&](MethodType type) {
            return std::ranges::find(method.methodTypes, type) != method.methodTypes.end();
        };
        Expect(!method.devTypes.empty(), place, "no devices");
        Expect(!isFor(EGameDeviceType::Veltra) || hasType(MethodType::EEG_ALPHA) || hasType(MethodType::EEG_BETA),
               place, "no method type that the headband can measure");
    }
}

void ContentCheck::CheckGames() {
    std::set<std::string> prefixes;
    std::set<uint32_t> offeredMethods;
    for (const records::GameInfo& game : games.gameInfos) {
        const std::string place = "game " + std::to_string(game.id);
        ExpectUniqueId(place, gameIds, game.id);
        ExpectText(place, game.nameId);
        ExpectFile(place, game.icId);
        ExpectFile(place, game.icIdBig);
        Expect(prefixes.insert(game.contentBundle.substr(0, game.contentBundle.find('_'))).second, place,
               "another game's bundles have the same name up to \"_\"");
        for (const std::string variant : {".map", ".assets"})
            Expect(fs::exists(bundles / (game.contentBundle + variant)), place,
                   "no bundle " + game.contentBundle + variant);
        Expect(fs::exists(bundles / (game.contentBundle + ".map") / "scenes" / (game.sceneName + ".scene.xml")), place,
               "no scene " + game.sceneName + " in its bundle");
        for (const records::GameDesc& desc : game.descs) {
            CheckGameDesc(game, desc);
            offeredMethods.insert(desc.methodId);
        }
    }
    for (const uint32_t method : methodIds)
        Expect(offeredMethods.contains(method), "method " + std::to_string(method), "no game offers it");
}

void ContentCheck::CheckGameDesc(const records::GameInfo& game, const records::GameDesc& desc) {
    const std::string place = "game " + std::to_string(game.id) + " for method " + std::to_string(desc.methodId);
    Expect(methodIds.contains(desc.methodId), place, "no such method");
    ExpectText(place, desc.descId);
    Expect(!desc.localization.empty(), place, "no calibration texts");
    for (const records::GameDescLocalization& texts : desc.localization) {
        if (!texts.isLocalizationKeys)
            continue;
        ExpectText(place, texts.calibration);
        for (const std::string& request : texts.calibrationRequests)
            ExpectText(place, request);
    }
}

void ContentCheck::CheckRelaxSettings() {
    const auto settings = Read<records::RelaxGameSettingsArray>("relax-gamesettings.json");
    const auto check = [&](const auto& list) {
        std::set<uint32_t> ids;
        for (const auto& game : *list) {
            const std::string place = "relax settings of game " + std::to_string(game.GameID);
            ExpectUniqueId(place, ids, uint32_t(game.GameID));
            Expect(gameIds.contains(uint32_t(game.GameID)), place, "no such game");
        }
    };
    if (settings.gameSettings)
        check(settings.gameSettings);
    if (settings.imageGameSettings)
        check(settings.imageGameSettings);
}

/// Checks the settings of all games except the relax games. If a value is missing, games use 0 instead, and don't work.
void ContentCheck::CheckGameSettings() {
    Read<game_host::ConfigData>("plane-gamesettings.json", "Game");
}

/// Checks the firmware versions. If one of them can't be parsed, the application rejects every sensor.
void ContentCheck::CheckFirmwareVersions() {
    const std::string name = "deviceWhiteListSettings.json";
    const auto rules = Read<records::DeviceWhiteListSettings>(name);
    std::vector<std::string> versions{rules.minFwVersion, rules.minMtFwVersion, rules.minVlFwVersion};
    for (const auto& list : {rules.excludeFwVersions, rules.sorelFwVersions})
        versions.insert(versions.end(), list.begin(), list.end());
    for (const std::string& version : versions)
        Expect(engine::Version::Parse(version).has_value(), name, "\"" + version + "\" is not a version");
}

void ContentCheck::CheckAchievements() {
    std::set<uint32_t> ids;
    for (const records::AchieveDesc& achievement : achievements.achieveDescs) {
        const std::string place = "achievement " + std::to_string(achievement.id);
        ExpectUniqueId(place, ids, achievement.id);
        ExpectText(place, achievement.nameId);
        ExpectText(place, achievement.descId);
        ExpectFile(place, achievement.icId);

        const uint32_t id = achievement.id;
        const bool isOfGames = (id >= 100 && id < 700) || (id >= 1000 && id < 4000);
        Expect(achievement.achieveType == records::AchieveType::METHOD ? id < 100 : isOfGames, place,
               "its id is outside the range for its type, so it could never be achieved");

        Expect(achievement.methodIds && achievement.gameIds, place,
               "inactive, because methodIds or gameIds is missing");
        for (const uint32_t method : achievement.methodIds.value_or(std::vector<uint32_t>()))
            Expect(methodIds.contains(method), place, "no method " + std::to_string(method));
        for (const uint32_t game : achievement.gameIds.value_or(std::vector<uint32_t>()))
            Expect(gameIds.contains(game), place, "no game " + std::to_string(game));
        for (const records::AchieveParam& param :
             achievement.achiveParams.value_or(std::vector<records::AchieveParam>()))
            Expect(param.time == 0 || param.time >= 1000, place, "times are in milliseconds, but one is below 1000");
    }
}

/// Parses a file. If its JSON is invalid, throws an exception with the file's name.
static auto ParseFile(const fs::path& file, auto parse) {
    try {
        return parse(engine::ReadText(file));
    } catch (const engine::JsonError& error) {
        throw std::runtime_error(file.filename().string() + ": " + error.what());
    }
}

void CheckVersionsAndSettings(const fs::path& folder, const std::string& applicationVersion) {
    const auto minimum = ParseFile(folder / "min-version.json", engine::ParseJson<records::MinClientVersion>);
    for (const std::string& version : {applicationVersion, minimum.ios, minimum.android, minimum.standalonewindows})
        if (!IsThreePartVersion(version))
            throw std::runtime_error(
                "the version \"" + version +
                "\" of the application or in min-version.json must have three parts, such as 1.2.3");
    if (engine::Version::Parse(applicationVersion) < engine::Version::Parse(minimum.android))
        throw std::runtime_error("min-version.json: the minimum version is above this application's version");
    if (!ParseFile(folder / "remote-settings.json", engine::ParseJsonText).is_object())
        throw std::runtime_error("remote-settings.json: expected an object");
}
