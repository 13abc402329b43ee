/*
 * Sets up the tab of a survey: its points, the bubble for the next reward, the field choice and
 * passes of the base tabs, and the button that fits the state of the parties. Initialize also
 * keeps the server's sword restriction, which GetRestrictSwordIds prefers to the one in the
 * settings.
 */
#include "Scripts/Scenes/Events/QuestTop/Tegata/AbstractQuestTopResearch.h"

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Scenes/Events/QuestTop/EventNextReward.h"
#include "Scripts/Scenes/Events/QuestTop/EventReward.h"
#include "Scripts/System/AssetBundleManager/Asset.h"

namespace Morvek {

VIEW(AbstractQuestTopResearch, m_nextRewardBubble)

static EventSettings::SettingsColumnForResearchBase settings()
{
    return EventMasterTable::GetSettings<EventSettings::SettingsColumnForResearchBase>();
}

void AbstractQuestTopResearch::SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent)
{
    AbstractQuestTopEventTegata::SetAssetLoad(ioAssetList, inEvent);
    loadPointIcon(ioAssetList);
}

void AbstractQuestTopResearch::Initialize(const SallyApi::REvent& inEvent)
{
    const EventSettings::PointParam counter = settings().point;
    // Kept before the base's Initialize, so that a call to GetRestrictSwordIds during it already
    // finds this event's list.
    m_restrictSwordIds = inEvent.restrict_sword;
    showPoints(inEvent);
    m_nextRewardBubble->SetFromEventPoints(EventReward::Points(inEvent), counter.id, counter.unit, true, {});
    AbstractQuestTopEventTegata::Initialize(inEvent);
    const bool isOut = std::ranges::any_of(PlayerData::Current().SwordPartyData->PartyList,
                                           [](const auto& party) { return party->CheckIsPartyStatusQuest(); });
    // The two buttons exclude each other: a single party out on a quest is enough to offer
    // resuming in place of opening the party.
    m_openPartyButton->GetGameObject().SetActive(!isOut);
    m_resumeButton->GetGameObject().SetActive(isOut);
}

std::vector<int> AbstractQuestTopResearch::GetRestrictSwordIds(int inFieldId) const
{
    // An empty list from the server still counts as its answer; only when it sent none do the
    // settings decide, field by field.
    if (m_restrictSwordIds)
        return *m_restrictSwordIds;
    return settings().restrict_sword_ids.GetOr(inFieldId);
}

std::string AbstractQuestTopResearch::tegataName() const { return LocalizationKeys::RESEARCH::COMMON::DICE_NAME; }

}
