#include <gtest/gtest.h>

#include <sys/wait.h>
#include <unistd.h>

#include <array>
#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <cstring>

/// Closing the terminal ends the application like closing its window does, so a running training is stored.
TEST(TrainerTest, ATerminalThatIsClosedEndsTheApplication) {
    std::array<int, 2> ends;
    ASSERT_EQ(pipe(ends.data()), 0);
    const pid_t trainer = fork();
    if (trainer == 0) {
        std::signal(SIGHUP, SIG_DFL); // nohup would make the application ignore it too
        dup2(ends[1], STDERR_FILENO);
        unsetenv("DISPLAY");
        unsetenv("WAYLAND_DISPLAY");
        execl(BUILD_FOLDER "/bin/trainer", "trainer", nullptr);
        _exit(1);
    }
    close(ends[1]);
    FILE* log = fdopen(ends[0], "r");
    std::array<char, 500> line{};
    while (fgets(line.data(), int(line.size()), log) && !strstr(line.data(), "runs unseen")) {
    }
    kill(trainer, SIGHUP);
    int status = 0;
    waitpid(trainer, &status, 0);
    fclose(log);
    EXPECT_TRUE(WIFEXITED(status) && WEXITSTATUS(status) == 0) << status;
}
