#include "engine/host/Crash.h"

#include "engine/core/Log.h"

#include <execinfo.h>
#include <unistd.h>

#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <exception>

namespace engine {

/// Prints a message and the call stack. Safe inside a signal handler, because InstallCrashHandlers() has already called
/// backtrace(), whose first call loads a library.
static void PrintCallStack(const char* what) {
    void* calls[64];
    [[maybe_unused]] auto written = write(STDERR_FILENO, what, strlen(what));
    backtrace_symbols_fd(calls, backtrace(calls, 64), STDERR_FILENO);
}

static void OnSignal(int signal) {
    PrintCallStack(signal == SIGABRT ? "The application was aborted:\n" : "The application crashed:\n");
    std::signal(signal, SIG_DFL);
    std::raise(signal);
}

void InstallCrashHandlers() {
    void* warmUp[1]; // the first backtrace() loads a library, which isn't safe inside a signal handler
    backtrace(warmUp, 1);
    for (int signal : {SIGSEGV, SIGBUS, SIGFPE, SIGILL, SIGABRT})
        std::signal(signal, OnSignal);
    std::set_terminate([] {
        if (std::current_exception())
            Log::Fault("Uncaught exception: " + ErrorText());
        std::abort();
    });
}

void ExitWithoutCleanup(int code) {
#if defined(__SANITIZE_ADDRESS__) || defined(__SANITIZE_THREAD__)
    std::exit(code);
#endif
    std::fflush(nullptr);
    std::_Exit(code);
}

} // namespace engine
