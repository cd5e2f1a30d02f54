#include "framework/IUserDialogs.h"

#include "engine/core/Log.h"

namespace framework {

namespace {

class LoggingUserDialogs : public IUserDialogs {
public:
    void ShowYesNoDialog(const Text& title, const Text& msg, engine::Callback<>, engine::Callback<>, bool,
                         std::optional<engine::Color>) override {
        engine::Log::Warning("[IUserDialogs] Dialog not shown, because the UI isn't set up: " + title + ": " + msg);
    }
    void ShowOneButtonsDialog(const Text& title, const Text& msg, const Text&, engine::Callback<>,
                              const DialogOptions&) override {
        engine::Log::Warning("[IUserDialogs] Dialog not shown, because the UI isn't set up: " + title + ": " + msg);
    }
    void ShowToast(ToastMsgType, const std::string& msg, float) override {
        engine::Log::Warning("[IUserDialogs] Toast not shown, because the UI isn't set up: " + msg);
    }
};

std::shared_ptr<IUserDialogs>& Current() {
    static std::shared_ptr<IUserDialogs> current = std::make_shared<LoggingUserDialogs>();
    return current;
}

} // namespace

IUserDialogs& IUserDialogs::Get() {
    return *Current();
}

void IUserDialogs::Set(std::shared_ptr<IUserDialogs> dialogs) {
    Current() = dialogs ? std::move(dialogs) : std::make_shared<LoggingUserDialogs>();
}

} // namespace framework
