#include "framework/screens/RegisterFramework.h"

#include "engine/scene/ComponentType.h"
#include "framework/screens/GameMode.h"
#include "framework/screens/UIFontSetter.h"

namespace framework {

void RegisterFramework() {
    engine::RegisterComponents<GameMode, UIFontSetter>();
}

} // namespace framework
