#include "framework/core/UISystem.h"

#include "engine/core/EnumNames.h"
#include "engine/scene/World.h"

#include <stdexcept>

namespace framework::core {

void UISystem::ShowScreen(UISceenType type) {
    auto* screen = GetScreen<IScreen>(type);
    if (!screen)
        return CreateAndShow(type);
    screen->Init();
    screen->Show();
    CurrentScreen = type;
}

void UISystem::CreateAndShow(UISceenType type) {
    const std::string name = engine::EnumName(type);
    IScreen* screen = nullptr;
    try {
        auto& world = engine::World::Get();
        screen = world.Instantiate(world.Template(GetScreenPath(type))).Get<IScreen>();
    } catch (const engine::SceneError&) {
    }
    if (!screen)
        throw std::runtime_error("Can't create screen: " + name +
                                 ". Couldn't find prefab on resource folder with this name!");
    CurrentScreen = type;
    screen->Id = name;
    screens[type] = screen;
    screen->Init();
    screen->Show();
}

void UISystem::CloseScreen(UISceenType type) {
    auto* screen = GetScreen<IScreen>(type);
    if (!screen)
        return;
    screen->Uninit();
    screen->Close();
    CurrentScreen = UISceenType::None;
}

std::string UISystem::GetScreenPath(UISceenType type) {
    return "UI/" + engine::EnumName(type);
}

engine::Routine UISystem::InitAsync() {
    throw std::logic_error("UISystem::InitAsync() is not implemented");
}

} // namespace framework::core
