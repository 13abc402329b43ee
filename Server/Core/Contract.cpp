/*
 * Describes, as plain text, what the server replies, what a castle keeps and which columns the
 * tables have, all read from the type information of the records. DescribeContract first gives
 * every reply and kept record to a Writer and only then lets it write. That order is needed
 * because a record is called by its name only if no other record shares it, which is known once
 * all are gathered.
 */
#include "Server/Core/Contract.h"

#include "Scripts/MasterData/MasterTable.h"
#include "Scripts/MasterData/MasterTables.h"
#include "Server/Core/Accounts.h"
#include "Server/Core/Route.h"

namespace LocalServer {

namespace {

// Goes through containers of containers down to what they hold: a list of optional numbers leads
// to the number.
const Type& heldBy(const Type& inType) { return inType.container ? heldBy(*inType.container->element) : inType; }

class Writer {
public:
    // Gathers a record and, through its fields, all the records it holds. Other types have nothing
    // to gather.
    void Add(const Type& inType)
    {
        const Type& held = heldBy(inType);
        if (held.kind != Type::Kind::Record)
            return;
        const RecordType& record = held.record();
        // Fields are followed only the first time a record is met, which also ends the recursion
        // when records hold each other.
        if (m_records[record.name].insert(&record).second) {
            for (const Field& field : record.fields)
                Add(field.type());
        }
    }

    // Puts a type into words, from the outside in: a list of optional integers becomes "list of
    // optional number". A record must have gone through Add before, since hasOwnName looks it up
    // with at(), which throws for an unknown name.
    std::string Describe(const Type& inType) const
    {
        switch (inType.kind) {
        case Type::Kind::Bool:
            return "bool";
        case Type::Kind::Float:
        case Type::Kind::Double:
            return "fraction";
        case Type::Kind::Text:
        case Type::Kind::TextView:
            return "text";
        case Type::Kind::IntsView:
            return "list of number";
        case Type::Kind::Json:
            return "anything";
        case Type::Kind::Record:
            // Where several records share a name it would be ambiguous, so "object" stands there
            // and writeFields spells out the fields below.
            return hasOwnName(inType.record()) ? inType.record().name : "object";
        case Type::Kind::List:
            return "list of " + Describe(*inType.container->element);
        case Type::Kind::Map:
            return "map of " + Describe(*inType.container->element);
        case Type::Kind::Optional:
            return "optional " + Describe(*inType.container->element);
        // Every kind not named above is told as a number.
        default:
            return "number";
        }
    }

    void WriteRecords(std::string& outText) const
    {
        // The map sorts by name, so the text stays the same from run to run. The sets sort by
        // address, which doesn't show, as only those with a single record are written here.
        for (const auto& [name, records] : m_records) {
            if (records.size() == 1) {
                outText += Format("\n{}\n", name);
                writeFields(outText, **records.begin(), "    ");
            }
        }
    }

private:
    bool hasOwnName(const RecordType& inRecord) const { return m_records.at(inRecord.name).size() == 1; }

    // A record whose name others have, too, is told where it is used.
    void writeFields(std::string& outText, const RecordType& inRecord, const std::string& inIndent) const
    {
        for (const Field& field : inRecord.fields) {
            outText += Format("{}{}: {}\n", inIndent, field.name, Describe(field.type()));
            const Type& held = heldBy(field.type());
            // A field that holds a list of such records is written as "list of object", with their
            // fields four spaces further in. Nothing here stops at a record already met, so one
            // that shares its name must not hold itself.
            if (held.kind == Type::Kind::Record && !hasOwnName(held.record()))
                writeFields(outText, held.record(), inIndent + "    ");
        }
    }

