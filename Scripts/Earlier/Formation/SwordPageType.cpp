/*
 * Fills the cells of one page with the swords of its page data. InitializeSwords comes first, as
 * it builds the cells and keeps what they are allowed to show. UpdateData then stores the page's
 * swords, and the display methods look them up by slot index, passing over a slot that has none.
 */
#include "Scripts/Earlier/Formation/SwordPageType.h"

#include "Scripts/Common/SwordCells/ScrollviewBattleEquipView.h"
#include "Scripts/Common/SwordCells/ScrollviewStatusEquipView.h"
#include "Scripts/Common/SwordCells/ScrollviewStatusSwordView.h"
#include "Scripts/Common/SwordCells/SwordHelper.h"
#include "Scripts/Common/SwordCells/SwordIconHelper.h"
#include "Scripts/Common/SwordCells/SwordInitArguments.h"
#include "Scripts/Common/SwordSprites/SwordInfoSprite.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/PartyStatusType.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Widgets/CellParts.h"

namespace Morvek {

VIEW(SwordPageType, m_swordHelperClassList)

using namespace CellParts;

void SwordPageType::InitializeSwords(const SwordInitArguments& inArguments)
{
    m_canShowPartyId = inArguments.CanShowPartyId;
    m_canShowLock = inArguments.CanShowLock;
    m_canSetSwordStatusColor = inArguments.CanSetSwordStatusColor;
    // Cells that a subclass adds must be in the list by now, or this leaves them unbuilt.
    for (const Ref<SwordHelper>& cell : m_swordHelperClassList)
        cell->Build(inArguments);
}

void SwordPageType::UpdateData(const PageDataBase& inData)
{
    const auto* const swords = dynamic_cast<const PageDataSword*>(&inData);
    // A copy is kept, so inData needn't outlive the call. Data of another kind leaves the page
    // without swords, and every slot then counts as empty.
    m_pageSwordDataClass = swords ? std::optional(*swords) : std::nullopt;
    for (int index = 0; index < int(m_swordHelperClassList.size()); ++index) {
        const SwordBaseData* const sword = swordAt(index);
        // Set for every cell, empty ones too, so that a cell which showed the secretary before
        // loses the mark.
        cellAt(index).SetSecretaryBackground(sword && sword->SerialId == PlayerData::Current().secretary_serial_id);
    }
}

void SwordPageType::OnPressChangeStatusButton(bool inShowsEquipment)
{
    for (const Ref<SwordHelper>& cell : m_swordHelperClassList)
        cell->OnPressChangeStatusButton(inShowsEquipment);
}

bool SwordPageType::updateSwordsDisplay(int inIndex, bool inUsesPartyStatus, bool inUsesEquipment)
{
    SwordHelper& cell = cellAt(inIndex);
    const SwordBaseData* const sword = swordAt(inIndex);
    if (sword) {
        // This list lives only to the end of the block, so the pointer to it below is good for
        // that one call.
        const ArtifactList relics = PlayerData::Current().SwordPartyData->GetArtifactBySword(*sword);
        SwordInfoSprite::Current().SetNewSwordInfo(
            inUsesPartyStatus ? sword->PartyStatus : int(PartyStatusType::Waiting), cell, *sword,
            inUsesEquipment ? &m_pageSwordDataClass->EquipList : nullptr, inUsesEquipment ? &relics : nullptr);
    }
    // Only the first child is switched; the cell object itself is left as it is.
    cell.GetGameObject().Children().at(0)->SetActive(sword != nullptr);
    return sword != nullptr;
}

void SwordPageType::setCanShowPartyId(int inIndex)
{
    if (!isCheckOkay(m_canShowPartyId, inIndex))
        return;
    const Ref<SwordPartyIdHelper> label = cellAt(inIndex).EarlierIcon->SwordPartyIdClass;
    const std::optional<PartyPlace> party = swordAt(inIndex)->Party();
    Show(label, party.has_value());
    // The list is indexed by the number counted from one: the third party reads entry 3. Outside
    // the parties the text is emptied as well.
    Write(label->PartyNumber,
          party ? SwordInfoSprite::PartyNumberTextStringList.at(size_t(party->Number().FromOne())).Text() : "");
}

void SwordPageType::setCanShowLock(int inIndex)
{
    if (!isCheckOkay(m_canShowLock, inIndex))
        return;
    const Ref<SwordLockHelper> lock = cellAt(inIndex).EarlierIcon->SwordLockClass;
    // Values of Protect above 1 share the second look: 2 gives 1, while 0 stays 0.
    const size_t look = size_t(std::clamp(swordAt(inIndex)->Protect, 0, 1));
    Show(lock, true);
    Paint(lock->LockBackgroundImg, SwordInfoSprite::Current().LockBackgroundSpriteList.at(look));
    Paint(lock->LockIconImg, SwordInfoSprite::Current().LockIconSpriteList.at(look));
}

void SwordPageType::setSwordStatusNormal(int inIndex)
{
    if (isCheckOkay(m_canSetSwordStatusColor, inIndex))
        cellAt(inIndex).StatusSwordView->SetNormalTextColor();
}

const SwordBaseData* SwordPageType::swordAt(int inIndex) const
{
    // A negative index turns into a huge size_t, so it counts as empty just like a slot past the
    // end of a short page.
    if (!m_pageSwordDataClass || size_t(inIndex) >= m_pageSwordDataClass->SwordList.size())
        return nullptr;
    return m_pageSwordDataClass->SwordList[size_t(inIndex)].Get();
}

SwordHelper& SwordPageType::cellAt(int inIndex) const { return *m_swordHelperClassList.at(size_t(inIndex)); }

}
