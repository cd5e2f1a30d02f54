#pragma once

#include <string>
#include <vector>

namespace pilot {

/// `words` contains the setting's name and its values. Throws PilotError if there is no such setting or value.
void ChangePhoneSetting(const std::vector<std::string>& words);

/// Throws PilotError unless the whole text is a number.
double ParseNumber(const std::string& text);

} // namespace pilot
