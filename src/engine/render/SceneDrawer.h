#pragma once

#include "engine/render/Camera.h"
#include "engine/render/GpuTextures.h"
#include "engine/render/PixelArea.h"
#include "engine/render/Renderer.h"
#include "engine/render/SceneShaders.h"
#include "engine/render/SunShadows.h"

#include <tuple>
#include <vector>

namespace engine {

class Light;
class ProceduralRenderer;

/// Draws what a camera sees. Objects with the same mesh and material are drawn in one call, so that many small objects
/// are cheap.
class SceneDrawer {
public:
    /// Pass false for `softShadows` with software rendering, because soft shadows read the shadow map several times per
    /// pixel.
    SceneDrawer(GpuTextures& textures, bool softShadows) : textures(textures), shaders(softShadows) {}

    /// Draws into `part` of the bound framebuffer. If `keepPicture` is true, draws over the existing content instead of
    /// clearing it first. For stereo, `eyeOffset` moves the viewpoint to the camera's right by this many world units.
    void Draw(const Camera& camera, bool keepPicture, const PixelArea& part, float eyeOffset = 0);

private:
    /// One renderer, or several that are drawn in one call.
    struct Item {
        Mesh* mesh;
        const Material* material;
        Texture* texture;
        size_t first; ///< index of the first instance
        size_t count;
        float distance;
        int order;
        bool transparent;
        bool mirrored;
        bool seen; ///< false for objects outside the view that only cast a shadow into it
        bool castsShadow;

        auto BatchKey() const { return std::tuple(material, texture, mesh, mirrored, seen, castsShadow); }
    };

    void CollectLights(const Camera& camera);
    void AddLight(const Light& light);
    void CollectItems();
    void Add(const Renderer& renderer, bool seen, bool castsShadow);
    void Sort();
    void UploadAndMergeItems();
    void UploadViewUniforms(const glm::mat4& toClip);
    void DrawShadows();
    void DrawItems();
    void DrawItem(const Item& item);
    void DrawWithDepthPrepass(const Item& item);
    void UseMaterial(const Item& item, int features);
    void SetCulling(const Item& item, GLenum hidden);
    void DrawOutline(const Item& item);
    void DrawInstances(const Item& item);
    void DrawProcedural(const CameraView& from);

    GpuTextures& textures;
    SceneShaders shaders;
    SunShadows shadows;
    GpuObject viewUniformBuffer{GpuObjectKind::Buffer};
    GpuObject instanceBuffer{GpuObjectKind::Buffer};
    GpuObject emptyVertexArray{GpuObjectKind::VertexArray};
    Material defaultMaterial;

    CameraView view;
    SceneShaders::ViewUniforms viewUniforms; ///< including the lights
    const Light* sun = nullptr; ///< the light that casts shadows, or null
    int viewFeatures = 0; ///< shader features that lit surfaces need in this view
    glm::vec2 pixels{1};
    std::vector<Item> items;
    std::vector<Instance> instances, sorted;
    std::vector<const ProceduralRenderer*> procedural;
};

} // namespace engine
