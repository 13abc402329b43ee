/*
 * Sets a player up in two steps: the founding fills the stores, and the choice of a sword adds the
 * secretary, the first party, a unit of soldiers and the gifts. Profile.first_sword_id is 0 until
 * that choice and then guards against a second one.
 */
#include "Server/Rules/Beginning.h"

#include "Server/Rules/Parties.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Tallies.h"

namespace LocalServer {

namespace {

constexpr std::array FIRST_SWORDS {85, 89, 93, 95, 101};
constexpr int FIRST_SOLDIERS = 7; // runners, whom every sword can lead: the tutorial shows them as just made
constexpr RItemAmount WELCOME_GIFTS[] {
    {ItemType::SWORD, 45, 1},
    {ItemType::CONSUMABLES, Item::HELP_BILL, 5},
    {ItemType::CONSUMABLES, 13, 3}, // small boxes of koban
};

// All the gifts carry the same text, looked up for this player.
void sendWelcomeGifts(Player& ioPlayer)
{
    for (const RItemAmount& gift : WELCOME_GIFTS)
        SendGift(ioPlayer, gift, ioPlayer.Text("SERVER-GIFT-WELCOME"));
}

}

void FoundCastle(Player& ioPlayer)
{
    ioPlayer.Get<Profile>().created_at = ioPlayer.Now();
    ioPlayer.Get<Inventory>().recovered_at = ioPlayer.Now();
    GrantResources(ioPlayer, {.charcoal = 1000, .steel = 1000, .coolant = 1000, .file = 1000, .bill = 10});
    GrantMoney(ioPlayer, 500);
    Grant(ioPlayer, {ItemType::KOSHU_GOLD, 0, 500}); // for the shop's first bargains: no reward brings gold
    GrantItem(ioPlayer, Item::HELP_BILL, 6);         // the tutorial takes three
    GrantItem(ioPlayer, Item::AMULET);
}

bool IsFirstSword(int inSwordId) { return Contains(FIRST_SWORDS, inSwordId); }

void ChooseFirstSword(Player& ioPlayer, int inSwordId)
{
    // Checked first, so a sword outside the list is refused even when the choice was made long
    // ago.
    Require(IsFirstSword(inSwordId), "that is none of the first swords");
    Profile& profile = ioPlayer.Get<Profile>();
    // A repeated choice ends here without an error, so nothing is handed out twice.
    if (profile.first_sword_id != 0)
        return;
    profile.first_sword_id = inSwordId;
    // Only the serial id is kept, since a reference to the sword would not outlast the next one
    // added to the army.
    profile.secretary = WelcomeSword(ioPlayer, inSwordId).serial_id;
    JoinParty(ioPlayer, 1, profile.secretary);
    AddEquipment(ioPlayer, FIRST_SOLDIERS);
    // AddEquipment makes the unit but counts nothing, so the tally is raised here.
    AddTally(ioPlayer, Tally::EquipmentMade);
    sendWelcomeGifts(ioPlayer);
    Reach(ioPlayer, TutorialStep::FirstSword);
}

}
