/*
 * Copies the server's replies into the state of a sortie: start and resume set the points and the
 * item flag, a battle sets the new points and may bring a settlement, and leaving brings a
 * settlement alone. Each setter reads the reply's hanabi part unchecked, so it must be there.
 */
#include "Scripts/Events/Hanabi/HanabiData.h"

#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Records/Sorties/BattleBattleApi.h"
#include "Scripts/Records/Sorties/SallyEventResumeApi.h"
#include "Scripts/Records/Sorties/SallyEventReturnApi.h"

namespace Morvek {

static void takeSortie(const SallyEventSallyApi::RHanabi& inSortie, HanabiData& outData)
{
    outData.HanabiPoint = inSortie.point;
    // A missing item and an item with id 0 both give false.
    outData.UseHanabiItem = inSortie.rare_enemy_up_item && inSortie.rare_enemy_up_item->consumable_id > 0;
}

void HanabiData::SetEventStartParameter(const SallyEventSallyApi& inReply) { takeSortie(*inReply.hanabi, *this); }
void HanabiData::SetEventReturnParameter(const SallyEventResumeApi& inReply) { takeSortie(*inReply.hanabi, *this); }

void HanabiData::SetEventBattleParameter(const BattleBattleApi& inReply)
{
    HanabiPoint = inReply.hanabi->point;
    AchievePoint = inReply.hanabi->achieve_point;
    AddPoint = inReply.hanabi->add_point;
    TakeSettleUp(inReply.hanabi->settle_up);
}

void HanabiData::SetEventLeaveBattleParameter(const SallyEventReturnApi& inReply)
{
    TakeSettleUp(inReply.hanabi->settle_up);
}

void HanabiData::TakeSettleUp(Maybe<ControllerHanabi::RSettleUp> inSettleUp)
{
    // A reply without a settlement clears the one before. The drops are counted at each call, so
    // the same settlement must not be passed twice.
    SettleUp = std::move(inSettleUp);
    if (SettleUp)
        CurrentSortie::CountDrops(SettleUp->reward);
}

}
