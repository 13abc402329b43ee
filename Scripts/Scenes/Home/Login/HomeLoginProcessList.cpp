/*
 * Decides which steps a visit has, prepares them and runs them one at a time. The constructor only
 * appends to m_steps, so the order of its calls is the order the player sees. Initialize comes
 * next: it drops the steps that can't be prepared and returns the assets of the rest, which have
 * to be loaded before Execute. A failure costs one step, a cancellation ends the run, and a step
 * that leads elsewhere can keep the later ones from starting by not ending.
 */
#include "Scripts/Scenes/Home/Login/HomeLoginProcessList.h"

#include "Scripts/Player/ConfManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Slots/ConquestSituationManager.h"
#include "Scripts/Player/Slots/DutySituationManager.h"
#include "Scripts/Player/Swords/KiwameManager.h"
#include "Scripts/Player/Tutorial.h"
#include "Scripts/Records/Rows/GuideNo.h"
#include "Scripts/Scenes/Home/HomeLinks.h"
#include "Scripts/Scenes/Home/HomeSceneUtil.h"
#include "Scripts/Scenes/Home/Login/Campaigns/HomeCampaignSteps.h"
#include "Scripts/Scenes/Home/Login/HomeEntranceSteps.h"
#include "Scripts/Scenes/Home/Login/HomeGreetingSteps.h"
#include "Scripts/Scenes/Home/Login/HomeMessageSteps.h"
#include "Scripts/Scenes/Home/Login/HomeRecollectionSteps.h"
#include "Scripts/Scenes/Home/Login/HomeReturnToEvent.h"
#include "Scripts/Scenes/Home/Login/HomeReturnToParallelPast.h"
#include "Scripts/Scenes/Home/Login/HomeRewardSteps.h"
#include "Scripts/Scenes/Home/Login/HomeTrainingSteps.h"
#include "Scripts/Scenes/Home/Login/HomeTutorialSteps.h"
#include "Scripts/Scenes/Home/Login/News/HomeNewsBanner.h"
#include "Scripts/Scenes/Home/Login/Story/HomeForceBattle.h"
#include "Scripts/Scenes/Home/Login/Story/HomeStorySteps.h"
#include "Scripts/Scenes/Home/Secretary/HomeSecretary.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

namespace {

constexpr float FADE_IN_SECONDS = 0.1f;
constexpr float FADE_IN_AFTER_GREETING_SECONDS = 1;
// When an event's fox speaks: before its opening scenes, and after them.
constexpr int SITUATION_BEFORE_OPENING = 5;
constexpr int SITUATION_AFTER_OPENING = 6;

bool isTutorialLeadingAway()
{
    return Tutorial::NeedExecute(Tutorial::Step::ForgeStart) || Tutorial::NeedExecute(Tutorial::Step::RepairStart);
}

Task<> afterFirstTutorial(CancellationToken inToken)
{
    // Another screen takes over here. Not ending holds back the steps behind this one.
    if (isTutorialLeadingAway())
        return Forever(inToken);
    if (Tutorial::IsCompletedTo(Tutorial::Step::Summary))
        return HomeLinks::Leave(MorvekScene::Home, {}, inToken); // with all that the tutorial has held back
    return {};
}

Task<> prepare(Shared<AbstractHomeLoginProcess> inStep, Borrowed<std::vector<Asset>> ioAssets,
               CancellationToken inToken)
{
    co_await inStep->Initialize(inToken);
    const std::vector<Asset> assets = inStep->GetAssetList();
    // The server names some of them, and one that is missing would fail the room's load too.
    for (const Asset& asset : assets) {
        if (!AssetBundleManager::Instance()->AssetPathExists(asset.AssetPath))
            throw std::out_of_range(Format("A login step lacks {}", asset.AssetPath));
    }
    // Only after the whole check: if the second of three assets is missing, none of the three is
    // added.
    std::ranges::copy(assets, std::back_inserter(*ioAssets));
}

}

HomeLoginProcessList::HomeLoginProcessList(Ref<HomeSecretary> inHomeSecretary,
                                           AbstractHomeLoginProcess::Action inShowScreen)
    : m_homeSecretary(inHomeSecretary)
{
    if (HomeSceneUtil::HasMainTutorial())
        setFirstTutorial(std::move(inShowScreen));
    setRewards();
    setEntrance();
    setNews();
    setReturns();
    setFoxMessages();
    if (HomeSceneUtil::HasStory())
        setStoryAdv();
    if (PlayerData::Current().IsForceBattle())
        setLoginProcess<HomeForceBattle>();
}

