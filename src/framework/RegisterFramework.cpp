#include "framework/RegisterFramework.h"

#include "engine/scene/ComponentType.h"
#include "framework/GameMode.h"
#include "framework/UIFontSetter.h"

namespace framework {

void RegisterFramework() {
    engine::RegisterComponents<GameMode, UIFontSetter>();
}

} // namespace framework
