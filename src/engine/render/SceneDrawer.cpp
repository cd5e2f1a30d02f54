#include "engine/render/SceneDrawer.h"

#include "engine/render/GpuBufferObject.h"
#include "engine/render/GpuMeshes.h"
#include "engine/render/Light.h"
#include "engine/render/ProceduralRenderer.h"
#include "engine/render/Stage.h"

#include <glm/gtc/matrix_transform.hpp>

#include <tuple>

namespace engine {

/// An outline's weight counts pixels of a display that is this high.
static constexpr float OutlineHeight = 1920;
static constexpr int ShadowSize = 1024;

void SceneDrawer::Draw(const Camera& camera, bool keepPicture) {
    view = camera.View();
    pixels = camera.PixelSize();
    glViewport(0, 0, int(pixels.x), int(pixels.y));
    glDisable(GL_SCISSOR_TEST);
    glDepthMask(GL_TRUE);
    glClearColor(camera.background.r, camera.background.g, camera.background.b, camera.background.a);
    glClear(keepPicture ? GL_DEPTH_BUFFER_BIT : GL_DEPTH_BUFFER_BIT | GL_COLOR_BUFFER_BIT);
    Collect();
    Sort();
    UploadInstances();
    UploadView(camera);
    DrawItems();
}

void SceneDrawer::Collect() {
    items.clear();
    instances.clear();
    procedural.clear();
    Stage::Get().visuals.ForEach([&](Visual& visual) {
        if (view.Sees(visual))
            Add(visual);
    });
}

void SceneDrawer::Add(const Visual& visual) {
    Mesh* mesh = visual.GetMesh();
    if (!mesh) {
        if (auto* made = dynamic_cast<const ProceduralRenderer*>(&visual))
            procedural.push_back(made);
        return;
    }
    if (mesh->Triangles().empty())
        return;
    size_t first = instances.size();
    visual.Place(view, instances);
    if (instances.size() == first)
        return;
    const Material* material = visual.material ? visual.material.get() : &lit;
    Texture* texture = visual.texture ? visual.texture.get() : material->texture.get();
    auto& rows = instances[first].rows;
    bool mirrored = glm::dot(glm::vec3(rows[0]), glm::cross(glm::vec3(rows[1]), glm::vec3(rows[2]))) < 0;
    float distance = glm::dot(visual.WorldBounds().center - view.position, view.forward);
    items.push_back({mesh, material, texture, first, instances.size() - first, distance, visual.order,
                     material->IsTransparent(), mirrored});
}

/// Solid ones by kind; after them transparent ones, by their order and then from far to near.
void SceneDrawer::Sort() {
    std::sort(items.begin(), items.end(), [](const Item& a, const Item& b) {
        if (a.transparent != b.transparent)
            return b.transparent;
        if (a.transparent)
            return std::tuple(a.order, -a.distance, a.first) < std::tuple(b.order, -b.distance, b.first);
        return std::tuple(a.material, a.texture, a.mesh, a.mirrored, a.first) <
               std::tuple(b.material, b.texture, b.mesh, b.mirrored, b.first);
    });
}

/// Lays the instances out in the order of the items, and joins neighbours of the same kind.
void SceneDrawer::UploadInstances() {
    sorted.clear();
    size_t kept = 0;
    for (size_t i = 0; i < items.size(); ++i) {
        Item item = items[i];
        size_t first = sorted.size();
        sorted.insert(sorted.end(), instances.begin() + ptrdiff_t(item.first),
                      instances.begin() + ptrdiff_t(item.first + item.count));
        item.first = first;
        if (kept > 0 && items[kept - 1].SameKind(item))
            items[kept - 1].count += item.count;
        else
            items[kept++] = item;
    }
    items.erase(items.begin() + ptrdiff_t(kept), items.end());
    glBindBuffer(GL_ARRAY_BUFFER, instanceBuffer);
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(sorted.size() * sizeof(Instance)), sorted.data(), GL_STREAM_DRAW);
}

