/*
 * Plays a survey in stages, each on a board of its own, with gates, keys and lanterns that decide
 * where a party may go. A finished square enters the journey's done list, and categoryOf then
 * gives it another meaning, on which walking, describing and battles depend. Step walks or leads
 * on to the next board, and FinishBattle settles with the last boss or records a win.
 * CastleJourney is one party's state and is begun anew on each board, while CastleSurvey keeps
 * what outlasts it, such as the stage reached.
 */
#include "Scripts/MasterData/EventConst.h"
#include "Server/Battle/Fight.h"
#include "Server/Core/Form.h"
#include "Server/Rules/Sorties/SurveyEvent.h"
#include "Server/Rules/Stories.h"

// The survey of a locked castle. The squares of its middle ward open gate by gate. Four towers there have a key each,
// and with all of them the gatekeeper comes out. Behind him is a dark passage, through which lanterns burn down.
namespace LocalServer {

namespace {

using Fox = TextInfoData::FoxSituation;
using Tile = BattleData;

// The order counts: the way on is found by adding 1 to the stage.
enum Stage { OuterWard = 1, MiddleWard, DarkPassage, InnerWard };

constexpr int ALL_KEYS = 4, MOST_LANTERNS = 2;
constexpr int LANTERN_STEPS = 5; // until one has burnt down
constexpr int GUIDE = 89;        // he calls from inside, where he is locked up until the first full survey

constexpr int HOME_SCENE = 11101, PASSAGE_SCENE = 11103, END_SCENES[] {11104}, LAST_SCENE = 11105;

// One party on its way.
struct CastleJourney {
    int stage = OuterWard;
    int movement = 0;
    std::vector<int> done;
    bool is_from_checkpoint = false;
    int exp_rate = 100;
    int opened = 0; // how many of the gates' parts; 0: the board has none
    int keys = 0;
    int lanterns = 0;
    // Runs from 0 to LANTERN_STEPS - 1, then starts over.
    int burnt = 0;                            // steps by the light of the present lantern
    OrderedMap<int, std::vector<int>> walked; // on the present board, from square to square
    bool is_captain_beaten = false;           // the one in the passage

    RECORD(CastleJourney, stage, movement, done, is_from_checkpoint, exp_rate, opened, keys, lanterns, burnt, walked,
           is_captain_beaten)
};

struct CastleSurvey : SurveyRecord<CastleJourney> {
    RECORD_OF(CastleSurvey, SurveyRecord<CastleJourney>)
};

// The captive's lines are of type 2: those of type 1 are a party's leader's.
ControllerResearch::RCutInVoice guideSays(int inCategory)
{
    return {.sword_id = GUIDE, .category = inCategory, .type = 2};
}

class CastleParty final : public SurveyParty<CastleSurvey> {
public:
    using SurveyParty::SurveyParty;
    static auto BlockOf(auto& outReply) -> decltype(outReply.kumamoto.emplace()) { return outReply.kumamoto.emplace(); }

    void SetOut();
    void Step(const Form& inForm, SallyEventForwardApi& outReply);
    void FinishBattle(const Sortie& inSortie, BattleBattleApi& ioReply);
    void DescribeVisit(auto& outBlock) const;
    std::vector<int> Next() const { return next(); }

private:
    std::vector<int> next() const override;
    int categoryOf(int inSquareId) const override;
    bool isSeenFromAfar(const Square& inSquare) const override;
    // The second field begins with the middle ward, so its stages 2 to 4 are the layers 1 to 3.
    int layerOf(int inStage) const override { return m_sortie.field_id == SECOND_FIELD ? inStage - 1 : inStage; }

    int gateBefore(int inSquareId) const;
    // With opened at 2, the squares of gates 1 and 2 are open, and so are those that belong to
    // none. On a board without gates nothing is barred.
    bool isOpen(int inSquareId) const { return m_journey.opened == 0 || gateBefore(inSquareId) <= m_journey.opened; }
    bool isPassage() const { return m_journey.stage == DarkPassage; }
    void enter(int inStage);

    void move(const Form& inForm, SallyEventForwardApi& outReply);
    void burnLantern();
    void leadOn(SallyEventForwardApi::RKumamoto& outBlock);
    void settleUp(bool inIsWon, BattleBattleApi& ioReply);
    void win(int inCategory, BattleBattleApi& ioReply);
    void tell(BattleBattleApi& ioReply, const std::string& inName, Fox inSituation);

