#pragma once

#include "engine/render/CameraView.h"
#include "engine/render/Instance.h"
#include "engine/render/Material.h"
#include "engine/render/Mesh.h"
#include "engine/scene/World.h"

#include <vector>

namespace engine {

/// Base class of components that cameras can see. Provides the mesh and the transforms that SceneDrawer draws.
class Renderer : public Component {
public:
    MaterialRef material; ///< may be shared with other renderers; if null, a default lit material is used
    Color color{1}; ///< tint of this renderer only
    TextureRef texture; ///< replaces the material's texture for this renderer
    int order = 0; ///< transparent renderers with a higher order are drawn later

    /// Returns this renderer's own copy of the material. The first call makes the copy.
    Material& GetOrMakeOwnMaterial();

    virtual Bounds WorldBounds() const { return LocalBounds().Transformed(GetTransform().ToWorld()); }
    bool IsSeen() const { return isSeen; } ///< true if any camera saw the renderer in the last frame

    virtual Bounds LocalBounds() const = 0;
    /// Returns the mesh to draw, or null if there is nothing to draw. A ProceduralRenderer also returns null, because
    /// the GPU computes its triangles.
    virtual Mesh* GetMesh() const = 0;
    /// Adds one element to `instances` for each copy of the mesh that must be drawn.
    virtual void AddInstances(const CameraView& view, std::vector<Instance>& instances) const;

    void OnEnabled() override;
    void OnDisabled() override;

private:
    friend class RenderRegistry;
    void NotifyInvisible();

    MaterialRef ownMaterial;
    bool isSeenInNewFrame = false;
    bool isSeen = false;

    BOOST_DESCRIBE_CLASS(Renderer, (Component), (material, color, texture, order), (), ())
};

} // namespace engine
