#pragma once

#include "Scripts/Records/Sorties/SallyApi.h"
#include "Server/Rules/Sorties/Sorties.h"

namespace Morvek {
struct HomeDiscardEventApi;
struct SallyEventForwardApi;
struct SallyEventInterruptApi;
struct SallyEventResumeApi;
struct SallyEventReturnApi;
struct SallyEventSallyApi;
struct SallyShakeDiceApi;
}

namespace LocalServer {

class Form;
struct BattleRecord;

// All that differs between the types of event. Each has one of these, in a file of its own; Features/Events/Sortie.cpp
// has their paths, and the calendar in Events.cpp their days. The episode_id of an event's sortie is the event's id.
class EventKind {
public:
    explicit EventKind(int inEventType);
    virtual ~EventKind() = default;
    static const EventKind& Of(int inEventId);

    // A story that is told once at home, between two texts of the fox. The raid's fox has words of his own:
    // Features/Home/Story.cpp.
    struct Opening {
        std::string fox_before;
        int scene_id = 0;
        std::string fox_after;
    };

    virtual Opening OpeningAtHome() const = 0;
    virtual SallyApi::REvent Tab(Player& ioPlayer, int inEventId) const = 0;
    // Refuses what isn't open, pays, and gives the sortie its board and enemies.
    virtual void Prepare(Player& ioPlayer, const Form& inForm, Sortie& ioSortie,
                         SallyEventSallyApi& outReply) const = 0;
    // The form has the direction, where the player chooses the way.
    virtual void Forward(Player& ioPlayer, const Form& inForm, SallyEventForwardApi& outReply) const = 0;
    // The battle with the enemy whom the party has met.
    virtual BattleRecord Battle(Player& ioPlayer, const Encounter& inEncounter, int inFormationId) const;
    // Won or lost. The given sortie is as it was before the battle.
    virtual void AfterBattle(Player& ioPlayer, const Sortie& inSortie, BattleBattleApi& ioReply) const = 0;
    // In the events that cost passes, swords that were beaten sit out the following battles.
    virtual bool SitOutWhenBeaten() const { return false; }
    // Asked after both. Usually: a defeat, the last square, and wounds that send the party home.
    virtual bool IsOver(Player& ioPlayer, const Sortie& inSortie, const BattleBattleApi& inReply) const;
    // Why a beaten party, or one with a badly hurt leader, goes home. Usually the event's result tells it.
    virtual bool LetsFoxSayWhyHome() const { return false; }
    virtual void Resume(Player& ioPlayer, const Sortie& inSortie, SallyEventResumeApi& ioReply) const = 0;
    // Pays what a sortie has gathered, before it is given up on the map or at home. There most kinds only show it among
    // the items.
    virtual void Settle(Player& ioPlayer, const Sortie& inSortie, SallyEventReturnApi& outReply) const { }
    virtual void Settle(Player& ioPlayer, const Sortie& inSortie, HomeDiscardEventApi& outReply) const;

    // ---- What only the surveys have. The other kinds refuse.
    virtual void ShakeDice(Player& ioPlayer, int inItemId, SallyShakeDiceApi& outReply) const;
    virtual void EndEnemyPhase(Player& ioPlayer) const;
    // The party goes home from a checkpoint: what it has reached stays.
    virtual void Settle(Player& ioPlayer, const Sortie& inSortie, SallyEventInterruptApi& outReply) const;
    // Only a survey's party may take a break: it stays away, and others may set out, until it goes on from the event's
    // tab.
    virtual bool IsSurvey() const { return false; }
    virtual void GoOn(Player& ioPlayer, const Sortie& inSortie, SallyEventSallyApi& outReply) const { }
    // The event has ended meanwhile. When it is held again, the next party begins where this one rests.
    virtual void EndBreak(Player& ioPlayer, Sortie& ioResting) const { }

    // For prepared players: that party has just set out to a field of the running event.
    static Sortie& SetOut(Player& ioPlayer, int inFieldId, int inPartyNo = 1);
    // The last step of an event's battle, with the two that every kind has.
    static void Conclude(Player& ioPlayer, const Sortie& inSortie, BattleBattleApi& ioReply);
};

// For the paths of one kind: refuses unless a sortie of that type of event is open.
Sortie& GetEventSortie(Player& ioPlayer, int inEventType);

// Whether the sortie's event still runs. One that is held again since is another.
bool IsEventOn(const Player& inPlayer, const Sortie& inSortie);
// Whoever gives up at home before an enemy is beaten, or closing the game would undo each risk. When the event has
// ended, nobody asks him.
bool IsFlight(const Player& inPlayer, const Sortie& inSortie);

// Of a party that takes a break, as long as its event runs.
struct RestingSortie {
    Maybe<Sortie> sortie;

    RECORD(RestingSortie, sortie)
};

// A party whose event has ended during its break is home again. Called before each answer, so that none tells of it as
// still away.
void ReleaseRested(Player& ioPlayer);

// A sortie that was won, while the player decides whether to begin another. The game tells nobody when it goes home
// from there, so it is forgotten at home, unless a login has come between.
struct ClearedSortie {
    Maybe<Sortie> sortie;
    bool is_interrupted = false;

    RECORD(ClearedSortie, sortie, is_interrupted)
};

}
