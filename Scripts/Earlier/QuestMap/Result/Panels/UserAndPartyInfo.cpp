/*
 * Shows the player's name, level and gauge, and below them a line of cells for the party members
 * still standing. SetAssetLoad queues the pictures beforehand. Initialize fills the head, makes
 * the cells and notes which party is meant; UpdatePartyInfo refills the same cells from the sortie
 * store and can be called again whenever the store has changed.
 */
#include "Scripts/Earlier/QuestMap/Result/Panels/UserAndPartyInfo.h"

#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Common/SwordCells/ScrollviewBattleEquipView.h"
#include "Scripts/Common/SwordCells/SwordHelper.h"
#include "Scripts/Common/SwordSprites/SwordInfoSprite.h"
#include "Scripts/Earlier/QuestMap/Result/Panels/FormationPartyStatus.h"
#include "Scripts/Earlier/QuestMap/Result/QuestResultData.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Player/Swords/PartyStatusType.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Widgets/Icons/EquipIconManager.h"
#include "Scripts/Widgets/Icons/HorseIconManager.h"

namespace Morvek {

VIEW(UserAndPartyInfo, m_userInfoContentGO, m_swordContentsGO, m_swordAndEquipPrefab, m_userNameText, m_levelText,
     m_partyNameText, m_meterGaugeImage)

void UserAndPartyInfo::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    m_cellArguments.SetAssetLoad(ioAssetList);
    SwordInfoSprite::Current().SetAssetLoad(ioAssetList); // with the bars of the icon area
    EquipIconManager::Instance()->SetAssetLoad(ioAssetList, EquipIconSize::Level1);
    HorseIconManager::Instance()->SetAssetLoad(ioAssetList, HorseIconSize::Level1);
}

void UserAndPartyInfo::Initialize(const QuestResultData& inData)
{
    m_userInfoContentGO->SetActive(true);
    m_userNameText->SetText(PlayerData::Current().UserName);
    m_levelText->SetText(std::to_string(inData.Player.level));
    m_partyNameText->SetText(inData.Player.party->party_name);
    // The gauge is a percentage: 45 fills 0.45 of the picture. The cast keeps an integer gauge
    // from being divided down to 0.
    m_meterGaugeImage->SetFill(float(inData.Player.gauge) / 100);

    m_swordContentsGO->SetActive(true);
    m_party = inData.PartyIndex();
    // Cells are made only up to SLOT_COUNT, so a second Initialize reuses those already there.
    while (m_swordList.size() < PartyBaseData::SLOT_COUNT) {
        FormationPartyStatus& cell = ObjectUtil::InstantiatePrefabToObject(*m_swordAndEquipPrefab, *m_swordContentsGO);
        cell.DisablePartyNumber();
        m_swordList.push_back(cell.GetComponent<SwordHelper>());
        m_swordList.back()->Build(m_cellArguments);
    }
    UpdatePartyInfo();
}

void UserAndPartyInfo::UpdatePartyInfo()
{
    if (!m_party)
        return;
    auto cell = m_swordList.begin();
    for (const Shared<SwordBaseData>& sword : CurrentSortie::Store().GetSwordsInPartyByPartyId(*m_party, true)) {
        // An entry without a positive id or without Hp takes no cell, so the others close up: if
        // the second of four has fallen, the third stands in the second cell.
        if (sword->SwordId <= 0 || sword->Hp <= 0 || cell == m_swordList.end())
            continue;
        showMember(**cell, *sword);
        ++cell;
    }
    // The remaining cells may still show members from an earlier call, so they are hidden.
    for (; cell != m_swordList.end(); ++cell)
        (*cell)->GetGameObject().SetActive(false);
}

void UserAndPartyInfo::showMember(SwordHelper& ioCell, const SwordBaseData& inSword) const
{
    SwordBaseData member; // everybody here is on the sortie: only wounds are marked
    member.UpdateData(inSword);
    member.setSwordStatus(SwordData::SwordStatusEnum::Normal);
    // Read from the store each time, so changed equipment appears with the next UpdatePartyInfo.
    const EquipBaseList equipment = CurrentSortie::Store().GetEquipmentBySword(inSword);
    const SwordInfoSprite& sprites = SwordInfoSprite::Current();
    // An earlier call may have hidden this cell.
    ioCell.GetGameObject().SetActive(true);
    sprites.SetNewSwordInfo(int(PartyStatusType::Waiting), ioCell, member, &equipment, nullptr, true, true);
    sprites.SetBattleEquip(ioCell, member, &equipment, false);
}

}
