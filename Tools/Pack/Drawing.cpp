/*
 * Turns SVG text into PNG bytes. Both public functions paint through draw(), which lets librsvg
 * render onto a cairo surface. DrawSvg hands that surface to cairo's own PNG writer, while
 * DrawSvgWithPalette turns it into straight RGBA, lets libimagequant choose the colours and passes
 * one index per pixel to pngOf. A text that cannot be read or rendered ends as BadDrawing, with a
 * line number where the message names one.
 */
#include "Tools/Pack/Drawing.h"

#include "Engine/Graphics/Picture.h"

#include <libimagequant.h>
#include <librsvg/rsvg.h>
#include <png.h>

// The compiler's own OpenMP differs from that of libimagequant, which would start as many threads as there are cores
// for each picture.
extern "C" void omp_set_num_threads(int);

namespace Pack {

namespace {

// The release function is part of the type, so the pointer carries no extra state. unique_ptr
// skips the call for null.
template<auto RELEASE>
struct Releaser {
    void operator()(auto* inObject) const { RELEASE(inObject); }
};
template<class T, auto RELEASE>
using Held = std::unique_ptr<T, Releaser<RELEASE>>;

[[noreturn]] void complain(GError* inError)
{
    const Held<GError, g_error_free> error(inError);
    constexpr std::string_view LINE = "line ";
    std::string text = error->message;
    // Without a line break find gives npos, the largest size_t, so the minimum keeps the whole
    // text.
    text.resize(std::min(text.find('\n'), text.size()));
    const size_t found = text.find(LINE);
    throw BadDrawing(text, found == std::string::npos ? 0 : std::atoi(text.c_str() + found + LINE.size()));
}

// The untyped first parameter suits the callbacks of both cairo and libpng, which give back the
// pointer they were handed.
void append(void* outBytes, const uint8_t* inMore, size_t inCount)
{
    Engine::Bytes& bytes = *static_cast<Engine::Bytes*>(outBytes);
    bytes.insert(bytes.end(), inMore, inMore + inCount);
}

Engine::Bytes pngOf(Engine::Bytes& ioIndices, int inWidth, int inHeight, const liq_palette& inPalette)
{
    std::vector<png_color> colors;
    Engine::Bytes alphas;
    for (const liq_color& color : std::span(inPalette.entries, inPalette.count)) {
        colors.push_back({color.r, color.g, color.b});
        alphas.push_back(color.a);
    }
    // PNG takes palette entries beyond the end of the transparency list as opaque, so the opaque
    // tail can go: alphas 0, 128, 255, 255 shrink to two. If none remain, the chunk is left out.
    while (!alphas.empty() && alphas.back() == 255)
        alphas.pop_back();
    // The fewest bits that can number all colours: 9 colours take 4 bits, so two pixels share a
    // byte.
    const int bits = colors.size() > 16 ? 8 : colors.size() > 4 ? 4 : colors.size() > 2 ? 2 : 1;

    Engine::Bytes png;
    png_structp writer = png_create_write_struct(
        PNG_LIBPNG_VER_STRING, nullptr, [](png_structp, png_const_charp inText) { throw std::runtime_error(inText); },
        nullptr);
    png_infop info = png_create_info_struct(writer);
    png_set_write_fn(
        writer, &png,
        [](png_structp inWriter, png_bytep inBytes, size_t inCount) {
            append(png_get_io_ptr(inWriter), inBytes, inCount);
        },
        nullptr);
    png_set_compression_level(writer, 7);     // 9 takes far longer, for next to nothing
    png_set_compression_mem_level(writer, 5); // packs a little better than more memory
    // Filters store differences between neighbours, which mean nothing for palette indices.
    png_set_filter(writer, PNG_FILTER_TYPE_BASE, PNG_FILTER_NONE);
    png_set_IHDR(writer, info, png_uint_32(inWidth), png_uint_32(inHeight), bits, PNG_COLOR_TYPE_PALETTE,
                 PNG_INTERLACE_NONE, PNG_COMPRESSION_TYPE_BASE, PNG_FILTER_TYPE_BASE);
    png_set_PLTE(writer, info, colors.data(), int(colors.size()));
    if (!alphas.empty())
        png_set_tRNS(writer, info, alphas.data(), int(alphas.size()), nullptr);
    png_write_info(writer, info);
    // The rows hold a whole byte per index; this has libpng squeeze them to the chosen bits as it
    // writes.
    png_set_packing(writer);
    for (int row = 0; row < inHeight; ++row)
        png_write_row(writer, &ioIndices[size_t(row) * size_t(inWidth)]);
    png_write_end(writer, info);
    png_destroy_write_struct(&writer, &info);
    return png;
}

using Page = Held<cairo_surface_t, cairo_surface_destroy>;

Page draw(std::string_view inSvg, double inZoom)
{
    GError* error = nullptr;
    // The stream reads the caller's text in place, without a copy. That is enough, as the handle
    // is loaded completely before draw() returns.
    const Held<GInputStream, g_object_unref> text(
        g_memory_input_stream_new_from_data(inSvg.data(), gssize(inSvg.size()), nullptr));
    const Held<RsvgHandle, g_object_unref> drawing(
        rsvg_handle_new_from_stream_sync(text.get(), nullptr, RSVG_HANDLE_FLAG_UNLIMITED, nullptr, &error));
    if (!drawing)
        complain(error);
    double width = 0, height = 0;
    if (!rsvg_handle_get_intrinsic_size_in_pixels(drawing.get(), &width, &height))
        throw BadDrawing("the drawing needs a width and a height in pixels", 0);
    // The drawing keeps its exact size while the surface is rounded up, so no edge is cut: 33.3
    // wide at zoom 1.5 is 49.95, on 50 pixels.
    const RsvgRectangle whole {0, 0, width * inZoom, height * inZoom};
    Page page(
        cairo_image_surface_create(CAIRO_FORMAT_ARGB32, int(std::ceil(whole.width)), int(std::ceil(whole.height))));
    const Held<cairo_t, cairo_destroy> pen(cairo_create(page.get()));
    if (!rsvg_handle_render_document(drawing.get(), pen.get(), &whole, &error))
        complain(error);
    return page;
}

Engine::Picture pictureOn(cairo_surface_t* inPage)
{
    cairo_surface_flush(inPage);
    Engine::Picture picture =
        Engine::Picture::Empty(cairo_image_surface_get_width(inPage), cairo_image_surface_get_height(inPage));
    picture.isMultiplied = true;
    uint8_t* to = picture.pixels.data();
    for (int y = 0; y < picture.height; ++y) {
        // Rows may be padded, so each starts at a multiple of the stride. Cairo keeps a pixel as
        // one 32-bit number with alpha on top, in memory blue, green, red, alpha on a
        // little-endian machine; the copy below swaps red and blue.
        const uint8_t* from = cairo_image_surface_get_data(inPage) + y * cairo_image_surface_get_stride(inPage);
        for (int x = 0; x < picture.width; ++x, from += 4, to += 4)
            std::ranges::copy(std::array {from[2], from[1], from[0], from[3]}, to);
    }
    // Cairo's colours are multiplied by alpha, but libimagequant and PNG expect them straight.
    picture.DivideByAlpha();
    return picture;
}

}

Engine::Bytes DrawSvg(std::string_view inSvg, double inZoom)
{
    Engine::Bytes png;
    const auto write = [](void* outPng, const unsigned char* inBytes, unsigned inCount) {
        append(outPng, inBytes, inCount);
        return CAIRO_STATUS_SUCCESS;
    };
    if (const cairo_status_t status = cairo_surface_write_to_png_stream(draw(inSvg, inZoom).get(), write, &png))
        throw BadDrawing(cairo_status_to_string(status), 0);
    return png;
}

Engine::Bytes DrawSvgWithPalette(std::string_view inSvg)
{
    constexpr int SPEED = 8;          // 1 to 10
    constexpr double GAMMA = 0.45455; // of colours on screens

    const Engine::Picture picture = pictureOn(draw(inSvg, 1).get());
    // The setting belongs to the calling thread, so it is made on each call, whichever worker that
    // runs on.
    omp_set_num_threads(1);
    const Held<liq_attr, liq_attr_destroy> quantizer(liq_attr_create());
    liq_set_speed(quantizer.get(), SPEED);
    // The image refers to these pixels instead of copying them; picture is declared earlier and so
    // outlives it.
    const Held<liq_image, liq_image_destroy> image(
        liq_image_create_rgba(quantizer.get(), picture.pixels.data(), picture.width, picture.height, GAMMA));
    liq_result* found = nullptr;
    if (liq_image_quantize(image.get(), quantizer.get(), &found) != LIQ_OK)
        throw std::runtime_error("A picture got no palette");
    const Held<liq_result, liq_result_destroy> result(found);
    // Without dithering, flat areas stay flat instead of being speckled, and so pack better. It
    // must be set before the remapping.
    liq_set_dithering_level(found, 0);
    liq_set_output_gamma(found, GAMMA);
    Engine::Bytes indices(size_t(picture.width) * size_t(picture.height));
    // Remapping comes before the palette is fetched, since it may still refine the colours. The
    // palette belongs to the result, which lives until pngOf is done.
    liq_write_remapped_image(found, image.get(), indices.data(), indices.size());
    return pngOf(indices, picture.width, picture.height, *liq_get_palette(found));
}

}
