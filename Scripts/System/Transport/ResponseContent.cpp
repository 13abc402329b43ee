/*
 * Parses a body as JSON, asks the disk for a file's size and keeps a picture together with its
 * bytes.
 */
#include "Scripts/System/Transport/ResponseContent.h"

#include "Engine/Data/JsonValue.h"
#include "Engine/Graphics/Texture.h"

namespace Morvek {

JsonValue ResponseContentBuffer::ToJson() const { return JsonValue::Parse(Text()); }

int64_t ResponseContentFile::Length() const
{
    // With an error code, file_size doesn't throw: a missing file counts as 0 bytes.
    std::error_code failure;
    const auto size = std::filesystem::file_size(Path, failure);
    return failure ? 0 : int64_t(size);
}

ResponseContentTexture::ResponseContentTexture(Engine::Texture* inTexture, Bytes inData)
    : Texture(inTexture), Data(std::move(inData))
{
}

}
