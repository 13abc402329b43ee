#pragma once

namespace Engine {

// What is wrong in a file of the content, and where.
class ContentError final : public std::runtime_error {
public:
    ContentError(const std::string& inFile, int inLine, const std::string& inText)
        : std::runtime_error(Format("{}:{}: {}", inFile, inLine, inText))
    {
    }
};

// One line of a view, taken apart: "  Image Frame sprite=Frame/Paper fill".
struct ViewLine {
    struct Property {
        std::string name;
        std::string value;     // without the quotes around it
        bool hasValue = false; // false for a bare word: "fill"
    };
    int number = 0;
    int indent = 0;
    bool isAddition = false; // "+": another component of the object above
    std::string type;
    std::string name; // empty when the line gives none
    std::vector<Property> properties;
    std::string rest; // everything behind the type, as it was written
};

// Lines that hold something. A "#" that stands alone begins a comment, unless it stands in quotes.
std::vector<ViewLine> ReadViewLines(std::string_view inText, const std::string& inFile);

// The values of a list or of a record: "a b", "x=1 y=2", with quotes and brackets kept together.
std::vector<std::string> SplitViewValue(std::string_view inText);

}
