/*
 * Turns the outcome of a survey's battle into reward lines and plays them, followed by what fits
 * the moment. PlayReward first lets buildLines choose one of four outcomes, which adds lines to
 * m_reward and sets the three flags; the flags then decide between plain lines and the final
 * reward, and between the final result, the way home and a return to the map. Variants step in
 * through the virtual steps. For a final result, assets are loaded into a shared arguments object
 * before the view is made and played.
 */
#include "Scripts/Events/Research/ResultResearch.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/LocalizePathUtil.h"
#include "Scripts/Base/Localization/LocalizeStringUtil.h"
#include "Scripts/Events/Research/QuestMapResearchNew.h"
#include "Scripts/Events/Research/QuestMapRewardResearch.h"
#include "Scripts/Events/Research/ResearchData.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Scenes/QuestMap/QuestMapScene.h"
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapReward.h"
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapRewardManager.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

namespace {

namespace Terms = LocalizationKeys::EVENT::COMMON;

}

ResultResearch::ResultResearch(Shared<ResultPopupArguments> inArguments, ResultHolder& inResultHolder)
    : ResultEvent(std::move(inArguments), inResultHolder)
{
}

std::string ResultResearch::ownView(std::string_view inPath)
{
    return AssetPathUtil::EventMapPath(inPath, AssetPathUtil::TypeEnum::prefab);
}

std::string ResultResearch::ownPicture(std::string_view inPath)
{
    return LocalizePathUtil::ReplacePlaceholderWithCurrentLanguage(
        AssetPathUtil::EventMapPath(inPath, AssetPathUtil::TypeEnum::png));
}

Shared<QuestMapResearchNew> ResultResearch::surveyMap() { return QuestMapScene::Setter<QuestMapResearchNew>(); }

// The cast is to a reference, so event data of another type throws std::bad_cast instead of giving
// null.
ResearchData& ResultResearch::research() const { return dynamic_cast<ResearchData&>(*m_arguments->EventData); }

// Follows the branches of buildLines: an ordinary victory with no line of its own and no interrupt
// adds nothing, so there is no reward to show.
bool ResultResearch::IsRewardAvailable() const
{
    return IsFinish() || !isWin() || isConditionEachEvent() || research().IsInterrupt;
}

// ---- The lines.

void ResultResearch::addMessage(std::string inText) const { m_reward->AddRewardItemData(0, 0, std::move(inText)); }

// Gives an empty name if the result has no enemy or the enemy has no party.
std::string ResultResearch::enemyPartyName() const
{
    const auto& enemy = m_arguments->Result().enemy;
    return enemy && enemy->party ? enemy->party->party_name : "";
}

std::string ResultResearch::respawnStageName() const
{
    return research().GetProgressStatusName(research().RespawnProgressStatus);
}

std::string ResultResearch::getSquareCategoryName(int inCategory)
{
    const auto name = Find(BattleData::SquareCategoryNameDict, inCategory);
    return name ? name->Text() : "";
}

// The order matters. A lost final battle goes to setFinalBattleState, which deals with defeat
// itself, and a variant's own victory line takes the place of the one for a middle boss.
void ResultResearch::buildLines()
{
    if (IsFinish())
        setFinalBattleState();
    else if (!isWin())
        setLoseNormalEnemyState();
    else if (isConditionEachEvent())
        addMessageEachEvent();
    else
        setWinNormalEnemyState();
}

void ResultResearch::setFinalBattleState()
{
    ResearchData::RemoveTemporarySwordData();
    // Without a settle-up the variant isn't asked, and m_canShowSpecialEffect keeps its initial
    // false.
    if (const auto& settleUp = research().SettleUpApi) {
        m_canShowSpecialEffect = getCanShowSpecialEffect();
        // Only the first reward is told, by its point as an ordinal number; an empty list adds no
        // line.
        if (!settleUp->reward.empty())
            addMessage(Format(Terms::RESEARCH_RESULT_REWARD_GET,
                              LocalizeStringUtil::GetOrdinalNumber(settleUp->reward.front().point)));
    }
    // A defeat that still has a final result to show counts as a final one too. So the line about
    // defeat comes only when the battle is lost and there is nothing special to show.
    m_isFinalBossResult = isWin() || m_canShowSpecialEffect;
    if (!m_isFinalBossResult)
        addLoseStateMessage();
    m_canReturnHome = true;
}

