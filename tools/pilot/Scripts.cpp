#include "pilot/Scripts.h"

#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/host/Crash.h"
#include "pilot/Pilot.h"

#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <csignal>
#include <iostream>
#include <system_error>

namespace pilot {

/// Throws if the application has logged a fault since the last call. Ignores faults that start with "[", because they
/// have an external cause, such as a lost sensor or a full disk.
static void ThrowIfFaultLogged(const engine::LogCapture& log, size_t& checkedCount) {
    const auto entries = log.Entries();
    const auto fault = std::find_if(entries.begin() + std::ptrdiff_t(checkedCount), entries.end(), [](auto& entry) {
        return entry.level == engine::LogLevel::Fault && !entry.text.starts_with("[");
    });
    checkedCount = entries.size();
    if (fault != entries.end())
        throw std::runtime_error("the application logged a fault: " + fault->text);
}

/// Runs a script. Returns false after the first line that fails.
static bool RunScript(const Script& script, const std::filesystem::path& assets) {
    engine::InstallCrashHandlers();
    const engine::LogCapture log;
    size_t checkedCount = 0;
    Pilot pilot(assets);
    int number = 0;
    for (auto& line : engine::Split(script.lines, "\n")) {
        ++number;
        try {
            pilot.Run(line);
            ThrowIfFaultLogged(log, checkedCount);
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
            engine::ExitWithoutCleanup(RunScript(script, assets) ? 0 : 1);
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
