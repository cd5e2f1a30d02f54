#pragma once

#include "engine/render/MeshRenderer.h"

namespace film {

/// Animates the sea: moves the vertices of the object's mesh, and reflects the sky in each face. In the mesh's vertex
/// colours, red is the height of the swell, and green is how shallow the water is.
class Sea : public engine::Component {
public:
    float swell = 0.5f; ///< amplitude of the waves
    engine::Color deep{0.16f, 0.3f, 0.45f, 1}, shallow{0.35f, 0.75f, 0.72f, 1};
    engine::Color horizon{1}, zenith{1}; ///< colours of the sky; the distant sea fades into `horizon`
    engine::Color sun{1}; ///< colour of the sun's reflections; alpha is their strength
    engine::Ref<engine::Object> sunlight; ///< its z axis is the direction of the light
    engine::Ref<engine::Object> viewer;
    glm::vec2 hazeRange{40, 200};

    void OnStarted() override;
    void OnLateFrame(float) override;

private:
    using Vertex = engine::Mesh::Vertex;

    glm::vec3 PositionInWaves(const Vertex& corner, float time) const;
    engine::Color ColorOf(glm::vec3 place, glm::vec3 normal, const Vertex& water) const;

    std::shared_ptr<engine::Mesh> still;
    std::vector<glm::vec3> places; ///< current positions of the mesh's vertices
    std::vector<Vertex> faces; ///< vertices of the faces in view; faces share no vertices

    BOOST_DESCRIBE_CLASS(Sea, (Component), (swell, deep, shallow, horizon, zenith, sun, sunlight, viewer, hazeRange),
                         (), ())
};

} // namespace film
