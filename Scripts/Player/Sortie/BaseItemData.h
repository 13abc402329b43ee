#pragma once

#include "Engine/Core/Counted.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

struct RConsumable;

// An item of an event, and how many of it the player holds.
class BaseItemData : public Counted {
public:
    explicit BaseItemData(const RConsumable& inItem) { BaseItemData::UpdateItemData(inItem); }

    virtual void UpdateItemData(const RConsumable& inItem);

    int ConsumableType = 0;
    int ItemId = 0;
    int ItemAmount = 0;
};

}
