/*
 * Fills the event's quest top from two sources: the master settings, and the event record in the
 * server's reply. SetAssetLoad queues the pictures of the reward popup and the item view;
 * Initialize then writes the point texts and hands the same settings and record to the popup. The
 * item view keeps the player's choice, so the check before the start and the form field for the
 * request both go through it.
 */
#include "Scripts/Events/Hanabi/Earlier/HanabiQuestTop.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Earlier/EventTop/EventUseItemView.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Scenes/Events/QuestTop/EventRewardPopup.h"

namespace Morvek {

VIEW(HanabiQuestTop, m_eventRewardPopup, m_useItemView, m_openRewardPopupButton, m_pointPossessionText, m_pointText)

namespace {

auto settings() { return EventMasterTable::GetSettings<EventMasterTable::SettingsColumnForHanabi>(); }
SallyApi::REvent::RHanabi recordOf(const SallyApi::REvent& inEvent) { return inEvent.hanabi.value_or(); }

}

std::string HanabiQuestTop::orientationLink() const { return std::string(LinkParams::Events::Hanabi); }

void HanabiQuestTop::SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent)
{
    m_eventRewardPopup->SetAssetLoad(ioAssetList, settings(), recordOf(inEvent).possession_item);
    m_useItemView->SetAssetLoad(ioAssetList, inEvent.purchase_limit);
}

void HanabiQuestTop::Initialize(const Host& inHost)
{
    AbstractNowFieldQuestTop::Initialize(inHost);
    const auto event = settings();
    const int points = EventReward::Points(inHost.Event);
    // The last entry of the target list is the goal shown behind the slash. An empty list gives 0,
    // because back() on an empty vector is undefined. With targets 100, 500 and 1000 and 250
    // points, the text is built from 250 and 1000.
    const int target = event.target_points.empty() ? 0 : event.target_points.back();
    m_pointPossessionText->SetText(event.reward_view.counter);
    m_pointText->SetText(
        Format("{}/{}", points, Format(LocalizationKeys::EVENT::COMMON::COUNTER_ARTICLE_AMOUNT, target)));
    m_eventRewardPopup->Initialize(event, points, recordOf(inHost.Event));
    answer(m_openRewardPopupButton, [this] { m_eventRewardPopup->Open(); });
    m_useItemView->Initialize();
}

Task<bool> HanabiQuestTop::StartQuestVerify(CancellationToken inToken)
{
    return m_useItemView->StartQuestVerify(std::move(inToken));
}

void HanabiQuestTop::AddEventSallyParam(FormFields& ioFields) const
{
    // The id is read when the form is built, so StartQuestVerify has to be over by then if it can
    // change the choice.
    ioFields.emplace_back("item_id", std::to_string(m_useItemView->UseItemId));
}

}
