#pragma once

#include "engine/render/Mesh.h"

#include <string>
#include <string_view>

namespace engine {

/// Reads the surfaces of an OBJ file (v with optional colour, vt, vn, f, o, g), or those of one object in it when
/// `part` is given. Such files have z towards the viewer: it is turned, so a model looks here as it does in a modelling
/// tool, and its -z is this world's forward. Throws std::runtime_error with the line.
std::shared_ptr<Mesh> ReadMesh(std::string_view text, std::string_view part);

} // namespace engine
