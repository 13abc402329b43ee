/*
 * Fills one side's panel of a battle result: totals at the top and a row for each party slot. The
 * base does the drawing and asks its subclass for store, party and faces; the player's come from
 * the current sortie, the enemy's from the result itself. Initialize must come first, as the other
 * steps rely on its arguments and rows, then SetAssetLoad, and InitializeSwords once those icons
 * are loaded.
 */
#include "Scripts/Scenes/QuestMap/Result/Panels/ResultBattle.h"

#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Common/SwordCells/SwordHelper.h"
#include "Scripts/Common/SwordCells/ThumContentController.h"
#include "Scripts/Common/SwordSprites/SwordIconDownloadManager.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Scenes/QuestMap/Result/Panels/ResultBattleItem.h"
#include "Scripts/Widgets/Meters/MorvekMeter.h"

namespace Morvek {

VIEW(AbstractResultBattle, m_partyNameText, m_defeatedEquipmentText, m_incapacitatedText, m_battleMeter,
     m_scrollviewSwordSettings, m_swordPrefab)
VIEW(ResultBattlePlayer)
VIEW(ResultBattleEnemy)

void AbstractResultBattle::Initialize(Shared<ResultPopupArguments> inArguments)
{
    // Stored before setupBasicStats, which reads the arguments in both subclasses.
    m_arguments = std::move(inArguments);
    m_scrollviewSwordSettings.SetResultIconAvailable(true);
    setupBasicStats();
    m_swordItemList = m_swordPrefab->MakePartyRows();
}

void AbstractResultBattle::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    m_scrollviewSwordSettings.SetAssetLoad(ioAssetList);
    SwordIconDownloadManager::Instance()->AddSwordIconLoadAsset(ioAssetList, faceIds(), false);
}

void AbstractResultBattle::InitializeSwords()
{
    for (size_t slot = 0; slot < m_swordItemList.size(); ++slot) {
        ResultBattlePlayerItem& row = *m_swordItemList[slot];
        row.Initialize(getPartyId(), int(slot), m_scrollviewSwordSettings, store());
        const Shared<SwordBaseData> sword = store().GetSwordBySerialId(getPartyData().SlotSerialIdArray[slot]);
        // An empty slot, a temporary sword or one that the subclass rules out gets a blank row, so
        // the remaining swords keep their slot positions.
        if (!sword || sword->BattleTemporary || !isSwordAvailableForResult(sword->SerialId)) {
            row.Show(nullptr, false);
            continue;
        }
        row.Show(sword, sword->BattleSerious);
        // Relies on the order of the status values: DEFEATED itself is not marked, only what lies
        // beyond it, and not a sword counted as defeated in the tegata event.
        row.GetSwordHelper().ThumbnailClass->SetBattleDeath(
            sword->BattleStatus > BattleData::DEFEATED && !CurrentSortie::IsDefeatedInTegataEvent(sword->SerialId));
    }
}

// A template, because the two sides are separate types that merely share these field names.
template<class Side>
void AbstractResultBattle::showSide(const Side& inSide)
{
    m_partyNameText->SetText(inSide.party->party_name);
    m_defeatedEquipmentText->SetText(Format("{}/{}", inSide.soldier, inSide.soldier_max));
    m_incapacitatedText->SetText(std::to_string(inSide.retire));
    // The gauge is a percentage and the meter takes a fraction: 75 gives 0.75. Without the cast,
    // integer division would turn it into 0.
    m_battleMeter->MeterMainImage().SetFill(float(inSide.gauge) / 100);
}

void ResultBattlePlayer::setupBasicStats() { showSide(m_arguments->Player()); }

SwordPartyData& ResultBattlePlayer::store() { return CurrentSortie::Store(); }

const PartyBaseData& ResultBattlePlayer::getPartyData() const { return CurrentSortie::Party(getPartyId()); }

std::vector<int> ResultBattlePlayer::faceIds() const
{
    std::vector<int> ids;
    for (const auto& [number, slot] : m_arguments->Player().party->slot)
        ids.push_back(slot.sword_id);
    return ids;
}

void ResultBattleEnemy::setupBasicStats()
{
    // The result must hold an enemy. Its party is copied into this panel's own store, so the
    // player's store is untouched and the shared row code can look enemies up in the same way.
    const BattleBattleApi::RResult::REnemy& enemy = *m_arguments->Result().enemy;
    m_partyData = Make<PartyBaseData>(*enemy.party);
    m_swordPartyData.UpdateData(enemy.party->slot);
    showSide(enemy);
}

std::vector<int> ResultBattleEnemy::faceIds() const
{
    std::vector<int> ids;
    // Enemy faces go by the master's ImageId, not by the sword id as the player's do. An id
    // without a master is skipped, so the list can be shorter than the party.
    for (const auto& [number, slot] : m_arguments->Result().enemy->party->slot) {
        if (const SwordMaster* const master = SwordMasterTable::GetData(slot.sword_id))
            ids.push_back(master->ImageId);
    }
    return ids;
}

}
