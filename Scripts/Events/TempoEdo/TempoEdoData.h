#pragma once

#include "Scripts/Events/Research/ResearchData.h"

namespace Morvek {

// A survey of a board under which mines are hidden. Each battle can uncover a hint or a mine; until the last one is
// found, a step costs what its square says, and leads there by a route of the server's.
class TempoEdoData final : public ResearchData {
public:
    using MineStatusTypeEnum = ControllerResearchTempoEdo::MineStatusTypeEnum;
    using enum ControllerResearchTempoEdo::MineStatusTypeEnum;

    struct MineHintInfo {
        int SquareId = 0;
        std::vector<int> Hint; // how far away each mine is, from 1 to 3 steps
    };
    struct PieceMoveCost {
        int SquareId = 0;
        int Cost = 0;
    };

    // ---- The search.
    int RemainMineCount = 0; // -1: nobody counts them
    std::vector<MineHintInfo> MineHintInfoClassList;
    std::optional<MineHintInfo> MineHintInfoClass; // that of the piece's square, if the last battle has uncovered it
    bool IsDiscoveryMine = false, IsDiscoveryHint = false; // by the last battle

    // ---- Moving.
    std::vector<PieceMoveCost> PieceMoveCostList; // of the next squares, in their order
    std::vector<int> PieceMoveRouteList;          // until it is walked
    int TransferSquareId = 0;                     // light carries the party there

    // ---- What the map tells once, when it shows.
    std::optional<BaseVoiceData> RestartVoice, BattleEndCutinVoice;
    std::vector<ControllerSally::RScene> ResumeSceneList;

    // ---- Settings.
    std::vector<int> TemporarySwordIdList; // who may join; the first two are to choose from

    std::string OrientationLink() const override;

    // ---- Replies.
    void SetEventStartParameter(const SallyEventSallyApi& inReply) override;
    void SetEventAdvancingParameter(const SallyEventForwardApi& inReply) override;
    void SetEventReturnParameter(const SallyEventResumeApi& inReply) override;
    void SetEventBattleParameter(const BattleBattleApi& inReply) override;
    void SetEventLeaveBattleParameter(const SallyEventReturnApi& inReply) override;
    void SetEventInterruptParameter(const SallyEventInterruptApi& inReply) override;
    void SetEventUpdateDiceParameter(const SallyShakeDiceApi& inReply) override;

    // ---- Questions.
    bool HasRemainingMineInfo() const { return RemainMineCount >= 0; }
    bool IsPlayingMineSweep() const { return m_mineStatus == Playing || m_mineStatus == Tutorial; }
    bool IsMineSweepTutorialMineHintInfo() const;
    bool IsJustFinishedMineSweep(int inSquareId) const;     // all mines are found, and their keeper comes
    bool IsJustFinishedMineSweepBoss(int inSquareId) const; // he has fallen
    bool IsTransferEffect() const { return TransferSquareId > 0; }
    bool IsResumeScene() const { return !ResumeSceneList.empty(); }
    int GetMoveCost(int inSquareId) const;
    const MineHintInfo* FindHint(int inSquareId) const; // none where there is none

    void SetMineHintInfo(int inSquareId);
    void InitializePieceMoveRouteList() { PieceMoveRouteList.clear(); }
    void ResetMineSweepData(); // with a new board
    void ResetIdlePlayAfter(); // once they have been told

private:
    void setSettingsData() override;
    void resetDataAtAdvancing() override;
    void setMoveCosts(const OrderedMap<int, int>& inCosts);
    void setHints(const OrderedMap<int, std::vector<int>>& inHints);
    void setSearch(const auto& inBlock); // what start, resume and battle replies know of it

    int m_mineStatus = None;
};

}
