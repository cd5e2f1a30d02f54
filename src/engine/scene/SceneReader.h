#pragma once

#include "engine/scene/World.h"

#include <memory>
#include <string>

namespace engine {

/// Creates a scene from the text of a scene file. The scene's objects aren't active yet. If the text is invalid, throws
/// a SceneError that contains the file and line.
///
///     <scene uses="widgets ui::shell">
///       <object name="menu" position="0 100" size="500 70">
///         <Button onClick="Menu.OnStart; #sound.Play"/>
///         <object template="widgets/Caption" name="caption"><Label text="Start"/></object>
///       </object>
///     </scene>
///
/// Attributes of an object: name, id, active, layer, position, rotation, scale, size, template.
///
/// Templates: the attribute `template` creates a copy of a template. An element inside the object, such as <Label>,
/// changes the copy's component of this type, or adds a component if the copy has none. <at path="a/b"> changes a
/// descendant of the copy.
///
/// References: "#name" is the object with this name or id, which must be unique in the file. "#name/a/b" is a
/// descendant of this object.
///
/// Event handlers: "Type.Method" calls a method of the nearest component of this type, on this object or its ancestors.
/// "#name.Method" and "#name.Type.Method" call a method of a component of the object "#name". To pass an argument, add
/// it in parentheses: "Type.Method(value)".
std::unique_ptr<Scene> ReadScene(const std::string& name, const std::string& text);

/// Returns the text of a scene or template file. Throws SceneError if the file is missing.
std::string ReadSceneText(const std::string& name);

} // namespace engine
