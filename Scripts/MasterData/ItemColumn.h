#pragma once

#include "Engine/Core/Type.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// A column that lists items: [{"item_type": 1, "item_id": 5}]
struct ItemColumn {
    struct Param {
        int item_type = 0;
        int item_id = 0;

        RECORD(Param, item_type, item_id)
    };
    using Items = std::vector<Param>;
    Items item;

    RECORD(ItemColumn, item)

    // The column's text as that of such a record.
    static std::string joinItemKey(std::string_view inJson);
    static Items Read(std::string_view inText);
    // Of a row that may be missing.
    static Items ReadFrom(const auto* inRow) { return inRow ? Read(inRow->Item) : Items(); }
    static std::vector<Items> ReadEach(std::span<const std::string_view> inTexts);
    static Items ReadAll(std::span<const std::string_view> inTexts); // in one list
};

}
