#pragma once

#include "Scripts/Events/Research/ResearchFinalResult.h"
#include "Scripts/Scenes/QuestMap/Result/Setters/ResultEvent.h"

namespace Morvek {

class QuestMapResearchNew;
class ResearchData;

// The result of every survey's battle. The sortie goes on without the continue popup until it is lost or finished, and
// what the battle has changed is told in lines. A variant overrides the steps marked as its own.
class ResultResearch : public ResultEvent {
public:
    ResultResearch(Shared<ResultPopupArguments> inArguments, ResultHolder& inResultHolder);

    // The map deals with wounds.
    bool IsNeedToForceReturnToHome() const override { return false; }
    bool IsEventReturnToMap() const override { return !IsFinish(); }
    bool IsRewardAvailable() const override;
    Task<> PlayReward(CancellationToken inToken) override;

protected:
    // ---- A variant's own.
    virtual bool getIsMiddleBossAndGetSword() const;
    virtual bool isConditionEachEvent() const { return false; }    // a victory that has a line of its own,
    virtual void addMessageEachEvent() { }                         // and that line
    virtual bool getCanShowSpecialEffect() const { return false; } // the final result
    // Where a middle boss falls, a checkpoint is left: the line says so, or where the party begins after a defeat.
    virtual bool tellsOfCheckpoint() const { return true; }
    virtual void setLoseNormalEnemyState();
    virtual void setWinNormalEnemyState();
    virtual void addLoseStateMessage();
    virtual std::string setMiddleBossMessage(const std::string& inPartyName) const; // only returns it
    virtual Task<> playFinalReward(CancellationToken inToken);
    virtual Task<> commonEffect(CancellationToken inToken) { return {}; } // before the way home
    virtual Task<> playFinalResult(CancellationToken inToken) { return {}; }
    // The usual stamps and sound, with whatever else the list asks for.
    virtual Task<> setFinalResultDefaultContent(std::vector<Asset> inAssetList,
                                                Shared<ResearchFinalResultArguments> ioArguments, bool inIsClear,
                                                CancellationToken inToken);

    // ---- What the final result can show.
    bool hasGrade() const;
    bool hasBossDirection() const; // the server tells how the last boss ends the survey

    Task<> tellLastScenes(CancellationToken inToken); // those that the way home begins with; they end the music
    // The same with the boss's scenes and voice, in a BossFinalResultArguments. The view is one of the event's own.
    Task<> playBossFinalResult(std::string inView, CancellationToken inToken);

    void setMiddleBossMessageAndState(); // a line on who has fallen at a checkpoint
    void addMessage(std::string inText) const;
    static std::string getSquareCategoryName(int inCategory);
    // Among the event's own, also in the developers' scene. A picture's "##" is the present language.
    static std::string ownView(std::string_view inPath);
    static std::string ownPicture(std::string_view inPath);
    static std::string gradePicture(int inGrade);
    static std::string gradeSound(int inGrade);
    std::string enemyPartyName() const;
    // Until the player has seen it to its end.
    Task<> showFinalResult(Ref<GameObject> inPrefab, Shared<ResearchFinalResultArguments> inArguments,
                           CancellationToken inToken) const;

    static Shared<QuestMapResearchNew> surveyMap(); // none in the developers' scene
    ResearchData& research() const;

private:
    void buildLines();
    void setFinalBattleState();
    Task<> playLines(CancellationToken inToken);
    Task<> playEventRewardScreen(CancellationToken inToken);
    std::string respawnStageName() const;

    bool m_canReturnHome = false;        // the sortie ends here
    bool m_canShowSpecialEffect = false; // with the final result
    bool m_isFinalBossResult = false;
};

}
