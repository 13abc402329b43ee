/*
 * Answers the requests of an event's sortie and leaves what differs between events to the
 * EventKind found by the sortie's episode_id. Sortie holds the one under way, ClearedSortie one
 * that can be taken up again after an interruption, and RestingSortie one on a break. setOut opens
 * a new sortie or goes on with a resting one, resume describes a waiting one, and giveUp settles
 * it and empties its record. The additions to the login and home replies decide whether a waiting
 * sortie is kept, and describe the castle again if giving it up has changed it.
 */
#include "Scripts/Records/Account/LoginApi.h"
#include "Scripts/Records/Castle/HomeApi.h"
#include "Scripts/Records/Castle/HomeIndexApi.h"
#include "Scripts/Records/Sorties/SallyEventForwardApi.h"
#include "Scripts/Records/Sorties/SallyEventResumeApi.h"
#include "Scripts/Records/Sorties/SallyEventReturnApi.h"
#include "Server/Core/Route.h"
#include "Server/Rules/Collection.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Sorties/EventKind.h"
#include "Server/Rules/Sorties/EventOpening.h"
#include "Server/Rules/Sorties/Events.h"
#include "Server/Rules/Sorties/Passes.h"
#include "Server/Rules/Swords.h"

// The paths of an event's sortie. It waits for a player who was interrupted, as long as the event runs.
namespace LocalServer {

namespace {

// The open sortie goes before the cleared one. The cleared one is dereferenced on the strength of
// its flag alone, so is_interrupted may be true only while a sortie is there; addToLogin sets it
// that way. The result points into the player's record and mustn't be used once that record is
// emptied. Null means nothing waits.
Sortie* waitingSortie(Player& ioPlayer)
{
    if (Sortie& open = ioPlayer.Get<Sortie>(); open.kind == SortieKind::Event)
        return &open;
    ClearedSortie& cleared = ioPlayer.Get<ClearedSortie>();
    return cleared.is_interrupted ? &*cleared.sortie : nullptr;
}

// An open sortie of another kind is left alone, but the cleared one is dropped in either case.
void forgetSortie(Player& ioPlayer)
{
    if (ioPlayer.Get<Sortie>().kind == SortieKind::Event)
        EndSortie(ioPlayer);
    ioPlayer.Get<ClearedSortie>() = {};
}

// Also when the sortie has ended already.
template<class Reply>
Reply giveUp(Call& ioCall)
{
    Reply reply;
    // Settling comes before forgetting, because the pointer leads into the record that
    // forgetSortie empties. If nothing waits, the reply stays as it was made, so asking twice
    // doesn't settle twice.
    if (const Sortie* const sortie = waitingSortie(ioCall.player))
        EventKind::Of(sortie->episode_id).Settle(ioCall.player, *sortie, reply);
    forgetSortie(ioCall.player);
    return reply;
}

// One whose event has ended is given up: the game can't go back to it. A survey keeps its place, as after a break,
// which nobody takes before an enemy.
bool keepSortie(Call& ioCall)
{
    // True only if a sortie waits and its event still runs. With no sortie at all it still goes
    // through giveUp, which then merely empties the records. EndBreak needs the sortie and so
    // comes first, and is left out when an encounter is pending. The reply of giveUp is dropped
    // here, which is why the callers describe the castle themselves.
    Sortie* const sortie = waitingSortie(ioCall.player);
    if (sortie && IsEventOn(ioCall.player, *sortie))
        return true;
    if (sortie && !sortie->encounter)
        EventKind::Of(sortie->episode_id).EndBreak(ioCall.player, *sortie);
    giveUp<HomeDiscardEventApi>(ioCall);
    return false;
}

// The castle was described before its sortie was given up and brought home what it had won.
void describeAgain(const Player& inPlayer, auto& outCastle, Maybe<RCurrency>& outCurrency)
{
    const Profile& profile = inPlayer.Get<Profile>();
    outCastle.level = profile.level;
    outCastle.exp = profile.exp;
    outCastle.item = ItemRecords(inPlayer);
    outCurrency = CurrencyRecord(inPlayer);
}

void addToLogin(Call& ioCall, LoginStartApi& ioReply)
{
    ioReply.event_id = AnnounceEvent(ioCall.player);
    ClearedSortie& cleared = ioCall.player.Get<ClearedSortie>();
    // A cleared sortie that is still there at login counts as interrupted. This has to be set
    // before keepSortie, since waitingSortie passes over a cleared sortie without the flag.
    cleared.is_interrupted = cleared.sortie.has_value();
    if (keepSortie(ioCall))
        return;
    describeAgain(ioCall.player, ioReply, ioReply.currency);
    WriteSecretary(ioCall.player, ioReply);
}

void addToHome(Call& ioCall, HomeStartUpApi& ioReply)
{
    Player& player = ioCall.player;
    ioReply.event_id = AnnounceEvent(player);
    // Asked before keepSortie, which may discard the sortie. Only the two answers together tell
    // the cases apart: none waited, one is kept, or one was just given up. Only the last fills the
    // settled block.
    const bool hasSortie = waitingSortie(player);
    ioReply.is_resume = keepSortie(ioCall);
    if (!hasSortie || ioReply.is_resume)
        return;
    HomeStartUpApi::RSettled& settled = ioReply.settled.emplace();
    describeAgain(player, settled, ioReply.currency);
    settled.secretary = SwordRecord(player, GetSword(player, player.Get<Profile>().secretary));
}

// Only the first arrival after a login has a start-up; this is asked at each.
void arriveAtHome(Call& ioCall, HomeIndexApi&)
{
    BringSoldiersHome(ioCall.player);
    // A cleared sortie that wasn't marked as interrupted is dropped on arrival; a marked one stays
    // until it is resumed or given up.
    if (ClearedSortie& cleared = ioCall.player.Get<ClearedSortie>(); !cleared.is_interrupted)
        cleared = {};
}

void addToQuestTop(Call& ioCall, SallyApi& ioReply)
{
    if (const int eventId = EventWithTab(ioCall.player).event_id; eventId != 0)
        ioReply.event = EventKind::Of(eventId).Tab(ioCall.player, eventId);
}

// From the tab, which sends the same request for a party that is away.
SallyEventSallyApi goOn(Player& ioPlayer)
{
    // Taking the sortie out also empties the resting record, so the same break can't be ended
    // twice. The caller must have made sure that a sortie rests. The open sortie is ended before
    // this one takes its place; the other way round, EndSortie would end the one just brought
    // back.
    const Sortie sortie = *std::exchange(ioPlayer.Get<RestingSortie>(), {}).sortie;
    EndSortie(ioPlayer);
    ioPlayer.Get<Sortie>() = sortie;
    SallyEventSallyApi reply {.history = sortie.history};
    reply.select_event_layer_num = sortie.layer_id;
    reply.member_fatigue = FatigueOfMembers(ioPlayer, sortie.party_no);
    EventKind::Of(sortie.episode_id).GoOn(ioPlayer, sortie, reply);
    return reply;
}

SallyEventSallyApi setOut(Call& ioCall)
{
    Player& player = ioCall.player;
    // Only the party number is compared. If party 2 rests and party 2 is sent, it goes on from
    // where it was and the event and field in the form aren't read; party 3 would begin a new
    // sortie.
    if (const auto& resting = player.Get<RestingSortie>().sortie;
        resting && resting->party_no == ioCall.form.Int("party_no"))
        return goOn(player);
    Sortie sortie {.kind = SortieKind::Event,
                   .episode_id = ioCall.form.Int("event_id"),
                   .field_id = ioCall.form.Int("event_field_id"),
                   .party_no = ioCall.form.Int("party_no"),
                   .outlasts_login = true};
    // Checked before the old sorties are dropped, so that a request for an event that isn't
    // running costs the player nothing.
    RequireRunning(player, sortie.episode_id);
    player.Get<ClearedSortie>() = {};
    EndSortie(player); // of any kind: its party may be the one that is to go

    SallyEventSallyApi reply;
    const EventKind& kind = EventKind::Of(sortie.episode_id);
    // Prepare may still change the sortie, as with its background or its ogres, so it has to run
    // before OpenSortie takes it over. The layer is read from the opened sortie, not from the
    // local one.
    kind.Prepare(player, ioCall.form, sortie, reply);
    reply.select_event_layer_num = OpenSortie(player, sortie).layer_id;
    reply.member_fatigue = FatigueOfMembers(player, sortie.party_no);
    OfferOpening(player, sortie.episode_id, reply);
    if (!kind.IsSurvey()) // whose map takes any word of the fox for that of the first sortie
        FoxMindsFullHall(player, reply.info);
    return reply;
}

SallyEventForwardApi forward(Call& ioCall)
{
    SallyEventForwardApi reply;
    EventKind::Of(GetSortie(ioCall.player, SortieKind::Event).episode_id).Forward(ioCall.player, ioCall.form, reply);
    return reply;
}

SallyEventResumeApi resume(Call& ioCall)
{
    const Sortie* const sortie = waitingSortie(ioCall.player);
    Require(sortie != nullptr, "no sortie waits");
    SallyEventResumeApi reply {.event_id = sortie->episode_id,
                               .field_id = sortie->field_id,
                               .layer_num = sortie->layer_id,
                               .square_id = sortie->square_id,
                               .history = sortie->history,
                               .is_encount = sortie->encounter.has_value(),
                               .scout = sortie->scout,
                               .current_party = sortie->party_no};
    WriteArmy(ioCall.player, reply);
    // WriteArmy has to fill the parties first. A slot without a sword is not marked, as its
    // serial_id is tested before it is read.
    for (auto& [place, slot] : reply.party[sortie->party_no].slot)
        slot.deadly_flg = slot.serial_id && Contains(sortie->beaten, *slot.serial_id);
    EventKind::Of(sortie->episode_id).Resume(ioCall.player, *sortie, reply);
    // From here on waitingSortie no longer finds the cleared sortie, so a second resume is refused
    // unless one is open, and the next arrival at home drops it.
    ioCall.player.Get<ClearedSortie>().is_interrupted = false;
    return reply;
}

SallyShakeDiceApi shakeDice(Call& ioCall)
{
    const Sortie& sortie = GetSortie(ioCall.player, SortieKind::Event);
    Require(!sortie.encounter, "a battle waits");
    SallyShakeDiceApi reply;
    EventKind::Of(sortie.episode_id).ShakeDice(ioCall.player, ioCall.form.Int("item_id"), reply);
    return reply;
}

void endEnemyPhase(Call& ioCall)
{
    EventKind::Of(GetSortie(ioCall.player, SortieKind::Event).episode_id).EndEnemyPhase(ioCall.player);
}

void takeBreak(Call& ioCall)
{
    Player& player = ioCall.player;
    Sortie& sortie = GetSortie(player, SortieKind::Event);
    Require(!sortie.encounter, "a battle waits");
    Require(EventKind::Of(sortie.episode_id).IsSurvey(), "the party can't rest here");
    // Both checks come before this line, as the exchange leaves an empty Sortie behind and the
    // reference then shows that empty one. goOn does the reverse.
    player.Get<RestingSortie>() = {std::exchange(sortie, {})};
}

SallyRecoverCostApi buyPasses(Call& ioCall) { return BuyPasses(ioCall.player, ioCall.form.Int("num")); }

// The end of the current event is written into the sortie itself, so the sortie carries that time
// along.
void noteEnd(Player& ioPlayer, Sortie& ioSortie) { ioSortie.ends_at = CurrentEvent(ioPlayer).ends_at; }

// The rest is the event's own: EventKind::Prepare and AfterBattle.
const SortieRules RULES {SortieKind::Event, noteEnd, [](Player&, const Encounter&, EncounterEnd&) { }};
const ReplyAddition AT_LOGIN {addToLogin, ReplyAddition::Rank::First};
const ReplyAddition AT_HOME {addToHome, ReplyAddition::Rank::First};
const ReplyAddition AT_EACH_ARRIVAL {arriveAtHome};
const ReplyAddition QUEST_TOP {addToQuestTop};

// Returning, interrupting and discarding all run giveUp and differ only in the type of the reply.
const Route ROUTES[] {
    {"/sally/eventsally", setOut},
    {"/sally/eventforward", forward},
    {"/sally/eventresume", resume},
    {"/sally/eventreturn", giveUp<SallyEventReturnApi>},
    {"/sally/eventinterrupt", giveUp<SallyEventInterruptApi>},
    {"/sally/eventbreak", takeBreak},
    {"/sally/shakedice", shakeDice},
    {"/sally/enemyphaseend", endEnemyPhase},
    {"/sally/recovercost", buyPasses},
    {"/home/discardevent", giveUp<HomeDiscardEventApi>},
};

}

}
