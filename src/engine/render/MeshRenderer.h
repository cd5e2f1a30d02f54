#pragma once

#include "engine/render/Visual.h"

namespace engine {

/// Shows a mesh.
class MeshRenderer : public Visual {
public:
    MeshRef mesh;
    bool body = false; ///< marks the part that tells a creature's size

    Bounds LocalBounds() const override { return mesh ? mesh->GetBounds() : Bounds(); }
    Mesh* GetMesh() const override { return mesh.get(); }

private:
    BOOST_DESCRIBE_CLASS(MeshRenderer, (Visual), (mesh, body), (), ())
};

} // namespace engine
