#include "app/Application.h"
#include "engine/host/Crash.h"
#include "engine/host/DataClaim.h"

#include <csignal>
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
    try {
        const bool namesScene = count > 1 && *arguments[1] != '-';
        app::Application application(engine::Host::View::Window,
                                     namesScene ? arguments[1] : app::Application::firstScene);
        application.GetHost().Run();
        return 0;
    } catch (const std::exception& error) {
        std::cerr << "The application can't start: " << error.what() << "\n";
        return 1;
    }
}
