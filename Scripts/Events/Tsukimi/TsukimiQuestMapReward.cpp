/*
 * Shows the reward screen after a battle: grass, the rabbit if it was found, the reward texts, and
 * then either the closing title or a fade to the next screen. SetAssetLoad must run first, with
 * the reward data already set, because the layers that PlayRewardEffect fades in are created as
 * their assets arrive. Both go by the same two flags in the data, so what is played has also been
 * loaded.
 */
#include "Scripts/Events/Tsukimi/TsukimiQuestMapReward.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Audio/AudioClip.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/AssetBundleManager/Paths/BattleAssetData.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(TsukimiQuestMapReward)

namespace {

constexpr float GRASS_SECONDS = 0.15f, RABBIT_SECONDS = 1.2f, SCREEN_FADE_SECONDS = 0.1f;

}

const TsukimiQuestMapRewardData& TsukimiQuestMapReward::data() const
{
    // The data must be a TsukimiQuestMapRewardData; the cast throws for another kind.
    return dynamic_cast<TsukimiQuestMapRewardData&>(*m_rewardData);
}

void TsukimiQuestMapReward::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    using Titles = AssetData::Battle::QuestReward;
    ioAssetList.emplace_back(AssetPathUtil::GetSEWavPath(Titles::CLEAR_SE_PATH), m_clearSE);
    ioAssetList.emplace_back(
        AssetPathUtil::GetAssetbundleEventMajorPath("Result/bg_reward", AssetPathUtil::TypeEnum::png),
        [this](Sprite* sprite) { m_rewardView->BgImage->SetSprite(sprite); });
    if (data().IsSurveyComplete)
        setTitleAssetLoad(ioAssetList, Titles::SURVEY_DONE_PATH);

    // The callback runs after addLayer has returned and still writes to outLayer. Only a member of
    // this object may be passed, never a local variable. The layer becomes a child of the
    // background image.
    const auto addLayer = [&](const char* name, Ref<CanvasGroup>& outLayer) {
        ioAssetList.emplace_back(AssetPathUtil::EventView(name), [this, &outLayer](GameObject& prefab) {
            outLayer =
                ObjectUtil::InstantiatePrefabToObject<CanvasGroup>(prefab, m_rewardView->BgImage->GetGameObject());
        });
    };
    if (data().HasRabbit)
        addLayer("Result/RabbitContent", m_rabbitContent);
    addLayer("Result/GrassContent", m_grassContent);
}

Task<> TsukimiQuestMapReward::PlayRewardEffect(Shared<QuestMapRewardBaseData> inData, CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    // This fade isn't awaited, so the grass appears while the background comes in. The rabbit's
    // fade below is awaited, and the texts begin after it.
    Tweens::Fade(*m_grassContent, 1, GRASS_SECONDS)->SetEase(Ease::OutCubic);
    co_await startBgIn(true, linked.Token());
    if (data().HasRabbit)
        co_await Tweens::Fade(*m_rabbitContent, 1, RABBIT_SECONDS)->SetEase(Ease::OutCubic)->Wait(linked.Token());
    co_await tellRewards(inData->RewardItemDataList, linked.Token());
    // The title is loaded under this same condition. Without it the screen fades out in 0.1
    // seconds.
    if (data().IsSurveyComplete) {
        co_await showTitle(linked.Token());
    } else {
        co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::Out, linked.Token(), SCREEN_FADE_SECONDS);
    }
    // Comes last, so whoever waits for the end isn't told before the title or the fade is over.
    callEndCallback();
}

}
