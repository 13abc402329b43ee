/*
 * Shows an event field as a thumbnail with two faces laid over each other, of which the alpha
 * values let one be seen. m_isTurned says which face is visible, and the stage last shown on that
 * face is what a sortie goes to. SetNormal and SetSpecial fill the faces; later
 * SetThumbnailDisplay turns them at once and FadeEffect over time, both through turnOver, which
 * reports the new stage if the thumbnail is chosen.
 */
#include "Scripts/Events/Rentaisen/QuestTop/QuestTopFieldItemRentaisen.h"

#include "Engine/Animation/Tween.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/MasterData/MasterTable/Events/EventFieldMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/EventLayerMasterTable.h"
#include "Scripts/Widgets/CellParts.h"

namespace Morvek {

VIEW(RentaisenFieldFace, m_canvasGroup, m_pictureImage, m_backgroundImage, m_numberText, m_mainNameText, m_subNameText,
     m_difficultyMeterImageArray, m_finishIconGO)
VIEW(QuestTopFieldItemRentaisen, m_normalFace, m_specialFace, m_effectButton)

void RentaisenFieldFace::Show(Stage inStage, Look inLook)
{
    m_stage = inStage;
    const EventFieldMaster* const field = EventFieldMasterTable::GetData(inStage.FieldId);
    const EventLayerMaster* const layer = EventLayerMasterTable::GetData(inStage.FieldId, inStage.LayerId);
    m_mainNameText->SetText(field ? field->Name : "");
    // A name given in the look wins over the field's own. If both are empty, or the field is
    // unknown, the text object is switched off below.
    const std::string subName = inLook.SubName.empty() && field ? std::string(field->SubName) : inLook.SubName;
    m_subNameText->SetText(subName);
    m_subNameText->GetGameObject().SetActive(!subName.empty());
    CellParts::Paint(m_pictureImage, inLook.Picture);
    CellParts::Paint(m_backgroundImage, inLook.Background);
    // Lights the marks from the first on: Difficulty 3 with five marks enables three and disables
    // two. An unknown layer disables them all.
    for (int step = 0; const Ref<Image>& mark : m_difficultyMeterImageArray)
        mark->SetEnabled(layer && step++ < layer->Difficulty);
    m_finishIconGO->SetActive(inLook.IsFinish);
}

void RentaisenFieldFace::SetNumber(const std::string& inNumber) { m_numberText->SetText(inNumber); }

void QuestTopFieldItemRentaisen::awake()
{
    QuestTopEventFieldItem::awake();
    answer(m_button, [this] { m_updateFieldSubject.Send(SelectedStage()); });
    answer(m_effectButton, [this] { m_onSelectEffectSubject.Send(); });
}

void QuestTopFieldItemRentaisen::UpdateData(Field inField)
{
    m_normalFace->SetNumber(inField->FieldNumber);
    m_specialFace->SetNumber(inField->FieldNumber);
    QuestTopEventFieldItem::UpdateData(std::move(inField));
}

void QuestTopFieldItemRentaisen::SetNormal(Stage inStage, Look inLook)
{
    m_normalFace->Show(inStage, std::move(inLook));
    // May be called again after a turn, as setPreReturnNormal does. Clearing the alpha then would
    // blank the face that is being seen, hence the check.
    if (!m_hasSpecialSide)
        m_specialFace->Group().SetAlpha(0);
}

void QuestTopFieldItemRentaisen::SetSpecial(Stage inStage, Look inLook)
{
    m_hasSpecialSide = true;
    m_specialFace->Show(inStage, std::move(inLook));
    // Hides the face whatever m_isTurned says, so this belongs before the first turn. A second
    // call replaces what the first one showed.
    m_specialFace->Group().SetAlpha(0);
}

void QuestTopFieldItemRentaisen::SetSelect(bool inIsSelected)
{
    QuestTopEventFieldItem::SetSelect(inIsSelected);
    m_isSelect = inIsSelected;
    m_button->GetGameObject().SetActive(m_button->IsInteractable());
}

void QuestTopFieldItemRentaisen::SetThumbnailDisplay()
{
    // visibleFace gives a different face before and after turnOver: the first call hides the old
    // side, the second shows the new one.
    visibleFace().Group().SetAlpha(0);
    turnOver();
    visibleFace().Group().SetAlpha(1);
}

void QuestTopFieldItemRentaisen::turnOver()
{
    m_isTurned = !m_isTurned;
    // Sent after the flag has changed, so SelectedStage is already that of the new side. The
    // others turn silently, or they would take over the sortie target.
    if (m_isSelect)
        m_updateFieldSubject.Send(SelectedStage());
}

Task<> QuestTopFieldItemRentaisen::ShakeEffect(float inDuration, float inStrength, CancellationToken inToken)
{
    return Tweens::Shake(visibleFace().GetTransform(), inDuration,
                         {.strength = {inStrength, inStrength}, .fadesOut = false})
        ->Wait(std::move(inToken), TweenCancel::Complete);
}

Task<> QuestTopFieldItemRentaisen::FadeEffect(float inDuration, CancellationToken inToken)
{
    constexpr float STRENGTH = 25;
    constexpr int VIBRATO = 60;
    // Both faces are fixed before the wait. The flag changes only after the animation, so until
    // then SelectedStage still gives the leaving side.
    RentaisenFieldFace& leaving = visibleFace();
    RentaisenFieldFace& coming = m_isTurned ? *m_normalFace : *m_specialFace;
    co_await Tweens::MakeSequence()
        ->Append(Tweens::Fade(leaving.Group(), 0, inDuration))
        ->Join(Tweens::Fade(coming.Group(), 1, inDuration))
        ->Join(Tweens::Shake(leaving.GetTransform(), inDuration, {.strength = {STRENGTH, 0}, .vibrato = VIBRATO}))
        ->SetTarget(this)
        ->Wait(inToken, TweenCancel::Complete);
    turnOver();
}

}
