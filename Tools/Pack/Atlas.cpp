/*
 * Packs pictures into one texture and puts a text table in front that tells where each of them
 * lies. DrawAtlas gathers the drawings of a folder, has them drawn and hands them to JoinAtlas,
 * which does the packing in the callback that it gives to the cache. There the pictures are read,
 * sorted by height, tried at growing widths, copied together and written. The positions live in
 * the parts themselves and each call of place overwrites them, so the table must be written after
 * the final placing.
 */
#include "Tools/Pack/Atlas.h"

#include "Engine/Graphics/Picture.h"
#include "Engine/Storage/Files.h"
#include "Tools/Pack/Mistake.h"

namespace Pack {

namespace {

constexpr int GAP = 2; // between pictures, so that none bleeds into the next one when scaled
constexpr int LARGEST = 4096;

struct Part {
    std::string name;
    std::string settings;
    Engine::Picture picture;
    int x = 0, y = 0;
};

Part readPart(const std::string& inName, const Drawing& inDrawing, const std::filesystem::path& inSource)
{
    std::optional<Engine::Picture> picture = Engine::Picture::Decode(Engine::Files::Read(inDrawing.png));
    if (!picture)
        throw Mistake(inSource, 0, "the picture of " + inName + " can't be read");
    return {inName, inDrawing.settings, std::move(*picture)};
}

// Rows of falling height. Returns how high it all is at this width.
int place(std::vector<Part>& ioParts, int inWidth)
{
    int x = 0, y = 0, rowHeight = 0;
    for (Part& part : ioParts) {
        // With 60, 60 and 50 wide pictures and a width of 128, the second goes to x=62, and the
        // third, which would end at 174, begins a new row. The gap behind the last picture of a
        // row doesn't count. The first of a row is never moved on, however wide it is.
        if (x > 0 && x + part.picture.width > inWidth) {
            y += rowHeight + GAP;
            x = rowHeight = 0;
        }
        part.x = x;
        part.y = y;
        x += part.picture.width + GAP;
        rowHeight = std::max(rowHeight, part.picture.height);
    }
    return y + rowHeight;
}

// At which they all take the least room; none when no texture holds them.
std::optional<int> findWidth(std::vector<Part>& ioParts)
{
    std::optional<int> best;
    int smallest = std::numeric_limits<int>::max();
    int width = 0;
    for (const Part& part : ioParts)
        width = std::max(width, part.picture.width);
    // Starts at the widest picture, so if that is beyond LARGEST the loop never runs and there is
    // no result. The height is tested first, which keeps the product within an int. Of equal areas
    // the narrowest wins.
    for (; width <= LARGEST; ++width) {
        const int height = place(ioParts, width);
        if (height <= LARGEST && width * height < smallest) {
            smallest = width * height;
            best = width;
        }
    }
    return best;
}

Engine::Picture join(std::vector<Part>& ioParts, int inWidth)
{
    // Places them anew, because findWidth leaves the positions of the last width it tried, not of
    // the best.
    Engine::Picture whole = Engine::Picture::Empty(inWidth, place(ioParts, inWidth));
    for (const Part& part : ioParts) {
        const size_t rowSize = size_t(part.picture.width) * 4;
        for (int row = 0; row < part.picture.height; ++row) {
            std::copy_n(part.picture.pixels.begin() + ptrdiff_t(size_t(row) * rowSize), rowSize,
                        whole.pixels.begin() + (ptrdiff_t(part.y + row) * inWidth + part.x) * 4);
        }
    }
    return whole;
}

// A line for each part, an empty one, and the picture.
Engine::Bytes bytesOf(const std::vector<Part>& inParts, const Engine::Picture& inWhole)
{
    std::string table;
    for (const Part& part : inParts) {
        table += Engine::Format("{} x={} y={} width={} height={} {}\n", part.name, part.x, part.y, part.picture.width,
                                part.picture.height, part.settings);
    }
    table += '\n';
    Engine::Bytes bytes(table.begin(), table.end());
    const std::vector<uint8_t> png = inWhole.ToPng();
    bytes.insert(bytes.end(), png.begin(), png.end());
    return bytes;
}

}

void DrawAtlas(Asset& ioAsset, const Cache& inCache)
{
    std::vector<std::filesystem::path> drawings;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(ioAsset.source)) {
        if (entry.path().extension() == ".svg" || entry.path().extension() == ".png")
            drawings.push_back(entry.path());
    }
    if (drawings.empty())
        throw Mistake(ioAsset.source, 0, "this atlas holds no drawing");
    // A directory is listed in no fixed order, and both the cache key and the layout depend on the
    // order.
    std::ranges::sort(drawings);
    std::vector<std::pair<std::string, Drawing>> drawn;
    for (const auto& drawing : drawings)
        drawn.emplace_back(drawing.stem(), Draw(drawing, inCache));
    ioAsset.made = JoinAtlas(drawn, ioAsset.source, inCache);
}

std::filesystem::path JoinAtlas(const std::vector<std::pair<std::string, Drawing>>& inDrawings,
                                const std::filesystem::path& inSource, const Cache& inCache)
{
    // A picture counts here by its file name alone, not by its content.
    std::string all;
    for (const auto& [name, drawing] : inDrawings)
        all += Engine::Format("{} {} {}\n", name, drawing.png.filename().native(), drawing.settings);
    return inCache.Get("atlas 3", Engine::AsBytes(all), [&](const std::filesystem::path& file) {
        std::vector<Part> parts;
        for (const auto& [name, drawing] : inDrawings)
            parts.push_back(readPart(name, drawing, inSource));
        // Rows waste little room when neighbours are of like height. Equal heights keep their
        // given order, so the same input gives the same atlas.
        std::ranges::stable_sort(parts, std::greater(), [](const Part& part) { return part.picture.height; });
        const std::optional<int> width = findWidth(parts);
        if (!width)
            throw Mistake(inSource, 0, "these drawings are too large for one texture");
        WriteFile(file, bytesOf(parts, join(parts, *width)));
    });
}

}
