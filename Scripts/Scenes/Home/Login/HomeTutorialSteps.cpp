#include "Scripts/Scenes/Home/Login/HomeTutorialSteps.h"

#include "Scripts/Api/Repository/GuideApiRepository.h"
#include "Scripts/Api/Repository/TutorialApiRepository.h"
#include "Scripts/Common/PlayerState/PlayerData.h"
#include "Scripts/Common/Popups/PopupInfoConstants.h"
#include "Scripts/Common/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/Common/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/Common/System/MorvekSceneManager.h"
#include "Scripts/Common/Tutorial/Fox/MessageFoxManager.h"
#include "Scripts/Common/Tutorial/Guides/AbstractTutorialNormal.h"
#include "Scripts/Common/Tutorial/Tutorial.h"
#include "Scripts/Scenes/Home/HomeLinks.h"
#include "Scripts/Scenes/Home/HomeSceneUtil.h"
#include "Scripts/Scenes/QuestTop/QuestTopArguments.h"

namespace Morvek {

namespace {

constexpr int SECOND_UPDATE_GUIDE_NO = 27;
constexpr int SPOKEN_GUIDE_NO = 49;

Task<> playScript(std::string inPath, CancellationToken inToken)
{
    const Ref<GameObject> script = co_await AssetBundleManager::Instance()->LoadAsset<GameObject>(
        AssetPathUtil::GetAssetbundleCommonPath(inPath, AssetPathUtil::TypeEnum::prefab), inToken);
    co_await MorvekSceneManager::Instance()->GetPreFadeContents<HomeTutorial>(*script).InitializeTutorial(inToken);
}

}

Task<> HomeLoginFirstTutorial::execute(CancellationToken inToken)
{
    using Step = Tutorial::Step;
    MorvekSceneManager::Instance()->ForceUnlockWallMask();
    if (Tutorial::NeedExecute(Step::ForgeStart)) {
        co_await playScript("Tutorial/Base/HomeForgeStartTutorial", inToken);
    } else if (Tutorial::NeedExecute(Step::RepairStart)) {
        co_await playScript("Tutorial/Base/HomeRepairStartTutorial", inToken);
    } else if (Tutorial::NeedExecute(Step::Summary)) {
        co_await HomeLinks::OpenUntilClosed(PopupInfoConstants::Tutorial::SUMMARY, {}, inToken);
        co_await TutorialApiRepository::Update(Step::Summary, inToken);
    }
}

Task<> HomeLoginGuideTutorial::execute(CancellationToken inToken)
{
    MorvekSceneManager::Instance()->ForceUnlockWallMask();
    const RGuide guide = *HomeSceneUtil::HomeIndexApi().guide;
    if (m_guideNo == SECOND_UPDATE_GUIDE_NO) {
        co_await HomeLinks::OpenUntilClosed(PopupInfoConstants::Tutorial::SECOND_UPDATE, {}, inToken);
        co_await GuideApiRepository::Record(guide.guide_no, inToken);
    } else if (m_guideNo == HomeSceneUtil::PARALLEL_PAST_GUIDE_NO || m_guideNo == SPOKEN_GUIDE_NO) {
        co_await MessageFoxManager::Instance()->PlayGuide(guide, inToken);
    }
}

Task<> HomeParallelPastMissionResume::execute(CancellationToken inToken)
{
    const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
    scenes->ForceUnlockWallMask();
    co_await scenes->Fade(SceneFadeType::Out, inToken, MorvekSceneManager::FADE_SPEED_SLOW);
    co_await HomeLinks::Leave(MorvekScene::QuestTop, Make<QuestTopArguments>(SallyType::ParallelPast), inToken);
}

}
