#include "engine/render/Texture.h"

#include "engine/assets/AssetFiles.h"
#include "engine/assets/VectorPicture.h"
#include "engine/core/Log.h"
#include "engine/core/Worker.h"
#include "engine/render/AssetCache.h"
#include "engine/render/GpuTextures.h"

#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>
#include <cstring>

namespace engine {

/// Maximum width and height of a texture. All common GPUs support this size. Larger images are scaled down.
static constexpr int maxTextureSide = 4096;

static Picture Read(const std::string& name) {
    const auto file = ReadAsset(name);
    if (!file)
        throw PictureError("no such picture");
    if (name.ends_with(".svg"))
        return DrawSvg(*file);
    return Picture::DecodeToFit({reinterpret_cast<const uint8_t*>(file->data()), file->size()}, maxTextureSide);
}

static Picture ReadOrMakePlaceholder(const std::string& name) {
    try {
        return Read(name);
    } catch (const PictureError& error) {
        Log::Fault(name + ": " + error.what());
        // Uses a muted colour, so that a missing picture doesn't stand out.
        return Picture(8, 8, Picture::Pixel(168, 174, 190, 255));
    }
}

Texture::Texture(int width, int height, Format format) : width(width), height(height), format(format) {
    if (width <= 0 || height <= 0 || int64_t(width) * height > Picture::maxPixels)
        throw PictureError("invalid texture size: " + std::to_string(width) + " x " + std::to_string(height));
    if (format == Format::Color)
        picture = Picture(width, height);
    else if (format == Format::Coverage)
        coveragePixels.resize(size_t(width) * height);
}

Texture::Texture(Picture shown)
    : width(shown.Width()), height(shown.Height()), format(Format::Color), picture(std::move(shown)), version(1) {}

Texture::Texture(std::function<Picture()> make) : Texture(make()) {
    this->make = std::move(make);
}

Texture::Texture(int width, int height, std::function<Picture()> make)
    : width(width), height(height), format(Format::Color), make(std::move(make)) {
    auto task = std::make_shared<std::packaged_task<Picture()>>(this->make);
    pendingPicture = task->get_future();
    RunInBackground([task] { (*task)(); });
}

Texture::~Texture() = default;

void Texture::WaitForPixels() {
    if (!pendingPicture.valid())
        return;
    try {
        picture = std::exchange(pendingPicture, {}).get();
        if (picture.Width() != width || picture.Height() != height)
            throw PictureError("its size is " + std::to_string(picture.Width()) + " x " +
                               std::to_string(picture.Height()) + " pixels instead of " + std::to_string(width) +
                               " x " + std::to_string(height));
    } catch (const std::exception& error) {
        Log::Fault(std::string("Can't generate a picture: ") + error.what());
        picture = Picture(width, height);
        make = nullptr;
    }
    version = std::max(version, 1u);
}

void Texture::FreeRegenerablePixels() {
    if (!make)
        return;
    picture = {};
    pendingPicture = std::async(std::launch::deferred, make);
}

std::span<uint8_t> Texture::MutablePixels() {
    if (format == Format::Coverage)
        return coveragePixels;
    const auto all = picture.Pixels();
    return {reinterpret_cast<uint8_t*>(all.data()), all.size_bytes()};
}

std::span<const uint8_t> Texture::Pixels() {
    WaitForPixels();
    return MutablePixels();
}

unsigned Texture::Version() {
    if (version == 0)
        WaitForPixels();
    return version;
}

bool Texture::IsAlive() const {
    return gpuData && gpuData->texture.IsAlive();
}

std::shared_ptr<Texture> Texture::Load(const std::string& name) {
    static AssetCache<Texture> cache;
    return cache.Get(name, [&] {
        auto texture = std::make_shared<Texture>([name] { return ReadOrMakePlaceholder(name); });
        texture->filter = Filter::Mipmaps;
        return texture;
    });
}

std::shared_ptr<Texture> Texture::White() {
    static AssetCache<Texture> cache;
    return cache.Get("", [] { return std::make_shared<Texture>(Picture(1, 1, Picture::Pixel(255))); });
}

std::shared_ptr<Texture> Texture::SoftDot() {
    static AssetCache<Texture> cache;
    return cache.Get("", [] {
        constexpr int size = 64;
        Picture picture(size, size);
        for (int y = 0; y < size; ++y)
            for (int x = 0; x < size; ++x) {
                glm::vec2 fromCenter = (glm::vec2(x, y) + 0.5f) / (size / 2.f) - 1.f;
                float strength = std::max(0.f, 1 - glm::length(fromCenter));
                picture.At(x, y) = {255, 255, 255, uint8_t(255 * std::pow(strength, 1.5f))};
            }
        return std::make_shared<Texture>(picture);
    });
}

std::span<const uint8_t> Texture::Bytes(const Picture& picture) {
    auto all = picture.Pixels();
    return {reinterpret_cast<const uint8_t*>(all.data()), all.size_bytes()};
}

void Texture::Update(int x, int y, int partWidth, int partHeight, std::span<const uint8_t> bytes) {
    WaitForPixels();
    const auto pixels = MutablePixels();
    size_t pixelBytes = pixels.size() / (size_t(width) * height);
    bool fits = x >= 0 && y >= 0 && partWidth >= 0 && partHeight >= 0 && partWidth <= width - x &&
                partHeight <= height - y && bytes.size() == size_t(partWidth) * partHeight * pixelBytes;
    if (!fits || pixels.empty())
        throw std::out_of_range("the updated part doesn't fit into the texture, or has the wrong number of bytes");
    if (bytes.empty())
        return;
    make = nullptr; // must not be called again, because it returns the old pixels
    ++version;
    size_t rowBytes = partWidth * pixelBytes;
    for (int row = 0; row < partHeight; ++row)
        std::memcpy(&pixels[(size_t(y + row) * width + x) * pixelBytes], &bytes[row * rowBytes], rowBytes);
    bool clean = firstChangedRow >= changedRowsEnd;
    firstChangedRow = clean ? y : std::min(firstChangedRow, y);
    changedRowsEnd = clean ? y + partHeight : std::max(changedRowsEnd, y + partHeight);
}

} // namespace engine
