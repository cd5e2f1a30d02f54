#include "Monitor.h"

#include "engine/core/Eventually.h"
#include "engine/core/Files.h"
#include "engine/host/Companion.h"

#include <gtest/gtest.h>

#include <cstdio>
#include <cstdlib>
#include <cstring>

namespace {

/// Runs the application in its own process.
class Trainer {
public:
    /// Starts the application. Its window opens on the X server with this name, such as ":1". If the name is empty, the
    /// application runs without a window.
    explicit Trainer(const std::string& server, std::vector<const char*> arguments = {}) {
        arguments.insert(arguments.begin(), "trainer");
        arguments.push_back(nullptr);
        std::array<int, 2> ends;
        if (pipe(ends.data()) != 0)
            throw std::runtime_error("no pipe");
        process = fork();
        if (process == 0) {
            prctl(PR_SET_PDEATHSIG, SIGKILL);
            std::signal(SIGHUP, SIG_DFL); // under nohup, the application would otherwise ignore SIGHUP
            dup2(ends[1], STDERR_FILENO);
            unsetenv("WAYLAND_DISPLAY");
            unsetenv("SDL_VIDEODRIVER");
            server.empty() ? unsetenv("DISPLAY") : setenv("DISPLAY", server.c_str(), 1);
            execv(BUILD_FOLDER "/bin/trainer", const_cast<char**>(arguments.data()));
            _exit(1);
        }
        close(ends[1]);
        log = fdopen(ends[0], "r");
    }
    ~Trainer() {
        if (process != 0)
            End(SIGKILL);
        fclose(log);
    }
    Trainer(const Trainer&) = delete;
    Trainer& operator=(const Trainer&) = delete;

    /// Waits until the application prints a line with this text. Returns false if the application exits without
    /// printing it.
    bool Prints(const char* text) {
        std::array<char, 500> line{};
        while (fgets(line.data(), int(line.size()), log))
            if (strstr(line.data(), text))
                return true;
        return false;
    }

    /// Sends the signal, and returns the process's waitpid() status: 0 if the application has exited normally.
    int End(int signal) {
        int status = 0;
        kill(process, signal);
        waitpid(std::exchange(process, 0), &status, 0);
        return status;
    }

private:
    pid_t process = 0;
    FILE* log = nullptr;
};

} // namespace

/// Closing the terminal must end the application normally, so that the current training session is saved.
TEST(TrainerTest, ClosingTheTerminalEndsTheApplication) {
    Trainer trainer("");
    EXPECT_TRUE(trainer.Prints("runs without one"));
    EXPECT_EQ(trainer.End(SIGHUP), 0);
}

TEST(TrainerTest, ReadOnlyBackupOfTheDataBecomesWritable) {
    using std::filesystem::perms;
    const auto folder = engine::DataFolder();
    engine::MakeFolder(folder);
    permissions(folder, perms::owner_read | perms::owner_exec);
    Trainer trainer("");
    EXPECT_TRUE(trainer.Prints("runs without one"));
    EXPECT_EQ(status(folder).permissions(), perms::owner_all);
}

/// A monitor that is switched off counts as disconnected. The window must appear when a monitor is switched on.
TEST(TrainerTest, StartWithoutMonitorShowsTheWindowLater) {
    const Companion screen{"Xvfb", "-displayfd", "1", "-noreset", "-screen", "0", "1280x800x24"};
    const std::string server = ":" + screen.FirstLine();
    SwitchMonitor(server, false);
    Trainer trainer(server);
    ASSERT_TRUE(trainer.Prints("waits for one"));
    SwitchMonitor(server, true);
    EXPECT_TRUE(Eventually([&] { return HasOpenWindow(server); }));
    EXPECT_EQ(trainer.End(SIGTERM), 0);
}

TEST(TrainerTest, WrongArgumentsPrintTheUsage) {
    const char* usage = "Usage: trainer [SCENE] [-User FOLDER]";
    const std::pair<std::vector<const char*>, const char*> cases[] = {
        {{"--help"}, usage},
        {{"Games", "-h"}, usage},
        {{"-User"}, usage},
        {{"-User", "progress", "Nowhere"}, "scenes/Nowhere.scene.xml: not found"},
    };
    for (const auto& [arguments, output] : cases) {
        Trainer trainer("", arguments);
        EXPECT_TRUE(trainer.Prints(output)) << arguments.back();
        EXPECT_NE(trainer.End(0), 0) << arguments.back();
    }
}
