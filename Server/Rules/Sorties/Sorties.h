#pragma once

#include "Scripts/Records/Sorties/BattleBattleApi.h"
#include "Scripts/Records/Sorties/SallyForwardApi.h"
#include "Scripts/Records/TextInfoData.h"
#include "Server/Core/Player.h"
#include "Server/Rules/Sorties/BoardPlan.h"

// The one sortie that a player can have open: its party walks a board, and stops at each enemy until it has fought.
//     OpenSortie, StepForward ..., PendingEncounter, EndEncounter, StepForward ..., EndSortie
namespace LocalServer {

class Form;

constexpr int DIE_FACES = 6;

// Saved by number: new ones go to the end.
enum class SortieKind { None, Normal, Event, ParallelPast };

// The enemy that a party stands before: all that it is follows from this.
struct Encounter {
    SortieKind kind = SortieKind::None;
    int episode_id = 0, field_id = 0, layer_id = 0, square_id = 0;
    int difficulty = 0; // from 1 on the first map to 32 on the last of the eras
    bool is_boss = false;
    bool is_powerful = false;
    bool has_ogres = false;
    int leader_id = 0;    // the enemy who leads them; 0: as the difficulty has it
    int formation_id = 0; // known to the party; 0 is drawn by lot
    uint64_t seed = 0;
    int image_id = 0; // of the background: 1 to 8 is that of an era
    // The conditions of the map, as BoardPlan has them.
    int time = 0, weather = 0, horse = 0;
    std::vector<int> location;

    RECORD(Encounter, kind, episode_id, field_id, layer_id, square_id, difficulty, is_boss, is_powerful, has_ogres,
           leader_id, formation_id, seed, image_id, time, weather, horse, location)
};

struct Sortie {
    // What the player has chosen.
    SortieKind kind = SortieKind::None; // none is open
    int episode_id = 0, field_id = 0;
    int party_no = 0;
    int exp_rate = 100; // in percent, of all its battles

    // What its kind makes of that.
    int layer_id = 1;
    std::string board; // empty: its parties fight where they stand
    int difficulty = 1;
    int image_id = 1;
    int fatigue = 0;                // what it costs each member
    int powerful_percent = 0;       // how many of its enemies are the strong one
    int enemy_formation_id = 0;     // of all its enemies; 0 is drawn by lot
    bool has_ogres = false;         // they lead its enemies, and beans are thrown at them
    std::vector<RItemAmount> finds; // for the board's find squares, in turn
    bool outlasts_login = false;
    Seconds ends_at = 0;       // of an event; 0 in a sortie that is older than this note
    std::vector<int> relieved; // parties that have handed over to the present one
    std::vector<int> beaten;   // serial ids of those who sit out its battles, until they are healed

    // How far it has come.
    int square_id = 1;
    std::vector<int> history; // without the start
    Maybe<Encounter> encounter;
    Maybe<ControllerSally::RScout> scout; // what the party has seen of that
    int newcomer = 0;                     // the serial id of a guest who has come for this battle
    bool has_lost_anyone = false;         // somebody has broken: the fox neither cheers nor gives advice any more

    RECORD(Sortie, kind, episode_id, field_id, party_no, exp_rate, layer_id, board, difficulty, image_id, fatigue,
           powerful_percent, enemy_formation_id, has_ogres, finds, outlasts_login, ends_at, relieved, beaten, square_id,
           history, encounter, scout, newcomer, has_lost_anyone)
};

// The map's share of a battle's reply.
struct EncounterEnd {
    BattleBattleApi::RFinish finish;
    std::vector<RInfoForSituation> info;
    std::vector<RItemAmount> drops; // granted already
};

// What differs between the kinds. Each has one of these, in the file of its paths.
class SortieRules {
public:
    using Prepare = void (*)(Player&, Sortie& ioSortie); // refuses a map that isn't open
    using Win = void (*)(Player&, const Encounter&, EncounterEnd& outEnd);

    SortieRules(SortieKind inKind, Prepare inPrepare, Win inWin);
};

// Takes the first five fields of the sortie. One that is still open ends; a party that isn't ready is refused.
//     OpenSortie(player, {.kind = SortieKind::Normal, .episode_id = 1, .field_id = 2, .party_no = 1});
Sortie& OpenSortie(Player& ioPlayer, Sortie inChosen);
Sortie& GetSortie(Player& ioPlayer, SortieKind inKind); // refuses unless one of that kind is open
void EndSortie(Player& ioPlayer);                       // its parties are home
void LeaveSortie(Player& ioPlayer);                     // they could go home, and may set out again at once
void FreeParty(Player& ioPlayer, int inPartyNo);
// Units that nobody has with him on the road are whole again, also those of warriors who have broken there. Whichever
// has lost its last soldier is gone.
void BringSoldiersHome(Player& ioPlayer);

// One step, with the die, what is found and the enemy. Refuses while a battle waits. A last square without an enemy
// ends the sortie. A transfer goes to its square, wherever the roads lead.
void StepForward(Player& ioPlayer, SortieKind inKind, AbstractSallyForwardApi& outReply, int inTransferSquareId = 0);

// Refuses when no battle waits. The party that fights it is Get<Sortie>().party_no.
Encounter PendingEncounter(const Player& inPlayer);
// After the battle. The sortie ends on a last square, with a defeat, and when wounds send the party home: the leader's
// or the secretary's, for which the game asks nothing more. That of an event goes on until EventKind has decided.
// Whenever it ends before the last square, the fox says why.
EncounterEnd EndEncounter(Player& ioPlayer, bool inIsWon, bool inIsLeaderDown, const char* inWhyHome = "swr_defeat");

// ---- For events whose parties don't just follow the road.
const BoardPlan::Square& SquareOf(const Sortie& inSortie);
// The square that the player has chosen, which must be one of these.
int ChosenSquare(const Form& inForm, const std::vector<int>& inNext);
// An enemy stands before the party: on its square, or because he has come there.
ControllerSally::RScout MeetEnemy(Player& ioPlayer, Sortie& ioSortie, bool inIsBoss, int inLeaderId = 0);

// For the kinds. A map's Item column without its swords, in amounts that grow with the difficulty.
std::vector<RItemAmount> FindsOf(std::string_view inItemColumn, int inDifficulty);
// A text of FieldFoxTextMaster, or of the event's own table.
RInfoForSituation FoxSays(TextInfoData::FoxSituation inSituation, std::string inFileName);
// The same once for each event, into a reply.
void FoxSaysOnce(Player& ioPlayer, int inEventId, TextInfoData::FoxSituation inSituation, std::string inFileName,
                 std::vector<RInfoForSituation>& outInfo);
// As a party sets out, once each time that the hall has filled up: nobody new can come home with it.
void FoxMindsFullHall(Player& ioPlayer, std::vector<RInfoForSituation>& ioInfo);

}