    void describeState(auto& outBlock) const;
    void describeRoads(auto& outBlock) const;
};

// ---- Where a sortie begins.

void CastleParty::SetOut()
{
    if (!takeUpCheckpoint()) {
        // Wiped first, because enter carries movement and exp_rate over from whatever stands here.
        m_journey = {};
        return enter(m_survey.stage);
    }
    keepCheckpoint(0); // who is beaten begins there again
}

void CastleParty::enter(int inStage)
{
    // The two carried values are read before the assignment replaces them. All else starts over,
    // such as the keys, the finished squares and the roads walked. A middle ward begins with its
    // first part open, a passage with one lantern.
    m_journey = {.movement = m_journey.movement,
                 .exp_rate = m_journey.exp_rate,
                 .opened = inStage == MiddleWard ? 1 : 0,
                 .lanterns = inStage == DarkPassage ? 1 : 0};
    reach(inStage);
    // A checkpoint belongs to the board that is being left and must not outlast it.
    m_survey.checkpoint.reset();
    enterBoard(1);
}

// ---- What the board looks like now.

int CastleParty::categoryOf(int inSquareId) const
{
    const int category = squareAt(inSquareId).category;
    // Until it is done, a square is what the board's plan says. Afterwards the gatekeeper's
    // becomes the way to the next board, those of towers and captain become places to stop, and a
    // dark gate turns into plain ground.
    if (!Contains(m_journey.done, inSquareId))
        return category;
    switch (category) {
    case Tile::TILE_ENEMY_TRIGGER_BOSS:
        return Tile::TILE_CHANGE_MAP;
    case Tile::TILE_YAGURA_BOSS:
    case Tile::TILE_MIDDLE_BOSS:
        return Tile::TILE_INTERRUPT;
    case Tile::TILE_DARK_GATE:
        return Square::NOTHING;
    default:
        return categoryOnceDone(category);
    }
}

bool CastleParty::isSeenFromAfar(const Square& inSquare) const
{
    return isOpen(inSquare.id) && isLandmark(categoryOf(inSquare.id));
}

// From 1 on, as the game's settings have them.
int CastleParty::gateBefore(int inSquareId) const
{
    const auto settings = SettingsOf<EventSettings::SettingsColumnForKumamoto>(m_sortie.episode_id);
    // A square that no gate lists gets 0, which isOpen lets pass at any time.
    for (const auto& [gate, squareIds] : settings.active_squares) {
        if (Contains(squareIds, inSquareId))
            return gate;
    }
    return 0;
}

// Past the fallen gatekeeper there is only one way.
std::vector<int> CastleParty::next() const
{
    if (categoryOf(m_sortie.square_id) == Tile::TILE_CHANGE_MAP)
        return {};
    std::vector<int> squareIds = squareAt(m_sortie.square_id).NextAt(m_journey.opened);
    std::erase_if(squareIds, [this](int id) { return !isOpen(id); });
    return squareIds;
}

// ---- The blocks of the replies.

void CastleParty::describeState(auto& outBlock) const
{
    outBlock.active_square_status = m_journey.opened;
    // -1 says that the board has no gates, as against 0 for a ward where no key has been won yet.
    outBlock.key_possession_num = m_journey.opened > 0 ? m_journey.keys : -1;
    // 0 is kept for boards other than the passage, so the count moves up by one there: 1 is
    // darkness, 3 is two lanterns.
    outBlock.lantern_status = isPassage() ? m_journey.lanterns + 1 : 0;
    // True after the fourth of five steps, when the next one puts the lantern out.
    outBlock.is_soon_lantern_status_down = m_journey.lanterns > 0 && m_journey.burnt == LANTERN_STEPS - 1;
    outBlock.is_medi_boss_defeat = m_journey.is_captain_beaten;
}

// Those that the game draws: each once, and no secret doors.
void CastleParty::describeRoads(auto& outBlock) const
{
    if (m_journey.opened == 0 && !isPassage())
        return;
    auto& roads = outBlock.map_info.emplace().map;
    for (const Square& square : board().squares) {
        for (const int to : square.next) {
            // A road that runs both ways stands in the lists of both squares and is taken from the
            // lower id only: 3 and 5 give just 3 to 5. One that leads only from 5 to 3 has no
            // counterpart and is kept.
            if (square.id < to || !Contains(squareAt(to).next, square.id))
                roads[square.id].push_back(to);
        }
    }
}

void CastleParty::DescribeVisit(auto& outBlock) const
{
    describe(outBlock);
    describeState(outBlock);
    describeRoads(outBlock);
    outBlock.square_history = m_journey.walked;
    outBlock.is_restart = m_journey.is_from_checkpoint;
}

// ---- A step.

void CastleParty::Step(const Form& inForm, SallyEventForwardApi& outReply)
{
    auto& block = outReply.kumamoto.emplace();
    outReply.square_id = m_sortie.square_id;
    // Once the gatekeeper has fallen, his square means a change of map. The call then reads no
    // move from the form but leads on from there.
    if (categoryOf(m_sortie.square_id) != Tile::TILE_CHANGE_MAP)
        move(inForm, outReply);
    // Asked again, because the move may have brought the party to the passage's goal, which leads
    // on within the same step.
    const int here = categoryOf(m_sortie.square_id);
    if (here == Tile::TILE_CHANGE_MAP || here == Tile::TILE_DARK_GOAL)
        return leadOn(block);
    describe(block);
    describeState(block);
}

void CastleParty::move(const Form& inForm, SallyEventForwardApi& outReply)
{
    // Kept before walk moves the party, since both ends of the step are needed below.
    const int from = m_sortie.square_id;
    walk(inForm, outReply);
    const int here = m_sortie.square_id, category = categoryOf(here);
    // Checked after walk, as only then is it known where the step has led.
    Require(category != Tile::TILE_ENEMY_TRIGGER_BOSS || m_journey.keys == ALL_KEYS, "the gatekeeper stays inside");
    if (!Contains(squareAt(from).next, here))
        outReply.kumamoto->transfer_square_id = here; // by a secret door
    m_journey.walked[from].push_back(here);
    burnLantern();
    // Only the gate at the edge of the open part opens the next: with opened at 2, gate 2 makes it
    // 3, while passing gate 1 again changes nothing.
    if (category == Tile::TILE_DARK_GATE && gateBefore(here) == m_journey.opened) {
        ++m_journey.opened;
        if (m_survey.IsNew("gate"))
            outReply.info.push_back(FoxSays(Fox::BattleEndedReturnMap, "castle_gate")); // once they are seen
    }
    visit(category, outReply, *outReply.kumamoto);
}

void CastleParty::burnLantern()
{
    // Without a lantern the first test ends this before anything is counted. Otherwise the fifth
    // step puts one out and the next starts at 0, so two fresh ones last ten steps.
    if (m_journey.lanterns == 0 || ++m_journey.burnt < LANTERN_STEPS)
        return;
    --m_journey.lanterns;
    m_journey.burnt = 0;
}

void CastleParty::leadOn(SallyEventForwardApi::RKumamoto& outBlock)
{
    // Noted first, because enter puts the party on the new board.
    const int wayOut = m_sortie.square_id;
    enter(m_journey.stage + 1);
    describe(outBlock);
    describeState(outBlock);
    describeRoads(outBlock);
    // Has to come before the lines below, which go into the warp block.
    WriteWarp(m_sortie, wayOut, outBlock);
    if (isPassage() && m_survey.IsNew("dark"))
        outBlock.warp->info.push_back(FoxSays(Fox::AfterForward, "castle_dark"));
    if (m_journey.opened > 0 && m_survey.IsNew("keys"))
        outBlock.warp->info.push_back(FoxSays(Fox::AfterForward, "castle_keys"));
}

// ---- Battles.

void CastleParty::FinishBattle(const Sortie&, BattleBattleApi& ioReply)
{
    auto& block = ioReply.research.emplace();
    const bool isWon = IsWon(ioReply);
    // Read before win, which marks the square as done and so changes its category. Afterwards a
    // beaten gatekeeper would look like a mere way out.
    const int category = categoryOf(m_sortie.square_id);
    ioReply.finish->is_finish = false;
    if (category == Square::BOSS)
        settleUp(isWon, ioReply);
    else if (isWon)
        win(category, ioReply);
    // Described only now, so that a square just won shows its new category.
    block.square = squares();
    block.next = next();
    block.respawn_progress_status = m_survey.stage;
    block.is_interrupt = isWon && isCheckpoint();
    describeState(ioReply.kumamoto.emplace());
}

// The stamps are those of the first field. The second one ends with its prizes, and then its story.
void CastleParty::settleUp(bool inIsWon, BattleBattleApi& ioReply)
{
    settleWithBoss(inIsWon, END_SCENES, ioReply);
    if (inIsWon)
        m_survey.stage = MiddleWard; // the second field has no outer ward
    if (m_sortie.field_id != SECOND_FIELD)
        return;
    ioReply.research->settle_up->boss_direction.reset();
    // The victory is tested first, so that a defeat doesn't use up the one time that IsNew grants.
    if (inIsWon && m_survey.IsNew("end 2")) {
        OfferScene(m_player, LAST_SCENE);
        ioReply.scene.push_back({LAST_SCENE});
    }
}

void CastleParty::win(int inCategory, BattleBattleApi& ioReply)
{
    // From here on categoryOf gives the square its later meaning, which is why the earlier one
    // comes in as a parameter.
    AddOnce(m_journey.done, m_sortie.square_id);
    switch (inCategory) {
    case Tile::TILE_YAGURA_BOSS:
        // Counted before the line is chosen: the first three towers speak of a key, and the
        // fourth, which makes it 4, of the gatekeeper.
        ++m_journey.keys;
        tell(ioReply, m_journey.keys == ALL_KEYS ? "gatekeeper" : "key",
             m_journey.keys == ALL_KEYS ? Fox::KumamotoYaguraEnemy2 : Fox::KumamotoYaguraEnemy1);
        break;
    case Tile::TILE_LANTERN:
        // With two in hand a third isn't added, but the present one lasts its full five steps
        // again.
        m_journey.lanterns = std::min(m_journey.lanterns + 1, MOST_LANTERNS);
        m_journey.burnt = 0;
        tell(ioReply, "lantern", Fox::BattleEndedReturnMap);
        break;
    case Tile::TILE_MIDDLE_BOSS:
        m_journey.is_captain_beaten = true;
        ioReply.research->cutin_voice = m_survey.clears == 0
            ? guideSays(VoiceCategory::RESEARCH_SALLY2)
            : LeaderSays(m_player, m_sortie.party_no, VoiceCategory::RESEARCH_SALLY2);
        break;
    case Tile::TILE_ENEMY_TRIGGER_BOSS:
        // Stored in the survey, so that a later sortie starts in the next stage even if this party
        // goes home now. The return below passes over the checkpoint, which would tie that sortie
        // to the board already finished.
        m_survey.stage = m_journey.stage + 1;
        m_survey.checkpoint.reset();
        if (m_survey.IsNew("passage")) {
            OfferScene(m_player, PASSAGE_SCENE);
            ioReply.scene.push_back({PASSAGE_SCENE});
        }
        return;
    default:
        return;
    }
    // Towers, lanterns and the captain come this far; the other cases have returned.
    if (isCheckpoint())
        keepCheckpoint(0);
}

// Once.
void CastleParty::tell(BattleBattleApi& ioReply, const std::string& inName, Fox inSituation)
{
    if (m_survey.IsNew(inName))
        ioReply.info.push_back(FoxSays(inSituation, "castle_" + inName));
}

// ---- The event.

class Kumamoto final : public SurveyEvent<CastleParty> {
public:
    Kumamoto() : SurveyEvent(EventConst::KUMAMOTO_TYPE, "castle", HOME_SCENE) { }

    void Prepare(Player& ioPlayer, const Form& inForm, Sortie& ioSortie, SallyEventSallyApi& outReply) const override
    {
        SurveyEvent::Prepare(ioPlayer, inForm, ioSortie, outReply);
        // The base class has filled in the voice by now. Only the speaker changes, and the
        // category is kept.
        if (ioPlayer.Get<CastleSurvey>().clears == 0)
            outReply.kumamoto->cutin_voice = guideSays(outReply.kumamoto->cutin_voice->category);
    }

    void ShakeDice(Player& ioPlayer, int inItemId, SallyShakeDiceApi& outReply) const override
    {
        SurveyEvent::ShakeDice(ioPlayer, inItemId, outReply);
        // Taken from this event's own roads, which leave out what lies behind closed gates.
        outReply.next = partyOf(ioPlayer).Next();
    }
};

const Kumamoto KUMAMOTO;

}

}
