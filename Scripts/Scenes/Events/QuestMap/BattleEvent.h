#pragma once

#include "Scripts/Battle/Driver/BattleBase.h"

namespace Morvek {

// The base of the events' battle drivers, which their EventKinds name.
class BattleEvent : public BattleBase {
    COMPONENT(BattleEvent, BattleBase)
public:
    bool IsWin() const; // false until a record with a rank has come
    virtual std::string GetObtainPointText(const std::string& inItemName, int inPoints) const { return {}; }

protected:
    void setupResultJson(const JsonValue& inResult) override;

    // Counts the drops and gives each a line among the map's rewards, for the types whose result doesn't.
    virtual void setRewardInfo(const JsonValue& inResult);
    virtual std::string getDropRewardText() const; // a format for the next
    virtual std::string getDropItemText(const std::string& inFormat, int inItemId, int inItemType, int inCount,
                                        int inBonus) const;
    void setItemReward(int inItemId, int inItemType, std::string inMessage); // nothing without a map
};

}
