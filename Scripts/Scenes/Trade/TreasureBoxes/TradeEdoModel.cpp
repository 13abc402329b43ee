/*
 * Keeps the treasure event's state and turns server replies into rooms, keys and the reset item.
 * The constructor and a reset rebuild all of that through initializeData, while an opening
 * refreshes one room, the keys and the rooms to be unlocked. ToggleBoxSelected gathers the boxes
 * that TreasureBoxOpen sends for the selected room. Rooms are looked up by id on each use, because
 * a rebuild invalidates references into the list.
 */
#include "Scripts/Scenes/Trade/TreasureBoxes/TradeEdoModel.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/Api/Repository/Account/GuideApiRepository.h"
#include "Scripts/Api/Repository/Trade/TradeApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/LocalizeStringUtil.h"
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/MasterData/MasterTable/Events/EventTreasureBoxesRoomMasterTable.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Records/TextInfoData.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/Items/CommonItemManager.h"

namespace Morvek {

namespace {

// Gives an empty string when either date is missing, since the text needs both.
std::string periodOf(const TreasureboxApi& inReply)
{
    using Dates = LocalizeStringUtil;
    const std::optional<DateTime> start = inReply.StartAt(), end = inReply.EndAt();
    if (!start || !end)
        return {};
    return Format(LocalizationKeys::COMMON::TEXT::DATE_FROM_UNTIL,
                  Dates::MakeDateString(*start, Dates::DateFormat::MMDD_DOW),
                  Dates::MakeDateString(*end, Dates::DateFormat::MMDD_DOW_HHMM));
}

}

void TradeEdoModel::RoomData::UpdateBoxesAndReward(const std::vector<ControllerTreasurebox::RBoxes>& inBoxes,
                                                   const std::vector<ControllerTreasurebox::RReward>& inRewards)
{
    // Both lists are cleared and rebuilt, so a repeated call does not add to the old entries. The
    // order of inBoxes becomes the box index. TotalBoxes is left alone.
    IsBoxOpened.clear();
    for (const ControllerTreasurebox::RBoxes& box : inBoxes)
        IsBoxOpened.push_back(box.is_open);
    // Counts the closed boxes: flags of true, false, false leave 2.
    RemainingBoxes = int(std::ranges::count(IsBoxOpened, false));
    RewardList.clear();
    for (const ControllerTreasurebox::RReward& reward : inRewards) {
        RewardList.push_back({reward.item_type, reward.item_id, reward.item_num, reward.order_num,
                              RarityType(reward.rarity), reward.remaining, reward.total});
    }
}

TradeEdoModel::TradeEdoModel(const TreasureboxApi& inReply)
    : ExpirationString(periodOf(inReply)), m_eventId(inReply.event_id)
{
    initializeData(inReply);
    // Guide stays empty when the reply has no entry for this situation, and the tab then skips its
    // tutorial.
    if (const auto guide =
            Find(inReply.info, int(TextInfoData::FoxGuideSituation::TreasureBoxTop), &RInfoForGuide::situation))
        Guide = *guide;
}

// Replaces the rooms, keys and reset item, but leaves the selected room id and the selected boxes
// as they were. The reply has to carry open, reset and the reset's item, which are dereferenced
// directly.
void TradeEdoModel::initializeData(const AbstractTreasureboxApi& inReply)
{
    Rooms.clear();
    for (const auto& [key, entry] : inReply.rooms) {
        RoomData& room = Rooms.emplace_back();
        room.Id = entry.room_id;
        // A room without a master row keeps an empty name.
        if (const auto* const row = EventTreasureBoxesRoomMasterTable::GetData(entry.boxes_id))
            room.RoomName = row->RoomName;
        room.TotalBoxes = int(entry.boxes.size());
        room.IsUnlocked = entry.is_unlock;
        room.IsOpenEffect = entry.is_open_effect;
        room.UpdateBoxesAndReward(entry.boxes, entry.reward);
    }
    setKeys(*inReply.open);
    const ControllerTreasurebox::RReset::RItem& item = *inReply.reset->item;
    ResetItem = {item.num, item.item_id, item.item_type};
    // These come after Keys and ResetItem are filled, as they read them. TradeEdoTab::countItems
    // later copies the amounts back from the same manager, so it has to hold the new numbers too.
    UserItemDataManager::SetItemNum(Keys.ItemId, Keys.Amount);
    UserItemDataManager::SetItemNum(ResetItem.ItemId, ResetItem.Amount);
}

void TradeEdoModel::setKeys(const ControllerTreasurebox::ROpen& inOpen)
{
    // The values follow the order of KeyData's fields. All are plain numbers, so a changed order
    // would still compile and mix them up.
    Keys = {inOpen.num, inOpen.item_id, inOpen.item_type, inOpen.key_cost, inOpen.box_select_amount};
}

std::string TradeEdoModel::EventTabPrefabPath() const
{
    return AssetPathUtil::GetAssetbundleEventCommonPath("Edo/Box/TradeEdoTreasureContent",
                                                        AssetPathUtil::TypeEnum::prefab);
}

void TradeEdoModel::SetAssetLoad(std::vector<Asset>& ioAssetList) const
{
    CommonItemManager& icons = *CommonItemManager::Instance();
    // Rewards and keys are needed in both sizes, the reset item only in L. The key stands outside
    // the room loop and is so added once per size.
    for (const SizeCategory size : {SizeCategory::M, SizeCategory::L}) {
        for (const RoomData& room : Rooms) {
            for (const TreasureRewardItemData& reward : room.RewardList)
                icons.AddCommonItemBundles(ioAssetList, reward.Id, reward.Type, size);
        }
        icons.AddCommonItemBundles(ioAssetList, Keys.ItemId, Keys.ItemType, size);
    }
    icons.AddCommonItemBundles(ioAssetList, ResetItem.ItemId, ResetItem.ItemType, SizeCategory::L);
}

// The reference points into Rooms and is valid until initializeData runs again. Ids start at 1, so
// the initial selected id of 0 makes this throw until a room has been entered.
TradeEdoModel::RoomData& TradeEdoModel::Room(int inRoomId)
{
    const auto room = Find(Rooms, inRoomId, &RoomData::Id);
    if (!room)
        throw std::out_of_range(Format("There is no cellar {0}.", inRoomId));
    return *room;
}

// Gives the first waiting room, or null. Further ones wait for a later call.
const TradeEdoModel::RoomData* TradeEdoModel::GetRoomToPlayOpenEffect() const
{
    return Find(Rooms, true, &RoomData::IsOpenEffect);
}

void TradeEdoModel::ToggleBoxSelected(int inBoxId, bool inIsSelected)
{
    if (inIsSelected)
        m_selectedBoxes.insert(inBoxId);
    else
        m_selectedBoxes.erase(inBoxId);
}

Task<TreasureboxOpenApi> TradeEdoModel::TreasureBoxOpen(CancellationToken inToken)
{
    // Copied before the wait, so that the reply reaches the room it was asked for even if another
    // is selected in the meantime.
    const int roomId = m_selectedRoomId;
    TreasureboxOpenApi reply = co_await TradeApiRepository::TreasureBoxOpen(
        roomId, std::vector(m_selectedBoxes.begin(), m_selectedBoxes.end()), inToken);
    Room(roomId).UpdateBoxesAndReward(reply.boxes, reply.reward);
    setKeys(*reply.open);
    // An unlocked room is not marked open yet: it stays locked with its effect pending until the
    // tab has played that and calls SetUnlocked.
    for (RoomData& room : Rooms) {
        if (Contains(reply.unlock_room_id, room.Id))
            room.SetPlayUnlockEffect();
    }
    co_return reply;
}

Task<> TradeEdoModel::TreasureBoxReset(CancellationToken inToken)
{
    initializeData(co_await TradeApiRepository::TreasureBoxReset(ResetItem.ItemId, inToken));
}

// Needs a guide to be present. It is dropped only after the update has succeeded, so a failed
// request leaves it to be told again.
Task<> TradeEdoModel::ResetGuide(CancellationToken inToken)
{
    co_await GuideApiRepository::Update(m_eventId, Guide.value().situation, Guide->guide_flg, inToken);
    Guide.reset();
}

int TradeEdoModel::GetPlayerPrefsBoxPage(int inRoomId)
{
    // Each room has its own key, and a room without a stored page starts at page 0.
    return SaveUtill::GetInt(Format(PlayerPrefsKeyData::EDO_BOX_PAGE, inRoomId), 0);
}

void TradeEdoModel::SetPlayerPrefsBoxPage(int inRoomId, int inCurrPage)
{
    SaveUtill::SetInt(Format(PlayerPrefsKeyData::EDO_BOX_PAGE, inRoomId), inCurrPage);
}

}
