#include "engine/core/Log.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/ParticleSystem.h"
#include "RenderFixture.h"

using namespace engine;

class AssetTest : public RenderTest {};

TEST_F(AssetTest, BrokenAssetsAreLoggedAndReplaced) {
    struct Files : AssetSource {
        std::optional<std::string> Read(std::string_view name) const override {
            if (name == "bad.png")
                return "no picture";
            if (name == "bad.obj")
                return "v 0 0 0\nf 1 2 3\n";
            if (name == "bad.xml")
                return "<material colour='#ffffff'/>";
            return std::nullopt;
        }
    };
    auto files = std::make_shared<Files>();
    MountAssets(files);
    LogCapture log;
    EXPECT_EQ(Texture::Load("bad.png")->Width(), 8);
    EXPECT_EQ(Texture::Load("missing.png")->Width(), 8);
    EXPECT_FALSE(Mesh::Load("bad.obj")->Triangles().empty());
    EXPECT_FALSE(Mesh::Load("models/wedge.obj#roof")->Triangles().empty());
    EXPECT_EQ(Material::Load("bad.xml")->look, Material::Look::Lit);
    for (auto text : {"bad.png: ", "missing.png: no such picture",
                      "bad.obj: line 2: ", "models/wedge.obj#roof: the model has no object \"roof\"",
                      "bad.xml: unknown attribute \"colour\""})
        EXPECT_TRUE(log.Contains(text)) << text;
    EXPECT_EQ(log.Entries().size(), 5u);
    UnmountAssets(files);
}

TEST_F(AssetTest, ModelFileIsReadOnceForAllItsObjects) {
    struct Files : AssetSource {
        mutable int reads = 0;
        std::optional<std::string> Read(std::string_view name) const override {
            if (name != "pair.obj")
                return std::nullopt;
            ++reads;
            return "o left\nv 0 0 0\nv 0 1 0\nv 1 0 0\nf 1 2 3\no right\nv 5 0 0\nf 2 3 4\n";
        }
    };
    auto files = std::make_shared<Files>();
    MountAssets(files);
    auto left = Mesh::Load("pair.obj#left"), right = Mesh::Load("pair.obj#right");
    EXPECT_EQ(files->reads, 1);
    EXPECT_EQ(left->GetBounds().Max().x, 1);
    EXPECT_EQ(right->GetBounds().Max().x, 5);
    left.reset();
    EXPECT_EQ(Mesh::Load("pair.obj#left")->Triangles().size(), 3u);
    EXPECT_EQ(files->reads, 1);
    EXPECT_EQ(Mesh::Load("pair.obj")->Triangles().size(), 6u);
    UnmountAssets(files);
}

TEST_F(AssetTest, SurfacesFaceOutwards) {
    for (auto name : {"cube", "sphere", "cylinder", "cone", "capsule", "models/wedge.obj#wedge"}) {
        auto mesh = Mesh::Load(name);
        auto& corners = mesh->Vertices();
        auto& triangles = mesh->Triangles();
        glm::vec3 center = mesh->GetBounds().center;
        for (size_t i = 0; i < triangles.size(); i += 3) {
            auto &a = corners[triangles[i]], &b = corners[triangles[i + 1]], &c = corners[triangles[i + 2]];
            glm::vec3 face = glm::cross(b.position - a.position, c.position - a.position);
            if (glm::dot(face, face) < 1e-9f)
                continue;
            EXPECT_GT(glm::dot(face, a.position + b.position + c.position - 3.f * center), -1e-5f) << name;
            EXPECT_GT(glm::dot(face, a.normal + b.normal + c.normal), 0) << name;
        }
    }
}

TEST_F(AssetTest, TexturesAreSharedAndRefuseUpdatesThatDoNotFit) {
    EXPECT_EQ(Texture::Load("pictures/arrow.png"), Texture::Load("pictures/arrow.png"));
    Texture atlas(4, 4, Texture::Format::Coverage);
    std::array<uint8_t, 4> bytes{1, 2, 3, 4};
    atlas.Update(2, 1, 2, 2, bytes);
    EXPECT_EQ(atlas.Pixels()[4 + 2], 1);
    EXPECT_EQ(atlas.Pixels()[8 + 3], 4);
    EXPECT_THROW(atlas.Update(3, 1, 2, 2, bytes), std::out_of_range);
    EXPECT_THROW(atlas.Update(0, 0, 4, 4, bytes), std::out_of_range);
    EXPECT_THROW(Texture(0, 4), PictureError);
}

