#pragma once

#include "engine/scene/Ref.h"
#include "framework/core/GameInterfaces.h"
#include "framework/core/Manager.h"

#include <boost/describe.hpp>

#include <map>

namespace framework::core {

enum class UISceenType { None = 0, PreloaderScreen = 1, LobbyScreen = 2, GameScreen = 3 };
BOOST_DESCRIBE_ENUM(UISceenType, None, PreloaderScreen, LobbyScreen, GameScreen)

/// Shows and closes a game's screens. Each screen is created from the template "UI/NAME" when it is first shown, and
/// then kept.
class UISystem : public Manager {
public:
    UISceenType CurrentScreen = UISceenType::None;

    void ShowScreen(UISceenType type);
    void CloseScreen() { CloseScreen(CurrentScreen); }
    void CloseScreen(UISceenType type);

    /// Returns the screen, or null if it hasn't been created or isn't a T.
    template <class T>
    T* GetScreen(UISceenType type) const {
        const auto found = screens.find(type);
        return found == screens.end() ? nullptr : dynamic_cast<T*>(found->second.Get());
    }
    static std::string GetScreenPath(UISceenType type);

    void Init() override {}
    engine::Routine InitAsync() override; ///< not implemented; throws an exception
    void Deinit() override { screens.clear(); }

private:
    void CreateAndShow(UISceenType type);

    std::map<UISceenType, engine::Ref<IScreen>> screens;
};

} // namespace framework::core
