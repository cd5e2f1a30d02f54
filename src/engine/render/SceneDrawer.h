#pragma once

#include "engine/render/Camera.h"
#include "engine/render/GpuTextures.h"
#include "engine/render/SceneShaders.h"
#include "engine/render/Visual.h"

#include <vector>

namespace engine {

class Light;
class ProceduralRenderer;

/// Draws what a camera sees. Equal meshes with equal looks go out together, so many small things cost little.
class SceneDrawer {
public:
    explicit SceneDrawer(GpuTextures& textures) : textures(textures) {}

    /// Into the bound framebuffer.
    void Draw(const Camera& camera, bool keepPicture);

private:
    /// One visual, or several that can be drawn at once.
    struct Item {
        Mesh* mesh;
        const Material* material;
        Texture* texture;
        size_t first; ///< of its instances
        size_t count;
        float distance;
        int order;
        bool transparent;
        bool mirrored;

        bool SameKind(const Item& other) const {
            return mesh == other.mesh && material == other.material && texture == other.texture &&
                   mirrored == other.mirrored;
        }
    };

    void Collect();
    void Add(const Visual& visual);
    void Sort();
    void UploadInstances();
    void UploadView(const Camera& camera);
    void AimShadows(const Light& light);
    void DrawShadows();
    void DrawItems();
    void DrawItem(const Item& item);
    void DrawOutline(const Item& item);
    void DrawInstances(const Item& item);
    void DrawProcedural();

    GpuTextures& textures;
    SceneShaders shaders;
    GpuObject viewBuffer{GpuKind::Buffer}, shadowView{GpuKind::Buffer};
    GpuObject shadowPicture, shadowFramebuffer;
    glm::mat4 toShadow{1};
    GpuObject instanceBuffer{GpuKind::Buffer};
    GpuObject emptyLayout{GpuKind::VertexArray};
    Material lit;

    CameraView view;
    glm::vec2 pixels{1};
    std::vector<Item> items;
    std::vector<Instance> instances, sorted;
    std::vector<const ProceduralRenderer*> procedural;
};

} // namespace engine
