#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Records/Castle/HomeIndexApi.h"
#include "Scripts/Records/Castle/MissionApi.h"
#include "Scripts/Records/Rows/GuideNo.h"
#include "Scripts/Records/Sorties/SallyApi.h"
#include "Scripts/Records/TextInfoData.h"
#include "Server/Core/Route.h"
#include "Server/Rules/Guides.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Sorties/EventOpening.h"
#include "Server/Rules/Sorties/Events.h"
#include "Server/Rules/Stories.h"
#include "Server/Rules/Tallies.h"
#include "Server/Rules/Visits.h"

// The story that is told at home. Plain scenes are earned (TellAtHome); the other kinds belong to the raid, whose story
// goes on at home with the raids that a player has won.
namespace LocalServer {

namespace {

using RStory = HomeIndexApi::RStory;

// Those below 20100 are scenes as well.
enum StoryId {
    ARRIVAL = 20001,
    FALL_OF_THE_CASTLE = 20005,
    LAST_BATTLE,
    CHOICE,
    RUMOUR = 20101,
    AT_THE_GATE,
    FIRST_DIGEST,
    SECOND_DIGEST,
    RESERVED_SWORD
};
constexpr int RAID_NEWS_SITUATION = 5;
constexpr int NAMELESS_LIGHT = 90001, TOMOSHIBI = 3; // the same, before and after the last battle

// One of them steals into the castle, and has to be rescued.
struct Tale {
    int category_id = 0;
    int sword_id = 0;
    int scene = 0;
    int rescue = 0;
};
constexpr Tale TALES[] {{4, 85, 20008, 20009}, {5, 89, 20010, 20011}};

// What the player hears at home, and the battle to which he is then called until he has fought it.
enum BattleStatus { RAID_BATTLE = 1, RESCUE, LAST_BOSS };
struct Chapter {
    std::vector<int> news;
    BattleStatus force_battle_status;
    int battle_scene = 0; // 0: the tale's
};
const std::vector<Chapter> CHAPTERS {
    {{RUMOUR, AT_THE_GATE}, RAID_BATTLE, FALL_OF_THE_CASTLE},
    {{FIRST_DIGEST, CHOICE}, RESCUE},
    {{SECOND_DIGEST}, LAST_BOSS, LAST_BATTLE},
};

struct HomeStory {
    std::vector<int> due;              // story ids, each until the game reports it
    std::vector<int> scenes;           // of the album, played and announced once
    int reserved_sword_id = 0;         // offered until it is granted
    std::string gate_picture = "Gate"; // behind the fox

    RECORD(HomeStory, due, scenes, reserved_sword_id, gate_picture)
};

struct RaidStory {
    int chapter = 0; // begun; each takes another victory
    bool is_called = false;

    RECORD(RaidStory, chapter, is_called)

