#pragma once

namespace ui::shell {

/// Registers the shell's components for use in scene files.
void RegisterShell();

} // namespace ui::shell
