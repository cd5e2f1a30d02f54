#pragma once

#include <pugixml.hpp>

#include <string>

namespace engine {

/// An authored XML file such as "materials/stone.xml". Throws std::runtime_error when it isn't there or damaged, or has
/// something else than a `root` at its top.
pugi::xml_document ReadXmlAsset(const std::string& name, const char* root);

/// Whoever walks elements that lie deeper than anybody writes them would exhaust the stack.
bool IsNestedTooDeeply(pugi::xml_document& document);

} // namespace engine
