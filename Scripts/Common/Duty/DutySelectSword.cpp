/*
 * Draws one duty slot in one of five looks, which all pass through show with a sword or none and
 * two switches for the buttons and the duty icon. Initialize comes first, because the value
 * backgrounds take their sprites from its settings. For a filled slot the caller also calls
 * SetStatusText, since show sets the name but not the two values. GetStatusUpAnimator then serves
 * to present a value that has risen.
 */
#include "Scripts/Common/Duty/DutySelectSword.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/SwordCells/SwordHelper.h"
#include "Scripts/Common/SwordSprites/SpriteHolders.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Widgets/Animation/OneShotAnimator.h"
#include "Scripts/Widgets/Colors/ColorManager.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

VIEW(DutySelectSword, m_thumPosGO, m_swordHelper, m_onDutyIconGO, m_selectButton, m_closeButton, m_closeThumbnailButton,
     m_secretaryIconGO, m_nameText, m_leftStatusText, m_rightStatusText, m_leftStatusImage, m_rightStatusImage,
     m_leftStatusUpAnimator, m_rightStatusUpAnimator)

DutySelectSword::DutySelectSword() = default;
DutySelectSword::~DutySelectSword() = default;

void DutySelectSword::Initialize(Ref<StatusSwordSettings> inSwordStatus)
{
    // Must precede clearStatus, which already reads the sprites from these settings.
    m_swordStatus = inSwordStatus;
    clearStatus();
}

SwordHelper& DutySelectSword::Cell() const { return *m_swordHelper; }

void DutySelectSword::update()
{
    // Keeps the displayed fatigue in step with the sword while the slot is filled.
    if (m_selectSwordData)
        m_swordHelper->RefreshFatigue(*m_selectSwordData);
}

void DutySelectSword::Selectable() { show({}, true, false); }
void DutySelectSword::Nothing() { show({}, false, false); }
void DutySelectSword::Select(Shared<SwordBaseData> inSword) { show(std::move(inSword), true, false); }
void DutySelectSword::OnDuty(Shared<SwordBaseData> inSword) { show(std::move(inSword), false, true); }
void DutySelectSword::OnComplete(Shared<SwordBaseData> inSword) { show(std::move(inSword), false, false); }

// The sword and inHasButtons together pick the button: select for an empty slot, the two close
// buttons for a filled one, none when inHasButtons is false. Select(sword) thus shows the close
// buttons, Selectable() the select button.
void DutySelectSword::show(Shared<SwordBaseData> inSword, bool inHasButtons, bool inIsOnDuty)
{
    m_selectSwordData = inSword;
    m_selectButton->GetGameObject().SetActive(inHasButtons && !inSword);
    m_closeButton->GetGameObject().SetActive(inHasButtons && inSword);
    m_closeThumbnailButton->GetGameObject().SetActive(inHasButtons && inSword);
    m_onDutyIconGO->SetActive(inIsOnDuty);
    m_thumPosGO->SetActive(bool(inSword));
    m_nameText->GetGameObject().SetActive(bool(inSword));
    // Compared by serial id, so the mark belongs to that one sword and not to another of the same
    // kind.
    m_secretaryIconGO->SetActive(inSword && inSword->SerialId == PlayerData::Current().secretary_serial_id);
    // A new sword leaves the old values standing until SetStatusText is called; an empty slot
    // resets them here.
    if (inSword)
        m_nameText->SetText(inSword->Name);
    else
        clearStatus();
}

void DutySelectSword::SetStatusText(const SwordBaseData& inSword, DutyConstants::SlotType inSlotType)
{
    // Each value comes with the room it has left to grow. For Horse, Mobile 40 with MobileUp 0
    // shows "40" on MaxSprite, while Scout 30 with ScoutUp 5 shows "30" on NormalSprite.
    const auto set = [this](int left, int leftRoom, int right, int rightRoom) {
        setStatus(*m_leftStatusText, *m_leftStatusImage, std::to_string(left), leftRoom > 0);
        setStatus(*m_rightStatusText, *m_rightStatusImage, std::to_string(right), rightRoom > 0);
    };
    switch (DutyConstants::DutyOf(inSlotType)) {
    case DutyConstants::DutyType::Horse:
        return set(inSword.Mobile, inSword.MobileUp, inSword.Scout, inSword.ScoutUp);
    case DutyConstants::DutyType::Field:
        return set(inSword.Def, inSword.DefUp, inSword.Back, inSword.BackUp);
    case DutyConstants::DutyType::Bout:
        return set(inSword.HpMax, inSword.HpUp, inSword.Atk, inSword.AtkUp);
    // No pair of values belongs to this type, so the texts stay as they are.
    case DutyConstants::DutyType::Default:
        return;
    }
}

void DutySelectSword::clearStatus()
{
    // The placeholder passes true to get the normal background, not the one for a value at its
    // limit.
    setStatus(*m_leftStatusText, *m_leftStatusImage, LocalizationKeys::SWORD::COMMON::STATS_EMPTY, true);
    setStatus(*m_rightStatusText, *m_rightStatusImage, LocalizationKeys::SWORD::COMMON::STATS_EMPTY, true);
}

void DutySelectSword::setStatus(Text& outText, Image& outImage, const std::string& inValue, bool inCanRise) const
{
    outText.SetText(inValue);
    outImage.SetSprite(inCanRise ? m_swordStatus->NormalSprite : m_swordStatus->MaxSprite);
}

OneShotAnimator* DutySelectSword::GetStatusUpAnimator(DutyConstants::StatusType inType)
{
    using enum DutyConstants::StatusType;
    // The type alone decides the side, so the slot should already show the values of the matching
    // duty.
    const bool isLeft = inType == Mobility || inType == Leadership || inType == Survival;
    // Any other type returns before a text is coloured.
    if (!isLeft && inType != Scout && inType != Attack && inType != Impulse)
        return nullptr;
    (isLeft ? m_leftStatusText : m_rightStatusText)->SetTextColorByEnum(MorvekColorTextEnum::Positive);
    return (isLeft ? m_leftStatusUpAnimator : m_rightStatusUpAnimator).Get();
}

Observable<Unit> DutySelectSword::SelectButtonObservable() const { return m_selectButton->Clicked(); }

Observable<Unit> DutySelectSword::CloseButtonObservable() const
{
    // Either button sends the same event, so a listener can't tell which one was pressed.
    return m_closeButton->Clicked().Merge(m_closeThumbnailButton->Clicked());
}

}
