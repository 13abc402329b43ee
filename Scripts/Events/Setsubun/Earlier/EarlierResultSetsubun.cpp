/*
 * Shows what a battle of this event has brought, in lines and then, when the beans are settled, in
 * a summary. PlayReward adds the bean lines from the event data, then the reason for going home,
 * and only then plays them, since playLines reads the finished list. The summary waits until the
 * lines are over.
 */
#include "Scripts/Events/Setsubun/Earlier/EarlierResultSetsubun.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Events/Setsubun/SetsubunData.h"
#include "Scripts/Events/Setsubun/SetsubunResultContent.h"
#include "Scripts/MasterData/MasterTable/Swords/EquipMasterTable.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Scenes/QuestMap/Result/ResultHolder.h"
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapReward.h"
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapRewardManager.h"
#include "Scripts/System/Items/CommonItemManager.h"

namespace Morvek {

namespace {

namespace Terms = LocalizationKeys::EVENT::SETSUBUN;

constexpr int OGRES = 1001; // the soldiers whose short name stands for them

}

void EarlierResultSetsubun::addBeans(const std::string& inFrom, int inCount)
{
    // A source that gave nothing gets no line.
    if (inCount <= 0)
        return;
    const int beans = SetsubunData::BeanItemId();
    m_reward->AddRewardItemData(beans, ItemType::CONSUMABLES,
                                Format(Terms::ITEM_GET_FROM_VARIOUS, inFrom,
                                       CommonItemManager::GetItemName(beans, ItemType::CONSUMABLES), inCount));
}

// A victory leads here only through a forced return, so it is explained by the injury text; any
// defeat gets the text for a lost battle.
void EarlierResultSetsubun::addReasonForHome()
{
    m_reward->AddRewardItemData(0, 0, isWin() ? injuryText() : Terms::BATTLE_LOST_BACK_HOME.Text());
}

Task<> EarlierResultSetsubun::PlayReward(CancellationToken inToken)
{
    const CancellationSource linked {inToken, getCancellationTokenSourceOnDispose()};
    const auto& data = dynamic_cast<const SetsubunData&>(*m_arguments->EventData);
    const bool isSentHome = !isWin() || IsNeedToForceReturnToHome();
    const bool isOver = isSentHome || IsFinish();
    addBeans(std::string(EquipMasterTable::GetData(OGRES)->ShortName), data.GetBeanPoint);
    addBeans(Terms::BOSS_REWARD_TITLE_SETSUBUN, data.GetBossBeanPoint);
    if (isSentHome)
        addReasonForHome();

    // Being sent home outranks finishing: a won last battle that still forces a return plays as
    // Lose, not Subjugate. The beans are settled only if the sortie is over and the data says
    // there are some.
    const bool isSettled = isOver && data.IsGetBeanPoint();
    co_await playLines(isSentHome       ? Ending::Lose
                           : IsFinish() ? Ending::Subjugate
                                        : Ending::None,
                       isSettled, linked.Token());
    if (isSettled)
        co_await SetsubunResultContent::Play(data.GetEquipBeanPoint, data.GetBossBeanPoint, linked.Token());
}

Task<> EarlierResultSetsubun::playLines(Ending inEnding, bool inIsSettled, CancellationToken inToken)
{
    const std::vector<QuestMapRewardItemData>& lines = m_reward->QuestMapRewardItemDataList;
    // With Ending::None an empty list has nothing to play. Lose and Subjugate are played even
    // without lines.
    if (lines.empty() && inEnding == Ending::None)
        return {};
    return QuestMapRewardManager::Instance()->PlayRewardEffect<SetsubunQuestMapReward>(
        Make<SetsubunQuestMapRewardData>(lines, inEnding, inIsSettled), !inIsSettled, std::move(inToken));
}

}
