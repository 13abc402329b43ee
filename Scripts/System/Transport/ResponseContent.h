/*
 * Holds a transfer's result in one of three forms, as bytes in memory, as the path of a file or as
 * a texture, behind one base that tells its length. The contents are const, so they are settled
 * when the object is made.
 */
#pragma once

#include "Engine/Core/Bytes.h"
#include "Engine/Core/Object.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class JsonValue;
class Texture;
}

namespace Morvek {

// What a transfer brought.
class AbstractResponseContent {
public:
    virtual ~AbstractResponseContent() = default;
    virtual int64_t Length() const = 0;
};

class ResponseContentBuffer final : public AbstractResponseContent {
public:
    ResponseContentBuffer() = default;
    explicit ResponseContentBuffer(Bytes inData) : Data(std::move(inData)) { }

    int64_t Length() const override { return int64_t(Data.size()); }
    // A view of Data, which must not outlive this object.
    std::string_view Text() const { return AsText(Data); }
    JsonValue ToJson() const;

    const Bytes Data;
};

class ResponseContentFile final : public AbstractResponseContent {
public:
    ResponseContentFile() = default;
    explicit ResponseContentFile(std::filesystem::path inPath) : Path(std::move(inPath)) { }

    // Measured anew at each call, so it follows a file that changes.
    int64_t Length() const override;

    const std::filesystem::path Path;
};

class ResponseContentTexture final : public AbstractResponseContent {
public:
    ResponseContentTexture() = default;
    ResponseContentTexture(Engine::Texture* inTexture, Bytes inData);

    // Says 0 even when Data holds bytes.
    int64_t Length() const override { return 0; }

    const Ref<Engine::Texture> Texture; // none when the body was empty
    const Bytes Data;
};

}
