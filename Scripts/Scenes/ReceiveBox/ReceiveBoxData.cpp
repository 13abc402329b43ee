/*
 * Turns the server's replies about gifts into the data of the gift box. The waiting list and the
 * history are replaced whole by each reply, while SetGetDataList looks up the ids that were asked
 * for in the waiting list. It therefore has to run before that list is loaded anew.
 */
#include "Scripts/Scenes/ReceiveBox/ReceiveBoxData.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Player/PlayerData.h"

namespace Morvek {

AbstractReceiveItemData::AbstractReceiveItemData(const AbstractReceiveApi::AbstractRReceive& inGift)
    : SerialId(inGift.serial_id), ItemType(inGift.item_type), ItemId(inGift.item_id), ItemNum(inGift.item_num),
      Name(inGift.name), Message(inGift.message)
{
}

ReceiveItemData::ReceiveItemData(const ReceiveListApi::RReceive& inGift)
    : AbstractReceiveItemData(inGift), ReceiveExpirationAt(ReadDateTime(inGift.limited_at))
{
    using namespace std::chrono;
    using namespace LocalizationKeys::POPUP::RECEIVE_BOX;
    const auto left = ReceiveExpirationAt - PlayerData::Current().ServerTime;
    // Less than a day is told in full hours, rounded down, and anything else in days, rounded up:
    // 23 hours 50 minutes gives 23 hours, exactly 24 hours gives 1 day, and 25 hours gives 2 days.
    const bool isLastDay = left < days(1);
    RemainTimeText = isLastDay
        ? StringExtensions::ToFormat(LIMIT_TIME_REMAIN_HOUR, int(duration_cast<hours>(left).count() % 24))
        : StringExtensions::ToFormat(LIMIT_TIME_REMAIN_DATE, int(ceil<days>(left).count()));
    RemainTimeTextColorEnum = isLastDay ? MorvekColorTextEnum::Negative : MorvekColorTextEnum::AutoBlack;
}

HistoryItemData::HistoryItemData(const ReceiveHistoryApi::RHistory& inGift)
    : AbstractReceiveItemData(inGift), ReceivedAt(ReadDateTime(inGift.received_at))
{
}

void ReceiveBoxData::SetReceiveItemDataList(const ReceiveListApi& inReply)
{
    // Filled aside and moved in at the end, so that an exception on the way leaves the old list
    // whole.
    std::vector<ReceiveItemData> gifts;
    for (const auto& [key, gift] : inReply.receive)
        gifts.emplace_back(gift);
    ReceiveItemDataList = std::move(gifts);
}

void ReceiveBoxData::SetHistoryItemDataList(const ReceiveHistoryApi& inReply)
{
    std::vector<HistoryItemData> gifts;
    for (const auto& [key, gift] : inReply.history)
        gifts.emplace_back(gift);
    HistoryItemDataList = std::move(gifts);
}

void ReceiveBoxData::SetGetDataList(const ReceiveGetApi& inReply, std::span<const int> inSerialIds)
{
    IsTimeOver = inReply.is_time_over;
    GetItemDataList.clear();
    EffectSwordIdList.clear();
    // The results were emptied above, so nothing of an earlier request is left to show.
    if (IsTimeOver)
        return;
    for (const int serialId : inSerialIds) {
        const auto gift = Find(ReceiveItemDataList, serialId, &ReceiveItemData::SerialId);
        if (!gift)
            throw std::out_of_range(Format("The gift {} is not in the list", serialId));
        // Holds a copy, since the list is replaced later. If 3 and 5 were asked for and the reply
        // names only 3, then 5 stays here with IsGet false.
        GetItemDataList.push_back({*gift, Contains(inReply.serial_ids, serialId)});
    }
    EffectSwordIdList = inReply.effect_sword_ids;
}

}
