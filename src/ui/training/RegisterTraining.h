#pragma once

namespace ui::training {

/// Registers the training screens' components for use in scene files.
void RegisterTraining();

} // namespace ui::training
