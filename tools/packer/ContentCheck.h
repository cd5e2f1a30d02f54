#pragma once

#include "records/AchieveDesc.h"
#include "records/AppSite.h"
#include "records/FrameDesc.h"
#include "records/GameInfo.h"
#include "records/Group.h"
#include "records/Methodology.h"
#include "records/RelaxSettings.h"

#include <filesystem>
#include <map>
#include <set>
#include <string>
#include <vector>

/// Checks a content set for anything that the application would leave out, replace with a placeholder, or fail on.
class ContentCheck {
public:
    ContentCheck(std::filesystem::path content, std::filesystem::path bundles)
        : content(std::move(content)), bundles(std::move(bundles)) {}

    /// Runs all checks. If the content has faults, throws std::runtime_error with a list of them, one per line.
    void Run();

private:
    void CollectFileNames();
    std::set<std::string> ReadLanguages();
    void ReadTexts();
    void CheckGroups(const std::vector<records::Group>& groups);
    void CheckMethods();
    void CheckTargetFrameStages();
    void CheckSensorInstructions();
    void CheckAchievements();
    void CheckGames();
    void CheckGameDesc(const records::GameInfo& game, const records::GameDesc& desc);
    void CheckRelaxSettings();
    void CheckGameSettings();
    void CheckFirmwareVersions();

    /// Reads a file, and reports its faults. If `completeSection` is set, no value may be missing in this section.
    template <class T>
    T Read(const std::string& name, const char* completeSection = nullptr);
    void AddFault(const std::string& text) { faults.push_back(text); }
    void Expect(bool isRight, const std::string& place, const std::string& problem);
    void ExpectText(const std::string& place, const std::string& key);
    void ExpectFile(const std::string& place, const std::string& name);
    void ExpectUniqueId(const std::string& place, std::set<uint32_t>& ids, uint32_t id);

    const std::filesystem::path content;
    const std::filesystem::path bundles;
    std::vector<std::string> faults;
    std::set<std::string> files;
    std::map<std::string, std::set<std::string>> textKeys; ///< text keys of each language

    records::GroupArray groups;
    records::MethodologyArray methods;
    records::FrameDescArray frames;
    records::AppSiteArray sensorInstructions;
    records::AchieveDescArray achievements;
    records::GameInfoArray games;

    std::set<uint32_t> groupIds;
    std::set<uint32_t> methodIds;
    std::set<uint32_t> sensorInstructionIds;
    std::set<uint32_t> gameIds;
};

/// Checks the files that don't belong to a content set: the minimum versions and the remote settings. Throws
/// std::runtime_error if they are invalid.
void CheckVersionsAndSettings(const std::filesystem::path& folder, const std::string& applicationVersion);
