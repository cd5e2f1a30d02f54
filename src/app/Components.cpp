#include "app/Components.h"

#include "engine/render/RenderComponents.h"

namespace app {

void RegisterAllComponents() {
    engine::RegisterRenderComponents();
}

} // namespace app
