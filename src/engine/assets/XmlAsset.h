#pragma once

#include <pugixml.hpp>

#include <string>

namespace engine {

/// Reads an XML asset such as "materials/stone.xml". Throws std::runtime_error if it is missing or damaged, or if its
/// root element isn't called `root`.
pugi::xml_document ReadXmlAsset(const std::string& name, const char* root);

/// Returns true if elements are nested so deeply that recursive functions would overflow the stack.
bool IsNestedTooDeeply(pugi::xml_document& document);

} // namespace engine
