/*
 * Feeds replies of several kinds into the player's SwordPartyData and checks what it keeps,
 * replaces or drops. The Conf managers are views on the same store: what a reply changes can be
 * read through them, and what they are given shows up in the store. An ordinary update merges by
 * serial id, while a full list clears out what it does not name once a sortie has ended. Party
 * numbers and slots count from 1 in the JSON, but PartyId and PartySlot count from 0, with -1 for
 * a sword in no party.
 */
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Engine/Data/Json.h"
#include "Engine/Data/JsonValue.h"
#include "Scripts/MasterData/MasterTable/Swords/ArtifactMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/EquipMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/ConfEquipItemDataManager.h"
#include "Scripts/Player/Sortie/ConfPartyStatusDataManager.h"
#include "Scripts/Player/Sortie/ConfSwordDataManager.h"
#include "Scripts/Player/Swords/PartyStatusType.h"
#include "Scripts/Records/Castle/HomeIndexApi.h"
#include "Scripts/Records/Castle/PartyApi.h"
#include "Scripts/Records/Rows/RBattleSlot.h"
#include "Tests/Scripts/Player/GameClock.h"
#include "Tests/Support/MasterRows.h"

using namespace Morvek;

namespace {

// Reads a JSON object whose keys are numbers written as text, the form in which the replies list
// their rows by serial id or party number.
template<class T>
OrderedMap<int, T> read(std::string_view inText)
{
    return Json::Read<OrderedMap<int, T>>(inText);
}

// A player with two swords, of which the first leads the first party, and some soldiers.
struct Store : testing::Test {
    ClockStage stage;
    SwordPartyData& store;

    // Members are built in the order of their declaration, so the clock stage stands before
    // PlayerData is asked for. The reference stays good as long as nobody replaces the object that
    // emplace() has just made.
    Store() : store(PlayerData::Current().SwordPartyData.emplace())
    {
        LoadRows<SwordMasterTable>({{{"SwordId", "3"}, {"BaseId", "3"}, {"Name", "Asanagi"}, {"ImageId", "3"}},
                                    {{"SwordId", "5"}, {"BaseId", "5"}, {"Name", "Imanotsurugi"}},
                                    {{"SwordId", "90005"}, {"BaseId", "90005"}},
                                    {{"SwordId", "174"}, {"BaseId", "170"}, {"Name", "Guest"}}});
        LoadRows<EquipMasterTable>({{{"EquipId", "2"}, {"Soldier", "8"}, {"Name", "Stones"}, {"ShortName", "St"}}});
        LoadRows<ArtifactMasterTable>({{{"ArtifactId", "9"}, {"Name", "Bell"}}});
        // Sword 30 leads party 1 and carries equipment 70 with 5 of its 8 soldiers; sword 31
        // stands in the second slot of party 2 and wears artifact 80.
        store.UpdateData(read<RParty>(R"({"1":{"party_no":1,"status":1,"slot":{"1":{"serial_id":30}}},
                                          "2":{"party_no":2,"status":2,"slot":{"2":{"serial_id":31}}}})"),
                         read<RSwordAndEquip>(R"({"30":{"serial_id":30,"sword_id":3,"hp":40,"equip_serial_id1":70},
                                                  "31":{"serial_id":31,"sword_id":5,"hp":20}})"),
                         read<REquip>(R"({"70":{"serial_id":70,"equip_id":2,"soldier":5}})"),
                         read<RArtifact>(R"({"80":{"serial_id":80,"artifact_id":9,"equip_sword_serial_id":31,
                                                   "usage_score":{"5":120,"3":90}}})"));
    }
};

}

