#pragma once

#include "framework/texts/GetString.h"

namespace ui::shell {

using framework::GetString;
using framework::GetStringOr;

} // namespace ui::shell
