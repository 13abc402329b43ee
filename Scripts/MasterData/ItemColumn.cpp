/*
 * Reads columns that hold a bare list by wrapping the list in an object, which the record
 * ItemColumn fits.
 */
#include "Scripts/MasterData/ItemColumn.h"

#include "Scripts/MasterData/JsonColumn.h"

namespace Morvek {

std::string ItemColumn::joinItemKey(std::string_view inJson) { return Format("{}\"item\":{}{}", "{", inJson, "}"); }

ItemColumn::Items ItemColumn::Read(std::string_view inText)
{
    // Checked before wrapping, since the wrapped text begins with a brace whatever the column
    // holds.
    JsonColumn::CheckBegin(inText, true);
    return JsonColumn::Read<ItemColumn>(joinItemKey(inText)).item;
}

std::vector<ItemColumn::Items> ItemColumn::ReadEach(std::span<const std::string_view> inTexts)
{
    std::vector<Items> lists;
    for (const std::string_view text : inTexts)
        lists.push_back(Read(text));
    return lists;
}

ItemColumn::Items ItemColumn::ReadAll(std::span<const std::string_view> inTexts)
{
    Items all;
    // Items that occur in several texts stay repeated.
    for (const Items& items : ReadEach(inTexts))
        all.insert(all.end(), items.begin(), items.end());
    return all;
}

}
