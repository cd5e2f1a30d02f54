#pragma once

namespace games::planes {

/// Makes the components of the plane, the submarine, the bee and the aerostat known to scene files.
void RegisterPlanes();

} // namespace games::planes
