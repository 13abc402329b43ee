/*
 * Plays the running event by what the replies offer: it answers what the home screen announces,
 * sends the first party out, and moves and fights until the sortie ends. celebrate reads the
 * event's tab and lets record wrap setOut and march, so that the change in the player's holdings
 * is booked to that event. look goes through the replies on the way and leaves in ways and
 * movement what the next step goes by. setOut has to come before march, since it clears what the
 * sortie before has left there.
 */
#include "Tests/Server/Week/Reveller.h"

#include "Scripts/MasterData/EventConst.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Records/Castle/HomeIndexApi.h"
#include "Scripts/Records/Sorties/BattleBattleApi.h"
#include "Server/Battle/Formations.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Sorties/EventKind.h"
#include "Server/Rules/Sorties/Events.h"
#include "Server/Rules/Sorties/Sorties.h"

namespace LocalServer {

namespace {

constexpr Seconds A_BATTLE = MINUTE;
// Counts the passes of march's loop, so a battle uses one up just as a move does.
constexpr int LONGEST_WAY = 100; // in steps, after which he goes home

int typeOf(int inEventId) { return Tables::Get<EventMaster>({{&EventMaster::EventId, inEventId}}).Type; }

// The tops of the others have a list to choose from.
bool leadsToOneField(int inEventId)
{
    constexpr std::array WITHOUT_LIST {EventConst::TSUKIMI_TYPE, EventConst::SETSUBUN_TYPE};
    return Contains(WITHOUT_LIST, typeOf(inEventId)) || EventConst::GetIsResearchEvent(typeOf(inEventId));
}

}

void Reveller::listen()
{
    const HomeIndexApi home = post<HomeIndexApi>("/home/index");
    // The digests go first, then at most one more post for the story itself. A story with two
    // digests, no info and no reserve reward makes two posts and no third.
    for (const auto& story : home.story) {
        for (const auto& digest : story.digest)
            post("/story/update", {{"story_id", text(digest.story_id)}});
        if (story.is_reserve_reward)
            post("/mission/grant_reserve_reward_sword");
        else if (story.info)
            post("/story/update", {{"story_id", text(story.story_id)}});
        else if (story.digest.empty())
            post("/story/update", {{"story_id", text(story.story_id)}, {"scene_id", text(story.story_id)}});
    }
    if (home.raid && home.raid->force_battle_status > 0) {
        for (const JsonValue& battle : post("/story/sally")["story"].Elements())
            post("/story/update", {{"story_id", battle["story_id"].ToText()}, {"scene_id", battle["scene"].ToText()}});
    }
    // When no event runs, this makes an entry under id 0, so the reference holds either way.
    Festival& festival = festivals[CurrentEvent(copyOfPlayer()).event_id];
    if (home.raid && home.raid->info) {
        festival.isTold = true;
        post("/guide/update", {{"event_id", "0"}, {"situation", text(home.raid->info->situation)}, {"guide_flg", "0"}});
    }
    if (!home.event)
        return;
    if (home.event->reward) {
        post("/home/update_event_effect_flag");
        if (home.event->special_clear_flag) // its story is told first
            return;
    }
    for (const auto& scene : home.event->scene) {
        // The whole reply is measured, written out as JSON: one that brings little more than a
        // status falls short of the hundred bytes.
        EXPECT_GT(post("/scene/reproduce", {{"scene_id", text(scene.scene_id)}}).Write().size(), 100u);
        post("/scene/view", {{"scene_id", text(scene.scene_id)}});
        ++festival.stories;
    }
    for (const auto& info : home.event->info) {
        festival.isTold = true;
        post("/guide/update",
             {{"event_id", text(info.event_id)},
              {"situation", text(info.situation)},
              {"guide_flg", text(info.guide_flg)}});
    }
}

bool Reveller::isEventNew()
{
    const int eventId = CurrentEvent(copyOfPlayer()).event_id;
    return eventId != 0 && festivals[eventId].sorties == 0;
}

bool Reveller::celebrate()
{
    const JsonValue tab = post("/sally")["event"];
    // The order matters: makeRoomForGuest may take a sword out of the party, so it's asked last,
    // once the tab is there and its cost, if it has one, can still be paid.
    if (!tab.IsObject() || (tab.Contains("cost") && tab["cost"]["rest"].Int() == 0)
        || !makeRoomForGuest(tab["restrict_sword"]))
        return false;
    // Both are kept for the whole sortie: step asks whether dice are thrown, march which battle to
    // post.
    m_throwsDice = tab.Contains("research");
    m_isSeries = tab.Contains("allout");
    const int eventId = CurrentEvent(copyOfPlayer()).event_id;
    Festival& festival = festivals[eventId];
    // A raid counts the fields in its list, others go by now_field, and 1 is the least. With
    // now_field at 3 and five fields listed, a raid gets 5 and any other event 3.
    const int newest = std::max(tab["now_field"].Int(), tab.Contains("raid") ? int(tab["field"].Count()) : 1);
    const int field = leadsToOneField(eventId) ? newest : std::min(festival.field, newest);
    const bool isWon = record(festival, [&] {
        setOut(eventId, field, std::max(tab["select_layer"][text(field)]["select_max"].Int(), 1));
        return march();
    });
    // Starts from the field just played, not from the one he dared. If he dared 4 but only 3 was
    // open, a win leads to 4 and a loss to 2. A loss on field 1 stays at 1.
    festival.field = std::max(field + (isWon ? 1 : -1), 1);
    return true;
}

// Books the difference between two counts: what he holds is subtracted before the sortie and added
// after it. With 500 koban before and 620 after, koban grows by 120; if he has spent more than he
// won, it shrinks. A sword that joins on the way adds all the experience it comes with.
bool Reveller::record(Takings& ioTakings, const std::function<bool()>& inSortie)
{
    const auto count = [&](int sign) {
        Player player = copyOfPlayer();
        ioTakings.koban += sign * player.Get<Inventory>().money;
        for (const auto& [itemId, held] : player.Get<Inventory>().items)
            ioTakings.items += sign * held;
        for (const auto& [serialId, sword] : player.Get<Army>().swords)
            ioTakings.experience += sign * sword.exp;
    };
    count(-1);
    const bool isWon = inSortie();
    count(1);
    ++ioTakings.sorties;
    ioTakings.victories += isWon;
    return isWon;
}

int Reveller::countSorties() const
{
    int sorties = eras.sorties;
    for (const auto& [eventId, festival] : festivals)
        sorties += festival.sorties;
    return sorties;
}

void Reveller::setOut(int inEventId, int inField, int inLayer, const std::string& inItems)
{
    const int type = typeOf(inEventId);
    const bool isRaid = type == EventConst::RAID_TYPE;
    // An empty list of items becomes "0", except for raids and KUNREN_TYPE, which get it empty.
    Request::Values fields {{"event_id", text(inEventId)},
                            {"event_field_id", text(inField)},
                            {"event_layer_id", text(inLayer)},
                            {"party_no", "1"},
                            {"item_id", inItems.empty() && !isRaid && type != EventConst::KUNREN_TYPE ? "0" : inItems}};
    // A raid is sent out with the code that its main screen gives, so that screen has to be asked
    // first.
    if (isRaid)
        fields["progress_code"] = post("/sally/raid_main")["progress_code"].Text();
    // look overwrites these only when a reply has something new, so without clearing them the
    // first step could follow the ways of the last sortie.
    ways.clear();
    movement.reset();
    const JsonValue start = post(isRaid ? "/sally/raid_sally" : "/sally/eventsally", fields);
    look(start);
    for (const JsonValue& scene : start["scene"].Elements()) {
        ++festivals[inEventId].stories;
        if (scene["scene_id"].Int() == EventKind::Of(inEventId).OpeningAtHome().scene_id)
            festivals[inEventId].isTold = true;
    }
}

// A guest takes the last place, and allows no double of his. Whether the others are enough.
bool Reveller::makeRoomForGuest(const JsonValue& inDoubles)
{
    if (inDoubles.Count() == 0)
        return true;
    Player player = copyOfPlayer();
    std::vector<int> places;
    const std::vector<int>& members = GetParty(player, 1).members;
    for (int place = 1; place <= Party::SIZE; ++place) {
        if (const int serialId = members[size_t(place - 1)]; serialId != 0)
            places.push_back(place);
    }
    // Takes a place counted from 1, while members counts from 0.
    const auto isDouble = [&](int place) {
        return Contains(inDoubles.To<std::vector<int>>(), GetSword(player, members[size_t(place - 1)]).sword_id);
    };
    // Doubles move to the end and both groups keep their order. If SIZE is 6 and the double stands
    // at 3, places become 1 2 4 5 6 3, and place 3 is the one to leave. Without doubles it's place
    // 6.
    std::ranges::stable_partition(places, std::not_fn(isDouble));
    // SIZE - 1 members must be able to stay. As doubles stand last, looking at the last of those
    // places is enough: if it holds none, neither do the ones before it. The count is checked
    // first, as it guards the index.
    if (places.size() < Party::SIZE - 1 || isDouble(places[Party::SIZE - 2]))
        return false;
    if (places.size() < Party::SIZE)
        return true;
    // members belongs to the copy taken above, so it still shows the party as it was before the
    // posts below.
    const int leaving = members[size_t(places.back() - 1)];
    if (places.back() == 1) { // a leader changes places with the last first
        post("/party/setsword", {{"party_no", "1"}, {"order", "1"}, {"serial_id", text(members.back())}});
        places.back() = Party::SIZE;
    }
    post("/party/removesword", {{"party_no", "1"}, {"order", text(places.back())}, {"serial_id", text(leaving)}});
    return true;
}

// Until the way ends or somebody might break. Whether the last leader was beaten.
bool Reveller::march()
{
    bool isWon = false;
    for (int steps = 0; steps < LONGEST_WAY; ++steps) {
        Player player = copyOfPlayer();
        const Sortie& sortie = player.Get<Sortie>();
        // The sortie is over on the server already, so no return is posted. The other ways out of
        // the loop end with /sally/eventreturn.
        if (sortie.kind != SortieKind::Event)
            return isWon;
        if (!sortie.encounter) {
            if (sortie.board.empty() || !step()) // he has held his ground, or nothing leads on
                break;
            continue;
        }
        const char* const path = m_isSeries ? "/battle/alloutbattle" : "/battle/battle";
        const JsonValue reply = fight(path, sortie.scout ? sortie.scout->formation_id : 0);
        look(reply);
        const auto battle = reply.To<BattleBattleApi>();
        const auto isGrave = [](const auto& entry) { return entry.second.status >= BattleData::SERIOUS_INJURY; };
        // Each battle overwrites this, so the last one decides. sortie is a copy from before the
        // fight and still holds the encounter that was fought. Where there is no board, any battle
        // that isn't lost counts as won.
        isWon = battle.result->rank != BattleData::Rank::Lose && (sortie.encounter->is_boss || sortie.board.empty());
        if (std::ranges::any_of(battle.result->player->party->slot, isGrave))
            break;
    }
    post("/sally/eventreturn");
    return isWon;
}

// On, or whatever the event asks for first. False when nothing leads on.
bool Reveller::step()
{
    const auto attempt = [this](const std::string& path, const Request::Values& fields) {
        const JsonValue reply = send(path, fields);
        look(reply);
        return reply["status"].Int() == 0;
    };
    // A movement that no reply has mentioned is empty, which isn't equal to 0, so such a sortie
    // goes on to /sally/eventforward.
    if (movement == 0 && !m_throwsDice)
        return false;
    // The check for empty ways also keeps the remainder from dividing by zero.
    const int way = ways.empty() ? 0 : ways[chance() % ways.size()];
    const bool hasMoved = movement == 0 ? attempt("/sally/shakedice", {{"item_id", "0"}})
                                        : attempt("/sally/eventforward", {{"direction", text(way)}});
    // The first request that gets status 0 ends the chain, and the later ones aren't sent. Only
    // when all are refused does march go home.
    return hasMoved || attempt("/sally/koikoi", {{"type", "2"}}) || attempt("/sally/enemyphaseend", {})
        || attempt("/sally/choosesword", {{"sword_id", "29"}});
}

// Searches the reply itself and the objects directly in it, no deeper. An absent or empty list
// leaves the old ways in place, and where several blocks bring one, the last wins.
void Reveller::look(const JsonValue& inReply)
{
    const auto lookAt = [this](const JsonValue& inBlock) {
        if (inBlock["next"].IsList() && inBlock["next"].Count() > 0)
            ways = inBlock["next"].To<std::vector<int>>();
        if (inBlock.Contains("movement"))
            movement = inBlock["movement"].Int();
    };
    lookAt(inReply);
    for (const auto& [name, block] : inReply.Entries()) {
        if (block.IsObject())
            lookAt(block);
    }
}

// Compares how a formation attacks the enemy's with how it attacks its own kind, and takes the
// last one that does better so. It stays at 1 when none does, or when the enemy's is 0, that is
// unseen.
JsonValue Reveller::fight(const std::string& inPath, int inEnemyFormation)
{
    int formation = 1;
    for (int own = 1; own <= FORMATION_COUNT && inEnemyFormation != 0; ++own) {
        if (StanceOf(own, inEnemyFormation).attack > StanceOf(own, own).attack)
            formation = own;
    }
    now += A_BATTLE;
    return post(inPath, {{"formation_id", text(formation)}, {"party_no", "1"}});
}

}
