#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Singleton/SingletonMonoBehaviour.h"
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapRewardBase.h"

namespace Morvek {

// Plays a presentation of rewards, of any kind and one at a time. It needs no map: another scene adds this component
// to an object of its own.
//     co_await QuestMapRewardManager::Instance()->PlayRewardEffect<QuestMapRewardNormalMap>(data, true, token);
class QuestMapRewardManager final : public SingletonMonoBehaviour<QuestMapRewardManager> {
    COMPONENT(QuestMapRewardManager, Component)
public:
    // An overlay that isn't destroyed stays as the kind has left it, until DestroyReward.
    template<std::derived_from<QuestMapRewardBase> T>
    Task<> PlayRewardEffect(Shared<QuestMapRewardBaseData> inData, bool inIsDestroy, CancellationToken inToken)
    {
        return play(&GetGameObject().AddComponent<T>(), std::move(inData), inIsDestroy, std::move(inToken));
    }
    void DestroyReward();

private:
    Task<> play(Ref<QuestMapRewardBase> inKind, Shared<QuestMapRewardBaseData> inData, bool inIsDestroy,
                CancellationToken inToken);

    std::string m_rewardGOName; // among the overlays below the fade
};

}
