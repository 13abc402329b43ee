/*
 * Follows which square an event's sortie has reached and takes over the item records that come
 * with replies. Both setItemSetupData overloads lead to takeItem, which also passes the new count
 * on to UserItemDataManager, so that the event's record and the player's items agree.
 */
#include "Scripts/Common/PlayerState/Sortie/EventData.h"

#include "Engine/Data/JsonValue.h"
#include "Scripts/Api/Repository/Records/Sorties/SallyEventForwardApi.h"
#include "Scripts/Api/Repository/Records/Sorties/SallyEventResumeApi.h"
#include "Scripts/Common/PlayerState/Items/UserItemDataManager.h"

namespace Morvek {

namespace {

// An existing record is changed in place, so whoever shares it sees the new values; only a null
// one is replaced by a new object.
Shared<BaseItemData> takeItem(Shared<BaseItemData> inItem, const auto& inSource)
{
    if (inItem)
        inItem->UpdateItemData(inSource);
    else
        inItem = Make<BaseItemData>(inSource);
    // The amount is a total that overwrites the player's count, not a gain to add.
    UserItemDataManager::SetItemNum(inItem->ItemId, inItem->ItemAmount);
    return inItem;
}

}

void EventData::SetEventAdvancingParameter(const SallyEventForwardApi& inReply) { SquareId = inReply.square_id; }

void EventData::SetEventReturnParameter(const SallyEventResumeApi& inReply) { SquareId = inReply.square_id; }

std::vector<int> EventData::GetArrayData(const JsonValue& inObject, std::string_view inKey)
{
    std::vector<int> numbers;
    for (const JsonValue& element : inObject[inKey].Elements())
        numbers.push_back(element.Int());
    return numbers;
}

Shared<BaseItemData> EventData::setItemSetupData(Shared<BaseItemData> inItem, const JsonValue& inSource)
{
    return takeItem(std::move(inItem), inSource);
}

Shared<BaseItemData> EventData::setItemSetupData(Shared<BaseItemData> inItem, const RConsumable& inSource)
{
    return takeItem(std::move(inItem), inSource);
}

}
