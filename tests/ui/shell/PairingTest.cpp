#include "training/DeviceManager.h" // must precede gtest, whose macro TEST conflicts with an enumerator

#include "DialogFixture.h"

#include "device_sdk/SimulatedSensors.h"
#include "devices/DeviceListManager.h"
#include "devices/DeviceSignals.h"
#include "ui/shell/dialogs/UserDialogs.h"
#include "ui/shell/navigation/BiofeedbackUISignals.h"
#include "ui/shell/sensors/pairing/PairingInstructions.h"
#include "ui/shell/sensors/search/DeviceSearchScreen.h"

namespace ui::shell {

using enum records::EDeviceType;

struct PairingTest : DialogTest {
    void SetUp() override {
        DialogTest::SetUp();
        StartAfterGame();
        BiofeedbackUISignals::Instance().GRS_ClosePressed.Raise();
        RunFrames(30);
        BiofeedbackUISignals::Instance().GStart_StartButtonClick.Raise();
        RunFrames(30);
        pairing = engine::World::Get().Find<PairingInstructions>();
        dialog = engine::World::Get().Find<InstructionsDialog>(true);
        ASSERT_TRUE(pairing && dialog);
    }

    std::string Text(const std::string& name) const {
        for (auto* label : dialog->GetObject().GetAllInSubtree<widgets::Label>())
            if (label->GetObject().Name() == name)
                return label->text;
        return "";
    }

    glm::vec2 NextButton() const {
        return PixelsAt(dialog->GetObject().FindChild("card/rows/next")->transform.Position());
    }

    /// Waits until a tap no longer counts as the second one of a double tap, then opens the next page.
    void Next() {
        RunFrames(40);
        TapAt(NextButton(), 1);
    }

