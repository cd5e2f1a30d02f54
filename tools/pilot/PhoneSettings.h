#pragma once

#include <string>
#include <vector>

namespace pilot {

/// Changes a setting of the simulated phone, given as its name and values. Throws PilotError if there is no such
/// setting or value.
void ChangePhoneSetting(const std::vector<std::string>& words);

/// Parses the whole text as a number. Throws PilotError if it isn't one.
double ParseNumber(const std::string& text);

} // namespace pilot
