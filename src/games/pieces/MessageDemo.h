#pragma once

#include "game_host/core/GameComponent.h"
#include "game_host/scheduler/ExecuteSequence.h"
#include "games/relax/dialogs/SmallWidgets.h"
#include "games/relax/dialogs/TextDialogs.h"

namespace games::pieces {

/// For developers: shows the games' messages one after another in a loop.
class MessageDemo : public game_host::GameComponent {
public:
    engine::Ref<relax::ErrorDialog> error;
    engine::Ref<relax::WarningDialog> warning;
    engine::Ref<relax::ContentDownloadDialog> download;
    engine::Ref<relax::LoadingProgressBar> progress; ///< fills while the download dialog is open
    engine::Ref<relax::FlashingText> flashing;
    float showTime = 4; ///< seconds per message

    void OnGameEntered() override;
    void OnGameExiting() override { messages.reset(); }

private:
    game_host::GameRoutine Wait();
    game_host::GameRoutine Load();

    std::optional<game_host::ExecuteSequenceCM> messages;

    BOOST_DESCRIBE_CLASS(MessageDemo, (GameComponent), (error, warning, download, progress, flashing, showTime), (), ())
};

} // namespace games::pieces
