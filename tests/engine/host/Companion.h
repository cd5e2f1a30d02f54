#pragma once

#include <algorithm>
#include <array>
#include <csignal>
#include <initializer_list>
#include <stdexcept>
#include <string>
#include <vector>

#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

/// Runs a program during a test. The constructor waits for the program's first output, for example the address that the
/// program listens on.
class Companion {
public:
    explicit Companion(std::initializer_list<const char*> words) {
        std::array<int, 2> ends;
        if (pipe(ends.data()) != 0)
            throw std::runtime_error("no pipe");
        std::vector<char*> arguments;
        for (const char* word : words)
            arguments.push_back(const_cast<char*>(word));
        arguments.push_back(nullptr);
        process = fork();
        if (process == 0) {
            prctl(PR_SET_PDEATHSIG, SIGTERM); // ends the program even if the test is killed
            dup2(ends[1], STDOUT_FILENO);
            execvp(arguments[0], arguments.data());
            _exit(1);
        }
        close(ends[1]);
        std::array<char, 200> text{};
        const bool isReady = read(ends[0], text.data(), text.size() - 1) > 0;
        close(ends[0]);
        told = text.data();
        told.resize(std::min(told.size(), told.find('\n')));
        if (isReady)
            return;
        End();
        throw std::runtime_error(std::string(arguments[0]) + " doesn't start");
    }
    ~Companion() { End(); }
    Companion(const Companion&) = delete;
    Companion& operator=(const Companion&) = delete;

    const std::string& FirstLine() const { return told; } ///< first line of the program's output
    void End() {
        if (process == 0)
            return;
        kill(process, SIGTERM);
        waitpid(process, nullptr, 0);
        process = 0;
    }

private:
    pid_t process = 0;
    std::string told;
};
