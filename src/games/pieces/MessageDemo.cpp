#include "games/pieces/MessageDemo.h"

namespace games::pieces {

using game_host::CoroutineSystemWaitForSeconds;
using game_host::GameRoutine;

void MessageDemo::OnGameEntered() {
    flashing->Show("FlashingText");
    progress->Hide();
    messages.emplace(Managers().CoroutineSystem());
    messages->AddAction([this] { error->Show("ErrorDialog", "Try again, or leave", {}, {}); });
    messages->AddRoutine([this] { return Wait(); });
    messages->AddAction([this] {
        error->Hide();
        warning->Show("WarningDialog", "Something to know", {});
    });
    messages->AddRoutine([this] { return Wait(); });
    messages->AddAction([this] {
        warning->Hide();
        download->Show({}, {});
    });
    messages->AddRoutine([this] { return Load(); });
    messages->AddAction([this] { download->Hide(); });
    messages->OnEnd.Add({this, [this] { messages->StartExecute(); }});
    messages->StartExecute();
}

GameRoutine MessageDemo::Wait() {
    co_await CoroutineSystemWaitForSeconds(showTime);
}

GameRoutine MessageDemo::Load() {
    constexpr int parts = 8;
    progress->Show();
    for (int done = 0; done <= parts; ++done) {
        progress->UpdateDownloadProgress(float(done) / parts, "");
        co_await CoroutineSystemWaitForSeconds(showTime / parts);
    }
    progress->Hide();
}

} // namespace games::pieces
