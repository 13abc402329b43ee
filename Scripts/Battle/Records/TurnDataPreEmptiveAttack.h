#pragma once

#include "Scripts/Battle/Records/TurnDataBase.h"

namespace Morvek {

// A strike before the volleys.
class TurnDataPreEmptiveAttack final : public TurnDataBase {
public:
    TurnDataPreEmptiveAttack(const MemberTable& ioTable, const JsonValue& inAttack);

    SwordStatusList AttackedSideStatusList; // all of that side who stood when it began
};

}
