#pragma once

#include "Scripts/MasterData/EventSettings.h"
#include "Scripts/Player/Sortie/EventData.h"
#include "Scripts/Records/Sorties/BattleBattleApi.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

struct HomeDiscardEventApi;

// One series of battles, as far as the server has told it. Parties count from 1.
class RentaisenData final : public EventData {
public:
    using PartyChangeStatus = ControllerAllout::PartyChangeStatus;

    static EventSettings::SettingsColumnRentaisen Settings();
    // For the event's earlier tab: its special fields have been revealed since the last sortie.
    static bool& IsRentaisenReturnHome();

    static std::string GetSeasonTypeAssetbundlePath(std::string_view inPath, AssetPathUtil::TypeEnum inType);
    static std::string GetBattleBgPath(int inImageId);
    static std::string GetBonusStageGaugePath();
    static std::string GetStepAndPointPath();
    // Of the picture that tells how a series has ended, in the folder of the event or of its season.
    static std::string GetResultTitleName(bool inIsWon, int inDifficulty, int inImageId);

    int StepMax = 0, NowStep = 0; // from 1
    int NextImageId = 0;          // the background of the next battle, and then of the last
    Maybe<ControllerBattle::RNext> Next;
    Maybe<ControllerSally::RPartyResetItem> PartyResetItem;
    Maybe<ControllerSally::RPointUpItem> PointUpItem; // none: the sortie goes without
    OrderedMap<int, PartyChangeStatus> Party;
    bool HasBonusStage = false;
    int Gauge = 0;

    // ---- Of the last battle.
    int GetPoint = 0, SwordBonusPoint = 0, EquipBreakPoint = 0;
    Maybe<BattleBattleApi::RWaterBattle> WaterBattle;

    int SallyTotalPoint = 0;
    bool IsFinish = false;
    Maybe<ControllerAllout::RSettleUp> SettleUp; // once the sortie has ended

    bool IsFirstBattle() const { return NowStep <= 1; }
    int RemainStep() const { return StepMax - NowStep + 1; } // with the present battle
    bool IsAllBattleFinish() const;                          // won to the end; never at home
    bool IsUsePointupItem() const { return PointUpItem.has_value(); }
    bool IsBonusStageSally() const { return StepMax == 1; }
    // Both need the settlement.
    int ClearBonusPoint() const;
    int ItemBonusPoint() const;

    void AddGauge(int inCount) { Gauge += inCount; }
    void UpdateStepCount() { ++NowStep; }

    void SetEventStartParameter(const SallyEventSallyApi& inReply) override;
    void SetEventReturnParameter(const SallyEventResumeApi& inReply) override;
    void SetEventBattleParameter(const BattleBattleApi& inReply) override;
    void SetEventLeaveBattleParameter(const SallyEventReturnApi& inReply) override;
    void SetHomeDiscardEventParameter(const HomeDiscardEventApi& inReply);
    void SetChangeBattlePartyParameter(const ChangeBattlePartyApi& inReply);

private:
    void setPartyResetItem(Maybe<ControllerSally::RPartyResetItem> inItem);
    void setNext(Maybe<ControllerBattle::RNext> inNext);
    void setSettleUp(Maybe<ControllerAllout::RSettleUp> inSettleUp);
};

}
