#pragma once

#include "engine/core/Callback.h"
#include "widgets/text/LocalizedText.h"

#include <vector>

namespace games::relax {

class RelaxGameEntryPoint;

/// Interface of the HUD in a relax game. RelaxGameEntryPoint and RelaxGameMode call these functions.
class IRelaxScreen {
public:
    virtual ~IRelaxScreen() = default;
    /// Prepares the HUD for the game, and fades the scene in. Call this after RelaxGameMode::Initialize(). Texts that
    /// RelaxGameMode has already shown stay visible.
    virtual void Initialize(RelaxGameEntryPoint& entryPoint) = 0;
    /// Shows an error and a button to leave the game. Also works if Initialize() wasn't called.
    virtual void ShowError(RelaxGameEntryPoint& entryPoint) = 0;
    virtual void DeInitialize() = 0;
    virtual void ShowIntroDialogWithoutBtn(const widgets::LocalizedText& text) = 0;
    /// Shows the texts page by page, then calls onContinue. If there are no texts, calls onContinue at once.
    virtual void ShowIntroDialog(const std::vector<widgets::LocalizedText>& texts, engine::Callback<> onContinue) = 0;
    /// Sets the text for the next calibration, unless `text` is empty.
    virtual void SetCalibrationText(const widgets::LocalizedText& text) = 0;
    virtual void SetCloseBtnEnabled(bool value) = 0; ///< call with false if the game has its own exit button
    virtual void StartSceneEnd() = 0; ///< fades out, ends the training session, and leaves the scene
};

} // namespace games::relax
