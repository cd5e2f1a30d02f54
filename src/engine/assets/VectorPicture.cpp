#include "engine/assets/VectorPicture.h"

#include <librsvg/rsvg.h>

#include <cmath>
#include <cstring>
#include <memory>
#include <string>

namespace engine {

using Pixel = Picture::Pixel;

static Pixel Unpremultiply(uint32_t argb) {
    uint32_t alpha = argb >> 24;
    if (alpha == 0)
        return Pixel(0);
    if (alpha == 255)
        return Pixel(argb >> 16, argb >> 8, argb, 255);
    auto channel = [&](int shift) {
        return uint8_t(std::min(((argb >> shift & 255) * 255 + alpha / 2) / alpha, 255u));
    };
    return Pixel(channel(16), channel(8), channel(0), alpha);
}

/// Returns the first pixel that isn't fully transparent, or `third` if they all are.
static Pixel FirstVisible(const Pixel& first, const Pixel& second, const Pixel& third) {
    return first.a ? first : second.a ? second : third;
}

/// Gives transparent pixels the colour of visible neighbours, so that texture filtering doesn't blend black into the
/// edges.
static void ColorTransparentPixels(Picture& picture) {
    const int width = picture.Width(), height = picture.Height();
    Picture sideways = picture;
    for (int y = 0; y < height; ++y) {
        const Pixel* from = &picture.At(0, y);
        Pixel* to = &sideways.At(0, y);
        for (int x = 0; x < width; ++x)
            to[x] = FirstVisible(from[x], from[std::max(x - 1, 0)], from[std::min(x + 1, width - 1)]);
    }
    for (int y = 0; y < height; ++y) {
        const Pixel *here = &sideways.At(0, y), *below = &sideways.At(0, std::max(y - 1, 0)),
                    *above = &sideways.At(0, std::min(y + 1, height - 1));
        Pixel* to = &picture.At(0, y);
        for (int x = 0; x < width; ++x)
            if (!to[x].a)
                to[x] = Pixel(glm::u8vec3(FirstVisible(here[x], below[x], above[x])), 0);
    }
}

Picture DrawSvg(std::string_view svg, float scale) {
    auto release = [](auto* object) { g_object_unref(object); };
    GError* error = nullptr;
    std::unique_ptr<RsvgHandle, void (*)(RsvgHandle*)> handle(
        rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(svg.data()), svg.size(), &error), release);
    if (!handle) {
        std::string problem = error ? error->message : "unknown error";
        g_clear_error(&error);
        throw PictureError("can't read the SVG: " + problem);
    }
    double width = 0, height = 0;
    if (!rsvg_handle_get_intrinsic_size_in_pixels(handle.get(), &width, &height))
        throw PictureError("the SVG has no width and height");
    Picture picture(int(std::ceil(width * scale)), int(std::ceil(height * scale)));

    std::unique_ptr<cairo_surface_t, void (*)(cairo_surface_t*)> surface(
        cairo_image_surface_create(CAIRO_FORMAT_ARGB32, picture.Width(), picture.Height()), cairo_surface_destroy);
    std::unique_ptr<cairo_t, void (*)(cairo_t*)> painter(cairo_create(surface.get()), cairo_destroy);
    RsvgRectangle area{0, 0, width * scale, height * scale};
    if (!rsvg_handle_render_document(handle.get(), painter.get(), &area, nullptr))
        throw PictureError("the SVG can't be drawn");
    cairo_surface_flush(surface.get());

    const unsigned char* bytes = cairo_image_surface_get_data(surface.get());
    const int stride = cairo_image_surface_get_stride(surface.get());
    for (int y = 0; y < picture.Height(); ++y)
        for (int x = 0; x < picture.Width(); ++x) {
            uint32_t argb;
            std::memcpy(&argb, bytes + std::ptrdiff_t(picture.Height() - 1 - y) * stride + x * 4, sizeof(argb));
            picture.At(x, y) = Unpremultiply(argb);
        }
    ColorTransparentPixels(picture);
    return picture;
}

} // namespace engine
