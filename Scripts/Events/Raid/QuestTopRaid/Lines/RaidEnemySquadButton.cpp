/*
 * Drives the button of one enemy squad. Initialize stores the timing and hands over the thumbnail
 * prefab once; Setup then fills in name, level and portrait, and can be repeated for another
 * squad. The button starts invisible and locked, unlocks itself when FadeIn has run to its end,
 * and locks again as soon as FadeOut is called.
 */
#include "Scripts/Events/Raid/QuestTopRaid/Lines/RaidEnemySquadButton.h"

#include "Engine/Core/Numbers.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Common/SwordCells/SwordHelper.h"
#include "Scripts/Common/SwordCells/ThumContentController.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"

namespace Morvek {

VIEW(RaidEnemySquadButton, m_swordHelper, m_canvasGroup, m_button, m_buttonImage, m_squadNameText, m_levelText,
     m_hoverGO)

void RaidEnemySquadButton::awake()
{
    m_canvasGroup->SetInteractable(false);
    m_canvasGroup->SetAlpha(0);
    answer(m_button, [this] { m_hoverGO->SetActive(false); });
}

void RaidEnemySquadButton::Initialize(GameObject& inThumbnailPrefab, const TweenSettings& inTweenSettings)
{
    m_tweenSettings = inTweenSettings;
    m_swordHelper->SetThumbnailPrefab(inThumbnailPrefab);
}

void RaidEnemySquadButton::Setup(const EnemyData& inEnemy, int inLayerNum, Color inBackgroundColor)
{
    LayerNum = inLayerNum;
    m_squadNameText->SetText(inEnemy.name);
    m_levelText->SetText(inEnemy.difficulty);
    m_buttonImage->SetColor(inBackgroundColor);
    const auto general = Make<SwordBaseData>();
    // The icon comes as text. If it isn't a number, 0 is used instead of failing.
    general->SetForRaid(ToNumber<int>(inEnemy.icon).value_or(0));
    m_swordHelper->ThumbnailClass->SetEnemyInfo(*general);
}

Shared<Tween> RaidEnemySquadButton::FadeIn(int inDelayMultiplier) const
{
    const Shared<Tween> fade = RaidQuestTopUISettings::CreateFadeTween(*m_canvasGroup, m_tweenSettings.fadeIn, 1);
    // Unlocking waits for the end of the fade, so a squad still appearing can't be pressed. The
    // callback holds the group itself and doesn't need this button.
    fade->SetDelay(m_tweenSettings.fadeInDelay * float(inDelayMultiplier))->OnComplete([group = m_canvasGroup] {
        group->SetInteractable(true);
    });
    return fade;
}

Shared<Tween> RaidEnemySquadButton::FadeOut() const
{
    m_canvasGroup->SetInteractable(false);
    return RaidQuestTopUISettings::CreateFadeTween(*m_canvasGroup, m_tweenSettings.fadeOut, 0);
}

void RaidEnemySquadButton::OnPointerEnter(PointerEvent& inEvent)
{
    // Other pointers, such as a second finger, leave the highlight alone.
    if (inEvent.IsPrimary())
        m_hoverGO->SetActive(true);
}

void RaidEnemySquadButton::OnPointerExit(PointerEvent& inEvent)
{
    if (inEvent.IsPrimary())
        m_hoverGO->SetActive(false);
}

const Observable<Unit>& RaidEnemySquadButton::ButtonOnClickObservable() const { return m_button->Clicked(); }

}