TEST_F(Store, KeepsWhatAReplyDoesNotMention)
{
    store.UpdateData({}, read<RSwordAndEquip>(R"({"31":{"serial_id":31,"sword_id":5,"hp":7}})"));
    EXPECT_EQ(store.GetSwordBySerialId(30)->Hp, 40);
    EXPECT_EQ(store.GetSwordBySerialId(31)->Hp, 7);
    EXPECT_EQ(store.GetSwordBySerialId(31)->PartySlot, 1);
    // The reply said 5 soldiers, but equipment that still has some is stored at the full strength
    // of its master row.
    EXPECT_EQ(store.GetEquipmentBySword(*store.GetSwordBySerialId(30)).at(0)->Soldier, 8);
    // The usage scores are 120 for sword 5 and 90 for sword 3, so the highest decides.
    EXPECT_EQ(store.GetArtifactBySerialId(80)->MaxUsageScoreSwordBaseId, 5);
    EXPECT_EQ(ConfSwordDataManager::_swords().Get(31)->hp(), 7);

    // The last argument asks for replacement, but with no swords in the reply the old ones stay.
    // The next call does bring a sword, and swords 30 and 31 go.
    store.UpdateData({}, {}, {}, {}, {}, true);
    EXPECT_EQ(store.SwordList.size(), 2) << "a reply that should replace them has none";
    store.UpdateData({}, read<RSwordAndEquip>(R"({"32":{"serial_id":32,"sword_id":90005}})"), {}, {}, {}, true);
    EXPECT_EQ(store.SwordList.size(), 1);
    // Sword 90005 has no name of its own here; as an owned sword it is turned into 174, whose row
    // says "Guest".
    EXPECT_EQ(store.SwordList[0]->Name, "Guest");
    EXPECT_THROW(ConfEquipItemDataManager::getEquipData(70), std::out_of_range);
}

TEST_F(Store, KeepsWhatAListDoesNotMentionUntilASortieHasEnded)
{
    PartyListApi list;
    list.sword = read<RSwordAndEquip>(R"({"31":{"serial_id":31,"sword_id":5}})");
    // Sends the same list each time, with sword 31 and neither equipment nor artifacts, and
    // changes just the status of party 2. The sizes that come back therefore show what the change
    // of status does.
    const auto hear = [&](PartyStatusType status) {
        list.party[2] = {.party_no = 2, .status = int(status)};
        store.UpdateData(list);
        return std::array {store.SwordList.size(), store.EquipList.size(), store.ArtifactList().size()};
    };
    EXPECT_EQ(hear(PartyStatusType::Waiting), (std::array<size_t, 3> {2, 1, 1}));
    EXPECT_EQ(hear(PartyStatusType::InQuest), (std::array<size_t, 3> {2, 1, 1}));
    // Leaving InQuest makes the list count as complete: sword 30, the equipment and the artifact
    // are not in it and go. Waiting without a sortie before it removed nothing.
    EXPECT_EQ(hear(PartyStatusType::Waiting), (std::array<size_t, 3> {1, 0, 0}));

    hear(PartyStatusType::InQuest);
    store.UpdateData({}, read<RSwordAndEquip>(R"({"32":{"serial_id":32,"sword_id":90005}})"));
    // This status comes with a party update and not with a list, so nothing is cleared yet. Nor
    // may it make the store forget the sortie: the next list still has to drop sword 32.
    store.UpdateData(read<RParty>(R"({"2":{"party_no":2,"status":1}})"), {}); // as after a change on the party screen
    EXPECT_EQ(store.SwordList.size(), 2);
    EXPECT_EQ(hear(PartyStatusType::Waiting), (std::array<size_t, 3> {1, 0, 0}));

    hear(PartyStatusType::InQuest);
    HomeIndexApi home;
    home.party[2] = {.party_no = 2, .status = int(PartyStatusType::Waiting)};
    // The home reply ends the sortie as well. It names no swords, and here, unlike in the
    // replacing update further up, that empties the list.
    PlayerData::Current().SetHomeIndexApi(home);
    EXPECT_TRUE(store.SwordList.empty());
}

