#include "engine/render/SceneDrawer.h"

#include "engine/render/GpuBufferObject.h"
#include "engine/render/GpuMeshes.h"
#include "engine/render/Light.h"
#include "engine/render/ProceduralRenderer.h"
#include "engine/render/RenderRegistry.h"

namespace engine {

/// Height in pixels of the display for which Material::outlineWeight is specified. On other displays, outlines
/// are scaled.
static constexpr float outlineReferenceHeight = 1920;
static constexpr int shadowTextureUnit = 2;

void SceneDrawer::Draw(const Camera& camera, bool keepPicture, const PixelArea& part, float eyeOffset) {
    view = camera.View();
    view.position += view.right * eyeOffset;
    pixels = part.Size();
    glViewport(part.min.x, part.min.y, part.Size().x, part.Size().y);
    glScissor(part.min.x, part.min.y, part.Size().x, part.Size().y);
    glEnable(GL_SCISSOR_TEST);
    glDepthMask(GL_TRUE);
    glClearColor(camera.background.r, camera.background.g, camera.background.b, camera.background.a);
    glClear(keepPicture ? GL_DEPTH_BUFFER_BIT : GL_DEPTH_BUFFER_BIT | GL_COLOR_BUFFER_BIT);
    glDisable(GL_SCISSOR_TEST);
    CollectLights(camera);
    CollectItems();
    Sort();
    UploadAndMergeItems();
    if (sun)
        DrawShadows();
    // Use the same mipmaps at any size, because smaller ones have dark edges.
    viewUniforms.sampling.x = std::log2(pixels.y / float(camera.SizeInPixels().y));
    UploadViewUniforms(view.toClip);
    DrawItems();
}

void SceneDrawer::CollectLights(const Camera& camera) {
    viewUniforms = {};
    sun = nullptr;
    viewFeatures = 0;
    auto& lights = RenderRegistry::Get().lights;
    lights.ForEach([&](Light& light) {
        if (!sun && light.kind == Light::Kind::Directional && light.shadows > 0 && light.intensity > 0)
            sun = &light;
    });
    if (sun) {
        shadows.FitToView(*sun, camera, view);
        viewUniforms.toShadowMap = shadows.ToShadowMap();
        viewUniforms.shadow = {sun->shadows, 0.7f * shadows.WorldUnitsPerPixel(), 0, 0};
        viewFeatures |= SceneShaders::Shadowed;
        AddLight(*sun); // first, because the shaders expect the sun at index 0
    }
    for (auto kind : {Light::Kind::Ambient, Light::Kind::Directional, Light::Kind::Point})
        lights.ForEach([&](Light& light) {
            if (light.kind == kind && &light != sun)
                AddLight(light);
        });
    if (!Light::Ambient())
        viewUniforms.above = viewUniforms.below = glm::vec4(0.25f);
    if (camera.haze.a > 0)
        viewFeatures |= SceneShaders::Hazy;
    viewUniforms.haze = camera.haze;
    viewUniforms.hazeRange = {camera.hazeRange.x, std::max(camera.hazeRange.y, camera.hazeRange.x + 0.001f), 0, 0};
}

void SceneDrawer::AddLight(const Light& light) {
    glm::vec4 color = light.color * light.intensity;
    if (light.kind == Light::Kind::Ambient) {
        viewUniforms.above += color;
        viewUniforms.below += light.below.a > 0 ? light.below * light.intensity : color;
        viewUniforms.edge += light.edge * light.edge.a;
        if (light.edge.a > 0)
            viewFeatures |= SceneShaders::RimLit;
        return;
    }
    int& count = viewUniforms.lightCount.y;
    bool isPoint = light.kind == Light::Kind::Point;
    if (count == SceneShaders::maxLights || light.intensity <= 0 || (isPoint && light.range <= 0))
        return;
    viewUniforms.lightVector[count] =
        isPoint ? glm::vec4(light.GetTransform().Position() - view.position, 1 / (light.range * light.range))
                : glm::vec4(light.GetTransform().Forward(), 0);
    viewUniforms.lightColor[count++] = color;
    if (!isPoint)
        viewUniforms.lightCount.x = count;
}

static bool CastsShadow(const Renderer& renderer) {
    auto look = renderer.material ? renderer.material->look : Material::Look::Lit;
    return look == Material::Look::Lit || look == Material::Look::Vines;
}

void SceneDrawer::CollectItems() {
    items.clear();
    instances.clear();
    procedural.clear();
    RenderRegistry::Get().renderers.ForEach([&](Renderer& renderer) {
        bool seen = view.Sees(renderer);
        bool castsShadow = sun && CastsShadow(renderer) && shadows.LightView().Sees(renderer);
        if (seen || castsShadow)
            Add(renderer, seen, castsShadow);
    });
}

void SceneDrawer::Add(const Renderer& renderer, bool seen, bool castsShadow) {
    Mesh* mesh = renderer.GetMesh();
    if (!mesh) {
        if (auto* made = dynamic_cast<const ProceduralRenderer*>(&renderer))
            procedural.push_back(made);
        return;
    }
    const Material* material = renderer.material ? renderer.material.get() : &defaultMaterial;
    const bool isInvisible = material->IsTransparent() && renderer.color.a * material->color.a <= 0;
    if (mesh->Triangles().empty() || isInvisible)
        return;
    size_t first = instances.size();
    renderer.AddInstances(view, instances);
    if (instances.size() == first)
        return;
    Texture* texture = renderer.texture ? renderer.texture.get() : material->texture.get();
    auto& rows = instances[first].rows;
    bool mirrored = glm::dot(glm::vec3(rows[0]), glm::cross(glm::vec3(rows[1]), glm::vec3(rows[2]))) < 0;
    float distance = glm::dot(renderer.WorldBounds().center - view.position, view.forward);
    items.push_back({mesh, material, texture, first, instances.size() - first, distance, renderer.order,
                     material->IsTransparent(), mirrored, seen, castsShadow});
}

/// Puts opaque items first, grouped by material and mesh, so that each group can be drawn in one call. Transparent
/// items follow, sorted by `order`, then back to front.
void SceneDrawer::Sort() {
    std::sort(items.begin(), items.end(), [](const Item& a, const Item& b) {
        if (a.transparent != b.transparent)
            return b.transparent;
        if (a.transparent)
            return std::tuple(a.order, -a.distance, a.first) < std::tuple(b.order, -b.distance, b.first);
        return std::tuple(a.BatchKey(), a.first) < std::tuple(b.BatchKey(), b.first);
    });
}

/// Uploads the instances in the order of the items, and merges adjacent items that can be drawn in one call. Then sorts
/// opaque items front to back, to reduce overdraw.
void SceneDrawer::UploadAndMergeItems() {
    sorted.clear();
    size_t kept = 0;
    for (size_t i = 0; i < items.size(); ++i) {
        Item item = items[i];
        size_t first = sorted.size();
        sorted.insert(sorted.end(), instances.begin() + ptrdiff_t(item.first),
                      instances.begin() + ptrdiff_t(item.first + item.count));
        item.first = first;
        if (kept == 0 || items[kept - 1].BatchKey() != item.BatchKey()) {
            items[kept++] = item;
            continue;
        }
        items[kept - 1].count += item.count;
        items[kept - 1].distance = std::min(items[kept - 1].distance, item.distance);
    }
    items.erase(items.begin() + ptrdiff_t(kept), items.end());
    auto firstTransparent = std::ranges::find_if(items, &Item::transparent);
    std::sort(items.begin(), firstTransparent, [](const Item& a, const Item& b) { return a.distance < b.distance; });
    glBindBuffer(GL_ARRAY_BUFFER, instanceBuffer);
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(sorted.size() * sizeof(Instance)), sorted.data(), GL_STREAM_DRAW);
}

