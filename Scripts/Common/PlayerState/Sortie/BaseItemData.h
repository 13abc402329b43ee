#pragma once

#include "Engine/Core/Counted.h"
#include "Scripts/Common/Engine.h"

namespace Engine {
class JsonValue;
}

namespace Morvek {

struct RConsumable;

// An item of an event, and how many of it the player holds.
class BaseItemData : public Counted {
public:
    explicit BaseItemData(const JsonValue& inItem) { BaseItemData::UpdateItemData(inItem); }
    explicit BaseItemData(const RConsumable& inItem) { BaseItemData::UpdateItemData(inItem); }

    virtual void UpdateItemData(const JsonValue& inItem); // keeps the type when it names none
    virtual void UpdateItemData(const RConsumable& inItem);

    int ConsumableType = 0;
    int ItemId = 0;
    int ItemAmount = 0;
};

}
