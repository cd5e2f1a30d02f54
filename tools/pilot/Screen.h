#pragma once

#include "engine/scene/World.h"

#include <glm/vec2.hpp>

#include <optional>
#include <string>

/// Finds objects and texts on the application's screen.
namespace pilot {

/// Returns the object with this path: names joined with "/", of which the first ones may be left out. "Row[2]" is the
/// second match, and "=Start" matches the text on the screen. Returns null if nothing visible matches. Throws
/// PilotError if several objects match.
engine::Object* FindObject(const std::string& path);
/// Like FindObject(), but throws PilotError if nothing matches.
engine::Object& NeedObject(const std::string& path);

/// Returns the middle of an object, in pixels of the phone's screen. Returns nullopt if no camera can see the object.
std::optional<glm::vec2> PlaceOf(engine::Object& object);
/// Returns the object that takes a touch at this position, or null.
engine::Object* ObjectUnder(glm::vec2 pixels);

/// Returns the text of the first field or label on an object or below it, without markup. Returns nullopt if it shows
/// no text.
std::optional<std::string> TextOf(engine::Object& object);
/// Lists the texts on the screen with their objects, for error messages.
std::string VisibleTexts();
/// Returns the tree of all objects, with their components, texts, and rectangles in the screens' units.
std::string DumpTree();

} // namespace pilot
