/*
 * Fills one row of an expedition's result with a sword, its level, its meter and its gain. The row
 * needs a sword before SetResultData or ShowFace is called, since both read it without a check for
 * null. SetResultData winds the counter back to the time before the gain, and later calls of
 * UpdateExpCounter move the level and the meter on from there. Initialize hides the row, and
 * PlayAnimation brings it into view.
 */
#include "Scripts/Common/Homecoming/ConquestResultSwordItem.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Animation/VisibleAnimator.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/LocalizeStringUtil.h"
#include "Scripts/Common/SwordCells/ScrollviewIconView.h"
#include "Scripts/Common/SwordCells/SwordHelper.h"
#include "Scripts/Common/SwordCells/ThumContentController.h"
#include "Scripts/Player/SwordRecords/ArtifactData.h"
#include "Scripts/Player/SwordRecords/EquipBaseData.h"
#include "Scripts/Player/Swords/LevelProgress.h"
#include "Scripts/Widgets/Colors/MorvekColorEnums.h"
#include "Scripts/Widgets/Meters/MorvekMeter.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

VIEW(ConquestResultSwordItem, m_levelText, m_needExpText, m_getExpText, m_getExpPlusMarkText, m_levelMeter, m_levelUpGO,
     m_levelContentGO, m_recieveExpContentGO, m_bonusImage, m_visibleAnimator)

Task<> ConquestResultSwordItem::Initialize(PartyPlace inParty, CancellationToken inToken)
{
    // Kept for setPartyId, which writes it into the row's label; until then the row counts as one
    // of party 1.
    m_party = inParty.Number();
    return m_visibleAnimator->HideWithSkip(std::move(inToken));
}

Task<> ConquestResultSwordItem::PlayAnimation(CancellationToken inToken)
{
    return m_visibleAnimator->Show(std::move(inToken));
}

void ConquestResultSwordItem::UpdateData(Shared<SwordBaseData> inSword, EquipBaseList inEquipList,
                                         ArtifactList inArtifactList)
{
    // An empty slot is greyed out and loses its level and experience. These three lines must stay
    // above the last one, which moves inSword away and would leave them a null pointer to test.
    m_swordHelper->IconStatusGrayOutGO->SetActive(!inSword);
    m_levelContentGO->SetActive(bool(inSword));
    m_recieveExpContentGO->SetActive(bool(inSword));
    ScrollviewSwordItem::UpdateData(std::move(inSword), std::move(inEquipList), std::move(inArtifactList));
}

void ConquestResultSwordItem::setPartyId()
{
    // The slot index counts from 0 and the label from 1, so slot 0 is shown as 1.
    m_swordHelper->IconView->SetPartyId(Format(LocalizationKeys::SWORD::COMMON::PARTY_AND_SLOT,
                                               LocalizeStringUtil::MakeNumeralText(m_party.FromOne()),
                                               LocalizeStringUtil::MakeNumeralText(SlotIndex() + 1)));
}

// The sword's Exp already contains the gain, so it is taken off again: Exp 1000 with a gain of 300
// starts the row at 700. Exp 100 with the same gain would give -200, which is raised to 0.
void ConquestResultSwordItem::SetResultData(int inGainedExp)
{
    // A sword near its last level has gained less than the others.
    UpdateExpCounter(LevelProgress::Of(m_swordData->SwordId, std::max<int64_t>(m_swordData->Exp - inGainedExp, 0)),
                     false);
    m_getExpText->SetText(std::to_string(inGainedExp));
    if (inGainedExp < 1) {
        m_getExpText->SetTextColorByEnum(MorvekColorTextEnum::AutoBlack);
        m_getExpPlusMarkText->SetTextColorByEnum(MorvekColorTextEnum::AutoBlack);
    }
}

void ConquestResultSwordItem::SetBonusData(Ref<Sprite> inBadge)
{
    m_bonusImage->SetSprite(inBadge);
    m_bonusImage->GetGameObject().SetActive(bool(inBadge));
}

void ConquestResultSwordItem::ShowFace(bool inIsInjured)
{
    m_swordHelper->ThumbnailClass->InitSetSwordImage(m_swordData->SwordId, inIsInjured, false, false);
}

void ConquestResultSwordItem::UpdateExpCounter(const LevelProgress& inProgress, bool inIsLevelUp)
{
    m_levelText->SetText(std::to_string(inProgress.level));
    m_needExpText->SetText(std::to_string(inProgress.needed));
    m_levelMeter->MeterMainImage().SetFill(inProgress.fill);
    // The sign is only ever switched on here, so a later call with false leaves it standing while
    // the counter runs on.
    if (inIsLevelUp)
        m_levelUpGO->SetActive(true);
}

}
