#pragma once

#include <glm/ext/vector_uint4_sized.hpp>
#include <glm/vec4.hpp>

#include <cstdint>
#include <span>
#include <stdexcept>
#include <vector>

namespace engine {

class PictureError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// Pixels in memory: red, green, blue, alpha; row by row from the bottom left.
class Picture {
public:
    using Pixel = glm::u8vec4;

    /// A picture with more pixels is refused before any memory is taken for it.
    static constexpr int64_t MaxPixels = 50'000'000;

    Picture() = default;
    /// Throws PictureError for a size that isn't positive or is too large.
    Picture(int width, int height, Pixel fill = Pixel(0));

    /// PNG or JPEG; throws PictureError when the bytes are neither, damaged or too large.
    static Picture Decode(std::span<const uint8_t> bytes);
    /// The same, made smaller where its longer side exceeds `longerSide`.
    static Picture DecodeWithin(std::span<const uint8_t> bytes, int longerSide);
    /// `quickToRead` halves the time of decoding, for a quarter more bytes.
    std::vector<uint8_t> EncodePng(bool quickToRead = false) const;

    int Width() const { return width; }
    int Height() const { return height; }
    Pixel& At(int x, int y) { return pixels[Index(x, y)]; }
    const Pixel& At(int x, int y) const { return pixels[Index(x, y)]; }
    std::span<Pixel> Pixels() { return pixels; }
    std::span<const Pixel> Pixels() const { return pixels; }

    /// The colour, 0 to 1, blended from the four pixels around (u, v). Whole pixels lie at their lower left corner:
    /// u = x / width gives pixel x itself. Beyond the edge the last pixel goes on.
    glm::vec4 Sample(float u, float v) const;
    /// A new picture with each pixel sampled at (x / width, y / height).
    Picture Scaled(int newWidth, int newHeight) const;

    /// Throws std::out_of_range when the block does not lie inside the picture.
    Picture Block(int x, int y, int blockWidth, int blockHeight) const;

private:
    size_t Index(int x, int y) const { return size_t(y) * width + x; }
    void CheckBlock(int x, int y, int blockWidth, int blockHeight) const;

    int width = 0;
    int height = 0;
    std::vector<Pixel> pixels;
};

} // namespace engine
