/*
 * Fills the event's quest tab and asks, before a sortie, which item to take along.
 * StartQuestVerify keeps the answer in m_useItemId, and AddEventSallyParam writes that id into the
 * request's form fields, so the question has to be answered before the fields are gathered.
 */
#include "Scripts/Events/Hanabi/QuestTopEventHanabi.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Scenes/Events/QuestTop/EventItemContent.h"
#include "Scripts/Scenes/Events/QuestTop/EventPointItem.h"
#include "Scripts/Scenes/Events/QuestTop/EventReward.h"
#include "Scripts/Scenes/Events/QuestTop/StartQuestConfirmPopup.h"

namespace Morvek {

VIEW(QuestTopEventHanabi)

std::string QuestTopEventHanabi::orientationLink() const { return std::string(LinkParams::Events::Hanabi); }

void QuestTopEventHanabi::SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent)
{
    AbstractQuestTopFieldTab::SetAssetLoad(ioAssetList, inEvent);
    loadPointIcon(ioAssetList);
}

void QuestTopEventHanabi::Initialize(const SallyApi::REvent& inEvent)
{
    const auto settings = EventMasterTable::GetSettings<EventMasterTable::SettingsColumnForHanabi>();
    // The target shown is the last entry of target_points: with 100, 500 and 1000 it is 1000. An
    // empty list gives 0, because back() on an empty vector is undefined.
    m_pointItem->SetPoints(settings.point.name, EventReward::Points(inEvent),
                           settings.target_points.empty() ? 0 : settings.target_points.back(), m_pointItemSprite);
    m_pointItem->SetUnitText(settings.point.unit);
    AbstractQuestTopFieldTab::Initialize(inEvent);
}

Task<bool> QuestTopEventHanabi::StartQuestVerify(CancellationToken inToken)
{
    namespace Terms = LocalizationKeys::EVENT::COMMON;
    // The popup is given up when the caller cancels or when this tab is destroyed, whichever comes
    // first.
    const CancellationSource linked {inToken, DestroyToken()};
    const auto question = Make<StartQuestConfirmPopup::Arguments>(Terms::CONFIRM_FRONT_LINE, Terms::START_QUEST,
                                                                  EventItemContent::ItemsOfEvent(), true);
    question->WarningMessage = Terms::WARNING;
    const Ref<StartQuestConfirmPopup> popup = co_await PopupManager::Instance()->Create(
        PopupInfoConstants::Events::QuestTop::START_QUEST_CONFIRM_SINGLE, question, linked.Token());
    const std::optional<int> itemId = co_await popup->AnswerAsync(linked.Token());
    // No value means that the question was left unanswered: the earlier choice stays and the
    // result is false. An answer of 0 is still a value, so it is stored and the result is true.
    m_useItemId = itemId.value_or(m_useItemId);
    co_return itemId.has_value();
}

void QuestTopEventHanabi::AddEventSallyParam(FormFields& ioFields) const
{
    ioFields.emplace_back("item_id", std::to_string(m_useItemId));
}

}
