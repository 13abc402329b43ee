/*
 * Draws prizes from boxes that a player opens with keys, and tells the game which boxes and prizes
 * are left. TreasureCellars keeps, for the running event, each room's unlocking and which prize
 * each opened place held; the lists of boxes and of remaining prizes are worked out anew from that
 * and from PRIZES. Opening a box may unlock a room, grant a sword or add to the gifts sent after
 * the last draw. A reset closes the boxes again and lowers the price in keys.
 */
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/EventTreasureBoxesRoomMasterTable.h"
#include "Scripts/Records/Trade/TradeApi.h"
#include "Server/Core/Route.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Guides.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Sorties/Events.h"

// The cellars of treasure boxes, which the calendar opens. What a box holds is drawn when it is opened, from what its
// room has left.
namespace LocalServer {

namespace {

using Boxes = ControllerTreasurebox;
using Room = EventTreasureBoxesRoomMaster;

constexpr int KEY = 31, CELLAR_KEY = 3401, REFILL_TAG = 3402;
constexpr int FIRST_KEY_COST = 3, MOST_AT_ONCE = 15;
constexpr int SITUATION_TREASURE_BOX_TOP = 2;

// Goes to the game with each prize and also decides its delivery here: Normal and Rare go through
// sendGifts, RoomKey and Sword through take.
enum Rarity { Normal, Rare, RoomKey, Sword };

struct Prize {
    int boxesId;
    RItemAmount reward;
    Rarity rarity;
    int boxes; // that hold it
};

constexpr int ITEM = ItemType::CONSUMABLES;
// Rows with the same boxesId make up one kind of room, and their boxes add up to its size: 20 for
// the first kind, 15 for the second. Cellar::opened stores a prize's position among these rows, so
// moving, adding or removing a row changes what boxes already opened are said to have held.
const Prize PRIZES[] {
    {1, {ITEM, CELLAR_KEY, 1}, RoomKey, 1},
    {1, {ITEM, 1, 1}, Rare, 1},
    {1, {ITEM, 8, 1}, Normal, 4},
    {1, {ITEM, 3, 1}, Normal, 4},
    {1, {ITEM, 58, 5}, Normal, 3},
    {1, {ITEM, 3403, 5}, Normal, 2},
    {1, {ItemType::MONEY, 0, 300}, Normal, 5},
    {2, {ItemType::SWORD, 57, 1}, Sword, 1},
    {2, {ITEM, 2, 1}, Rare, 1},
    {2, {ITEM, 1002, 1}, Rare, 3},
    {2, {ITEM, 58, 10}, Normal, 3},
    {2, {ITEM, 3403, 10}, Normal, 2},
    {2, {ItemType::MONEY, 0, 1000}, Normal, 5},
};

struct Cellar {
    // Stays false in a room that needs no key, so ask isUnlocked() whether a room may be used.
    bool is_unlocked = false;
    // Set when the game reports that it has shown the unlocking. Until then writeCellars sends the
    // room as not unlocked.
    bool is_unlocking_shown = false;
    OrderedMap<int, int> opened; // by a box's place: which of the room's prizes it held

    RECORD(Cellar, is_unlocked, is_unlocking_shown, opened)
};

// Begins with full boxes each time that the cellars open.
struct TreasureCellars {
    Seconds ends_at = 0;
    // Keys for one box. Each reset takes one off, down to 1.
    int key_cost = FIRST_KEY_COST;
    OrderedMap<int, Cellar> rooms;

