#include "ContentFixture.h"

#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <thread>

namespace {

/// Runs `work` in a child process. Succeeds() waits until the process ends, and returns true if `work` returned true.
struct Process {
    explicit Process(const std::function<bool()>& work) : id(fork()) {
        if (id == 0)
            _exit(work() ? 0 : 1);
    }
    bool Succeeds() const {
        int status = 0;
        waitpid(id, &status, 0);
        return WIFEXITED(status) && WEXITSTATUS(status) == 0;
    }

    const pid_t id;
};

/// Googletest runs suites named *DeathTest before all others. These tests fork, which is unsafe once there are other
/// threads.
using ContentDeathTest = ContentFixture;

} // namespace

/// Kills processes at different moments while they share a data folder. The next start must still load the whole
/// catalogue.
TEST_F(ContentDeathTest, CatalogueIsCompleteAfterKilledAndParallelStarts) {
    std::vector<Files> releases;
    for (int size = 2; size <= 3; ++size) {
        releases.push_back(SmallContent());
        releases.back()["a/calm.png"] = Png(size);
        releases.back()["achieve.json"] = "{\"achieveDescs\":[{\"id\":" + std::to_string(size) + "}]}";
    }
    const auto loadsWhole = [&](size_t release) {
        Publish(releases[release]);
        Start();
        if (!Loads())
            return false;
        const engine::LifetimeTracked screen;
        const int size = int(release) + 2;
        return Content().AchieveDescsList()[0].id == uint32_t(size) &&
               Content().LoadRawFileTexture(screen, "a/calm.png")->Width() == size;
    };
    for (int round = 0; round < 25; ++round) {
        const Process killed([&] {
            for (size_t i = 0;; ++i)
                loadsWhole(i % 2);
            return true;
        });
        std::this_thread::sleep_for(std::chrono::milliseconds(10 + round * 7));
        kill(killed.id, SIGKILL);
        killed.Succeeds();
        const Process one([&] { return loadsWhole(0); });
        const Process other([&] { return loadsWhole(0); });
        ASSERT_TRUE(one.Succeeds() && other.Succeeds()) << "round " << round;
        const Process last([&] { return loadsWhole(1); });
        ASSERT_TRUE(last.Succeeds()) << "round " << round;
    }
}
