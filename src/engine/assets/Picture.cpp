#include "engine/assets/Picture.h"

#include "engine/assets/JpegPicture.h"
#include "engine/assets/PictureTooLarge.h"

#include <glm/common.hpp>
#include <png.h>

#include <algorithm>
#include <cmath>
#include <limits>
#include <string>

namespace engine {

namespace {

[[noreturn]] void Fail(const std::string& problem) {
    throw PictureError("can't decode the image: " + problem);
}

void CheckSize(int64_t width, int64_t height) {
    if (width <= 0 || height <= 0 || width > Picture::maxPixels || width * height > Picture::maxPixels)
        throw PictureTooLarge("unsupported image size: " + std::to_string(width) + " x " + std::to_string(height) +
                              " pixels");
}

/// A png_image that frees its memory automatically, even after an error.
struct PngImage : png_image {
    PngImage() : png_image{} { version = PNG_IMAGE_VERSION; }
    ~PngImage() { png_image_free(this); }
};

Picture DecodePng(std::span<const uint8_t> bytes) {
    PngImage image;
    if (!png_image_begin_read_from_memory(&image, bytes.data(), bytes.size()))
        Fail(image.message);
    CheckSize(image.width, image.height);
    Picture picture(int(image.width), int(image.height));
    image.format = PNG_FORMAT_RGBA;
    // A negative stride stores the rows from the bottom up, as in Picture.
    if (!png_image_finish_read(&image, nullptr, &picture.At(0, 0), -4 * picture.Width(), nullptr))
        Fail(image.message);
    return picture;
}

/// Decodes a PNG or JPEG. A large JPEG may be scaled down while decoding, but its longer side keeps at least `minSide`
/// pixels.
Picture DecodeWithMinSide(std::span<const uint8_t> bytes, int minSide) {
    static constexpr uint8_t pngStart[] = {0x89, 'P', 'N', 'G'}, jpegStart[] = {0xFF, 0xD8};
    if (bytes.size() >= 4 && std::equal(std::begin(pngStart), std::end(pngStart), bytes.begin()))
        return DecodePng(bytes);
    if (bytes.size() >= 2 && std::equal(std::begin(jpegStart), std::end(jpegStart), bytes.begin()))
        return DecodeJpeg(bytes, minSide);
    Fail("neither PNG nor JPEG");
}

/// Scales a picture down. Each new pixel is the average of all pixels that it covers, which prevents aliasing.
Picture Downscale(const Picture& picture, int width, int height) {
    Picture result(width, height);
    for (int y = 0; y < height; ++y) {
        const int top = int((int64_t{y} + 1) * picture.Height() / height);
        const int bottom = int(int64_t{y} * picture.Height() / height);
        for (int x = 0; x < width; ++x) {
            const int right = int((int64_t{x} + 1) * picture.Width() / width);
            const int left = int(int64_t{x} * picture.Width() / width);
            glm::dvec4 sum(0);
            for (int row = bottom; row < top; ++row)
                for (int column = left; column < right; ++column)
                    sum += glm::dvec4(picture.At(column, row));
            result.At(x, y) = Picture::Pixel(sum / double((top - bottom) * (right - left)) + 0.5);
        }
    }
    return result;
}

} // namespace

Picture::Picture(int width, int height, Pixel fill) : width(width), height(height) {
    CheckSize(width, height);
    pixels.assign(size_t(width) * height, fill);
}

Picture Picture::Decode(std::span<const uint8_t> bytes) {
    return DecodeWithMinSide(bytes, std::numeric_limits<int>::max());
}

Picture Picture::DecodeToFit(std::span<const uint8_t> bytes, int maxSide) {
    Picture picture = DecodeWithMinSide(bytes, maxSide);
    const int longer = std::max(picture.width, picture.height);
    if (longer <= maxSide)
        return picture;
    const auto fitted = [&](int side) { return std::max(1, int(int64_t{side} * maxSide / longer)); };
    return Downscale(picture, fitted(picture.width), fitted(picture.height));
}

std::vector<uint8_t> Picture::EncodePng(bool quickToDecode) const {
    PngImage image;
    image.flags = quickToDecode ? PNG_IMAGE_FLAG_FAST : 0;
    image.width = png_uint_32(width);
    image.height = png_uint_32(height);
    image.format = PNG_FORMAT_RGBA;
    std::vector<uint8_t> bytes(PNG_IMAGE_PNG_SIZE_MAX(image));
    png_alloc_size_t size = bytes.size();
    if (!png_image_write_to_memory(&image, bytes.data(), &size, 0, pixels.data(), -4 * width, nullptr))
        throw PictureError(std::string("can't encode the image: ") + image.message);
    bytes.resize(size);
    return bytes;
}

glm::vec4 Picture::Sample(float u, float v) const {
    const float x = std::clamp(u * float(width), 0.0f, float(width - 1));
    const float y = std::clamp(v * float(height), 0.0f, float(height - 1));
    const int left = int(x), bottom = int(y);
    const int right = std::min(left + 1, width - 1), top = std::min(bottom + 1, height - 1);
    const glm::vec4 low = glm::mix(glm::vec4(At(left, bottom)), glm::vec4(At(right, bottom)), x - left);
    const glm::vec4 high = glm::mix(glm::vec4(At(left, top)), glm::vec4(At(right, top)), x - left);
    return glm::mix(low, high, y - bottom) / 255.0f;
}

Picture Picture::Scaled(int newWidth, int newHeight) const {
    Picture result(newWidth, newHeight);
    for (int y = 0; y < newHeight; ++y)
        for (int x = 0; x < newWidth; ++x)
            result.At(x, y) = Pixel(Sample(float(x) / newWidth, float(y) / newHeight) * 255.0f + 0.5f);
    return result;
}

Picture Picture::Block(int x, int y, int blockWidth, int blockHeight) const {
    CheckBlock(x, y, blockWidth, blockHeight);
    Picture block(blockWidth, blockHeight);
    for (int row = 0; row < blockHeight; ++row)
        std::copy_n(&At(x, y + row), blockWidth, &block.At(0, row));
    return block;
}

void Picture::CheckBlock(int x, int y, int blockWidth, int blockHeight) const {
    if (x < 0 || y < 0 || blockWidth <= 0 || blockHeight <= 0 || blockWidth > width - x || blockHeight > height - y)
        throw std::out_of_range("the block isn't inside the picture");
}

} // namespace engine
