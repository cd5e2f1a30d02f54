#include "app/Application.h"
#include "engine/core/Files.h"
#include "engine/host/Crash.h"
#include "engine/host/DataFolderLock.h"

#include <csignal>
#include <iostream>

/// Makes the application exit cleanly when the terminal that started it is closed.
static void ExitOnTerminalClose() {
    if (std::signal(SIGHUP, [](int) { std::raise(SIGTERM); }) == SIG_IGN)
        std::signal(SIGHUP, SIG_IGN); // keeps ignoring the signal if it was ignored before, for example by nohup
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
    engine::ExitWithoutCleanup(code);
}
