/*
 * Builds the table of scores and plays it in. Initialize has to come first, as it makes the lines
 * over which the later effects run. They lie in one list with the sum at the end, so the sum fades
 * in and counts up like the others. The effects are separate tasks, and the caller sets their
 * order; the last of them ends with the player's tap.
 */
#include "Scripts/Events/DefensiveBattle/DefensiveBattleScore.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Events/DefensiveBattle/DefensiveBattleData.h"
#include "Scripts/Player/Sortie/RunningBattle.h"
#include "Scripts/Scenes/QuestMap/IQuestMap.h"

namespace Morvek {

VIEW(ScoreContent, m_scoreCG, m_scoreNameText, m_getScoreText, m_highScoreText, m_highScoreUpdateText)
VIEW(DefensiveBattleScore, m_scoreContentPrefab, m_scoreContentParentGO, m_dotLineGO, m_scoreHeaderTextCG,
     m_totalScoreCG, m_scoreTextImage, m_rankImage, m_tapWaitButton)

namespace {

constexpr float COUNT_TIME = 1.5f; // at the usual speed of battles
constexpr float FADE_TIME = 0.2f;

}

void ScoreContent::Initialize(const ScoreData& inData)
{
    m_scoreNameText->SetText(inData.ScoreNameText);
    m_getScore = inData.GetScore;
    // The line starts at zero, and the real score is kept aside until PlayEffect counts up to it.
    m_getScoreText->SetText("0");
    m_highScoreText->SetText(std::to_string(inData.HighScore));
    // Without a new best the text's object stays off, so HighScoreFadeEffect can run on a line
    // like this and nothing is seen.
    m_highScoreUpdateText->GetGameObject().SetActive(inData.IsHighScore);
    m_highScoreUpdateText->SetText(LocalizationKeys::EVENT::DEFENSIVE_BATTLE::RESULT_UPDATE_SCORE);
}

Task<> ScoreContent::PlayEffect(float inCountTime, CancellationToken inToken)
{
    return ObjectUtil::CountPointEffectTween(*m_getScoreText, inCountTime, m_getScore, 0)->Wait(std::move(inToken));
}

Task<> ScoreContent::ShowTextEffect(float inFadeTime, CancellationToken inToken)
{
    return Tweens::Fade(*m_scoreCG, 1, inFadeTime)->Wait(std::move(inToken));
}

Task<> ScoreContent::HighScoreFadeEffect(float inFadeTime, CancellationToken inToken)
{
    return Tweens::Fade(*m_highScoreUpdateText, 1, inFadeTime)->Wait(std::move(inToken));
}

void DefensiveBattleScore::Initialize(const std::vector<ScoreData>& inLines, const ScoreData& inTotal,
                                      Ref<Sprite> inCaption, Ref<Sprite> inRank)
{
    for (const ScoreData& line : inLines)
        addLine(line);
    // The order of the children is the order on the screen. New lines are added at the end, so the
    // dotted line is moved behind those already there, and the sum that follows lands below it.
    m_dotLineGO->SetAsLastSibling();
    addLine(inTotal);
    m_scoreTextImage->SetSprite(std::move(inCaption));
    m_rankImage->SetSprite(std::move(inRank));
}

ScoreContent& DefensiveBattleScore::addLine(const ScoreData& inData)
{
    ScoreContent& line = ObjectUtil::InstantiatePrefabToObject(*m_scoreContentPrefab, *m_scoreContentParentGO);
    line.Initialize(inData);
    return *m_scoreContentList.emplace_back(&line);
}

Task<> DefensiveBattleScore::ShowScoreTextEffect(CancellationToken inToken)
{
    // The header's fade is the first of the tasks, and those of the lines join it. They run side
    // by side, so the whole takes 0.2 seconds, however many lines there are.
    std::vector<Task<>> fades {Tweens::Fade(*m_scoreHeaderTextCG, 1, FADE_TIME)->Wait(inToken)};
    for (const Ref<ScoreContent>& line : m_scoreContentList)
        fades.push_back(line->ShowTextEffect(FADE_TIME, inToken));
    return WhenAll(std::move(fades));
}

Task<> DefensiveBattleScore::PlayCountEffect(CancellationToken inToken)
{
    // A faster battle also counts faster: at a speed of 2 the 1.5 seconds become 0.75. The speed
    // must not be zero. It is read once, so a change during the count has no effect on it.
    const float speed = RunningBattle::Instance()->GetBattleSpeed().Value();
    std::vector<Task<>> counts;
    for (const Ref<ScoreContent>& line : m_scoreContentList)
        counts.push_back(line->PlayEffect(COUNT_TIME / speed, inToken));
    return WhenAll(std::move(counts));
}

Task<> DefensiveBattleScore::PlayFadeEffect(Ref<GameObject> inTapParent, CancellationToken inToken)
{
    // Not waited for: these fades last as long as that of the light behind the sum, which is
    // awaited next.
    for (const Ref<ScoreContent>& line : m_scoreContentList)
        line->HighScoreFadeEffect(FADE_TIME, inToken).Forget();
    co_await Tweens::Fade(*m_totalScoreCG, 1, FADE_TIME)->Wait(inToken);
    // Without a map there is no fox, and the table goes on to the tap at once.
    if (const Ref<IQuestMap> map = IQuestMap::Instance())
        co_await map->PlayFrontFadeFox(IQuestMap::FoxSituation::DefensiveBattleResult, inToken);

    const Ref<Button> tap = m_tapWaitButton;
    // The button leaves the table for the given parent, and is stretched only then, because it has
    // to fill the new parent and not the old one. It is switched on after the fox has spoken, so
    // an earlier tap on it doesn't count.
    tap->GetGameObject().SetParent(&*inTapParent);
    tap->GetRectTransform().Fill();
    tap->GetGameObject().SetActive(true);
    tap->SetInteractable(true);
    co_await tap->Clicked().Next(inToken);
    // The button no longer belongs to the table and would stay over the parent without this. As it
    // is gone afterwards, this effect can be played once for a table.
    Destroy(&tap->GetGameObject());
}

}
