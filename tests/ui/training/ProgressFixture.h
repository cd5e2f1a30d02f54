#pragma once

#include "backend/EmbeddedBackend.h"
#include "engine/render/Display.h"
#include "records/ScoreGame.h"
#include "records/Statistic.h"
#include "ui/shell/ShellFixture.h"
#include "widgets/Seen.h"

namespace ui::training {

/// The application with somebody who is signed in and has trained before.
struct ProgressTest : shell::ShellTest {
    ProgressTest();
    ~ProgressTest() override;

    void SignIn(); ///< into a new application
    void Train(int sessions); ///< with the first method, getting better slowly

    /// Through the application, as far as this screen.
    static void GoTo(std::initializer_list<const char*> signals);
    static void OpenStatistics(); ///< and awaits what they read
    /// Without waiting for what goes on in the background: it may be a slow network.
    static void RunFrames(int count);
    static bool WaitUntil(const std::function<bool()>& holds);

    static engine::Object& At(const std::string& path); ///< by the end of its path, on the screen that shows
    static std::string TextAt(const std::string& path);
    static bool ShowsAt(const std::string& path) { return At(path).IsActiveInHierarchy(); }
    static std::string SeenAt(const std::string& path) { return widgets::SeenBelow(At(path)); }
    static void Tap(const std::string& path);
    static void Drag(const std::string& path, float across); ///< pixels

    void SetPhone(const std::string& language, glm::ivec2 pixels, int notch);
    void Take(const std::string& name); ///< a picture, into the build's folder

    std::vector<records::Statistic> stored;
    records::ScoreGame score;

private:
    static glm::vec2 PixelsOf(const std::string& path);
    engine::Callback<const backend::Mail&> onMail;
    std::unique_ptr<backend::EmbeddedBackend> server;
    std::unique_ptr<engine::Display> display;
};

} // namespace ui::training
