/*
 * Takes a party from the start button to the quest map. A new sortie plays its sound, is verified
 * where the mode or the event asks for it, and puts the warnings to the player. Only then does a
 * private process lock input, send the request during the march and open the map, so a refusal
 * comes before anything is spent on the march. ResumeResearch goes straight to the request,
 * without sound, warnings or march.
 */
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

void openQuestMapWithParty(Shared<AbstractSallyData> inSallyData)
{
    // The party is made first, for the next line moves the data away.
    inSallyData->CreatePartyForSally();
    SortieMarch::OpenQuestMap(Make<QuestMapArguments>(std::move(inSallyData)));
}

}

SortieStart::SortieStart(QuestTopSallyModeController& inModes, QuestTopEventView& inEventView)
    : m_modes(&inModes), m_eventView(&inEventView)
{
}

Task<> SortieStart::StartQuest(PartyPlace inParty, CancellationToken inToken)
{
    m_march->PlaySe();
    const bool isParallelPast = m_modes->CurrentSallyMode() == SallyMode::ParallelPast;
    if (isParallelPast && !co_await m_modes->StartQuestVerify(inToken))
        co_return;
    // Without an event the warnings look at this one party alone. On a refusal the choice of item
    // is dropped, so that it does not linger until the next press.
    if (!co_await CommonPopupManager::Instance()->AskAll(GetSortieWarnings(inParty, nullptr), inToken))
        co_return m_modes->DropItemChoice();
    if (isParallelPast)
        co_await startParallelPastSallyProcess(inParty, inToken);
    else
        co_await startSallyProcess(inParty, inToken);
}

Task<> SortieStart::StartEventQuest(PartyPlace inParty, CancellationToken inToken)
{
    m_march->PlaySe();
    if (!co_await m_eventView->StartQuestVerify(inToken))
        co_return;
    if (co_await CommonPopupManager::Instance()->AskAll(GetSortieWarnings(inParty, EventMasterTable::GetData()),
                                                        inToken))
        co_await startEventSallyProcess(inParty, inToken);
}

Task<> SortieStart::ResumeResearch(PartyPlace inParty, CancellationToken inToken)
{
    // Held until this coroutine ends, so input stays locked while the reply is awaited.
    const InputLock lock;
    SortieMarch::OpenQuestMap(co_await m_eventView->StartQuest(inParty, inToken));
}

Task<> SortieStart::startSallyProcess(PartyPlace inParty, CancellationToken inToken)
{
    const InputLock lock;
    // Read before the wait, so that the request or the stored values keep to the map that was
    // chosen at the start.
    const int episodeId = m_modes->EpisodeId(), fieldId = m_modes->FieldId();
    if (Tutorial::IsCompletedTo(Tutorial::Step::Battle)) {
        co_await m_march->March(Untyped(SallyApiRepository::SallySally(episodeId, fieldId, inParty, inToken)), {},
                                inParty, inToken);
    } else {
        // The tutorial's sortie has no request that would store these.
        co_await m_march->March({}, {}, inParty, inToken);
        // Written after the march, so that a march that fails leaves the player's data alone.
        PlayerData& player = PlayerData::Current();
        player.SetQuestTopPartyNo(inParty.Number());
        player.SetNormalEpisodeAndFieldId(episodeId, fieldId);
        player.SetSallyType(SallyType::Normal);
    }
    openQuestMapWithParty(Make<NormalSallyData>());
}

Task<> SortieStart::startParallelPastSallyProcess(PartyPlace inParty, CancellationToken inToken)
{
    const InputLock lock;
    const auto request = SallyApiRepository::SallyParallelPastSally(m_modes->EpisodeId(), m_modes->FieldId(), inParty,
                                                                    m_modes->UseSallyItemId(), inToken);
    co_await m_march->March(Untyped(request), {}, inParty, inToken);
    openQuestMapWithParty(Make<ParallelPastSallyData>());
}

Task<> SortieStart::startEventSallyProcess(PartyPlace inParty, CancellationToken inToken)
{
    const InputLock lock;
    // Loaded before the request is made, so that a failed load ends this before StartQuest is
    // called.
    const Ref<AudioClip> voice = co_await m_eventView->LoadStartQuestVoice(inToken);
    const Task<Shared<QuestMapArguments>> request = m_eventView->StartQuest(inParty, inToken);
    co_await m_march->March(Untyped(request), voice, inParty, inToken);
    // March has already waited for this same task without its type; awaiting it again only yields
    // the arguments.
    SortieMarch::OpenQuestMap(co_await request);
}

}
