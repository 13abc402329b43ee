#pragma once

namespace Morvek {

// Whatever stands for an item: its name and icon are found by these two.
struct IItem {
    virtual ~IItem() = default;
    virtual int ItemType() const = 0;
    virtual int ItemId() const = 0;
};

struct ItemStruct final : IItem {
    ItemStruct(int inItemType, int inItemId) : m_itemType(inItemType), m_itemId(inItemId) { }
    int ItemType() const override { return m_itemType; }
    int ItemId() const override { return m_itemId; }

private:
    int m_itemType;
    int m_itemId;
};

}
