#pragma once

#include "engine/render/CameraView.h"
#include "engine/render/Instance.h"
#include "engine/render/Material.h"
#include "engine/render/Mesh.h"
#include "engine/scene/World.h"

#include <vector>

namespace engine {

/// Base of components that cameras can see. Provides the mesh and its transforms, which SceneDrawer draws.
class Renderer : public Component {
public:
    MaterialRef material; ///< shared by all renderers that name it; null looks lit
    Color color{1}; ///< tints only this renderer
    TextureRef texture; ///< replaces the material's texture for this renderer
    int order = 0; ///< transparent renderers with a higher order are drawn later

    /// Returns a copy of the material for this renderer alone, made at the first call.
    Material& OwnMaterial();

    virtual Bounds WorldBounds() const { return LocalBounds().Transformed(GetTransform().ToWorld()); }
    bool IsSeen() const { return wasSeen; } ///< by any camera, in the last frame

    virtual Bounds LocalBounds() const = 0;
    virtual Mesh* GetMesh() const = 0; ///< null draws nothing, except in a ProceduralRenderer
    /// Adds an instance for each copy of the mesh to draw.
    virtual void Place(const CameraView& view, std::vector<Instance>& instances) const;

    void OnEnabled() override;
    void OnDisabled() override;

private:
    friend class RenderRegistry;
    void TellInvisible();

    MaterialRef ownMaterial;
    bool isSeen = false;
    bool wasSeen = false;

    BOOST_DESCRIBE_CLASS(Renderer, (Component), (material, color, texture, order), (), ())
};

} // namespace engine
