#pragma once

#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/Records/Sorties/SallyEventForwardApi.h"
#include "Scripts/Records/Sorties/SallyEventResumeApi.h"
#include "Scripts/Records/Sorties/SallyEventReturnApi.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Sorties/Boards.h"
#include "Server/Rules/Sorties/EventKind.h"
#include "Server/Rules/Sorties/Events.h"
#include "Server/Rules/Sorties/Surveys.h"
#include "Server/Rules/Stories.h"

// What all surveys make of a sortie. Each has three things of its own:
//     struct TideSurvey : SurveyRecord<TideJourney>          what was reached, and a Journey: one party's way
//     class TideParty final : public SurveyParty<TideSurvey> what its steps and battles lead to
//     class Tosa final : public SurveyEvent<TideParty>       the event
namespace LocalServer {

// ---- What is kept for a player, from month to month. A Journey has stage, movement, exp_rate and is_from_checkpoint.

template<class Journey>
struct SurveyCheckpoint {
    int square_id = 1;
    std::vector<int> history;
    Journey journey; // whose stage tells the board, in either field

    RECORD(SurveyCheckpoint, square_id, history, journey)
};

template<class TheJourney>
struct SurveyRecord {
    using Journey = TheJourney;

    int field = 1;
    int stage = 1; // a defeat doesn't lead back beyond this
    int clears = 0;
    int clears_of_first = 1;                     // once the second field is open: how many of them were the first one's
    Maybe<SurveyCheckpoint<Journey>> checkpoint; // where a party went home without losing anything
    Journey journey;
    std::vector<std::string> told; // what the fox and the stories have said

    bool IsNew(const std::string& inText) { return AddOnce(told, inText); }
    bool IsFieldCleared() const { return clears > (field == 1 ? 0 : clears_of_first); }

    RECORD(SurveyRecord, field, stage, clears, clears_of_first, checkpoint, journey, told)
};

// It is as hard as what follows the fourth era.
inline bool IsReadyForSecondField(const Player& inPlayer) { return IsMapCleared(inPlayer, 4, 4); }

// ---- A sortie, with all that belongs to it.

template<class TheSurvey>
class SurveyParty {
public:
    using Survey = TheSurvey;

    SurveyParty(Player& ioPlayer, Sortie& ioSortie)
        : m_player(ioPlayer), m_sortie(ioSortie), m_survey(ioPlayer.Get<Survey>()), m_journey(m_survey.journey)
    {
    }
    virtual ~SurveyParty() = default;

    void LeaveAtCheckpoint()
    {
        Require(isCheckpoint(), "this is no checkpoint");
        KeepPlace();
    }
    void KeepPlace() { keepCheckpoint(m_journey.movement); }

protected:
    using Journey = typename Survey::Journey;
    using Square = BoardPlan::Square;
    static constexpr int SECOND_FIELD = 2, TRAINED_EXP_RATE = 150;

    // ---- A survey's own.
    virtual std::vector<int> next() const = 0;
    virtual int categoryOf(int inSquareId) const = 0; // as it is now
    virtual bool isSeenFromAfar(const Square& inSquare) const = 0;
    virtual bool isCheckpoint() const { return categoryOf(m_sortie.square_id) == BattleData::TILE_INTERRUPT; }
    virtual int layerOf(int inStage) const = 0; // the board of this field on which it is
    // With which the present board begins. Its enemies grow with it, wherever a party sets out.
    virtual int firstStageOfBoard() const { return m_journey.stage; }

    bool isStart(const Square& inSquare) const
    {
        return inSquare.id == board().squares.front().id && categoryOf(inSquare.id) == Square::NOTHING;
    }
    const BoardPlan& board() const { return GetBoard(m_sortie.board); }
    const Square& squareAt(int inSquareId) const { return board().At(inSquareId); }

    // That of the journey's stage.
    void enterBoard(int inSquareId)
    {
        EnterBoard(m_sortie, layerOf(m_journey.stage), inSquareId);
        m_sortie.difficulty = (m_sortie.field_id == SECOND_FIELD ? 14 : 2) + firstStageOfBoard();
    }

