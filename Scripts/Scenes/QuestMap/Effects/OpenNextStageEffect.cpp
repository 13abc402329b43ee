/*
 * Fills a panel with the names and pictures of an era and a map, brings it in from the right,
 * shows its parts one after another and waits for a tap. The whole panel is the button. SetIcon
 * supplies the content and StartEffect the show, with comeIn as its timed part.
 */
#include "Scripts/Scenes/QuestMap/Effects/OpenNextStageEffect.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/MorvekSpecifics.h"
#include "Scripts/MasterData/MasterTable/Maps/EpisodeMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/FieldMasterTable.h"
#include "Scripts/Scenes/QuestMap/Effects/Slide.h"

namespace Morvek {

VIEW(OpenNextStageEffect, m_contentButton, m_eraTextImage, m_areaTextImage, m_eraIconContentCG, m_areaIconContentCG,
     m_eraIconImage, m_areaIconImage, m_eraNameText, m_areaNameText, m_areaSubNameText, m_openMessageCG,
     m_openNextStageMessageOver, m_tapHint)

void OpenNextStageEffect::SetIcon(int inEpisodeId, int inFieldId, Ref<Sprite> inEraSprite, Ref<Sprite> inAreaSprite)
{
    const EpisodeMaster* const era = EpisodeMasterTable::GetData(inEpisodeId);
    const FieldMaster* const map = FieldMasterTable::GetData(inEpisodeId, inFieldId);
    // Both rows are needed: if either is missing, the panel keeps what it had and isn't half
    // filled.
    if (!era || !map)
        return;
    m_eraIconImage->SetSprite(inEraSprite);
    m_eraNameText->SetText(MorvekSpecifics::TextCutOutMemoryOf(era->Name));
    m_areaIconImage->SetSprite(inAreaSprite);
    m_areaNameText->SetText(map->Name);
    m_areaSubNameText->GetGameObject().SetActive(!map->SubName.empty());
    m_areaSubNameText->SetText(map->SubName);
}

Task<> OpenNextStageEffect::StartEffect(CancellationToken inToken)
{
    // Off until everything is in, so that an early tap can't end the effect.
    m_contentButton->SetInteractable(false);
    for (const Ref<Graphic>& caption : {m_eraTextImage, m_areaTextImage})
        caption->SetAlpha(0);
    // Put outside before it is activated, or it would show in its place first.
    Slide::Place(m_contentButton->GetRectTransform(), 1);
    GetGameObject().SetActive(true);
    co_await comeIn(inToken);
    m_contentButton->SetInteractable(true);
    m_tapHint->SetActive(true);
    co_await m_contentButton->Clicked().Next(inToken);
}

// Takes 5.4 seconds in all. The panel first moves by its anchors and then loses what is left of
// its own offset. The message's overlay runs twice 0.4 seconds, up and back again. StartEffect
// sets only the captions' alpha and the panel's anchors; the other start values are those the view
// already has.
Task<> OpenNextStageEffect::comeIn(CancellationToken inToken)
{
    RectTransform& panel = m_contentButton->GetRectTransform();
    return Tweens::MakeSequence()
        ->Append(Slide::To(panel, 0, 0.2f))
        ->Append(Tweens::MoveAnchoredX(panel, 0, 0.2f))
        ->Append(Tweens::Scale(m_eraTextImage->GetTransform(), Vec3::ONE, 0.2f))
        ->Join(Tweens::Fade(*m_eraTextImage, 1, 0.2f))
        ->Join(Tweens::Scale(m_areaTextImage->GetTransform(), Vec3::ONE, 0.2f))
        ->Join(Tweens::Fade(*m_areaTextImage, 1, 0.2f))
        ->AppendInterval(0.6f)
        ->Append(Tweens::Fade(*m_eraIconContentCG, 1, 0.2f))
        ->AppendInterval(0.4f)
        ->Append(Tweens::Fade(*m_areaIconContentCG, 1, 0.4f))
        ->AppendInterval(0.8f)
        ->Append(Tweens::MoveAnchoredX(m_openMessageCG->GetRectTransform(), 0, 0.2f))
        ->Join(Tweens::Fade(*m_openMessageCG, 1, 0.2f)->SetEase(Ease::InCubic))
        ->AppendInterval(0.8f)
        ->Append(Tweens::Fade(*m_openNextStageMessageOver, 1, 0.4f)->SetLoops(2, LoopType::Yoyo))
        ->AppendInterval(0.6f)
        ->Wait(inToken);
}

}
