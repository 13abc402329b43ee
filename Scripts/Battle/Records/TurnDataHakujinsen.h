/*
 * Keeps one attack together with its reply, and fills the lists of the base through three private
 * steps.
 */
#pragma once

#include "Scripts/Battle/Records/TurnDataBase.h"

namespace Morvek {

// One attack in close combat.
class TurnDataHakujinsen final : public TurnDataBase {
public:
    TurnDataHakujinsen(const MemberTable& ioTable, const RAttack& inAttack);

    const RAttack BattleApiAttacksData;

private:
    void setFlags(const SwordStatusDic& ioMembers);
    // Needs the flags first, and may replace a member's entry.
    void setAttackers(SwordStatusDic& ioMembers);
    void markSeriousMembers(const SwordStatusDic& ioMembers) const;
};

}
