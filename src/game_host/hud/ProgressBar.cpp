#include "game_host/hud/ProgressBar.h"

#include "engine/core/Format.h"

namespace game_host {

void ProgressBar::SetProgress(float fraction) {
    if (slider)
        slider->SetValue(fraction);
    if (label)
        label->text = engine::Format("{0:#0} %", CurrentProgress() * 100);
}

void ProgressBar::SetProgressLabelEnabled(bool on) {
    if (label)
        label->GetObject().SetActive(on);
}

} // namespace game_host
