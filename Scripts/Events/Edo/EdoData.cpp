/*
 * Turns the server's replies during a free search into one state, which the map, its UI and the
 * result share. There is one setter for each kind of reply, and each of them expects the free
 * search's part of that reply to be there. A field that a reply does not carry keeps its last
 * value where that matters, and item counts go on to UserItemDataManager.
 */
#include "Scripts/Events/Edo/EdoData.h"

#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Records/Sorties/BattleBattleApi.h"
#include "Scripts/Records/Sorties/SallyEventResumeApi.h"
#include "Scripts/Records/Sorties/SallyEventReturnApi.h"
#include "Scripts/System/Items/CommonItemManager.h"

namespace Morvek {

namespace {

std::string nameOf(int inConsumableId) { return CommonItemManager::GetItemName(inConsumableId, ItemType::CONSUMABLES); }

}

std::string EdoData::KeyItemName() { return nameOf(KeyItemId); }

std::string EdoData::OrientationLink() const { return std::string(LinkParams::Events::Edo); }

void EdoData::takeRecoverItem(const ControllerFreesearch::RMovementRecoverItem& inItem)
{
    // The offer is kept here for its limit, while the number owned goes to the player's items,
    // where the UI looks for it.
    MovementRecoverItem = inItem;
    UserItemDataManager::SetItemNum(inItem.consumable_id, inItem.num);
}

void EdoData::SetEventStartParameter(const SallyEventSallyApi& inReply)
{
    EventData::SetEventStartParameter(inReply);
    Movement = inReply.freesearch->movement;
    Next = inReply.freesearch->next;
    Square = inReply.freesearch->square;
    takeRecoverItem(*inReply.freesearch->movement_recover_item);
    // Only the first item counts. Without one the name stays empty, which IsSpecialSallyItem takes
    // as no pass.
    if (!inReply.sally_item.IsEmpty())
        SallyItemName = nameOf(inReply.sally_item.First().first);
}

void EdoData::SetEventAdvancingParameter(const SallyEventForwardApi& inReply)
{
    EventData::SetEventAdvancingParameter(inReply);
    const SallyEventForwardApi::RFreesearch& search = *inReply.freesearch;
    IsFinish = search.is_finish;
    // Replaced even by an empty one, so that a step without an incident does not show that of the
    // step before.
    Incident = search.incident;
    KeyNum = search.key_num;
    Movement = search.movement;
    Next = search.next;
    SettleUp = search.settle_up;
    // A missing list keeps the old one: {4, 5} stays {4, 5}. A list that is sent but empty does
    // replace it.
    CanMoved = search.reachable_square_ids.value_or(CanMoved);
}

void EdoData::SetEventReturnParameter(const SallyEventResumeApi& inReply)
{
    EventData::SetEventReturnParameter(inReply);
    const SallyEventResumeApi::RFreesearch& search = *inReply.freesearch;
    Movement = search.movement;
    KeyNum = search.key_num;
    Next = search.next;
    Square = search.square;
    CanMoved = search.reachable_square_ids.value_or(CanMoved);
    takeRecoverItem(*search.movement_recover_item);
    if (search.is_special_sally)
        SallyItemName = nameOf(search.sally_item_id);
}

void EdoData::SetEventBattleParameter(const BattleBattleApi& inReply)
{
    const BattleBattleApi::RFreesearch& search = *inReply.freesearch;
    // Set back to 0 without a bonus, or the bonus of an earlier battle would be shown again.
    BonusKeyNum = search.bonus ? search.bonus->key_num : 0;
    BonusMovement = search.bonus ? search.bonus->movement : 0;
    IsFinish = search.is_finish;
    KeyNum = search.key_num;
    Movement = search.movement;
    SettleUp = search.settle_up;
    CanMoved = search.reachable_square_ids.value_or(CanMoved);
    Cost = search.cost;
}

void EdoData::SetEventLeaveBattleParameter(const SallyEventReturnApi& inReply)
{
    IsFinish = true; // a way home that begins anew must not end it again
    SettleUp = inReply.freesearch->settle_up;
}

void EdoData::SetUpdateRecoveryMovementParameter(const SallyRecoveryMovementApi& inReply)
{
    Movement = inReply.movement;
    // Next is left alone, because a plum gives points but does not move the party.
    CanMoved = inReply.reachable_square_ids.value_or(CanMoved);
    takeRecoverItem(*inReply.movement_recover_item);
}

}