void SceneDrawer::UploadViewUniforms(const glm::mat4& toClip) {
    viewUniforms.toClip = toClip;
    glBindBuffer(GL_UNIFORM_BUFFER, viewUniformBuffer);
    glBufferData(GL_UNIFORM_BUFFER, sizeof viewUniforms, &viewUniforms, GL_STREAM_DRAW);
    glBindBufferBase(GL_UNIFORM_BUFFER, 0, viewUniformBuffer);
}

/// Draws the shadow map. Draws only the back faces of closed meshes, so that lit surfaces don't shadow themselves.
void SceneDrawer::DrawShadows() {
    UploadViewUniforms(shadows.LightView().toClip);
    shadows.Begin();
    glEnable(GL_POLYGON_OFFSET_FILL);
    for (auto& item : items) {
        if (!item.castsShadow)
            continue;
        bool closed = !item.mesh->IsFlat() && item.material->IsOneSided();
        // Shift the depth of closed meshes towards the light, which closes the gap between an object and its shadow on
        // the ground. Shift other meshes away from the light, so that they don't shadow themselves.
        closed ? glPolygonOffset(0, -2500) : glPolygonOffset(2, 2);
        SetCulling(item, closed ? GL_FRONT : GL_NONE);
        UseMaterial(item, SceneShaders::Features(*item.material, false) & SceneShaders::ClippedByGrowth);
        DrawInstances(item);
    }
    DrawProcedural(shadows.LightView());
    glDisable(GL_POLYGON_OFFSET_FILL);
    shadows.End(shadowTextureUnit);
}

