#include "Tests/Support/MasterRows.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Core/Type.h"

namespace Morvek {

std::string MasterRowText(const RecordType& inType, const MasterRowColumns& inColumns)
{
    std::string line;
    for (const Field& field : inType.fields) {
        const auto given = Find(inColumns, field.name);
        const Type::Kind kind = field.type().kind;
        const std::string_view none = kind == Type::Kind::TextView ? "" : kind == Type::Kind::IntsView ? "[]" : "0";
        line += Format("{}'{}'", line.empty() ? "" : ",", given ? *given : none);
    }
    return line + "\n";
}

}
