/*
 * Gives the answers that hold for a sortie without special rules, and the building blocks that
 * derived setters put together. The popup asks and the setter replies; the base itself never
 * leaves the scene, but at most returns a type that tells where to go. Arguments, map, holder and
 * reward are fixed at construction and shared by all methods. The map may be absent, so the
 * methods that play something on it are for sorties that have one, while the others check for it.
 */
#include "Scripts/Scenes/QuestMap/Result/Setters/AbstractResultSetter.h"

#include "Engine/Graphics/Sprite.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Scenes/QuestMap/Effects/QuestMapMovie.h"
#include "Scripts/Scenes/QuestMap/Effects/QuestMapNewStage.h"
#include "Scripts/Scenes/QuestMap/IQuestMap.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/Scenes/QuestMap/QuestMapScreenshot.h"
#include "Scripts/Scenes/QuestMap/Result/ContinuePopupArguments.h"
#include "Scripts/Scenes/QuestMap/Result/Panels/ResultExperience.h"
#include "Scripts/Scenes/QuestMap/Result/ResultHolder.h"
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapRewardManager.h"
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapRewardNormalMap.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

// m_reward reads m_questmap, so it must stay declared after it: members are initialised in the
// order of their declaration. Without a map, a reward component is added to the experience panel's
// object, so m_reward can be used in sparring too and lives as long as that object.
AbstractResultSetter::AbstractResultSetter(Shared<ResultPopupArguments> inArguments, ResultHolder& inResultHolder)
    : m_arguments(std::move(inArguments)), m_questmap(IQuestMap::Instance()), m_resultHolder(&inResultHolder),
      m_reward(m_questmap ? m_questmap->MapCommon().Reward.Get()
                          : &inResultHolder.Experience->GetGameObject().AddComponent<QuestMapReward>())
{
}

AbstractResultSetter::~AbstractResultSetter() = default;

std::string AbstractResultSetter::GetDropRewardText() const { return LocalizationKeys::BATTLE::TEXT::BATTLE_ITEM_GET; }

std::string AbstractResultSetter::GetDropItemText(const std::string& inFormat,
                                                  const ControllerSally::RReward& inDrop) const
{
    return Format(inFormat, CommonItemManager::GetItemName(inDrop.item_id, inDrop.item_type), inDrop.item_num);
}

bool AbstractResultSetter::IsRewardAvailable() const
{
    // Either list is enough: a battle with no drops but a reward still gets its reward step.
    return !m_arguments->Result().Drops().empty() || !m_arguments->Result().reward.empty();
}

Task<ReturnFinishType> AbstractResultSetter::FinishProcess(CancellationToken) { co_return ReturnFinishType::None; }

bool AbstractResultSetter::IsNeedToForceReturnToHome() const
{
    return m_resultHolder->Experience->IsLeaderOrSecretarySeriouslyInjured();
}

// Fills in what every sortie shares. A derived setter can change the link through orientationLink,
// or override this and add to the result.
Shared<ContinuePopupArguments> AbstractResultSetter::GetContinuePopupArguments()
{
    const auto arguments = Make<ContinuePopupArguments>();
    arguments->PartyNo = m_arguments->PartyIndex();
    arguments->ScreenshotSprite = getScreenshot();
    arguments->IsMainTutorialAvailable = m_arguments->IsMainTutorialAvailable;
    arguments->OrientationLink = orientationLink();
    return arguments;
}

Task<bool> AbstractResultSetter::TegataUseConfirm(CancellationToken) { co_return false; }

Task<> AbstractResultSetter::playMessageFox(CancellationToken inToken)
{
    co_await m_questmap->PlayFrontFadeFox(getFoxSituation(), inToken);
    // Runs only when the fox has finished. If the wait is cancelled, the exception skips it.
    finishFoxAction();
}

// Fades out first and doesn't fade in again; showContinueProcess does that when it finds the
// screen dark. Without a map, the fade is all that happens.
Task<> AbstractResultSetter::playNormalReward(bool inIsLastAreaTelop, CancellationToken inToken)
{
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::OutToLoading, inToken);
    if (!m_questmap)
        co_return;
    // The lambda holds its own copy, which stands for the same source, so the effect can report
    // its end even if this coroutine has already gone.
    const TaskSource<> ended;
    const auto data = Make<QuestMapRewardNormalMapData>(inIsLastAreaTelop, m_reward->QuestMapRewardItemDataList,
                                                        [ended] { ended.Set(); });
    co_await QuestMapRewardManager::Instance()->PlayRewardEffect<QuestMapRewardNormalMap>(data, true, inToken);
    // Starting the effect isn't its end, which comes through the callback. Should that never be
    // called, cancelling inToken still ends the wait.
    co_await OrCancelled(ended.Get(), inToken);
}

bool AbstractResultSetter::isNewFieldAvailable() const
{
    // The ids are looked at only if there is a map and the sortie is finished, as the checks stop
    // at the first that fails.
    const BattleBattleApi::RFinish finish = m_arguments->Finish();
    return m_questmap && finish.is_finish
        && QuestMapNewStage::CheckIsFieldAvailable(finish.episode_id, finish.field_id);
}

// Needs the map, which isNewFieldAvailable has checked when it answers true. The movie setting has
// to be off before the new stage starts to play.
Task<> AbstractResultSetter::playNewStage(CancellationToken inToken)
{
    m_questmap->Movie().SetMovieInsOff();
    return m_questmap->NewStage().PlayNewStage(inToken);
}

Ref<Sprite> AbstractResultSetter::getScreenshot() const
{
    return m_questmap ? QuestMapScreenshot::GetTakenScreenShot() : nullptr;
}

Task<> AbstractResultSetter::waitForClick(CancellationToken inToken) const
{
    return m_resultHolder->ScreenButton->WaitForClick(inToken);
}

}
