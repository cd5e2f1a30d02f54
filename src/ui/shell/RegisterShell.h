#pragma once

namespace ui::shell {

/// Makes the shell's components known to scene files.
void RegisterShell();

} // namespace ui::shell
