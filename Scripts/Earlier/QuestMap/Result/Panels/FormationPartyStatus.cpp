/*
 * Sets up a party row, switches its button between two looks and moves a sword's experience gauge.
 * InitializeSlotIndex notes the button's usual colour, text and position, and both looks are later
 * built from these notes, so it has to run before either is shown. The gauge functions are static
 * and work on the cell they are given, not on the row.
 */
#include "Scripts/Earlier/QuestMap/Result/Panels/FormationPartyStatus.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Animation/Tween.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/SwordCells/SwordHelper.h"
#include "Scripts/Common/SwordCells/SwordIconHelper.h"
#include "Scripts/Player/Swords/SwordData.h"

namespace Morvek {

VIEW(FormationPartyStatus, PartyNumberBackgroundImage, PartyNumber, RecoveryButton, RecoveryGo, RecoveryAnimator,
     SpeechBubbleButton, m_recoveryButtonText, m_selectBtnColorType, m_useBtnXposOffset)

void FormationPartyStatus::InitializeSlotIndex(int inIndex)
{
    // The index is set even for a row without button text; such a row has no look to note.
    SlotIndex = inIndex;
    if (!m_recoveryButtonText)
        return;
    m_useBtnXpos = m_recoveryButtonText->GetRectTransform().AnchoredPosition().x;
    m_useBtnColorType = RecoveryButton->ColorType();
    m_useBtnText = m_recoveryButtonText->GetText();
}

void FormationPartyStatus::InitializePartyNumber(Ref<Sprite> inBackground, const std::string& inText)
{
    PartyNumberBackgroundImage->SetSprite(inBackground);
    PartyNumber->SetText(inText);
}

void FormationPartyStatus::DisablePartyNumber()
{
    PartyNumberBackgroundImage->SetEnabled(false);
    PartyNumber->SetText("");
}

std::string FormationPartyStatus::selectText() { return LocalizationKeys::COMMON::TEXT::COMMON_SELECT.Text(); }

void FormationPartyStatus::showButton(ColorType inColor, const std::string& inText, float inTextX)
{
    // The position is absolute, so repeated switches do not drift: from a noted x of 10 and an
    // offset of 5, select gives 15 and default gives 10 again. A button that can't be pressed
    // keeps its colour.
    if (RecoveryButton->IsInteractable())
        RecoveryButton->ChangeColor(inColor);
    RectTransform& rect = m_recoveryButtonText->GetRectTransform();
    rect.SetAnchoredPosition({inTextX, rect.AnchoredPosition().y});
    m_recoveryButtonText->SetText(inText);
}

void FormationPartyStatus::SetExpGauge(SwordHelper& ioCell, int inSwordId, int inLevel, int64_t inExp)
{
    ioCell.EarlierIcon->SwordExpGuageRect->SetFill(SwordData::GetExpLength(inSwordId, inLevel, inExp));
}

Task<> FormationPartyStatus::ExpGaugeAnimation(SwordHelper& ioCell, int inSwordId, int inLevel, int64_t inExp,
                                               float inSeconds, float inDelay, CancellationToken inToken)
{
    const Ref<Image> gauge = ioCell.EarlierIcon->SwordExpGuageRect;
    // Runs when the tween completes, so the gauge is seen full for a moment before it drops to 0.
    // A fill of 0.6 stays.
    const auto emptyIfFull = [gauge] {
        if (gauge->Fill() >= 1)
            gauge->SetFill(0);
    };
    return Tweens::To<float>([gauge] { return gauge->Fill(); }, [gauge](float fill) { gauge->SetFill(fill); },
                             SwordData::GetExpLength(inSwordId, inLevel, inExp), inSeconds)
        ->SetDelay(inDelay)
        ->SetTarget(gauge)
        ->OnComplete(emptyIfFull)
        ->Wait(std::move(inToken));
}

}
