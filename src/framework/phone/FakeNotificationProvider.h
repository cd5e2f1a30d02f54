#pragma once

#include "framework/phone/NotificationProviderBase.h"

namespace framework {

/// Logs each call, but never shows a notification.
class FakeNotificationProvider : public NotificationProviderBase<int> {
public:
    FakeNotificationProvider() { FakeNotificationProvider::Register(); }

    bool RequirePermissionIfNeed() override { return false; }

protected:
    void Register() override { Log("Register]"); }

    int ScheduleSimple(const std::string& title, const std::string& text, int seconds) override {
        Log("ScheduleSimple] " + title + ": " + text + ", timeSec: " + std::to_string(seconds));
        return ++lastId;
    }

    int ScheduleFromData(const Data& data) override {
        Log("ScheduleFromData] " + data.nameKey + ": " + data.textKey +
            ", time: " + data.Utc().Format("g", engine::Culture::Current()) + " (utc)");
        return ++lastId;
    }

    void RemoveScheduled(int id) override { Log("RemoveScheduled] id: " + std::to_string(id)); }
    void RemoveAllScheduled() override { Log("RemoveAllScheduled]"); }

    bool IsIdScheduled(int id) override {
        Log("IsIdScheduled] " + std::to_string(id));
        return false;
    }

private:
    static void Log(const std::string& text) { engine::Log::Info("[FakeNotificationProvider][" + text); }

    int lastId = 0;
};

} // namespace framework
