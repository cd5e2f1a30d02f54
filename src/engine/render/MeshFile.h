#pragma once

#include "engine/render/Mesh.h"

#include <map>
#include <string>
#include <string_view>

namespace engine {

/// What a model file holds: its objects by name, or all of it under the empty name.
using Model = std::map<std::string, Mesh, std::less<>>;

/// Reads the surfaces of an OBJ file (v with optional colour, vt, vn, f, o, g), each of its objects by itself if
/// `inParts`. Such files have z towards the viewer: it is turned, so a model looks here as it does in a modelling tool,
/// and its -z is this world's forward. Throws std::runtime_error with the line.
std::shared_ptr<Model> ReadModel(std::string_view text, bool inParts);

} // namespace engine