    void reach(int inStage)
    {
        m_journey.stage = inStage;
        m_survey.stage = std::max(m_survey.stage, inStage);
    }

    void keepCheckpoint(int inMovement)
    {
        m_survey.checkpoint.emplace() = {m_sortie.square_id, m_sortie.history, m_journey};
        m_survey.checkpoint->journey.movement = inMovement;
    }

    // False when none waits: then the sortie begins with its stage.
    bool takeUpCheckpoint()
    {
        const auto kept = std::exchange(m_survey.checkpoint, {});
        if (!kept)
            return false;
        m_journey = kept->journey;
        m_journey.is_from_checkpoint = true;
        enterBoard(kept->square_id);
        m_sortie.history = kept->history;
        m_sortie.exp_rate = m_journey.exp_rate;
        return true;
    }

    // What happens on a square of this category, in every survey.
    void visit(int inCategory, SallyEventForwardApi& outReply, AbstractForwardResearch& outBlock, int inLeaderId = 0)
    {
        switch (inCategory) {
        case Square::FIND:
            outReply.reward = {MakeFind(m_player, m_sortie)};
            break;
        case Square::ENEMY:
        case BattleData::TILE_LANTERN:
        case BattleData::TILE_YAGURA_BOSS:
            outReply.scout = MeetEnemy(m_player, m_sortie, false);
            break;
        case Square::BOSS:
        case BattleData::TILE_MIDDLE_BOSS:
        case BattleData::TILE_CATEGORY_TAG_ENEMY:
        case BattleData::TILE_ENEMY_TRIGGER_BOSS:
        case BattleData::TILE_MINE_ALL_RESEARCHED_BOSS:
        case BattleData::TILE_CANNON:
            outReply.scout = MeetEnemy(m_player, m_sortie, true, inLeaderId);
            break;
        case BattleData::TILE_EXP_UP:
            m_sortie.exp_rate = m_journey.exp_rate = TRAINED_EXP_RATE;
            break;
        case BattleData::TILE_HP_RESTORATION:
            outBlock.recovery_party = RestParty(m_player, m_sortie.party_no);
            break;
        }
    }

    // ---- For journeys that follow the roads, a point for each step. `done` has the squares of the present board that
    // are empty now.

    void walk(const Form& inForm, SallyEventForwardApi& outReply)
    {
        Require(!m_sortie.encounter, "a battle waits");
        Require(m_journey.movement > 0, "no movement is left");
        const int target = ChosenSquare(inForm, next());
        --m_journey.movement;
        AddOnce(m_journey.done, m_sortie.square_id);
        m_journey.is_from_checkpoint = false;
        m_sortie.history.push_back(target);
        outReply.square_id = m_sortie.square_id = target;
    }

    // To the next stage, on a board of its own.
    void leadOn(auto& outBlock)
    {
        const int wayOut = m_sortie.square_id;
        reach(m_journey.stage + 1);
        m_journey.done.clear();
        enterBoard(1);
        describe(outBlock);
        WriteWarp(m_sortie, wayOut, outBlock);
    }

    int categoryOnceDone(int inCategory) const
    {
        static constexpr int EMPTIED[] {Square::FIND, Square::ENEMY, BattleData::TILE_LANTERN};
        return Contains(EMPTIED, inCategory) ? int(Square::NOTHING) : inCategory;
    }

    // Finds and enemies can't be told from afar.
    static bool isLandmark(int inCategory)
    {
        static constexpr int HIDDEN[] {Square::FIND, Square::ENEMY, Square::NOTHING};
        return !Contains(HIDDEN, inCategory);
    }

    bool hasGuest() const { return std::ranges::any_of(MembersOf(m_player, m_sortie.party_no), &Sword::is_guest); }

    // One more full survey, and what it earns.
    std::vector<ControllerSally::RPointRewardInSword> payForClear()
    {
        ++m_survey.clears;
        return GrantPointRewards(m_player, m_sortie.episode_id, m_survey.clears - 1, m_survey.clears);
    }

    // After a full survey. Whoever isn't ready goes on in the first.
    void openSecondField()
    {
        if (m_survey.field == SECOND_FIELD || !IsReadyForSecondField(m_player))
            return;
        m_survey.field = SECOND_FIELD;
        m_survey.clears_of_first = m_survey.clears;
    }