TEST_F(Store, HomeLearnsHowTheSecretaryIs)
{
    PlayerData& player = PlayerData::Current();
    player.secretary_serial_id = 31;
    const auto swords = read<RSwordAndEquip>(R"({"31":{"serial_id":31,"sword_id":5,"hp":20,"hp_max":20}})");
    SwordPartyData opponents;
    // The last flag marks the store as an opponent's, which keeps it from writing the health of
    // its sword 31 into the player's record.
    opponents.UpdateData({}, swords, {}, {}, {}, true, true);
    EXPECT_EQ(player.secretary_hp, 0) << "his serial id is an opponent's, too";
    store.UpdateData({}, swords);
    EXPECT_EQ(player.secretary_hp, 20);
}

TEST_F(Store, ARelicsWearerIsKnownToBeAway)
{
    // The artifact is not in this reply, yet the sword data it holds must show the new status.
    store.UpdateData({}, read<RSwordAndEquip>(R"({"31":{"serial_id":31,"sword_id":5,"hp":7,"status":4}})"));
    EXPECT_EQ(int(store.GetArtifactBySerialId(80)->EquipSwordData->status), 4);
}

TEST_F(Store, MovesSwordsBetweenParties)
{
    // The callback writes into this vector, so it is declared before the subscription and outlives
    // it.
    std::vector<bool> notices;
    const Subscription subscription =
        store.UpdateDataObservable().SubscribeUnowned([&](bool isCleared) { notices.push_back(isCleared); });
    // Sword 31 is named in both parties, and the first one wins: its PartyId becomes 0. Sword 30
    // is named in neither and gets -1.
    store.UpdateData(read<RParty>(R"({"1":{"party_no":1,"slot":{"1":{"serial_id":31},"4":{"serial_id":null}}},
                                      "2":{"party_no":2,"slot":{"2":{"serial_id":31}}}})"),
                     {});
    EXPECT_EQ(notices, std::vector<bool> {false});
    EXPECT_EQ(store.GetSwordBySerialId(30)->PartyId, -1);
    EXPECT_EQ(store.GetSwordBySerialId(31)->PartyId, 0);
    // With false the six slots are returned, empty ones included; with true, those that hold a
    // sword.
    EXPECT_EQ(store.GetSwordsInPartyByPartyId(FIRST_PARTY, false).size(), 6);
    EXPECT_EQ(store.GetSwordsInPartyByPartyId(FIRST_PARTY, true).size(), 1);
    EXPECT_EQ(ConfPartyStatusDataManager::GetPartyCaptainData(PartyNumber(1))->serialID(), 31);
    EXPECT_FALSE(ConfPartyStatusDataManager::GetPartyCaptainData(PartyNumber(1))->isHorseEquip());
    EXPECT_EQ(ConfPartyStatusDataManager::GetPartySwordData(PartyNumber(1)).back()->partyOrder, 6);
}

TEST_F(Store, APartyIsListedWithItsPicturesAndTheSoldiersThatAreLeft)
{
    const Shared<SwordInfo> captain = ConfPartyStatusDataManager::GetPartyCaptainData(PartyNumber(1));
    EXPECT_EQ(captain->swordID(), 3);
    EXPECT_EQ(captain->imageID(), 3);
    // The sortie view counts the soldiers who are left, 5 of 8, where the store shows 8. That
    // difference is what marks the equipment as damaged.
    EXPECT_EQ(captain->getEquip(70)->remainingSoldier(), 5);
    EXPECT_TRUE(captain->CheckIsEquipDamage());

    store.UpdateData({}, {}, read<REquip>(R"({"70":{"serial_id":70,"equip_id":2,"soldier":8}})"));
    EXPECT_FALSE(ConfPartyStatusDataManager::GetPartySwordData(PartyNumber(1)).front()->CheckIsEquipDamage());
}

TEST_F(Store, SoldiersWhoComeBackOnTheRoadAreCountedOneByOne)
{
    // An ordinary update would raise 6 to the full 8; UpdateRecovered keeps the exact number and
    // makes it the initial strength too.
    store.UpdateRecovered({}, {}, read<REquip>(R"({"70":{"serial_id":70,"equip_id":2,"soldier":6}})"));
    EXPECT_EQ(store.EquipList[0]->Soldier, 6);
    EXPECT_EQ(store.EquipList[0]->InitSoldier, 6);
}