    RECORD(TreasureCellars, ends_at, key_cost, rooms)
};

// The handlers reach the stored cellars through here, so each of them is refused once the cellars
// are closed.
TreasureCellars& cellarsOf(Player& ioPlayer)
{
    const RunningEvent event = CellarsStillOpen(ioPlayer);
    RequireOpen(event.event_id != 0, "the cellars are closed");
    return ProgressIn<TreasureCellars>(event, ioPlayer);
}

// A room whose unlocking item is the ordinary box key is open from the start.
bool needsKey(const Room& inRoom) { return inRoom.UnlockItemId != KEY; }
bool isUnlocked(const Room& inRoom, const Cellar& inCellar) { return !needsKey(inRoom) || inCellar.is_unlocked; }

// The prizes of the room in the order of PRIZES. A prize's index here is the number that opened
// stores and that open() draws, while the record itself numbers them from 1.
std::vector<Boxes::RReward> rewardRecords(const Room& inRoom, const Cellar& inCellar)
{
    std::vector<Boxes::RReward> rewards;
    for (const Prize& prize : PRIZES) {
        if (prize.boxesId == inRoom.BoxesId) {
            rewards.push_back({prize.reward.item_type, prize.reward.item_id, prize.reward.item_num,
                               int(rewards.size()) + 1, prize.rarity, prize.boxes, prize.boxes});
        }
    }
    // Each opened box takes one from its prize: one with 4 boxes, drawn twice, has 2 remaining.
    for (const auto& [place, prize] : inCellar.opened)
        --rewards.at(prize).remaining;
    return rewards;
}

std::vector<Boxes::RBoxes> boxRecords(const Room& inRoom, const Cellar& inCellar)
{
    std::vector<Boxes::RBoxes> boxes;
    // There are as many boxes as the prizes' totals add up to, so a room of 20 has the places 0 to
    // 19. Which prize a closed box holds isn't known, because it isn't drawn yet.
    for (const Boxes::RReward& reward : rewardRecords(inRoom, inCellar))
        boxes.resize(boxes.size() + reward.total);
    for (const auto& [place, prize] : inCellar.opened)
        boxes.at(place).is_open = true;
    return boxes;
}

Boxes::ROpen keyRecord(Player& ioPlayer)
{
    return {ITEM, KEY, CountItem(ioPlayer, KEY), cellarsOf(ioPlayer).key_cost, MOST_AT_ONCE};
}

void writeCellars(Player& ioPlayer, AbstractTreasureboxApi& outReply)
{
    for (const Room& room : Tables::All<Room>()) {
        const Cellar cellar = cellarsOf(ioPlayer).rooms[room.RoomId];
        // A room just unlocked by its key is sent as locked with the effect pending; after
        // showUnlocking it is sent as unlocked without the effect. Rooms without a key never have
        // an effect pending.
        const bool isStillToShow = cellar.is_unlocked && !cellar.is_unlocking_shown;
        outReply.rooms[room.RoomId] = {.room_id = room.RoomId,
                                       .boxes_id = room.BoxesId,
                                       .is_unlock = isUnlocked(room, cellar) && !isStillToShow,
                                       .is_open_effect = isStillToShow,
                                       .boxes = boxRecords(room, cellar),
                                       .reward = rewardRecords(room, cellar)};
    }
    outReply.open = keyRecord(ioPlayer);
    const int tags = CountItem(ioPlayer, REFILL_TAG);
    outReply.reset = Boxes::RReset {tags > 0, Boxes::RReset::RItem {ITEM, REFILL_TAG, tags}};
}

void addCellars(Call& ioCall, TradeTopApi& ioReply)
{
    // Without an event the reply simply has no treasure boxes, where cellarsOf would refuse the
    // whole request.
    const RunningEvent run = CellarsEvent(ioCall.player);
    if (run.event_id == 0)
        return;
    TreasureboxApi& event = ioReply.treasurebox.emplace();
    writeCellars(ioCall.player, event);
    event.event_id = run.event_id;
    event.start_at = TimeText(run.starts_at);
    event.end_at = TimeText(run.ends_at);
    const RInfoForGuide guide {
        .situation = SITUATION_TREASURE_BOX_TOP, .file_name = {"cellars_1", "cellars_2"}, .guide_flg = 1};
    if (!HasSeenEventInfo(ioCall.player, event.event_id, guide))
        event.info.push_back(guide);
}

// A room's key is used at once, and a sword joins at once.
void take(Player& ioPlayer, const Boxes::RReward& inPrize, TreasureboxOpenApi& ioReply)
{
    ioReply.get_reward.push_back({inPrize.item_type, inPrize.item_id, inPrize.item_num, inPrize.rarity});
    if (inPrize.rarity == Sword) {
        const Granted granted = Grant(ioPlayer, {inPrize.item_type, inPrize.item_id, inPrize.item_num});
        // The list of swords may be empty, so it is tested before front() is called.
        ioReply.get_reward.back().is_new_sword = !granted.swords.empty() && granted.swords.front().is_new;
        ioReply.get_reward.back().is_reserve = granted.is_in_gift_box;
    } else if (inPrize.rarity == RoomKey) {
        // The key itself is not put among the player's items. It unlocks every room that names it,
        // directly in the stored cellars.
        for (const Room* const room : Tables::Where<Room>({{&Room::UnlockItemId, inPrize.item_id}})) {
            cellarsOf(ioPlayer).rooms[room->RoomId].is_unlocked = true;
            ioReply.unlock_room_id.push_back(room->RoomId);
        }
    }
}

// The reply tells the game of no count but the keys', so that items and koban come through the gift box: one gift for
// each kind.
void sendGifts(Player& ioPlayer, const Room& inRoom, const std::vector<TreasureboxOpenApi::RGetReward>& inPrizes)
{
    // Two boxes with 5 of item 58 each make one gift of 10.
    std::map<std::pair<int, int>, int> counts; // by type and id
    for (const TreasureboxOpenApi::RGetReward& prize : inPrizes) {
        if (prize.rarity == Normal || prize.rarity == Rare)
            counts[{prize.item_type, prize.item_id}] += prize.item_num;
    }
    const std::string_view reason =
        Tables::Get<EventMaster>({{&EventMaster::EventId, inRoom.EventId}}, ioPlayer.GetLanguage()).Name;
    for (const auto& [item, count] : counts)
        SendGift(ioPlayer, {item.first, item.second, count}, std::string(reason));
}

TreasureboxOpenApi open(Call& ioCall)
{
    Player& player = ioCall.player;
    const Room& room = Tables::Get<Room>({{&Room::RoomId, ioCall.form.Int("room_id")}});
    std::vector<int> places = ioCall.form.DistinctInts("position_ids");
    // Prizes are drawn and listed by ascending place, whatever the order in the form.
    std::ranges::sort(places);
    // This is a copy, and it replaces the stored cellar at the end. Nothing in between may change
    // this room's stored entry, or the change is lost.
    Cellar cellar = cellarsOf(player).rooms[room.RoomId];
    Require(isUnlocked(room, cellar), "the room is locked");
    Require(!places.empty() && std::ssize(places) <= MOST_AT_ONCE, "that many boxes are not opened at once");
    // At 3 keys a box, 5 boxes cost 15.
    PayItem(player, KEY, cellarsOf(player).key_cost * int(places.size()));

    TreasureboxOpenApi reply;
    // One list serves the whole loop, since the places are distinct and no box opened here comes
    // up again.
    const std::vector<Boxes::RBoxes> boxes = boxRecords(room, cellar);
    for (const int place : places) {
        Require(place >= 0 && place < std::ssize(boxes) && !boxes[place].is_open, "there is no such closed box");
        // Worked out again for each box, so that earlier draws of the same request count. A full
        // room of the first kind has the weights 1, 1, 4, 4, 3, 2, 5; once the third prize is
        // drawn, its weight is 3 of 19, and a prize that has run out weighs 0.
        const std::vector<Boxes::RReward> prizes = rewardRecords(room, cellar);
        std::vector<int> weights;
        std::ranges::transform(prizes, std::back_inserter(weights), &Boxes::RReward::remaining);
        const size_t drawn = player.Luck().Weighted(weights);
        cellar.opened[place] = int(drawn);
        take(player, prizes[drawn], reply);
    }
    sendGifts(player, room, reply.get_reward);
    reply.receivebox_total_count = CountGifts(player);
    reply.open = keyRecord(player);
    reply.boxes = boxRecords(room, cellar);
    reply.reward = rewardRecords(room, cellar);
    cellarsOf(player).rooms[room.RoomId] = std::move(cellar);
    return reply;
}

TreasureboxResetApi reset(Call& ioCall)
{
    Player& player = ioCall.player;
    Require(ioCall.form.Int("item_id") == REFILL_TAG, "that item refills no boxes");
    PayItem(player, REFILL_TAG);
    TreasureCellars& cellars = cellarsOf(player);
    // This forgets the unlocked rooms too, so a room that needs a key must be unlocked again.
    cellars.rooms = {};
    // The price goes from 3 to 2 to 1 and stays there.
    cellars.key_cost = std::max(cellars.key_cost - 1, 1);

    TreasureboxResetApi reply;
    writeCellars(player, reply);
    return reply;
}

void showUnlocking(Call& ioCall)
{
    Cellar& cellar = cellarsOf(ioCall.player).rooms[ioCall.form.Int("room_id")];
    Require(cellar.is_unlocked, "the room is locked");
    cellar.is_unlocking_shown = true;
}

const ReplyAddition CELLARS {addCellars};

const Route ROUTES[] {
    {"/trade/treasureboxopen", open},
    {"/trade/treasureboxreset", reset},
    {"/trade/room_open_effect", showUnlocking},
};

}

}
