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

    /// Larger pictures are rejected before memory is allocated for them.
    static constexpr int64_t MaxPixels = 50'000'000;

    Picture() = default;
    /// Throws PictureError for a size that isn't positive or is too large.
    Picture(int width, int height, Pixel fill = Pixel(0));

    /// Decodes a PNG or JPEG. Throws PictureError if the bytes are neither, are damaged, or the picture is too large.
    static Picture Decode(std::span<const uint8_t> bytes);
    /// Decodes a PNG or JPEG, and shrinks it if its longer side exceeds `longerSide`.
    static Picture DecodeWithin(std::span<const uint8_t> bytes, int longerSide);
    /// `quickToRead` halves the decoding time, but adds a quarter to the size.
    std::vector<uint8_t> EncodePng(bool quickToRead = false) const;

    int Width() const { return width; }
    int Height() const { return height; }
    Pixel& At(int x, int y) { return pixels[Index(x, y)]; }
    const Pixel& At(int x, int y) const { return pixels[Index(x, y)]; }
    std::span<Pixel> Pixels() { return pixels; }
    std::span<const Pixel> Pixels() const { return pixels; }

    /// Returns the colour at (u, v), interpolated from the four nearest pixels, with channels from 0 to 1. A pixel's
    /// position is its lower left corner: u = x / width gives exactly pixel x. Edge pixels continue outside.
    glm::vec4 Sample(float u, float v) const;
    /// Returns a scaled copy. Its pixels are sampled at (x / newWidth, y / newHeight).
    Picture Scaled(int newWidth, int newHeight) const;

    /// Returns a copy of a block. Throws std::out_of_range if the block isn't inside the picture.
    Picture Block(int x, int y, int blockWidth, int blockHeight) const;

private:
    size_t Index(int x, int y) const { return size_t(y) * width + x; }
    void CheckBlock(int x, int y, int blockWidth, int blockHeight) const;

    int width = 0;
    int height = 0;
    std::vector<Pixel> pixels;
};

} // namespace engine
