#pragma once

#include "ShellFixture.h"

#include "engine/core/Files.h"
#include "engine/display/Display.h"
#include "framework/phone/AndroidBackBtnHandler.h"
#include "framework/texts/SLocalizationManager.h"
#include "ui/shell/dialogs/PopupDialog.h"
#include "ui/shell/dialogs/ToastDialog.h"
#include "ui/shell/texts/Texts.h"
#include "widgets/Palette.h"

namespace ui::shell {

/// Loads a scene that contains only the dialogs, and draws it offscreen.
struct DialogTest : ShellTest {
    void SetUp() override {
        display = std::make_unique<engine::Display>(glm::ivec2(1080, 1920), "Dialogs");
        display->SetDrawingEnabled(false);
        framework::SLocalizationManager::Instance().Init();
        AddScene("dialogs", R"(
            <scene uses="widgets">
              <object name="ui">
                <UiRoot/>
                <object name="ground"><Image inset="0" sprite="plain" color="ground"/></object>
                <object name="PopupDialog" template="shell/PopupDialog"/>
                <object name="ToastDialog" template="shell/ToastDialog"/>
              </object>
            </scene>)");
        framework::AndroidBackBtnHandler::Initialize();
        Load();
    }
    static void Load() {
        engine::World::Get().Load("dialogs");
        RunFrames(3);
    }
    void TearDown() override {
        engine::Phone::Get().SetResolution({1080, 1920});
        engine::Phone::Get().SetNotchHeight(0);
        engine::Phone::Get().SetSystemLanguage("English");
        framework::SLocalizationManager::Instance().Init();
    }

    static PopupDialog& Popup() { return *PopupDialog::Instance(); }
    static bool BackKeyWorks() { return framework::AndroidBackBtnHandler::Instance()->IsEnable; }

    /// Searches the dialog for an object whose path ends with `path`. Throws if there is none.
    static engine::Object& At(const std::string& path, const std::string& dialog = "PopupDialog") {
        engine::Object* found = nullptr;
        const auto* root = engine::World::Get().FindObject("ui/" + dialog);
        root->ForEachInSubtree<widgets::Area>(true, [&](widgets::Area& area) {
            if (("/" + area.GetObject().Path()).ends_with("/" + path))
                found = &area.GetObject();
        });
        if (!found)
            throw std::runtime_error("No widget in the dialog has the path " + path);
        return *found;
    }
    static widgets::Label* Shown(const std::string& path) { return At(path).Get<widgets::Label>(); }
    static widgets::Widget& Frame() { return *At("frame").Get<widgets::Widget>(); }

    static void Tap(const std::string& path, const std::string& dialog = "PopupDialog") {
        auto& widget = *At(path, dialog).Get<widgets::Widget>();
        TapAt(PixelsAt(widget.GetTransform().PointToWorld({widget.LocalCenter(), 0})), 0);
    }

    void Take(const std::string& name) {
        display->SetDrawingEnabled(false);
        RunFrames(40);
        display->SetDrawingEnabled(true);
        RunFrames(1);
        engine::WriteFile(BUILD_FOLDER "/pictures/" + name + ".png", display->Read().EncodePng());
    }
    void TakeAll(const std::string& language, glm::ivec2 pixels, int notch);

    std::unique_ptr<engine::Display> display;
};

} // namespace ui::shell