    // The last battle of a field, and what its boss leaves to tell: the first time, which ends the survey's story.
    // Whoever has lost may try again.
    void settleWithBoss(bool inIsWon, std::span<const int> inScenes, BattleBattleApi& ioReply)
    {
        auto& settleUp = ioReply.research->settle_up.emplace();
        auto& direction = settleUp.boss_direction.emplace();
        ioReply.finish->is_finish = true;
        if (!inIsWon) {
            direction.cutin_voice = LeaderSays(m_player, m_sortie.party_no, VoiceCategory::RESEARCH_BOSSBATTLE_LOSE);
            return;
        }
        if (m_survey.clears == 0) {
            for (const int scene : inScenes) {
                OfferScene(m_player, scene);
                direction.scene.push_back({scene});
            }
        }
        settleUp.reward = payForClear();
        openSecondField();
        m_survey.checkpoint.reset();
    }

    // The game shows the others as unknown, but for the first, where its flag stands.
    OrderedMap<int, int> squares() const
    {
        OrderedMap<int, int> squares;
        for (const Square& square : board().squares) {
            if (square.id == m_sortie.square_id || Contains(m_sortie.history, square.id) || isSeenFromAfar(square))
                squares.Set(square.id, isStart(square) ? int(BattleData::TILE_START) : categoryOf(square.id));
        }
        return squares;
    }

    void describe(ControllerResearch::AbstractResearchApi& outBlock) const
    {
        WriteSurveyItems(m_player, outBlock);
        outBlock.square_id = m_sortie.square_id;
        outBlock.layer_num = m_sortie.layer_id;
        outBlock.movement = m_journey.movement;
        outBlock.exp_rate = m_journey.exp_rate - 100;
        outBlock.is_interrupt = isCheckpoint();
        outBlock.progress_status = m_journey.stage;
        outBlock.respawn_progress_status = m_survey.stage;
        outBlock.next = next();
        outBlock.square = squares();
    }

    Player& m_player;
    Sortie& m_sortie;
    Survey& m_survey;
    Journey& m_journey;
};

// ---- The event.

// What needs no Party. The names of all texts begin with the survey's: "tide_first", "home_tide_1".
class AbstractSurveyEvent : public EventKind {
public:
    AbstractSurveyEvent(int inEventType, std::string inName, int inHomeScene)
        : EventKind(inEventType), m_name(std::move(inName)), m_homeScene(inHomeScene)
    {
    }

    Opening OpeningAtHome() const override;
    // Wounds are healed on the way, or lead home from the map.
    bool IsOver(Player& ioPlayer, const Sortie& inSortie, const BattleBattleApi& inReply) const override;
    bool IsSurvey() const override { return true; }

protected:
    SallyApi::REvent tab(Player& ioPlayer, int inEventId, int inField, bool inIsCleared, int inStage,
                         int inClears) const;
    void prepare(Player& ioPlayer, int inOpenField, Sortie& ioSortie) const; // refuses whoever can't go
    // All forms of those who may join on the way. They need the last place, and no double of theirs in the party.
    virtual std::vector<int> formsOfGuests(const Player& inPlayer, int inEventId, int inFieldId) const;
    void tellFirst(Player& ioPlayer, SallyEventSallyApi& outReply) const;

private:
    const std::string m_name;
    const int m_homeScene; // that of the first sortie follows it
};

// The Party has SetOut, Step, FinishBattle, DescribeVisit and BlockOf, which makes its block in a reply.
template<class Party>
class SurveyEvent : public AbstractSurveyEvent {
public:
    using AbstractSurveyEvent::AbstractSurveyEvent;

    SallyApi::REvent Tab(Player& ioPlayer, int inEventId) const override
    {
        Survey& survey = ioPlayer.Get<Survey>();
        const bool isAnybodyOut =
            ioPlayer.Get<Sortie>().kind == SortieKind::Event || ioPlayer.Get<RestingSortie>().sortie;
        if (!isAnybodyOut && !IsReadyForSecondField(ioPlayer))
            survey.field = 1; // some castles were led to the second too early
        const auto* const journey = journeyToGoOn(ioPlayer);
        return tab(ioPlayer, inEventId, survey.field, survey.IsFieldCleared(), journey ? journey->stage : survey.stage,
                   survey.clears);
    }

