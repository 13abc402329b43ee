/*
 * Brings the running event's information panel and its own top into the earlier quest top and
 * links the two. The first load creates both objects, the second fetches what they ask for, and
 * Initialize then connects them, so this order must be kept. Afterwards the event's top reports
 * fields and layers, the panel redraws itself, and the selected field is remembered here. A sortie
 * combines that field with the current party and the values that the event's top adds, and the
 * reply becomes the arguments of the quest map.
 */
#include "Scripts/Earlier/QuestTop/Event/EventQuestTopController.h"

#include "Engine/Audio/AudioClip.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Common/Tutorial/Fox/MessageFoxManager.h"
#include "Scripts/Earlier/EventTop/AbstractEventQuestTop.h"
#include "Scripts/Earlier/QuestTop/Event/EventQuestTopCommonContent.h"
#include "Scripts/Earlier/QuestTop/Party/QuestTopPartyScrollController.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/SwordRecords/PartyBaseData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Records/Sorties/SallyEventSallyApi.h"
#include "Scripts/Scenes/Events/EventKind.h"
#include "Scripts/Scenes/Events/EventSortieForm.h"
#include "Scripts/Scenes/QuestMap/QuestMapChoice.h"
#include "Scripts/Scenes/QuestTop/Start/SortieMarch.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/History/MorvekHistoryManager.h"
#include "Scripts/System/InputLock.h"

