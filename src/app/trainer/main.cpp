#include "app/Application.h"
#include "engine/host/Crash.h"
#include "engine/host/DataClaim.h"

#include <csignal>
#include <iostream>

/// Makes the application exit cleanly when the terminal that started it is closed.
static void EndWithTerminal() {
    if (std::signal(SIGHUP, [](int) { std::raise(SIGTERM); }) == SIG_IGN)
        std::signal(SIGHUP, SIG_IGN); // keeps ignoring the signal if it was ignored before, for example by nohup
}

/// Usage: trainer [SCENE] [-User FOLDER]. Starts with SCENE instead of the default scene. If FOLDER is given, games
/// store their progress there.
int main(int count, char** arguments) {
    engine::ReportCrashes();
    EndWithTerminal();
    if (!engine::ClaimDataFolder()) {
        std::cout << "The application is already running, so its window is raised.\n";
        return 0;
    }
    int code = 0;
    try {
        const bool namesScene = count > 1 && *arguments[1] != '-';
        app::Application application(engine::Host::View::Window,
                                     namesScene ? arguments[1] : app::Application::firstScene);
        application.GetHost().Run();
    } catch (const std::exception& error) {
        std::cerr << "The application can't start: " << error.what() << "\n";
        code = 1;
    }
    engine::EndProcess(code);
}
