#pragma once

#include "engine/core/Callback.h"
#include "widgets/text/LocalizedText.h"

#include <vector>

namespace games::relax {

class RelaxGameEntryPoint;

/// The HUD's interface for the mode and the entry point.
class IRelaxScreen {
public:
    virtual ~IRelaxScreen() = default;
    /// Call after initializing the mode, which may already have shown a text.
    virtual void Initialize(RelaxGameEntryPoint& entryPoint) = 0;
    /// Shows an error and a way out, because a part of the game has failed. Can be called instead of Initialize().
    virtual void ShowError(RelaxGameEntryPoint& entryPoint) = 0;
    virtual void DeInitialize() = 0;
    virtual void ShowIntroDialogWithoutBtn(const widgets::LocalizedText& text) = 0;
    /// Shows the texts page by page, then calls onContinue. Without texts it calls onContinue at once.
    virtual void ShowIntroDialog(const std::vector<widgets::LocalizedText>& texts, engine::Callback<> onContinue) = 0;
    /// Sets the text of the next calibration. Ignores an empty one.
    virtual void SetCalibrationText(const widgets::LocalizedText& text) = 0;
    virtual void SetCloseBtnEnabled(bool value) = 0; ///< false if the game has an exit button of its own
    virtual void StartSceneEnd() = 0; ///< fades out, ends the session, and returns to the application
};

} // namespace games::relax