namespace Morvek {

VIEW(EventQuestTopController)

namespace {

constexpr int ON_OPENING = 1; // the situation

// Used both to ask whether the event has a top and to load it, so the two cannot disagree.
std::string contentPath() { return AssetPathUtil::EventView("ContentPrefab"); }

}

bool EventQuestTopController::HasContent() { return AssetBundleManager::Instance()->AssetPathExists(contentPath()); }

// HasContent should have been true before this call, since the prefab of the event's top is
// requested here without another check. Both members stay unset until the load has run the
// callbacks.
void EventQuestTopController::SetAssetLoad(std::vector<Asset>& ioAssetList, GameObject& inRoot)
{
    m_rootEventQuestTopGO = &inRoot;
    const std::string panelPath = EventKind::Of(EventMasterTable::GetEventQuestType()).EarlierTopPanel();
    ioAssetList.emplace_back(panelPath, [this](GameObject& prefab) {
        m_eventQuestTopContent =
            ObjectUtil::InstantiatePrefabToObject<AbstractQuestTopContent>(prefab, *m_rootEventQuestTopGO);
    });
    ioAssetList.emplace_back(contentPath(), [this](GameObject& prefab) {
        m_eventQuestTop = ObjectUtil::InstantiatePrefabToObject<AbstractEventQuestTop>(prefab, *m_rootEventQuestTopGO);
    });
}

// Dereferences both objects, so the load that creates them must have ended.
void EventQuestTopController::SetAssetLoad2(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent)
{
    m_eventQuestTopContent->SetAssetLoad(ioAssetList);
    m_eventQuestTop->SetAssetLoad(ioAssetList, inEvent);
}

void EventQuestTopController::Initialize(const SallyApi::REvent& inEvent, QuestTopPartyScrollController& inParties)
{
    m_partyScrollController = &inParties;
    // The layer comes from the first entry of the field map. With an empty map the player's layer
    // stays as it was.
    if (!inEvent.field.IsEmpty())
        PlayerData::Current().SetEventLayerId(inEvent.field.First().second.layer_num);
    // The field of the last sortie may have belonged to another event.
    const int last = PlayerData::Current().SelectEventFieldId;
    // With a last field of 7 and an event that has fields 1 to 3, now_field is taken instead. If
    // that is 0, the result is field 1.
    m_selectFieldId = inEvent.field.Find(last) ? last : std::max(inEvent.now_field, 1);

    m_eventQuestTopContent->Initialize(m_selectFieldId, &inParties, inEvent);
    answer(m_eventQuestTopContent->BackButtonOnClickObservable(), [this] {
        // Going back only hides the root. The event's top and the panel live on and can be shown
        // again without a load.
        MorvekHistoryManager::ClearAction(); // the banner's, if that has led here
        m_rootEventQuestTopGO->SetActive(false);
    });
    // Runs beside the rest of Initialize, because it may wait long for the event's top to be
    // shown. The destroy token ends it with this component.
    if (!inEvent.info.empty() && inEvent.info.front().situation == ON_OPENING)
        playMessageFox(inEvent.info.front(), DestroyToken()).Forget();

    // These subscriptions come before the event's top is initialized, so that a field or layer it
    // announces while starting already reaches the panel.
    answer(m_eventQuestTop->OnUpdateFieldObservable(), [this](const AbstractEventQuestTop::Field& field) {
        m_selectFieldId = field.FieldId;
        m_eventQuestTopContent->UpdateFieldInfo(field.FieldId, field.LayerId);
    });
    answer(m_eventQuestTop->OnUpdateLayerIdObservable(), [this](int layer) {
        // Zero or a negative number names no layer and leaves the icons alone.
        if (layer > 0)
            m_eventQuestTopContent->UpdateLevelIconByEventLayerId(layer);
    });
    answer(m_eventQuestTop->OnResumeObservable(), &EventQuestTopController::resume);
    // The cast gives null if the panel is of another class than the common one.
    m_eventQuestTop->Initialize({inEvent, inParties, *m_rootEventQuestTopGO,
                                 dynamic_cast<EventQuestTopCommonContent*>(m_eventQuestTopContent.Get())});
}

Task<> EventQuestTopController::playMessageFox(RInfoForGuide inInfo, CancellationToken inToken)
{
    // The scene may open on the eras with the event hidden, so the guide waits until the root is
    // active.
    co_await WaitUntil([this] { return m_rootEventQuestTopGO->IsActive(); }, inToken);
    co_await MessageFoxManager::Instance()->PlayEventGuide(inInfo, inToken);
    m_eventQuestTop->ShowTips();
}

std::string EventQuestTopController::GetStartQuestVerifyMessage() const
{
    return m_eventQuestTop->StartQuestInjuryMessage();
}

Task<bool> EventQuestTopController::StartQuestVerify(CancellationToken inToken)
{
    return m_eventQuestTop->StartQuestVerify(std::move(inToken));
}

Task<Ref<AudioClip>> EventQuestTopController::LoadStartQuestVoice(CancellationToken inToken)
{
    const Shared<PartyBaseData> party = m_partyScrollController->GetCurrentFullPartyData();
    // The voice depends on the party's leader. If no sword is found for the leader's serial id, 0
    // is passed as the sword's id.
    const Shared<SwordBaseData> leader = m_partyScrollController->GetSwordBySerialId(party->LeaderSerialId());
    return m_eventQuestTop->LoadStartQuestVoice(leader ? leader->SwordId : 0, std::move(inToken));
}

Task<Shared<QuestMapArguments>> EventQuestTopController::StartQuest(CancellationToken inToken)
{
    // Copied before the request is awaited, so the arguments name the field that was sent even if
    // the selection changes meanwhile.
    const int fieldId = m_selectFieldId;
    FormFields form = EventSortieForm::Make(fieldId, m_partyScrollController->GetCurrentPartyId());
    // The event's own values must be in the form before it is moved into the request.
    m_eventQuestTop->AddEventSallyParam(form);
    const SallyEventSallyApi reply = co_await EventSortieForm::Send(std::move(form), inToken);
    co_return QuestMapChoice::FromEarlierTop(EventKind::MakeArguments(fieldId, reply));
}

// Sends the same request as a fresh sortie but without the questions or the march, and opens the
// map once the reply is there. The lock lives until the coroutine ends, so it also covers the
// wait.
Task<> EventQuestTopController::resume(CancellationToken inToken)
{
    const InputLock lock;
    SortieMarch::OpenQuestMap(co_await StartQuest(inToken));
}

}
