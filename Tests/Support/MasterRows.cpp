/*
 * Writes a row of master data as text, with a quoted value for each field in the record's own
 * order, whatever the order of the given columns.
 */
#include "Tests/Support/MasterRows.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Core/Strings.h"
#include "Engine/Core/Type.h"

namespace Morvek {

std::string MasterRowText(const RecordType& inType, const MasterRowColumns& inColumns)
{
    const auto write = [&](const Field& field) {
        // Only the record's fields are looked up, so a column with a misspelt name is silently
        // ignored.
        const auto given = Find(inColumns, field.name);
        const Type::Kind kind = field.type().kind;
        const std::string_view none = kind == Type::Kind::TextView ? "" : kind == Type::Kind::IntsView ? "[]" : "0";
        return Format("'{}'", given ? *given : none);
    };
    return Strings::Join(inType.fields, ",", write) + "\n";
}

}
