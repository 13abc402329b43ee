/*
 * Reads the ".pieces" files of a folder into trees of steps, and finds pieces by name. Of builds
 * one Pieces for each content folder and keeps it; the constructor reads the files, readSteps
 * nests the lines by indentation and add checks and files each top step. The digests change with
 * the texts, one for each file and one for the shared files together. Steps point at the paths
 * that are keys of m_digestOfFile, so its entries must stay while steps are in use.
 */
#include "Tools/Pack/Figures/Pieces.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Core/Strings.h"
#include "Engine/Crypto/Digest.h"
#include "Engine/Storage/Files.h"
#include "Tools/Pack/Mistake.h"

namespace Pack {

namespace {

constexpr size_t INDENT = 2;

bool holdsCharacters(const std::filesystem::path& inFile)
{
    // Just the folder directly around the file counts.
    const std::filesystem::path folder = inFile.parent_path().filename();
    return folder == "Swords" || folder == "Enemies";
}

// "#" alone begins a comment; "#c83" is a colour.
std::vector<std::string> wordsOf(std::string_view inLine)
{
    const std::vector<std::string_view> words = Engine::Strings::Words(inLine);
    return {words.begin(), std::ranges::find(words, "#")};
}

std::vector<Step> readSteps(std::string_view inText, const std::filesystem::path& inFile)
{
    Step all;
    // open[0] stands for the file itself and open[d] is the parent for a line of depth d. After
    // "piece" and one step under it there are three entries, so the next line may have depth 0, 1
    // or 2.
    std::vector<Step*> open {&all}; // the last step of each depth
    int number = 0;
    for (const std::string_view line : Engine::Strings::Split(inText, '\n')) {
        ++number;
        std::vector<std::string> words = wordsOf(line);
        if (words.empty())
            continue;
        // Such a line adds its words, the "|" included, to the step read last, whatever its own
        // indentation.
        if (words.front() == "|") {
            std::ranges::move(words, std::back_inserter(open.back()->words));
            continue;
        }
        const size_t depth = line.find_first_not_of(' ') / INDENT;
        if (depth >= open.size())
            throw Mistake(inFile, number, "this line is indented too far");
        // Forgets deeper and equal steps before adding. This has to come first: emplace_back may
        // move the siblings in memory, and pointers to them would dangle.
        open.resize(depth + 1);
        open.push_back(&open.back()->steps.emplace_back(Step {std::move(words), {}, &inFile, number}));
    }
    return std::move(all.steps);
}

}

const Pieces& Pieces::Of(const std::filesystem::path& inContent)
{
    static std::mutex s_mutex;
    static std::map<std::filesystem::path, std::unique_ptr<Pieces>> s_read;
    // Held while the files are read, so a second caller waits for the finished result. If reading
    // throws, the entry stays empty and the next call tries again.
    const std::scoped_lock lock(s_mutex);
    std::unique_ptr<Pieces>& pieces = s_read[std::filesystem::canonical(inContent)];
    if (!pieces)
        pieces.reset(new Pieces(inContent / "Figures"));
    return *pieces;
}

Pieces::Pieces(const std::filesystem::path& inFolder)
{
    for (const auto& entry : std::filesystem::recursive_directory_iterator(inFolder)) {
        if (entry.path().extension() == ".pieces")
            m_digestOfFile.emplace(entry.path(), "");
    }
    std::string shared;
    // The map goes through the files in the order of their paths, while a directory may list them
    // in any order. The shared digest and the order of the characters depend on it.
    for (auto& [file, digest] : m_digestOfFile) {
        const std::string text = Engine::Files::ReadText(file);
        digest = Engine::Sha256::HexOf(Engine::AsBytes(text));
        // A character's file is left out, so that a change to it doesn't alter the digests of the
        // others.
        if (!holdsCharacters(file))
            shared += digest;
        for (Step& piece : readSteps(text, file))
            add(std::move(piece));
    }
    m_sharedDigest = Engine::Sha256::HexOf(Engine::AsBytes(shared));
}

void Pieces::add(Step inPiece)
{
    const bool isCharacter = inPiece.words.front() == "character";
    if (inPiece.words.size() != 2 || (!isCharacter && inPiece.words.front() != "piece"))
        throw Mistake(*inPiece.file, inPiece.line, "\"piece NAME\" or \"character NAME\" should stand here");
    // A copy, since the step that holds the name is moved away below.
    const std::string name = inPiece.words.back();
    // Checked before emplace, which would silently drop the second piece.
    if (const Step* const other = Find(name))
        throw Mistake(*inPiece.file, inPiece.line, name + " is also in " + other->file->native());
    if (isCharacter)
        m_characters.push_back(name);
    m_pieces.emplace(name, std::move(inPiece));
}

const Step* Pieces::Find(std::string_view inName) const { return Engine::Find(m_pieces, inName); }

std::string Pieces::DigestFor(std::string_view inCharacter) const
{
    // The name must be that of a known piece, as the result of Find is used unchecked.
    return m_sharedDigest + m_digestOfFile.at(*Find(inCharacter)->file);
}

}
