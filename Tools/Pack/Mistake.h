#pragma once

namespace Pack {

// Something in Content/ that can't be packed. Told as "Content/Quit.view:12: error: ...", as compilers do.
class Mistake final : public std::runtime_error {
public:
    Mistake(const std::filesystem::path& inFile, int inLine, std::string_view inText)
        : std::runtime_error(inFile.native() + (inLine > 0 ? ":" + std::to_string(inLine) : "")
                             + ": error: " + std::string(inText))
    {
    }
};

// The line in which a place of a text stands; 0 for std::string::npos.
inline int LineAt(std::string_view inText, size_t inPlace)
{
    return inPlace == std::string_view::npos ? 0 : 1 + int(std::ranges::count(inText.substr(0, inPlace), '\n'));
}

// Reads a text line by line, each with its number, but for empty ones and those that begin with "#". Whatever `inRead`
// throws becomes a Mistake of its line.
void ForEachLine(const std::filesystem::path& inFile, const std::function<void(std::string_view, int)>& inRead);

}
