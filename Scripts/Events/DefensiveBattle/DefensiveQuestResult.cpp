/*
 * Runs the result screen of a settled defensive sortie, from the score table to the scene change.
 * InitPlayerData keeps the event's settlement, and the loading, the table, the experience and the
 * rank lettering read from that one copy. After that the animator sets the pace: it starts the
 * panels, then the party and the counting, then the rank effect, and each of these steps hands on
 * to the next when its own effects are done. The two final classes choose which settlement of the
 * reply counts, which pictures are loaded and which scene comes afterwards.
 */
#include "Scripts/Events/DefensiveBattle/DefensiveQuestResult.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Animation/VisibleAnimator.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/LocalizePathUtil.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Battle/Views/RankEffectManager.h"
#include "Scripts/Earlier/QuestMap/Result/Panels/QuestResultBattle.h"
#include "Scripts/Earlier/QuestMap/Result/Panels/QuestResultExperience.h"
#include "Scripts/Earlier/QuestMap/Result/Panels/ResultPartyStatus.h"
#include "Scripts/Earlier/QuestMap/Result/QuestResultAnimator.h"
#include "Scripts/Events/DefensiveBattle/DefensiveBattleData.h"
#include "Scripts/Events/DefensiveBattle/DefensiveBattleQuestMap.h"
#include "Scripts/Events/DefensiveBattle/DefensiveBattleScore.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Scenes/QuestTop/QuestTopArguments.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/History/MorvekHistoryManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(DefensiveQuestResult)
VIEW(KunrenQuestResult)
VIEW(RaidQuestResult)

namespace {

using Type = AssetPathUtil::TypeEnum;
using Paths = AssetPathUtil;
using Score = DefensiveQuestResult::Settlement::RSettleUp::RScore;
namespace Terms = LocalizationKeys::EVENT::DEFENSIVE_BATTLE;

constexpr float TITLE_X = 32;

ScoreData lineOf(TermKey inName, const Maybe<Score::RKill>& inLine)
{
    // Reads the line without a test, so the reply must hold it; InitPlayerData makes sure of the
    // score as a whole, not of its single lines.
    return {inName.Text(), inLine->exp, inLine->high_score, inLine->is_high_score};
}

// The ## in a name is the place of the current language, so one name serves the pictures of all
// languages.
std::string raidPicture(std::string_view inName)
{
    return Paths::GetAssetbundleEventMajorPath(LocalizePathUtil::ReplacePlaceholderWithCurrentLanguage(inName),
                                               Type::png);
}

// Looked up anew at each call and possibly null, so both callers test it before use.
Ref<DefensiveBattleQuestMap> map() { return QuestMapBase::GetInstance<DefensiveBattleQuestMap>(); }

}

// ---- The start, for the battle's driver.

void DefensiveQuestResult::InitPlayerData(const SallyEventReturnApi& inReply)
{
    // Kept as a copy, since the screen goes on reading it long after the reply is gone. The test
    // below covers all three levels at once, which is why the later steps may dereference
    // settle_up and score without asking again.
    m_settlement = getDefensiveScore(inReply);
    if (!m_settlement || !m_settlement->settle_up || !m_settlement->settle_up->score)
        throw std::invalid_argument("The sortie was not settled");
}

