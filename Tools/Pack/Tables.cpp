/*
 * Reads and checks the tables before it writes anything, then builds for each language one JSON
 * file for the server and two packed files for the game. The packed files wait in memory, because
 * the name they share comes from the digests of them all. That name is written last, once the
 * files it leads to have been handed over for writing.
 */
#include "Engine/Crypto/Aes.h"
#include "Engine/Crypto/Digest.h"
#include "Engine/Crypto/Zlib.h"
#include "Engine/Data/JsonValue.h"
#include "Engine/Storage/Files.h"
#include "Scripts/Base/MorvekConf.h"
#include "Scripts/MasterData/MasterTable.h"
#include "Scripts/MasterData/MasterTables.h"
#include "Server/Core/ServerTables.h"
#include "Tools/Pack/Boards/Boards.h"
#include "Tools/Pack/LooseFiles.h"
#include "Tools/Pack/Mistake.h"
#include "Tools/Pack/TableLinks.h"
#include "Tools/Pack/TablePictures.h"
#include "Tools/Pack/TableRules.h"
#include "Tools/Pack/Terms.h"

// Packs Content/Tables/ and Content/Terms/ into the pair of master-data files of each language: "m_NAME" holds the
// tables, "t_NAME" the texts. The name changes with what they hold; "master_bin" tells it to the server. What only the
// server reads is a file of its own.
namespace Pack {

namespace {

std::vector<TableText> readTables(const Workplace& inPlace)
{
    const std::filesystem::path folder = inPlace.At("Tables");
    std::set<std::filesystem::path> known;
    std::vector<TableText> tables;
    for (const auto* list : {&Morvek::MasterTables::Default(), &Morvek::MasterTables::Event()}) {
        for (const Morvek::MasterTables::Getter getTable : *list) {
            const std::filesystem::path file = folder / (std::string(getTable().Name()) + ".table");
            const std::filesystem::path drafted = DraftedBoards(inPlace) / "Tables" / file.filename();
            // A drafted table takes the place of the one in Tables/, and that file isn't added to
            // the known ones: where both exist, the check at the end refuses the one in Tables/.
            if (Engine::Files::Exists(drafted)) {
                tables.emplace_back(drafted, getTable());
                continue;
            }
            tables.emplace_back(file, getTable());
            known.insert(file);
        }
    }
    for (const Morvek::MasterTable& table : LocalServer::ServerTables()) {
        const std::filesystem::path file = folder / (std::string(table.Name()) + ".table");
        tables.emplace_back(file, table);
        known.insert(file);
    }
    // A table without a file simply has no rows, so a misspelt file name would go unnoticed and
    // leave its table empty if this didn't stop it.
    for (const std::filesystem::path& file : Engine::Files::List(folder)) {
        if (!known.contains(file))
            throw Mistake(file, 0, "the game has no such table");
    }
    return tables;
}

bool isOfServer(const TableText& inTable)
{
    // Compares addresses, not names: TableText refers to the very table it was made with, so
    // ServerTables() has to hand out the same objects on every call.
    return std::ranges::any_of(LocalServer::ServerTables(), [&](auto& table) { return &table == &inTable.Table(); });
}

Engine::Bytes packFile(const Engine::JsonValue& inFile)
{
    const std::string key = Morvek::MorvekConf::MasterDataKey();
    // Encrypted first and compressed afterwards, so a reader has to inflate before it decrypts.
    // ECB takes no initialisation vector, hence the empty argument.
    return Engine::Zlib::Deflate(
        Engine::Aes::Encrypt(Engine::Aes::Mode::Ecb, Engine::AsBytes(key), {}, Engine::AsBytes(inFile.Write())));
}

}

void PackTables(const Workplace& inPlace, const Terms& inTerms)
{
    const std::vector<TableText> tables = readTables(inPlace);
    CheckLinks(tables, inPlace);
    CheckRules(tables, inPlace);
    CheckPictures(inPlace);

    std::map<std::string, Engine::Bytes> files;
    std::string digests;
    for (const std::string_view language : LANGUAGES) {
        Engine::JsonValue rows;
        Engine::JsonValue ofServer;
        ofServer.Set("Texts", inTerms.ServerTexts(language));
        for (const TableText& table : tables)
            (isOfServer(table) ? ofServer : rows).Set(table.Table().Name(), table.Write(language));
        WriteIfChanged(inPlace.output / "server" / Engine::Format("{}.json", language),
                       Engine::AsBytes(ofServer.Write()));
        Engine::JsonValue texts;
        texts.Set("TextMaster", inTerms.TextMaster(language));
        for (const auto& [prefix, file] : {std::pair("m_", rows), {"t_", texts}}) {
            Engine::Bytes packed = packFile(file);
            // The digests are joined in a fixed order: by language, and "m_" before "t_". Equal
            // contents therefore give an equal name. The server's file isn't among them, so a
            // change to its tables or texts leaves the name as it is.
            digests += Engine::Sha256::HexOf(packed);
            files.emplace(Engine::Format("{}/{}", language, prefix), std::move(packed));
        }
    }

    const std::string name = Engine::Sha256::HexOf(Engine::AsBytes(digests)).substr(0, 16) + ".bin";
    std::map<std::string, std::string> drafts;
    // Until here a path is only a beginning such as "en/m_"; the 16 hexadecimal digits and ".bin"
    // complete it.
    for (const auto& [path, packed] : files)
        drafts.emplace(path + name, Engine::AsText(packed));
    WriteDrafts(drafts, inPlace.Static() / "d");
    WriteIfChanged(inPlace.output / "master_bin", Engine::AsBytes(name));
}

}
