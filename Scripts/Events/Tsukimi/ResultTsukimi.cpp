/*
 * Decides what is told after a battle and plays it. PlayReward first lets the found rabbit replace
 * the reward entries, or else adds the reason for going home, and then hands the entries to
 * TsukimiQuestMapReward. The entries lie in m_reward, and what is known of the rabbit comes from
 * the sortie's TsukimiData.
 */
#include "Scripts/Events/Tsukimi/ResultTsukimi.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Events/Tsukimi/TsukimiData.h"
#include "Scripts/Events/Tsukimi/TsukimiQuestMapReward.h"
#include "Scripts/Scenes/QuestMap/Result/Panels/ResultExperience.h"
#include "Scripts/Scenes/QuestMap/Result/ResultHolder.h"
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapRewardManager.h"
#include "Scripts/System/Items/CommonItemManager.h"

namespace Morvek {

namespace COMMON = LocalizationKeys::EVENT::COMMON;
namespace TSUKIMI = LocalizationKeys::EVENT::TSUKIMI;

// The data is read from m_arguments because inArguments has been moved from by then. Event data of
// another type makes the cast throw.
ResultTsukimi::ResultTsukimi(Shared<ResultPopupArguments> inArguments, ResultHolder& inResultHolder)
    : ResultEvent(std::move(inArguments), inResultHolder), m_data(&dynamic_cast<TsukimiData&>(*m_arguments->EventData))
{
}

ResultTsukimi::~ResultTsukimi() = default;

std::optional<std::string> ResultTsukimi::orientationLink() const { return std::string(LinkParams::Events::Tsukimi); }

std::string ResultTsukimi::GetDropRewardText() const { return COMMON::ITEM_GET; }

// The rabbit gives back what it has taken, and the dumplings of the last battle count with it if that was won.
void ResultTsukimi::addMoonState()
{
    // Counting starts at 0 each time, so a lost battle adds nothing. With 30 dumplings from the
    // rabbit and drops of 5 and 3, a victory tells of 38.
    m_data->StoreBossReward = 0;
    if (isWin()) {
        for (const ControllerSally::RReward& drop : m_arguments->Result().Drops())
            m_data->StoreBossReward += drop.item_num;
    }
    m_reward->ClearRewardItemData();
    m_reward->AddRewardItemData(m_data->ItemId, m_data->ItemType,
                                Format(TSUKIMI::ITEM_GET_TELOP_FORMAT,
                                       CommonItemManager::GetItemName(m_data->ItemId, m_data->ItemType),
                                       m_data->DangoPoints + m_data->StoreBossReward));
}

void ResultTsukimi::addReturnState()
{
    // There is no item here, so its number and type are 0 and the text stands alone.
    m_reward->AddRewardItemData(0, 0, isWin() ? injuryText() : TSUKIMI::BATTLE_LOST_BACK_HOME.Text());
}

Task<> ResultTsukimi::PlayReward(CancellationToken inToken)
{
    const CancellationSource linked {inToken, getCancellationTokenSourceOnDispose()};
    // The rabbit comes first: if it is found, neither a defeat nor a forced return adds its own
    // text.
    if (m_data->FoundRabbit)
        addMoonState();
    else if (!isWin() || IsNeedToForceReturnToHome())
        addReturnState();
    // After a victory without entries and without a reason to turn back, nothing is played.
    if (m_reward->QuestMapRewardItemDataList.empty())
        co_return;
    co_await QuestMapRewardManager::Instance()->PlayRewardEffect<TsukimiQuestMapReward>(
        Make<TsukimiQuestMapRewardData>(m_reward->QuestMapRewardItemDataList, isWin() && IsFinish(),
                                        m_data->FoundRabbit),
        !m_data->FoundRabbit, linked.Token());
}

std::string ResultTsukimi::DestroyRewardReturningToMap() const { return TsukimiQuestMapReward::StaticType().name; }

}
