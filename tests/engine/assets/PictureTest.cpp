#include "engine/assets/Picture.h"

#include "engine/core/Text.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

constexpr Picture::Pixel red(255, 0, 0, 255), blue(0, 0, 255, 255), clear(0, 0, 0, 0);

Picture Quarters() {
    Picture picture(2, 2, clear);
    picture.At(0, 0) = red;
    picture.At(1, 1) = blue;
    return picture;
}

/// A JPEG of 16 x 16 pixels, in Base64. Its upper half is white, its lower half is black.
constexpr const char* jpegInBase64 =
    "/9j/4AAQSkZJRgABAQAAAQABAAD/2wBDAAMCAgMCAgMDAwMEAwMEBQgFBQQEBQoHBwYIDAoMDAsKCwsNDhIQDQ4RDgsLEBYQERMUFRUVDA8XGB"
    "YUGBIUFRT/wAALCAAQABABAREA/8QAHwAAAQUBAQEBAQEAAAAAAAAAAAECAwQFBgcICQoL/8QAtRAAAgEDAwIEAwUFBAQAAAF9AQIDAAQRBRIh"
    "MUEGE1FhByJxFDKBkaEII0KxwRVS0fAkM2JyggkKFhcYGRolJicoKSo0NTY3ODk6Q0RFRkdISUpTVFVWV1hZWmNkZWZnaGlqc3R1dnd4eXqDhI"
    "WGh4iJipKTlJWWl5iZmqKjpKWmp6ipqrKztLW2t7i5usLDxMXGx8jJytLT1NXW19jZ2uHi4+Tl5ufo6erx8vP09fb3+Pn6/9oACAEBAAA/AP1T"
    "or+Veiv/2Q==";

} // namespace

TEST(Picture, PngKeepsPixelsAndOrigin) {
    const Picture copy = Picture::Decode(Quarters().EncodePng());
    ASSERT_EQ(copy.Width(), 2);
    EXPECT_EQ(copy.At(0, 0), red);
    EXPECT_EQ(copy.At(1, 0), clear);
    EXPECT_EQ(copy.At(1, 1), blue);
}

TEST(Picture, DecodesJpegWithTheBottomRowFirst) {
    const Picture picture = Picture::Decode(*FromBase64(jpegInBase64));
    ASSERT_EQ(picture.Height(), 16);
    EXPECT_LT(picture.At(0, 0).r, 20);
    EXPECT_GT(picture.At(0, 15).r, 235);
}

/// Cameras store their orientation in an Exif tag instead of rotating the pixels.
TEST(Picture, JpegIsRotatedByItsOrientationTag) {
    constexpr const char* exif = "/+EAIkV4aWYAAElJKgAIAAAAAQASAQMAAQAAAAEAAAAAAAAA"; // Exif tag with orientation 1
    enum Side { Top, Bottom, Left, Right };
    const Side white[] = {Top, Top, Bottom, Bottom, Left, Right, Right, Left};
    for (uint8_t orientation = 1; orientation <= 8; ++orientation) {
        std::vector<uint8_t> jpeg = *FromBase64(jpegInBase64), tag = *FromBase64(exif);
        tag[28] = orientation;
        jpeg.insert(jpeg.begin() + 2, tag.begin(), tag.end());
        const Picture picture = Picture::DecodeToFit(jpeg, 8);
        ASSERT_EQ(picture.Width(), 8);
        const glm::ivec2 places[] = {{4, 7}, {4, 0}, {0, 4}, {7, 4}};
        const glm::ivec2 bright = places[white[orientation - 1]], dark = places[white[orientation - 1] ^ 1];
        EXPECT_GT(picture.At(bright.x, bright.y).r, picture.At(dark.x, dark.y).r + 150) << int(orientation);
    }
}

TEST(Picture, RefusesDamagedAndHugePictures) {
    std::vector<uint8_t> png = Picture(50, 50, red).EncodePng();
    std::vector<uint8_t> huge = png;
    huge[16] = huge[20] = 0x10; // width and height in the header
    std::vector<uint8_t> jpeg = *FromBase64(jpegInBase64);
    jpeg.resize(jpeg.size() / 2);
    png.resize(png.size() / 2);
    for (const auto& bytes : {png, huge, jpeg, std::vector<uint8_t>(), std::vector<uint8_t>{1, 2, 3, 4}})
        EXPECT_THROW(Picture::Decode(bytes), PictureError);
    EXPECT_THROW(Picture(0, 5), PictureError);
}

TEST(Picture, SamplesAtPixelCorners) {
    const Picture picture = Quarters();
    EXPECT_EQ(picture.Sample(0, 0), glm::vec4(1, 0, 0, 1));
    EXPECT_EQ(picture.Sample(0.25f, 0), glm::vec4(0.5f, 0, 0, 0.5f));
    EXPECT_EQ(picture.Sample(1, 1), glm::vec4(0, 0, 1, 1));
    const Picture same = picture.Scaled(2, 2);
    EXPECT_TRUE(std::ranges::equal(same.Pixels(), picture.Pixels()));
    EXPECT_EQ(picture.Scaled(4, 4).At(1, 0).r, 128);
}

TEST(Picture, CopiesARectangleOnlyIfItIsInsideThePicture) {
    const Picture picture = Quarters();
    EXPECT_EQ(picture.Block(1, 1, 1, 1).At(0, 0), blue);
    EXPECT_THROW(picture.Block(1, 0, 2, 1), std::out_of_range);
    EXPECT_THROW(picture.Block(-1, 0, 1, 1), std::out_of_range);
}

TEST(Picture, ScalesDownUntilTheLongerSideFitsTheLimit) {
    const auto png = Picture(1000, 600, red).EncodePng();
    const Picture fitted = Picture::DecodeToFit(png, 512);
    EXPECT_EQ(fitted.Width(), 512);
    EXPECT_EQ(fitted.Height(), 307);
    EXPECT_EQ(fitted.At(511, 306), red);
    EXPECT_EQ(Picture::DecodeToFit(png, 2000).Width(), 1000);
}