TEST_F(AssetTest, ReadingPixelsWaitsUntilTheyAreGenerated) {
    std::promise<void> go;
    Texture late(2, 1, [&go] {
        go.get_future().wait();
        return Picture(2, 1, Picture::Pixel(7));
    });
    std::jthread later([&] { go.set_value(); });
    EXPECT_EQ(late.Pixels().size(), 8u);
    EXPECT_EQ(late.Pixels()[7], 7);

    LogCapture log;
    Texture failed(1, 1, []() -> Picture { throw PictureError("torn"); });
    EXPECT_EQ(failed.Pixels()[3], 0) << "the texture stays transparent";
    EXPECT_TRUE(log.Contains("torn"));
}

TEST_F(AssetTest, ChangingARenderersOwnMaterialDoesNotAffectOthers) {
    Scene& scene = World::Get().AddEmptyScene("test");
    auto& one = Add<MeshRenderer>(scene, "one");
    auto& two = Add<MeshRenderer>(scene, "two");
    one.material = two.material = Material::Load("materials/vines.xml");
    one.GetOrMakeOwnMaterial().SetFloat("Grow_", 0.25f);
    EXPECT_EQ(two.material->GetFloat("Grow_"), 0.6f);
    EXPECT_EQ(one.GetOrMakeOwnMaterial().GetFloat("Grow_"), 0.25f) << "the copy is made once";
    two.material->SetColor("_BaseColor", {1, 0, 0, 1});
    EXPECT_EQ(Material::Load("materials/vines.xml")->color, Color(1, 0, 0, 1));
    EXPECT_EQ(Material::Load("lit")->GetFloat("Grow_"), 0) << "a lit material doesn't have this property";
}

TEST_F(AssetTest, ParticlesAreSoftDotsUnlessTheirMaterialHasATexture) {
    Object& object = World::Get().AddEmptyScene("test").Add("leaves");
    for (const char* material : {"materials/tiles.xml", "additive"}) {
        object.SetActive(false);
        auto& particles = object.Add<ParticleSystem>();
        particles.material = Material::Load(material);
        object.SetActive(true);
        EXPECT_EQ(particles.texture == Texture::SoftDot(), !particles.material->texture) << material;
    }
}

TEST_F(AssetTest, ParticlesExpireAndRestartWithTheirObject) {
    Scene& scene = World::Get().AddEmptyScene("test");
    auto& particles = Add<ParticleSystem>(scene, "sparks", {10, 0, 0});
    particles.playOnEnabled = false;
    particles.shape = ParticleSystem::Shape::Box;
    particles.shapeScale = {2, 20, 2};
    particles.startSpeed = 0;
    particles.startSize = {0.1f, 0.2f};
    particles.burst = 5;
    particles.rate = 50;
    particles.duration = 0.5f;
    particles.loop = false;
    particles.Play();
    EXPECT_EQ(particles.Count(), 5u);
    for (int i = 0; i < 30; ++i)
        Frame(0.02);
    EXPECT_NEAR(double(particles.Count()), 30, 1);
    EXPECT_FALSE(particles.IsPlaying());
    Bounds bounds = particles.WorldBounds();
    EXPECT_NEAR(bounds.center.x, 10, 0.5);
    EXPECT_GT(bounds.extents.y, 5);
    EXPECT_LT(bounds.extents.y, 10.3);
    EXPECT_LT(bounds.extents.x, 1.3);
    for (int i = 0; i < 60; ++i)
        Frame(0.02);
    EXPECT_EQ(particles.Count(), 0u);
    particles.playOnEnabled = true;
    particles.GetObject().SetActive(false);
    particles.GetObject().SetActive(true);
    EXPECT_EQ(particles.Count(), 5u);
}