TEST_F(Store, TakesWhatTheSortieScreensSet)
{
    // Equipment 71 comes without a soldier count and is taken as complete, with 8 from the master
    // row.
    ConfEquipItemDataManager::SetInfo(JsonValue::Parse(R"({"70":{"serial_id":70,"equip_id":2,"soldier":5},
                                                           "71":{"serial_id":71,"equip_id":2}})"));
    ConfSwordDataManager::SetSwordInfo(JsonValue::Parse(R"({"30":{"serial_id":"30","sword_id":3,
                                                                  "equip_serial_id2":70}})"));
    EXPECT_TRUE(ConfSwordDataManager::_swords().Get(30)->CheckIsEquipDamage());
    EXPECT_EQ(ConfEquipItemDataManager::getEquipData(70)->swordSerialID, 30);
    EXPECT_EQ(ConfEquipItemDataManager::getEquipData(71)->remainingSoldier(), 8);
    // Equipment 70 moves from the first place to the second. The tree does not name the first,
    // which is cleared to -1 and does not keep its old value.
    EXPECT_EQ(store.GetSwordBySerialId(30)->GetEquipSerialIdArray(), (std::array {-1, 70, -1, -1}));

    ConfPartyStatusDataManager::SetInfo(JsonValue::Parse(R"({"1":{"party_no":1,"status":2,
        "finished_at":"2026-07-27 19:00:05","slot":{"1":{"serial_id":31},"2":{}}}})"));
    // The stage clock stands at 18:00:00 on the day before, and hours run on past 24 instead of
    // turning into days.
    EXPECT_EQ(ConfPartyStatusDataManager::GetPartyData(PartyNumber(1))->GetRemainingTimeText(), "25:00:05");
    EXPECT_EQ(store.GetSwordBySerialId(31)->PartyId, 0);
}

TEST_F(Store, ASortiesSwordKeepsWhatAFreeTreeLeavesOut)
{
    SwordInfo sword(*store.GetSwordBySerialId(30), store);
    sword.setParams(JsonValue::Parse(R"({"serial_id":30,"equip_serial_id1":70,"horse_serial_id":75,"falro_level":2})"));
    // Left out, the equipment falls back to 0, but the level stays at 2, and a null horse leaves
    // 75 in place.
    sword.setParams(JsonValue::Parse(R"({"serial_id":30,"horse_serial_id":null})"));
    EXPECT_EQ(sword.equipSerialIDs()[0], 0);
    EXPECT_EQ(sword.horseSerialID(), 75);
    EXPECT_EQ(sword.FalroLevel, 2);
}

TEST_F(Store, TakesWhatABattleLeaves)
{
    // Zero soldiers stay zero, as nobody is left to be shown at full strength. The second
    // equipment has an id but no serial id and adds no entry. The row names no party, and the
    // sword keeps its own.
    store.UpdateData(read<RPlayerResultSlot>(R"({"1":{"serial_id":30,"sword_id":3,"hp":1,"hp_max":40,
        "equip_id1":2,"equip_serial_id1":70,"soldier1":0,"equip_id2":2,"equip_serial_id2":null}})"));
    // Serial id 99 belongs to no sword in the store and is passed over.
    store.UpdateSwordFatigue(Json::Read<OrderedMap<int, int>>(R"({"31":12,"99":3})"));
    EXPECT_EQ(store.GetSwordBySerialId(30)->Hp, 1);
    EXPECT_EQ(store.GetSwordBySerialId(30)->PartyId, 0);
    EXPECT_EQ(store.EquipList.size(), 1);
    EXPECT_EQ(store.EquipList[0]->Soldier, 0);
    EXPECT_EQ(store.GetSwordBySerialId(31)->Fatigue, 12);
    EXPECT_EQ(ConfSwordDataManager::_swords().Get(31)->fatigue(), 12);
}
