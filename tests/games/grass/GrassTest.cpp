#include "games/grass/GrassComputeScript.h"
#include "games/grass/RenderTerrainMap.h"

#include "engine/assets/AssetFiles.h"
#include "engine/core/Clock.h"
#include "engine/display/Display.h"
#include "engine/render/Light.h"

#include <gtest/gtest.h>

#include <cstring>

namespace games::grass {

/// Grass with default settings on a field of 10 × 10 units.
class GrassTest : public testing::Test {
protected:
    void SetUp() override {
        engine::MountAssets(std::make_shared<engine::AssetFolder>(SOURCE_FOLDER "/content"));
        engine::Clock::Get().SetManual(true);
        engine::World::Get().AddEmptyScene("meadow");
        Add("view").Add<engine::Camera>().GetTransform().SetPosition({0, 2, -8});
        field = &Add("field").Add<engine::MeshRenderer>();
        field->mesh = engine::Mesh::Load("plane");
        grass = &Add("grass");
        grass->SetActive(false);
        auto& painter = grass->Add<GrassPainter>();
        painter.ground = field;
        grass->Add<GrassComputeScript>();
    }
    void TearDown() override { engine::World::Get().UnloadAll(); }

    static engine::Object& Add(const std::string& name) { return engine::World::Get().ActiveScene().Add(name); }
    void Frame() {
        engine::Clock::Get().Advance(0.02);
        engine::Clock::Get().BeginFrame();
        engine::World::Get().RunFrame();
        display.Present();
    }

    engine::ProceduralRenderer& Blades() { return *grass->Get<engine::ProceduralRenderer>(); }
    std::shared_ptr<engine::GpuBuffer> DrawBuffer() {
        return std::get<std::shared_ptr<engine::GpuBuffer>>(*Blades().program->values.Find("_DrawTriangles"));
    }
    template <class T>
    static std::vector<T> Read(const engine::GpuBuffer& buffer) {
        std::vector<T> values(buffer.Size() / sizeof(T));
        std::memcpy(values.data(), buffer.Read().data(), buffer.Size());
        return values;
    }
    size_t Roots() { return grass->Get<GrassPainter>()->mesh->Vertices().size(); }
    int Vertices() { return Read<int>(*Blades().arguments).front(); }

    engine::Display display{{320, 240}, "test"};
    engine::Ref<engine::MeshRenderer> field;
    engine::Ref<engine::Object> grass;
};

TEST_F(GrassTest, BladesFitIntoTheBuffer) {
    struct Case {
        int blades, segments;
        /// DrawBuffer() must have space for this many triangles per root. A root is a vertex of the grass mesh, from
        /// which blades grow.
        size_t trianglesPerRoot;
    };
    for (auto [blades, segments, trianglesPerRoot] : {Case{4, 5, 36}, {0, -3, 1}}) {
        auto& script = *grass->Get<GrassComputeScript>();
        script.allowedBladesPerVertex = blades;
        script.allowedSegmentsPerBlade = segments;
        grass->SetActive(true);
        Frame();
        EXPECT_EQ(Roots(), 100u);
        EXPECT_EQ(DrawBuffer()->Size(), Roots() * trianglesPerRoot * 108); // 108 bytes per triangle
        EXPECT_GT(Vertices(), 0);
        EXPECT_LE(size_t(Vertices()), Roots() * trianglesPerRoot * 3);
        Frame();
        EXPECT_LE(size_t(Vertices()), Roots() * trianglesPerRoot * 3)
            << "each frame overwrites the blades of the last one";
        grass->SetActive(false);
        Frame();
        EXPECT_FALSE(grass->Get<engine::ProceduralRenderer>());
    }
}

/// A vertex of a blade of grass.
struct Corner {
    glm::vec3 place;
    glm::vec2 uv;
    glm::vec3 color;
};

static std::vector<Corner> Corners(const std::vector<float>& numbers, int vertices) {
    std::vector<Corner> corners(size_t(vertices), Corner{});
    for (size_t i = 0; i < corners.size(); ++i)
        std::memcpy(&corners[i], &numbers[i / 3 * 27 + 3 + i % 3 * 8], sizeof(Corner));
    return corners;
}

TEST_F(GrassTest, GrassHasGroundColourAndBendsAroundInteractors) {
    field->GetOrMakeOwnMaterial().look = engine::Material::Look::Plain;
    field->GetOrMakeOwnMaterial().color = {1, 0, 0, 1};
    auto& above = Add("map");
    above.SetActive(false);
    auto& map = above.Add<RenderTerrainMap>();
    map.renderers = {field};
    above.AddChild("camera").Add<engine::Camera>().GetTransform().SetLocalEuler({90, 0, 0});
    above.SetActive(true);
    Add("walker").Add<ShaderInteractor>().radius = 2;
    grass->SetActive(true);
    Frame();
    display.MarkContextLost(); // all GPU data must be uploaded again
    Frame();
    EXPECT_GT(Vertices(), 0);
    float nearest = 10;
    for (auto& corner : Corners(Read<float>(*DrawBuffer()), Vertices())) {
        EXPECT_GT(corner.color.r, 0.2f);
        EXPECT_EQ(corner.color.g, 0);
        if (corner.uv.y == 1)
            nearest = std::min(nearest, glm::length(glm::vec2(corner.place.x, corner.place.z)));
    }
    EXPECT_GT(nearest, 0.5f);
}

TEST_F(GrassTest, GrassIsDisabledOnUnsuitableGpus) {
    EXPECT_FALSE(GrassComputeScript::IsSupportedGpu("ARM mali-G76"));
    EXPECT_TRUE(GrassComputeScript::IsSupportedGpu("llvmpipe"));
    grass->Get<GrassComputeScript>()->computeShader = "icon.svg"; // an asset that isn't a compute shader
    grass->SetActive(true);
    EXPECT_FALSE(grass->IsActive());
}

} // namespace games::grass
