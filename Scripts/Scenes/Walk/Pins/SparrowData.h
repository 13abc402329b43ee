#pragma once

#include "Scripts/Records/Sorties/WalkApi.h"

namespace Morvek {

// What wakes a spent egg, and how many of it the player has.
struct SparrowItemData {
    SparrowItemData() = default;
    explicit SparrowItemData(const ControllerWalkItem::RItem& inItem)
        : ItemType(inItem.item_type), ItemId(inItem.item_id), ItemNum(inItem.num)
    {
    }

    int ItemType = 0;
    int ItemId = 0;
    int ItemNum = 0;
};

// The sparrow that walks along, or its egg.
struct SparrowData final : Counted {
    using SparrowStatus = WalkConstants::SparrowStatus;

    // A reply may leave out the item, which is then the one that the last record had.
    explicit SparrowData(const ControllerWalkSparrow::RSparrow& inSparrow,
                         std::optional<SparrowItemData> inKeptItem = {});

    bool IsEggHatchable() const { return Status == SparrowStatus::EggHatchable; }
    bool IsSparrow() const { return Status == SparrowStatus::Sparrow; }
    bool IsEggUnhatchable() const { return Status == SparrowStatus::EggUnhatchable; }
    bool IsUnavailable() const { return Status == SparrowStatus::Unavailable; }

    const int SparrowId;
    const SparrowStatus Status;
    const SparrowItemData Item;
    const bool IsItemCarryover;
};

}
