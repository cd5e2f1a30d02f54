#pragma once

#include "engine/render/Visual.h"

namespace engine {

class MeshRenderer : public Visual {
public:
    MeshRef mesh;
    bool body = false; ///< unused: GroupExtents() measures a creature by its first mesh

    Bounds LocalBounds() const override { return mesh ? mesh->GetBounds() : Bounds(); }
    Mesh* GetMesh() const override { return mesh.get(); }

private:
    BOOST_DESCRIBE_CLASS(MeshRenderer, (Visual), (mesh, body), (), ())
};

} // namespace engine
