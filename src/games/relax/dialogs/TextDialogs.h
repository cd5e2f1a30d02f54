#pragma once

#include "game_host/hud/ADDialog.h"

namespace games::relax {

/// A dialog with a title and text.
class InfoDialog : public game_host::ADDialog {
public:
    void Show(const widgets::LocalizedText& header, const widgets::LocalizedText& content, engine::Callback<> onAccept,
              engine::Callback<> onDecline) {
        if (headerText)
            headerText->SetText(header);
        if (contentText)
            contentText->SetText(content);
        ADDialog::Show(std::move(onAccept), std::move(onDecline));
    }

private:
    BOOST_DESCRIBE_CLASS(InfoDialog, (ADDialog), (), (), ())
};

/// Asks at the end of a session whether to continue.
class LevelCompleteMenuScript : public InfoDialog {
    BOOST_DESCRIBE_CLASS(LevelCompleteMenuScript, (InfoDialog), (), (), ())
};

/// Reports that an error has stopped the game. The decline button quits the game.
class ErrorDialog : public InfoDialog {
public:
    void OnStarted() override {
        InfoDialog::OnStarted();
        SetButtonTextIfCan(declineButton, "exit");
    }

private:
    BOOST_DESCRIBE_CLASS(ErrorDialog, (InfoDialog), (), (), ())
};

/// Shows a message with a single button.
class WarningDialog : public InfoDialog {
public:
    void Show(const widgets::LocalizedText& header, const widgets::LocalizedText& content,
              engine::Callback<> onAccept) {
        InfoDialog::Show(header, content, std::move(onAccept), {});
    }

private:
    BOOST_DESCRIBE_CLASS(WarningDialog, (InfoDialog), (), (), ())
};

class ContentDownloadDialog : public game_host::ADDialog {
    BOOST_DESCRIBE_CLASS(ContentDownloadDialog, (ADDialog), (), (), ())
};

} // namespace games::relax
