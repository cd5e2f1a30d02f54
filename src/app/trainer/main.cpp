#include "app/Application.h"
#include "backend/mail/Outbox.h"
#include "engine/core/Files.h"
#include "engine/host/Crash.h"
#include "engine/host/DataFolderLock.h"

#include <chrono>
#include <csignal>
#include <iostream>
#include <thread>

/// Makes the application exit cleanly when the terminal that started it is closed.
static void ExitOnTerminalClose() {
    if (std::signal(SIGHUP, [](int) { std::raise(SIGTERM); }) == SIG_IGN)
        std::signal(SIGHUP, SIG_IGN); // keeps ignoring the signal if it was ignored before, for example by nohup
}

/// Waits for e-mails that are still being sent, because the user was told that they were sent. In the meantime, the
/// application can be started again, and Ctrl+C or the end of the desktop session ends this process.
static void FinishSendingMails() {
    using namespace std::chrono;
    if (!backend::Outbox::IsSending())
        return;
    engine::UnlockDataFolder();
    for (int signal : {SIGINT, SIGTERM}) // SDL may still handle them
        std::signal(signal, SIG_DFL);
    std::cout << "An e-mail is still being sent. This may take a minute." << std::endl;
    const auto limit = steady_clock::now() + minutes(1);
    while (backend::Outbox::IsSending() && steady_clock::now() < limit)
        std::this_thread::sleep_for(milliseconds(50));
}

/// trainer [SCENE] [-User FOLDER]: starts with SCENE instead of the default scene. If FOLDER is given, games store
/// their progress there.
int main(int count, char** arguments) {
    std::vector<std::string> words(arguments + 1, arguments + count);
    engine::ExtractFolderOption(words, "-User"); // SavesManager reads this option
    if (words.size() > 1 || (!words.empty() && words[0].starts_with('-'))) {
        std::cerr << "Usage: trainer [SCENE] [-User FOLDER]\n";
        return 2;
    }
    engine::InstallCrashHandlers();
    ExitOnTerminalClose();
    engine::PrepareDataFolder();
    if (!engine::TryLockDataFolder()) {
        if (engine::RequestWindowActivation()) {
            std::cout << "The application is already running, so its window is raised. To use a new version, close it "
                         "first.\n";
            return 0;
        }
        std::cerr << "The application is already running on another machine or in a container, with the same data in "
                  << engine::DataFolder().string() << ". Please close it there, then try again.\n";
        return 1;
    }
    int code = 0;
    try {
        app::Application application(engine::Host::View::Window,
                                     words.empty() ? app::Application::firstScene : words[0]);
        application.GetHost().Run();
    } catch (const std::exception& error) {
        std::cerr << "The application can't start: " << error.what() << "\n";
        code = 1;
    }
    FinishSendingMails();
    engine::ExitWithoutCleanup(code);
}
