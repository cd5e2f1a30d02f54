#pragma once

namespace games::planes {

/// Registers the components of the plane, submarine, bee and balloon games, so that scene files can use them.
void RegisterPlanes();

} // namespace games::planes
