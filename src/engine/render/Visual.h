#pragma once

#include "engine/render/CameraView.h"
#include "engine/render/Instance.h"
#include "engine/render/Material.h"
#include "engine/render/Mesh.h"
#include "engine/scene/World.h"

#include <vector>

namespace engine {

/// Base of what cameras can see. Says where which mesh stands; how that becomes a picture is not its business.
class Visual : public Component {
public:
    MaterialRef material; ///< shared with all that name the same one; none looks lit
    Color color{1}; ///< tints this one alone
    TextureRef texture; ///< for this one alone, in place of the material's
    int order = 0; ///< among what lets light through, higher ones are drawn later

    /// A copy of the material for this one alone, made at the first call.
    Material& OwnMaterial();

    virtual Bounds WorldBounds() const { return LocalBounds().Transformed(GetTransform().ToWorld()); }
    bool IsSeen() const { return wasSeen; } ///< by any camera, in the last frame

    virtual Bounds LocalBounds() const = 0;
    virtual Mesh* GetMesh() const = 0; ///< none is not drawn
    /// Adds the places where the mesh stands.
    virtual void Place(const CameraView& view, std::vector<Instance>& instances) const;

    void OnEnabled() override;
    void OnDisabled() override;

private:
    friend class Stage;
    void TellInvisible();

    MaterialRef ownMaterial;
    bool isSeen = false;
    bool wasSeen = false;

    BOOST_DESCRIBE_CLASS(Visual, (Component), (material, color, texture, order), (), ())
};

} // namespace engine
