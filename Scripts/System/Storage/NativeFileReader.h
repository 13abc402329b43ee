#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Singleton/SingletonMonoBehaviour.h"
#include "Scripts/System/Storage/AstcHeader.h"
#include "Scripts/System/Storage/Buffer.h"

namespace Engine {
struct Picture;
class Texture;
}

namespace Morvek {

enum class TextureType { Custom, Astc };

// A texture file, and what is known of it beforehand.
struct TextureReadArgs {
    std::string FilePath;
    int Width = 0;
    int Height = 0;
    uint32_t Offset = 0; // of the texture's data in the file
    TextureType Type = TextureType::Custom;
    std::optional<TextureFormat> Format;

    static TextureReadArgs Astc(std::string inFilePath);
    static TextureReadArgs Custom(std::string inFilePath, int inWidth, int inHeight, TextureFormat inFormat,
                                  uint32_t inOffset);
};

// Reads texture files on other threads, a few at a time, into memory that is used again.
class NativeFileReader final : public SingletonMonoBehaviour<NativeFileReader> {
    COMPONENT(NativeFileReader, Component)
public:
    // None when the file can't be read, or isn't what it should be. The next scene change destroys the texture.
    Task<Ref<Texture>> ReadTexture(int64_t inFileSize, TextureReadArgs inArgs, CancellationToken inToken);
    void ReleaseAllBuffers() { m_bufferFactory.Dispose(); }

protected:
    void onDestroy() override { ReleaseAllBuffers(); }

private:
    class FileReader;

    int m_maxReadCount = 4;
    int m_readCount = 0;
    Buffer::Factory m_bufferFactory;
};

}