Task<> DefensiveQuestResult::SetLoadScore(CancellationToken inToken)
{
    const Settlement::RSettleUp& settleUp = *m_settlement->settle_up;
    Ref<GameObject> panel;
    Ref<Sprite> caption, rank;
    // Each entry pairs a path with the local that the load fills. Those locals are read only after
    // the co_await; before it they are still empty.
    std::vector<Asset> assets;
    assets.emplace_back(getScoreRankPrefabPath(), panel);
    assets.emplace_back(getRankCaptionPath(), caption);
    assets.emplace_back(Paths::GetAssetbundleEventDefensiveBattlePath(
                            RankEffectManager::GetDeffenssiveRankFileName(int(settleUp.rank)), Type::png),
                        rank);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);

    m_defensiveBattleScore = ObjectUtil::InstantiatePrefabToObject<DefensiveBattleScore>(
        *panel, m_defensiveBattleParentRect->GetGameObject());
    const Score& score = *settleUp.score;
    // Ten merits go in as one list and the total goes in apart from them, followed by the two
    // pictures of the rank.
    m_defensiveBattleScore->Initialize(
        {lineOf(Terms::RESULT_KILL, score.kill), lineOf(Terms::RESULT_DAMAGE_DEALT, score.damage_dealt),
         lineOf(Terms::RESULT_DAMAGE_TAKEN, score.damage_taken), lineOf(Terms::RESULT_EXECUTE, score.execute),
         lineOf(Terms::RESULT_CRITICAL, score.critical), lineOf(Terms::RESULT_SERIOUS, score.serious),
         lineOf(Terms::RESULT_DOUBLE, score.double_), lineOf(Terms::RESULT_SUPPORT_SCORE, score.support),
         lineOf(Terms::RESULT_COMPANION, score.companion), lineOf(Terms::RESULT_RESTTURN, score.rest_turn)},
        lineOf(Terms::RESULT_TOTAL, score.total), caption, rank);
}

void DefensiveQuestResult::InitializeResultClass()
{
    QuestResultEvent::InitializeResultClass();
    // The experience panel takes the same term as the last line of the table, because the total of
    // the merits is the experience that is given.
    m_experienceClass->SetMainEmpiricalTitleText(Terms::RESULT_TOTAL);
    m_enemyResultContentGO->SetActive(false);
    // The screen can run without a quest map; then nobody takes the fox's lines, and returnHome
    // leaves out the fox as well.
    if (m_questMap)
        m_questMap->SetInfoFoxList(m_settlement->info);
    AnimatorClass()->Param->ResultEventFlg = true;
    AnimatorClass()->Param->IsFinish = true;
}

Shared<QuestResultData> DefensiveQuestResult::makeResultData() const
{
    // Both dereferences rest on InitPlayerData, which throws before an empty settlement could get
    // this far.
    return Make<QuestResultData>(*m_settlement->settle_up);
}

std::string DefensiveQuestResult::getScoreRankPrefabPath() const
{
    return Paths::GetAssetbundleEventDefensiveBattlePath("DefensiveBattleScore", Type::prefab);
}

std::string DefensiveQuestResult::getRankCaptionPath() const
{
    // The same function names both letterings: false gives the caption in the score table, true
    // the text in getHeldTextPath.
    return Paths::GetAssetbundleEventDefensiveBattlePath(RankEffectManager::GetDeffenssiveRankTextFileName(false),
                                                         Type::png);
}

// A defeat has no emblem, so its lettering has to tell of it.
std::string DefensiveQuestResult::getRankTextImageAssetPath() const
{
    // The choice itself is final. An event changes only its picture for a win, through
    // getHeldTextPath; a defeat falls back to the lettering of the base class.
    return isWin() ? getHeldTextPath() : QuestResultEvent::getRankTextImageAssetPath();
}

std::string DefensiveQuestResult::getHeldTextPath() const
{
    return Paths::GetAssetbundleEventDefensiveBattlePath(RankEffectManager::GetDeffenssiveRankTextFileName(true),
                                                         Type::png);
}

// ---- The party and its merits, then the rank.

Task<> DefensiveQuestResult::setBattleResult(CancellationToken inToken)
{
    // The base has to finish its own setup of the battle panel before the party is put on it.
    co_await QuestResultEvent::setBattleResult(inToken);
    BattlePanel()->SetupPlayerPartyInfo();
}

void DefensiveQuestResult::setDefensiveResultStartFlg()
{
    // Returns at once, while showPanels goes on by itself and reports its end to the animator
    // through DefensiveResultEnd.
    AnimatorClass()->Param->DefensiveResultStartFlg = true;
    showPanels(DestroyToken()).Forget();
}

