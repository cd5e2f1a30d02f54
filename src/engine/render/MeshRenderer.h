#pragma once

#include "engine/render/Renderer.h"

namespace engine {

class MeshRenderer : public Renderer {
public:
    MeshRef mesh;
    bool body = false; ///< unused, but scene files may set it

    Bounds LocalBounds() const override { return mesh ? mesh->GetBounds() : Bounds(); }
    Mesh* GetMesh() const override { return mesh.get(); }

private:
    BOOST_DESCRIBE_CLASS(MeshRenderer, (Renderer), (mesh, body), (), ())
};

} // namespace engine
