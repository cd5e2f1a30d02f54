#pragma once

#include "backend/EmbeddedBackend.h"
#include "engine/display/Display.h"
#include "records/ScoreGame.h"
#include "records/Statistic.h"
#include "ui/shell/ShellFixture.h"
#include "widgets/Seen.h"

namespace ui::training {

/// Runs the application with its own backend. Call SignIn() for a signed-in user, then Train() for stored sessions.
struct ProgressTest : shell::ShellTest {
    ProgressTest();
    ~ProgressTest() override;

    void SignIn(); ///< creates an account, and opens the page of the first training method
    void Train(int sessions); ///< stores sessions of the first training method, with slowly improving results

    /// Raises the UI signals in order. After each signal, waits for the screen that it opens.
    static void GoTo(std::initializer_list<const char*> signals);
    static void OpenStatistics(); ///< opens the statistics, and waits until they are loaded
    /// Runs frames. Unlike TestWorld::RunFrames(), doesn't wait for background work, so that tests can check the UI
    /// during a download.
    static void RunFrames(int count);
    static bool WaitUntil(const std::function<bool()>& holds);

    /// Searches the current screen and the dialogs for an object whose path ends with `path`. Throws if there is none.
    static engine::Object& At(const std::string& path);
    static std::string TextAt(const std::string& path);
    static bool ShowsAt(const std::string& path) { return At(path).IsActiveInHierarchy(); }
    static std::string SeenAt(const std::string& path) { return widgets::SeenInSubtree(At(path)); }
    static void Tap(const std::string& path);
    static void Drag(const std::string& path, float across); ///< drags horizontally by `across` pixels

    void SetPhone(const std::string& language, glm::ivec2 pixels, int notch);
    void Take(const std::string& name); ///< saves a screenshot in the build folder

    std::vector<records::Statistic> stored;
    records::ScoreGame score;

private:
    static glm::vec2 PixelsOf(const std::string& path);
    engine::Callback<const backend::Mail&> onMail;
    std::unique_ptr<backend::EmbeddedBackend> server;
    std::unique_ptr<engine::Display> display;
};

} // namespace ui::training
