/*
 * Goes through a text file line by line for the readers of Content/, and adds file and line to
 * what fails in them.
 */
#include "Tools/Pack/Mistake.h"

#include "Engine/Core/Strings.h"
#include "Engine/Storage/Files.h"

namespace Pack {

void ForEachLine(const std::filesystem::path& inFile, const std::function<void(std::string_view, int)>& inRead)
{
    const std::string text = Engine::Files::ReadText(inFile);
    int number = 0;
    for (const std::string_view line : Engine::Strings::Split(text, '\n')) {
        // Counted before lines are skipped, so it matches what an editor shows.
        ++number;
        if (Engine::Strings::Trim(line).empty() || line.starts_with('#'))
            continue;
        try {
            inRead(line, number);
        } catch (const Mistake&) {
            // It names its place already, and a second one would be put before it.
            throw;
        } catch (const std::exception& failure) {
            throw Mistake(inFile, number, failure.what());
        }
    }
}

}