// m_canReturnHome is private, so a variant's override has to call this version to have PlayReward
// take the way home.
void ResultResearch::setLoseNormalEnemyState()
{
    ResearchData::RemoveTemporarySwordData();
    m_canReturnHome = true;
    addLoseStateMessage();
}

void ResultResearch::addLoseStateMessage()
{
    addMessage(Format(Terms::RESEARCH_MESSAGE_RESULT_GO_HOME, Terms::RESEARCH_MESSAGE_RESULT_BATTLE_LOST.Text(),
                      respawnStageName()));
}

void ResultResearch::setWinNormalEnemyState()
{
    if (research().IsInterrupt)
        setMiddleBossMessageAndState();
}

// The line goes by what has become of the square that was fought on.
void ResultResearch::setMiddleBossMessageAndState()
{
    // Must come before the message is made, since setMiddleBossMessage asks whether the tile is a
    // checkpoint. Without a map the category stays as it was.
    if (const Shared<QuestMapResearchNew> map = surveyMap())
        map->SetSelectedTileCategoryId(map->CurrentSquareId);
    addMessage(setMiddleBossMessage(enemyPartyName()));
}

// The checkpoint text needs both the variant's consent and an interrupt tile, and takes only the
// party's name. Otherwise the text also names the stage where the party begins again.
std::string ResultResearch::setMiddleBossMessage(const std::string& inPartyName) const
{
    return tellsOfCheckpoint() && research().CheckIsInterruptTile()
        ? Format(LocalizationKeys::EVENT::TOSA::TOSA_RESULT_CRUSH_TRIGGER_BOSS, inPartyName)
        : Format(Terms::RESEARCH_RESULT_CRUSH_MIDDLE_BOSS, inPartyName, respawnStageName());
}

// One sword among the drops is enough; with no drops the answer is false.
bool ResultResearch::getIsMiddleBossAndGetSword() const
{
    return research().IsInterrupt && std::ranges::any_of(m_arguments->Result().Drops(), [](const auto& drop) {
               return drop.item_type == ItemType::SWORD;
           });
}

// ---- What is shown.

Task<> ResultResearch::PlayReward(CancellationToken inToken)
{
    // Ends the effects when the caller cancels or when the popup is disposed of. It lives in this
    // coroutine's frame, so it outlasts the tasks awaited below.
    const CancellationSource linked {inToken, getCancellationTokenSourceOnDispose()};
    buildLines();
    if (m_isFinalBossResult) {
        co_await playFinalReward(linked.Token());
        // The final result replaces the rest of the ending: this return skips commonEffect and the
        // fade to the map.
        if (m_canShowSpecialEffect)
            co_return co_await playEventRewardScreen(linked.Token());
    } else {
        co_await playLines(linked.Token());
    }
    // The flag was set by buildLines for a defeat or a finished sortie. Otherwise the sortie goes
    // on and the map fades back in, if there is one.
    if (m_canReturnHome)
        co_await commonEffect(linked.Token());
    else if (const Shared<QuestMapResearchNew> map = surveyMap())
        co_await map->PlayFrontFadeFox(TextInfoData::FoxSituation::BattleResult, linked.Token());
}

// On a quest map nothing is cleared away or faded here once the final result is over.
Task<> ResultResearch::playEventRewardScreen(CancellationToken inToken)
{
    co_await playFinalResult(inToken);
    if (m_questmap)
        co_return;
    QuestMapRewardManager::Instance()->DestroyReward(); // the developers' scene goes on
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, inToken);
}

Task<> ResultResearch::playLines(CancellationToken inToken)
{
    const std::vector<QuestMapRewardItemData>& lines = m_reward->QuestMapRewardItemDataList;
    // A victory with no lines skips the telop. After a defeat the effect is played even if a
    // variant has added nothing.
    if (lines.empty() && isWin())
        return {};
    return QuestMapRewardManager::Instance()->PlayRewardEffect<QuestMapRewardJustItemTelop>(
        Make<QuestMapRewardBaseData>(lines), true, inToken);
}

Task<> ResultResearch::playFinalReward(CancellationToken inToken)
{
    return QuestMapRewardManager::Instance()->PlayRewardEffect<QuestMapRewardResearch>(
        Make<QuestMapRewardResearchData>(m_reward->QuestMapRewardItemDataList, isWin()), false, inToken);
}

