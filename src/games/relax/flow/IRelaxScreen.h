#pragma once

#include "engine/core/Callback.h"
#include "widgets/text/LiveText.h"

#include <vector>

namespace games::relax {

class RelaxGameEntryPoint;

/// What a relax mode needs of the display over it.
class IRelaxScreen {
public:
    virtual ~IRelaxScreen() = default;
    /// After the mode, which may have shown a text already.
    virtual void Initialize(RelaxGameEntryPoint& entryPoint) = 0;
    /// A part of the game didn't start, or can't go on: all that is left is the way out. Also in place of Initialize.
    virtual void ShowError(RelaxGameEntryPoint& entryPoint) = 0;
    virtual void DeInitialize() = 0;
    virtual void ShowIntroDialogWithoutBtn(const widgets::LiveText& text) = 0;
    /// Pages to leaf through; then it goes on, at once when there are none.
    virtual void ShowIntroDialog(const std::vector<widgets::LiveText>& texts, engine::Callback<> onContinue) = 0;
    /// For the next calibration; an empty one is ignored.
    virtual void SetCalibrationText(const widgets::LiveText& text) = 0;
    virtual void SetCloseBtnEnabled(bool value) = 0; ///< off: the game has a way out of its own
    virtual void StartSceneEnd() = 0; ///< turns dark, ends the session, and goes back to the application
};

} // namespace games::relax
