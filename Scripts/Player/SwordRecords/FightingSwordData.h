#pragma once

#include "Scripts/Player/SwordRecords/SwordBaseData.h"

namespace Morvek {

// A sword in a battle that is being replayed: what cells show of it in place of the values of the castle. The battle's
// own record derives from this one.
class FightingSwordData : public SwordBaseData {
public:
    using SwordBaseData::SwordBaseData;

    // None for any other record.
    static const FightingSwordData* Of(const SwordBaseData& inSword)
    {
        return dynamic_cast<const FightingSwordData*>(&inSword);
    }
    // As the battle began, for one that fights.
    static int ShownHp(const SwordBaseData& inSword) { return Of(inSword) ? Of(inSword)->InitHP : inSword.Hp; }

    int PictureId() const { return HasEnemyId() ? ImageId : SwordId; }

    int ImageId = 0; // enemies share their pictures
    bool IsLeader = false;
    int InitHP = 0;
    int TurnEndHP = 0;
};

}
