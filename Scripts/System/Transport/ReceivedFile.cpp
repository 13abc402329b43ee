#include "Scripts/System/Transport/ReceivedFile.h"

#include "Engine/Storage/Files.h"

namespace Morvek {

namespace {

// An old file may be one that can't be written to.
std::filesystem::path withoutFile(std::filesystem::path inPath)
{
    Files::Delete(inPath);
    return inPath;
}

}

ReceivedFile::ReceivedFile(std::filesystem::path inPath)
    : m_stream(withoutFile(std::move(inPath)), FileStream::Mode::ReadWrite)
{
}

void ReceivedFile::Write(BytesView inPiece) { m_stream.Write(inPiece); }

}
