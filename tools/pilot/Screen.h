#pragma once

#include "engine/scene/World.h"

#include <glm/vec2.hpp>

#include <optional>
#include <string>

/// Finds objects and texts on the application's screen.
namespace pilot {

/// Returns the object with this path: object names separated by "/". Leading names may be omitted. "Row[2]" finds the
/// second object called "Row", and "=Start" finds the object on the screen that shows the text "Start". Returns null if
/// nothing matches. If several objects match, returns the one with exactly this path, or throws PilotError if there is
/// none.
engine::Object* FindObject(const std::string& path);
/// Like FindObject(), but throws PilotError if nothing matches.
engine::Object& RequireObject(const std::string& path);

/// Returns the middle of an object, in pixels on the simulated phone's screen. This point can be outside the screen.
/// Returns nullopt if the object is neither a widget nor in front of the camera.
std::optional<glm::vec2> CenterOf(engine::Object& object);

/// Returns the text of an object's first text field, or else of its first label, without markup. Also searches child
/// objects. Returns nullopt if there is neither.
std::optional<std::string> TextOf(engine::Object& object);
/// Lists the texts on the screen with their objects, for error messages.
std::string VisibleTexts();
/// Returns the tree of all objects, with their components, texts, and rectangles in layout units.
std::string DumpTree();

} // namespace pilot
