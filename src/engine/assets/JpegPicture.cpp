#include "engine/assets/JpegPicture.h"

#include "engine/assets/PictureTooLarge.h"

#include <libexif/exif-data.h>
#include <turbojpeg.h>

#include <algorithm>
#include <memory>
#include <string>

namespace engine {

namespace {

/// The library needs memory for all pixels of the file, even if it returns a smaller image.
constexpr int64_t maxPixels = 250'000'000;

/// Returns the Exif orientation: 1 to 8, depending on how the camera was held.
int ReadOrientation(std::span<const uint8_t> bytes) {
    const std::unique_ptr<ExifData, void (*)(ExifData*)> data(
        exif_data_new_from_data(bytes.data(), unsigned(bytes.size())), exif_data_unref);
    const ExifEntry* entry = data ? exif_data_get_entry(data.get(), EXIF_TAG_ORIENTATION) : nullptr;
    if (!entry || entry->format != EXIF_FORMAT_SHORT || entry->size < 2)
        return 1;
    return exif_get_short(entry->data, exif_data_get_byte_order(data.get()));
}

Picture ApplyOrientation(const Picture& stored, int orientation) {
    if (orientation <= 1 || orientation > 8)
        return stored;
    const bool isOnItsSide = orientation >= 5;
    const bool isFromRight = orientation == 2 || orientation == 3 || orientation == 7 || orientation == 8;
    const bool isFromBelow = orientation == 3 || orientation == 4 || orientation == 6 || orientation == 7;
    const int width = stored.Width(), height = stored.Height();
    Picture result(isOnItsSide ? height : width, isOnItsSide ? width : height);
    for (int row = 0; row < result.Height(); ++row) // rows are counted from the top, as in Exif
        for (int column = 0; column < result.Width(); ++column) {
            const int x = isOnItsSide ? row : column, y = isOnItsSide ? column : row;
            result.At(column, result.Height() - 1 - row) =
                stored.At(isFromRight ? width - 1 - x : x, isFromBelow ? y : height - 1 - y);
        }
    return result;
}

/// Returns the smallest scale at which the image's longer side still has at least `minSide` pixels, or 1 if the image
/// is smaller. `longerSide` is this side's length in the file, in pixels.
tjscalingfactor SelectScale(int longerSide, int minSide) {
    int count = 0;
    const tjscalingfactor* all = tjGetScalingFactors(&count);
    tjscalingfactor best{1, 1};
    for (const tjscalingfactor& each : std::span(all, size_t(count)))
        if (TJSCALED(longerSide, each) >= minSide && each.num * best.denom < best.num * each.denom)
            best = each;
    return best;
}

} // namespace

Picture DecodeJpeg(std::span<const uint8_t> bytes, int minSide) {
    const std::unique_ptr<void, int (*)(tjhandle)> reader(tjInitDecompress(), tjDestroy);
    int width = 0, height = 0, sampling = 0, colours = 0;
    if (!reader || tjDecompressHeader3(reader.get(), bytes.data(), bytes.size(), &width, &height, &sampling, &colours))
        throw PictureError(std::string("can't decode the image: ") + tjGetErrorStr2(reader.get()));
    if (int64_t{width} * height > maxPixels)
        throw PictureTooLarge("the image has too many pixels");
    const tjscalingfactor scale = SelectScale(std::max(width, height), minSide);
    Picture picture(TJSCALED(width, scale), TJSCALED(height, scale));
    const int failed = tjDecompress2(reader.get(), bytes.data(), bytes.size(), &picture.At(0, 0).r, picture.Width(),
                                     4 * picture.Width(), picture.Height(), TJPF_RGBA, TJFLAG_BOTTOMUP);
    const std::string problem = failed ? tjGetErrorStr2(reader.get()) : "";
    // Ignores warnings about extra bytes between segments, which are common and harmless. Treats the warning
    // about a truncated file as an error.
    if (failed && (tjGetErrorCode(reader.get()) == TJERR_FATAL || problem.find("Premature end") != std::string::npos))
        throw PictureError("can't decode the image: " + problem);
    return ApplyOrientation(picture, ReadOrientation(bytes));
}

} // namespace engine
