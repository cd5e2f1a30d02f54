#pragma once

#include "engine/render/Renderer.h"

namespace engine {

class MeshRenderer : public Renderer {
public:
    MeshRef mesh;

    Bounds LocalBounds() const override { return mesh ? mesh->GetBounds() : Bounds(); }
    Mesh* GetMesh() const override { return mesh.get(); }

private:
    BOOST_DESCRIBE_CLASS(MeshRenderer, (Renderer), (mesh), (), ())
};

} // namespace engine
