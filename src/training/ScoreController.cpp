#include "training/ScoreController.h"

#include "engine/core/DateTime.h"
#include "engine/core/Format.h"
#include "engine/core/Guid.h"
#include "engine/core/Log.h"
#include "framework/RuntimeAppContext.h"
#include "framework/StatisticUtils.h"
#include "training/ScoreRules.h"

#include <algorithm>
#include <cmath>

namespace training {

using engine::Format;
using engine::Log::Info;
using framework::RuntimeAppContext;
using framework::StatisticUtils;
using records::AchieveType;

void ScoreController::StartGame() {
    needAutomaticSave = true;
    auto& context = RuntimeAppContext::Instance();
    context.CurrentStatistic.reset();
    context.CurrentStatisticChart.reset();
    context.CurrentAdditionalStatisticChart.reset();
    auto methodology = services.content.SelectedMethodology();
    statisticSession = std::make_shared<records::Statistic>();
    statisticSession->id = engine::Guid::New().Text();
    statisticSession->userId = services.store.UserId();
    statisticSession->methodId = methodology ? methodology->id : 0;
    statisticSession->gameId = context.SelectedGameInfoId;
    statisticSession->timeSessionStart = engine::DateTime::LocalNow().Ticks();

    achieveDescList = services.content.Achievements(statisticSession->gameId, statisticSession->methodId);
    context.CurrentGameAchieves = std::make_shared<std::vector<records::AchieveState>>(GetAchieveState());
    ReadScores();
}

void ScoreController::ReadScores() {
    services.store.ReadScoreGameList([self = weak_from_this()](const auto& list) {
        if (auto score = self.lock(); score && !score->scoreGame)
            score->GetScoreItemResult(list);
    });
}

void ScoreController::GetScoreItemResult(const ISessionStore::ScoreList& list) {
    if (!list) {
        Info("[ScoreController] GetScoreItemFail");
        return;
    }
    Info(Format("[ScoreController][GetScoreItemResult] Get ScoreGame list count {0}", list->size()));
    auto& session = *statisticSession;
    auto found = std::ranges::find_if(
        *list, [&](auto& each) { return each.methodId == session.methodId && each.gameId == session.gameId; });
    if (found != list->end()) {
        scoreGame = *found;
    } else {
        scoreGame.emplace();
        scoreGame->id = engine::Guid::New().Text();
        scoreGame->userId = session.userId;
        scoreGame->gameId = session.gameId;
        scoreGame->methodId = session.methodId;
    }
    if (auto offered = RuntimeAppContext::Instance().CurrentGameAchieves; offered && needAutomaticSave)
        AddStoredProgress(*offered);
    if (auto counted = std::exchange(pendingAchieves, {}); !counted.empty()) {
        AddStoredProgress(counted);
        ProcessPackSaveAchieve(counted);
    }
    if (isScoreSavePending) {
        ProcessAchieve();
        SaveScore();
    }
}

/// Adds the stored progress to the game's progress. Needed because the game started from 0 while the stored scores were
/// being read.
void ScoreController::AddStoredProgress(std::vector<records::AchieveState>& counted) const {
    auto states = GetAchieveState();
    for (auto& state : states) {
        auto own = std::ranges::find(counted, state.Id, &records::AchieveState::Id);
        if (own == counted.end() || !own->Updated)
            continue;
        state.Progress += own->Progress;
        state.Updated = true;
    }
    counted = std::move(states);
}

/// Returns the achievement's highest progress before this session.
double ScoreController::HighestStoredProgress(int64_t achieveId) const {
    return scoreGame ? StatisticUtils::GetScoreAchieveTop(scoreGame->gameScoreLst, achieveId).progress : 0;
}

/// If the achievement must be earned in one session, leaves out unfinished progress from earlier sessions.
double ScoreController::ProgressBeforeSession(const records::AchieveDesc& desc) const {
    const double top = HighestStoredProgress(desc.id);
    const bool startsAnew = desc.singleSession && desc.progressMax > 0;
    return startsAnew ? std::floor(top / desc.progressMax) * desc.progressMax : top;
}

std::vector<records::AchieveState> ScoreController::GetAchieveState() const {
    std::vector<records::AchieveState> states;
    for (auto& desc : achieveDescList) {
        if (desc.achieveType != AchieveType::GAME)
            continue;
        const double before = ProgressBeforeSession(desc);
        if (desc.maxCount > 0 && desc.progressMax != 0 && before / desc.progressMax >= desc.maxCount)
            continue;
        records::AchieveState state{int(desc.id), before, desc.maxCount, false, desc.points, desc.progressMax};
        if (desc.singleSession) {
            state.Progress = 0;
            state.MaxCount = std::min(desc.maxCount, 1);
            Info(Format("singleSession (id{0}) reset progress to {1}", state.Id, state.Progress));
        }
        states.push_back(state);
    }
    return states;
}

const records::AchieveDesc* ScoreController::FindDesc(int64_t id, AchieveType type) const {
    auto found =
        std::ranges::find_if(achieveDescList, [&](auto& desc) { return desc.id == id && desc.achieveType == type; });
    return found == achieveDescList.end() ? nullptr : &*found;
}

void ScoreController::ProcessSaveStatistic(const records::StatisticChannel& channel) {
    auto& list = statisticSession->channelList;
    auto newest = channel;
    // `id` is stored, but never read. It is -1 after the first call in a session, and 0 after later calls.
    if (newest.channelId.empty())
        newest.id = std::to_string(int(list.size()) - 1);
    list = {newest};
    ProcessAchieve();
}

void ScoreController::ProcessAchieve() {
    if (!scoreGame || statisticSession->channelList.empty())
        return;
    for (auto& desc : achieveDescList)
        if (desc.achieveType == AchieveType::METHOD && desc.achiveParams)
            ProcessMethodAchieve(desc);
}

static records::ScoreAchieve& FindOrAdd(std::vector<records::ScoreAchieve>& list, int64_t achieveId) {
    auto found = std::ranges::find(list, achieveId, &records::ScoreAchieve::achieveId);
    if (found != list.end())
        return *found;
    auto& added = list.emplace_back();
    added.achieveId = achieveId;
    return added;
}

/// Returns true if the achievement was completed at least once while its progress rose from `before` to `progress`.
static bool IsNewCompletion(double progress, double before, int progressMax) {
    return std::floor(progress / progressMax) > std::floor(before / progressMax);
}

void ScoreController::ProcessMethodAchieve(const records::AchieveDesc& desc) {
    double top = HighestStoredProgress(desc.id);
    if (desc.maxCount >= 1 && top > 0 && top / desc.progressMax >= desc.maxCount)
        return;
    double add = GetProgressMethodCurrentStat(desc, *statisticSession);
    if (add <= 0 && !GetDoneCurrentStat(*desc.achiveParams, *statisticSession))
        return;
    auto& achieve = FindOrAdd(achieveSession, desc.id);
    double counted = FloorProgress(add, desc.maxCount, desc.progressMax);
    if (desc.singleSession)
        achieve.isReady = counted >= desc.progressMax;
    else if (desc.progressMax >= 1)
        achieve.isReady = IsNewCompletion(top + counted, top, desc.progressMax);
    achieve.progress = top + counted;
}

void ScoreController::ProcessPackSaveAchieve(const std::vector<records::AchieveState>& pack) {
    if (pack.empty() || achieveDescList.empty())
        return;
    if (!scoreGame) {
        pendingAchieves = pack;
        return;
    }
    Info(Format("[ScoreController][ProcessPackSaveAchieve] Achieve count in pack = {0}", pack.size()));
    for (auto& state : pack)
        if (auto* desc = state.Updated ? FindDesc(state.Id, AchieveType::GAME) : nullptr)
            ProcessGameAchieve(*desc, state);
}

void ScoreController::ProcessGameAchieve(const records::AchieveDesc& desc, const records::AchieveState& state) {
    auto& achieve = FindOrAdd(achieveGameSession, desc.id);
    const double progress = desc.singleSession ? ProgressBeforeSession(desc) + state.Progress : state.Progress;
    if (achieve.progress == progress)
        return;
    achieve.progress = FloorProgress(progress, desc.maxCount, desc.progressMax);
    if (desc.progressMax < 1)
        achieve.isReady = desc.singleSession;
    else
        achieve.isReady = IsNewCompletion(achieve.progress, HighestStoredProgress(desc.id), desc.progressMax);
    Info(Format("[ScoreController][ProcessPackSaveAchieve] {0} session achieve ready {1} (id = {2} progress = {3})",
                desc.singleSession ? "Single" : "Multi", achieve.isReady, desc.id, achieve.progress));
}

void ScoreController::SaveInterimSession() {
    if (statisticSession->channelList.empty())
        return;
    if (auto counted = RuntimeAppContext::Instance().CurrentGameAchieves)
        ProcessPackSaveAchieve(*counted);
    SaveStatisticsAndScore();
}

void ScoreController::SaveSession() {
    if (!statisticSession || statisticSession->channelList.empty())
        return;
    SaveCharts();
    RuntimeAppContext::Instance().CurrentStatistic = statisticSession;
    SaveStatisticsAndScore();
}

void ScoreController::SaveStatisticsAndScore() {
    statisticSession->timeSessionEnd = engine::DateTime::LocalNow().Ticks();
    services.store.WriteStatisticItem(*statisticSession);
    SaveScore();
}

void ScoreController::SetStatisticChartNormalizeValues(double main, double additional) {
    mainNormalizeValue = main;
    additionalNormalizeValue = additional;
}

struct ChartValuesType {
    records::MinMaxDataType minMaxType = records::MinMaxDataType::NONE;
    records::YValueType yValueType = records::YValueType::ALPHA;
};

/// Returns the quantity that the training method measures, and whether its maximum or minimum is the best result.
static ChartValuesType GetChartValuesType(const std::optional<records::Methodology>& methodology) {
    using enum records::MethodType;
    using enum records::MinMaxDataType;
    using Value = records::YValueType;
    switch (methodology && !methodology->methodTypes.empty() ? methodology->methodTypes.front() : EEG) {
    case EEG_NEURO_ALPHA:
        return {MAX, Value::ALPHA};
    case EEG_NEURO_TBR:
        return {MIN, Value::TBR};
    case EEG_NEURO_A1A2:
        return {MIN, Value::A1A2};
    case EEG_NEURO_A2A1:
        return {MAX, Value::A2A1};
    default:
        return {};
    }
}

static std::shared_ptr<records::StatisticChart> GetStatisticChart(const ValueByTimeSessionBuffer& session,
                                                                  ChartValuesType type, double normalizeValue) {
    auto data = session.GetTimeSessionData(type.minMaxType, type.yValueType, false, normalizeValue);
    if (data.IsEmpty())
        return nullptr;
    return std::make_shared<records::StatisticChart>(records::StatisticChart{engine::Guid::New().Text(), data});
}

void ScoreController::SaveCharts() {
    auto& context = RuntimeAppContext::Instance();
    context.CurrentStatisticChart = GetStatisticChart(
        statisticChartSession, GetChartValuesType(services.content.SelectedMethodology()), mainNormalizeValue);
    context.CurrentAdditionalStatisticChart =
        GetStatisticChart(additionStatisticChartSession, {records::MinMaxDataType::NONE, records::YValueType::EMG},
                          additionalNormalizeValue);
    auto save = [&](const std::shared_ptr<records::StatisticChart>& chart, std::string& id) {
        if (!chart)
            return;
        id = chart->id;
        services.store.WriteStatisticChartItem(*chart);
    };
    save(context.CurrentStatisticChart, statisticSession->chartId);
    save(context.CurrentAdditionalStatisticChart, statisticSession->additionalChartId);
}

static bool FillAchieveList(const std::vector<records::ScoreAchieve>& list, records::ScoreSession& session) {
    bool changed = false;
    for (size_t i = list.size(); i-- > 0;) {
        if (list[i].progress == 0)
            continue;
        auto& added = session.scoreAchieveList.emplace_back(list[i]);
        added.sessionId = session.sessionId;
        changed = true;
        Info(Format("[ScoreController][FillAchieveList] add {0} {1} {2}", added.achieveId, added.sessionId,
                    added.progress));
    }
    return changed;
}

double ScoreController::EarnedAchievementPoints(const records::ScoreSession& session) const {
    double sum = 0;
    for (auto& achieve : session.scoreAchieveList) {
        auto desc = std::ranges::find(achieveDescList, achieve.achieveId, &records::AchieveDesc::id);
        if (desc == achieveDescList.end())
            continue;
        auto points = [&](double progress) {
            return CalcPoints(progress, desc->progressMax, desc->points, desc->maxCount);
        };
        double before = HighestStoredProgress(desc->id);
        sum += points(achieve.progress) - (before > 0 ? points(before) : 0);
    }
    return std::max(sum, 0.0);
}

/// Stores the score. Always starts from the score before the session, so that repeated calls don't count the session
/// twice.
void ScoreController::SaveScore() {
    if (!scoreGame) {
        isScoreSavePending = true;
        return ReadScores(); // retry, because the first attempt may have failed
    }
    auto& statistic = *statisticSession;
    auto score = *scoreGame;
    auto& session = score.gameScoreLst.emplace_back();
    session.sessionId = statistic.id;
    auto fill = [&](auto& list, const char* name) {
        bool changed = FillAchieveList(list, session);
        Info(Format("[ScoreController][SaveScore] {0} = {1}, gameScoreLst count = {2}, sessionId = {3}", name, changed,
                    session.scoreAchieveList.size(), session.sessionId));
        return changed;
    };
    bool changed = fill(achieveSession, "hasChangeSession");
    changed |= fill(achieveGameSession, "hasChangeGame");

    if (statistic.timeSession() > 0) {
        score.bestScore = std::max(statistic.scoreGreen(), score.bestScore);
        score.gameTime += statistic.timeSession();
        session.statPoints = CalcStatPoints(statistic);
        session.userPoints = EarnedAchievementPoints(session);
        score.userPointsCommon = std::max(score.userPointsCommon, 0.0) + session.userPoints;
        score.statPointsCommon += double(session.statPoints);
        ++score.gameCount;
    } else if (!changed) {
        return;
    }
    services.store.WriteScoreGameItem(score);
    Info("[ScoreController][SaveScore] Save score: " + score.id);
}

} // namespace training
