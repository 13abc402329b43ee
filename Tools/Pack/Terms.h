#pragma once

#include "Engine/Data/JsonValue.h"
#include "Tools/Pack/Workplace.h"

namespace Pack {

// The texts of the game: those built into the program (Resources/Localize/), those that come with the master data
// (Terms/), and those of the server, which sends them itself (Terms/Server.terms). Each row is a key that the code or a
// view names and its text in every language; " " is a text that shows nothing.
class Terms {
public:
    // A broken row, an unknown key, one that stands twice or lacks a text is a Mistake.
    explicit Terms(const Workplace& inPlace);

    // The texts of Terms/ in one language, by its code: "KEY,TEXT" a line, as the master data brings them.
    std::string TextMaster(std::string_view inLanguageCode) const;
    // Those of the server, by their keys.
    Engine::JsonValue ServerTexts(std::string_view inLanguageCode) const;

    // Keys that views or the server name must be there: else it is a Mistake.
    void CheckViews() const;
    void CheckServer() const;
    // Keys that the program's own code uses, and that have no text yet.
    std::vector<std::string> MissingInCode() const;

private:
    void findKeys(); // those that the code uses or a view names: a key table alone shows no text
    enum class Reader { Program, Game, Server };
    void readTexts(const std::filesystem::path& inFile, Reader inReader);

    struct Row {
        std::string key;
        std::array<std::string, 3> texts; // as the header orders them: LANGUAGES
        Reader reader;
    };
    const Workplace& m_place;
    std::set<std::string, std::less<>> m_keys;
    std::set<std::string, std::less<>> m_usedInCode;
    std::vector<Row> m_rows;
    std::set<std::string, std::less<>> m_written;
};

}
