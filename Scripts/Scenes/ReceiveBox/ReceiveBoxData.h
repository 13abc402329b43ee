#pragma once

#include "Engine/Data/DateTime.h"
#include "Scripts/Records/Trade/ReceiveApi.h"
#include "Scripts/Widgets/Colors/MorvekColorEnums.h"

namespace Morvek {

// What a row of the gift box shows of any gift.
struct AbstractReceiveItemData {
    explicit AbstractReceiveItemData(const AbstractReceiveApi::AbstractRReceive& inGift);

    int SerialId;
    int ItemType;
    int ItemId;
    int ItemNum;
    std::string Name;
    std::string Message;
};

// One that waits. The time that is left is told as it was when the list came.
struct ReceiveItemData final : AbstractReceiveItemData {
    explicit ReceiveItemData(const ReceiveListApi::RReceive& inGift);

    DateTime ReceiveExpirationAt;
    std::string RemainTimeText;
    MorvekColorTextEnum RemainTimeTextColorEnum;
};

struct HistoryItemData final : AbstractReceiveItemData {
    explicit HistoryItemData(const ReceiveHistoryApi::RHistory& inGift);

    DateTime ReceivedAt;
};

// One that was asked for, and whether the server has given it.
struct GetItemData {
    ReceiveItemData ItemData;
    bool IsGet;
};

// The lists as the server has sorted and filtered them, and what came of the last request for gifts.
struct ReceiveBoxData {
    void SetReceiveItemDataList(const ReceiveListApi& inReply);
    void SetHistoryItemDataList(const ReceiveHistoryApi& inReply);
    void SetGetDataList(const ReceiveGetApi& inReply, std::span<const int> inSerialIds);

    std::vector<ReceiveItemData> ReceiveItemDataList;
    std::vector<HistoryItemData> HistoryItemDataList;
    bool IsTimeOver = false; // one of them had expired, and none was given
    std::vector<GetItemData> GetItemDataList;
    std::vector<ReceiveGetApi::REffectSwordIds> EffectSwordIdList;
};

}
