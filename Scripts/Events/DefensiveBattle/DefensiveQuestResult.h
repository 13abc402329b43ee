#pragma once

#include "Engine/Animation/Animator.h"
#include "Scripts/Earlier/QuestMap/Result/QuestResultEvent.h"

namespace Morvek {

class DefensiveBattleQuestMap;
class DefensiveBattleScore;

// The earlier result after a battle of ten turns. It shows the party without an enemy beside a table of merits, whose
// sum is the experience that follows. DefensiveBattle::playBattleResult fills and starts it.
class DefensiveQuestResult : public QuestResultEvent {
    COMPONENT(DefensiveQuestResult, QuestResultEvent)
public:
    using Settlement = SallyEventReturnApi::RDefensiveBattle;

    // ---- In this order. A reply without the event's own settlement throws.
    void InitPlayerData(const SallyEventReturnApi& inReply);
    Task<> SetLoadScore(CancellationToken inToken);
    void InitializeResultClass() override;

    bool IsLeaderMvp() const override { return true; } // the reply names nobody

    // ---- The end: the way home waits for the stories of new forms.
    bool IsFinalTile() const override { return true; }
    void FinishResult() override { returnHome(DestroyToken()).Forget(); }
    void ShowPartyStatus() override { ShowPartyScore(DestroyToken()).Forget(); }

protected:
    // ---- What differs between the two events.
    virtual const Maybe<Settlement>& getDefensiveScore(const SallyEventReturnApi& inReply) const = 0;
    virtual std::string getScoreRankPrefabPath() const;
    virtual std::string getRankCaptionPath() const;
    virtual std::string getHeldTextPath() const; // beside the emblem of the rank
    virtual void openTop() const = 0;            // where such a sortie begins

    std::string getRankTextImageAssetPath() const final;
    Shared<QuestResultData> makeResultData() const override;
    Task<> setBattleResult(CancellationToken inToken) override;
    void setDefensiveResultStartFlg() override;
    void completeResultRankEffect() override;

private:
    Task<> showPanels(CancellationToken inToken);
    Task<> ShowPartyScore(CancellationToken inToken);
    Task<> waitForTap(CancellationToken inToken);
    Task<> returnHome(CancellationToken inToken);

    Maybe<Settlement> m_settlement;
    Ref<DefensiveBattleScore> m_defensiveBattleScore;
};

// Of the training. It leads back to today's quest top.
class KunrenQuestResult final : public DefensiveQuestResult {
    COMPONENT(KunrenQuestResult, DefensiveQuestResult)
private:
    const Maybe<Settlement>& getDefensiveScore(const SallyEventReturnApi& inReply) const override
    {
        return inReply.kunren;
    }
    void openTop() const override;
};

// Of the raid, with pictures of its own. It leads back to the front.
class RaidQuestResult final : public DefensiveQuestResult {
    COMPONENT(RaidQuestResult, DefensiveQuestResult)
private:
    const Maybe<Settlement>& getDefensiveScore(const SallyEventReturnApi& inReply) const override
    {
        return inReply.raid;
    }
    std::string getScoreRankPrefabPath() const override;
    std::string getRankCaptionPath() const override;
    std::string getHeldTextPath() const override;
    void openTop() const override;
};

}
