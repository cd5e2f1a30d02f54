#include "app/Application.h"
#include "engine/core/Files.h"

#include <unistd.h>

#include <ctime>
#include <iostream>

/// first_picture FOLDER: runs the application until its first frame is drawn, and prints the CPU time of the main
/// thread in milliseconds. FOLDER is the application's data folder.
int main(int, char** arguments) {
    engine::SetDataFolder(arguments[1]);
    app::Application application(engine::Host::View::Hidden, app::Application::firstScene);
    application.GetHost().RunFrame();
    application.GetHost().TakeScreenshot();
    timespec work;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &work);
    std::cout << double(work.tv_sec) * 1e3 + double(work.tv_nsec) / 1e6 << std::endl;
    _exit(0);
}
