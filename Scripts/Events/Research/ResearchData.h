#pragma once

#include "Engine/Data/DateTime.h"
#include "Scripts/Events/Research/BaseVoiceData.h"
#include "Scripts/MasterData/EventSettings.h"
#include "Scripts/Player/Sortie/EventData.h"
#include "Scripts/Records/Rows/RItem.h"
#include "Scripts/Records/Sorties/BattleBattleApi.h"

namespace Morvek {

struct SallyEventInterruptApi;

// A survey in progress: where the piece may go, what it has left to move with, and how far the board has opened. All of
// it comes from replies. A variant derives its own record, and hands its block of each reply to the steps below.
class ResearchData : public EventData {
public:
    // The free die, among the items of the event's row.
    static constexpr size_t MASTER_INDEX_FREE_DICE = 3;

    // ---- The board.
    int StartLayerId = 0;
    Maybe<ControllerResearch::RWarp> WarpApi; // where a change of map leads
    bool IsUseWarp = false;                   // the shortcut is spent: there is no gate any more
    OrderedMap<int, int> SquareDic;           // categories that go before those of the map
    std::vector<int> NextArray;               // the squares that may be tapped; none: the server chooses
    int BigFogId = 0, SmallFogId = 0;         // how far the fog has lifted,
    EventSettings::SettingsColumnForResearchBase::MaxCloudEffectParam FogMax; // and how far it can

    // ---- Moving.
    int DiceMax = 0;
    int DiceItemId = 0; // the free die, whose count is among the player's items
    void FillUpDice();  // once a new day has begun, as the server does with the next throw
    int MovementCost = 0;
    // What the replies don't name has the id 0.
    Shared<BaseItemData> DiceItem = Make<BaseItemData>(RConsumable()); // the one to buy
    Shared<BaseItemData> WarpItem = Make<BaseItemData>(RConsumable()), RecoverItem = Make<BaseItemData>(RConsumable());
    int SelectedSquareId = 0;         // tapped, until the next request has taken it
    int SelectedSquareCategoryId = 0; // of the square that the piece is on or heads for
    bool IsUseWarpItem = false;       // until the next step's reply

    // ---- The sortie.
    int ExpRate = 0;
    bool IsInterrupt = false; // a checkpoint: who leaves here keeps the movement, and begins again at this stage
    bool IsRestart = false;   // it began at one
    bool IsRecovery = false;
    int EnemyBreakCount = 0;
    int ProgressStatus = 0, RespawnProgressStatus = 0; // stages; a defeat leads to the second
    int LastBgmId = 0;                                 // before the last boss
    bool IsFirstSally = false;                         // the map sets it, and tells the tips once
    bool IsEventStartOrReturnInitialized = false;      // until the first step or battle
    std::vector<ControllerSally::RScene> AfterBattleSceneList;
    std::optional<BaseVoiceData> ReturnVoice;
    Maybe<BattleBattleApi::RResearch::RSettleUp> SettleUpApi; // of the last battle
    Maybe<AbstractForwardResearch::RRecoveryParty> RecoverPartyDataApi;
    Maybe<BattleBattleApi::RResearch::REntrySwordInfo> EntrySwordInfo;

    // ---- Replies.
    void SetEventStartParameter(const SallyEventSallyApi& inReply) override;
    void SetEventAdvancingParameter(const SallyEventForwardApi& inReply) override;
    void SetEventReturnParameter(const SallyEventResumeApi& inReply) override;
    void SetEventBattleParameter(const BattleBattleApi& inReply) override;
    void SetEventLeaveBattleParameter(const SallyEventReturnApi& inReply) override;
    virtual void SetEventInterruptParameter(const SallyEventInterruptApi& inReply);
    virtual void SetEventUpdateDiceParameter(const SallyShakeDiceApi& inReply);

    // ---- Questions.
    int GetStartTileId(bool inIsChangeMap) const;
    std::string GetProgressStatusName(int inStage) const; // empty for a stage without one
    static constexpr int BGM_OF_LAYER = -1;
    int GetProgressBgmId() const;         // the stage's own music, or BGM_OF_LAYER
    int GetReStartProgressStatus() const; // where the next sortie begins if this one is left now
    bool CheckIsInterruptTile() const;
    bool CheckIsTapSquare() const { return !NextArray.empty(); }
    bool IsGateOffered() const { return !IsUseWarp && WarpItem->ItemId != 0; }
    bool IsMovementAvailable() const { return MovementCost > 0; }
    int GetCurrentCategoryId(int inSquareId) const; // 0 for one that the server doesn't tell

    void ResetAfterBattleSceneIdList() { AfterBattleSceneList.clear(); }
    static void RemoveTemporarySwordData(); // swords that joined for this sortie only

protected:
    using Settings = EventSettings::SettingsColumnForResearchBase;
    using Survey = ControllerResearch::AbstractResearchApi;

    // ---- For the variants' own blocks: what all of them have.
    void setStartBlock(const Survey& inBlock);
    void setAdvancingBlock(const auto& inBlock)
    {
        setCommonStartAndAdvancingParameter(inBlock);
        setWarpData(inBlock.warp);
        RecoverPartyDataApi = inBlock.recovery_party;
        resetDataAtAdvancing();
    }
    void setReturnBlock(const auto& inBlock) // on the way home it may be missing
    {
        if (inBlock)
            setReturnVoiceData(inBlock->cutin_voice);
    }
    // Of the sword with whom the sortie begins; there may be none.
    static std::optional<BaseVoiceData> restartVoiceOf(const Maybe<ControllerResearch::RCutInVoice>& inVoice);

    // ---- The steps.
    virtual void setCommonStartParameter(const Survey& inSurvey);
    virtual void setCommonStartAndAdvancingParameter(const Survey& inSurvey);
    void setStartTileMapData(const Survey& inSurvey);
    void setStartTileCategoryIdFromSquare();
    virtual void setMistData(const Maybe<ControllerResearch::RFieldEffect>& inFog);
    virtual void resetDataAtAdvancing();
    void setReturnVoiceData(const Maybe<ControllerResearch::RCutInVoice>& inVoice);
    void setWarpData(const Maybe<ControllerResearch::RWarp>& inWarp) { WarpApi = inWarp; }

    // A variant reads its own column of settings, and hands it to the other.
    virtual void setSettingsData() { }
    void setEventSettingsParameter(const Settings& inSettings);
    void setMusic(const auto& inSettings) // where the column has any
    {
        LastBgmId = inSettings.last_bgm_id;
        m_progressBgmIdDic = inSettings.progress_bgm_id;
    }

    virtual void setFinalResultData(const BattleBattleApi::RResearch::RSettleUp& inSettleUp) { }

    int startSquareId = 0;

private:
    void countDice(int inCount, int inMost);

    DateTime m_diceCountedAt;
    OrderedMap<int, std::string> m_progressStatusNameDic;
    OrderedMap<int, int> m_progressBgmIdDic;
};

}
