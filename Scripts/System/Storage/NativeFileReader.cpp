/*
 * Reads texture files into pooled buffers on worker threads and turns them into textures.
 * ReadTexture waits for a free place, holds it with a FileReader, and has the worker fill the
 * buffer and run makePicture. The texture itself is made after the worker is done. The count of
 * running reads and the buffer factory belong to the component, and FileReader gives both back
 * when it goes out of scope.
 */
#include "Scripts/System/Storage/NativeFileReader.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Graphics/Texture.h"
#include "Engine/Storage/ByteStream.h"
#include "Engine/Storage/Files.h"
#include "Scripts/Base/Utility/GarbageManager.h"

namespace Morvek {

VIEW(NativeFileReader, m_maxReadCount)

namespace {

int blockSizeOf(TextureFormat inFormat)
{
    // Indexed by the value of the format, so the order must follow TextureFormat, and a new format
    // needs its entry here.
    constexpr int SIZES[] = {1, 4, 5, 6, 8, 10, 12};
    return SIZES[size_t(inFormat)];
}

std::optional<Picture> makePicture(BytesView inFile, const TextureReadArgs& inArgs)
{
    int width = inArgs.Width;
    int height = inArgs.Height;
    std::optional<TextureFormat> format = inArgs.Format;
    if (inArgs.Type == TextureType::Astc) {
        // Too short to hold a header, so there is nothing to read from it.
        if (inFile.size() < AstcHeaderUtils::HEADER_SIZE)
            return {};
        const AstcHeader header = AstcHeaderUtils::ReadHeader(inFile);
        if (!AstcHeaderUtils::Validate(header))
            return {};
        // For this type the header decides, and the size and format in the arguments are ignored.
        std::tie(width, height) = AstcHeaderUtils::GetSize(header);
        format = AstcHeaderUtils::GetFormat(header);
    }

    if (!format)
        throw std::invalid_argument("The texture has no format");
    // An offset past the end is cut to the file's size and gives empty data, as subspan must not
    // start beyond it.
    const BytesView data = inFile.subspan(std::min<size_t>(inArgs.Offset, inFile.size()));
    if (*format != TextureFormat::Rgba32)
        return Picture::DecodeAstc(data, width, height, blockSizeOf(*format), blockSizeOf(*format));
    // Four bytes a pixel, so 256 by 256 needs 262144. Widened before multiplying, as an int could
    // overflow. Less data is refused, and bytes after the picture are ignored.
    const size_t size = size_t(width) * size_t(height) * 4;
    if (data.size() < size)
        return {};
    return Picture {width, height, {data.begin(), data.begin() + ptrdiff_t(size)}};
}

}

TextureReadArgs TextureReadArgs::Astc(std::string inFilePath)
{
    return {.FilePath = std::move(inFilePath), .Offset = AstcHeaderUtils::HEADER_SIZE, .Type = TextureType::Astc};
}

TextureReadArgs TextureReadArgs::Custom(std::string inFilePath, int inWidth, int inHeight, TextureFormat inFormat,
                                        uint32_t inOffset)
{
    return {.FilePath = std::move(inFilePath),
            .Width = inWidth,
            .Height = inHeight,
            .Offset = inOffset,
            .Format = inFormat};
}

// One of the reads that may run at once, with its memory.
class NativeFileReader::FileReader {
public:
    FileReader(NativeFileReader& inOwner, size_t inSize)
        : ReadBuffer(inOwner.m_bufferFactory.Get(inSize)), m_owner(&inOwner)
    {
        ++inOwner.m_readCount;
    }
    FileReader(const FileReader&) = delete;
    ~FileReader()
    {
        // The reference is empty once the component is destroyed, and then there is no count or
        // factory to give back to.
        if (!m_owner)
            return;
        --m_owner->m_readCount;
        if (m_owner->m_bufferFactory.IsRented(ReadBuffer))
            m_owner->m_bufferFactory.Return(ReadBuffer);
    }

    const std::shared_ptr<Buffer> ReadBuffer;

private:
    Ref<NativeFileReader> m_owner;
};

Task<Ref<Texture>> NativeFileReader::ReadTexture(int64_t inFileSize, TextureReadArgs inArgs, CancellationToken inToken)
{
    // Checked again after each wait, since several waiting reads may see the same free place and
    // an earlier one may have taken it.
    while (m_readCount >= m_maxReadCount)
        co_await WaitUntil([this] { return m_readCount < m_maxReadCount; }, inToken);

    // Takes the place and the buffer until the coroutine ends, also when it ends by an exception.
    const FileReader reader(*this, size_t(inFileSize));
    const auto picture = std::make_shared<std::optional<Picture>>();
    // The worker's end is awaited in any case: until then the memory is its own.
    co_await RunOnWorker([picture, args = inArgs, data = reader.ReadBuffer->Data().first(size_t(inFileSize))] {
        try {
            // A file shorter than the stated size fills only part of the buffer, whose rest may be
            // old data, so no picture is made.
            if (FileStream(args.FilePath).Read(data) == data.size())
                *picture = makePicture(data, args);
        } catch (const FileError&) {
        }
    });
    // Cancelling doesn't stop a read under way; its picture is dropped here, before a texture is
    // made.
    inToken.ThrowIfCancelled();
    if (!*picture)
        co_return nullptr;
    const Ref<Texture> texture = new Texture(std::move(**picture));
    if (const Ref<GarbageManager> garbage = GarbageManager::Instance())
        garbage->AddTexture2DToList(*texture);
    co_return texture;
}

}
