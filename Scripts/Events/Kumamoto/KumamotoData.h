#pragma once

#include "Scripts/Events/Research/ResearchData.h"

namespace Morvek {

// The survey of a locked castle. Its squares open in stages, four keys bring out the boss who guards the way on, and
// behind him lies a dark road, of which a lantern shows only what is near.
class KumamotoData final : public ResearchData {
public:
    static constexpr int KEY_POSSESSION_MAX = 4, LANTERN_POSSESSION_MAX = 2;
    static constexpr int LAST_BOSS = 4, BEFORE_LAST_BOSS = 3; // squares of the last area

    using Road = std::pair<int, int>; // between two squares

    // ---- The board.
    std::vector<Road> MapSquarePathList; // roads that are in no picture: the game draws them
    std::vector<Road> SquareHistoryList; // those that were walked
    OrderedMap<int, int> MapChangeSquareDic;
    int TransferSquareId = 0; // light carries the party there

    // ---- Stages and keys.
    int ActiveSquareStatus = 0; // 0: all squares are open
    bool IsActiveSquareStatusUpdate = false;
    int KeyPossessionNum = -1;
    int KeyCollectBossSquareId = 0;

    // ---- The dark road.
    int LanternStatus = 0; // one more than the lanterns that are held; 0: it isn't dark
    std::vector<int> LanternSquareIds;
    bool IsSoonLanternStatusDown = false;
    bool IsDarkRoadMiddleBossDefeat = false;

    // ---- What the map tells once, when it shows.
    std::optional<BaseVoiceData> RestartVoice, BattleEndCutinVoice;

    // ---- Settings.
    int FirstBgmId = 0, MapChangeBgmId = 0;

    std::string OrientationLink() const override;

    // ---- Replies.
    void SetEventStartParameter(const SallyEventSallyApi& inReply) override;
    void SetEventAdvancingParameter(const SallyEventForwardApi& inReply) override;
    void SetEventReturnParameter(const SallyEventResumeApi& inReply) override;
    void SetEventBattleParameter(const BattleBattleApi& inReply) override;
    void SetEventUpdateDiceParameter(const SallyShakeDiceApi& inReply) override;

    // ---- Questions.
    bool HasActiveSquareStatus() const { return ActiveSquareStatus != 0; }
    bool IsPlayingDarkRoad() const { return LanternStatus != 0; }
    bool IsActiveKeyPossessionNumUI() const { return KeyPossessionNum >= 0 && ActiveSquareStatus > 1; }
    bool IsKeyPossessionMax() const { return KeyPossessionNum == KEY_POSSESSION_MAX; }
    bool IsShowKeyCollectBoss() const { return KeyCollectBossSquareId > 0 && IsKeyPossessionMax(); }
    bool IsTransferEffect() const { return TransferSquareId > 0; }
    std::vector<int> GetActiveSquareIds() const; // of all stages so far
    std::vector<int> GetKeySquareId() const;
    int GetDarkGoalSquareId() const;
    float GetLanternArea() const; // the light's radius, as a part of the screen's height
    std::string GetNextProgressStatusName() const { return GetProgressStatusName(ProgressStatus + 1); }
    // The boss of the keys has fallen there, and the way on is open. The category is that of the board.
    bool IsJustFinishedWarpBoss(int inSquareId, int inBoardCategory) const;
    // What the last battle was fought for: by now the square has become something else.
    int GetFoughtCategoryId(int inSquareId) const;

    void ResetIdlePlayAfter(); // once they have been told

private:
    using Roads = OrderedMap<int, std::vector<int>>;

    void setSettingsData() override;
    void setBoard(const auto& inBlock); // at start and resume
    void setStages(const auto& inBlock);
    void setNextArray(const std::vector<int>& inSquareIds);
    std::vector<int> squaresOf(int inCategory) const;
    int firstSquareOf(int inCategory) const;
    static std::vector<Road> roadsOf(const Roads& inRoads);

    std::map<int, std::vector<int>> m_activeSquareDic; // what each stage adds
    OrderedMap<int, int> m_lanternAreaDic;             // in hundredths, by lanterns
    OrderedMap<int, int> m_squareDataDic;              // the categories of the present board
    OrderedMap<int, int> m_foughtSquareDic;
};

}
