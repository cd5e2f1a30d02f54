#pragma once

namespace engine {

/// Makes the program print its call stack to stderr if it crashes.
void InstallCrashHandlers();

/// Ends the process without destroying static objects, because background threads may still use them, for example to
/// draw. In sanitiser builds, exits normally instead, because the sanitisers complete their reports on exit.
[[noreturn]] void ExitWithoutCleanup(int code);

} // namespace engine
