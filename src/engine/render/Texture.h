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

/// A picture to draw with. It is always held by a shared pointer: whoever holds the same one sees the same pixels.
/// Needs no display; its pixels reach the graphics memory when it is first drawn. For the main thread.
class Texture {
public:
    enum class Format {
        Color, ///< four bytes a pixel: red, green, blue, alpha
        Coverage, ///< one byte a pixel, as glyph atlases have it
        Target, ///< a camera draws into it
    };
    enum class Filter { Nearest, Smooth, Mipmaps };
    enum class Wrap { Clamp, Repeat };

    /// All pixels 0. Throws PictureError for a size that isn't positive or is too large.
    Texture(int width, int height, Format format = Format::Color);
    explicit Texture(Picture picture);
    /// A picture that can be made again: once the graphics memory has it, it is kept nowhere else.
    explicit Texture(std::function<Picture()> make);
    /// The same, of this size, made in the background from now on. Who first needs its pixels waits for them.
    Texture(int width, int height, std::function<Picture()> make);
    ~Texture();
    Texture(const Texture&) = delete;

    /// An authored picture such as "pictures/stone.png" or "pictures/moon.svg", read once and shared while someone
    /// holds it. A missing or damaged one is logged and shows as a plain grey one.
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
    std::span<const uint8_t> Pixels(); ///< none for a target
    unsigned Version(); ///< grows whenever it looks different
    bool IsAlive() const; ///< in the graphics memory; a target that isn't has to be drawn again

    Filter filter = Filter::Smooth;
    Wrap wrap = Wrap::Clamp;

private:
    friend class GpuTextures;
    struct OnGpu;
    static std::span<const uint8_t> Bytes(const Picture& picture);
    std::span<uint8_t> Own(); ///< pixels, as far as they are here
    void AwaitPixels();
    void GiveUpPixels(); ///< if they can be made again
    BOOST_DESCRIBE_NESTED_ENUM(Wrap, Clamp, Repeat)

    int width;
    int height;
    Format format;
    Picture picture; ///< of a coloured one
    std::vector<uint8_t> coverage;
    std::function<Picture()> make; ///< none where nobody else knows the pixels
    std::future<Picture> expected; ///< the next to fill `picture`, when it is needed
    std::unique_ptr<OnGpu> onGpu;
    unsigned version = 0;
    int changedFrom = 0; ///< rows that the graphics memory doesn't have yet
    int changedTo = 0;
};

using TextureRef = AssetRef<Texture>;

} // namespace engine
