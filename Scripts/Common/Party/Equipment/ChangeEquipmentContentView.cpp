/*
 * Moves the drawer in and out by its vertical anchors and fits its title and box to the kind of
 * list. Slide keeps the type it last arrived at, and the next Slide uses it to decide whether the
 * box shows before or after the movement.
 */
#include "Scripts/Common/Party/Equipment/ChangeEquipmentContentView.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Widgets/Toggles/MorvekToggle.h"

namespace Morvek {

VIEW(ChangeEquipmentContentView, m_scrollViewRT, m_titleText, m_unequippedToggle)

namespace {

constexpr float SLIDE_SECONDS = 0.3f;

TermKey titleOf(EquipType inType)
{
    switch (inType) {
    case EquipType::Soldier:
        return LocalizationKeys::COMMON::EQUIPMENT::TROOPS;
    case EquipType::Horse:
        return LocalizationKeys::SWORD::COMMON::HORSE;
    case EquipType::Amulet:
        return LocalizationKeys::COMMON::EQUIPMENT::AMULETT;
    case EquipType::Artifact:
        return LocalizationKeys::COMMON::EQUIPMENT::ARTIFACT;
    default:
        return LocalizationKeys::COMMON::TEXT::QUESTION_MARK_1;
    }
}

bool hasFilter(EquipType inType) { return inType == EquipType::Horse || inType == EquipType::Artifact; }

}

void ChangeEquipmentContentView::SetActive(bool inIsActive) { m_scrollViewRT->GetGameObject().SetActive(inIsActive); }
void ChangeEquipmentContentView::SetTitle(EquipType inType) { m_titleText->SetText(titleOf(inType)); }
const Observable<bool>& ChangeEquipmentContentView::OnUnequippedToggleObservable() const
{
    return m_unequippedToggle->Changed();
}
bool ChangeEquipmentContentView::IsToggleOn() const { return m_unequippedToggle->IsOn(); }
void ChangeEquipmentContentView::SetUnequippedToggleIsOnWithoutNotify(bool inIsOn)
{
    m_unequippedToggle->SetOnWithoutNotify(inIsOn);
}

Task<> ChangeEquipmentContentView::Slide(EquipType inType, CancellationToken inToken)
{
    // A drawer that was open gets its box at once; one that comes in, when it has arrived.
    const bool wasOpen = m_prevEquipType != EquipType::None && !hasFilter(m_prevEquipType);
    // From Soldier to Horse wasOpen is true and the box shows at once. From Horse to Artifact
    // wasOpen is false, but the box is still active and stays. From None to Horse neither holds,
    // so the box waits for the end of the slide. Towards None it goes before the drawer moves.
    m_unequippedToggle->SetActive(hasFilter(inType) && (wasOpen || m_unequippedToggle->GetGameObject().IsActiveSelf()));

    RectTransform& drawer = *m_scrollViewRT;
    // Anchors from 0 to 1 fill the parent's height, and those from -1 to 0 lie one full height
    // below it.
    const float bottom = inType == EquipType::None ? -1 : 0;
    // Both anchors move together over the same time, which keeps the drawer's height constant on
    // the way.
    co_await WhenAll({Tweens::MoveAnchorMin(drawer, {drawer.AnchorMin().x, bottom}, SLIDE_SECONDS)->Wait(inToken),
                      Tweens::MoveAnchorMax(drawer, {drawer.AnchorMax().x, bottom + 1}, SLIDE_SECONDS)->Wait(inToken)});

    m_unequippedToggle->SetActive(hasFilter(inType));
    m_prevEquipType = inType;
}

void ChangeEquipmentContentView::SlideOutAtOnce()
{
    m_scrollViewRT->SetAnchors({m_scrollViewRT->AnchorMin().x, -1}, {m_scrollViewRT->AnchorMax().x, 0});
}

}