/// Looks at the part of the world in front of the camera, in whole steps, so that edges don't tremble as it moves.
void SceneDrawer::AimShadows(const Light& light) {
    auto& transform = light.GetTransform();
    float half = light.shadows / 2, step = 2 * half / ShadowSize;
    glm::vec3 middle = view.position + view.forward * half * 0.95f;
    toShadow = glm::mat4(1);
    glm::quat turned = transform.Rotation();
    for (int axis = 0; axis < 3; ++axis) {
        glm::vec3 along = turned * glm::vec3(axis == 0, axis == 1, axis == 2);
        float size = axis == 2 ? half * 3 : half;
        float place = std::round(glm::dot(middle, along) / step) * step - glm::dot(view.position, along);
        for (int i = 0; i < 3; ++i)
            toShadow[i][axis] = along[i] / size;
        toShadow[3][axis] = -place / size;
    }
}

void SceneDrawer::DrawShadows() {
    GLint screen = 0;
    glGetIntegerv(GL_DRAW_FRAMEBUFFER_BINDING, &screen);
    glActiveTexture(GL_TEXTURE2);
    if (!shadowPicture.IsAlive()) {
        shadowPicture = GpuObject(GpuKind::Texture);
        shadowFramebuffer = GpuObject(GpuKind::Framebuffer);
        glBindTexture(GL_TEXTURE_2D, shadowPicture);
        glTexStorage2D(GL_TEXTURE_2D, 1, GL_DEPTH_COMPONENT24, ShadowSize, ShadowSize);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_MODE, GL_COMPARE_REF_TO_TEXTURE);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
        glBindFramebuffer(GL_FRAMEBUFFER, shadowFramebuffer);
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_TEXTURE_2D, shadowPicture, 0);
    }
    SceneShaders::View block{toShadow, glm::vec4(0), {}, {}, glm::ivec4(0)};
    glBindBuffer(GL_UNIFORM_BUFFER, shadowView);
    glBufferData(GL_UNIFORM_BUFFER, sizeof block, &block, GL_STREAM_DRAW);
    glBindBufferBase(GL_UNIFORM_BUFFER, 0, shadowView);
    glBindTexture(GL_TEXTURE_2D, 0);
    glBindFramebuffer(GL_FRAMEBUFFER, shadowFramebuffer);
    glViewport(0, 0, ShadowSize, ShadowSize);
    glEnable(GL_DEPTH_TEST);
    glDepthFunc(GL_LEQUAL);
    glDisable(GL_BLEND);
    glClear(GL_DEPTH_BUFFER_BIT);
    glEnable(GL_CULL_FACE);
    glCullFace(GL_FRONT); // the far side: what the light reaches never shades itself
    shaders.Use(0, lit);
    for (auto& item : items) {
        if (item.transparent)
            break;
        if (item.material->look != Material::Look::Lit)
            continue;
        glFrontFace(item.mirrored ? GL_CCW : GL_CW);
        DrawInstances(item);
    }
    glBindFramebuffer(GL_FRAMEBUFFER, GLuint(screen));
    glViewport(0, 0, int(pixels.x), int(pixels.y));
    glActiveTexture(GL_TEXTURE2);
    glBindTexture(GL_TEXTURE_2D, shadowPicture);
}

void SceneDrawer::UploadView(const Camera& camera) {
    SceneShaders::View block{view.toClip, glm::vec4(0), {}, {}, glm::ivec4(0)};
    int& count = block.lightCount.x;
    bool hasAmbient = false, hasBelow = false;
    Stage::Get().lights.ForEach([&](Light& light) {
        glm::vec4 color = light.color * light.intensity;
        if (light.kind == Light::Kind::Ambient) {
            block.ambient += color;
            block.below += light.below.a > 0 ? light.below * light.intensity : color;
            block.edge += light.edge;
            hasBelow = true;
            hasAmbient = true;
            return;
        }
        bool isPoint = light.kind == Light::Kind::Point;
        glm::vec3 place = isPoint ? light.GetTransform().Position() - view.position : light.GetTransform().Forward();
        if (count == SceneShaders::MaxLights || light.intensity <= 0 || (isPoint && light.range <= 0))
            return;
        block.lightPlace[count] = glm::vec4(place, isPoint ? light.range : 0);
        block.lightColor[count++] = color;
        if (!isPoint && light.shadows > 0 && !block.lightCount.y) {
            block.lightCount.y = count;
            AimShadows(light);
        }
    });
    if (!hasAmbient)
        block.ambient = glm::vec4(0.25f);
    if (!hasBelow)
        block.below = block.ambient;
    block.haze = camera.haze;
    block.hazeRange = glm::vec4(camera.hazeRange, 0, 0);
    if (block.lightCount.y) {
        DrawShadows();
        block.toShadow =
            glm::translate(glm::mat4(1), glm::vec3(0.5f)) * glm::scale(glm::mat4(1), glm::vec3(0.5f)) * toShadow;
    }
    glBindBuffer(GL_UNIFORM_BUFFER, viewBuffer);
    glBufferData(GL_UNIFORM_BUFFER, sizeof block, &block, GL_STREAM_DRAW);
    glBindBufferBase(GL_UNIFORM_BUFFER, 0, viewBuffer);
}

