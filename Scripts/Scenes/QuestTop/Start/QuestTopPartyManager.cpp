/*
 * Fills the party editor with what a sortie costs and gains. ChangeSallyMode keeps the mode, shows
 * or hides the rate of experience and tints the backgrounds. OpenParty reads that mode, so a
 * change of mode has to come before the opening. The costs are set before the base class opens the
 * panel.
 */
#include "Scripts/Scenes/QuestTop/Start/QuestTopPartyManager.h"

#include "Engine/UI/Image.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/Colors/ColorManager.h"
#include "Scripts/Widgets/StatusCells/QuestStatus.h"

namespace Morvek {

VIEW(QuestTopPartyManager, m_questStatusFatigue, m_questStatusExp, m_changeColorBackgroundArray)

std::string QuestTopPartyManager::OrientationLinkOf(SallyMode inMode)
{
    return inMode == SallyMode::Past ? LinkParams::QuestTop::Info : LinkParams::QuestTop::ParallelPast;
}

void QuestTopPartyManager::OpenParty(int inFatigue, int inExpRate, EventRules inEventRules)
{
    m_eventRules = std::move(inEventRules);
    m_questStatusFatigue->SetValue(-inFatigue);
    m_questStatusFatigue->SetColor(-inFatigue, 0);
    // The rate's cell is hidden outside the parallel past, so there it is left as it was.
    if (m_sallyMode == SallyMode::ParallelPast)
        SetExpRate(inExpRate);
    AbstractOutingParty::OpenParty();
}

void QuestTopPartyManager::SetExpRate(int inPercent)
{
    // The cast comes before the division, so that the fraction is kept: 150 becomes 1.5.
    const float rate = float(inPercent) / 100;
    m_questStatusExp->SetVallue(rate);
    m_questStatusExp->SetColor(rate, 1);
}

void QuestTopPartyManager::ChangeSallyMode(SallyMode inMode)
{
    m_sallyMode = inMode;
    m_questStatusExp->GetGameObject().SetActive(inMode == SallyMode::ParallelPast);
    const Color color = ColorManager::Instance()->GetBackgroundColor(
        inMode == SallyMode::Past ? MorvekColorBackgroundEnum::Scene : MorvekColorBackgroundEnum::ParallelPast);
    for (const Ref<Image>& background : m_changeColorBackgroundArray)
        background->SetColor(color);
}

// The button is silent, for the sortie's clappers are the sound of a party that can go.
void QuestTopPartyManager::refuse(std::vector<std::string> inReasons)
{
    MorvekSoundManager::PlaySelectionSe();
    AbstractOutingParty::refuse(std::move(inReasons));
}

}