void SceneDrawer::DrawItems() {
    glEnable(GL_DEPTH_TEST);
    glDepthFunc(GL_LEQUAL);
    bool transparent = false;
    glDisable(GL_BLEND);
    for (auto& item : items) {
        if (!item.seen)
            continue;
        if (item.transparent && !transparent) {
            DrawProcedural(view);
            transparent = true;
            glEnable(GL_BLEND);
            glDepthMask(GL_FALSE);
        }
        DrawItem(item);
    }
    if (!transparent)
        DrawProcedural(view);
    glDisable(GL_BLEND);
    glDisable(GL_CULL_FACE);
    glDepthMask(GL_TRUE);
    glBindVertexArray(0);
}

void SceneDrawer::SetCulling(const Item& item, GLenum hidden) {
    (hidden == GL_NONE ? glDisable : glEnable)(GL_CULL_FACE);
    glFrontFace(item.mirrored ? GL_CCW : GL_CW);
    if (hidden != GL_NONE)
        glCullFace(hidden);
}

void SceneDrawer::UseMaterial(const Item& item, int features) {
    auto& material = *item.material;
    shaders.Use(features, material);
    if (features & SceneShaders::Textured)
        textures.Bind(0, item.texture, material.wrap);
    if (features & SceneShaders::Emissive)
        textures.Bind(1, material.emissionTexture.get(), material.wrap);
}

void SceneDrawer::DrawItem(const Item& item) {
    auto& material = *item.material;
    const bool adds = material.IsAdditive();
    bool needsDepthPrepass = item.transparent && !adds && !item.mesh->IsFlat();
    SetCulling(item, needsDepthPrepass || material.IsOneSided() ? GL_BACK : GL_NONE);
    glBlendFuncSeparate(GL_SRC_ALPHA, adds ? GL_ONE : GL_ONE_MINUS_SRC_ALPHA, adds ? GL_ZERO : GL_ONE,
                        adds ? GL_ONE : GL_ONE_MINUS_SRC_ALPHA);
    int features = SceneShaders::Features(material, item.texture != nullptr);
    UseMaterial(item, features & SceneShaders::Lit ? features | viewFeatures : features);
    needsDepthPrepass ? DrawWithDepthPrepass(item) : DrawInstances(item);
    if (material.outlineWeight > 0 && !item.transparent)
        DrawOutline(item);
}

/// Draws transparent closed meshes one by one. Draws each into the depth buffer first, so that only its nearest surface
/// is visible.
void SceneDrawer::DrawWithDepthPrepass(const Item& item) {
    Item body = item;
    body.count = 1;
    for (; body.first < item.first + item.count; ++body.first) {
        glColorMask(GL_FALSE, GL_FALSE, GL_FALSE, GL_FALSE);
        glDepthMask(GL_TRUE);
        DrawInstances(body);
        glDepthMask(GL_FALSE);
        glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
        DrawInstances(body);
    }
}

/// Draws an outline: the back faces of the slightly enlarged mesh, which are visible around the mesh.
void SceneDrawer::DrawOutline(const Item& item) {
    shaders.Use(SceneShaders::Outline, *item.material);
    float height = 2 * item.material->outlineWeight / outlineReferenceHeight;
    glUniform3f(shaders.Get(SceneShaders::Outline).materialFloatsLocation, 0, height * pixels.y / pixels.x, height);
    SetCulling(item, GL_FRONT);
    DrawInstances(item);
}

void SceneDrawer::DrawInstances(const Item& item) {
    GpuMeshes::Bind(*item.mesh);
    glBindVertexBuffer(GpuMeshes::instanceSlot, instanceBuffer, GLintptr(item.first * sizeof(Instance)),
                       sizeof(Instance));
    glDrawElementsInstanced(GL_TRIANGLES, GLsizei(item.mesh->Triangles().size()), GL_UNSIGNED_INT, nullptr,
                            GLsizei(item.count));
}

void SceneDrawer::DrawProcedural(const CameraView& from) {
    for (auto* each : procedural) {
        const bool isWanted = from.Sees(*each) && (&from == &view || each->castsShadow);
        if (!isWanted || !each->program || !each->program->EnsureCompiled() || !each->arguments ||
            !each->arguments->gpuData)
            continue;
        GLuint program = each->program->Use();
        auto set = [&](const char* name, glm::vec4 value) {
            glUniform4fv(glGetUniformLocation(program, name), 1, &value[0]);
        };
        set("cameraPosition", glm::vec4(view.position, 0));
        set("haze", viewUniforms.haze);
        set("hazeRange", viewUniforms.hazeRange);
        glUniformMatrix4fv(glGetUniformLocation(program, "toClip"), 1, GL_FALSE, &from.toClip[0][0]);
        glDisable(GL_CULL_FACE);
        glBindVertexArray(emptyVertexArray);
        glBindBuffer(GL_DRAW_INDIRECT_BUFFER, each->arguments->gpuData->buffer);
        glDrawArraysIndirect(GL_TRIANGLES, nullptr);
    }
}

} // namespace engine