    void Prepare(Player& ioPlayer, const Form&, Sortie& ioSortie, SallyEventSallyApi& outReply) const override
    {
        Survey& survey = ioPlayer.Get<Survey>();
        prepare(ioPlayer, survey.field, ioSortie);
        Party party(ioPlayer, ioSortie);
        party.SetOut();
        auto& block = Party::BlockOf(outReply);
        party.DescribeVisit(block);
        block.cutin_voice = LeaderSays(ioPlayer, ioSortie.party_no, voiceAtStart(survey));
        if (isFirst(survey))
            tellFirst(ioPlayer, outReply);
    }

    void Forward(Player& ioPlayer, const Form& inForm, SallyEventForwardApi& outReply) const override
    {
        partyOf(ioPlayer).Step(inForm, outReply);
    }

    void ShakeDice(Player& ioPlayer, int inItemId, SallyShakeDiceApi& outReply) const override
    {
        int& movement = ioPlayer.Get<Survey>().journey.movement;
        Require(movement == 0, "there is movement left");
        movement = ThrowDie(ioPlayer, inItemId, outReply);
    }

    void AfterBattle(Player& ioPlayer, const Sortie& inSortie, BattleBattleApi& ioReply) const override
    {
        partyOf(ioPlayer).FinishBattle(inSortie, ioReply);
    }

    void Resume(Player& ioPlayer, const Sortie&, SallyEventResumeApi& ioReply) const override
    {
        partyOf(ioPlayer).DescribeVisit(Party::BlockOf(ioReply));
    }

    void GoOn(Player& ioPlayer, const Sortie&, SallyEventSallyApi& outReply) const override
    {
        partyOf(ioPlayer).DescribeVisit(Party::BlockOf(outReply));
    }

    void EndBreak(Player& ioPlayer, Sortie& ioResting) const override { Party(ioPlayer, ioResting).KeepPlace(); }

    void Settle(Player& ioPlayer, const Sortie& inSortie, SallyEventReturnApi& outReply) const override
    {
        blockOnTheWayHome(outReply).cutin_voice =
            LeaderSays(ioPlayer, inSortie.party_no, VoiceCategory::RESEARCH_RETURN1);
    }

    void Settle(Player& ioPlayer, const Sortie& inSortie, SallyEventInterruptApi& outReply) const override
    {
        partyOf(ioPlayer).LeaveAtCheckpoint();
        const std::array lines {VoiceCategory::RESEARCH_RETURN2, VoiceCategory::RESEARCH_RETURN3};
        blockOnTheWayHome(outReply).cutin_voice = LeaderSays(ioPlayer, inSortie.party_no, ioPlayer.Luck().Pick(lines));
    }

protected:
    using Survey = typename Party::Survey;

    virtual int voiceAtStart(const Survey& inSurvey) const
    {
        return VoiceCategory::RESEARCH_SALLY1 + inSurvey.journey.stage - 1;
    }
    // The fox and a story begin the first sortie of all.
    virtual bool isFirst(Survey& ioSurvey) const
    {
        return ioSurvey.field == 1 && ioSurvey.journey.stage == 1 && ioSurvey.IsNew("first");
    }
    // Of the party that takes a break, or has left from a checkpoint. Without either, the next one begins its stage.
    static const typename Survey::Journey* journeyToGoOn(const Player& inPlayer)
    {
        const Survey& survey = inPlayer.Get<Survey>();
        if (inPlayer.Get<RestingSortie>().sortie)
            return &survey.journey;
        return survey.checkpoint ? &survey.checkpoint->journey : nullptr;
    }
    static Party partyOf(Player& ioPlayer) { return Party(ioPlayer, ioPlayer.Get<Sortie>()); }

private:
    // The replies of the way home have no block for some surveys: those use the common one.
    static auto& blockOnTheWayHome(auto& outReply)
    {
        if constexpr (requires { Party::BlockOf(outReply); })
            return Party::BlockOf(outReply);
        else
            return outReply.research.emplace();
    }
};

}
