/*
 * Continues tutorials at home and leads on to the parallel past. The main tutorial picks its step
 * from the stored progress and either runs a prefab's script or opens the summary. The guide step
 * chooses its way of showing by number. Input is unlocked before the player has to act, since
 * login steps can start with the wall locked.
 */
#include "Scripts/Scenes/Home/Login/HomeTutorialSteps.h"

#include "Scripts/Api/Repository/Account/TutorialApiRepository.h"
#include "Scripts/Common/Tutorial/Fox/FoxPopup.h"
#include "Scripts/Common/Tutorial/Fox/MessageFoxManager.h"
#include "Scripts/Common/Tutorial/Guides/AbstractTutorialNormal.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Tutorial.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Records/Rows/GuideNo.h"
#include "Scripts/Scenes/Home/HomeLinks.h"
#include "Scripts/Scenes/Home/HomeSceneUtil.h"
#include "Scripts/Scenes/Home/Login/LoginStepUtil.h"
#include "Scripts/Scenes/QuestTop/QuestTopArguments.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

namespace {

// Loads the prefab first and unlocks the input after that, so no press gets through while loading.
// The overlay lives until InitializeTutorial has finished and is then removed; the prefab must
// carry a HomeTutorial component.
Task<> playScript(std::string inPath, CancellationToken inToken)
{
    const Ref<GameObject> script = co_await AssetBundleManager::Instance()->LoadAsset<GameObject>(
        AssetPathUtil::GetAssetbundleCommonPath(inPath, AssetPathUtil::TypeEnum::prefab), inToken);
    LoginStepUtil::UnlockInput();
    const LoginOverlay overlay(*script);
    co_await overlay.Get<HomeTutorial>()->InitializeTutorial(inToken);
}

}

Task<> HomeLoginFirstTutorial::execute(CancellationToken inToken)
{
    using Step = Tutorial::Step;
    // At most one branch runs in a visit to this step, and the earlier one wins: if both the forge
    // and the repair were due, only the forge would be shown.
    if (Tutorial::NeedExecute(Step::ForgeStart)) {
        co_await playScript("Tutorial/Base/HomeForgeStartTutorial", inToken);
    } else if (Tutorial::NeedExecute(Step::RepairStart)) {
        co_await playScript("Tutorial/Base/HomeRepairStartTutorial", inToken);
    } else if (Tutorial::NeedExecute(Step::Summary)) {
        LoginStepUtil::UnlockInput();
        co_await HomeLinks::OpenUntilClosed(PopupInfoConstants::Tutorial::SUMMARY, {}, inToken);
        // Reported once the summary has been closed, so an exception before that leaves the step
        // due.
        co_await TutorialApiRepository::Update(Step::Summary, inToken);
    }
}

Task<> HomeLoginGuideTutorial::execute(CancellationToken inToken)
{
    LoginStepUtil::UnlockInput();
    if (m_guideNo == GuideNo::SECOND_UPDATE) {
        co_await FoxPopup::Explain(PopupInfoConstants::Tutorial::SECOND_UPDATE, m_guideNo, inToken);
    } else if (m_guideNo == GuideNo::PARALLEL_PAST || m_guideNo == GuideNo::HOME) {
        // Needs the guide in the home reply, whereas the popup above manages with the number
        // alone.
        co_await MessageFoxManager::Instance()->PlayGuide(*HomeSceneUtil::HomeIndexApi().guide, inToken);
    }
}

Task<> HomeParallelPastMissionResume::execute(CancellationToken inToken)
{
    LoginStepUtil::UnlockInput();
    // Waits for the slow fade-out to end, so that the change of scene starts from a covered
    // screen.
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::Out, inToken, MorvekSceneManager::FADE_SPEED_SLOW);
    co_await HomeLinks::Leave(MorvekScene::QuestTop, Make<QuestTopArguments>(SallyType::ParallelPast), inToken);
}

}