void HomeLoginProcessList::setFirstTutorial(AbstractHomeLoginProcess::Action inShowScreen)
{
    setLoginProcess<HomeLoginPlayBgmProcess>();
    setLoginProcess<HomeLoginFadeInProcess>(FADE_IN_SECONDS, m_homeSecretary);
    auto& tutorial = setLoginProcess<HomeLoginFirstTutorial>();
    if (isTutorialLeadingAway())
        tutorial.SetPreTask(std::move(inShowScreen));
    // Runs only after a tutorial that succeeded; after a failed one the visit goes on with the
    // next step.
    tutorial.SetPostTask(afterFirstTutorial);
}

// What the last sortie has earned, while the screen is still dark.
void HomeLoginProcessList::setRewards()
{
    const bool isSpecialCleared = HomeSceneUtil::HasEventSpecialCleared();
    if (!isSpecialCleared && ConfManager::isHomePlayScene())
        setLoginProcess<HomeRecollectionAdv>();
    if (HomeSceneUtil::HasRecollectionPopup())
        setLoginProcess<HomeRecollectionPopup>();
    // A special clear gets both scenes within its own step, so they aren't listed separately. This
    // list doesn't initialize them; that is left to the step that holds them.
    if (isSpecialCleared)
        setLoginProcess<HomeKofuSpecialClearEvent>(Make<HomeRewardSwordAdv>(), Make<HomeRecollectionAdv>());
    else if (HomeSceneUtil::HasEventRewardSword())
        setLoginProcess<HomeRewardSwordAdv>();
    if (HomeSceneUtil::HasParallelPastMission())
        setLoginProcess<HomeRewardParallelPastSwordAdv>(HomeSceneUtil::HomeIndexApi().parallel_past->mission_id);
}

// Music and greetings, the way back into an interrupted sortie, and then the room appears.
void HomeLoginProcessList::setEntrance()
{
    const bool isWelcomeBack = HomeSceneUtil::HasWelcomeBack();
    const bool isAnniversary = HomeSceneUtil::IsPlayableUserAnniversary();
    // An anniversary alone holds the room's music back, as its scene starts its own. The order is
    // then anniversary, music; with a welcome as well it is music, welcome, anniversary; with
    // neither, just music.
    const bool isMusicFirst = isWelcomeBack || !isAnniversary;
    if (isMusicFirst)
        setLoginProcess<HomeLoginPlayBgmProcess>();
    if (isWelcomeBack)
        setLoginProcess<HomeWelcomeBackAdv>();
    if (isAnniversary)
        setLoginProcess<HomeUserAnniversaryAdv>();
    // With the main tutorial, the music has already been started by the list's first step.
    if (!isMusicFirst && !HomeSceneUtil::HasMainTutorial())
        setLoginProcess<HomeLoginPlayBgmProcess>();

    if (HomeSceneUtil::HasLinkageCampaign())
        setLoginProcess<HomeLinkageCampaign>();
    if (PlayerData::Current().CanWeReturnToEvent)
        setLoginProcess<HomeReturnToEvent>();
    if (PlayerData::Current().CanWeReturnToParallelPast)
        setLoginProcess<HomeReturnToParallelPast>();

    setLoginProcess<HomeShowSecretary>(m_homeSecretary);
    // After a greeting the room takes 1 second to appear, otherwise 0.1.
    setLoginProcess<HomeLoginFadeInProcess>(
        isWelcomeBack || isAnniversary ? FADE_IN_AFTER_GREETING_SECONDS : FADE_IN_SECONDS, m_homeSecretary);
}

void HomeLoginProcessList::setNews()
{
    if (HomeSceneUtil::HasCampaignWithOtherCompanies())
        setLoginProcess<HomeLoginCampaignWithOtherCompanies>();
    if (HomeSceneUtil::HasNewsBanner())
        setLoginProcess<HomeNewsBanner>(m_homeSecretary);
    if (HomeSceneUtil::HasParallelPastMissionResume())
        setLoginProcess<HomeParallelPastMissionResume>();
    if (HomeSceneUtil::HasLoginGuideTutorial())
        setLoginProcess<HomeLoginGuideTutorial>(HomeSceneUtil::HomeIndexApi().guide->guide_no);
}

