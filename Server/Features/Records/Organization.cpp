/*
 * Builds the record book in one reply and lets the player change the texts in it. The index
 * handler puts together a chart of the profile, the lists of swords, the totals and a guide, each
 * worked out anew from the player's records and the master tables. The edit handlers write to
 * Profile and Writings, from which chartOf reads on the next visit. Both names go through rename,
 * which spends one of a limited number of changes; the introduction may change as often as the
 * player likes.
 */
#include "Scripts/MasterData/MasterTable/Castle/FurnitureMasterTable.h"
#include "Scripts/MasterData/MasterTable/Stories/EventSceneDetailMasterTable.h"
#include "Scripts/MasterData/MasterTable/Stories/SceneMasterTable.h"
#include "Scripts/MasterData/MasterTable/Stories/StorySceneMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Records/Castle/OrganizationApi.h"
#include "Scripts/Records/Rows/GuideNo.h"
#include "Server/Core/Route.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Collection.h"
#include "Server/Rules/Equipment.h"
#include "Server/Rules/Guides.h"
#include "Server/Rules/Jobs.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Stories.h"
#include "Server/Rules/Swords.h"
#include "Server/Rules/Tallies.h"
#include "Server/Rules/Training.h"
#include "Server/Rules/Walks/WalkProgress.h"

// The record book: the player's profile and the totals. The album adds its own share.
namespace LocalServer {

namespace {

using Reply = OrganizationIndexApi;

// The limit that editIntroduction hands to the form when it reads the text.
constexpr size_t LONGEST_INTRODUCTION = 20;

// Kept with the player. Each name has its own count of changes, so renaming the castle leaves the
// player's own change untouched.
struct Writings {
    std::string introduction;
    int name_changes_left = 1; // as the registration says
    int castle_name_changes_left = 1;

