#include "app/Application.h"
#include "engine/host/Crash.h"
#include "engine/host/DataClaim.h"

#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <iostream>

/// Ends the application properly when its terminal is closed, as if its window had been closed.
static void EndWithTerminal() {
    if (std::signal(SIGHUP, [](int) { std::raise(SIGTERM); }) == SIG_IGN)
        std::signal(SIGHUP, SIG_IGN); // keeps ignoring the signal if it was ignored before, for example by nohup
}

/// Usage: trainer [SCENE] [-User FOLDER]. SCENE replaces the first scene. Games keep their saves in FOLDER.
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
    // Returning would free static objects and libraries while background threads still use them, for example to draw.
    std::fflush(nullptr);
    std::_Exit(code);
}
