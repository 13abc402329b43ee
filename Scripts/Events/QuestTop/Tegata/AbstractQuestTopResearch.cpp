/*
 * Prepares a survey's tab on top of the general tegata tab: it adds the point item's picture to
 * the load list, then shows the points held, the next reward and the fitting party button. The id,
 * name and unit of the points come from the event's settings, the amount from the event record.
 * Subclasses can override GetResearchSettings, and both Initialize and GetRestrictSwordIds follow
 * it.
 */
#include "Scripts/Events/QuestTop/Tegata/AbstractQuestTopResearch.h"

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Common/Localization/LocalizationKeys.h"
#include "Scripts/Common/PlayerState/PlayerData.h"
#include "Scripts/Common/PlayerState/Swords/SwordPartyData.h"
#include "Scripts/Common/System/AssetBundleManager/Asset.h"
#include "Scripts/Common/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/Events/QuestTop/EventNextReward.h"
#include "Scripts/Events/QuestTop/EventPointItem.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"

namespace Morvek {

VIEW(AbstractQuestTopResearch, m_nextRewardBubble)

void AbstractQuestTopResearch::SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent)
{
    AbstractQuestTopEventTegata::SetAssetLoad(ioAssetList, inEvent);
    ioAssetList.emplace_back(
        AssetPathUtil::GetAssetbundleMajorEventCommonPath("TextureSprite/PointItem", AssetPathUtil::TypeEnum::png),
        m_pointItemSprite);
}

void AbstractQuestTopResearch::Initialize(const SallyApi::REvent& inEvent)
{
    const EventSettings::PointParam counter = GetResearchSettings().point;
    // The record may have no entry for this counter. The pointer is then null, and both the
    // display and the reward bubble count from 0.
    const int* const points = inEvent.point.Find(counter.id);
    m_pointItem->SetPoints(counter.name, points ? *points : 0, m_pointItemSprite);
    m_pointItem->SetUnitText(counter.unit);
    m_nextRewardBubble->SetFromEventPoints(points ? *points : 0, counter.id, counter.unit, true, {});
    AbstractQuestTopEventTegata::Initialize(inEvent);
    // One party on a quest is enough. The two buttons get opposite states, so exactly one of them
    // is switched on.
    const bool isOut = std::ranges::any_of(PlayerData::Current().SwordPartyData->PartyList,
                                           [](const auto& party) { return party->CheckIsPartyStatusQuest(); });
    m_openPartyButton->GetGameObject().SetActive(!isOut);
    m_resumeButton->GetGameObject().SetActive(isOut);
}

std::string AbstractQuestTopResearch::tegataName() const { return LocalizationKeys::RESEARCH::COMMON::DICE_NAME; }

EventSettings::SettingsColumnForResearchBase AbstractQuestTopResearch::GetResearchSettings() const
{
    return EventMasterTable::GetSettings<EventSettings::SettingsColumnForResearchBase>();
}

std::vector<int> AbstractQuestTopResearch::GetRestrictSwordIds(int inFieldId) const
{
    // The settings are kept in a local because the pointer found below leads into them; it would
    // dangle if they were a temporary. The list is copied on return, and a field without an entry
    // gives an empty one.
    const EventSettings::SettingsColumnForResearchBase settings = GetResearchSettings();
    const std::vector<int>* const swordIds = settings.restrict_sword_ids.Find(inFieldId);
    return swordIds ? *swordIds : std::vector<int>();
}

}