    engine::Ref<PairingInstructions> pairing;
    engine::Ref<InstructionsDialog> dialog;
};

TEST_F(PairingTest, SearchesOnlyForModelBeingPaired) {
    EXPECT_EQ(pairing->GetCustomScanFilter().size(), 6u);
    EXPECT_FALSE(pairing->Begin({.Type = LEVeltraBlack, .Address = "A"})) << "this headband needs no pairing";
    ASSERT_TRUE(pairing->Begin({.Type = LEVeltraBlack, .Address = "A", .PairingRequired = true}));
    int searches = 0;
    pairing->StartPreEnablingInstruction(engine::Callback<>([&] { ++searches; }));
    Next();
    EXPECT_EQ(Text("title"), GetString("instruction_vlb_page_2_header"))
        << "this model skips the page about switching on";
    EXPECT_EQ(searches, 0);
    Next();
    EXPECT_EQ(searches, 1);
    EXPECT_FALSE(dialog->GetObject().IsActive());
    devices::DeviceListManager::SaveDevice({.Type = LEHeadband, .Address = "B"});
    EXPECT_EQ(pairing->GetCustomScanFilter(), std::vector{LEVeltraBlack})
        << "the headband being paired takes precedence over the saved one";
    EXPECT_EQ(pairing->GetCustomScanFilter(true).size(), 6u) << "a repeated search must find all models";
    pairing->Reset();
    EXPECT_EQ(pairing->GetCustomScanFilter(), std::vector{LEHeadband})
        << "after Reset(), the search is for the saved headband again";
}

TEST_F(PairingTest, LastPageLeadsToTheGame) {
    pairing->Begin({.Type = LEVeltraBlack, .Address = "A", .PairingRequired = true});
    int games = 0;
    pairing->StartPairingEndInstruction(engine::Callback<>([&] { ++games; }));
    EXPECT_EQ(Text("title"), GetString("instruction_vlb_end_header"));
    EXPECT_EQ(Text("button"), GetString("instruction_btn_start_game"));
    Next();
    EXPECT_EQ(games, 1);
}

TEST_F(PairingTest, InfoButtonShowsDetails) {
    pairing->Begin({.Type = LEVeltra, .Address = "A", .PairingRequired = true});
    pairing->StartPreEnablingInstruction({});
    RunFrames(2);
    auto& more = *dialog->GetObject().FindChild("card/more");
    EXPECT_FALSE(more.IsActive()) << "this page has no details";
    EXPECT_EQ(Text("button"), GetString("instruction_btn_start_pairing"));
    Next();
    RunFrames(2);
    EXPECT_TRUE(more.IsActive());
    EXPECT_EQ(Text("text"), GetString("instruction_vlb_page_1_text"));
    auto* card = dialog->GetObject().FindChild("card")->Get<widgets::Widget>();
    const int height = card->Height();
    dialog->OnTopClick();
    RunFrames(2);
    EXPECT_EQ(Text("title") + Text("text") + Text("button"), "");
    EXPECT_EQ(Text("about"), GetString("instruction_vlb_page_1_info"));
    EXPECT_LT(card->Height(), height);
    dialog->OnTopClick();
    RunFrames(2);
    EXPECT_EQ(card->Height(), height);
    const auto button = NextButton();
    Next();
    RunFrames(20);
    TapAt(button, 1);
    EXPECT_EQ(Text("title"), GetString("instruction_vlb_page_2_header")) << "a double tap must open only one page";
    Next();
    pairing->StartPreEnablingInstruction({}); // the search has found nothing, so the instructions start again
    Next();
    Next();
    EXPECT_EQ(Text("title"), GetString("instruction_vlb_page_2_header"))
        << "the instructions must start at the first page again";
}

/// The search starts when the user has selected a model. If this model must be paired, the pairing instructions are
/// shown before the search.
TEST_F(PairingTest, SearchesForSelectedModel) {
    int searches = 0;
    const engine::Callback<> search([&] { ++searches; });
    pairing->StartDeviceChoice(search);
    RunFrames(2);
    Take("Pairing-models");
    Next();
    EXPECT_EQ(searches, 1);
    EXPECT_FALSE(pairing->IsActive());
    pairing->StartDeviceChoice(search);
    RunFrames(2);
    dialog->GetObject().GetAllInSubtree<DeviceToggledButton>().at(1)->OnClick();
    Next();
    EXPECT_EQ(Text("title"), GetString("instruction_vlb_start_header"));
    EXPECT_EQ(pairing->GetCustomScanFilter(), std::vector{LEVeltraBlack});
    EXPECT_EQ(searches, 1);
}

/// Going back stops the search. Otherwise it would continue in the background, and could connect a sensor.
TEST_F(PairingTest, LeavingScreenStopsSearch) {
    int ends = 0;
    const engine::Callback<> count([&] { ++ends; });
    auto& complete = devices::DeviceSignals::Instance().DeviceScanComplete;
    complete.Add(count);
    engine::World::Get().Find<DeviceSearchScreen>()->GoBack();
    RunFrames(120, 0.1);
    complete.Remove(count);
    EXPECT_EQ(Current(), EUIScreens::GameStartScreen);
    EXPECT_EQ(ends, 0);
}

TEST_F(PairingTest, FailedSearchOffersRetry) {
    device_sdk::SimulatedSensors::RunCommand("range 0");
    auto& screen = *engine::World::Get().Find<DeviceSearchScreen>();
    auto expectLook = [&](bool isSearching) {
        auto shows = [&](const char* name) { return screen.GetObject().FindChild(name)->IsActive(); };
        EXPECT_TRUE(shows("hint") == isSearching && shows("stage/searching") == isSearching);
        EXPECT_TRUE(shows("stage/indicator") != isSearching && shows("again") != isSearching);
        const float ring = screen.GetObject().FindChild("stage/ring/arc")->Get<widgets::Image>()->fillAmount;
        EXPECT_EQ(ring < 1, isSearching);
    };
    for (int round = 0; round < 2; ++round) {
        screen.OnRepeatScanClick();
        RunFrames(5);
        expectLook(true);
        devices::DeviceSignals::Instance().DeviceScanComplete.Raise();
        RunFrames(5);
        expectLook(false);
    }
    device_sdk::SimulatedSensors::RunCommand("reset");
}

TEST_F(PairingTest, ShowsConnectionErrorUntilNextAttempt) {
    auto& choice = *engine::World::Get().Find<DeviceSelectDialog>(true);
    int tries = 0;
    choice.Show(
        "Which one is yours?",
        {{.Name = "Veltra", .Type = LEVeltra, .Address = "A"}, {.Name = "Black", .Type = LEVeltra, .Address = "B"}}, {},
        engine::Callback<records::DeviceInfo>([&](auto) { ++tries; }));
    RunFrames(30);
    const auto rows = engine::World::Get().FindAll<DevicesListEntry>();
    ASSERT_EQ(rows.size(), 2u);
    auto shows = [&](const char* name) { return rows[0]->GetObject().FindChild(name)->IsActive(); };
    for (int round = 1; round <= 2; ++round) {
        for (auto& row : rows)
            row->OnSelected();
        EXPECT_EQ(tries, round) << "only one sensor may be connecting at a time";
        EXPECT_TRUE(shows("loading") && shows("serial") && !shows("error"));
        choice.UnselectAll();
        choice.SetSelectedWithoutNotify("Veltra", "A", false, true);
        EXPECT_TRUE(!shows("loading") && !shows("serial") && shows("error"));
        EXPECT_FALSE(rows[1]->GetObject().FindChild("loading")->IsActive());
    }
}

TEST_F(PairingTest, UnsupportedHeadbandPopupCanBeClosed) {
    framework::IUserDialogs::Set(std::make_shared<UserDialogs>());
    int closed = 0;
    training::DeviceManager::Instance()->ShowVerifyDevicePopup([&] { ++closed; });
    framework::IUserDialogs::Set(nullptr);
    RunFrames(30);
    ASSERT_TRUE(Popup().IsOpen());
    Popup().OnOneBtnClick();
    RunFrames(30);
    EXPECT_FALSE(Popup().IsOpen());
    EXPECT_EQ(closed, 1) << "otherwise, the headband would stay connected";
}

TEST_F(PairingTest, OneModelIsAlwaysSelected) {
    std::vector<int> chosen;
    dialog->OnDeviceSelectedChanged.Add(engine::Callback<int>([&](int index) { chosen.push_back(index); }));
    dialog->ShowDevicesList("Which one is yours?", {"Veltra", "Black"}, {nullptr, nullptr}, "Next", {});
    RunFrames(2);
    auto models = dialog->GetObject().GetAllInSubtree<DeviceToggledButton>();
    ASSERT_EQ(models.size(), 2u);
    for (int index : {1, 1, 0})
        models[size_t(index)]->OnClick();
    EXPECT_EQ(chosen, (std::vector{0, 1, 0}));
    EXPECT_TRUE(models[0]->IsSelected() && !models[1]->IsSelected());
    TapAt(PixelsAt(models[1]->GetTransform().Position()), 2);
    RunFrames(30);
    EXPECT_EQ(models[1]->Get<widgets::Image>()->color, widgets::Palette::ColorVeltra)
        << "the outline must show the selection, also after the tap";
}

} // namespace ui::shell
