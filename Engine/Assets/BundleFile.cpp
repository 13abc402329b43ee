/*
 * Packs assets into the bytes of a bundle and reads them back. Open checks the header and the
 * table and turns each place into a position in the stream; the assets' own bytes are checked
 * later, by Read for one or by IsWhole for all. After Open the name and the entries don't change,
 * and the stream's single position is guarded by the mutex in readAt, which is what lets several
 * threads read at once.
 */
#include "Engine/Assets/BundleFile.h"

#include "Engine/Core/Strings.h"
#include "Engine/Crypto/Zlib.h"
#include "Engine/Storage/ByteStream.h"

namespace Engine {

namespace {

// 16 bytes: eight for the name, then four each for the table's length and checksum.
constexpr size_t HEADER_SIZE = BundleFile::FORMAT.size() + 2 * sizeof(uint32_t);
constexpr char REFERENCE_SEPARATOR = '|';
constexpr size_t PIECE_SIZE = 1 << 16;
// In bytes, 256 KiB: from this size on, Read tries to map an asset instead of copying it.
constexpr uint32_t LARGE = 1 << 18;

// The low byte goes first, whatever the machine's own order: 0x01020304 becomes 04 03 02 01.
void appendNumber(Bytes& outBytes, uint32_t inNumber)
{
    for (int shift = 0; shift < 32; shift += 8)
        outBytes.push_back(uint8_t(inNumber >> shift));
}

// The inverse of appendNumber. Four bytes must be there from this position on; the caller checks
// that.
uint32_t numberAt(BytesView inBytes, size_t inPosition)
{
    uint32_t number = 0;
    for (size_t i = 0; i < sizeof number; ++i)
        number |= uint32_t(inBytes[inPosition + i]) << (8 * i);
    return number;
}

std::string join(const std::vector<std::string>& inParts, char inSeparator)
{
    std::string text;
    for (const std::string& part : inParts)
        text += (text.empty() ? "" : std::string(1, inSeparator)) + part;
    return text;
}

// The order of the cells must match the line that Write formats. A line with another count of
// cells, or a number that can't be parsed, gives none, and readTable then refuses the whole
// bundle.
std::optional<BundleFile::Entry> parseEntry(std::string_view inLine)
{
    const std::vector<std::string_view> cells = Strings::Split(inLine, '\t');
    if (cells.size() != 7)
        return {};
    const auto size = Strings::ToInteger(cells[4]), checksum = Strings::ToInteger(cells[5]),
               place = Strings::ToInteger(cells[6]);
    if (!size || !checksum || !place)
        return {};
    BundleFile::Entry entry {
        .file = {.path = std::string(cells[0]), .kind = std::string(cells[1]), .settings = std::string(cells[2])},
        .size = uint32_t(*size),
        .checksum = uint32_t(*checksum),
        .position = uint64_t(*place)};
    // An empty cell means no references, not one reference with an empty name.
    if (!cells[3].empty()) {
        for (const std::string_view reference : Strings::Split(cells[3], REFERENCE_SEPARATOR))
            entry.file.references.emplace_back(reference);
    }
    return entry;
}

}

// Texts go into the table as they are, so no path, kind or setting may hold a tab or a line end,
// and no reference a '|' either. Places count from the first byte behind the table, because the
// table's length isn't known until it is finished.
Bytes BundleFile::Write(std::string_view inName, std::span<const AssetFile> inFiles)
{
    std::string table = Format("{}\n", inName);
    Bytes all;
    std::unordered_map<std::string_view, size_t> places;
    for (const AssetFile& file : inFiles) {
        // The content itself is the key. With files of 100, 50 and again the first 100 bytes, the
        // places are 0, 100 and 0, and 150 bytes are stored.
        const auto [place, isNew] = places.emplace(AsText(file.bytes), all.size());
        if (isNew)
            all.insert(all.end(), file.bytes.begin(), file.bytes.end());
        table += Format("{}\t{}\t{}\t{}\t{}\t{}\t{}\n", file.path, file.kind, file.settings,
                        join(file.references, REFERENCE_SEPARATOR), file.bytes.size(), Zlib::Crc32(file.bytes),
                        place->second);
    }
    Bytes bundle(FORMAT.begin(), FORMAT.end());
    appendNumber(bundle, uint32_t(table.size()));
    appendNumber(bundle, Zlib::Crc32(AsBytes(table)));
    bundle.insert(bundle.end(), table.begin(), table.end());
    bundle.insert(bundle.end(), all.begin(), all.end());
    return bundle;
}

std::shared_ptr<BundleFile> BundleFile::Open(std::shared_ptr<ByteStream> inStream)
{
    // The constructor is private, so make_shared can't call it.
    std::shared_ptr<BundleFile> bundle(new BundleFile);
    bundle->m_stream = std::move(inStream);
    return bundle->readTable() ? bundle : nullptr;
}

bool BundleFile::readTable()
{
    const auto length = uint64_t(m_stream->Length());
    const Bytes header = readAt(0, HEADER_SIZE);
    // A stream that is too short yields fewer bytes; numberAt below relies on the full header.
    if (header.size() != HEADER_SIZE || !AsText(header).starts_with(FORMAT))
        return false;
    const uint32_t tableSize = numberAt(header, FORMAT.size());
    // Comes before the read, so that a wrong length doesn't make it allocate a table larger than
    // the stream.
    if (HEADER_SIZE + tableSize > length)
        return false;
    const Bytes table = readAt(HEADER_SIZE, tableSize);
    if (Zlib::Crc32(table) != numberAt(header, FORMAT.size() + sizeof(uint32_t)))
        return false;

    // These are views into table, which must outlive them; parseEntry copies what it keeps.
    std::vector<std::string_view> lines = Strings::Split(AsText(table), '\n');
    m_name = lines.front();
    lines.pop_back(); // behind the last line's end
    const uint64_t start = HEADER_SIZE + tableSize, room = length - start;
    uint64_t end = start;
    for (size_t i = 1; i < lines.size(); ++i) {
        std::optional<Entry> entry = parseEntry(lines[i]);
        // Subtracting can't overflow where adding position and size could. With room 100 and
        // position 90, a size of 20 is more than the 10 that are left, so the bundle is refused.
        if (!entry || entry->position > room || entry->size > room - entry->position)
            return false;
        // From here on the position counts from the start of the stream: with a table of 200
        // bytes, place 100 becomes 316.
        entry->position += start;
        end = std::max(end, entry->position + entry->size);
        m_entries.push_back(std::move(*entry));
    }
    // The asset that reaches furthest must end where the stream ends, so surplus bytes behind it
    // are refused too.
    return end == length;
}

bool BundleFile::IsWhole() const
{
    return std::ranges::all_of(m_entries, [this](const Entry& entry) { return checksumOf(entry) == entry.checksum; });
}

// Goes through the asset in pieces, so that checking a large one takes no memory of its size:
// 150000 bytes are read as 65536, 65536 and 18928, each continuing the checksum of those before.
uint32_t BundleFile::checksumOf(const Entry& inEntry) const
{
    std::array<uint8_t, PIECE_SIZE> piece;
    uint32_t checksum = 0;
    for (size_t done = 0; done < inEntry.size; done += PIECE_SIZE) {
        const std::span part(piece.data(), std::min(PIECE_SIZE, inEntry.size - done));
        // Only the bytes that really came are counted, so a short read shows as a wrong checksum.
        checksum = Zlib::Crc32(part.first(readAt(inEntry.position + done, part)), checksum);
    }
    return checksum;
}

size_t BundleFile::readAt(uint64_t inPosition, std::span<uint8_t> outBytes) const
{
    // Held over both calls: another thread could otherwise move the position between setting it
    // and reading.
    const std::scoped_lock lock(m_mutex);
    m_stream->SetPosition(int64_t(inPosition));
    return m_stream->Read(outBytes);
}

Bytes BundleFile::readAt(uint64_t inPosition, size_t inSize) const
{
    Bytes bytes(inSize);
    // Shrinks to what was read. The callers notice missing bytes by the size or the checksum.
    bytes.resize(readAt(inPosition, bytes));
    return bytes;
}

AssetFile BundleFile::Read(const Entry& inEntry) const
{
    AssetFile file = inEntry.file;
    // Fonts and music stay in use: they needn't take memory of their own.
    const auto mapped = inEntry.size >= LARGE ? m_stream->Map(int64_t(inEntry.position), inEntry.size) : std::nullopt;
    // Streams that can't map this part, and small assets, get a copy. The checksum below is taken
    // either way.
    file.bytes = mapped ? *mapped : readAt(inEntry.position, inEntry.size);
    if (Zlib::Crc32(file.bytes) != inEntry.checksum)
        throw std::runtime_error(Format("{}: its bytes in the bundle {} are damaged", file.path, m_name));
    return file;
}

}
