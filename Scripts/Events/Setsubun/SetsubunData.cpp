/*
 * Keeps the state of a bean-throwing sortie up to date from the server's replies: the squares that
 * can be reached, the categories of those entered, and the beans. Steps go through takeStep, and
 * settled beans go through TakeSettleUp, whichever reply brings them. The map and the result read
 * the fields afterwards.
 */
#include "Scripts/Events/Setsubun/SetsubunData.h"

#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Records/Sorties/BattleBattleApi.h"
#include "Scripts/Records/Sorties/SallyEventForwardApi.h"
#include "Scripts/Records/Sorties/SallyEventResumeApi.h"
#include "Scripts/Records/Sorties/SallyEventReturnApi.h"

namespace Morvek {

int SetsubunData::BeanItemId()
{
    const auto items = EventMasterTable::GetItem();
    // The master table decides which item the beans are; the constant serves only while the table
    // has no entry.
    return items.empty() ? ItemData::ID_SETSUBUN_BEANS : items.front().item_id;
}

void SetsubunData::TakeSettleUp(int inEquipBeans, int inBossBeans)
{
    GetEquipBeanPoint = inEquipBeans;
    GetBossBeanPoint = inBossBeans;
    // The two counts are replaced, but the sum is booked on each call: 30 and 12 book 42. One
    // settlement must therefore pass through here only once.
    CurrentSortie::CountDrop(BeanItemId(), ItemType::CONSUMABLES, inEquipBeans + inBossBeans);
}

void SetsubunData::takeStep(const std::vector<int>& inNext, const OrderedMap<int, int>& inSquare)
{
    // Next is replaced as a whole, since old ways are no longer open. Square is merged instead: if
    // it knows 4 and the reply tells of 6, both stay known, and a square that is told again takes
    // its new category.
    Next = inNext;
    for (const auto& [squareId, category] : inSquare)
        Square.Set(squareId, category);
}

void SetsubunData::SetEventStartParameter(const SallyEventSallyApi& inReply)
{
    EventData::SetEventStartParameter(inReply);
    Next = inReply.setsubun->next;
}

void SetsubunData::SetEventAdvancingParameter(const SallyEventForwardApi& inReply)
{
    EventData::SetEventAdvancingParameter(inReply);
    takeStep(inReply.setsubun->next, inReply.setsubun->square);
    // The settlement is optional. Without it the counts keep their former values.
    if (const auto& beans = inReply.setsubun->settle_up)
        TakeSettleUp(beans->equip_bean_num, beans->boss_bean_num);
}

void SetsubunData::SetEventReturnParameter(const SallyEventResumeApi& inReply)
{
    EventData::SetEventReturnParameter(inReply);
    takeStep(inReply.setsubun->next, inReply.setsubun->square);
}

void SetsubunData::SetEventBattleParameter(const BattleBattleApi& inReply)
{
    takeStep(inReply.setsubun->next, inReply.setsubun->square);
    GetBeanPoint = inReply.setsubun->get_bean_num;
    if (const auto& beans = inReply.setsubun->settle_up)
        TakeSettleUp(beans->equip_bean_num, beans->boss_bean_num);
}

void SetsubunData::SetEventLeaveBattleParameter(const SallyEventReturnApi& inReply)
{
    if (const auto& beans = inReply.setsubun->settle_up)
        TakeSettleUp(beans->equip_bean_num, beans->boss_bean_num);
}

}
