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

}
