#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// The party of the sortie that a battle is fought in. It hears of breaks and amulets while the record is read, before
// the replay shows them.
class ISortieParty {
public:
    virtual ~ISortieParty() = default;

    virtual void RemovePartyMember(int inSerialId) = 0;
    virtual void UpdateHpDuringBattle(int inSerialId, int inHp) = 0;
};

}
