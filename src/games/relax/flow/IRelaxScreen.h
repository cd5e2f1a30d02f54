#pragma once

#include "engine/core/Callback.h"
#include "widgets/text/LocalizedText.h"

#include <vector>

namespace games::relax {

class RelaxGameEntryPoint;

/// The functions of the HUD that the game mode and the entry point call.
class IRelaxScreen {
public:
    virtual ~IRelaxScreen() = default;
    /// Connects the HUD to the session, and fades the scene in. Call this after initialising the game mode. Texts that
    /// the game mode has already shown stay visible.
    virtual void Initialize(RelaxGameEntryPoint& entryPoint) = 0;
    /// Shows an error and a button to leave the game. Also works if Initialize() wasn't called.
    virtual void ShowError(RelaxGameEntryPoint& entryPoint) = 0;
    virtual void DeInitialize() = 0;
    virtual void ShowIntroDialogWithoutBtn(const widgets::LocalizedText& text) = 0;
    /// Shows the texts page by page, then calls onContinue. If there are no texts, calls onContinue at once.
    virtual void ShowIntroDialog(const std::vector<widgets::LocalizedText>& texts, engine::Callback<> onContinue) = 0;
    /// Sets the text for the next calibration. Ignores an empty text.
    virtual void SetCalibrationText(const widgets::LocalizedText& text) = 0;
    virtual void SetCloseBtnEnabled(bool value) = 0; ///< call with false if the game has an exit button of its own
    virtual void StartSceneEnd() = 0; ///< fades out, ends the session, and returns to the main scene
};

} // namespace games::relax
