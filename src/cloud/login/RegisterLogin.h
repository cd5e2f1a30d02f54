#pragma once

namespace cloud {

/// Makes the parts of the login screens known to scene files.
void RegisterLogin();

} // namespace cloud
