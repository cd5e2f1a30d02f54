#include "engine/scene/Templates.h"

#include "engine/assets/AssetFiles.h"
#include "engine/scene/SceneError.h"
#include "engine/scene/SceneReader.h"

namespace engine {

Object& Templates::Get(const std::string& name) {
    auto& prototype = known[name];
    if (prototype.scene && IsUpToDate(name, prototype))
        return *prototype.scene->Roots()[0];
    if (std::exchange(prototype.reading, true))
        throw SceneError("the template \"" + name + "\" contains itself");
    try {
        const unsigned version = AssetMountVersion();
        auto text = ReadSceneText(name);
        auto scene = ReadScene(name, text);
        if (scene->Roots().size() != 1)
            throw SceneError(name + ": a template must have exactly one root object");
        if (prototype.scene)
            outdated.push_back(std::move(prototype.scene));
        prototype = {std::move(scene), std::move(text), version, false};
    } catch (...) {
        prototype.reading = false;
        throw;
    }
    return *prototype.scene->Roots()[0];
}

bool Templates::IsUpToDate(const std::string& name, const Prototype& prototype) {
    const unsigned version = AssetMountVersion();
    if (prototype.mountVersion == version)
        return true;
    try {
        if (ReadSceneText(name) != prototype.text)
            return false;
    } catch (const std::exception&) {
        return false;
    }
    prototype.mountVersion = version;
    return true;
}

void Templates::ReleaseOutdated() {
    outdated.clear();
    std::erase_if(known, [](auto& each) { return !each.second.reading && !IsUpToDate(each.first, each.second); });
}

void Templates::Clear() {
    known.clear();
    outdated.clear();
}

} // namespace engine
