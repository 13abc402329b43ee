#pragma once

namespace Pack {

// One line of a piece, with the lines that are indented under it.
struct Step {
    std::vector<std::string> words;
    std::vector<Step> steps;
    const std::filesystem::path* file = nullptr;
    int line = 0;
};

// All that figures are made of: the ".pieces" files of Content/Figures/, whose README tells their language.
class Pieces {
public:
    // Each folder is read once, whoever asks first.
    static const Pieces& Of(const std::filesystem::path& inContent);

    const Step* Find(std::string_view inName) const;
    // The pieces that stand for a sword or an enemy (Swords/, Enemies/), in the order of their files.
    const std::vector<std::string>& Characters() const { return m_characters; }
    // Of all that a character's pictures can follow from: its own text and the shared ones.
    std::string DigestFor(std::string_view inCharacter) const;

private:
    explicit Pieces(const std::filesystem::path& inFolder);
    void add(Step inPiece);

    std::map<std::filesystem::path, std::string> m_digestOfFile;
    std::string m_sharedDigest;
    std::map<std::string, Step, std::less<>> m_pieces;
    std::vector<std::string> m_characters;
};

}
