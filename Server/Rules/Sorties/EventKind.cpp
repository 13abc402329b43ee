/*
 * Finds the rules for an event's type and runs the steps that the kinds share around them. Each
 * kind enters itself in a map when it is constructed, and Of looks it up by the type in the
 * event's row. Conclude takes a fought battle through the kind's hooks in a fixed order, while the
 * functions at the end judge whether an open or resting sortie still belongs to the running event.
 */
#include "Server/Rules/Sorties/EventKind.h"

#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Records/Castle/HomeApi.h"
#include "Scripts/Records/Sorties/SallyEventReturnApi.h"
#include "Scripts/Records/Sorties/SallyEventSallyApi.h"
#include "Server/Battle/Fight.h"
#include "Server/Core/Form.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Collection.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Sorties/Battles.h"
#include "Server/Rules/Sorties/Encounters.h"
#include "Server/Rules/Sorties/Events.h"

namespace LocalServer {

namespace {

std::map<int, const EventKind*>& kindsByType()
{
    // Built at the first call, so a kind that is constructed during static initialization finds
    // the map ready, whatever the order of the files.
    static std::map<int, const EventKind*> s_kinds;
    return s_kinds;
}

}

// The map keeps the bare pointer, so a kind must live as long as anyone may ask for it. A second
// one of the same type would replace the first.
EventKind::EventKind(int inEventType) { kindsByType()[inEventType] = this; }

const EventKind& EventKind::Of(int inEventId)
{
    const auto kind = Find(kindsByType(), Tables::Get<EventMaster>({{&EventMaster::EventId, inEventId}}).Type);
    Require(kind, "that kind of event has no sorties");
    return **kind;
}

BattleRecord EventKind::Battle(Player& ioPlayer, const Encounter& inEncounter, int inFormationId) const
{
    return FightEncounter(ioPlayer, inEncounter, inFormationId);
}

bool EventKind::IsOver(Player& ioPlayer, const Sortie&, const BattleBattleApi& inReply) const
{
    return !IsWon(inReply) || inReply.finish->is_finish || MustGoHome(ioPlayer, inReply);
}

void EventKind::Settle(Player& ioPlayer, const Sortie& inSortie, HomeDiscardEventApi& outReply) const
{
    SallyEventReturnApi unseen;
    // Paid as on the map, with a reply that nobody reads. The items are listed afterwards, so that
    // they include the pay.
    Settle(ioPlayer, inSortie, unseen);
    outReply.item = ItemRecords(ioPlayer);
}

void EventKind::ShakeDice(Player&, int, SallyShakeDiceApi&) const { Require(false, "no dice are thrown here"); }

void EventKind::EndEnemyPhase(Player&) const { Require(false, "the enemies have no turn here"); }

void EventKind::Settle(Player&, const Sortie&, SallyEventInterruptApi&) const
{
    Require(false, "there are no checkpoints here");
}

Sortie& EventKind::SetOut(Player& ioPlayer, int inFieldId, int inPartyNo)
{
    EndSortie(ioPlayer);
    Sortie sortie {.kind = SortieKind::Event,
                   .episode_id = CurrentEvent(ioPlayer).event_id,
                   .field_id = inFieldId,
                   .party_no = inPartyNo,
                   .outlasts_login = true};
    const Form::Fields noFields;
    SallyEventSallyApi reply;
    Of(sortie.episode_id).Prepare(ioPlayer, Form(noFields), sortie, reply);
    return OpenSortie(ioPlayer, sortie);
}

void EventKind::Conclude(Player& ioPlayer, const Sortie& inSortie, BattleBattleApi& ioReply)
{
    const EventKind& kind = Of(inSortie.episode_id);
    if (kind.SitOutWhenBeaten()) {
        const BattleBattleApi::RResult::RPlayer& side = *ioReply.result->player;
        for (const auto& [order, slot] : side.party->slot) {
            // Whoever ranked up in this battle isn't noted as beaten, even if his slot says so.
            const bool hasRankedUp = Contains(side.evolution, slot.serial_id, &REvolution::serial_id);
            if (slot.status == BattleData::DEFEATED && !hasRankedUp)
                ioPlayer.Get<Sortie>().beaten.push_back(slot.serial_id);
        }
    }
    // The beaten are noted before this, and IsOver is asked after it, so it can judge by what the
    // kind has just changed.
    kind.AfterBattle(ioPlayer, inSortie, ioReply);
    WriteSecretarysHealth(SecretaryOf(ioPlayer), ioReply); // a settlement may have raised his levels
    if (kind.IsOver(ioPlayer, inSortie, ioReply))
        LeaveSortie(ioPlayer);
    if (kind.LetsFoxSayWhyHome() && (!IsWon(ioReply) || MustGoHome(ioPlayer, ioReply)))
        ioReply.info.push_back(FoxSays(TextInfoData::FoxSituation::BattleLoseResult, WhyHome(inSortie, ioReply)));
}

Sortie& GetEventSortie(Player& ioPlayer, int inEventType)
{
    Sortie& sortie = GetSortie(ioPlayer, SortieKind::Event);
    Require(Tables::Get<EventMaster>({{&EventMaster::EventId, sortie.episode_id}}).Type == inEventType,
            "another kind of event's sortie is open");
    return sortie;
}

bool IsEventOn(const Player& inPlayer, const Sortie& inSortie)
{
    const RunningEvent event = CurrentEvent(inPlayer);
    // The same id isn't enough: a sortie that ended at 500 is not part of a run that starts at
    // 900. Without an end the id alone decides.
    return inSortie.episode_id == event.event_id && (inSortie.ends_at == 0 || inSortie.ends_at >= event.starts_at);
}

bool IsFlight(const Player& inPlayer, const Sortie& inSortie)
{
    return inSortie.encounter && IsEventOn(inPlayer, inSortie);
}

void ReleaseRested(Player& ioPlayer)
{
    RestingSortie& resting = ioPlayer.Get<RestingSortie>();
    if (!resting.sortie || IsEventOn(ioPlayer, *resting.sortie))
        return;
    // The record is emptied last, because the steps before it still read the sortie and its party
    // from there.
    EventKind::Of(resting.sortie->episode_id).EndBreak(ioPlayer, *resting.sortie);
    FreeParty(ioPlayer, resting.sortie->party_no);
    BringSoldiersHome(ioPlayer);
    resting = {};
}

}
