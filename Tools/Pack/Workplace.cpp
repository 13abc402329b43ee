#include "Tools/Pack/Workplace.h"

#include "Engine/Crypto/Digest.h"
#include "Engine/Storage/Files.h"

#include <fstream>

namespace Pack {

std::filesystem::path Cache::Get(std::string_view inRecipe, Engine::BytesView inSource,
                                 const std::function<void(const std::filesystem::path& inFile)>& inMake) const
{
    Engine::Bytes whole(inRecipe.begin(), inRecipe.end());
    whole.insert(whole.end(), inSource.begin(), inSource.end());
    const std::string digest = Engine::Sha256::HexOf(whole);
    const std::filesystem::path file = m_folder / digest.substr(0, 2) / digest.substr(2);
    if (Engine::Files::Exists(file))
        return file;
    std::filesystem::create_directories(file.parent_path());
    // Two equal sources may be made at the same time.
    static std::atomic<int> s_count = 0;
    const std::filesystem::path unfinished = file.native() + ".new" + std::to_string(++s_count);
    inMake(unfinished);
    Engine::Files::Replace(unfinished, file);
    return file;
}

void WriteFile(const std::filesystem::path& inFile, Engine::BytesView inBytes)
{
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