// The shared pointer is held by value, so the fields that the loads fill stay alive while this
// coroutine waits.
Task<> ResultResearch::setFinalResultDefaultContent(std::vector<Asset> inAssetList,
                                                    Shared<ResearchFinalResultArguments> ioArguments, bool inIsClear,
                                                    CancellationToken inToken)
{
    const std::string_view outcome = inIsClear ? "clear" : "fail";
    ioArguments->IsClear = inIsClear;
    inAssetList.emplace_back(ownPicture("Result/##/stamp_clear"), ioArguments->StampClearSprite);
    // A clear uses one picture for both the rows and the big stamp, so only a failure loads a
    // second one, stamp_fail.
    if (!inIsClear)
        inAssetList.emplace_back(ownPicture(Format("Result/##/stamp_{0}", outcome)), ioArguments->StampBigSprite);
    inAssetList.emplace_back(ownPicture(Format("Result/##/stamp_total_{0}", outcome)), ioArguments->StampTotalSprite);
    // With sound effects off nothing is loaded, and ResultSE stays as the caller left it.
    if (MorvekSoundManager::IsSeEnabled())
        inAssetList.emplace_back(
            AssetPathUtil::GetSEPathName(Format("Event/Research/result_{0}", outcome), AssetPathUtil::TypeEnum::mp3),
            ioArguments->ResultSE);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(inAssetList), inToken);
    // Has to follow the load, because StampClearSprite isn't filled before that.
    if (inIsClear)
        ioArguments->StampBigSprite = ioArguments->StampClearSprite;
}

bool ResultResearch::hasGrade() const { return research().SettleUpApi && research().SettleUpApi->grade > 0; }

bool ResultResearch::hasBossDirection() const
{
    return research().SettleUpApi && research().SettleUpApi->boss_direction;
}

// The music is stopped only if there were scenes; with an empty list it plays on.
Task<> ResultResearch::tellLastScenes(CancellationToken inToken)
{
    if (research().AfterBattleSceneList.empty())
        co_return;
    co_await QuestMapResearchNew::PlaySuccessiveRecollection(research().AfterBattleSceneList, false, inToken);
    MorvekSoundManager::StopBgm();
}

// Dereferences SettleUpApi without asking, so call it only when there is a settle-up, as
// hasBossDirection makes sure.
Task<> ResultResearch::playBossFinalResult(std::string inView, CancellationToken inToken)
{
    const auto direction = research().SettleUpApi->boss_direction.value_or();
    const auto arguments = Make<BossFinalResultArguments>();
    for (const ControllerSally::RScene& scene : direction.scene)
        arguments->SceneIdList.push_back(scene.scene_id);
    Ref<GameObject> content;
    std::vector<Asset> assets;
    assets.emplace_back(ownView(inView), content);
    // A cut-in voice marks the failure: with one, inIsClear is false and the fail pictures and
    // sound are chosen; without one, the clear set is.
    co_await setFinalResultDefaultContent(std::move(assets), arguments, !direction.cutin_voice, inToken);
    if (direction.cutin_voice)
        arguments->CutinVoice.emplace(*direction.cutin_voice);
    co_await showFinalResult(content, arguments, inToken);
}

// Grade 3, for instance, asks for Result/##/icon_grade_3, with the language then put in for the ##
// by ownPicture.
std::string ResultResearch::gradePicture(int inGrade)
{
    return ownPicture(Format("Result/##/icon_grade_{0}", inGrade));
}

std::string ResultResearch::gradeSound(int inGrade)
{
    return AssetPathUtil::GetSEPathName(Format("Event/Research/Grade_{0}", inGrade), AssetPathUtil::TypeEnum::mp3);
}

Task<> ResultResearch::showFinalResult(Ref<GameObject> inPrefab, Shared<ResearchFinalResultArguments> inArguments,
                                       CancellationToken inToken) const
{
    const std::string name = inPrefab->Name();
    const Ref<ResearchFinalResult> result =
        &MorvekSceneManager::Instance()->GetPreFadeContents<ResearchFinalResult>(*inPrefab, name);
    // Shared with the callback, so that the view can still set it safely after this coroutine has
    // been cancelled and its frame is gone.
    const auto isOver = std::make_shared<bool>();
    // Set before PlayEffect, so that an end reached early isn't missed. PlayEffect returns while
    // the tap is still awaited, hence the separate wait on isOver.
    result->OnAnimationComplete = [isOver] { *isOver = true; };
    co_await result->PlayEffect(inArguments, inToken);
    co_await WaitUntil([isOver] { return *isOver; }, inToken);
    // Without a quest map the view is removed here, under the prefab's name it was made with; on a
    // map it is left standing.
    if (!m_questmap)
        MorvekSceneManager::Instance()->DestroyPreFadeContents(name);
}

}
