#pragma once

#include "engine/scene/World.h"

#include <memory>
#include <string>

namespace engine {

/// Creates a scene from the text of a scene file. The scene isn't live yet. Throws SceneError with file and line.
///
///     <scene uses="widgets ui::shell">
///       <object name="menu" position="0 100" size="500 70">
///         <Button onClick="Menu.OnStart; #sound.Play"/>
///         <object template="widgets/Caption" name="caption"><Label text="Start"/></object>
///       </object>
///     </scene>
///
/// An object may have: name, id, active, layer, position, rotation, scale, size, template. In a copy of a template, an
/// element sets the values of the existing component of its type, if there is one, and <at path="a/b"> changes an
/// object below. "#name" refers to the only object with that name or id in this file, "#name/a/b" to an object below
/// it. A handler is "Type.Method", for the nearest such component on this object or its ancestors, "#name.Method" or
/// "#name.Type.Method". "(value)" may follow, as the argument.
std::unique_ptr<Scene> ReadScene(const std::string& name, const std::string& text);

/// Returns the text of a scene's or template's file. Throws SceneError if the file is missing.
std::string ReadSceneText(const std::string& name);

} // namespace engine
