#pragma once

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "framework/phone/INotificationProvider.h"

#include <algorithm>
#include <map>

namespace framework {

/// Stores the scheduled reminders and their ids. Subclasses implement the scheduling, and call Register() in their
/// constructors. TId is the integer type of the ids.
template <class TId>
class NotificationProviderBase : public INotificationProvider {
public:
    using Data = records::NotificationData;

    std::vector<Data> GetNotifications() const final {
        std::vector<Data> all;
        for (const auto& [id, data] : scheduled)
            all.push_back(data);
        return all;
    }

    bool TestScheduled(const std::string& titleKey, const std::string& textKey) final {
        constexpr int seconds = 60;
        const TId id = ScheduleSimple(titleKey, textKey, seconds);
        CacheScheduled(id, Data(titleKey, textKey, UtcNow().AddSeconds(seconds)));
        return true;
    }

    bool SetScheduledWeek(const std::string& title, const std::string& text, int hour, int minute,
                          std::span<const int> days, bool isRepeated) final {
        RemoveAll();
        for (int day : days)
            SetScheduledDayOnWeek(title, text, day, hour, minute, isRepeated);
        return true;
    }

    bool SetScheduledDayOnWeek(const std::string& titleKey, const std::string& textKey, int weekDay, int hours,
                               int minutes, bool isRepeated) final {
        const engine::DateTime now = engine::DateTime::LocalNow();
        engine::DateTime first = now.Date().AddHours(hours).AddMinutes(minutes);
        const int daysAhead = (weekDay - now.DayOfWeek() + 7) % 7;
        first = first.AddDays(daysAhead == 0 && now > first ? 7 : daysAhead);
        const auto type = isRepeated ? records::ENotificationType::REPEAT_WEEK : records::ENotificationType::ONCE;
        AddScheduledWithCache(Data(titleKey, textKey, type, first.ToUtc()));
        return true;
    }

    bool SetScheduleDayOnWeek(const Data& data) final {
        AddScheduledWithCache(data);
        return true;
    }

    void RemoveAll() final {
        RemoveAllScheduled();
        scheduled.clear();
    }

    void RemoveAt(const Data& data) final {
        const auto found = std::ranges::find(scheduled, data, [](const auto& entry) { return entry.second; });
        if (found == scheduled.end())
            return;
        const TId id = found->first;
        scheduled.erase(found);
        RemoveScheduled(id);
    }

    std::vector<records::NotificationCacheData> Serialize() const final {
        engine::Log::Info("[NotificationProviderBase][Serialize]");
        std::vector<records::NotificationCacheData> items;
        for (const auto& [id, data] : scheduled)
            items.push_back({id, data});
        return items;
    }

    void Deserialize(std::span<const records::NotificationCacheData> items) final {
        engine::Log::Info("[NotificationProviderBase][Deserialize]");
        for (const auto& item : items) {
            if (IsIdScheduled(item.id)) {
                CacheScheduled(item.id, item.data);
                continue;
            }
            engine::Log::Info("[NotificationProviderBase][Deserialize] '" + std::to_string(item.id) +
                              "' not scheduled, add from serialized data");
            AddScheduledWithCache(item.data);
        }
    }

protected:
    virtual void Register() = 0;
    virtual TId ScheduleSimple(const std::string& title, const std::string& text, int seconds) = 0;
    virtual TId ScheduleFromData(const Data& data) = 0;
    virtual void RemoveScheduled(TId id) = 0;
    virtual void RemoveAllScheduled() = 0;
    virtual bool IsIdScheduled(TId id) = 0;

    static engine::DateTime UtcNow() { return engine::DateTime::FromUnixMs(engine::Clock::Get().UnixMilliseconds()); }

private:
    void AddScheduledWithCache(const Data& data) { CacheScheduled(ScheduleFromData(data), data); }
    void CacheScheduled(TId id, const Data& data) { scheduled.insert_or_assign(id, data); }

    std::map<TId, Data> scheduled;
};

} // namespace framework
