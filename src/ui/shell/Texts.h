#pragma once

#include "framework/texts/GetString.h"

namespace ui::shell {

using framework::GetString;

} // namespace ui::shell
