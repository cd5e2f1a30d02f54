#include "cloud/content/GameCatalogue.h"

#include "cloud/content/EscapedText.h"
#include "engine/core/Json.h"
#include "engine/core/Log.h"

#include <algorithm>
#include <limits>
#include <optional>

namespace cloud {

namespace {

void UnescapeGameDescTexts(records::GameDesc& desc) {
    try {
        for (auto& localization : desc.localization) {
            localization.calibration = Unescape(localization.calibration);
            for (std::string& request : localization.calibrationRequests)
                request = Unescape(request);
        }
    } catch (const std::exception& error) {
        engine::Log::Error(std::string("[ContentDataManager][LoadGameInfoEntryList] Unescape gameDesc texts error: ") +
                           error.what());
    }
}

std::optional<std::string> HashOf(const std::string& bundle, const std::vector<records::AssetBundleMetadata>& list) {
    const auto found = std::ranges::find(list, bundle, &records::AssetBundleMetadata::assetBundleName);
    return found == list.end() ? std::nullopt : std::optional(found->hash);
}

} // namespace

GameCatalogue GameCatalogue::Read(const std::string& text, const std::vector<records::AssetBundleMetadata>& cached,
                                  const std::vector<records::AssetBundleMetadata>& offered) {
    auto file = engine::ParseJson<records::GameInfoArray>(text);
    GameCatalogue read;
    for (const auto& level : file.frameInTensionLevels)
        read.multipliersByLevel.insert_or_assign(level.level, level.value);
    for (records::GameInfo& info : file.gameInfos) {
        std::ranges::for_each(info.descs, UnescapeGameDescTexts);
        const auto game = std::make_shared<const records::GameInfo>(std::move(info));
        const records::GameInfoState state = StateOf(game->contentBundle, cached, offered);
        for (const records::GameDesc& desc : game->descs)
            read.entries.try_emplace(desc.methodId)
                .first->second.push_back({state, std::shared_ptr<const records::GameDesc>(game, &desc), game});
        if (!game->descs.empty())
            read.raw.try_emplace(game->contentBundle.substr(0, game->contentBundle.find('_')),
                                 records::GameInfoRaw{game, state});
    }
    return read;
}

double GameCatalogue::GetGameMultiplierLevelsFor(records::EDifficultyLevel level) const {
    const auto found = multipliersByLevel.find(level);
    return found == multipliersByLevel.end() ? std::numeric_limits<double>::quiet_NaN() : found->second;
}

records::GameInfoState GameCatalogue::StateOf(const std::string& contentBundle,
                                              const std::vector<records::AssetBundleMetadata>& cached,
                                              const std::vector<records::AssetBundleMetadata>& offered) {
    const auto isSame = [&](const char* variant) {
        return HashOf(contentBundle + variant, cached) == HashOf(contentBundle + variant, offered);
    };
    if (!HashOf(contentBundle + ".map", cached) || !HashOf(contentBundle + ".map", offered))
        return records::GameInfoState::NotInstalled;
    return isSame(".map") && isSame(".assets") ? records::GameInfoState::Installed : records::GameInfoState::NeedUpdate;
}

} // namespace cloud
