#pragma once

namespace games::columns {

/// Registers the components of the column view, so that scene files can use them.
void RegisterColumns();

} // namespace games::columns
