#include "app/Application.h"
#include "engine/host/Crash.h"
#include "engine/host/DataClaim.h"

#include <iostream>

/// trainer [SCENE] [-User FOLDER]: another scene in place of the first one; a folder for the games' saves.
int main(int count, char** arguments) {
    engine::ReportCrashes();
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
