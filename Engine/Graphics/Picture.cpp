/*
 * Turns compressed image bytes into RGBA pixels, changes such pixels in memory and packs them as
 * PNG again. Decode looks at the first bytes to choose the PNG or the JPEG reader, while
 * DecodeAstc must be told the picture's and the blocks' sizes. The three readers check the size
 * before they allocate through Empty, and give nullopt when their library refuses the data.
 * MultiplyByAlpha and DivideByAlpha share isMultiplied, so calling either twice in a row changes
 * nothing more.
 */
#include "Engine/Graphics/Picture.h"

#include <astcenc.h>
#include <fstream>
#include <png.h>
#include <turbojpeg.h>

namespace Engine {

namespace {

constexpr int MAX_SIZE = 16384;
// At four bytes a pixel this is 128 MiB. 16384 x 2048 just passes; 16384 x 16384 does not, though
// each side is allowed.
constexpr int64_t MOST_PIXELS = 1 << 25; // a few bytes can ask for any number
constexpr std::string_view PNG_START = "\x89PNG", JPEG_START = "\xff\xd8";

bool startsWith(std::span<const uint8_t> inBytes, std::string_view inStart)
{
    return std::string_view(reinterpret_cast<const char*>(inBytes.data()), inBytes.size()).starts_with(inStart);
}

// Takes 64-bit numbers so that the unsigned sizes of libpng fit. The sides are tested first, so
// the product is only taken of numbers up to 16384 and can't overflow.
bool hasSaneSize(int64_t inWidth, int64_t inHeight)
{
    return inWidth > 0 && inHeight > 0 && inWidth <= MAX_SIZE && inHeight <= MAX_SIZE
        && inWidth * inHeight <= MOST_PIXELS;
}

std::optional<Picture> decodePng(std::span<const uint8_t> inBytes)
{
    png_image image {.version = PNG_IMAGE_VERSION};
    // Frees what libpng holds on every way out, the early returns included.
    const std::unique_ptr<png_image, decltype(&png_image_free)> guard(&image, png_image_free);
    if (!png_image_begin_read_from_memory(&image, inBytes.data(), inBytes.size())
        || !hasSaneSize(image.width, image.height))
        return std::nullopt;
    // Set between the two read calls: libpng then converts grey, palette or 16-bit files to four
    // bytes a pixel, which is what the buffer has room for.
    image.format = PNG_FORMAT_RGBA;
    Picture picture = Picture::Empty(int(image.width), int(image.height));
    // The negative stride makes libpng fill the buffer from its end, so the file's top row becomes
    // the last one. For a width of 3 it is -12.
    if (!png_image_finish_read(&image, nullptr, picture.pixels.data(), -picture.width * 4, nullptr))
        return std::nullopt;
    return picture;
}

std::optional<Picture> decodeJpeg(std::span<const uint8_t> inBytes)
{
    const std::unique_ptr<void, decltype(&tjDestroy)> decoder(tjInitDecompress(), tjDestroy);
    int width = 0, height = 0, sampling = 0, space = 0;
    if (tjDecompressHeader3(decoder.get(), inBytes.data(), inBytes.size(), &width, &height, &sampling, &space) != 0
        || !hasSaneSize(width, height))
        return std::nullopt;
    Picture picture = Picture::Empty(width, height);
    // A warning, as for a file that ends too early, still leaves a picture.
    if (tjDecompress2(decoder.get(), inBytes.data(), inBytes.size(), picture.pixels.data(), width, 0, height, TJPF_RGBA,
                      TJFLAG_BOTTOMUP)
            != 0
        && tjGetErrorCode(decoder.get()) == TJERR_FATAL)
        return std::nullopt;
    return picture;
}

}

Picture Picture::Empty(int inWidth, int inHeight)
{
    return {inWidth, inHeight, std::vector<uint8_t>(size_t(inWidth) * inHeight * 4)};
}

bool Picture::IsPicture(std::span<const uint8_t> inBytes)
{
    return startsWith(inBytes, PNG_START) || startsWith(inBytes, JPEG_START);
}

std::optional<Picture> Picture::Decode(std::span<const uint8_t> inBytes)
{
    if (startsWith(inBytes, PNG_START))
        return decodePng(inBytes);
    if (startsWith(inBytes, JPEG_START))
        return decodeJpeg(inBytes);
    return std::nullopt;
}

std::optional<Picture> Picture::DecodeAstc(std::span<const uint8_t> inBlocks, int inWidth, int inHeight,
                                           int inBlockWidth, int inBlockHeight)
{
    if (!hasSaneSize(inWidth, inHeight))
        return std::nullopt;
    astcenc_config config {};
    if (astcenc_config_init(ASTCENC_PRF_LDR, inBlockWidth, inBlockHeight, 1, ASTCENC_PRE_FASTEST,
                            ASTCENC_FLG_DECOMPRESS_ONLY, &config)
        != ASTCENC_SUCCESS)
        return std::nullopt;
    astcenc_context* context = nullptr;
    // Made for one thread, which is why the decompression below passes thread index 0.
    if (astcenc_context_alloc(&config, 1, &context) != ASTCENC_SUCCESS)
        return std::nullopt;
    const std::unique_ptr<astcenc_context, decltype(&astcenc_context_free)> guard(context, astcenc_context_free);

    // The rows stay as the blocks have them: unlike the PNG and JPEG readers, nothing is flipped
    // here.
    Picture picture = Empty(inWidth, inHeight);
    // astcenc wants an array with one pointer for each slice of depth. The depth is 1, so the
    // address of this one pointer serves as the array.
    void* layer = picture.pixels.data();
    astcenc_image image {unsigned(inWidth), unsigned(inHeight), 1, ASTCENC_TYPE_U8, &layer};
    constexpr astcenc_swizzle SAME {ASTCENC_SWZ_R, ASTCENC_SWZ_G, ASTCENC_SWZ_B, ASTCENC_SWZ_A};
    if (astcenc_decompress_image(context, inBlocks.data(), inBlocks.size(), &image, &SAME, 0) != ASTCENC_SUCCESS)
        return std::nullopt;
    return picture;
}

Color Picture::At(int inX, int inY) const
{
    // Only the index into the whole buffer is checked, so inX must stay below width: in a picture
    // 4 wide, (5, 0) would name the pixel (1, 1).
    const uint8_t* pixel = &pixels.at((size_t(inY) * width + inX) * 4);
    return {pixel[0] / 255.f, pixel[1] / 255.f, pixel[2] / 255.f, pixel[3] / 255.f};
}

void Picture::Set(int inX, int inY, Color inColor)
{
    uint8_t* pixel = &pixels.at((size_t(inY) * width + inX) * 4);
    // The clamp comes before the conversion, since a float outside 0 to 255 has no defined value
    // as a byte. 0.5 becomes 127.5 and is rounded to 128.
    for (const float part : {inColor.r, inColor.g, inColor.b, inColor.a})
        *pixel++ = uint8_t(std::lround(std::clamp(part, 0.f, 1.f) * 255));
}

Picture Picture::Part(int inX, int inY, int inWidth, int inHeight) const
{
    Picture part = Empty(inWidth, inHeight);
    // The columns that both rectangles share, counted in this picture; taking off inX moves them
    // into the part. Part(-1, 0, 3, 1) of a picture 4 wide gets begin 0 and end 2, so two pixels
    // go to columns 1 and 2.
    const int begin = std::max(inX, 0), end = std::min(inX + inWidth, width);
    // Without begin < end, a part that lies wholly to one side would give a negative count, which
    // is huge as a size_t.
    for (int y = std::max(inY, 0); y < std::min(inY + inHeight, height) && begin < end; ++y)
        std::copy_n(&pixels[(size_t(y) * width + begin) * 4], size_t(end - begin) * 4,
                    &part.pixels[(size_t(y - inY) * inWidth + begin - inX) * 4]);
    return part;
}

Picture Picture::Turned(int inQuarterTurns) const
{
    struct Way {
        int start, right, up; // where the first pixel goes, and how far from it its neighbours go
    };
    // One turn of a picture 2 wide and 3 high has start 2, right 3 and up -1. The pixel (0, 0)
    // goes to index 2, the bottom right of the 3 x 2 result, and (1, 2) to 2 + 3 - 2 = 3, its top
    // left. The & 3 also takes negative turns: -1 becomes 3.
    const Way way = std::array<Way, 4> {{{0, 1, width},
                                         {height - 1, height, -1},
                                         {width * height - 1, -1, -width},
                                         {(width - 1) * height, -height, 1}}}[size_t(inQuarterTurns & 3)];
    Picture turned = inQuarterTurns % 2 ? Empty(height, width) : Empty(width, height);
    turned.isMultiplied = isMultiplied;
    const uint8_t* pixel = pixels.data();
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x, pixel += 4)
            std::memcpy(&turned.pixels[size_t(way.start + x * way.right + y * way.up) * 4], pixel, 4);
    }
    return turned;
}

