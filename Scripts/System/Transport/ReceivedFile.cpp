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
    : m_path(withoutFile(std::move(inPath))), m_stream(m_path, FileStream::Mode::ReadWrite)
{
}

void ReceivedFile::Write(BytesView inPiece) { m_stream.Write(inPiece); }

std::shared_ptr<ResponseContentFile> ReceivedFile::Finish() { return std::make_shared<ResponseContentFile>(m_path); }

}
