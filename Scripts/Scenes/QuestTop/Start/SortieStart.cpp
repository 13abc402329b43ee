#include "Scripts/Scenes/QuestTop/Start/SortieStart.h"

#include "Scripts/Api/Repository/Sorties/SallyApiRepository.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/SallyData.h"
#include "Scripts/Player/Tutorial.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Records/Sorties/SallyParallelPastApi.h"
#include "Scripts/Scenes/QuestMap/QuestMapArguments.h"
#include "Scripts/Scenes/QuestTop/Modes/QuestTopSallyModeController.h"
#include "Scripts/Scenes/QuestTop/QuestTopEventView.h"
#include "Scripts/Scenes/QuestTop/Start/SortieWarnings.h"
#include "Scripts/System/InputLock.h"

namespace Morvek {

namespace {

// True when the player has agreed to all of them.
Task<bool> startSallyPopup(std::vector<CommonPopupData> inWarnings, CancellationToken inToken)
{
    for (const CommonPopupData& warning : inWarnings) {
        if (!co_await CommonPopupManager::Instance()->Ask(warning, inToken))
            co_return false;
    }
    co_return true;
}

void openQuestMapWithParty(Shared<AbstractSallyData> inSallyData)
{
    inSallyData->CreatePartyForSally();
    SortieMarch::OpenQuestMap(Make<QuestMapArguments>(std::move(inSallyData)));
}

}

SortieStart::SortieStart(QuestTopSallyModeController& inModes, QuestTopEventView& inEventView)
    : m_modes(&inModes), m_eventView(&inEventView)
{
}

Task<> SortieStart::StartQuest(int inPartyId, CancellationToken inToken)
{
    m_march->PlaySe();
    const bool isParallelPast = m_modes->CurrentSallyMode() == SallyMode::ParallelPast;
    if (isParallelPast && !co_await m_modes->StartQuestVerify(inToken))
        co_return;
    if (!co_await startSallyPopup(GetSortieWarnings(inPartyId, nullptr), inToken))
        co_return m_modes->DropItemChoice();
    if (isParallelPast)
        co_await startParallelPastSallyProcess(inPartyId, inToken);
    else
        co_await startSallyProcess(inPartyId, inToken);
}

Task<> SortieStart::StartEventQuest(int inPartyId, CancellationToken inToken)
{
    m_march->PlaySe();
    if (!co_await m_eventView->StartQuestVerify(inToken))
        co_return;
    if (co_await startSallyPopup(GetSortieWarnings(inPartyId, EventMasterTable::GetData()), inToken))
        co_await startEventSallyProcess(inPartyId, inToken);
}

Task<> SortieStart::ResumeResearch(int inPartyId, CancellationToken inToken)
{
    const InputLock lock;
    SortieMarch::OpenQuestMap(co_await m_eventView->StartQuest(inPartyId, inToken));
}

Task<> SortieStart::startSallyProcess(int inPartyId, CancellationToken inToken)
{
    const InputLock lock;
    const int episodeId = m_modes->EpisodeId(), fieldId = m_modes->FieldId();
    if (Tutorial::IsCompletedTo(Tutorial::Step::Battle)) {
        co_await m_march->March(Untyped(SallyApiRepository::SallySally(episodeId, fieldId, inPartyId, inToken)), {},
                                inPartyId, inToken);
    } else {
        // The tutorial's sortie has no request that would store these.
        co_await m_march->March({}, {}, inPartyId, inToken);
        PlayerData& player = PlayerData::Current();
        player.SetQuestTopPartyNo(inPartyId + 1);
        player.SetNormalEpisodeAndFieldId(episodeId, fieldId);
        player.SetSallyType(SallyType::Normal);
    }
    openQuestMapWithParty(Make<NormalSallyData>());
}

Task<> SortieStart::startParallelPastSallyProcess(int inPartyId, CancellationToken inToken)
{
    const InputLock lock;
    const auto request = SallyApiRepository::SallyParallelPastSally(m_modes->EpisodeId(), m_modes->FieldId(), inPartyId,
                                                                    m_modes->UseSallyItemId(), inToken);
    co_await m_march->March(Untyped(request), {}, inPartyId, inToken);
    openQuestMapWithParty(Make<ParallelPastSallyData>());
}

Task<> SortieStart::startEventSallyProcess(int inPartyId, CancellationToken inToken)
{
    const InputLock lock;
    const Ref<AudioClip> voice = co_await m_eventView->LoadStartQuestVoice(inToken);
    const Task<Shared<QuestMapArguments>> request = m_eventView->StartQuest(inPartyId, inToken);
    co_await m_march->March(Untyped(request), voice, inPartyId, inToken);
    SortieMarch::OpenQuestMap(co_await request);
}

}