void Picture::MultiplyByAlpha()
{
    if (std::exchange(isMultiplied, true))
        return;
    // Without branches, so that the compiler does many pixels at once.
    for (uint8_t *pixel = pixels.data(), *end = pixel + pixels.size() / 4 * 4; pixel != end; pixel += 4) {
        uint32_t value = 0;
        std::memcpy(&value, pixel, 4);
        const uint32_t alpha = value >> 24;
        // Adding a product's high byte and shifting again divides by 255 without a division. 200
        // at alpha 128 gives 25600 + 128 = 25728, then 25728 + 100 = 25828, and the high byte is
        // 100. Each sum stays below 65536, so the lower part never carries into the upper one.
        const auto scaled = [alpha](uint32_t two) { // of the parts, in bytes 0 and 2: times alpha / 255, rounded
            const uint32_t product = two * alpha + 0x00800080;
            return (product + (product >> 8 & 0x00ff00ff)) >> 8 & 0x00ff00ff;
        };
        // Red and blue go through together and green alone; alpha is put back as it was.
        value = scaled(value & 0x00ff00ff) | scaled(value >> 8 & 0xff) << 8 | alpha << 24;
        std::memcpy(pixel, &value, 4);
    }
}

void Picture::DivideByAlpha()
{
    if (!std::exchange(isMultiplied, false))
        return;
    for (size_t i = 0; i + 3 < pixels.size(); i += 4) {
        const unsigned alpha = pixels[i + 3];
        // Full alpha changes nothing, and zero can't be divided by.
        if (alpha == 255 || alpha == 0)
            continue;
        // Half of alpha is added to round. 100 at alpha 128 gives 25564 / 128 = 199, so a colour
        // of 200 that was multiplied before comes back one lower. The limit of 255 matters where a
        // part is greater than alpha.
        for (size_t part = i; part < i + 3; ++part)
            pixels[part] = uint8_t(std::min(255u, (pixels[part] * 255 + alpha / 2) / alpha));
    }
}

std::vector<uint8_t> Picture::ToPng() const
{
    png_image image {.version = PNG_IMAGE_VERSION,
                     .width = png_uint_32(width),
                     .height = png_uint_32(height),
                     .format = PNG_FORMAT_RGBA,
                     .flags = PNG_IMAGE_FLAG_FAST};
    // An upper bound for the packed size. The write below replaces it with the bytes really used,
    // and the vector is cut to that.
    png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(image);
    std::vector<uint8_t> bytes(size);
    if (!png_image_write_to_memory(&image, bytes.data(), &size, 0, pixels.data(), -width * 4, nullptr))
        throw std::runtime_error(Format("A picture could not be packed: {}", std::string_view(image.message)));
    bytes.resize(size);
    return bytes;
}

void Picture::SavePng(const std::filesystem::path& inPath) const
{
    const std::vector<uint8_t> bytes = ToPng();
    std::ofstream file(inPath, std::ios::binary);
    file.write(reinterpret_cast<const char*>(bytes.data()), std::streamsize(bytes.size()));
    // Closed before the test, because buffered bytes may reach the disk only now. A file that
    // could not be opened fails the same test.
    file.close();
    if (!file)
        throw std::runtime_error(Format("The picture {} could not be written", inPath.string()));
}

}
