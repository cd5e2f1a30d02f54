#pragma once

#include "engine/scene/World.h"

#include <glm/vec2.hpp>

#include <optional>
#include <string>

/// What a person sees of the application.
namespace pilot {

/// The object of that path: names joined with "/", whose beginning may be left out. "Row[2]" is the second one that
/// fits, and "=Start" is the text itself, as the screen shows it. None when nothing visible fits; throws PilotError
/// when several do.
engine::Object* FindObject(const std::string& path);
/// The same, but missing is an error too.
engine::Object& NeedObject(const std::string& path);

/// Its middle, in the phone's pixels.
std::optional<glm::vec2> PlaceOf(engine::Object& object);
/// What takes a touch there.
engine::Object* ObjectUnder(glm::vec2 pixels);

/// Of the first field or label on it or below, without markup; none when it shows no text.
std::optional<std::string> TextOf(engine::Object& object);
/// All texts on the screen with their objects, for messages.
std::string VisibleTexts();
/// The tree of all objects, with their components, texts and rectangles in the screens' units.
std::string DumpTree();

} // namespace pilot