    RECORD(Writings, introduction, name_changes_left, castle_name_changes_left)
};

Reply::RChart::RAvailable availableOf(const Player& inPlayer)
{
    const Profile& profile = inPlayer.Get<Profile>();
    const Army& army = inPlayer.Get<Army>();
    // A set counts horses by kind: three pieces with one equip_id and one piece with another give
    // 2.
    std::set<int> horseKinds;
    for (const auto& [serialId, piece] : army.equipment) {
        if (IsHorse(piece.equip_id))
            horseKinds.insert(piece.equip_id);
    }
    return {.sword_num = CountSwords(inPlayer),
            .sword_max = profile.max_sword,
            .equip_num = CountSoldiers(inPlayer),
            .equip_max = profile.max_equip,
            .horse_num = int(horseKinds.size()),
            .party_num = profile.max_party,
            .party_max = Army::PARTIES,
            .forge_slot = profile.forge_slots,
            .forge_max = Profile::MOST_SLOTS,
            .repair_slot = profile.repair_slots,
            .repair_max = Profile::MOST_SLOTS,
            .artifact_num = int(army.artifacts.Count()),
            .artifact_max = profile.max_artifact,
            .artifact_unique_num = int(inPlayer.Get<Collection>().artifacts.size())};
}

Reply::RChart::RComplete completeOf(const Player& inPlayer)
{
    const OrderedMap<int, int>& album = inPlayer.Get<Collection>().album;
    // A type without any sword has no entry here, and operator[] below then yields 0 for it. The
    // first number of the reply counts the whole album, whatever the types, so the others need not
    // add up to it.
    std::map<int, int> byType;
    for (const auto& [swordId, images] : album)
        ++byType[SwordRow(swordId).Type];
    return {int(album.Count()), byType[1], byType[2], byType[3], byType[4],
            byType[5],          byType[6], byType[7], byType[10]};
}

Reply::RChart chartOf(const Player& inPlayer)
{
    const Profile& profile = inPlayer.Get<Profile>();
    const Writings& writings = inPlayer.Get<Writings>();
    // The flag follows from the count, so the two can't disagree: 1 gives {true, 1}, and 0 gives
    // {false, 0}.
    const auto change = [](int left) { return Reply::RChart::RNameChange::Change {left > 0, left}; };
    return {.world = inPlayer.Text("SERVER-RECORD-WORLD"),
            .castle = profile.castle_name,
            .created_at = TimeText(profile.created_at),
            .introduction = writings.introduction,
            .secretary = profile.secretary,
            .first_sword_id = profile.first_sword_id,
            .name_change = Reply::RChart::RNameChange {change(writings.name_changes_left),
                                                       change(writings.castle_name_changes_left)},
            .available = availableOf(inPlayer),
            .complete = completeOf(inPlayer)};
}

Reply::RSword swordsOf(Player& ioPlayer)
{
    Reply::RSword swords;
    WriteSwordStore(ioPlayer, swords);
    // Emplaced before the loop, so that the reply carries both lists even if no sword gets into
    // them.
    RExtreme& extreme = swords.extreme.emplace();
    for (const auto& [serialId, sword] : ioPlayer.Get<Army>().swords) {
        // Running training is looked up first, so a sword that is away appears only in back and is
        // never offered to leave as well.
        if (FindJobOf(ioPlayer, JobKind::Training, serialId))
            extreme.back.push_back(serialId);
        else if (IsReadyForTraining(ioPlayer, sword))
            extreme.leave.push_back(serialId);
    }
    for (const auto& [serialId, first] : ioPlayer.Get<WalkProgress>().first_walks)
        swords.walk.Set(serialId, {TimeText(first)});
    return swords;
}

Reply::RRecord::RFurniture furnitureOf(const Player& inPlayer)
{
    constexpr int LAST_EVERYDAY = 5, SEASONS = 11, VIEWS = 21;
    Reply::RRecord::RFurniture counts;
    for (const int id : inPlayer.Get<Collection>().rooms) {
        const int category = Tables::Get<FurnitureMaster>({{&FurnitureMaster::FurnitureId, id}}).Category;
        // The conditional picks one of four counters and ++ raises that very counter, so each room
        // counts exactly once. Category 3 goes to garden, 11 to season, 21 to scenic, and 7 or 30
        // to other. The order matters only for the first test, which takes everything up to 5.
        ++(category <= LAST_EVERYDAY ? counts.garden
               : category == SEASONS ? counts.season
               : category == VIEWS   ? counts.scenic
                                     : counts.other);
    }
    return counts;
}

// Counts rows of the table, whatever their OrderNum. The lists of /memory/index leave some of
// those rows out, so this total can be higher than what they show.
template<class Row>
int countSeen(const Player& inPlayer)
{
    return int(
        std::ranges::count_if(Tables::All<Row>(), [&](const Row& row) { return HasSeenScene(inPlayer, row.SceneId); }));
}

Reply::RRecord recordOf(const Player& inPlayer)
{
    using enum Tally;
    using Record = Reply::RRecord;
    const auto count = [&inPlayer](Tally tally) { return TallyOf(inPlayer, tally); };
    // The game takes those that didn't succeed for failures.
    const int expeditionsOver = count(ExpeditionsSent) - int(JobsOf(inPlayer, JobKind::Expedition).size());
    const Collection& collection = inPlayer.Get<Collection>();
    // With 10 expeditions sent, 2 still under way and 7 finished, expeditionsOver is 8, which
    // leaves 1 failure. Without taking off the running ones, the game would show them as failures
    // until they return.
    return {.summary = Record::RSummary {count(Battles), count(Victories), count(Sparring), count(SparringVictories),
                                         expeditionsOver, count(ExpeditionsFinished)},
            .memory = Record::RMemory {countSeen<SceneMaster>(inPlayer), countSeen<EventSceneDetailMaster>(inPlayer),
                                       countSeen<StorySceneMaster>(inPlayer)},
            .furniture = furnitureOf(inPlayer),
            .costume = Record::RCostume {int(collection.costumes.size())},
            .bgm = Record::RBgm {int(collection.music.size())}};
}

Reply index(Call& ioCall)
{
    Player& player = ioCall.player;
    // The members are filled in this order. swordsOf and OfferGuide take the player as changeable,
    // the other two only read.
    return {.chart = chartOf(player),
            .sword = swordsOf(player),
            .record = recordOf(player),
            .guide = OfferGuide(player, GuideNo::ORGANIZATION)};
}

// Asks only about forbidden words and spends no change. A name that passes here can still be
// refused by rename, which also rejects an empty one and looks at the changes left.
OrganizationCheckNameApi checkName(Call& ioCall) { return {IsForbiddenText(ioCall.form.Text("user_name"))}; }

OrganizationCheckCastleNameApi checkCastleName(Call& ioCall)
{
    return {IsForbiddenText(ioCall.form.Text("castle_name"))};
}

// Shared by both names; Renamed is the reply type, built from whether a change is left and how
// many. The last two parameters refer to the player's own records, so writing to them is what
// keeps the new name.
template<class Renamed>
Renamed rename(const std::string& inNewName, std::string& outName, int& ioChangesLeft)
{
    // Both demands stand before the first write, so a refused name costs no change.
    Require(!inNewName.empty() && !IsForbiddenText(inNewName), "that name isn't allowed");
    Require(ioChangesLeft > 0, "the name has changed too often");
    outName = inNewName;
    // The new name isn't compared with the old one: entering the same name again spends a change
    // too. From 1 the count falls to 0, and the reply is {false, 0}.
    --ioChangesLeft;
    return {ioChangesLeft > 0, ioChangesLeft};
}

OrganizationEditNameApi editName(Call& ioCall)
{
    return rename<OrganizationEditNameApi>(ioCall.form.Text("user_name", LONGEST_NAME),
                                           ioCall.player.Get<Profile>().name,
                                           ioCall.player.Get<Writings>().name_changes_left);
}

OrganizationEditCastleNameApi editCastleName(Call& ioCall)
{
    return rename<OrganizationEditCastleNameApi>(ioCall.form.Text("castle_name", LONGEST_NAME),
                                                 ioCall.player.Get<Profile>().castle_name,
                                                 ioCall.player.Get<Writings>().castle_name_changes_left);
}

OrganizationEditIntroductionApi editIntroduction(Call& ioCall)
{
    const std::string& text = ioCall.form.Text("introduction", LONGEST_INTRODUCTION);
    // A forbidden text is answered with a flag rather than refused as in rename, and the old
    // introduction stays. There is no demand for a text that isn't empty.
    if (IsForbiddenText(text))
        return {.is_ngword = true};
    ioCall.player.Get<Writings>().introduction = text;
    return {};
}

const Route ROUTES[] {
    {"/organization/index", index},
    {"/organization/checkname", checkName},
    {"/organization/checkcastlename", checkCastleName},
    {"/organization/editname", editName},
    {"/organization/editcastlename", editCastleName},
    {"/organization/editintroduction", editIntroduction},
};

}

}
