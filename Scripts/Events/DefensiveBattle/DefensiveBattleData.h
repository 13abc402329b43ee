#pragma once

#include "Scripts/Battle/Records/TurnDataEnemyReplenishment.h"
#include "Scripts/Player/Sortie/EventData.h"
#include "Scripts/Records/Sorties/ControllerDefensiveBattle.h"

namespace Morvek {

struct SallyRaidSallyApi;

// A sortie whose battles are defended for ten turns.
class DefensiveBattleData : public EventData {
public:
    static constexpr int MAX_TURN_COUNT = 10;

    int RemainTurnCount = MAX_TURN_COUNT;
    void UpdateRemainTurnCount() { --RemainTurnCount; }

    Morvek::EnemyPartyDic EnemyPartyDic; // of the present battle; reinforcements change it
    Maybe<ControllerDefensiveBattle::RExpUpItem> ExpUpItem;
    Maybe<ControllerDefensiveBattle::RSupportItem> SupportItem;
    bool IsUsedExpUpItem() const { return ExpUpItem.has_value(); }
    bool IsUsedSupportItem() const { return SupportItem.has_value(); }
    int BgmId = 0, ImageId = 0; // the ground on which it is fought

    using EventData::SetEventBattleParameter;
    void SetEventBattleParameter(const BattleBattleApi& inReply) override;

protected:
    void setCommonParameter(const ControllerKunren::RSallyKunren& inSortie);
};

// Of the training.
class KunrenData final : public DefensiveBattleData {
public:
    using DefensiveBattleData::SetEventReturnParameter;
    using DefensiveBattleData::SetEventStartParameter;
    void SetEventStartParameter(const SallyEventSallyApi& inReply) override;
    void SetEventReturnParameter(const SallyEventResumeApi& inReply) override;
};

// Of the raid.
class RaidData final : public DefensiveBattleData {
public:
    using DefensiveBattleData::SetEventReturnParameter;
    using DefensiveBattleData::SetEventStartParameter;
    void SetEventStartParameter(const SallyRaidSallyApi& inReply);
    void SetEventReturnParameter(const SallyEventResumeApi& inReply) override;
};

// A line of the table of scores that ends such a sortie.
struct ScoreData {
    const std::string ScoreNameText;
    const int GetScore;
    const int HighScore;
    const bool IsHighScore; // this one
};

}
