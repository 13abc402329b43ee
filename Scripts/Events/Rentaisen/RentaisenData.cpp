/*
 * Keeps the state of one series of battles as the server's replies tell it, and passes parts of it
 * on to the player's data. A start or resume reply sets up the steps, gauge and items; battle
 * replies then update points, party and the next battle. Parts that several replies share go
 * through setPartyResetItem, setNext and setSettleUp, so their side effects are the same whichever
 * reply brings them. The point bonuses are worked out from the stored total and the settlement.
 */
#include "Scripts/Events/Rentaisen/RentaisenData.h"

#include "Engine/Core/Static.h"
#include "Scripts/Events/Rentaisen/BattleRentaisen.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Records/Castle/HomeApi.h"
#include "Scripts/Records/Sorties/SallyEventResumeApi.h"
#include "Scripts/Records/Sorties/SallyEventReturnApi.h"

namespace Morvek {

using AssetType = AssetPathUtil::TypeEnum;

EventSettings::SettingsColumnRentaisen RentaisenData::Settings()
{
    return EventMasterTable::GetSettings<EventMasterTable::SettingsColumnRentaisen>();
}

bool& RentaisenData::IsRentaisenReturnHome()
{
    // Starts as true, so the earlier tab has no reveal due until a sortie begins. It is returned
    // by reference because the start of a sortie and the end of the reveal both assign to it.
    static Static<bool> s_isRentaisenReturnHome {true};
    return *s_isRentaisenReturnHome;
}

std::string RentaisenData::GetSeasonTypeAssetbundlePath(std::string_view inPath, AssetType inType)
{
    return AssetPathUtil::GetAssetbundleEventMajorOrSeasonPath(inPath, inType);
}

std::string RentaisenData::GetBattleBgPath(int inImageId)
{
    return AssetPathUtil::GetAssetbundleBattleBackgroundPath(inImageId);
}

std::string RentaisenData::GetBonusStageGaugePath()
{
    return GetSeasonTypeAssetbundlePath("Gauge/BonusStageGauge", AssetType::prefab);
}

std::string RentaisenData::GetStepAndPointPath()
{
    return GetSeasonTypeAssetbundlePath("MapUI/StepAndPoint", AssetType::prefab);
}

std::string RentaisenData::GetResultTitleName(bool inIsWon, int inDifficulty, int inImageId)
{
    return Format("Result/FontSprite/##/Title_{}_{}_{}", inIsWon ? "clear" : "lose", inDifficulty, inImageId);
}

bool RentaisenData::IsAllBattleFinish() const
{
    // The cast gives null when the current battle is of another kind, and the answer is then
    // false.
    const auto battle = dynamic_cast<const BattleEvent*>(BattleBase::Instance().Get());
    return battle && battle->IsWin() && SettleUp && IsFinish;
}

int RentaisenData::ClearBonusPoint() const
{
    // Also guards the access to SettleUp below, since a finished series implies a settlement.
    if (!IsAllBattleFinish())
        return 0;
    // The rate is a percentage that includes the base, so 100 adds nothing. With bonus_rate 150, a
    // total of 1000 and point_up_rate 2, this gives 0.5 * 2000 = 1000.
    return int(std::floor((float(SettleUp->takeout->bonus_rate) / 100 - 1)
                          * float(SallyTotalPoint * SettleUp->point_up_rate)));
}

// Only the part above the plain total: 1000 points at rate 2 give 1000, and at rate 1 give 0. With
// the clear bonus of the example above, the sum is 1000 + 1000 + 1000 = 3000, or 1000 * 2 * 1.5.
int RentaisenData::ItemBonusPoint() const { return SallyTotalPoint * (SettleUp->point_up_rate - 1); }

// ---- The replies.

void RentaisenData::SetEventStartParameter(const SallyEventSallyApi& inReply)
{
    EventData::SetEventStartParameter(inReply);
    // A new sortie makes the next reveal on the earlier tab due again.
    IsRentaisenReturnHome() = false;
    // A special field lies on the thumbnail of another.
    const auto settings = Settings();
    // Thumbnails count from 0 and base fields from 1, so thumbnail_index 2 gives base field 3. A
    // field without an entry leaves the stored base field alone.
    if (const auto* const field = settings.rentaisen_field_infos.Find(PlayerData::Current().SelectEventFieldId))
        PlayerData::Current().SetEventBaseFieldId(field->thumbnail_index + 1);
    NowStep = 1;
    HasBonusStage = settings.bonus_stage.has_value();
    StepMax = inReply.allout->step_max;
    PointUpItem = inReply.allout->point_up_item;
    Gauge = inReply.allout->gauge;
    setPartyResetItem(inReply.allout->party_reset_item);
    setNext(inReply.allout->next);
}

void RentaisenData::SetEventReturnParameter(const SallyEventResumeApi& inReply)
{
    EventData::SetEventReturnParameter(inReply);
    HasBonusStage = Settings().bonus_stage.has_value();
    SallyTotalPoint = inReply.allout->point;
    StepMax = inReply.allout->step_max;
    // A resumed sortie may be midway, so the step and the points come from the reply instead of
    // starting afresh.
    NowStep = inReply.allout->step;
    PointUpItem = inReply.allout->point_up_item;
    Gauge = inReply.allout->gauge;
    Party = inReply.allout->party;
    PlayerData::Current().SetEventBaseFieldId(inReply.allout->base_field_id);
    setPartyResetItem(inReply.allout->party_reset_item);
    setNext(inReply.allout->next);
}

void RentaisenData::SetEventBattleParameter(const BattleBattleApi& inReply)
{
    WaterBattle = inReply.water_battle;
    IsFinish = inReply.allout->is_finish;
    GetPoint = inReply.allout->get_point;
    SallyTotalPoint = inReply.allout->point_total;
    SwordBonusPoint = inReply.allout->sword_bonus_point;
    EquipBreakPoint = inReply.allout->equip_break_point;
    // Must come before setNext, which looks at SettleUp to decide whether NextImageId may still
    // change.
    setSettleUp(inReply.allout->settle_up);
    Party = inReply.allout->party;
    setPartyResetItem(inReply.allout->party_reset_item);
    setNext(inReply.allout->next);
}

void RentaisenData::SetEventLeaveBattleParameter(const SallyEventReturnApi& inReply)
{
    setSettleUp(inReply.allout->settle_up);
}

void RentaisenData::SetHomeDiscardEventParameter(const HomeDiscardEventApi& inReply)
{
    PlayerData::Current().SetEventBaseFieldId(inReply.allout->base_field_id);
    PlayerData::Current().SetEventFieldId(inReply.allout->field_id);
    SallyTotalPoint = inReply.allout->point;
    PointUpItem = inReply.allout->point_up_item;
    setSettleUp(inReply.allout->settle_up);
}

void RentaisenData::SetChangeBattlePartyParameter(const ChangeBattlePartyApi& inReply)
{
    setPartyResetItem(inReply.party_reset_item);
    Party = inReply.party;
}

void RentaisenData::setPartyResetItem(Maybe<ControllerSally::RPartyResetItem> inItem)
{
    PartyResetItem = std::move(inItem);
    // The number in the reply replaces the stored one rather than being subtracted from it.
    // Without an item the stored count stays as it is.
    if (PartyResetItem)
        UserItemDataManager::SetItemNum(PartyResetItem->consumable_id, PartyResetItem->num);
}

void RentaisenData::setNext(Maybe<ControllerBattle::RNext> inNext)
{
    Next = std::move(inNext);
    // Once the sortie is settled, the picture of the last battle is kept. If replies bring images
    // 3 and 4 and then a settlement, NextImageId stays 4.
    if (Next && !SettleUp)
        NextImageId = Next->image_id;
}

// No reply on the way home tells the new sums.
void RentaisenData::setSettleUp(Maybe<ControllerAllout::RSettleUp> inSettleUp)
{
    SettleUp = std::move(inSettleUp);
    // A reply without a settlement clears the stored one and books nothing.
    if (!SettleUp)
        return;
    CurrentSortie::BookPlayer(*SettleUp->player);
    for (const auto& party : SettleUp->player->party) {
        // Writes the settled health of every sword in every party back to the player's data.
        for (const auto& [place, slot] : party.slot)
            PlayerData::Current().UpdateSecretarysHealth(slot.serial_id, slot.hp, slot.hp_max);
    }
    CurrentSortie::CountDrops(SettleUp->reward);
    // Takes the number from the first party, so a settlement has to hold at least one.
    PlayerData::Current().SetQuestTopPartyNo(PartyNumber(SettleUp->player->party.at(0).party_no));
}

}
