#pragma once

#include "Scripts/Player/Items/ItemType.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Swords.h"

// Giving a player anything at all. A reward is {ItemType, id, count}.
namespace LocalServer {

struct Gift {
    int serial_id = 0;
    RItemAmount item;
    std::string reason; // in the player's language of that day
    Seconds created_at = 0;
    Seconds expires_at = 0; // 0: ask ExpiryOf

    RECORD(Gift, serial_id, item, reason, created_at, expires_at)
};

struct GiftBox {
    int last_serial_id = 0;
    std::vector<Gift> gifts; // oldest first, expired ones too

    RECORD(GiftBox, last_serial_id, gifts)
};

struct Granted {
    bool is_in_gift_box = false; // some or all of it
    std::vector<NewSword> swords;
    std::vector<int> equipment; // serial ids
};

// How many more of it the player can hold. A room or a piece of music that the player has is taken and changes nothing.
int RoomFor(Player& ioPlayer, int inItemType, int inItemId);
inline bool HasRoomFor(Player& ioPlayer, const RItemAmount& inReward)
{
    return RoomFor(ioPlayer, inReward.item_type, inReward.item_id) >= inReward.item_num;
}

// What there is no room for goes to the gift box. Carpenter's tools are used at once.
Granted Grant(Player& ioPlayer, const RItemAmount& inReward);
void GrantAll(Player& ioPlayer, std::span<const RItemAmount> inRewards);
void GrantItem(Player& ioPlayer, int inItemId, int inCount = 1);
void GrantMoney(Player& ioPlayer, int inKoban);
void GrantResources(Player& ioPlayer, Resources inResources);
NewSword GrantSword(Player& ioPlayer, int inSwordId);
// Also the rewards that belong to one sword: a special voice, and higher values.
void GrantToSword(Player& ioPlayer, int inSerialId, const RItemAmount& inReward);

// A large amount waits as several gifts.
void SendGift(Player& ioPlayer, const RItemAmount& inReward, std::string inReason, Seconds inLife = YEAR);
// What could still be taken on that day can be for so much longer from now.
void KeepGiftsOf(Player& ioPlayer, int inDay, Seconds inTime);
void TidyGiftBox(Player& ioPlayer); // without expired gifts, and without those of older castles that are too large
inline Seconds ExpiryOf(const Gift& inGift) // older castles have gifts without a date
{
    return inGift.expires_at ? inGift.expires_at : inGift.created_at + YEAR;
}
bool IsExpired(const Player& inPlayer, const Gift& inGift);
int CountGifts(const Player& inPlayer); // that can still be taken

std::string NameOf(const Player& inPlayer, const RItemAmount& inReward); // in the player's language

// A table's column such as [{"item_type":1,"item_id":3,"item_num":2}].
std::vector<RItemAmount> ReadRewards(std::string_view inColumn);

}
