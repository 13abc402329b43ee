/*
 * Follows the square that an event sortie stands on from one reply to the next, and passes item
 * counts on to the player's items.
 */
#include "Scripts/Player/Sortie/EventData.h"

#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Records/Sorties/SallyEventForwardApi.h"
#include "Scripts/Records/Sorties/SallyEventResumeApi.h"

namespace Morvek {

void EventData::SetEventAdvancingParameter(const SallyEventForwardApi& inReply) { SquareId = inReply.square_id; }

void EventData::SetEventReturnParameter(const SallyEventResumeApi& inReply) { SquareId = inReply.square_id; }

Shared<BaseItemData> EventData::setItemSetupData(Shared<BaseItemData> inItem, const RConsumable& inSource)
{
    if (inItem)
        inItem->UpdateItemData(inSource);
    else
        inItem = Make<BaseItemData>(inSource);
    // Comes after the update, so that a reused record doesn't pass on its old count.
    UserItemDataManager::SetItemNum(inItem->ItemId, inItem->ItemAmount);
    return inItem;
}

}
