/*
 * Sends the party home from the result of a bean-throwing battle by way of the map's own setter,
 * so that beans are settled and shown as they are on the map.
 */
#include "Scripts/Events/Setsubun/ResultSetsubun.h"

#include "Scripts/Events/Setsubun/QuestMapSetsubunNew.h"
#include "Scripts/Scenes/QuestMap/QuestMapScene.h"
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapReward.h"

namespace Morvek {

ResultSetsubun::ResultSetsubun(Shared<ResultPopupArguments> inArguments, ResultHolder& inResultHolder)
    : ResultEvent(std::move(inArguments), inResultHolder),
      m_setsubunQuestMap(QuestMapScene::Setter<QuestMapSetsubunNew>())
{
}

ResultSetsubun::~ResultSetsubun() = default;

Task<> ResultSetsubun::HomeSallyProcess(CancellationToken inToken)
{
    m_reward->ClearRewardItemData();
    // A finished sortie needs no settling here. The item list is cleared before this check, so it
    // is emptied in both cases.
    if (m_arguments->Finish().is_finish)
        co_return;
    const CancellationSource linked {inToken, getCancellationTokenSourceOnDispose()};
    co_await m_setsubunQuestMap->SettleUp(linked.Token());
    co_await m_setsubunQuestMap->CommonRewardEffect(linked.Token());
}

}
