#pragma once

#include "Scripts/Events/Research/ResearchData.h"
#include "Scripts/Player/Sortie/BattleData.h"

namespace Morvek {

// A survey in which bases are held against an advancing enemy. Its five stages share one record; what a reply says of
// the defence or of the patrols takes the place of what the last one said.
class KofuData final : public ResearchData {
public:
    enum KofuProgress { StartMap = 1, TowerDefense, Sneak, SneakPart2, FinalBoss };
    using BattleStatusEnum = ControllerResearchKofu::BattleStatusEnum;
    using enum ControllerResearchKofu::BattleStatusEnum;
    using BattleEnemyTypeEnum = ControllerResearchKofu::BattleEnemyTypeEnum;

    using Scout = Maybe<ControllerSally::RScout>;
    using Defense = ControllerResearchKofu::RTowerDefense;

    // ---- The defence.
    bool IsTowerDefense = false;     // its rules hold
    bool IsTowerDefenseArea = false; // the piece is within them
    Maybe<Defense> TowerDefenseApi;
    OrderedMap<int, int> EnemyInfoDic; // enemies to place, and their squares
    // Of the enemy phase that is due.
    bool IsEnemyTurn = false;
    bool HasEnemyData = false;
    OrderedMap<int, int> EnemyMoveDic, EnemyRepopDic; // enemies that go to a square, and that appear there
    int CannonballSquareId = 0, CannonballTargetId = 0;
    bool IsFinish = false; // it ends the sortie
    // For the panel.
    int UntilEnemyTurn = 0, DefeatCount = 0, MaxDefeatCount = 0;
    int ActiveSquareStatus = 1; // which roads are open
    // Of the last battle.
    int BattleEnemyNo = 0;
    BattleEnemyTypeEnum BattleEnemyType = BattleEnemyTypeEnum::Normal;

    // ---- The patrols.
    Maybe<ControllerResearchKofu::RSneak> SneakApi;
    Scout InvadedScoutApi;
    BattleData::Rank FinalResultRank {};

    // ---- Both.
    Scout ScoutApi; // the battle that comes next
    std::vector<ControllerSally::RScene> BeforeBattleSceneList;
    std::vector<int> PieceMoveRouteList; // the squares of a move that leads over several
    std::optional<BaseVoiceData> RestartVoice, ShellfireCutinVoice;

    std::string OrientationLink() const override;

    // ---- Replies.
    void SetEventStartParameter(const SallyEventSallyApi& inReply) override;
    void SetEventAdvancingParameter(const SallyEventForwardApi& inReply) override;
    void SetEventReturnParameter(const SallyEventResumeApi& inReply) override;
    void SetEventBattleParameter(const BattleBattleApi& inReply) override;
    void SetEventLeaveBattleParameter(const SallyEventReturnApi& inReply) override;
    void SetEventInterruptParameter(const SallyEventInterruptApi& inReply) override;

    // ---- Questions.
    bool IsSneakProgressStatus() const { return ProgressStatus == Sneak || ProgressStatus == SneakPart2; }
    bool IsTowerDefenseEnemyTurn() const { return IsTowerDefenseArea && IsEnemyTurn; }
    bool IsTowerDefenseEnemyEncount(int inSquareId) const; // an enemy comes onto it in this phase
    bool IsTowerDefenseGoalSquare(int inSquareId) const;
    // The enemy brings the battle: the step sends nothing, and the piece stays.
    bool IsSkipTowerDefenseEnemyEncount(int inSquareId) const;
    bool IsSkipSneakEnemyEncount() const;
    std::array<bool, 4> GetEvalutionItemArray() const;

    // ---- What is told once.
    std::vector<RInfoForSituation> GetFoxInfo() { return std::exchange(m_foxInfoList, {}); }
    void CompleteTowerDefenseEnemyTurn() { IsEnemyTurn = false; }

private:
    using Voice = Maybe<ControllerResearch::RCutInVoice>;

    void setSettingsData() override;
    void setTowerDefenseData(const ControllerResearchKofu::ITowerDefenseInterface& inBlock);
    void setCutinVoice(const Voice& inVoice);
    void setRestartCutinVoice(const Voice& inVoice);
    void setTowerDefense(const Defense& inDefense);
    // One of the two; none of both leaves the defence as it was.
    bool setDefenseOrSneak(const Defense* inDefense, const Maybe<ControllerResearchKofu::RSneak>& inSneak);

    std::vector<RInfoForSituation> m_foxInfoList;
};

}
