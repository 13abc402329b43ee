#pragma once

#include "Engine/Storage/ByteStream.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// The file that a transfer fills while it runs, beginning with an empty one.
class ReceivedFile {
public:
    explicit ReceivedFile(std::filesystem::path inPath);

    void Write(BytesView inPiece);

private:
    FileStream m_stream;
};

}
