#include "DialogFixture.h"

namespace ui::shell {

static const std::string message[] = {"The phone can’t find your headband. Switch it on and keep it within two metres.",
                                      "Телефон не находит вашу повязку. Включите её и держите не дальше двух метров."};
static const std::string title[] = {"No headband found", "Повязка не найдена"};
static const std::vector<PopupDialog::Text> days[] = {
    {"Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday", "Sunday"},
    {"Понедельник", "Вторник", "Среда", "Четверг", "Пятница", "Суббота", "Воскресенье"}};

void DialogTest::TakeAll(const std::string& language, glm::ivec2 pixels, int notch) {
    const bool russian = language == "Russian";
    engine::Phone::Get().SetResolution(pixels);
    engine::Phone::Get().SetNotchHeight(notch);
    engine::Phone::Get().SetSystemLanguage(language);
    framework::SLocalizationManager::Instance().Init();
    display->SetResolution(pixels);
    auto take = [&](const std::string& name) { Take("Dialog-" + name + "-" + language); };
    Load();
    const std::string &text = message[russian], &head = title[russian];
    const std::string twice = text + " " + text + " " + text;

    Popup().ShowQuitDialog({});
    take("quit");
    Popup().ShowTwoButtonsDialog(head + " " + head, twice, GetString("btn_cancel") + " " + GetString("btn_cancel"), {},
                                 GetString("btn_dev_search_repeat") + " " + GetString("btn_dev_search_repeat"), {});
    take("long");
    Popup().ShowOneButtonsDialog(head, text, GetString("btn_ok"));
    take("one");
    Popup().ShowNoButtonsDialog(head, text);
    take("none");
    Popup().ShowRenameDialog(russian ? "Ваше имя" : "Your name", russian ? "Имя" : "Name", "", "Анна", {});
    take("rename");
    Popup().ShowSetTimeDialog(russian ? "Время игры" : "Playing time", russian ? "минут" : "minutes", 2, 15, {});
    take("time");
    Popup().ShowNotifyScheduleDialog(russian ? "Напоминание" : "Reminder", russian ? "Время" : "Time",
                                     russian ? "Дни" : "Days", days[russian], {});
    RunFrames(30);
    Tap("days/1");
    take("schedule");
    Popup().Hide();

    auto& toast = *ToastDialog::Instance();
    toast.Show(framework::ToastMsgType::Error, text, 0);
    toast.OnNetworkFailover(GetString("error_wait_network"), "", {});
    take("toast-error");
    toast.HideMsgAndProgress();
    RunFrames(30);
    toast.Show(framework::ToastMsgType::Info, twice, 0);
    toast.ShowClientNeedUpdate();
    take("toast-long");
    toast.HideMsgAndProgress();
    RunFrames(30);
    toast.InitProgress({1 << 20}, {"a"}, 1 << 20, true);
    toast.OnProgressSecond("a", 0.4f);
    take("toast-progress");
    toast.HideMsgAndProgress();
    RunFrames(30);
}

} // namespace ui::shell