void SceneDrawer::DrawItems() {
    glEnable(GL_DEPTH_TEST);
    glDepthFunc(GL_LEQUAL);
    bool transparent = false;
    glDisable(GL_BLEND);
    for (auto& item : items) {
        if (item.transparent && !transparent) {
            DrawProcedural();
            transparent = true;
            glEnable(GL_BLEND);
            glDepthMask(GL_FALSE);
        }
        DrawItem(item);
    }
    if (!transparent)
        DrawProcedural();
    glDisable(GL_BLEND);
    glDisable(GL_CULL_FACE);
    glDepthMask(GL_TRUE);
    glBindVertexArray(0);
}

void SceneDrawer::DrawItem(const Item& item) {
    auto& material = *item.material;
    bool oneSided = !item.transparent && material.look != Material::Look::Vines && material.cutOff <= 0;
    (oneSided ? glEnable : glDisable)(GL_CULL_FACE);
    glFrontFace(item.mirrored ? GL_CCW : GL_CW);
    glCullFace(GL_BACK);
    bool adds = material.look == Material::Look::Additive || material.look == Material::Look::Shield;
    glBlendFuncSeparate(GL_SRC_ALPHA, adds ? GL_ONE : GL_ONE_MINUS_SRC_ALPHA, adds ? GL_ZERO : GL_ONE,
                        adds ? GL_ONE : GL_ONE_MINUS_SRC_ALPHA);
    int features = SceneShaders::Features(material, item.texture != nullptr);
    shaders.Use(features, material);
    if (item.texture)
        textures.Bind(0, item.texture, material.wrap);
    if (features & SceneShaders::Emissive)
        textures.Bind(1, material.emissionTexture.get(), material.wrap);
    DrawInstances(item);
    if (material.outlineWeight > 0 && !item.transparent)
        DrawOutline(item);
}

/// The same mesh, blown up a little and turned inside out.
void SceneDrawer::DrawOutline(const Item& item) {
    shaders.Use(SceneShaders::Outline, *item.material);
    float height = 2 * item.material->outlineWeight / OutlineHeight;
    glUniform4f(shaders.Get(SceneShaders::Outline).numbers, 0, 0, height * pixels.y / pixels.x, height);
    glEnable(GL_CULL_FACE);
    glCullFace(GL_FRONT);
    DrawInstances(item);
}

void SceneDrawer::DrawInstances(const Item& item) {
    GpuMeshes::Bind(*item.mesh);
    glBindVertexBuffer(GpuMeshes::InstanceSlot, instanceBuffer, GLintptr(item.first * sizeof(Instance)),
                       sizeof(Instance));
    glDrawElementsInstanced(GL_TRIANGLES, GLsizei(item.mesh->Triangles().size()), GL_UNSIGNED_INT, nullptr,
                            GLsizei(item.count));
}

void SceneDrawer::DrawProcedural() {
    for (auto* each : procedural) {
        if (!each->program || !each->program->IsUsable() || !each->arguments || !each->arguments->onGpu)
            continue;
        GLuint program = each->program->Use();
        glUniformMatrix4fv(glGetUniformLocation(program, "toClip"), 1, GL_FALSE, &view.toClip[0][0]);
        glUniform4fv(glGetUniformLocation(program, "cameraPosition"), 1, &glm::vec4(view.position, 0)[0]);
        glDisable(GL_CULL_FACE);
        glBindVertexArray(emptyLayout);
        glBindBuffer(GL_DRAW_INDIRECT_BUFFER, each->arguments->onGpu->buffer);
        glDrawArraysIndirect(GL_TRIANGLES, nullptr);
    }
}

} // namespace engine
