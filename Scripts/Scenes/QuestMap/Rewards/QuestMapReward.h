#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"
#include "Scripts/Base/IItem.h"

namespace Morvek {

// One line of a presentation of rewards.
struct QuestMapRewardItemData {
    ItemStruct ItemInfo; // whose icon stands beside it
    std::string Message;
};

// The rewards that wait to be presented. A result or an event fills it, and hands the list to the manager.
class QuestMapReward final : public Component {
    COMPONENT(QuestMapReward, Component)
public:
    std::vector<QuestMapRewardItemData> QuestMapRewardItemDataList;

    void AddRewardItemData(int inItemId, int inItemType, std::string inMessage);
    void AddRewardItemData(int inItemId, int inItemType, int inCount); // the message tells how many of it there are
    void ClearRewardItemData() { QuestMapRewardItemDataList.clear(); }
};

}
