/*
 * Fills the experience panel from the settlement of a series, one party after another. Initialize
 * makes a record for each party, SetAssetLoad requests the faces, badges, leader pictures and
 * voices for those records, and MoveToAndInitializeNextParty then steps an index through them and
 * refills one shared set of rows. The experience steps read the party under that index, so they
 * need a successful move first. Changes in the sortie's store redraw the rows through
 * updateSwordData.
 */
#include "Scripts/Events/Rentaisen/Result/RentaisenResultExperience.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Common/SwordSprites/SwordIconDownloadManager.h"
#include "Scripts/Events/Rentaisen/RentaisenData.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Scenes/QuestMap/Result/Panels/ResultExperienceItem.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/StatusCells/BonusBadge.h"

namespace Morvek {

VIEW(RentaisenResultExperience)

namespace {

constexpr int LEADER_API_SLOT_ID = 1;

// A negative bonus counts as none: 100 with a bonus of 50 gives 150, 100 with a bonus of -1 stays
// 100.
int gainOf(const RSettleUpSlot& inSlot) { return inSlot.get_exp + std::max(inSlot.get_bonus_exp, 0); }

const char* pictureOf(const SwordBaseData& inSword)
{
    // Tested first, so a sword that is both serious and injured gets the serious picture.
    if (inSword.BattleSerious)
        return SwordData::PREFAB_COMMON_SERIOUS;
    // Relies on the order of the status values: everything from MEDIUM_INJURY up to and including
    // DEATH counts as injured.
    const bool isInjured =
        inSword.BattleStatus >= BattleData::MEDIUM_INJURY && inSword.BattleStatus <= BattleData::DEATH;
    return isInjured ? SwordData::PREFAB_COMMON_INJURY : SwordData::PREFAB_COMMON_BATTLE;
}

}

void RentaisenResultExperience::Initialize(Shared<RentaisenData> inRentaisenData)
{
    m_rentaisenData = std::move(inRentaisenData);
    m_scrollviewSwordSettings.SetResultIconAvailable(true);
    const ControllerAllout::RSettleUp::RPlayer& player = *m_rentaisenData->SettleUp->player;
    showPlayer(player.get_exp);
    const bool isWon = m_rentaisenData->IsAllBattleFinish();
    for (const RParty& party : player.party) {
        // The record only points into the settlement, which m_rentaisenData keeps alive. The
        // reference itself holds until the next emplace_back, so it must not outlive this pass.
        PartyResultData& data = m_resultPartyDataList.emplace_back(&party);
        // Unless the series was won, mvp stays null, and SetAssetLoad then requests neither
        // picture nor voice for the party.
        if (const RSettleUpSlot* const leader = isWon ? party.slot.Find(LEADER_API_SLOT_ID) : nullptr)
            data.mvp = CurrentSortie::Store().GetSwordBySerialId(leader->serial_id);
    }
    answer(CurrentSortie::Store().UpdateDataObservable(), &RentaisenResultExperience::updateSwordData);
}

void RentaisenResultExperience::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    m_scrollviewSwordSettings.SetAssetLoad(ioAssetList);
    std::vector<int> faces;
    // The loads write into the records themselves, so the list must not grow between this call and
    // the end of loading.
    for (PartyResultData& data : m_resultPartyDataList) {
        for (const auto& [place, slot] : data.party->slot) {
            faces.push_back(slot.sword_id);
            AddBonusBadge(ioAssetList, slot.bonus_rate, m_bonusRateSpriteDict);
        }
        if (data.mvp)
            addMvpLoads(ioAssetList, data);
    }
    // The swords that evolve need the face of their new id as well, which no slot has to contain.
    for (const REvolution& evolution : m_rentaisenData->SettleUp->player->evolution)
        faces.push_back(evolution.after_id);
    SwordIconDownloadManager::Instance()->AddSwordIconLoadAsset(ioAssetList, faces, false);
}

void RentaisenResultExperience::addMvpLoads(std::vector<Asset>& ioAssetList, PartyResultData& ioParty) const
{
    ioParty.mvpPicture.SetAssetLoad(ioAssetList, ioParty.mvp->SwordId, pictureOf(*ioParty.mvp));
    // A sword without a victory voice leaves the clip empty, and StartExperienceProcess then plays
    // nothing.
    if (const std::string voice = SwordPicture::VictoryVoice(ioParty.mvp->SwordId); !voice.empty())
        ioAssetList.emplace_back(voice, ioParty.mvpVoiceClip);
}

