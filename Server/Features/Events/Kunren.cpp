/*
 * Sends the first party to hold one of four grounds, while the siege itself is left to TenTurns.
 * Prepare sets the ground's background and time, AfterBattle counts a victory, and blockOf tells
 * the base class where its part of a reply belongs. MockSiege remembers the highest ground held,
 * which the tab and the next preparation are given.
 */
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/Records/Sorties/SallyEventResumeApi.h"
#include "Scripts/Records/Sorties/SallyEventSallyApi.h"
#include "Server/Battle/Fight.h"
#include "Server/Core/Form.h"
#include "Server/Rules/Guides.h"
#include "Server/Rules/Sorties/EventFields.h"
#include "Server/Rules/Sorties/Events.h"
#include "Server/Rules/Sorties/Passes.h"
#include "Server/Rules/Sorties/TenTurns.h"
#include "Server/Rules/Tallies.h"

// The mock siege: on four grounds the castle learns what the raid will ask of it. Who has held one goes on to the
// next.
namespace LocalServer {

namespace {

constexpr int OPENING_SCENE_ID = 11501;

// By field, as the game tells of them: at night long blades are hindered.
struct Place {
    int background, time;
};
// Looked up by field_id - 1, so the order is that of the fields: field 2 gets background 32 and
// time 2.
constexpr std::array<Place, 4> PLACES {{{31, 1}, {32, 2}, {33, 3}, {34, 4}}};

struct MockSiege {
    Seconds ends_at = 0;
    int held = 0; // fields

    RECORD(MockSiege, ends_at, held)
};

class Kunren final : public TenTurns {
public:
    Kunren() : TenTurns(EventConst::KUNREN_TYPE) { }

    Opening OpeningAtHome() const override { return {"home_siege_1", OPENING_SCENE_ID, "home_siege_2"}; }

    SallyApi::REvent Tab(Player& ioPlayer, int inEventId) const override
    {
        SallyApi::REvent tab {.cost = PassRecord(ioPlayer)};
        ShowFields(inEventId, ProgressOfThisRun<MockSiege>(ioPlayer).held, tab);
        WelcomeToTab(ioPlayer, inEventId, {"siege_1", "siege_2", "siege_3"}, tab);
        RInfoForGuide help {.situation = int(TextInfoData::FoxGuideSituation::DefensiveBattleSupport),
                            .file_name = {"siege_help"},
                            .guide_flg = 1};
        // The entry is built first because HasSeenEventInfo is asked about it, and it is moved
        // away only afterwards.
        if (CanAnyHelp(ioPlayer) && !HasSeenEventInfo(ioPlayer, inEventId, help))
            tab.info.push_back(std::move(help));
        return tab;
    }

    void Prepare(Player& ioPlayer, const Form& inForm, Sortie& ioSortie, SallyEventSallyApi& outReply) const override
    {
        Require(ioSortie.party_no == PARTY, "only the first party stands there");
        PrepareField(ioPlayer, ioSortie, ProgressOfThisRun<MockSiege>(ioPlayer).held);
        // Stays behind PrepareField, or a board set there would remain.
        ioSortie.board.clear();
        const Place& place = PLACES.at(size_t(ioSortie.field_id - 1));
        ioSortie.image_id = place.background;
        outReply.kunren = SetOut(ioPlayer, inForm.DistinctInts("item_id"), ioSortie, outReply.sally_item);
        // Written into the encounter, which has to exist by then, so this stays behind SetOut.
        ioSortie.encounter->time = place.time;
    }

    void AfterBattle(Player& ioPlayer, const Sortie& inSortie, BattleBattleApi& ioReply) const override
    {
        TenTurns::AfterBattle(ioPlayer, inSortie, ioReply);
        // A defeat brings no tally and no progress; the base class has dealt with it already.
        if (!IsWon(ioReply))
            return;
        AddTally(ioPlayer, Tally::PostsHeld);
        int& held = ioPlayer.Get<MockSiege>().held; // the event may have ended meanwhile
        // Holding an easier ground again takes nothing back: with 3 held, a victory on 1 leaves 3.
        held = std::max(held, inSortie.field_id);
    }

private:
    Maybe<ControllerKunren::RSallyKunren>& blockOf(SallyEventResumeApi& ioReply) const override
    {
        return ioReply.kunren;
    }
    Maybe<Block>& blockOf(SallyEventReturnApi& ioReply) const override { return ioReply.kunren; }
};

const Kunren KUNREN;

}

}