    const Chapter& Current() const { return CHAPTERS.at(size_t(chapter - 1)); }
    bool IsUnderWay() const { return chapter > 0 && (is_called || size_t(chapter) < CHAPTERS.size()); }
    bool IsOver() const { return chapter > 0 && !IsUnderWay(); }
};

void beginChapter(Player& ioPlayer)
{
    RaidStory& raid = ioPlayer.Get<RaidStory>();
    if (IsQuiet(ioPlayer) || raid.is_called || size_t(raid.chapter) == CHAPTERS.size()
        || TallyOf(ioPlayer, Tally::RaidVictories) <= raid.chapter)
        return;
    ++raid.chapter;
    raid.is_called = true;
    std::ranges::copy(raid.Current().news, std::back_inserter(ioPlayer.Get<HomeStory>().due));
}

int battleSceneOf(const Player& inPlayer)
{
    if (const int scene = inPlayer.Get<RaidStory>().Current().battle_scene)
        return scene;
    const int companion = inPlayer.Get<RaidCompanion>().sword_id;
    const auto isHis = [=](const Tale& tale) { return companion != 0 && SwordRow(companion).BaseId == tale.sword_id; };
    const auto chosen = FindIf(TALES, isHis);
    return (chosen ? *chosen : TALES[0]).rescue;
}

void endChapter(Player& ioPlayer)
{
    RaidStory& raid = ioPlayer.Get<RaidStory>();
    raid.is_called = false;
    if (raid.IsOver())
        ioPlayer.Get<HomeStory>().reserved_sword_id = TOMOSHIBI;
}

// Once the story has ended, the memories have the tale that wasn't chosen, too.
void openBothTales(Player& ioPlayer)
{
    if (!ioPlayer.Get<RaidStory>().IsOver())
        return;
    for (const Tale& tale : TALES) {
        RecordScene(ioPlayer, tale.scene);
        RecordScene(ioPlayer, tale.rescue);
    }
}

RStory blockOf(const Player& inPlayer, int inStoryId)
{
    RStory block {.story_id = inStoryId};
    if (inStoryId == RUMOUR) {
        block.info.emplace().file_name = {"home_rumour_1", "home_rumour_2"};
    } else if (inStoryId == AT_THE_GATE) {
        block.info.emplace().file_name = {"home_gate_1"};
        block.fox_bg_image = inPlayer.Get<HomeStory>().gate_picture;
    } else if (inStoryId == FIRST_DIGEST || inStoryId == SECOND_DIGEST) {
        const int type = inStoryId - FIRST_DIGEST + 1;
        block.digest.push_back({inStoryId, type, {{.file_name = {Format("home_digest_{}", type)}}}});
    } else if (inStoryId == CHOICE) {
        block.first_sword_id = inPlayer.Get<Profile>().first_sword_id;
        for (const Tale& tale : TALES)
            block.select[tale.category_id] = {
                {tale.sword_id, tale.scene},
                {FindForm(tale.sword_id, int(SwordSymbolEnum::Kiwame))->SwordId, tale.scene}};
    }
    return block;
}

void offerScenesOf(Player& ioPlayer, int inStoryId)
{
    if (inStoryId < RUMOUR)
        OfferScene(ioPlayer, inStoryId);
    if (inStoryId == CHOICE) {
        for (const Tale& tale : TALES)
            OfferScene(ioPlayer, tale.scene);
    }
}

void addStory(Call& ioCall, HomeIndexApi& ioReply)
{
    Player& player = ioCall.player;
    HomeStory& story = player.Get<HomeStory>();
    for (const int sceneId : std::exchange(story.scenes, {})) {
        RecordScene(player, sceneId);
        ioReply.scene.push_back({sceneId});
        ioReply.scene_album.push_back(sceneId);
    }
    if (story.reserved_sword_id != 0)
        ioReply.story.push_back({.story_id = RESERVED_SWORD, .is_reserve_reward = true});
    for (const int storyId : story.due) {
        offerScenesOf(player, storyId);
        const RStory block = blockOf(player, storyId);
        if (!block.digest.empty() && !ioReply.story.empty() && !ioReply.story.back().digest.empty())
            ioReply.story.back().digest.push_back(block.digest.front());
        else
            ioReply.story.push_back(block);
    }
    if (IsQuiet(player))
        return;
    for (const int sceneId : ScenesDueAtHome(player))
        ioReply.story.push_back({.story_id = sceneId});
}

// While the raid lasts, the enemy holds the castle from the first of the story's battles to the last.
void addRaid(Call& ioCall, HomeIndexApi& ioReply)
{
    Player& player = ioCall.player;
    const RaidStory& raid = player.Get<RaidStory>();
    const int eventId = CurrentRaid(player).event_id;
    const bool isRunning = eventId != 0 && eventId == EventWithTab(player).event_id;
    if (!isRunning && raid.chapter == 0)
        return;
    const int status = raid.is_called ? raid.Current().force_battle_status : 0;
    ioReply.raid.emplace() = {.force_battle_status = status,
                              .is_selkaran_lock = isRunning && raid.IsUnderWay(),
                              .select_sword_id =
                                  status == RESCUE ? player.Get<RaidCompanion>().sword_id : NAMELESS_LIGHT};
    // No news to whom he has explained the front already.
    const RInfoForGuide tips {.situation = int(TextInfoData::FoxGuideSituation::RaidShowTips), .guide_flg = 1};
    if (isRunning && IsReadyForRaid(player) && !HasSeenEventInfo(player, eventId, tips)
        && !HasSeenEventInfo(player, 0, {.situation = RAID_NEWS_SITUATION}))
        ioReply.raid->info.emplace() = {.situation = RAID_NEWS_SITUATION, .file_name = {"home_raid_1", "home_raid_2"}};
}

// The fox leads the player there once it is open.
void addParallelPastCall(Call& ioCall, HomeIndexApi& ioReply)
{
    Player& player = ioCall.player;
    if (IsQuiet(player) || !player.Get<Progress>().is_parallel_past_open
        || HasSeenScene(player, PARALLEL_PAST_OPENING_SCENE))
        return;
    if (const Maybe<RGuide> due = OfferGuide(player, GuideNo::PARALLEL_PAST, {"guide_42_1"}))
        ioReply.guide = due;
}

// A choice is reported twice: first its sword, and then, which ends it, its scene.
void update(Call& ioCall)
{
    Player& player = ioCall.player;
    HomeStory& story = player.Get<HomeStory>();
    if (ioCall.form.Has("sword_id")) {
        player.Get<RaidCompanion>().sword_id = SwordRow(ioCall.form.Int("sword_id")).SwordId;
        return;
    }
    for (const int storyId : ioCall.form.Ints("story_id")) {
        if (std::erase(story.due, storyId) > 0 && storyId == CHOICE)
            RecordScene(player, CHOICE); // the report names only the scene that was chosen
        if (player.Get<RaidStory>().is_called && storyId == battleSceneOf(player))
            endChapter(player);
    }
    for (const int sceneId : ioCall.form.Ints("scene_id"))
        RecordScene(player, sceneId);
}

// Without a story, the reply says that the first party can't go. In the last battle, Tomoshibi stands behind its leader
// and before the others.
StorySallyApi sally(Call& ioCall)
{
    Player& player = ioCall.player;
    Require(player.Get<RaidStory>().is_called, "no battle is forced");
    const int sceneId = battleSceneOf(player);
    const std::vector<Sword*> members = MembersOf(player, 1);
    if (members.size() < (sceneId == LAST_BATTLE ? 2 : 1)
        || !std::ranges::all_of(members, [&](const Sword* sword) { return IsAtHome(player, *sword); })) {
        ioCall.Omit("story");
        return {};
    }
    OfferScene(player, sceneId);
    StorySallyApi::RStory battle {.story_id = sceneId, .scene = sceneId, .equip = EquipRecords(player)};
    battle.sword = SwordRecords(player, GetParty(player, 1).members);
    battle.party.Set(1, PartyRecord(player, 1));
    return {{battle}};
}

MissionGrantReserveRewardSwordApi grantReservedSword(Call& ioCall)
{
    const int swordId = std::exchange(ioCall.player.Get<HomeStory>().reserved_sword_id, 0);
    Require(swordId != 0, "no sword is reserved");
    const NewSword sword = GrantSword(ioCall.player, swordId);
    MissionGrantReserveRewardSwordApi reply {
        .sword_id = swordId, .receive = CountGifts(ioCall.player), .is_reserve = sword.serial_id == 0};
    sword.Describe(reply);
    return reply;
}

void tellAtHome(Call& ioCall, HomeIndexApi& ioReply)
{
    beginChapter(ioCall.player);
    openBothTales(ioCall.player);
    addStory(ioCall, ioReply);
    addRaid(ioCall, ioReply);
}

const ReplyAddition AT_HOME {tellAtHome};
const ReplyAddition PARALLEL_PAST {addParallelPastCall};
const Route ROUTES[] {
    {"/story/update", update},
    {"/story/sally", sally},
    {"/mission/grant_reserve_reward_sword", grantReservedSword},
};

}

}
