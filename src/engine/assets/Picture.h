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

/// An image in memory. The pixels are stored row by row from the bottom left, as red, green, blue and alpha.
class Picture {
public:
    using Pixel = glm::u8vec4;

    /// Larger pictures are rejected before memory is allocated for them.
    static constexpr int64_t maxPixels = 50'000'000;

    Picture() = default;
    /// Fills the picture with one colour. Throws PictureError if the size isn't positive or is too large.
    Picture(int width, int height, Pixel fill = Pixel(0));

    /// Decodes a PNG or JPEG. Throws PictureError if the data is damaged or has another format, or if the picture is
    /// too large.
    static Picture Decode(std::span<const uint8_t> bytes);
    /// Decodes a PNG or JPEG, and scales it down if its longer side exceeds `maxSide` pixels.
    static Picture DecodeToFit(std::span<const uint8_t> bytes, int maxSide);
    /// Encodes the picture as PNG. `quickToDecode` halves the time to decode the file, but makes it a quarter larger.
    std::vector<uint8_t> EncodePng(bool quickToDecode = false) const;

    int Width() const { return width; }
    int Height() const { return height; }
    Pixel& At(int x, int y) { return pixels[Index(x, y)]; }
    const Pixel& At(int x, int y) const { return pixels[Index(x, y)]; }
    std::span<Pixel> Pixels() { return pixels; }
    std::span<const Pixel> Pixels() const { return pixels; }

    /// Returns the colour at (u, v), interpolated between the four nearest pixels. Its channels range from 0 to 1.
    /// Pixel (x, y) is at u = x / width and v = y / height. Positions outside the picture return the colour of the
    /// nearest edge.
    glm::vec4 Sample(float u, float v) const;
    /// Returns a scaled copy. Its pixel (x, y) is Sample(x / newWidth, y / newHeight).
    Picture Scaled(int newWidth, int newHeight) const;

    /// Returns a copy of this rectangle. Throws std::out_of_range if it isn't completely inside the picture.
    Picture Block(int x, int y, int blockWidth, int blockHeight) const;

private:
    size_t Index(int x, int y) const { return size_t(y) * width + x; }
    void CheckBlock(int x, int y, int blockWidth, int blockHeight) const;

    int width = 0;
    int height = 0;
    std::vector<Pixel> pixels;
};

} // namespace engine
