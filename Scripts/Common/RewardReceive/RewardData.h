#pragma once

#include "Scripts/Base/IItem.h"

namespace Morvek {

enum class RewardType { Item, Party, Horse, Sword };

struct RewardReceiveConstants {
    // For a popup that is opened without arguments.
    static constexpr const char* DUMMY_TITLE = "- Empty -";
    static constexpr const char* DUMMY_MESSAGE = "- Empty -";

    static RewardType ItemToRewardType(const IItem& inItem);
};

// So many of one thing.
class RewardData : public IItem {
public:
    RewardData(int inItemId, int inItemType, int inCount) : m_itemId(inItemId), m_itemType(inItemType), m_count(inCount)
    {
    }

    int ItemId() const final { return m_itemId; }
    int ItemType() const final { return m_itemType; }
    int Count() const { return m_count; }
    RewardType Type() const { return RewardReceiveConstants::ItemToRewardType(*this); }

    // Negative when the first is shown first: resources lead, swords come last.
    static int SortFunc(const RewardData& inA, const RewardData& inB);

private:
    int m_itemId;
    int m_itemType;
    int m_count;
};

// The same with what a popup tells of it.
struct RewardContentData : RewardData {
    RewardContentData(int inItemId, int inItemType, int inCount, std::string inItemName, std::string inItemDesc,
                      bool inIsRare)
        : RewardData(inItemId, inItemType, inCount), ItemName(std::move(inItemName)), ItemDesc(std::move(inItemDesc)),
          IsRare(inIsRare)
    {
    }

    std::string ItemName;
    std::string ItemDesc;
    bool IsRare;
};

}
