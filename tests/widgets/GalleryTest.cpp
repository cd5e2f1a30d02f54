#include "WidgetFixture.h"

#include "engine/display/Display.h"
#include "widgets/InputField.h"
#include "widgets/PopupList.h"
#include "widgets/ScrollView.h"

#include <filesystem>
#include <fstream>

using namespace widgets;

class GalleryTest : public WidgetTest {
protected:
    void SetUp() override {
        WidgetTest::SetUp();
        display = std::make_unique<engine::Display>(glm::ivec2(1080, 1920), "Gallery");
        engine::World::Get().Load("widgets/Gallery");
        for (int i = 0; i < 4; ++i)
            Frame();
    }

    /// Takes a screenshot, and saves it to build/pictures for manual review.
    engine::Picture Take(const std::string& name) {
        engine::Picture picture = display->Read();
        std::filesystem::create_directories(BUILD_FOLDER "/pictures");
        auto png = picture.EncodePng();
        std::ofstream(BUILD_FOLDER "/pictures/" + name + ".png", std::ios::binary)
            .write(reinterpret_cast<const char*>(png.data()), std::streamsize(png.size()));
        return picture;
    }

    /// Takes screenshots of states that need a touch: a pressed button, a text field with its caret and selected text,
    /// and an open list.
    void TakeTouchedStates() {
        auto& cards = *engine::World::Get().FindObject("gallery/pages/english/cards");
        auto place = [&](const std::string& path) { return glm::vec2(cards.FindChild(path)->transform.Position()); };
        Touch(TouchPhase::Began, place("buttons/start"));
        cards.FindChild("fields/name")->Get<InputField>()->Select();
        for (int i = 0; i < 7; ++i)
            InputRouter::Get().PressKey(Key::Left, true);
        Frame(0.2f);
        Frame();
        Take("Gallery-touched");
        Touch(TouchPhase::Cancelled, {0, 0});
        InputRouter::Get().Select(nullptr);

        auto& scroll = *cards.Parent()->Get<ScrollView>();
        scroll.MoveRelative(900);
        Frame(0.2f);
        cards.FindChild("choices/level")->Get<PopupList>()->Show();
        Frame();
        Frame();
        Take("Gallery-list");
        InputRouter::Get().PressKey(Key::Back);
        scroll.ResetPosition();
        Frame(0.2f);
        Frame();
    }

    std::unique_ptr<engine::Display> display;
};

TEST_F(GalleryTest, ShowsAllWidgetsInBothLanguages) {
    auto& start = *engine::World::Get().FindObject("gallery/pages/english/cards/buttons/start");
    engine::Picture picture = Take("Gallery");
    auto place = UiRoot::All()[0]->WorldToViewport(start.transform.PointToWorld({-250, 0, 0})) * glm::vec2(1080, 1920);
    EXPECT_EQ(picture.At(int(place.x), int(place.y)), engine::Picture::Pixel(230, 101, 14, 255));
    EXPECT_EQ(UiRoot::All()[0]->RebuiltWidgetCount(), 0) << "nothing has changed since the last frame";

    TakeTouchedStates();
    for (std::string page : {"english", "russian"}) {
        auto& scroll = *engine::World::Get().FindObject("gallery/pages/" + page)->Get<ScrollView>();
        for (int part = 1; part <= 5; ++part) {
            Take("Gallery-" + page + std::to_string(part));
            scroll.MoveRelative(1100);
            scroll.UpdatePosition();
            Frame();
        }
        auto* language = engine::World::Get().FindObject("gallery/header/bar/language");
        Tap(glm::vec2(language->transform.Position()));
        display->SetDrawingEnabled(false);
        for (int i = 0; i < 30; ++i)
            Frame();
        display->SetDrawingEnabled(true);
        Frame();
    }
    for (auto* label : engine::World::Get().FindAll<Label>()) {
        if (label->overflowMethod == Overflow::ShrinkContent && label->GetObject().Name() != "shrunk") {
            EXPECT_EQ(label->FinalFontSize(), label->fontSize) << label->text << " doesn't fit";
        }
    }
}

/// Returns the edges of an area as fractions of the screen's size.
static engine::Rect OnScreen(Area& area) {
    engine::Rect rect = area.LocalRect();
    auto place = [&](glm::vec2 corner) {
        return UiRoot::All()[0]->WorldToViewport(area.GetTransform().PointToWorld({corner, 0}));
    };
    return {place(rect.min), place(rect.max)};
}

TEST_F(GalleryTest, FitsEveryDisplaySize) {
    auto& world = engine::World::Get();
    auto& header = *world.FindObject("gallery/header")->Get<Widget>();
    auto& page = *world.FindObject("gallery/pages/english")->Get<Panel>();
    for (glm::ivec2 pixels : {glm::ivec2(1080, 1920), {1080, 2340}, {1536, 2048}}) {
        const auto size = std::to_string(pixels.x) + "x" + std::to_string(pixels.y);
        SCOPED_TRACE(size);
        display->SetResolution(pixels);
        Frame();
        Frame();
        Take("Gallery-" + size);
        EXPECT_EQ(OnScreen(header).Size().x, 1);
        EXPECT_NEAR(OnScreen(page).max.y, OnScreen(header).min.y, 1e-4f) << "the list begins at the header";
        EXPECT_NEAR(OnScreen(page).min.y, 0, 1e-4f) << "the list ends at the bottom of the screen";
        for (auto* widget : page.GetObject().GetAllInSubtree<Widget>()) {
            EXPECT_GE(OnScreen(*widget).min.x, 0) << widget->GetObject().Path();
            EXPECT_LE(OnScreen(*widget).max.x, 1) << widget->GetObject().Path();
        }
    }
}
