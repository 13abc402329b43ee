/*
 * Turns pointer events into the two steps of choosing a row, and paints the row's look and the
 * badge of its wearer. In the browser the hover area reports both entering and leaving; elsewhere
 * a press of the select button reports the selection. The row only sends these events and doesn't
 * show its decision button by itself: whoever listens calls SetDecisionButtonActive.
 */
#include "Scripts/Common/Party/Equipment/Lists/AbstractEquipmentScrollViewItem.h"

#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Common/SwordCells/SwordStatusInfoFrameContent.h"
#include "Scripts/Widgets/Buttons/MorvekButton.h"
#include "Scripts/Widgets/CellParts.h"

namespace Morvek {

VIEW(ChangeItemWebGLHover, m_objectsToActiveGOArray, m_mainClickButton)
VIEW(AbstractEquipmentScrollViewItem, m_rarityBgImage, m_iconImage, m_nameText, m_selectButton, m_decisionButton,
     m_decisionButtonRootGO, m_itemHover, m_swordUnavailableGrayoutGO, m_swordStatusInfoFrame)

// ---- The hover area.

void ChangeItemWebGLHover::SetActive(bool inIsActive) { SetEnabled(inIsActive); }

void ChangeItemWebGLHover::OnPointerEnter(PointerEvent& inEvent)
{
    if (!inEvent.IsPrimary())
        return;
    m_mainClickButton->OnPointerEnter(inEvent);
    setPointedAt(true);
}

void ChangeItemWebGLHover::OnPointerExit(PointerEvent& inEvent)
{
    // A lifted finger has nothing under it any more, and without this exception the row would lose
    // its selection right after the tap. A pointer with a negative number deselects the row
    // whenever it leaves.
    const bool isLifted = inEvent.pointer >= 0 && !inEvent.under; // a finger, whose tap has chosen the row
    if (!inEvent.IsPrimary() || isLifted)
        return;
    m_mainClickButton->OnPointerExit(inEvent);
    setPointedAt(false);
}

void ChangeItemWebGLHover::OnPointerClick(PointerEvent& inEvent)
{
    if (inEvent.IsPrimary())
        m_mainClickButton->OnPointerClick(inEvent);
}

void ChangeItemWebGLHover::setPointedAt(bool inIsPointedAt)
{
    // The objects are switched before the event goes out, so listeners find the row in its new
    // state.
    for (const Ref<GameObject>& object : m_objectsToActiveGOArray)
        object->SetActive(inIsPointedAt);
    m_onEnterSubject.Send(inIsPointedAt);
}

// ---- The row.

void AbstractEquipmentScrollViewItem::Initialize()
{
    SetDecisionButtonActive(false);
    m_itemHover->SetActive(DeviceData::IsPlatformWebGL());
    // Only one of the two sources is connected, so a click in the browser doesn't select a second
    // time. On other platforms false is never sent, and the listener has to deselect the former
    // row itself.
    if (DeviceData::IsPlatformWebGL())
        answer(m_itemHover->OnEnterObservable(), [this](bool isEntered) { m_onSelectSubject.Send(isEntered); });
    else
        answer(m_selectButton, [this] { m_onSelectSubject.Send(true); });
    answer(m_decisionButton, [this] { m_onDecisionSubject.Send(); });
}

void AbstractEquipmentScrollViewItem::SetDecisionButtonActive(bool inIsActive)
{
    m_decisionButtonRootGO->SetActive(inIsActive);
}

void AbstractEquipmentScrollViewItem::setLook(const EquipLook& inLook)
{
    CellParts::Paint(m_rarityBgImage, inLook.Background);
    CellParts::Paint(m_iconImage, inLook.Icon);
    m_nameText->SetText(inLook.Name);
}

// Badge and grey cover are independent: the cover follows inIsAway alone, even if the badge shows
// Normal or is hidden.
void AbstractEquipmentScrollViewItem::setWearer(std::optional<SwordData::SwordStatusEnum> inStatus, bool inIsAway)
{
    m_swordStatusInfoFrame->SetActive(inStatus.has_value());
    // The badge knows no repair and no training, and would keep the words of the row's former entry.
    if (inStatus)
        m_swordStatusInfoFrame->SetSwordStatus(
            true, SwordData::CheckSwordUnavailable(*inStatus) ? *inStatus : SwordData::SwordStatusEnum::Normal);
    m_swordUnavailableGrayoutGO->SetActive(inIsAway);
}

}
