/*
 * Readies a field tab and passes its input on. SetAssetLoad lists what must be loaded, and
 * Initialize then fills the widgets and connects them. Choosing a field, opening the parties and
 * resuming leave through the base's subjects, while the rewards button opens its popup directly.
 * The useful items are read again whenever consumables arrive. Showing points is left to derived
 * tabs, which call loadPointIcon while loading and showPoints afterwards.
 */
#include "Scripts/Scenes/Events/QuestTop/AbstractQuestTopFieldTab.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Common/WebView/MorvekOrientationButton.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/MorvekEvents.h"
#include "Scripts/Scenes/Events/QuestTop/EventItemContent.h"
#include "Scripts/Scenes/Events/QuestTop/EventPointItem.h"
#include "Scripts/Scenes/Events/QuestTop/EventReward.h"
#include "Scripts/Scenes/Events/QuestTop/EventRewardListModel.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/Widgets/StatusCells/DestroySwordIcon.h"

namespace Morvek {

VIEW(AbstractQuestTopFieldTab, m_field, m_pointItem, m_usefulTool, m_openPartyButton, m_resumeButton,
     m_orientationButton, m_destroySwordIcon, m_durationText, m_rewardButton)

void AbstractQuestTopFieldTab::SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent)
{
    m_field->SetAssetLoad(ioAssetList, inEvent);
    if (m_usefulTool)
        EventItemContent::SetAssetLoad(ioAssetList, usefulItems());
}

std::vector<int> AbstractQuestTopFieldTab::usefulItems() const { return EventItemContent::ItemsOfEvent(); }

std::string AbstractQuestTopFieldTab::pointIconPath()
{
    return AssetPathUtil::GetAssetbundleMajorEventCommonPath("TextureSprite/PointItem", AssetPathUtil::TypeEnum::png);
}

void AbstractQuestTopFieldTab::loadPointIcon(std::vector<Asset>& ioAssetList, std::string inPath)
{
    // The sprite member goes with the path, and showPoints later reads the icon from that same
    // member.
    ioAssetList.emplace_back(std::move(inPath), m_pointItemSprite);
}

void AbstractQuestTopFieldTab::showPoints(const SallyApi::REvent& inEvent)
{
    // For tabs whose view has m_pointItem only: it is optional there, but needed here.
    const auto point = EventMasterTable::GetSettings<EventSettings::AbstractSettingsColumnForPointEvent>().point;
    m_pointItem->SetPoints(point.name, EventReward::Points(inEvent), m_pointItemSprite);
    m_pointItem->SetUnitText(point.unit);
}

void AbstractQuestTopFieldTab::showUsefulItems()
{
    if (m_usefulTool)
        m_usefulTool->Initialize(usefulItems());
}

void AbstractQuestTopFieldTab::Initialize(const SallyApi::REvent& inEvent)
{
    // Without a row for the event, the duration and the icon stay as the view has them.
    if (const EventMaster* const event = EventMasterTable::GetData()) {
        m_durationText->SetText(event->Duration);
        m_destroySwordIcon->SetAvailable(event->DeathFlag != 0);
    }
    m_orientationButton->SetLink(orientationLink());
    // Connected before the field is initialized, so a choice sent during that call is passed on
    // too.
    answer(m_field->OnSelectFieldObservable(), [this](const Field& field) { m_onSelectFieldSubject.Send(field); });
    m_field->Initialize(inEvent);
    showUsefulItems();

    // Not in awake: items may be received before the tab is first shown.
    answer(MorvekEvents::OnItemReceivedObservable(), [this](int itemTypeFlags) {
        // The argument is a set of bits, as one receipt may bring several kinds; without
        // consumables the counts stay as they are.
        if ((itemTypeFlags & ItemTypeFlag::Consumables) != 0)
            showUsefulItems();
    });
    answer(m_openPartyButton, [this] { m_onOpenPartySubject.Send(); });
    if (m_resumeButton)
        answer(m_resumeButton, [this] { m_onResumeSubject.Send(); });
    if (m_rewardButton) {
        // The event is captured by value, because the button may be pressed long after the
        // caller's reference has ended.
        answer(m_rewardButton, [event = inEvent](CancellationToken token) {
            return EventRewardListModel::OpenRewardListPopup(event, token);
        });
    }
}

}