bool RentaisenResultExperience::MoveToAndInitializeNextParty()
{
    if (IsLastParty())
        return false;
    // The index starts at -1, so the first call shows party 0. With two parties the third call
    // returns false and changes nothing.
    ++m_currentPartyIndex;
    m_partyNameText->SetText(currentParty().party_name);
    m_expBaseText->SetText(StringExtensions::ToComma(currentParty().base_exp));
    // Made on the first move and not in Initialize, because makeRows needs a current party.
    if (m_swordItemList.empty())
        makeRows();
    for (const Ref<ResultExperienceItem>& row : m_swordItemList)
        row->SetParty(PartyNumber(currentParty().party_no).Place());
    // Has to come before the loop, which leaves out the rows that have no sword.
    updateSwordData();
    for (const auto& [place, slot] : currentParty().slot) {
        // Places count from 1 and rows from 0: place 3 fills row 2. A place beyond the rows
        // throws.
        ResultExperienceItem& row = *m_swordItemList.at(size_t(place - 1));
        row.SetMvp(false);
        if (!row.SwordDataRef())
            continue;
        row.SetResultData(SwordBaseData(slot), gainOf(slot));
        // Only a rate above 1 gets a badge, with the sprite requested for that rate in
        // SetAssetLoad.
        if (slot.bonus_rate > 1)
            row.SetBonusData(m_bonusRateSpriteDict.at(slot.bonus_rate));
    }
    setMvpSword(m_resultPartyDataList[size_t(m_currentPartyIndex)].mvpPicture);
    return true;
}

void RentaisenResultExperience::makeRows()
{
    m_swordItemList = m_swordPrefab->MakePartyRows();
    for (int row = 0; row < int(m_swordItemList.size()); ++row)
        m_swordItemList[size_t(row)]->Initialize(PartyNumber(currentParty().party_no).Place(), row,
                                                 m_scrollviewSwordSettings, CurrentSortie::Store());
}

// A sword that broke has no row.
void RentaisenResultExperience::updateSwordData()
{
    // The store can report a change before the first party is shown. currentParty() would then
    // look up index -1 and throw.
    if (m_currentPartyIndex < 0)
        return;
    for (int row = 0; row < int(m_swordItemList.size()); ++row) {
        const RSettleUpSlot* const slot = currentParty().slot.Find(row + 1);
        Shared<SwordBaseData> sword = slot ? CurrentSortie::Store().GetSwordBySerialId(slot->serial_id) : nullptr;
        // Temporary swords and those with a status beyond DEFEATED are treated like an empty
        // place.
        if (sword && (sword->BattleTemporary || sword->BattleStatus > BattleData::DEFEATED))
            sword = nullptr;
        m_swordItemList[size_t(row)]->Show(sword, sword && sword->BattleSerious);
    }
}

void RentaisenResultExperience::StartExperienceProcess()
{
    if (const Ref<AudioClip> voice = m_resultPartyDataList[size_t(m_currentPartyIndex)].mvpVoiceClip)
        MorvekSoundManager::PlayVoice(voice, {}, true);
    const ControllerAllout::RSettleUp::RPlayer& player = *m_rentaisenData->SettleUp->player;
    if (player.is_level_up)
        showLevelUp(player.level_up_money);
}

Task<> RentaisenResultExperience::StartCalculateExperienceProcess(CancellationToken inToken)
{
    // One entry for each row, so that the indexes match. Rows without a sword keep an empty entry.
    std::vector<ExperienceData> list(m_swordItemList.size());
    for (const auto& [place, slot] : currentParty().slot) {
        // The settled exp already contains the gain, so the count starts below it: 1200 with a
        // gain of 150 runs up from 1050.
        if (m_swordItemList.at(size_t(place - 1))->SwordDataRef())
            list.at(size_t(place - 1)) = {slot.sword_id, gainOf(slot), slot.exp - gainOf(slot)};
    }
    return countExperience(std::move(list), std::move(inToken));
}

Task<> RentaisenResultExperience::RankUpProcess(CancellationToken inToken)
{
    // The evolutions are listed for the player and not for each party, so this doesn't depend on
    // the current index.
    return playRankUps(m_rentaisenData->SettleUp->player->evolution, std::move(inToken));
}

}
