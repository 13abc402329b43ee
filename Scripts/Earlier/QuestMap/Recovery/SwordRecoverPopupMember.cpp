/*
 * Shows one sword of the party with its status and fatigue, and decides whether food or a cure
 * would do anything for it. UpdateMemberStatus has to come first, because the other methods use
 * its sword without a check. After an item the Play methods read the sword again from the sortie's
 * store, so the row shows the new values.
 */
#include "Scripts/Earlier/QuestMap/Recovery/SwordRecoverPopupMember.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Battle/Members/MemberStatus.h"
#include "Scripts/Common/SwordCells/FatigueText.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Player/Sortie/SwordInfo.h"
#include "Scripts/Player/Swords/PartyStatusType.h"
#include "Scripts/Player/Swords/SwordPartyData.h"

namespace Morvek {

VIEW(SwordRecoverPopupMember, UseBtn, m_memberStatusClass, m_fatigueText, m_recoverEffectImage, m_recoverEffectFadeTime)

void SwordRecoverPopupMember::UpdateMemberStatus(Shared<SwordInfo> inSword, int inIndex)
{
    m_swordInfoClass = std::move(inSword);
    m_index = inIndex;
    GetGameObject().SetActive(IsSetMember());
    m_memberStatusClass->SetPartyMemberInfoEach(*m_swordInfoClass, m_index);
    m_recoverEffectImage->SetAlpha(0);
    ShowFatigue();
}

bool SwordRecoverPopupMember::IsSetMember() const
{
    // A sword with 0 Hp counts only if the sortie has it as defeated; otherwise the row is taken
    // as blank.
    return m_swordInfoClass->SerialId > 0
        && (m_swordInfoClass->Hp >= 1 || CurrentSortie::IsDefeated(m_swordInfoClass->SerialId))
        && m_swordInfoClass->SwordStatus != SwordData::SwordStatusEnum::Temporary;
}

bool SwordRecoverPopupMember::CheckCanFatigueRecover(int inItemMaxChargeNum) const
{
    // The comparison is strict: at a fatigueNow() of 40 an item of 50 helps, and one of 40 does
    // not.
    return IsSetMember() && !SwordData::IsBurnout(m_swordInfoClass->GetFatigue())
        && !CurrentSortie::IsDefeated(m_swordInfoClass->SerialId) && fatigueNow() < inItemMaxChargeNum;
}

int SwordRecoverPopupMember::fatigueNow() const
{
    return SwordData::GetFatigueRecover(m_swordInfoClass->GetFatigue(int(PartyStatusType::Waiting)));
}

bool SwordRecoverPopupMember::CheckCanHpRecover() const
{
    return IsSetMember() && (m_swordInfoClass->CheckIsDamage() || m_swordInfoClass->CheckIsEquipDamage());
}

void SwordRecoverPopupMember::ShowFatigue(int inItemMaxChargeNum)
{
    // With the default of 0 the check fails for every value from 0 up, so the plain ratio is
    // shown.
    m_fatigueText->SetText(CheckCanFatigueRecover(inItemMaxChargeNum)
                               ? FatigueText::AfterMeal(fatigueNow(), inItemMaxChargeNum)
                               : SwordData::GetFatigueRatioText(fatigueNow()));
}

void SwordRecoverPopupMember::readSword()
{
    const SwordPartyData& store = CurrentSortie::Store();
    // If the store does not know the sword, the row keeps the one it has.
    if (const Shared<SwordBaseData> sword = store.GetSwordBySerialId(m_swordInfoClass->SerialId))
        m_swordInfoClass = Make<SwordInfo>(*sword, store);
}

Task<> SwordRecoverPopupMember::PlayFatigueRecovery(CancellationToken inToken)
{
    readSword();
    ShowFatigue();
    m_memberStatusClass->SetPartyMemberInfoEach(*m_swordInfoClass, m_index);
    // The text and status are already new when the effect begins. In and out take 0.3 together at
    // the default time of 0.15.
    co_await Tweens::Fade(*m_recoverEffectImage, 1, m_recoverEffectFadeTime)->Wait(inToken);
    co_await Tweens::Fade(*m_recoverEffectImage, 0, m_recoverEffectFadeTime)->Wait(inToken);
}

Task<> SwordRecoverPopupMember::PlayHpRecovery(CancellationToken inToken)
{
    // This is no coroutine, so the store is read at the call itself and not when the task is
    // awaited.
    readSword();
    return m_memberStatusClass->PlayRecovery(m_swordInfoClass, m_index, Recovered::Both, inToken);
}

}