    // Several records under one name are different types that happen to be called the same.
    std::map<std::string_view, std::set<const RecordType*>> m_records;
};

// Numbered, so that one which comes in between is seen to move those behind it.
void writeColumns(std::string& outText, const Writer& inWriter)
{
    // Sorted by table name. A table in both lists is written once, with the row type from the
    // event list, which comes second.
    std::map<std::string_view, const RecordType*> rows;
    for (const auto* tables : {&MasterTables::Default(), &MasterTables::Event()}) {
        // Row types don't go through Add, so a column can hold a record only if a reply or a kept
        // record has brought it in.
        for (const MasterTables::Getter getTable : *tables)
            rows[getTable().Name()] = &getTable().RowType();
    }
    for (const auto& [name, type] : rows) {
        outText += Format("\nColumns of {}\n", name);
        // Begins anew for each table, so the first column is 1.
        int number = 0;
        for (const Field& field : type->fields)
            outText += Format("    {}. {}: {}\n", ++number, field.name, inWriter.Describe(field.type()));
    }
}

}

std::string DescribeContract()
{
    Writer writer;
    const auto add = [&writer](const auto& types) {
        for (const auto& [name, type] : types)
            writer.Add(*type);
    };
    const std::map<std::string_view, const Type*> replies = Route::Replies(), accounts = Accounts::Replies(),
                                                  kept = Player::KeptRecords();
    // All three have to be in before the first Describe below; a record added later could make a
    // name ambiguous that has already been written.
    add(accounts);
    add(replies);
    add(kept);

    // A raw string: its lines reach the reader as they stand, so a note for maintainers put
    // between them would become part of the text.
    std::string text =
        R"(# What games and castles out there rely on, as the code has it (Server/README.md). What the game sends stands in
# Requests.txt, and what a field means as a comment beside it, in Scripts/Records/.
#
# Every answer has the HTTP status 200: with any other, the game asks again. Around each reply stand the time, "now"; a
# "status"; "t", which the next request has to bring along; and "ev", by whose change the game forgets the pictures that
# it has kept of web addresses. A request that comes again with the same "t" gets the same reply, and is not booked
# twice.
#
# The status is 0 when all went well, 1 when the session or its "t" no longer holds (the game returns to its
# title), 2 when the request is refused, 96 when there is new content to load, and 97 during maintenance. The game shows
# 2 and any other as an error.
#
# A game learns of new tables and bundles as it logs in, and of all purchases only /shop/buy names the price that was
# seen. So whoever brings out new content answers 96 to those who logged in before, best at /home/index: a sortie in the
# eras ends with the login. During maintenance web pages are still answered, also by the application server: its screen
# leads to the news.
#
# Times are written "2026-01-31 12:00:00", in Japan's time, wherever the player is. The game keeps the members of a map
# in the order in which they come, and shows them so. An optional number or text is null when there is none; whatever
# else is optional is left out then, key and all.
#
# "is_delete" wipes the game's data on the device: send it only for an account that is known to be deleted, or whose
# password a transfer has replaced, never for one that just can't be found.
#
# The replies of /battle/battle, /battle/practicebattle, /battle/alloutbattle, /tutorial/battle and /user/checkdelete
# are encrypted: "data" is the JSON text by AES in CBC mode, with the battle key and the start value "iv", both in
# hexadecimal digits.
#
# Where a sword has "is_get_artifact_usage_score", the same stands beside it as "has_usage_score".
#
# Rows of tables are read by position: new columns go to the end, and reach the servers before the game that reads
# them.
#
# A game reads bundles of its own format only (Engine/Assets/BundleFile.h). When that changes, answer the /ver/index of
# each application from before with "is_verup", from the moment the new bundles are there: it asks for the new one.

What each path answers with
)";
    for (const auto* types : {&accounts, &replies}) {
        for (const auto& [path, type] : *types)
            text += Format("    {}: {}\n", path, writer.Describe(*type));
    }
    text += "\nWhat a castle keeps\n";
    // Only the names stand here; WriteRecords writes the fields further down.
    for (const auto& [name, type] : kept)
        text += Format("    {}\n", name);
    writer.WriteRecords(text);
    writeColumns(text, writer);
    return text;
}

}
