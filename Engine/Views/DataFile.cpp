/*
 * Goes through the lines of a text, finds the record's field for each line's first word and has
 * SetValue write the rest into it. Lines for a list are counted beforehand, because the list gets
 * its full size at its first line.
 */
#include "Engine/Views/DataFile.h"

#include "Engine/Views/FieldValue.h"

namespace Engine {

void ReadDataFile(std::string_view inText, const std::string& inFile, const AssetReferences& inReferences,
                  const RecordType& inRecord, void* outRecord)
{
    // Without a root, SetValue refuses a field that names a part.
    const ViewContext context {nullptr, nullptr, inReferences};
    const std::vector<ViewLine> lines = ReadViewLines(inText, inFile);
    std::map<std::string_view, int> counts;
    for (const ViewLine& line : lines)
        ++counts[line.type];
    std::map<std::string_view, size_t> positions;
    for (const ViewLine& line : lines) {
        try {
            const Field* const field = FindViewField(inRecord, line.type);
            if (!field)
                throw UnknownName(inRecord.name, line.type, ViewNamesOf(inRecord));
            const Type& type = field->type();
            void* const value = static_cast<std::byte*>(outRecord) + field->offset;
            if (type.kind != Type::Kind::List) {
                SetValue(context, line.type, type, value, line.rest);
                continue;
            }
            // Three lines for one list give it 3 elements at the first, then fill 0, 1 and 2.
            const size_t position = positions[line.type]++;
            if (position == 0)
                type.container->reset(value, size_t(counts[line.type]));
            SetValue(context, line.type, *type.container->element, type.container->at(value, position), line.rest);
        } catch (const std::runtime_error& failure) {
            throw ContentError(inFile, line.number, failure.what());
        }
    }
}

}
