#include "Server/Core/Contract.h"

#include "Server/Core/Accounts.h"
#include "Server/Core/Route.h"

namespace LocalServer {

namespace {

const Type& heldBy(const Type& inType) { return inType.container ? heldBy(*inType.container->element) : inType; }

class Writer {
public:
    void Add(const Type& inType)
    {
        const Type& held = heldBy(inType);
        if (held.kind != Type::Kind::Record)
            return;
        const RecordType& record = held.record();
        if (m_records[record.name].insert(&record).second) {
            for (const Field& field : record.fields)
                Add(field.type());
        }
    }

    std::string Describe(const Type& inType) const
    {
        switch (inType.kind) {
        case Type::Kind::Bool:
            return "bool";
        case Type::Kind::Float:
        case Type::Kind::Double:
            return "fraction";
        case Type::Kind::Text:
            return "text";
        case Type::Kind::Json:
            return "anything";
        case Type::Kind::Record:
            return hasOwnName(inType.record()) ? inType.record().name : "object";
        case Type::Kind::List:
            return "list of " + Describe(*inType.container->element);
        case Type::Kind::Map:
            return "map of " + Describe(*inType.container->element);
        case Type::Kind::Optional:
            return "optional " + Describe(*inType.container->element);
        default:
            return "number";
        }
    }

    void WriteRecords(std::string& outText) const
    {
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
            if (held.kind == Type::Kind::Record && !hasOwnName(held.record()))
                writeFields(outText, held.record(), inIndent + "    ");
        }
    }

    std::map<std::string_view, std::set<const RecordType*>> m_records;
};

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
    add(accounts);
    add(replies);
    add(kept);

    std::string text = "# What games and castles out there rely on, as the code has it (Server/README.md). Around each "
                       "reply stand the\n"
                       "# time, \"now\", and a \"status\", 0 when all went well. An optional number or text is null "
                       "when there is none;\n"
                       "# whatever else is optional is left out then, key and all.\n"
                       "\nWhat each path answers with\n";
    for (const auto* types : {&accounts, &replies}) {
        for (const auto& [path, type] : *types)
            text += Format("    {}: {}\n", path, writer.Describe(*type));
    }
    text += "\nWhat a castle keeps\n";
    for (const auto& [name, type] : kept)
        text += Format("    {}\n", name);
    writer.WriteRecords(text);
    return text;
}

}
