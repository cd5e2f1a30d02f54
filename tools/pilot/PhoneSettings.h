#pragma once

#include <string>
#include <vector>

namespace pilot {

/// Sets one thing of the phone: its name, then its value. Throws PilotError when there is no such thing or value.
void SetPhone(const std::vector<std::string>& words);

/// The whole text as a number; throws PilotError when it is none.
double Number(const std::string& text);

} // namespace pilot
