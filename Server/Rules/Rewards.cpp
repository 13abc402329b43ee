/*
 * Gives rewards to the player and keeps the gift box for what doesn't fit. Grant asks RoomFor how
 * much can be taken, has add put that part into the inventory, profile, collection or progress,
 * and sends the rest to the box as a gift. Gifts pass through putIn, which divides large ones so
 * that each can be taken whole later. Rewards for one particular sword go through GrantToSword,
 * which hands all other types on to Grant.
 */
#include "Server/Rules/Rewards.h"

#include "Engine/Data/Json.h"
#include "Scripts/MasterData/MasterTable/Castle/FurnitureMasterTable.h"
#include "Scripts/MasterData/MasterTable/Castle/SwordBgmMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/EquipMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SpecialVoiceMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/ConsumableMasterTable.h"
#include "Scripts/Player/Items/ConsumableTypeData.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Collection.h"
#include "Server/Rules/Equipment.h"
#include "Server/Rules/Profile.h"

namespace LocalServer {

namespace {

constexpr int MOST_MONEY = 9'999'999, MOST_OF_A_RESOURCE = 999'999;
constexpr int MOST_PLACES = 1000;
constexpr int NO_LIMIT = INT_MAX;

// What carpenter's tools enlarge, and how far it can go.
struct Extension {
    // Points into the player's Profile. Null means that the item is an ordinary one, kept in the
    // inventory.
    int* size = nullptr;
    int largest = 0;
};

Extension extensionOf(Player& ioPlayer, const ConsumableMaster& inItem)
{
    Profile& profile = ioPlayer.Get<Profile>();
    switch (inItem.Type) {
    case ConsumableTypeData::ADD_SWORD_EXTENSION:
        return {&profile.max_sword, MOST_PLACES};
    case ConsumableTypeData::ADD_FORGE_EXTENSION:
        return {&profile.forge_slots, Profile::MOST_SLOTS};
    case ConsumableTypeData::ADD_REPAIR_EXTENSION:
        return {&profile.repair_slots, Profile::MOST_SLOTS};
    case ConsumableTypeData::ADD_EQUIP_EXTENSION:
        // One type covers two kinds of room, so here the item's id decides.
        return {inItem.ConsumableId == Item::ARTIFACT_SHELF ? &profile.max_artifact : &profile.max_equip, MOST_PLACES};
    default:
        return {};
    }
}

// Of what is held by number.
int mostHeld(int inType, int inId)
{
    switch (inType) {
    case ItemType::CONSUMABLES:
    case ItemType::INSTRUMENT:
        return ItemRow(inId).LimitNum;
    case ItemType::MONEY:
    case ItemType::KOSHU_GOLD:
    case ItemType::LANTERN:
        return MOST_MONEY;
    case ItemType::RESOURCE:
        return MOST_OF_A_RESOURCE;
    default:
        // Swords and soldiers end up here, as their limit is one of places; signedRoomFor counts
        // those.
        return NO_LIMIT;
    }
}

void addItem(Player& ioPlayer, const ConsumableMaster& inItem, int inCount)
{
    // A tool is used up at once and doesn't enter the inventory. This and signedRoomFor both rely
    // on extensionOf, so they agree on what a tool is.
    if (const Extension extension = extensionOf(ioPlayer, inItem); extension.size)
        *extension.size += inItem.Value * inCount;
    else
        ioPlayer.Get<Inventory>().items[inItem.ConsumableId] += inCount;
}

int signedRoomFor(Player& ioPlayer, int inType, int inId)
{
    // The result is negative when more is held than the limit allows; RoomFor turns that into 0.
    const Profile& profile = ioPlayer.Get<Profile>();
    switch (inType) {
    case ItemType::CONSUMABLES:
    case ItemType::INSTRUMENT:
        // Counts whole tools: with a size of 985, a limit of 1000 and a Value of 10, one fits and
        // the last 5 places stay unused. A tool's Value must not be 0, as it divides.
        if (const Extension extension = extensionOf(ioPlayer, ItemRow(inId)); extension.size)
            return (extension.largest - *extension.size) / ItemRow(inId).Value;
        [[fallthrough]];
    case ItemType::MONEY:
    case ItemType::KOSHU_GOLD:
    case ItemType::LANTERN:
    case ItemType::RESOURCE:
        return mostHeld(inType, inId) - CountOf(ioPlayer, inType, inId);
    case ItemType::SWORD:
        return profile.max_sword - CountSwords(ioPlayer);
    case ItemType::EQUIP:
        // Horses take no room, so they don't reach the gift box for want of it.
        return IsHorse(inId) ? NO_LIMIT : profile.max_equip - CountSoldiers(ioPlayer);
    default:
        return NO_LIMIT;
    }
}

// There is room for it.
void add(Player& ioPlayer, const RItemAmount& inReward, Granted& outGranted)
{
    const auto [type, id, count] = inReward;
    Inventory& inventory = ioPlayer.Get<Inventory>();
    switch (type) {
    case ItemType::CONSUMABLES:
    case ItemType::INSTRUMENT:
        addItem(ioPlayer, ItemRow(id), count);
        break;
    case ItemType::SWORD:
        // Each sword becomes an entry of its own, in the order in which they came.
        for (int i = 0; i < count; ++i)
            outGranted.swords.push_back(WelcomeSword(ioPlayer, id));
        break;
    case ItemType::EQUIP:
        for (int i = 0; i < count; ++i)
            outGranted.equipment.push_back(AddEquipment(ioPlayer, id));
        break;
    case ItemType::MONEY:
        inventory.money += count;
        break;
    case ItemType::RESOURCE:
        ResourcesOf(ioPlayer)[id] += count;
        break;
    case ItemType::KOSHU_GOLD:
        inventory.free_points += count;
        break;
    case ItemType::LANTERN:
        inventory.lanterns += count;
        break;
    case ItemType::FURNITURE:
        // A room is owned or not, so the count plays no part and a second one changes nothing. The
        // same goes for music.
        AddOnce(ioPlayer.Get<Collection>().rooms,
                Tables::Get<FurnitureMaster>({{&FurnitureMaster::FurnitureId, id}}).FurnitureId);
        break;
    case ItemType::SECRETARY_BGM:
        AddOnce(ioPlayer.Get<Collection>().music,
                Tables::Get<SwordBgmMaster>({{&SwordBgmMaster::SwordId, id}}).SwordId);
        break;
    case ItemType::PARALLEL_PAST_RELEASE:
        ioPlayer.Get<Progress>().is_parallel_past_open = true;
        break;
    case ItemType::ADD_PARTY:
        // Capped here because RoomFor knows no limit for this type. Anything beyond is dropped,
        // not sent as a gift.
        ioPlayer.Get<Profile>().max_party = std::min(ioPlayer.Get<Profile>().max_party + count, Army::PARTIES);
        break;
    default:
        // SPECIAL_VOICE and STATUS_UP end here too when they come without a sword; they need
        // GrantToSword.
        throw std::logic_error(Format("A reward of type {} can't be given to a player", type));
    }
}

// Small enough to find room again, since a gift is taken whole or not at all. Large enough that what a whole harvest
// buys doesn't hide older gifts: the game takes only the newest hundred at once.
int largestGift(const RItemAmount& inItem)
{
    const auto [type, id, count] = inItem;
    // Places come free one at a time, so swords and soldiers wait singly. For the rest a third of
    // the limit goes into one gift, and at least 1, since a limit of 2 would give 0.
    const bool isOneByOne = type == ItemType::SWORD || (type == ItemType::EQUIP && !IsHorse(id));
    return isOneByOne ? 1 : std::max(mostHeld(type, id) / 3, 1);
}

void putIn(GiftBox& ioBox, Gift inGift)
{
    const int largest = largestGift(inGift.item);
    // Resources go by 333,333 at most, so 700,000 become two gifts of that size and one of 33,334.
    // The parts get new serial ids; the remainder, added last, keeps the one it came with.
    for (; inGift.item.item_num > largest; inGift.item.item_num -= largest) {
        Gift& part = ioBox.gifts.emplace_back(inGift);
        part.serial_id = ++ioBox.last_serial_id;
        part.item.item_num = largest;
    }
    ioBox.gifts.push_back(std::move(inGift));
}

// What there was no room for joins what waits of it already, and its time begins anew.
void sendSurplus(Player& ioPlayer, RItemAmount inSurplus)
{
    const std::string reason = ioPlayer.Text("SERVER-GIFT-NO_ROOM");
    // Takes matching gifts out of the box and adds their amounts to the surplus: 100 waiting and
    // 50 more become one gift of 150. Those already at the largest size stay as they are, and
    // expired ones are left out, or they would come back to life. The reason is compared as text
    // in the player's present language, so gifts written in another don't join.
    std::erase_if(ioPlayer.Get<GiftBox>().gifts, [&](const Gift& gift) {
        const auto [type, id, count] = gift.item;
        const bool joins = type == inSurplus.item_type && id == inSurplus.item_id && gift.reason == reason
            && count < largestGift(gift.item) && !IsExpired(ioPlayer, gift);
        if (joins)
            inSurplus.item_num += count;
        return joins;
    });
    // Must wait until the sweep is over, since it adds to the same vector.
    SendGift(ioPlayer, inSurplus, reason);
}

}

int RoomFor(Player& ioPlayer, int inItemType, int inItemId)
{
    return std::max(signedRoomFor(ioPlayer, inItemType, inItemId), 0);
}

Granted Grant(Player& ioPlayer, const RItemAmount& inReward)
{
    const auto [type, id, count] = inReward;
    Require(count >= 0, "a reward can't take anything away");
    // The reward may be split: what fits is given now and the rest waits in the box.
    const int fitting = std::min(count, RoomFor(ioPlayer, type, id));
    Granted granted {.is_in_gift_box = fitting < count};
    if (fitting > 0)
        add(ioPlayer, {type, id, fitting}, granted);
    if (!granted.is_in_gift_box)
        return granted;
    sendSurplus(ioPlayer, {type, id, count - fitting});
    // Fills the list up to the full count with swords that are only expected. With 3 granted and
    // room for 1, the first is real and two stand for those in the box. Equipment gets no such
    // entries, so its list holds just what fitted.
    if (type == ItemType::SWORD)
        granted.swords.resize(size_t(count), Expect(ioPlayer, id));
    return granted;
}

void GrantAll(Player& ioPlayer, std::span<const RItemAmount> inRewards)
{
    // In order, so each reward finds only the room that those before it left.
    for (const RItemAmount& reward : inRewards)
        Grant(ioPlayer, reward);
}

void GrantItem(Player& ioPlayer, int inItemId, int inCount)
{
    Grant(ioPlayer, {ItemType::CONSUMABLES, inItemId, inCount});
}
void GrantMoney(Player& ioPlayer, int inKoban) { Grant(ioPlayer, {ItemType::MONEY, 0, inKoban}); }

void GrantResources(Player& ioPlayer, Resources inResources)
{
    // Amounts of 0 pass through Grant without effect.
    for (int id = Resources::BILL; id <= Resources::LAST; ++id)
        Grant(ioPlayer, {ItemType::RESOURCE, id, inResources[id]});
}

NewSword GrantSword(Player& ioPlayer, int inSwordId)
{
    // There is an entry even when the castle is full, because Grant fills the list up for swords.
    return Grant(ioPlayer, {ItemType::SWORD, inSwordId, 1}).swords.front();
}

void GrantToSword(Player& ioPlayer, int inSerialId, const RItemAmount& inReward)
{
    Sword& sword = GetSword(ioPlayer, inSerialId);
    if (inReward.item_type == ItemType::SPECIAL_VOICE) {
        const auto& voice = Tables::Get<SpecialVoiceMaster>({{&SpecialVoiceMaster::Category, inReward.item_id}});
        // Each voice is a bit, so granting one twice changes nothing. SetBit is a number written
        // as text, and anything else would throw.
        sword.special_voices |= std::stoull(std::string(voice.SetBit));
    } else if (inReward.item_type == ItemType::STATUS_UP) {
        // Zero but for the one value raised. An id of 3 picks def, and one outside 1 to 7 throws.
        Stats gain;
        // The id names the value, from 1.
        *std::array {&gain.hp, &gain.atk, &gain.def, &gain.mobile, &gain.back, &gain.scout, &gain.hide}.at(
            size_t(inReward.item_id - 1)) = inReward.item_num;
        sword.bonus += gain;
        // The sword's hp is kept apart from its bonus, so a gain in hp goes to both.
        sword.hp += gain.hp;
    } else {
        Grant(ioPlayer, inReward);
    }
}

void SendGift(Player& ioPlayer, const RItemAmount& inReward, std::string inReason, Seconds inLife)
{
    GiftBox& box = ioPlayer.Get<GiftBox>();
    // The id is taken before the gift is divided, so ids of parts are higher than that of the
    // remainder.
    putIn(box,
          {.serial_id = ++box.last_serial_id,
           .item = inReward,
           .reason = std::move(inReason),
           .created_at = ioPlayer.Now(),
           .expires_at = ioPlayer.Now() + inLife});
}

void KeepGiftsOf(Player& ioPlayer, int inDay, Seconds inTime)
{
    for (Gift& gift : ioPlayer.Get<GiftBox>().gifts) {
        // Looks at the day on which a gift runs out: those before inDay are left alone, the others
        // get at least inTime from now. The larger of the two times wins, so no gift loses any.
        if (DayOf(ExpiryOf(gift)) >= inDay)
            gift.expires_at = std::max(ExpiryOf(gift), ioPlayer.Now() + inTime);
    }
}

void TidyGiftBox(Player& ioPlayer)
{
    GiftBox& box = ioPlayer.Get<GiftBox>();
    // Empties the box first, so that putIn can fill it again while the old gifts are gone through.
    // Expired ones are dropped, and any above the largest size are divided anew.
    for (Gift& gift : std::exchange(box.gifts, {})) {
        if (!IsExpired(ioPlayer, gift))
            putIn(box, std::move(gift));
    }
}

// A gift is gone at the very second of its expiry, not one later.
bool IsExpired(const Player& inPlayer, const Gift& inGift) { return ExpiryOf(inGift) <= inPlayer.Now(); }

int CountGifts(const Player& inPlayer)
{
    // Expired gifts can stay in the box until it is tidied, so its size would be too high a count.
    const auto isWaiting = [&](const Gift& gift) { return !IsExpired(inPlayer, gift); };
    return int(std::ranges::count_if(inPlayer.Get<GiftBox>().gifts, isWaiting));
}

std::string NameOf(const Player& inPlayer, const RItemAmount& inItem)
{
    const Language language = inPlayer.GetLanguage();
    const int id = inItem.item_id;
    switch (inItem.item_type) {
    case ItemType::SWORD:
    case ItemType::SECRETARY_BGM:
        // Music is numbered by the sword it belongs to, and so bears that sword's name.
        return std::string(Tables::Get<SwordMaster>({{&SwordMaster::SwordId, id}}, language).Name);
    case ItemType::EQUIP:
        return std::string(Tables::Get<EquipMaster>({{&EquipMaster::EquipId, id}}, language).Name);
    case ItemType::FURNITURE:
        return std::string(Tables::Get<FurnitureMaster>({{&FurnitureMaster::FurnitureId, id}}, language).Name);
    case ItemType::MONEY:
        return inPlayer.Text("SERVER-ITEM-KOBAN");
    case ItemType::RESOURCE: {
        constexpr const char* NAMES[] {"SERVER-ITEM-TOKEN", "SERVER-ITEM-CHARCOAL", "SERVER-ITEM-STEEL",
                                       "SERVER-ITEM-WATER", "SERVER-ITEM-WHETSTONE"};
        // Clamped so that an unknown id still gets one of the names instead of reading past them.
        return inPlayer.Text(NAMES[std::clamp(id, Resources::BILL, Resources::LAST) - 1]);
    }
    default:
        // Uses Find, which may come back with null, so that a type or id without a row gets a
        // general name.
        const auto* const item = Tables::Find<ConsumableMaster>({{&ConsumableMaster::ConsumableId, id}}, language);
        return item ? std::string(item->Name) : inPlayer.Text("SERVER-ITEM-GIFT");
    }
}

std::vector<RItemAmount> ReadRewards(std::string_view inColumn)
{
    // An empty column means no rewards. It has to be caught here, as an empty text isn't valid
    // JSON.
    return inColumn.empty() ? std::vector<RItemAmount>() : Json::Read<std::vector<RItemAmount>>(inColumn);
}

}
