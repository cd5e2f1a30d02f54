#pragma once

#include "engine/scene/World.h"

#include <memory>
#include <string>

namespace engine {

/// Makes a scene that does not live yet from a scene file. Throws SceneError with file and line.
///
///     <scene uses="widgets ui::shell">
///       <object name="menu" position="0 100" size="500 70">
///         <Button onClick="Menu.OnStart; #sound.Play"/>
///         <object template="widgets/Caption" name="caption"><Label text="Start"/></object>
///       </object>
///     </scene>
///
/// An object may have: name, id, active, layer, position, rotation, scale, size, template. Inside a template's copy,
/// a component of a kind that it has already sets that one's values, and <at path="a/b"> goes on at one of its objects.
/// "#name" refers to the only object of that name or id in this file, "#name/a/b" to one below it. A handler is
/// "Type.Method", the nearest such component at or above, "#name.Method" or "#name.Type.Method"; "(value)" may follow.
std::unique_ptr<Scene> ReadScene(const std::string& name, const std::string& text);

/// The authored file of a scene or template. Throws SceneError.
std::string ReadSceneText(const std::string& name);

} // namespace engine
