#include "engine/assets/VectorPicture.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

using namespace engine;

TEST(VectorPictureTest, DrawsAtAnySizeAndLoadsNoOtherFiles) {
    const std::string secret = std::filesystem::temp_directory_path() / "secret.png";
    auto png = Picture(4, 4, Picture::Pixel(0, 0, 255, 255)).EncodePng();
    std::ofstream(secret, std::ios::binary)
        .write(reinterpret_cast<const char*>(png.data()), std::streamsize(png.size()));
    std::string svg = "<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"10\" height=\"20\">"
                      "<rect width=\"10\" height=\"10\" fill=\"#FF0000\" fill-opacity=\"0.5\"/>"
                      "<image href=\"file://" +
                      secret + "\" y=\"10\" width=\"10\" height=\"10\"/></svg>";
    Picture picture = DrawSvg(svg, 2);
    EXPECT_EQ(picture.Width(), 20);
    EXPECT_EQ(picture.Height(), 40);
    EXPECT_EQ(picture.At(10, 30), Picture::Pixel(255, 0, 0, 128)) << "rows are stored from the bottom";
    EXPECT_EQ(picture.At(10, 10).a, 0) << "the SVG must not load other files";
    EXPECT_THROW(DrawSvg("<svg"), PictureError);
    EXPECT_THROW(DrawSvg("<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"99999\" height=\"99999\"/>"), PictureError);
    std::filesystem::remove(secret);
}
