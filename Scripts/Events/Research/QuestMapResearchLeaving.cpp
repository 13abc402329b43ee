/*
 * Plays the stories and voice lines of a survey map and carries out the ways off it. Going home
 * and taking a break both tell the server first and then end in ReturnToHome, which drops the
 * temporary sword data before the base class leaves the map. At a checkpoint the step itself asks
 * the player, and a yes starts the same routine as the home button while the step is held where it
 * stands. What the server answers on the way home is kept in the ResearchData behind research().
 */
#include "Engine/Data/JsonValue.h"
#include "Scripts/Api/Repository/Sorties/SallyApiRepository.h"
#include "Scripts/Api/Repository/Stories/SceneApiRepository.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/Adv/Records/AdvQuestMapData.h"
#include "Scripts/Common/Adv/Records/AdvRecollectionData.h"
#include "Scripts/Common/WebView/WebViewPopupManager.h"
#include "Scripts/Events/Research/CommonResearchPartyMapUi.h"
#include "Scripts/Events/Research/QuestMapResearchNew.h"
#include "Scripts/Events/Research/ResearchData.h"
#include "Scripts/Records/Sorties/SallyEventReturnApi.h"
#include "Scripts/Records/Stories/SceneReproduceApi.h"
#include "Scripts/Scenes/QuestMap/Board/TapToNext.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/System/InputLock.h"

// What a survey tells on the way, and the ways to leave it: home, from a checkpoint, for a break, or wounded.
namespace Morvek {

namespace {

using Direction = SlideInDirectionType;

Task<> advQuestMapStart(const BaseVoiceData& inVoice, std::string inName, Direction inDirection,
                        CancellationToken inToken)
{
    const auto line =
        Make<AdvSimpleSlideInData>(inVoice.SwordId, inVoice.Category, inVoice.Type, std::move(inName), inDirection);
    return AdvManager::PlayAdv(line, inToken);
}

}

// ---- Stories.

Task<> QuestMapResearchNew::ShowTips(CancellationToken inToken)
{
    return AbstractPopup::OpenUntilClosed(
        WebViewPopupManager::ShowOrientationPopupWithLink(research().OrientationLink(), inToken), inToken);
}

Task<> QuestMapResearchNew::PlaySuccessiveRecollection(std::vector<ControllerSally::RScene> inSceneList,
                                                       bool inIsAfterFadeIn, CancellationToken inToken)
{
    // Each script is fetched only when its turn comes. With an empty list the loop doesn't run, so
    // back() isn't asked of it.
    for (const ControllerSally::RScene& scene : inSceneList) {
        SceneReproduceApi reply = co_await SceneApiRepository::Reproduce(scene.scene_id, inToken);
        // Compared by address, so a scene id listed twice is last only once. For three scenes with
        // inIsAfterFadeIn set, the flags passed are false, false, true.
        const bool isLast = &scene == &inSceneList.back();
        co_await AdvManager::PlayAdv(Make<AdvRecollectionData>(std::move(reply.script), isLast && inIsAfterFadeIn),
                                     inToken, true);
    }
}

Task<> QuestMapResearchNew::executeAfterBattleRecollection(CancellationToken inToken)
{
    co_await PlaySuccessiveRecollection(research().AfterBattleSceneList, true, inToken);
    // Cleared only after the last scene has ended, so the same scenes aren't told again after the
    // next battle.
    research().ResetAfterBattleSceneIdList();
}

Task<> QuestMapResearchNew::AdvQuestMapRightInOutStart(std::optional<BaseVoiceData> inVoice, CancellationToken inToken)
{
    // Without a voice the caller gets an empty task to await, and speakerName isn't asked.
    return inVoice ? advQuestMapStart(*inVoice, speakerName(*inVoice), Direction::Right, inToken) : Task<>();
}

Task<> QuestMapResearchNew::AdvQuestMapLeftInOutStart(std::optional<BaseVoiceData> inVoice, CancellationToken inToken)
{
    return inVoice ? advQuestMapStart(*inVoice, speakerName(*inVoice), Direction::Left, inToken) : Task<>();
}

// ---- Home.

Task<> QuestMapResearchNew::ExecuteReturnToHomeCoroutine(CancellationToken inToken)
{
    {
        // Input stays locked through the request and the hiding of the panels. The lock ends with
        // this block, before the line below is played.
        const InputLock lock;
        if (research().IsInterrupt)
            research().SetEventInterruptParameter(co_await SallyApiRepository::EventInterrupt(inToken));
        else
            research().SetEventLeaveBattleParameter(co_await SallyApiRepository::SallyEventReturn(inToken));
        // On the earlier map the panels give way to any voice, elsewhere only an open menu does.
        if (research().ReturnVoice && (commonMapUI->IsSelectActionUiActive || isOnEarlierMap()))
            co_await hideMapUI(inToken);
    }
    if (research().ReturnVoice) {
        ChangeUiActive(false);
        m_mapHolder->TapToNext->SetUIVisible(false);
        co_await AdvQuestMapRightInOutStart(research().ReturnVoice, inToken);
    }
    ReturnToHome(true);
}

void QuestMapResearchNew::ReturnToHome(bool inDoFadeOut)
{
    // This comes first, since the base call leaves the map. The home and break routines both pass
    // through here.
    ResearchData::RemoveTemporarySwordData();
    QuestMapEventNew::ReturnToHome(inDoFadeOut);
}

Task<> QuestMapResearchNew::ExecuteBreak(CancellationToken inToken)
{
    // The map is left only once this request has returned; if it throws, the party stays.
    co_await SallyApiRepository::EventBreak(inToken);
    ReturnToHome(true);
}

// ---- At a checkpoint.

bool QuestMapResearchNew::getInterruptData() { return research().IsInterrupt; }

Shared<ResearchCommonPopup::Arguments> QuestMapResearchNew::getReturnToHomeData()
{
    return commonMapUI->GoingHomeQuestion();
}

Task<bool> QuestMapResearchNew::askToLeave(CancellationToken inToken)
{
    return commonMapUI->AskToLeave(getReturnToHomeData(), std::move(inToken));
}

Task<> QuestMapResearchNew::showReturnToHomeInterruptPopup(CancellationToken inToken)
{
    if (!getInterruptData())
        co_return;
    if (m_isTapWaitAvailable == TapStatus::TapNoMovementCost)
        co_await forceShowUIWithPopup(inToken);
    // A no lets the step go on to the wounds and the dice.
    if (!co_await askToLeave(inToken))
        co_return;
    // Runs on the map's own token, not the step's, because the way home has to outlast the step
    // that asked.
    ExecuteReturnToHomeCoroutine(getCancellationTokenSourceOnDispose()).Forget();
    // Holds MapStartFlowProcess here, so no further popup or tap comes up while the party leaves.
    co_await Forever(inToken);
}

// ---- Wounds.

Task<> QuestMapResearchNew::showInjuredLeaderPopup(CancellationToken inToken)
{
    if (m_isTapWaitAvailable == TapStatus::TapNoMovementCost)
        co_await forceShowUIWithPopup(inToken);
    co_await commonMapUI->CreateRecoverWarningPopup(injuryInWay(), inToken);
}

ResearchInjury QuestMapResearchNew::injuryInWay() const
{
    // A step the server leads on without cost warns of a member before the next stage, any other
    // of the leader. A variant can override the choice.
    return isNoCostAutoMove() ? ResearchInjury::MemberBeforeNextStage : ResearchInjury::Leader;
}

}
