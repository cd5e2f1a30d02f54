#pragma once

#include "engine/assets/Picture.h"
#include "engine/render/AssetRef.h"

#include <boost/describe.hpp>
#include <glm/vec2.hpp>

#include <cstdint>
#include <functional>
#include <future>
#include <memory>
#include <span>
#include <string>
#include <vector>

namespace engine {

/// A texture that also works without a display, because its pixels are only uploaded to the GPU when it is first drawn.
/// Use it only on the main thread.
class Texture {
public:
    enum class Format {
        Color, ///< four bytes per pixel: red, green, blue, alpha
        Coverage, ///< one byte per pixel, for glyph atlases
        Target, ///< cameras draw to it
    };
    enum class Filter { Nearest, Linear, Mipmaps };
    enum class Wrap { Clamp, Repeat };

    /// Creates a texture whose pixels are all 0. Throws PictureError if the size isn't positive or is too large.
    Texture(int width, int height, Format format = Format::Color);
    explicit Texture(Picture picture);
    /// Gets the pixels from `make`, and frees them after the upload to the GPU. If they are needed again, calls `make`
    /// again, which must return the same pixels each time.
    explicit Texture(std::function<Picture()> make);
    /// Like the constructor above, but calls `make` in the background. `make` must return a picture of this size. The
    /// first access to the pixels waits until `make` has returned.
    Texture(int width, int height, std::function<Picture()> make);
    ~Texture();
    Texture(const Texture&) = delete;

    /// Loads an image file such as "pictures/stone.png" or "pictures/moon.svg". Returns the same texture for the same
    /// name while it is in use. If the file is missing or damaged, logs an error and returns a grey texture.
    static std::shared_ptr<Texture> Load(const std::string& name);
    static std::shared_ptr<Texture> White(); ///< a single white pixel
    static std::shared_ptr<Texture> SoftDot(); ///< white dot that fades out towards its edge

    int Width() const { return width; }
    int Height() const { return height; }
    glm::vec2 Size() const { return {width, height}; }

    /// Replaces the pixels of a rectangle. The bytes must be in this texture's format, row by row from the bottom left.
    /// Throws std::out_of_range if the rectangle isn't inside the texture or the number of bytes is wrong.
    void Update(int x, int y, int partWidth, int partHeight, std::span<const uint8_t> bytes);
    void Update(const Picture& picture) { Update(0, 0, picture.Width(), picture.Height(), Bytes(picture)); }
    std::span<const uint8_t> Pixels(); ///< pixels in memory; empty for Format::Target
    unsigned Version(); ///< increases with each change of the pixels
    /// Returns true if the texture is in GPU memory. If this is false for a Format::Target texture, a camera must draw
    /// to it again.
    bool IsAlive() const;

    Filter filter = Filter::Linear;
    Wrap wrap = Wrap::Clamp;

private:
    friend class GpuTextures;
    struct GpuData;
    static std::span<const uint8_t> Bytes(const Picture& picture);
    /// Returns the pixels in memory, for writing. Call WaitForPixels() first. Otherwise, the result may be empty,
    /// because a background thread is still generating the pixels, or because they were freed after the upload.
    std::span<uint8_t> MutablePixels();
    void WaitForPixels();
    void FreeRegenerablePixels();
    BOOST_DESCRIBE_NESTED_ENUM(Wrap, Clamp, Repeat)

    int width;
    int height;
    Format format;
    Picture picture; ///< pixels if the format is Format::Color
    std::vector<uint8_t> coveragePixels;
    std::function<Picture()> make; ///< generates the pixels; null if they can't be generated again
    std::future<Picture> pendingPicture; ///< result of `make`, which is moved to `picture` when it is needed
    std::unique_ptr<GpuData> gpuData;
    unsigned version = 0;
    int firstChangedRow = 0; ///< first row to upload to the GPU; `changedRowsEnd` is the row after the last
    int changedRowsEnd = 0;
};

using TextureRef = AssetRef<Texture>;

} // namespace engine
