#include "Scripts/Scenes/QuestTop/QuestTopEventView.h"

#include "Scripts/Api/Repository/Records/Sorties/SallyEventSallyApi.h"
#include "Scripts/Common/PlayerState/PlayerData.h"
#include "Scripts/Common/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/Common/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/Common/Tutorial/Fox/MessageFoxManager.h"
#include "Scripts/Events/EventKind.h"
#include "Scripts/Events/QuestTop/AbstractQuestTopEvent.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"

namespace Morvek {

VIEW(QuestTopEventView, m_eventContentGO)

namespace {

std::string contentPath()
{
    return AssetPathUtil::GetAssetbundleEventMajorPath("EventContent", AssetPathUtil::TypeEnum::prefab);
}

}

bool QuestTopEventView::HasContent() { return AssetBundleManager::Instance()->AssetPathExists(contentPath()); }

void QuestTopEventView::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    ioAssetList.emplace_back(contentPath(), [this](Object* prefab) {
        m_eventQuestTop =
            Clone(dynamic_cast<GameObject&>(*prefab), m_eventContentGO.Get()).GetComponent<AbstractQuestTopEvent>();
    });
}

void QuestTopEventView::SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent)
{
    m_eventQuestTop->SetAssetLoad(ioAssetList, inEvent);
}

void QuestTopEventView::Initialize(const SallyApi::REvent& inEvent)
{
    constexpr int ON_OPENING = 1; // the situation
    answer(m_eventQuestTop->OnOpenPartyObservable(),
           [this] { m_onPressOpenPartySubject.Send(m_fieldItemData->FieldFatigue); });
    answer(m_eventQuestTop->OnResumeObservable(),
           [this] { m_onPressResumeSubject.Send(m_fieldItemData->FieldFatigue); });
    answer(m_eventQuestTop->OnSelectFieldObservable(),
           [this](const Shared<QuestTopEventFieldItemData>& field) { m_fieldItemData = field; });
    const bool isWelcomeDue = !inEvent.info.empty() && inEvent.info.front().situation == ON_OPENING;
    if (isWelcomeDue && m_eventQuestTop->HasWelcome())
        playGuide(inEvent.info.front(), DestroyToken()).Forget();
    if (inEvent.field.begin() != inEvent.field.end())
        PlayerData::Current().SetEventLayerId(inEvent.field.begin()->second.layer_num);
    m_eventQuestTop->Initialize(inEvent);
}

bool QuestTopEventView::IsEventTegataPopupMessage() const
{
    return m_eventQuestTop && EventConst::IsTegataEvent(EventMasterTable::GetEventQuestType());
}

std::vector<int> QuestTopEventView::GetResearchRestrictSwordIds(int inFieldId) const
{
    return m_eventQuestTop->GetRestrictSwordIds(inFieldId);
}

Task<> QuestTopEventView::playGuide(RInfoForGuide inInfo, CancellationToken inToken)
{
    co_await WaitUntil([this] { return m_eventContentGO->IsActive(); }, inToken);
    co_await MessageFoxManager::Instance()->PlayEventGuide(inInfo, inToken);
}

Task<bool> QuestTopEventView::StartQuestVerify(CancellationToken inToken)
{
    return m_eventQuestTop->StartQuestVerify(std::move(inToken));
}

Task<Shared<QuestMapArguments>> QuestTopEventView::StartQuest(int inPartyId, CancellationToken inToken)
{
    const int fieldId = m_fieldItemData->FieldId;
    FormFields fields {{"event_id", std::to_string(PlayerData::Current().EventId)},
                       {"event_field_id", std::to_string(fieldId)},
                       {"party_no", std::to_string(inPartyId + 1)}};
    m_eventQuestTop->AddEventSallyParam(fields);
    // The tab may have sent another field than the one whose row is chosen.
    const std::string sentField = std::ranges::find(fields, "event_field_id", &FormFields::value_type::first)->second;
    const SallyEventSallyApi reply =
        co_await SallyApiRepository::SallyEventSally(std::move(fields), fieldId, inPartyId, inToken);
    PlayerData::Current().SetEventFieldId(int(Strings::ToInteger(sentField).value_or(fieldId)));
    co_return EventKind::MakeArguments(fieldId, reply);
}

}
