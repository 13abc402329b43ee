#include "Engine/Core/Type.h"

namespace Engine {

const Field* RecordType::Find(std::string_view inName) const
{
    for (const RecordType* record = this; record; record = record->parent) {
        for (const Field& field : record->fields) {
            if (inName == field.name)
                return &field;
        }
    }
    return nullptr;
}

}
