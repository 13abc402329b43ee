#pragma once

#include "Engine/Storage/ByteStream.h"
#include "Scripts/System/Transport/ResponseContent.h"

namespace Morvek {

// The file that a transfer fills while it runs, beginning with an empty one.
class ReceivedFile {
public:
    explicit ReceivedFile(std::filesystem::path inPath);

    void Write(BytesView inPiece);
    std::shared_ptr<ResponseContentFile> Finish();

private:
    std::filesystem::path m_path;
    FileStream m_stream;
};

}