Task<> DefensiveQuestResult::showPanels(CancellationToken inToken)
{
    // The table has to be in view before its texts start. The two text effects then run side by
    // side and are not waited for, so the title and the end of this step come without delay.
    co_await m_defensiveBattleScore->GetComponent<VisibleAnimator>()->Show(inToken);
    m_defensiveBattleScore->ShowScoreTextEffect(inToken).Forget();
    BattlePanel()->ShowPlayerTextFadeEffect(inToken).Forget();
    m_readerTitleImageText->SetAlpha(1);
    // Only x is replaced: a title at (100, 40) goes to (32, 40), so its height stays as the layout
    // has it.
    m_readerTitleImageText->GetRectTransform().SetAnchoredPosition(
        {TITLE_X, m_readerTitleImageText->GetRectTransform().AnchoredPosition().y});
    AnimatorClass()->Param->DefensiveResultEnd();
}

Task<> DefensiveQuestResult::ShowPartyScore(CancellationToken inToken)
{
    PartyStatus()->ShowPlayerPartyStatus();
    // The battlefield's fade is waited for, so that the counting does not begin behind it. Without
    // such a map, or when it asks for no fade, the counting starts directly.
    if (const Ref<DefensiveBattleQuestMap> battlefield = map(); battlefield && battlefield->IsResultFadeIn())
        co_await battlefield->FadeInEffect(inToken);
    // Waited for as well, since the rank effect must not start while the numbers are still
    // running.
    co_await m_defensiveBattleScore->PlayCountEffect(inToken);
    StartResultRankEffect();
}

void DefensiveQuestResult::completeResultRankEffect() { waitForTap(DestroyToken()).Forget(); }

Task<> DefensiveQuestResult::waitForTap(CancellationToken inToken)
{
    co_await m_defensiveBattleScore->PlayFadeEffect(&GetGameObject(), inToken);
    // Named with its class on purpose: a plain call would reach the override above, which would
    // start waitForTap again without end.
    QuestResultEvent::completeResultRankEffect();
}

// ---- The way back.

Task<> DefensiveQuestResult::returnHome(CancellationToken inToken)
{
    // The screen is covered first, so that neither the fox's scene nor the change of scene shows
    // the result behind it.
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::OutToLoading, inToken);
    if (m_questMap)
        co_await m_questMap->PlayFrontFadeFox(IQuestMap::FoxSituation::DefensiveBattleResultBlackOut, inToken);
    // A resumed battlefield knows its own way home. Otherwise the scene history is emptied before
    // openTop loads the next scene; the other way round, the new scene's entry could be lost with
    // the old ones.
    if (const Ref<DefensiveBattleQuestMap> battlefield = map(); battlefield && battlefield->IsResumed()) {
        battlefield->ReturnHome();
    } else {
        MorvekHistoryManager::ClearScene();
        openTop();
    }
    forceSceneChangeProcess();
    CurrentSortie::Store().ClearData(); // soldiers may have fallen
    MorvekSoundManager::StopAllVoices();
}

void KunrenQuestResult::openTop() const
{
    MorvekSceneManager::Instance()->LoadSceneAssetbundle(MorvekScene::QuestTop,
                                                         Make<QuestTopArguments>(SallyType::Event), true);
}

// ---- The raid.

std::string RaidQuestResult::getScoreRankPrefabPath() const { return Paths::EventView("RaidBattleScore"); }

std::string RaidQuestResult::getRankCaptionPath() const { return raidPicture("QuestResult/##/ResultScoreText"); }

std::string RaidQuestResult::getHeldTextPath() const { return raidPicture("QuestResult/##/ResultRankTelopText"); }

void RaidQuestResult::openTop() const
{
    // The raid has a scene of its own and passes no arguments, whereas the training has to tell
    // the shared quest top that an event is meant.
    MorvekSceneManager::Instance()->LoadSceneAssetbundle(MorvekScene::QuestTopRaid, {}, true);
}

}
