#pragma once

#include "engine/render/Camera.h"
#include "engine/render/GpuTextures.h"
#include "engine/render/PixelArea.h"
#include "engine/render/SceneShaders.h"
#include "engine/render/SunShadows.h"
#include "engine/render/Visual.h"

#include <tuple>
#include <vector>

namespace engine {

class Light;
class ProceduralRenderer;

/// Draws what a camera sees. Equal meshes with equal looks go out together, so many small things cost little.
class SceneDrawer {
public:
    /// `softShadows` takes several samples a pixel, for real graphics hardware.
    SceneDrawer(GpuTextures& textures, bool softShadows) : textures(textures), shaders(softShadows) {}

    /// Into this part of the bound framebuffer, from a place that lies so far to the camera's right.
    void Draw(const Camera& camera, bool keepPicture, const PixelArea& part, float aside = 0);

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
        bool seen; ///< false for what only throws its shadow into the picture
        bool throwsShadow;

        auto Kind() const { return std::tuple(material, texture, mesh, mirrored, seen, throwsShadow); }
    };

    void FindLights(const Camera& camera);
    void AddLight(const Light& light);
    void Collect();
    void Add(const Visual& visual, bool seen, bool throwsShadow);
    void Sort();
    void UploadInstances();
    void BindView(const glm::mat4& toClip);
    void DrawShadows();
    void DrawItems();
    void DrawItem(const Item& item);
    void DrawBodies(const Item& item);
    void UseMaterial(const Item& item, int features);
    void SetSides(const Item& item, GLenum hidden);
    void DrawOutline(const Item& item);
    void DrawInstances(const Item& item);
    void DrawProcedural(const CameraView& from);

    GpuTextures& textures;
    SceneShaders shaders;
    SunShadows shadows;
    GpuObject viewBuffer{GpuKind::Buffer};
    GpuObject instanceBuffer{GpuKind::Buffer};
    GpuObject emptyLayout{GpuKind::VertexArray};
    Material lit;

    CameraView view;
    SceneShaders::View lighting; ///< and all else that the shaders know of the view
    const Light* sun = nullptr; ///< the one that throws shadows
    int viewFeatures = 0; ///< what the lighting asks of lit surfaces
    glm::vec2 pixels{1};
    std::vector<Item> items;
    std::vector<Instance> instances, sorted;
    std::vector<const ProceduralRenderer*> procedural;
};

} // namespace engine
