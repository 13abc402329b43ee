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
    const auto setWaiting = [self = Ref(this)](bool isWaiting) {
        if (!self || !self->m_button)
            return;
        self->m_isWaiting = isWaiting;
        self->m_button->SetInteractable(isWaiting);
    };
    setWaiting(true);
    const Finally stop([&] { setWaiting(false); });
    co_await m_button->Clicked().Next(inToken);
}

// The tap that ends a count is followed by the next wait a frame later: the hint isn't to blink between them.
void ResultScreenButton::lateUpdate()
{
    const bool wasWaiting = std::exchange(m_wasWaiting, m_isWaiting);
    m_tapHintGO->SetActive(m_isWaiting || wasWaiting);
}

}
