#include "Scripts/Scenes/QuestMap/Result/ResultHolder.h"

#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Scenes/QuestMap/Result/Panels/ResultBattle.h"
#include "Scripts/Scenes/QuestMap/Result/Panels/ResultExperience.h"

namespace Morvek {

VIEW(ResultScreenButton, m_button, m_tapHintGO)
VIEW(ResultHolder, BattlePlayer, BattleEnemy, Experience, ScreenButton, MainCanvasGroup, TopContentRootGO,
     DorvanContentGO)

Task<> ResultScreenButton::WaitForClick(CancellationToken inToken)
{
    setWaiting(true);
    const Finally stop([self = Ref(this)] {
        if (self && self->m_button && self->m_tapHintGO)
            self->setWaiting(false);
    });
    co_await m_button->Clicked().Next(inToken);
}

void ResultScreenButton::setWaiting(bool inIsWaiting)
{
    m_button->SetInteractable(inIsWaiting);
    m_tapHintGO->SetActive(inIsWaiting);
}

}
