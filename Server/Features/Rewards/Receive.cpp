/*
 * Lists the gifts in the box and those already taken, and hands over the ones asked for. Both
 * lists go through the same filter and sorting, which work on a copy, so the stored order stays as
 * it is. Taking a gift moves it from the box to a history of limited length and grants what it
 * holds. Box and history are kept with the player, and a gift keeps its serial number in both.
 */
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Records/Trade/ReceiveApi.h"
#include "Server/Core/Route.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Collection.h"
#include "Server/Rules/Equipment.h"
#include "Server/Rules/Rewards.h"

// The gift box.
namespace LocalServer {

namespace {

// Extends Gift, so that arranged and recordOf serve the history as well as the box.
struct ReceivedGift : Gift {
    Seconds received_at = 0;

    RECORD_OF(ReceivedGift, Gift, received_at)
};

struct GiftHistory {
    static constexpr size_t LONGEST = 100;
    std::vector<ReceivedGift> gifts; // oldest first

    RECORD(GiftHistory, gifts)
};

// Another sort_type keeps the order of arrival, and another order puts the newest first.
constexpr int BY_ITEM = 2, ASCENDING = 1;
constexpr int HORSE_FILTER = 99;

// An empty filter lets all through, and 0 none.
bool passes(const RItemAmount& inItem, const std::vector<int>& inItemTypes, const std::vector<int>& inSwordTypes)
{
    const auto allows = [](const std::vector<int>& filter, int code) {
        return filter.empty() || Contains(filter, code);
    };
    // A sword is held against the sword types alone, and other gifts against the item types alone.
    // So a filter of item types doesn't hide swords; the sword filter has to.
    switch (inItem.item_type) {
    case ItemType::SWORD:
        return allows(inSwordTypes, Tables::Get<SwordMaster>({{&SwordMaster::SwordId, inItem.item_id}}).Type);
    case ItemType::EQUIP:
        // A horse is stored as equipment but answers to 99 instead, so a filter for EQUIP leaves
        // it out.
        return allows(inItemTypes, IsHorse(inItem.item_id) ? HORSE_FILTER : ItemType::EQUIP);
    case ItemType::MONEY:
    case ItemType::RESOURCE:
    case ItemType::FURNITURE:
        return allows(inItemTypes, inItem.item_type);
    default:
        return allows(inItemTypes, ItemType::CONSUMABLES);
    }
}

// The gifts come oldest first, and go as the request wants them.
template<class T>
std::vector<T> arranged(std::vector<T> ioGifts, const Form& inForm)
{
    const std::vector<int> itemTypes = inForm.Ints("item_type"), swordTypes = inForm.Ints("sword_type");
    std::erase_if(ioGifts, [&](const Gift& gift) { return !passes(gift.item, itemTypes, swordTypes); });
    // Being stable, the sort keeps gifts of the same item oldest first; the reversal below turns
    // those round too.
    if (inForm.Int("sort_type") == BY_ITEM)
        std::ranges::stable_sort(ioGifts, {},
                                 [](const Gift& gift) { return std::pair(gift.item.item_type, gift.item.item_id); });
    if (inForm.Int("order") != ASCENDING)
        std::ranges::reverse(ioGifts);
    return ioGifts;
}

AbstractReceiveApi::AbstractRReceive recordOf(const Player& inPlayer, const Gift& inGift)
{
    return {.serial_id = inGift.serial_id,
            .item_type = inGift.item.item_type,
            .item_id = inGift.item.item_id,
            .item_num = inGift.item.item_num,
            .name = NameOf(inPlayer, inGift.item),
            .message = inGift.reason,
            .created_at = TimeText(inGift.created_at)};
}

ReceiveListApi list(Call& ioCall)
{
    Player& player = ioCall.player;
    // Comes before the gifts are read, so that both the list and the count are of the tidied box.
    TidyGiftBox(player);
    const std::vector<Gift>& gifts = player.Get<GiftBox>().gifts;
    ReceiveListApi reply;
    for (const Gift& gift : arranged(gifts, ioCall.form))
        reply.receive[gift.serial_id] = {recordOf(player, gift), TimeText(ExpiryOf(gift))};
    // Counts the whole box, including gifts that the filter has hidden.
    reply.total_count = int(gifts.size());
    return reply;
}

ReceiveHistoryApi history(Call& ioCall)
{
    ReceiveHistoryApi reply;
    for (const ReceivedGift& gift : arranged(ioCall.player.Get<GiftHistory>().gifts, ioCall.form))
        reply.history[gift.serial_id] = {recordOf(ioCall.player, gift), TimeText(gift.received_at)};
    return reply;
}

// inGift mustn't refer into the box: its entry there is erased first, and the gift is still read
// afterwards. The copies in get's wanted list meet this.
void take(Player& ioPlayer, const Gift& inGift, ReceiveGetApi& ioReply)
{
    std::erase_if(ioPlayer.Get<GiftBox>().gifts,
                  [&](const Gift& other) { return other.serial_id == inGift.serial_id; });
    for (const NewSword& sword : Grant(ioPlayer, inGift.item).swords)
        ioReply.effect_sword_ids.push_back({sword.sword_id, sword.is_new, sword.is_first});
    ioReply.serial_ids.push_back(inGift.serial_id);

    std::vector<ReceivedGift>& history = ioPlayer.Get<GiftHistory>().gifts;
    history.push_back({inGift, ioPlayer.Now()});
    // One gift is added at a time, so dropping one is enough: the 101st pushes out the oldest.
    if (history.size() > GiftHistory::LONGEST)
        history.erase(history.begin());
}

// A gift is given whole, or stays in the box.
ReceiveGetApi get(Call& ioCall)
{
    Player& player = ioCall.player;
    ReceiveGetApi reply;
    std::vector<Gift> wanted;
    for (const int serialId : ioCall.form.DistinctInts("serial_ids")) {
        const auto gift = Find(player.Get<GiftBox>().gifts, serialId, &Gift::serial_id);
        Require(gift, "there is no such gift");
        reply.is_time_over |= IsExpired(player, *gift);
        wanted.push_back(*gift);
    }
    // One expired gift holds back the whole request: the reply carries only this flag, and nothing
    // is granted.
    if (reply.is_time_over)
        return reply;
    for (const Gift& gift : wanted) {
        // Asked anew before each gift, since the one before may have used up the room. A gift that
        // stays behind is missing from the reply's serial_ids.
        if (HasRoomFor(player, gift.item))
            take(player, gift, reply);
    }
    reply.item = ItemRecords(player);
    reply.resource = ResourceRecord(player);
    reply.secretary_bgm_id = SecretaryOf(player).bgm_id;
    return reply;
}

const Route ROUTES[] {
    {"/receive/list", list},
    {"/receive/history", history},
    {"/receive/get", get},
};

}

}