// Those who were away, or want to leave.
void HomeLoginProcessList::setReturns()
{
    if (ConquestSituationManager::ExistCompletedParty())
        setLoginProcess<HomeLoginFinishConquestAdv>();
    // Relies on the order of the enum: Completed must not lie below Working. A duty still at work
    // is listed too, as it may complete during the earlier steps; the step checks again.
    if (DutySituationManager::Status() >= DutySituationStatusType::Working)
        setLoginProcess<HomeLoginFinishDutyAdv>();
    // At most one of the three: a departure outranks a return, and a return outranks a letter.
    if (KiwameManager::HasLeave())
        setLoginProcess<HomeLeaveSwordAdv>().SetPostTask(Forever); // the departure loads home anew
    else if (KiwameManager::HasReturn())
        setLoginProcess<HomeReturnSwordAdv>();
    else if (KiwameManager::HasLetter())
        setLoginProcess<HomeLetterView>();
    if (HomeSceneUtil::HasUserLevelUpPopup())
        setLoginProcess<HomeUserLevelUpPopup>();
}

void HomeLoginProcessList::setFoxMessages()
{
    // With both a fox and an opening the order is situation 5, opening, situation 6. In a visit
    // with a special clear only 6 is left, and the opening isn't listed.
    if (!HomeSceneUtil::HasEventSpecialCleared()) {
        if (HomeSceneUtil::HasLoginInfoFox())
            setLoginProcess<HomeLoginInfoFox>(SITUATION_BEFORE_OPENING);
        if (HomeSceneUtil::HasEventOpening())
            setLoginProcess<HomeEventOpening>();
    }
    if (HomeSceneUtil::HasLoginInfoFox())
        setLoginProcess<HomeLoginInfoFox>(SITUATION_AFTER_OPENING);
    if (HomeSceneUtil::HasParallelPastGuideTutorial()) {
        // The jump hangs on the guide's success: if the guide fails, Execute skips the post task,
        // and the visit goes on with whatever steps follow.
        setLoginProcess<HomeLoginGuideTutorial>(GuideNo::PARALLEL_PAST).SetPostTask([](CancellationToken token) {
            return HomeLinks::Leave(MorvekScene::QuestTop, {}, token);
        });
    }
    if (const auto* const info = HomeSceneUtil::GetRaidFoxInfo())
        setLoginProcess<HomeRaidInfoFox>(*info);
}

void HomeLoginProcessList::setStoryAdv()
{
    // One step for each block, in the order of the reply. The first test that fits wins: a block
    // with digests and a fox picture, but no selection, becomes a HomeStoryDigest, and one that
    // fits none a HomeStoryAdv.
    for (const HomeIndexApi::RStory& block : HomeSceneUtil::HomeIndexApi().story) {
        const HomeStoryData story(block);
        if (story.SelectDataListDic)
            setLoginProcess<HomeStorySelectPopup>(story);
        else if (!story.DigestDataList.empty())
            setLoginProcess<HomeStoryDigest>(story);
        else if (!story.FoxBgImage.empty())
            setLoginProcess<HomeStoryBgFox>(story);
        else if (story.IsReserveReward)
            setLoginProcess<HomeStoryReservePopup>(story);
        else if (story.InfoFoxData)
            setLoginProcess<HomeStoryInfoFox>(story);
        else
            setLoginProcess<HomeStoryAdv>(story);
    }
}

Task<std::vector<Asset>> HomeLoginProcessList::Initialize(CancellationToken inToken)
{
    std::vector<Asset> assets;
    // The list is emptied and filled again with what succeeds: of A, B and C with B failing, A and
    // C stay, in that order. One is prepared at a time, so all can append to the same vector.
    for (const Shared<AbstractHomeLoginProcess>& step : std::exchange(m_steps, {})) {
        if (co_await HomeSceneUtil::Attempt(prepare(step, assets, inToken)))
            m_steps.push_back(step);
    }
    co_return assets;
}

Task<> HomeLoginProcessList::Execute(CancellationToken inToken)
{
    for (const Shared<AbstractHomeLoginProcess>& step : m_steps) {
        co_await HomeSceneUtil::Attempt(step->Execute(inToken));
        // Attempt lets the loop go on after a failure, so a cancelled visit has to be stopped
        // here, before the wall is touched or another step starts.
        inToken.ThrowIfCancelled();
        // Also after the last step, so input is still locked when this ends.
        MorvekSceneManager::Instance()->SetWallMaskActive(true);
    }
}

}
