#include "pilot/Scripts.h"

#include "engine/core/Text.h"
#include "engine/host/Crash.h"
#include "engine/host/Phone.h"
#include "pilot/Pilot.h"

#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <iostream>
#include <system_error>

namespace pilot {

/// False after the first line that does not hold.
static bool RunScript(const Script& script, const std::filesystem::path& assets) {
    engine::ReportCrashes();
    engine::Phone::Get().SetSystemLanguage("English");
    Pilot pilot(assets);
    int number = 0;
    for (auto& line : engine::Split(script.lines, "\n")) {
        ++number;
        try {
            pilot.Run(line);
        } catch (const std::exception& error) {
            std::cerr << script.name << ":" << number << ": " << line << "\n  " << error.what() << "\n";
            return false;
        }
    }
    return true;
}

int RunScripts(const std::vector<Script>& scripts, const std::filesystem::path& assets) {
    for (auto& script : scripts) {
        pid_t process = fork();
        if (process == 0) {
            prctl(PR_SET_PDEATHSIG, SIGKILL);
            std::exit(RunScript(script, assets) ? 0 : 1);
        }
        int status = 0;
        if (process < 0 || waitpid(process, &status, 0) < 0)
            throw std::system_error(errno, std::generic_category(), "The application can't start");
        if (status != 0)
            return WIFEXITED(status) ? WEXITSTATUS(status) : 128 + WTERMSIG(status);
    }
    return 0;
}

} // namespace pilot
