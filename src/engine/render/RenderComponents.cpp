#include "engine/render/RenderComponents.h"

#include "engine/render/Animator.h"
#include "engine/render/Camera.h"
#include "engine/render/Light.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/ParticleSystem.h"
#include "engine/render/ProceduralRenderer.h"

namespace engine {

void RegisterRenderComponents() {
    RegisterComponents<Camera, Light, MeshRenderer, ParticleSystem, ProceduralRenderer, Animator>();
}

} // namespace engine
