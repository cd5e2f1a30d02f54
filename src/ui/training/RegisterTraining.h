#pragma once

namespace ui::training {

/// Makes the training screens' components known to scene files.
void RegisterTraining();

} // namespace ui::training
