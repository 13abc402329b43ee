/*
 * Hosts the event's own content inside the quest top and passes its presses on. The first
 * SetAssetLoad lists the prefab whose loading creates m_eventQuestTop; the second one and
 * Initialize use that object, so the first list has to be loaded before them. The map selected in
 * the content is kept in m_fieldItemData, which the presses and StartQuest read.
 */
#include "Scripts/Scenes/QuestTop/QuestTopEventView.h"

#include "Engine/Animation/Tween.h"
#include "Scripts/Common/Tutorial/Fox/MessageFoxManager.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Records/Sorties/SallyEventSallyApi.h"
#include "Scripts/Scenes/Events/EventKind.h"
#include "Scripts/Scenes/Events/EventSortieForm.h"
#include "Scripts/Scenes/Events/QuestTop/AbstractQuestTopEvent.h"
#include "Scripts/Scenes/QuestMap/QuestMapChoice.h"
#include "Scripts/System/AssetBundleManager/OptionalAsset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

VIEW(QuestTopEventView, m_eventContentGO, m_mapRoom, m_ground)

namespace {

std::string contentPath() { return AssetPathUtil::EventView("EventContent"); }

}

// Asks for the same path that SetAssetLoad loads, so the answer holds for that prefab.
bool QuestTopEventView::HasContent() { return AssetBundleManager::Instance()->AssetPathExists(contentPath()); }

void QuestTopEventView::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    ioAssetList.emplace_back(contentPath(), [this](GameObject& prefab) {
        m_eventQuestTop = Clone(prefab, m_eventContentGO.Get()).GetComponent<AbstractQuestTopEvent>();
    });
    // The ground picture is optional; without it the sprite isn't set here, and ShowGround checks
    // for that.
    AddIfExists(ioAssetList,
                Asset(AssetPathUtil::GetAssetbundleEventMajorPath("Ground", AssetPathUtil::TypeEnum::png),
                      [this](Sprite* picture) { m_ground->SetSprite(picture); }));
}

void QuestTopEventView::SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent)
{
    m_eventQuestTop->SetAssetLoad(ioAssetList, inEvent);
}

void QuestTopEventView::Initialize(const SallyApi::REvent& inEvent)
{
    constexpr int ON_OPENING = 1; // the situation
    // The field is read at the press, not when this is wired, so a map must have been selected by
    // then.
    answer(m_eventQuestTop->OnOpenPartyObservable(),
           [this] { m_onPressOpenPartySubject.Send(m_fieldItemData->FieldFatigue); });
    answer(m_eventQuestTop->OnResumeObservable(),
           [this] { m_onPressResumeSubject.Send(m_fieldItemData->FieldFatigue); });
    // Subscribed before the content's Initialize below, so a map that it selects while starting up
    // is not missed.
    answer(m_eventQuestTop->OnSelectFieldObservable(),
           [this](const Shared<QuestTopEventFieldItemData>& field) { m_fieldItemData = field; });
    // The check for an empty list comes first, since front() needs an entry.
    const bool isWelcomeDue = !inEvent.info.empty() && inEvent.info.front().situation == ON_OPENING;
    if (isWelcomeDue && m_eventQuestTop->HasWelcome())
        playGuide(inEvent.info.front(), DestroyToken()).Forget();
    // Takes the layer from the first field alone, and before the content is initialized; with no
    // fields the player's layer id stays as it was.
    if (!inEvent.field.IsEmpty())
        PlayerData::Current().SetEventLayerId(inEvent.field.First().second.layer_num);
    m_eventQuestTop->Initialize(inEvent);
}

void QuestTopEventView::ShowGround(bool inIsShown, float inSeconds)
{
    if (!m_ground->GetSprite())
        return;
    // The room is on during both fades, since it can be seen through the ground until that is
    // opaque. Only a finished fade to 1 turns it off.
    m_mapRoom->SetEnabled(true);
    // Ends a fade that is still running, so that two don't pull at the same picture.
    Tweens::Kill(*m_ground);
    Tweens::Fade(*m_ground, inIsShown ? 1 : 0, inSeconds)->OnComplete([room = m_mapRoom, inIsShown] {
        room->SetEnabled(!inIsShown); // what is covered needn't be drawn
    });
}

bool QuestTopEventView::IsEventTegataPopupMessage() const
{
    // False as well while the content hasn't been created yet.
    return m_eventQuestTop && EventConst::IsTegataEvent(EventMasterTable::GetEventQuestType());
}

std::vector<int> QuestTopEventView::GetResearchRestrictSwordIds(int inFieldId) const
{
    return m_eventQuestTop->GetRestrictSwordIds(inFieldId);
}

Task<> QuestTopEventView::playGuide(RInfoForGuide inInfo, CancellationToken inToken)
{
    // Initialize starts the guide without waiting for it, so the guide itself holds back until the
    // content is active. The token ends the wait if the view is destroyed first.
    co_await WaitUntil([this] { return m_eventContentGO->IsActive(); }, inToken);
    co_await MessageFoxManager::Instance()->PlayEventGuide(inInfo, inToken);
}

Task<bool> QuestTopEventView::StartQuestVerify(CancellationToken inToken)
{
    return m_eventQuestTop->StartQuestVerify(std::move(inToken));
}

Task<Shared<QuestMapArguments>> QuestTopEventView::StartQuest(PartyPlace inParty, CancellationToken inToken)
{
    // Read once before the wait: a selection made while the request is under way replaces
    // m_fieldItemData, but the request and the map's arguments must name the same field.
    const int fieldId = m_fieldItemData->FieldId;
    FormFields form = EventSortieForm::Make(fieldId, inParty);
    // The content adds its own parameters to the common form, which has to happen before the form
    // is moved into Send.
    m_eventQuestTop->AddEventSallyParam(form);
    const SallyEventSallyApi reply = co_await EventSortieForm::Send(std::move(form), inToken);
    co_return QuestMapChoice::FromTop(EventKind::MakeArguments(fieldId, reply));
}

}
