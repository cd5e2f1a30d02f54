#include "game_host/api/AchieveManager.h"

namespace game_host {

static constexpr int customCounterCount = 10;
static constexpr int idsPerCounter = 100;

static bool IsValidCounter(int customI) {
    return customI >= 0 && customI < customCounterCount;
}

void AchieveManager::Init(List achieveList) {
    achieves = achieveList ? std::move(achieveList) : std::make_shared<List::element_type>();
}

std::vector<records::AchieveState> AchieveManager::Deinit() {
    auto list = std::exchange(achieves, nullptr);
    return list ? std::exchange(*list, {}) : List::element_type();
}

void AchieveManager::AddProgress(int points, int beginId, int endId) {
    for (auto& achieve : *achieves)
        if (achieve.Id >= beginId && achieve.Id <= endId)
            achieve.AddProgress(points);
}

void AchieveManager::AddPoints(int points) {
    if (!achieves)
        return;
    AddProgress(points, 100, 299);
    OnPointsAdded(points);
}

void AchieveManager::AddPositivePoints(int points) {
    if (!achieves)
        return;
    AddProgress(points, 300, 499);
    OnPositivePointsAdded(points);
}

void AchieveManager::AddNegativePoints(int points) {
    if (!achieves)
        return;
    AddProgress(points, 500, 699);
    OnNegativePointsAdded(points);
}

void AchieveManager::AddCustomPoints(int points, int customI) {
    if (!achieves || !IsValidCounter(customI))
        return;
    for (int block : {1000, 2000}) {
        int begin = block + idsPerCounter * customI;
        AddProgress(points, begin, begin + idsPerCounter - 1);
    }
    OnCustomPointsAdded(points, customI);
}

void AchieveManager::SetCustomTriggerPoints(int points, int customI) {
    if (!achieves || !IsValidCounter(customI))
        return;
    int begin = 3000 + idsPerCounter * customI;
    for (auto& achieve : *achieves)
        if (achieve.Id >= begin && achieve.Id < begin + idsPerCounter)
            achieve.SetProgress(points);
    OnCustomTriggerPointsSet(points, customI);
}

} // namespace game_host
