/*
 * Writes packed files so that a half-written one never stands under its final name. WriteDrafts
 * passes each text through WriteIfChanged, which calls WriteFile only when the bytes differ, and
 * then clears the folder of all other files.
 */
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
    // Closed before the test, since buffered bytes may fail to reach the disk only now.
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

void WriteDrafts(const std::map<std::string, std::string>& inDrafts, const std::filesystem::path& inFolder)
{
    for (const auto& [path, text] : inDrafts)
        WriteIfChanged(inFolder / path, Engine::AsBytes(text));
    // Gathered first: deleting during the walk could disturb the iterator.
    std::vector<std::filesystem::path> leftOver;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(inFolder)) {
        if (entry.is_regular_file() && !inDrafts.contains(entry.path().lexically_relative(inFolder)))
            leftOver.push_back(entry.path());
    }
    std::ranges::for_each(leftOver, Engine::Files::Delete);
}

}
