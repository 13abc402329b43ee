/*
 * Loads the master tables and texts of a language when they are first needed and then serves them
 * from memory. Rows come from the game's own file with the server's entries laid over it, and are
 * kept by row type and language. One mutex guards the files, the tables and the indexes that
 * lookups make. It isn't recursive, so load, find and Text must not call each other while they
 * hold it.
 */
#include "Server/Core/Tables.h"

#include "Engine/Data/JsonValue.h"
#include "Engine/Storage/Files.h"
#include "Server/Core/MasterFiles.h"

namespace LocalServer {

namespace {

// Read when first asked for, and the same for every server of this program.
struct Loaded {
    std::mutex mutex;
    Folders folders;
    std::map<Language, JsonValue> files;
    std::map<std::pair<const RecordType*, Language>, MasterRows> tables;
};

Loaded& loaded()
{
    static Loaded s_loaded;
    return s_loaded;
}

// The caller must hold the mutex. A null entry marks a language that hasn't been read yet.
const JsonValue& fileOf(Loaded& ioAll, Language inLanguage)
{
    JsonValue& file = ioAll.files[inLanguage];
    if (file.IsNull()) {
        const std::filesystem::path& content = ioAll.folders.content;
        const std::string code = CodeOf(inLanguage);
        file = MasterFiles::Decode(MasterFiles::Get(code, "m_" + Files::ReadText(content / "master_bin")));
        const JsonValue own = JsonValue::Parse(Files::ReadText(content / "server" / (code + ".json")));
        for (const auto& [name, value] : own.Entries())
            file.Set(name, value);
    }
    return file;
}

}

void Folders::Set(Folders inFolders) { loaded().folders = std::move(inFolders); }
const Folders& Folders::Get() { return loaded().folders; }

const MasterRows& Tables::load(const RecordType& inType, size_t inRowSize, Language inLanguage)
{
    Loaded& all = loaded();
    const std::scoped_lock lock(all.mutex);
    const std::pair key(&inType, inLanguage);
    if (const auto known = Engine::Find(all.tables, key))
        return *known;
    // Map nodes don't move, so the reference stays good after the lock is released and other
    // tables are added.
    return all.tables.try_emplace(key, inType, inRowSize, fileOf(all, inLanguage)[inType.name].Text()).first->second;
}

std::string Tables::Text(std::string_view inKey, Language inLanguage)
{
    Loaded& all = loaded();
    const std::scoped_lock lock(all.mutex);
    const JsonValue& texts = fileOf(all, inLanguage)["Texts"];
    Require(texts.Contains(inKey), Format("{} has no text", inKey));
    return texts[inKey].Text();
}

std::span<const uint32_t> Tables::find(const MasterRows& inRows, Matches inMatches)
{
    const std::scoped_lock lock(loaded().mutex); // the first lookup makes an index
    return inRows.Find(inMatches);
}

// Returned rather than thrown, so that Get can throw it inside an expression. Matches for 3 and 7
// end the message with "has no row 3 7".
Refusal Tables::missing(const RecordType& inType, Matches inMatches)
{
    std::string values;
    for (const MasterMatch& match : inMatches)
        values += std::visit([](const auto& value) { return Format(" {}", value); }, match.value);
    return Refusal(Format("{} has no row{}", inType.name, values));
}

}
