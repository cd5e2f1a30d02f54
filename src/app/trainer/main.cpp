#include "app/Application.h"
#include "engine/host/Crash.h"
#include "engine/host/DataClaim.h"

#include <csignal>
#include <iostream>

/// A terminal that is closed takes the application along, which then ends as when its window is closed.
static void EndWithTerminal() {
    if (std::signal(SIGHUP, [](int) { std::raise(SIGTERM); }) == SIG_IGN)
        std::signal(SIGHUP, SIG_IGN); // the person wants it to stay
}

/// trainer [SCENE] [-User FOLDER]: another scene in place of the first one; a folder for the games' saves.
int main(int count, char** arguments) {
    engine::ReportCrashes();
    EndWithTerminal();
    if (!engine::ClaimDataFolder()) {
        std::cout << "The application is already open: its window comes forward.\n";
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
