/*
 * Keeps the state of a running treasure hunt up to date from the server's replies: start, advance,
 * resume, battle and leaving a battle. Each setter copies its part of the reply into the public
 * fields, and the private take methods hold the rules for instruments, the special item and the
 * settlement. The map, the texts and the result panel then read these fields, so a reply must be
 * taken in before they are asked to show it.
 */
#include "Scripts/Events/Treasure/TreasureData.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/MasterData/MasterTable/Events/EventGimmickCardMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Records/Sorties/BattleBattleApi.h"
#include "Scripts/Records/Sorties/SallyEventReturnApi.h"
#include "Scripts/Scenes/Events/QuestTop/EventItemContent.h"
#include "Scripts/System/Items/CommonItemManager.h"

namespace Morvek {

void TreasureData::SetEventStartParameter(const SallyEventSallyApi& inReply)
{
    EventData::SetEventStartParameter(inReply);
    const SallyEventSallyApi::RGimmick& gimmick = *inReply.gimmick;
    // A new hunt sets just the size and place of each kind; draw_num is left at its default, while
    // a resumed hunt takes over the whole record with it.
    for (const auto& [cardId, card] : gimmick.card)
        CardData.Set(cardId, {.num = card.num, .order_num = card.order_num});
    takeInstruments(gimmick.instrument);
    takePointUpItem(gimmick.point_up_item);
    if (gimmick.first_card)
        Draw = gimmick.first_card->card_id;
}

void TreasureData::SetEventAdvancingParameter(const SallyEventForwardApi& inReply)
{
    EventData::SetEventAdvancingParameter(inReply);
    Draw = inReply.gimmick->draw;
    // The result is dereferenced unchecked, so an advancing reply must carry both a gimmick and a
    // result.
    Result = *inReply.gimmick->result;
    takeInstruments(inReply.gimmick->instrument);
    takeSettleUp(inReply.gimmick->settle_up);
}

void TreasureData::SetEventReturnParameter(const SallyEventResumeApi& inReply)
{
    EventData::SetEventReturnParameter(inReply);
    const SallyEventResumeApi::RGimmick& gimmick = *inReply.gimmick;
    Draw = gimmick.draw;
    CardData = gimmick.card;
    takeInstruments(gimmick.instrument);
    takePointUpItem(gimmick.point_up_item ? gimmick.point_up_item : gimmick.point_up_rate);
    Point = gimmick.point;
}

void TreasureData::SetEventBattleParameter(const BattleBattleApi& inReply)
{
    IsFinish = inReply.gimmick->is_finish;
    Bonus = inReply.gimmick->bonus;
    BonusRate = inReply.gimmick->point_up_rate;
    takeSettleUp(inReply.gimmick->settle_up);
}

void TreasureData::SetEventLeaveBattleParameter(const SallyEventReturnApi& inReply)
{
    // Here the gimmick may be absent, which clears an earlier settlement just as a missing
    // settle_up does.
    takeSettleUp(inReply.gimmick ? inReply.gimmick->settle_up : Maybe<ControllerTreasure::RSettleUp>());
}

void TreasureData::takeInstruments(const OrderedMap<int, int>& inInstruments)
{
    // An empty list means no news, not that nothing is held, so the earlier counts stay.
    if (!inInstruments.IsEmpty())
        Instrument = inInstruments;
}

void TreasureData::takePointUpItem(Maybe<ControllerTreasure::RPointUpItem> inItem)
{
    // An id of 0 or less counts as no item, which lets IsSpecialSallyItem test for presence alone.
    PointUpItem = inItem && inItem->consumable_id > 0 ? std::move(inItem) : Maybe<ControllerTreasure::RPointUpItem>();
}

// No reply on the way home tells of it.
void TreasureData::takeSettleUp(Maybe<ControllerTreasure::RSettleUp> inSettleUp)
{
    SettleUp = std::move(inSettleUp);
    if (!SettleUp)
        return;
    // Every call with a settlement adds to the sortie's drops, so the same reply must not be taken
    // twice.
    CurrentSortie::CountDrops(SettleUp->reward);
    for (const auto& [itemId, count] : SettleUp->instrument)
        CurrentSortie::CountDrop(itemId, ItemType::CONSUMABLES, count);
}

const ControllerTreasure::RSettleUp::RTakeOut& TreasureData::TakeOut() const
{
    // A static stands in when nothing was settled, so callers can read the numbers unchecked.
    // Otherwise the reference points into SettleUp and does not outlive the next settlement.
    static const ControllerTreasure::RSettleUp::RTakeOut NOTHING;
    return SettleUp && SettleUp->takeout ? *SettleUp->takeout : NOTHING;
}

const EventGimmickCardMaster* TreasureData::DrawnCard() const
{
    return Draw != 0 ? EventGimmickCardMasterTable::GetData(Draw) : nullptr;
}

std::string TreasureData::GetSpecialItemName() const
{
    const std::vector<int> items = EventItemContent::ItemsOfEvent();
    // The item is named only if the event has exactly one; with none or several the general term
    // is used.
    return items.size() == 1 ? CommonItemManager::GetItemName(items.front(), ItemType::CONSUMABLES)
                             : LocalizationKeys::EVENT::COMMON::SPECIAL_ITEM_GENERAL.Text();
}

std::string TreasureData::GetPointName() const
{
    return EventMasterTable::GetSettings<EventMasterTable::SettingsColumnForTreasure>().point.name;
}

}
