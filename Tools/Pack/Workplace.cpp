#include "Tools/Pack/Workplace.h"

#include "Engine/Storage/Files.h"

#include <fstream>

namespace Pack {

void WriteFile(const std::filesystem::path& inFile, Engine::BytesView inBytes)
{
    if (inFile.has_parent_path())
        std::filesystem::create_directories(inFile.parent_path());
    const std::filesystem::path unfinished = inFile.native() + ".new";
    std::ofstream stream(unfinished, std::ios::binary);
    stream.write(reinterpret_cast<const char*>(inBytes.data()), std::streamsize(inBytes.size()));
    stream.close();
    if (!stream)
        throw std::runtime_error(unfinished.native() + " can't be written: is the disk full?");
    Engine::Files::Replace(unfinished, inFile);
}

void WriteIfChanged(const std::filesystem::path& inFile, Engine::BytesView inBytes)
{
    if (!Engine::Files::Exists(inFile) || !std::ranges::equal(Engine::Files::Read(inFile), inBytes))
        WriteFile(inFile, inBytes);
}

}
