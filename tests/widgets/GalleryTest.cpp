#include "WidgetFixture.h"

#include "engine/render/Display.h"
#include "widgets/ScrollView.h"

#include <cstdlib>
#include <filesystem>
#include <fstream>

using namespace widgets;

class GalleryTest : public WidgetTest {
protected:
    void SetUp() override {
        WidgetTest::SetUp();
        setenv("SDL_VIDEODRIVER", "offscreen", 1);
        display = std::make_unique<engine::Display>(glm::ivec2(1080, 1920), "Gallery");
        engine::World::Get().Load("widgets/Gallery");
        for (int i = 0; i < 4; ++i)
            Frame();
    }

    /// For people to look at: build/pictures.
    engine::Picture Take(const std::string& name) {
        engine::Picture picture = display->Read();
        std::filesystem::create_directories(BUILD_FOLDER "/pictures");
        auto png = picture.EncodePng();
        std::ofstream(BUILD_FOLDER "/pictures/" + name + ".png", std::ios::binary)
            .write(reinterpret_cast<const char*>(png.data()), std::streamsize(png.size()));
        return picture;
    }

    std::unique_ptr<engine::Display> display;
};

TEST_F(GalleryTest, ShowsAllWidgetsInBothLanguages) {
    auto& start = *engine::World::Get().FindObject("gallery/pages/english/cards/buttons/start");
    engine::Picture picture = Take("Gallery");
    auto place = UiRoot::All()[0]->WorldToViewport(start.transform.PointToWorld({-250, 0, 0})) * glm::vec2(1080, 1920);
    EXPECT_EQ(picture.At(int(place.x), int(place.y)), engine::Picture::Pixel(255, 112, 16, 255));
    EXPECT_EQ(UiRoot::All()[0]->fillCount, 0) << "nothing has changed since the last frame";

    for (std::string page : {"english", "russian"}) {
        auto& scroll = *engine::World::Get().FindObject("gallery/pages/" + page)->Get<ScrollView>();
        for (int part = 1; part <= 4; ++part) {
            Take("Gallery-" + page + std::to_string(part));
            scroll.MoveRelative({0, 1100});
            scroll.UpdatePosition();
            Frame();
        }
        auto* language = engine::World::Get().FindObject("gallery/header/bar/language");
        Tap(glm::vec2(language->transform.Position()));
        display->SetDrawing(false);
        for (int i = 0; i < 30; ++i)
            Frame();
        display->SetDrawing(true);
        Frame();
    }
    for (auto* label : engine::World::Get().FindAll<Label>()) {
        if (label->overflowMethod == Overflow::ShrinkContent && label->GetObject().Name() != "shrunk") {
            EXPECT_EQ(label->FinalFontSize(), label->fontSize) << label->text << " doesn't fit";
        }
    }
}
