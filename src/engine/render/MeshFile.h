#pragma once

#include "engine/render/Mesh.h"

#include <map>
#include <string>
#include <string_view>

namespace engine {

/// The meshes of a model file, by object name. If the whole file is read as one mesh, its key is empty.
using Model = std::map<std::string, Mesh, std::less<>>;

/// Reads an OBJ file. Supports the keywords v (with an optional colour), vt, vn, f, o and g. Negates z, because the z
/// axis points towards the viewer in OBJ files, but away from the viewer in this engine. Throws std::runtime_error with
/// the line number if the file is invalid.
std::shared_ptr<Model> ReadModel(std::string_view text, bool meshPerObject);

} // namespace engine
