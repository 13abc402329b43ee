#include "Scripts/Scenes/QuestTop/Start/QuestTopPartyManager.h"

#include "Engine/UI/Image.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/Menu/MorvekHeader.h"
#include "Scripts/Common/Party/Pages/ViewpagerParty.h"
#include "Scripts/Common/Party/PartyWarningPopup.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Player/SwordRecords/PartyBaseData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/System/History/MorvekHistoryManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/Buttons/StartButtonWithWarningIcon.h"
#include "Scripts/Widgets/Colors/ColorManager.h"
#include "Scripts/Widgets/StatusCells/QuestStatus.h"

namespace Morvek {

VIEW(QuestTopPartyManager, m_startButtonWithWarningIcon, m_questStatusFatigue, m_questStatusExp,
     m_changeColorBackgroundArray)

std::string QuestTopPartyManager::OrientationLinkOf(SallyMode inMode)
{
    return inMode == SallyMode::Past ? LinkParams::QuestTop::Info : LinkParams::QuestTop::ParallelPast;
}

Task<> QuestTopPartyManager::InitializeParty(PartyPlace inStartParty, CancellationToken inToken)
{
    co_await AbstractParty::InitializeParty(inStartParty, inToken);
    m_viewpagerParty->CurrentPartyIdObservable().Subscribe(*this, [this](PartyPlace) {
        if (!MorvekSceneManager::Instance()->IsBlackScreen() && m_viewpagerParty->IsActiveAndEnabled())
            updateWarningStatus();
    });
    answer(m_startButtonWithWarningIcon->OnStartButtonObservable(), &QuestTopPartyManager::pressStart);
}

void QuestTopPartyManager::OpenParty(int inFatigue, int inExpRate, EventRules inEventRules)
{
    m_eventRules = std::move(inEventRules);
    m_questStatusFatigue->SetValue(-inFatigue);
    m_questStatusFatigue->SetColor(-inFatigue, 0);
    if (m_sallyMode == SallyMode::ParallelPast)
        SetExpRate(inExpRate);
    MorvekHistoryManager::PushAction([self = Ref(this)] { self->m_onPressReturnButtonSubject.Send(); });
    updateStatus();
    m_header->SetSimpleText(LocalizationKeys::COMMON::PARTY::TITLE_SELECT_PARTY);
}

void QuestTopPartyManager::SetExpRate(int inPercent)
{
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

PartyHelper::PartyStatusResult QuestTopPartyManager::checkParty() const
{
    return {m_swordPartyData->GetParty(m_currentPartyId).PartyStatus,
            m_swordPartyData->GetSwordsInPartyByPartyId(m_currentPartyId, false),
            m_eventRules.restrictSwordIdList,
            m_eventRules.isEvent,
            m_eventRules.nowField,
            PartyHelper::Outing::Sortie};
}

void QuestTopPartyManager::updateWarningStatus()
{
    using enum StartButtonWithWarningIcon::ButtonStatus;
    const PartyHelper::PartyStatusResult result = checkParty();
    if (result.IsPartySally())
        m_startButtonWithWarningIcon->SetStartButtonWithWarningIcon(Enable, MorvekColorButtonEnum::QuestTop);
    else if (!result.StatusResultTextList.empty())
        m_startButtonWithWarningIcon->SetStartButtonWithWarningIcon(GrayOutAndWarning, MorvekColorButtonEnum::GrayOut);
    else
        m_startButtonWithWarningIcon->SetStartButtonWithWarningIcon(Disable, MorvekColorButtonEnum::QuestTop);
    m_viewpagerParty->SetWarningIconActive(&result, true);
}

Task<> QuestTopPartyManager::pressStart(CancellationToken inToken)
{
    const PartyHelper::PartyStatusResult result = checkParty();
    if (result.IsPartySally()) { // the sortie's clappers are the sound of this press
        m_onPressStartQuestPartyIdObservable.Send(m_currentPartyId);
        co_return;
    }
    MorvekSoundManager::PlaySelectionSe();
    if (!result.StatusResultTextList.empty())
        co_await PopupManager::Instance()->Create(PopupInfoConstants::Scene::PARTY_WARNING,
                                                  Make<PartyWarningPopupArguments>(result.StatusResultTextList),
                                                  inToken);
}

}
