/*
 * Handles what follows a battle of the power event: the reward between two fades, the continue
 * popup, and another run of the map. What the popup offers depends on isMapFinished, since
 * IsFinish stays false even when the map has ended. A finished map shows the defeat count and can
 * be restarted; an unfinished one shows a screenshot.
 */
#include "Scripts/Events/Power/ResultPower.h"

#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Events/Power/PowerData.h"
#include "Scripts/Events/Power/PowerResultContent.h"
#include "Scripts/Events/Power/QuestMapPowerNew.h"
#include "Scripts/Events/Power/QuestMapRewardPower.h"
#include "Scripts/Scenes/QuestMap/QuestMapScene.h"
#include "Scripts/Scenes/QuestMap/Result/ContinuePopupArguments.h"
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapRewardManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

namespace {

constexpr float FADE_SECONDS = 0.1f;

}

std::optional<std::string> ResultPower::orientationLink() const { return std::string(LinkParams::Events::Power); }

void ResultPower::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    ResultEvent::SetAssetLoad(ioAssetList);
    // GetContinuePopupArguments uses this prefab under the same condition, so the two checks must
    // stay alike.
    if (isMapFinished())
        ioAssetList.emplace_back(AssetPathUtil::EventView("Result/PowerResultContent"), m_resultContentPrefab);
}

Task<> ResultPower::PlayReward(CancellationToken inToken)
{
    if (!m_questmap)
        co_return;
    const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
    // The screen is covered before the reward begins and uncovered after it ends, as the reward
    // view handles its own fades in between. The fox speaks last, when the screen can be seen
    // again.
    co_await scenes->Fade(SceneFadeType::OutToLoading, inToken, FADE_SECONDS);
    co_await QuestMapRewardManager::Instance()->PlayRewardEffect<QuestMapRewardPower>(
        Make<QuestMapRewardPowerData>(m_reward->QuestMapRewardItemDataList), true, inToken);
    co_await scenes->Fade(SceneFadeType::In, inToken, FADE_SECONDS);
    if (m_questmap->HasFoxInfoBySituation(getFoxSituation()))
        co_await playMessageFox(inToken);
}

Shared<ContinuePopupArguments> ResultPower::GetContinuePopupArguments()
{
    const auto arguments = Make<ContinuePopupArguments>();
    arguments->PartyNo = m_arguments->PartyIndex();
    arguments->IsBattleSpeedAvailable = true;
    arguments->IsRestartMapAvailable = isMapFinished();
    arguments->OrientationLink = orientationLink();
    if (!isMapFinished()) {
        arguments->ScreenshotSprite = getScreenshot();
        return arguments;
    }
    // The count is read now and captured by value, so the callback needs neither this object nor
    // the event data when the popup's copy is made. The cast throws if the event data is of
    // another kind.
    const int count = dynamic_cast<PowerData&>(*m_arguments->EventData).BossDefeatCount;
    arguments->Prefab = {m_resultContentPrefab, [count](GameObject& copy) {
                             copy.GetComponent<PowerResultContent>()->SetDefeatBossCount(count);
                         }};
    return arguments;
}

Task<> ResultPower::RestartMapProcess(CancellationToken inToken)
{
    const Shared<QuestMapPowerNew> map = QuestMapScene::Setter<QuestMapPowerNew>(); // none in the debug scene
    // Without a map, or before it has ended, the result is an empty task and no sortie is asked
    // for.
    return map && isMapFinished() ? map->SendEventSally(inToken) : Task<>();
}

}
