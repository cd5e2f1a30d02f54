#pragma once

#include "engine/core/Files.h"
#include "engine/display/Display.h"
#include "RenderFixture.h"

namespace engine {

/// Renders frames and compares them with reference pictures.
class PictureTest : public RenderTest {
protected:
    PictureTest() { display.SetMultisampling(false); } // the default depends on the GPU

    /// Returns the fraction of pixels in `a` that look different from all pixels in `b` that are at most this many rows
    /// and columns away.
    static double Difference(const Picture& a, const Picture& b, int maxShift = 0) {
        if (a.Width() != b.Width() || a.Height() != b.Height())
            return 1;
        const auto isSimilarNear = [&](int x, int y) {
            for (int row = std::max(y - maxShift, 0); row <= std::min(y + maxShift, b.Height() - 1); ++row)
                for (int column = std::max(x - maxShift, 0); column <= std::min(x + maxShift, b.Width() - 1);
                     ++column) {
                    const glm::ivec3 apart = glm::abs(Pixel(a, x, y) - Pixel(b, column, row));
                    if (std::max({apart.x, apart.y, apart.z}) <= 24)
                        return true;
                }
            return false;
        };
        size_t different = 0;
        for (int y = 0; y < a.Height(); ++y)
            for (int x = 0; x < a.Width(); ++x)
                different += !isSimilarNear(x, y);
        return double(different) / double(a.Pixels().size());
    }

    /// Compares the picture with a reference picture. Edges may be shifted by a pixel, because GPUs round differently.
    static void ExpectReference(const Picture& picture, const std::string& name) {
        constexpr double tolerance = 0.0005; // half of the smallest object in the reference pictures
        auto file = std::string(SOURCE_FOLDER "/tests/engine/render/reference/") + name;
        auto seen = std::string(BUILD_FOLDER "/seen-") + name;
        WriteFile(seen, picture.EncodePng());
        auto bytes = TryReadBytes(file);
        ASSERT_TRUE(bytes) << file;
        const Picture reference = Picture::Decode(*bytes);
        EXPECT_LT(Difference(reference, picture, 1), tolerance) << "something is missing, see " << seen;
        EXPECT_LT(Difference(picture, reference, 1), tolerance) << "something was added, see " << seen;
    }

    static glm::ivec3 Pixel(const Picture& picture, int x, int y) { return glm::ivec3(picture.At(x, y)); }

    Display display{{720, 540}, "test"};
};

} // namespace engine
