#pragma once

#include "engine/render/Mesh.h"

#include <map>
#include <string>
#include <string_view>

namespace engine {

/// The objects of a model file by name, or the whole model under the empty name.
using Model = std::map<std::string, Mesh, std::less<>>;

/// Reads an OBJ file (v with optional colour, vt, vn, f, o, g), with a mesh for each object if `inParts`. Negates z,
/// because OBJ files have it towards the viewer: the model then looks as in a modelling tool, and its -z is this
/// world's forward. Throws std::runtime_error with the line number.
std::shared_ptr<Model> ReadModel(std::string_view text, bool inParts);

} // namespace engine
