#pragma once

#include "Scripts/MasterData/MasterRows.h"
#include "Server/Core/Common.h"

namespace LocalServer {

// Where the server's fixed data lies. Set once, before anything below is asked.
struct Folders {
    std::filesystem::path content; // what the packer wrote: build/content
    std::filesystem::path server;  // Server/, with its pages and prepared players

    static void Set(Folders inFolders);
    static const Folders& Get();
};

// The master tables, from the very file that the game downloads, and those that only the server reads. A table goes by
// its row type:
//     const SwordMaster& row = Tables::Get<SwordMaster>({{&SwordMaster::SwordId, id}});
// Numbers are the same in all languages, except those of some events' prizes: ask for the player's language only for
// these, and to send a text. Rows live as long as the program.
class Tables {
public:
    using Matches = std::initializer_list<MasterMatch>;

    template<class Row>
    static std::span<const Row> All(Language inLanguage = Language::Japanese)
    {
        const MasterRows& rows = load(Row::Record(), sizeof(Row), inLanguage);
        return {reinterpret_cast<const Row*>(rows.At(0)), rows.Count()};
    }
    // In the order of the file.
    template<class Row>
    static std::vector<const Row*> Where(Matches inMatches, Language inLanguage = Language::Japanese)
    {
        const MasterRows& rows = load(Row::Record(), sizeof(Row), inLanguage);
        std::vector<const Row*> found;
        for (const uint32_t position : find(rows, inMatches))
            found.push_back(reinterpret_cast<const Row*>(rows.At(position)));
        return found;
    }
    // The first row that matches, or none.
    template<class Row>
    static const Row* Find(Matches inMatches, Language inLanguage = Language::Japanese)
    {
        const MasterRows& rows = load(Row::Record(), sizeof(Row), inLanguage);
        const std::span<const uint32_t> found = find(rows, inMatches);
        return found.empty() ? nullptr : reinterpret_cast<const Row*>(rows.At(found.front()));
    }
    // The same, but refuses the request when there is none.
    template<class Row>
    static const Row& Get(Matches inMatches, Language inLanguage = Language::Japanese)
    {
        const Row* const row = Find<Row>(inMatches, inLanguage);
        return row ? *row : throw missing(Row::Record(), inMatches);
    }
    // One of the server's own texts. Player::Text chooses the language.
    static std::string Text(std::string_view inKey, Language inLanguage);

private:
    static const MasterRows& load(const RecordType& inType, size_t inRowSize, Language inLanguage);
    static std::span<const uint32_t> find(const MasterRows& inRows, Matches inMatches);
    static Refusal missing(const RecordType& inType, Matches inMatches);
};

}
