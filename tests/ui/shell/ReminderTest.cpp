#include "ShellFixture.h"

#include "engine/core/TimeZone.h"
#include "framework/phone/INotificationProvider.h"
#include "ui/shell/navigation/BiofeedbackUISignals.h"
#include "ui/shell/profile/ProfileScreen.h"
#include "ui/shell/profile/ReminderSchedule.h"

using namespace ui::shell;

TEST_F(ShellTest, RemindersSurviveRestartButNotSignOut) {
    const TimeZone east("JST-9"); // in this time zone, 7:35 is on the previous day in UTC
    constexpr auto permission = "android.permission.POST_NOTIFICATIONS";
    engine::Phone::Get().SetPermission(permission, false);
    auto open = [] {
        ShowReminderSchedule();
        RunFrames(30);
        return PopupDialog::Instance();
    };
    Start();
    auto* dialog = open();
    EXPECT_TRUE(dialog->GetObject().GetInSubtree<ToggledLabelListSelector>()->SelectedItemsI().empty());
    dialog->SetSchedule(7, 35, {1, 4});
    dialog->OnOneBtnClick();
    EXPECT_TRUE(engine::Phone::Get().HasPermission(permission)) << "the application must request the permission";

    engine::World::Get().UnloadAll();
    Start();
    dialog = open();
    EXPECT_EQ(dialog->GetObject().GetInSubtree<ToggledLabelListSelector>()->SelectedItemsI(), (std::vector<int>{1, 4}));
    auto& time = *dialog->GetObject().GetInSubtree<TimeCompoundPicker>();
    EXPECT_EQ(time.Hour() * 60 + time.Minute(), 7 * 60 + 35);

    dialog->Hide();
    for (auto* signal : {"WS_WelcomeToMethodSelectButtonPressed", "MSS_ProfileButtonPressed"}) {
        BiofeedbackUISignals::Find(signal)->Raise();
        RunFrames(30);
    }
    engine::World::Get().Find<ProfileScreen>()->OnLogoutPressed();
    dialog->OnRightClick();
    EXPECT_TRUE(framework::INotificationProvider::Current->GetNotifications().empty())
        << "signing out must remove the user's reminders";
}
