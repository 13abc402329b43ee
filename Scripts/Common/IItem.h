#pragma once

namespace Morvek {

// Whatever stands for an item: its name and icon are found by these two.
struct IItem {
    virtual ~IItem() = default;
    virtual int ItemType() const = 0;
    virtual int ItemId() const = 0;
};

}
