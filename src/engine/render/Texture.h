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

/// A texture. Always held by a shared pointer, so that all owners see the same pixels. Needs no display, because the
/// pixels are uploaded to the GPU when it is first drawn. Use it only on the main thread.
class Texture {
public:
    enum class Format {
        Color, ///< four bytes per pixel: red, green, blue, alpha
        Coverage, ///< one byte per pixel, for glyph atlases
        Target, ///< a camera draws into it
    };
    enum class Filter { Nearest, Smooth, Mipmaps };
    enum class Wrap { Clamp, Repeat };

    /// All pixels are 0. Throws PictureError if the size isn't positive or is too large.
    Texture(int width, int height, Format format = Format::Color);
    explicit Texture(Picture picture);
    /// `make` must return the same pixels each time: they are freed after the upload to the GPU and made again if
    /// needed.
    explicit Texture(std::function<Picture()> make);
    /// As above, but runs `make` in the background. It must return this size. The first access to the pixels waits for
    /// it.
    Texture(int width, int height, std::function<Picture()> make);
    ~Texture();
    Texture(const Texture&) = delete;

    /// Returns an authored picture such as "pictures/stone.png" or "pictures/moon.svg", shared while it is in use.
    /// If the file is missing or damaged, logs it and returns plain grey.
    static std::shared_ptr<Texture> Load(const std::string& name);
    static std::shared_ptr<Texture> White(); ///< a single white pixel
    static std::shared_ptr<Texture> SoftDot(); ///< white, fading out towards its edge

    int Width() const { return width; }
    int Height() const { return height; }
    glm::vec2 Size() const { return {width, height}; }

    /// Replaces a part; the bytes are in this texture's format, row by row from the bottom left. Throws
    /// std::out_of_range when the part or the bytes don't fit.
    void Update(int x, int y, int partWidth, int partHeight, std::span<const uint8_t> bytes);
    void Update(const Picture& picture) { Update(0, 0, picture.Width(), picture.Height(), Bytes(picture)); }
    std::span<const uint8_t> Pixels(); ///< empty for a target
    unsigned Version(); ///< increases with each change of the pixels
    bool IsAlive() const; ///< whether it is in GPU memory; a target that isn't has to be drawn again

    Filter filter = Filter::Smooth;
    Wrap wrap = Wrap::Clamp;

private:
    friend class GpuTextures;
    struct GpuData;
    static std::span<const uint8_t> Bytes(const Picture& picture);
    std::span<uint8_t> Own(); ///< the pixels in memory, without waiting for `make`
    void AwaitPixels();
    void GiveUpPixels(); ///< frees the pixels if `make` can restore them
    BOOST_DESCRIBE_NESTED_ENUM(Wrap, Clamp, Repeat)

    int width;
    int height;
    Format format;
    Picture picture; ///< pixels of Format::Color
    std::vector<uint8_t> coverage;
    std::function<Picture()> make; ///< null if the pixels can't be made again
    std::future<Picture> expected; ///< fills `picture` when it is next needed
    std::unique_ptr<GpuData> gpuData;
    unsigned version = 0;
    int changedFrom = 0; ///< first row to upload to the GPU; `changedTo` is the row after the last
    int changedTo = 0;
};

using TextureRef = AssetRef<Texture>;

} // namespace engine
