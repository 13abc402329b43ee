/*
 * Copies values by their type descriptions and builds the field tables of records. MakeRecord
 * turns addresses inside one live record into offsets; Copy applies such offsets to other records
 * of that type, and goes down through nested records and containers until assign can copy a plain
 * value.
 */
#include "Engine/Core/Type.h"

#include "Engine/Core/Numbers.h"

namespace Engine {

void Type::Copy(void* outTo, const void* inFrom) const
{
    if (kind == Kind::Record) {
        for (const Field& field : record().fields)
            field.type().Copy(static_cast<std::byte*>(outTo) + field.offset,
                              static_cast<const std::byte*>(inFrom) + field.offset);
        return;
    }
    if (!container)
        return assign(outTo, inFrom);
    const size_t count = container->count(inFrom);
    // Makes the elements that the loop fills; a Map's keys are new too, so each is set again.
    container->reset(outTo, count);
    for (size_t index = 0; index < count; ++index) {
        if (container->setKey)
            container->setKey(outTo, index, container->keyAt(inFrom, index));
        container->element->Copy(container->at(outTo, index), container->at(const_cast<void*>(inFrom), index));
    }
}

std::optional<int> TypeMaking::ReadKey(std::string_view inText) { return ToNumber<int>(inText); }

const Field* RecordType::Find(std::string_view inName) const
{
    // The nearest record wins when a parent has a field of the same name.
    for (const RecordType* record = this; record; record = record->parent) {
        for (const Field& field : record->fields) {
            if (inName == field.name)
                return &field;
        }
    }
    return nullptr;
}

RecordType MakeRecord(const char* inName, const void* inRecord, const ParentRecord& inParent, std::string_view inNames,
                      std::initializer_list<FieldReference> inFields)
{
    const auto offset = [&](const void* inAddress) {
        return size_t(static_cast<const std::byte*>(inAddress) - static_cast<const std::byte*>(inRecord));
    };
    std::vector<Field> fields;
    if (inParent.type) {
        fields = {inParent.type->fields.begin(), inParent.type->fields.end()};
        // Parent offsets count from the parent part: if that starts at byte 16, a field at 8 moves
        // to 24.
        for (Field& field : fields)
            field.offset += offset(inParent.record);
    }
    for (const FieldReference& field : inFields) {
        // Names and fields are paired by order: "charcoal, recovered_at" yields "charcoal", then
        // the next turn skips the comma and blank.
        inNames.remove_prefix(inNames.find_first_not_of(", "));
        std::string_view name = inNames.substr(0, inNames.find(','));
        inNames.remove_prefix(name.size());
        if (name.ends_with('_'))
            name.remove_suffix(1);
        // The name stays a view into inNames, so that text must live as long as the fields.
        fields.push_back({name, offset(field.address), field.type});
    }
    Field* kept = new Field[fields.size()]; // for as long as the program runs, like its types
    std::ranges::copy(fields, kept);
    return {inName, {kept, fields.size()}};
}

}
