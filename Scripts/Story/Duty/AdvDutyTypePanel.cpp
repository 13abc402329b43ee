/*
 * Sets the text of the panel and fades it as a whole through a CanvasGroup, which is added on the
 * first fade if missing.
 */
#include "Scripts/Story/Duty/AdvDutyTypePanel.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Text.h"

namespace Morvek {

VIEW(AdvDutyTypePanel, m_typeText)

void AdvDutyTypePanel::SetText(std::string_view inText) { m_typeText->SetText(inText); }

Shared<Tween> AdvDutyTypePanel::Fade(float inAlpha, float inSeconds)
{
    return Tweens::Fade(GetGameObject().GetOrAddComponent<CanvasGroup>(), inAlpha, inSeconds);
}

}
