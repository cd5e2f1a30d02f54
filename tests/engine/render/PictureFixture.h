#pragma once

#include "engine/core/Files.h"
#include "engine/display/Display.h"
#include "RenderFixture.h"

namespace engine {

/// Renders frames and compares them with reference pictures.
class PictureTest : public RenderTest {
protected:
    /// Returns the fraction of pixels that differ noticeably. Small differences are normal, because GPUs round
    /// differently and may shift edges by a pixel.
    static double Difference(const Picture& a, const Picture& b) {
        if (a.Width() != b.Width() || a.Height() != b.Height())
            return 1;
        size_t different = 0;
        for (size_t i = 0; i < a.Pixels().size(); ++i) {
            auto apart = glm::abs(glm::ivec4(a.Pixels()[i]) - glm::ivec4(b.Pixels()[i]));
            different += std::max({apart.x, apart.y, apart.z}) > 24;
        }
        return double(different) / double(a.Pixels().size());
    }

    static void ExpectReference(const Picture& picture, const std::string& name, double tolerance) {
        auto file = std::string(SOURCE_FOLDER "/tests/engine/render/reference/") + name;
        auto seen = std::string(BUILD_FOLDER "/seen-") + name;
        WriteFile(seen, picture.EncodePng());
        auto reference = TryReadBytes(file);
        ASSERT_TRUE(reference) << file;
        EXPECT_LT(Difference(picture, Picture::Decode(*reference)), tolerance) << "see " << seen;
    }

    static glm::ivec3 Pixel(const Picture& picture, int x, int y) { return glm::ivec3(picture.At(x, y)); }

    Display display{{720, 540}, "test"};
};

} // namespace engine
