/*
 * Plays one random sortie after another and checks the server's replies on the way. ramble() may
 * pass through home, sets out, and lets wander() take turns until no sortie is left. The choices
 * come from one generator seeded in foundCastle(). isGranted() tries a request that may be refused
 * and hands the reply to look(), while ways and movement hold what he knows of the board. send()
 * checks the replies that succeed and adds up battle experience in m_earned, which ramble()
 * compares with the profile at the end.
 */
#include "Tests/Server/Week/Rambler.h"

#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/ConsumableMasterTable.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Server/Battle/Formations.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Sorties/Enemies.h"
#include "Server/Rules/Sorties/EventKind.h"
#include "Server/Rules/Sorties/Events.h"
#include "Server/Rules/Sorties/Sorties.h"
#include "Server/Rules/Sorties/Surveys.h"
#include "Tests/Server/Week/Choices.h"
#include "Tests/Server/Week/SoundReplies.h"

namespace LocalServer {

namespace {

constexpr int LONGEST_WAY = 1000; // in requests
constexpr int PROVISIONS = 22, PLUM = 39;
// The number is the count of stages; the castle is founded at one from 1 up to it.
constexpr std::pair<const char*, int> SURVEYS[] {
    {"FortSurvey", 5}, {"TideSurvey", 5}, {"MineSurvey", 3}, {"CastleSurvey", 4}, {"PalaceSurvey", 2}};

struct Paths {
    const char *forward, *home, *resume, *discard;
};
// The position must match the value of SortieKind. An ordinary sortie has no path to resume or
// discard, so restart() asks for those of the other two kinds only.
constexpr Paths PATHS[] {
    {}, // by SortieKind
    {"/sally/forward", "/sally/homereturn"},
    {"/sally/eventforward", "/sally/eventreturn", "/sally/eventresume", "/home/discardevent"},
    {"/sally/parallelpastforward", "/sally/parallelpastreturn", "/sally/parallelpastresume",
     "/home/discardparallelpast"},
};
const Paths& pathsOf(SortieKind inKind) { return PATHS[size_t(inKind)]; }

}

// Some surveys are under way, so that he sees their last stages as often as the first.
void Rambler::foundCastle(uint64_t inSeed)
{
    // With the player's luck set from the same seed below, a run can be repeated from its number.
    chance.seed(unsigned(inSeed) + 1);
    std::string surveys;
    for (const auto& [survey, stages] : SURVEYS)
        surveys += Format("set {} {{\"stage\": {}}}\n", survey, 1 + lot(stages));
    begin("veteran", surveys);
    edit([inSeed](Player& player) { player.Luck().state = inSeed; });
    // The veteran starts with experience of his own, so the sum has to begin there.
    m_earned = copyOfPlayer().Get<Profile>().exp;
}

JsonValue Rambler::send(const std::string& inPath, Request::Values inFields)
{
    // Taken before the request, since ExpectKept() compares what he had with what he has
    // afterwards.
    const Inventory before = copyOfPlayer().Get<Inventory>();
    const JsonValue reply = ServerTest::send(inPath, inFields);
    // A refusal goes back unchecked; whether it is a failure is up to the caller.
    if (reply["status"].Int() != 0)
        return reply;
    SCOPED_TRACE(inPath);
    ExpectSound(reply, copyOfPlayer());
    ExpectKept(before, inFields, reply, copyOfPlayer());
    if (inPath.starts_with("/battle/"))
        m_earned += reply["result"]["player"]["get_exp"].Int();
    return reply;
}

bool Rambler::isGranted(const Wish& inWish)
{
    const JsonValue reply = send(inWish.path, inWish.fields);
    look(reply);
    if (reply["research"]["sneak"]["reload_flg"].To<bool>())
        look(post(pathsOf(SortieKind::Event).resume)); // the game loads the map anew
    return reply["status"].Int() == 0;
}

bool Rambler::isAnyGranted(std::vector<Wish> inWishes)
{
    // Shuffled first, and any_of stops at the first success, so one wish at most is granted and
    // none is favoured.
    std::ranges::shuffle(inWishes, chance);
    return std::ranges::any_of(inWishes, [this](const Wish& wish) { return isGranted(wish); });
}

void Rambler::ramble()
{
    Player player = copyOfPlayer();
    // One time in four he skips home, but not with fewer than two members, since only arrive()
    // brings the party back to strength.
    if (lot(4) != 0 || MembersOf(player, 1).size() < 2) // else straight on from the map
        arrive();
    m_visits.clear();
    ways.clear();
    movement.reset();
    setOut();
    wander();
    EXPECT_EQ(copyOfPlayer().Get<Profile>().exp, m_earned) << "what battles have promised";
}

void Rambler::arrive()
{
    if (lot(3) == 0)
        restart();
    listen();
    muster();
}

// Whoever is at home, whole and rested, with full pockets. Recruits stand in for those who broke.
void Rambler::muster()
{
    // Changes the player directly instead of by requests, so neither stocks nor wounds can bring
    // the ramble to a halt.
    edit([this](Player& player) {
        for (const ConsumableMaster& item : Tables::All<ConsumableMaster>())
            player.Get<Inventory>().items[item.ConsumableId] = std::min(item.LimitNum, 50);
        player.Get<Inventory>().money = 100000;
        player.Get<Inventory>().lanterns = 3;
        Party& party = GetParty(player, 1);
        // A party that is still out keeps its members and wounds; only its pockets are filled.
        if (party.is_on_sortie)
            return;
        for (const int swordId : DroppableSwords(player.Now(), 1, EnemyRank::Boss)) {
            if (!HasSword(player, swordId))
                AddSword(player, swordId);
        }
        std::vector<int> free = Ranking(player);
        std::erase_if(free, [&](int serialId) {
            return !IsAtHome(player, GetSword(player, serialId)) || PartyOf(player, serialId) > 1;
        });
        if (lot(2) == 0) // else his best
            std::ranges::shuffle(free, chance);
        // Too few swords leave places with 0. The healing comes after the members are set, so that
        // it reaches the new ones.
        free.resize(Party::SIZE);
        party.members = free;
        for (Sword* const member : MembersOf(player, 1)) {
            Heal(player, *member);
            SetFatigue(player, *member, RESTED);
        }
    });
}

void Rambler::setOut()
{
    const JsonValue top = post("/sally");
    const bool isResting = copyOfPlayer().Get<RestingSortie>().sortie.has_value();
    // A waiting sortie or a new event is always taken up when there is an event; otherwise he
    // joins it seven times in eight.
    if (top["event"].IsObject() && (isResting || isEventNew() || lot(8) != 0))
        return joinEvent(top["event"]);
    const bool isParallel = lot(2) == 0;
    const auto& maps = (isParallel ? top["parallel_past"]["episode"] : top["episode"]).Elements();
    const JsonValue& map = maps[size_t(lot(int(maps.size())))];
    const Request::Values fields {{"episode_id", map["episode_id"].ToText()},
                                  {"field_id", map["field_id"].ToText()},
                                  {"party_no", "1"},
                                  {"item_id", "0"}};
    post(isParallel ? "/sally/parallelpastsally" : "/sally/sally", fields);
    post(isParallel ? "/sally/parallelpaststartup" : "/sally/startup");
}

void Rambler::joinEvent(const JsonValue& inTab)
{
    Player player = copyOfPlayer();
    const int eventId = CurrentEvent(player).event_id;
    // Musters again until there is room for the guest. It can succeed because muster() draws at
    // random half of the time. A party on a sortie isn't touched.
    while (!GetParty(player, 1).is_on_sortie && !makeRoomForGuest(inTab["restrict_sword"])) // it may be resting
        muster();
    if (inTab.Contains("cost") && inTab["cost"]["rest"].Int() == 0)
        post("/sally/recovercost", {{"num", "6"}});

    std::vector<std::pair<int, int>> places; // fields with their layers
    for (const auto& [field, state] : inTab["field"].Entries()) {
        const int fieldId = ParseInt(field).value_or(0);
        if (fieldId > inTab["now_field"].Int())
            continue;
        const JsonValue& layers = inTab["select_layer"][field];
        const int last = inTab.Contains("raid") ? 3 : std::max(layers["select_max"].Int(), 1);
        // Entered twice, once with a random layer and once with the last, to favour the deep ones:
        // of three layers the last comes up with 1/2 + 1/6, two times in three for that field.
        places.emplace_back(fieldId, 1 + lot(last));
        places.emplace_back(fieldId, last);
    }
    if (const int special = inTab["allout"]["mode_change_field"]["1"]["ran_field_id"].Int())
        places.emplace_back(special, 1);
    const int bonusGauge = JsonValue::Parse(SettingsText(eventId))["bonus_stage"]["gauge_max"].Int();
    // A full gauge replaces all the other choices with field 1, layer 2. An event without such a
    // gauge reads as 0 and is left out.
    if (bonusGauge > 0 && inTab["allout"]["gauge"].Int() >= bonusGauge)
        places.assign(1, {1, 2});
    const auto [field, layer] = places[size_t(lot(int(places.size())))];

    const std::vector<RItemAmount> items =
        ReadRewards(Tables::Get<EventMaster>({{&EventMaster::EventId, eventId}}).Item);
    const bool usesItem = !items.empty() && lot(3) == 0;
    ++festivals[eventId].sorties;
    Reveller::setOut(eventId, field, layer, usesItem ? text(items[size_t(lot(int(items.size())))].item_id) : "");
}

void Rambler::wander()
{
    for (int steps = 0;; ++steps) {
        const Sortie sortie = copyOfPlayer().Get<Sortie>();
        // With neither a board nor an enemy there is nowhere to go on to, so leaving is the only
        // step.
        const bool hasHeldGround = sortie.board.empty() && !sortie.encounter;
        if (sortie.kind == SortieKind::None)
            return;
        // Ends the test instead of letting it run forever if the sortie never closes.
        ASSERT_LT(steps, LONGEST_WAY) << "the way has no end";
        if (hasHeldGround || lot(30) == 0)
            leave(sortie);
        else if (lot(10) == 0)
            dally();
        else
            ASSERT_TRUE(goOn(sortie)) << sortie.board << " leads nowhere from square " << sortie.square_id;
    }
}

bool Rambler::goOn(const Sortie& inSortie)
{
    if (inSortie.encounter) {
        now += MINUTE;
        const Request::Values fields {{"formation_id", text(1 + lot(FORMATION_COUNT))},
                                      {"party_no", text(inSortie.party_no)}};
        // Both kinds of battle are tried in random order, and the one that doesn't fit the
        // encounter is simply refused.
        return isAnyGranted({{"/battle/battle", fields}, {"/battle/alloutbattle", fields}});
    }
    // Usually to where he hasn't been yet, so that he comes far.
    std::ranges::shuffle(ways, chance);
    // The shuffle above decides between squares visited equally often, as a stable sort keeps
    // their order. One time in five the visits don't count at all.
    if (lot(5) != 0)
        std::ranges::stable_sort(ways, {}, [&](int way) { return m_visits[{inSortie.layer_id, way}]; });
    // Without movement left he mostly goes straight to the other wishes. Now and then he tries to
    // walk all the same, to see it handled. An unset movement doesn't count as 0.
    const bool isTired = movement == 0 && lot(5) != 0;
    // When no ways are known, direction 0 asks to go on without a choice.
    for (const int way : isTired ? std::vector<int>() : ways.empty() ? std::vector {0} : ways) {
        if (!isGranted({pathsOf(inSortie.kind).forward,
                        {{"direction", text(way)}, {"use_item_id", text(SurveyItem::FERRY_TICKET)}}}))
            continue;
        ++m_visits[{inSortie.layer_id, way}];
        return true;
    }
    // What may help when no way is open: dice, cards, the end of the enemy's phase, a choice of
    // sword or more movement. If all are refused, wander() fails the test.
    return isAnyGranted({{"/sally/shakedice", {{"item_id", "0"}}},
                         {"/sally/shakedice", {{"item_id", text(SurveyItem::EXTRA_DIE)}}},
                         {"/sally/koikoi", {{"type", text(1 + lot(2))}}},
                         {"/sally/enemyphaseend", {}},
                         {"/sally/choosesword", {{"sword_id", lot(2) == 0 ? "29" : "41"}}},
                         {"/sally/recoverymovement", {{"item_id", text(PLUM)}}}});
}

// Something that leads nowhere.
void Rambler::dally()
{
    // One time in twenty he is away for 0 to 19 hours, so that timed things can run out in the
    // middle of a sortie.
    if (lot(20) == 0)
        now += lot(20) * HOUR;
    const std::string item = text(ItemData::ID_PARTY_RESURRECTION);
    isAnyGranted({{"/supply/repair", {{"party_no", "1"}, {"consumable_id", text(PROVISIONS)}}},
                  {"/supply/repair", {{"party_no", "1"}, {"consumable_id", text(SurveyItem::SALVE)}}},
                  {"/party/change_battle_party", {{"party_no", text(1 + lot(3))}, {"item_id", item}}},
                  {"/sally/recovercost", {{"num", "1"}}}});
}

void Rambler::leave(const Sortie& inSortie)
{
    switch (lot(4)) {
    case 0:
        return restart();
    case 1:
        // If neither is granted he goes home by the path of the sortie's kind, as in the two
        // remaining cases.
        if (isAnyGranted({{"/sally/eventinterrupt", {}}, {"/sally/eventbreak", {}}}))
            return;
        [[fallthrough]];
    default:
        post(pathsOf(inSortie.kind).home);
    }
}

// A sortie that waits is given up, or goes on as he left it.
void Rambler::restart()
{
    // The ways are compared as a set, because goOn() shuffles them and their order means nothing.
    const auto state = [this] { return std::pair(movement, std::set(ways.begin(), ways.end())); };
    logIn();
    const JsonValue home = post("/home/startup");
    for (const auto& [offer, kind] :
         {std::pair("is_resume", SortieKind::Event), {"is_parallel_past_resume", SortieKind::ParallelPast}}) {
        const auto left = state();
        if (!home[offer].To<bool>())
            continue;
        // Three times in four he resumes. The check after it demands that the reply shows the same
        // ways and movement as before he logged in again.
        look(post(lot(4) != 0 ? pathsOf(kind).resume : pathsOf(kind).discard));
        EXPECT_EQ(state(), left);
    }
}

}
