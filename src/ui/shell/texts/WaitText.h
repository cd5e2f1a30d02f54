#pragma once

#include "engine/core/Text.h"
#include "ui/shell/texts/Texts.h"

namespace ui::shell {

/// Returns "Please wait" in the user's language, without the ellipsis.
inline std::string WaitText() {
    return engine::Replace(GetString("wait_messgae"), "…", "");
}

} // namespace ui::shell
