/*
 * Ties one kind of event into the sortie flow: the overrides check requests and fill replies, and
 * leave moves, dice and battles to a MineParty built for the single call from the player and a
 * Sortie. What has to last between calls lies in the player's MineSurvey and Sortie, not in the
 * event object. A sortie runs from Prepare through dice, steps and battles to one of the two
 * Settle overloads. As long as no companion is chosen, Prepare and Resume send the first scene;
 * chooseSword then notes who comes along, and Battle lets him join.
 */
#include "Scripts/Api/Repository/Records/SallyEventForwardApi.h"
#include "Scripts/Api/Repository/Records/SallyEventResumeApi.h"
#include "Scripts/Api/Repository/Records/SallyEventReturnApi.h"
#include "Scripts/Common/PlayerState/Swords/VoiceCategory.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/MasterData/MasterTable/EventFieldMasterTable.h"
#include "Server/Battle/BattleRecord.h"
#include "Server/Core/Form.h"
#include "Server/Core/Route.h"
#include "Server/Core/Tables.h"
#include "Server/Players/PreparedPlayer.h"
#include "Server/Rules/Guides.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Sorties/EventKind.h"
#include "Server/Rules/Sorties/Events.h"
#include "Server/Rules/Sorties/MineParty.h"
#include "Server/Rules/Sorties/Passes.h"
#include "Server/Rules/Sorties/Surveys.h"
#include "Server/Rules/Stories.h"

// The survey that searches for mines. MineParty has its rules.
namespace LocalServer {

namespace {

using Fox = TextInfoData::FoxSituation;

constexpr int BACKGROUND = 4;
constexpr size_t PARTY_SIZE = 5; // the sixth place is kept for whoever joins
// The companions' own scenes must follow FIRST_SCENE without a gap, for chooseSword finds them by
// counting: the first companion on the list has 11003, the second 11004.
constexpr int HOME_SCENE = 11001, FIRST_SCENE = 11002;

// Gives back a copy, because Find points into settings, which is gone when the function ends. A
// field without an entry gives an empty list, and that bars nobody.
std::vector<int> restrictedSwords(int inEventId, int inField)
{
    const auto settings = MineSettings(inEventId);
    const std::vector<int>* const swords = settings.restrict_sword_ids.Find(inField);
    return swords ? *swords : std::vector<int>();
}

class TempoEdo final : public EventKind {
public:
    TempoEdo() : EventKind(EventConst::TEMPO_EDO_TYPE) { }

    Opening OpeningAtHome() const override { return {"home_mines_1", HOME_SCENE, "home_mines_2"}; }

    SallyApi::REvent Tab(Player& ioPlayer, int inEventId) const override
    {
        const MineSurvey& survey = ioPlayer.Get<MineSurvey>();
        SallyApi::REvent tab {.now_field = survey.field, .cost = PassRecord(ioPlayer)};
        tab.field.Set(survey.field, {survey.field, false, 1});
        tab.research.emplace().progress_status = survey.checkpoint ? survey.checkpoint->journey.stage : survey.stage;
        tab.point.Set(MineSurvey::POINT_ID, survey.clears);
        tab.restrict_sword = restrictedSwords(inEventId, survey.field);
        const RInfoForGuide welcome {.situation = 1, .file_name = {"mines_tab_1", "mines_tab_2"}, .guide_flg = 1};
        if (!HasSeenEventInfo(ioPlayer, inEventId, welcome))
            tab.info.push_back(welcome);
        return tab;
    }

    void Prepare(Player& ioPlayer, const Form&, Sortie& ioSortie, SallyEventSallyApi& outReply) const override
    {
        MineSurvey& survey = ioPlayer.Get<MineSurvey>();
        // The survey holds a single journey, so a second party would write over the one that
        // rests. This and the checks below stand before SetOut, so a refused party hasn't begun
        // anything.
        Require(!ioPlayer.Get<RestingSortie>().sortie, "a party is still out there");
        Require(ioSortie.field_id == survey.field, "that field isn't open");
        RequireReady(ioPlayer, ioSortie.party_no);
        requireRoomForCompanion(ioPlayer, ioSortie);
        const auto& field = Tables::Get<EventFieldMaster>(
            {{&EventFieldMaster::EventId, ioSortie.episode_id}, {&EventFieldMaster::EventFieldId, ioSortie.field_id}});
        ioSortie.image_id = BACKGROUND;
        ioSortie.fatigue = field.Fatigue;
        MineParty party(ioPlayer, ioSortie);
        party.SetOut();
        auto& block = outReply.tempoedo.emplace();
        party.DescribeVisit(block);
        const bool isBoss = survey.journey.stage == MineParty::WaterGate && survey.has_lost_to_boss;
        // The voices for setting out must stand in a row: stage 1 gives RESEARCH_SALLY1 itself,
        // stage 3 the one two places on.
        block.cutin_voice = LeaderSays(ioPlayer, ioSortie.party_no,
                                       isBoss ? VoiceCategory::RESEARCH_BOSSBATTLE_LOSE_AFTER_SALLY
                                              : VoiceCategory::RESEARCH_SALLY1 + survey.journey.stage - 1);
        if (survey.companion == 0) { // the choice comes with these
            outReply.info.push_back(FoxSays(Fox::Sally, "mines_first"));
            OfferScene(ioPlayer, FIRST_SCENE);
            outReply.scene.push_back({FIRST_SCENE});
        }
    }

    void Forward(Player& ioPlayer, const Form& inForm, SallyEventForwardApi& outReply) const override
    {
        MineParty(ioPlayer, ioPlayer.Get<Sortie>()).Step(inForm, outReply);
    }

    void ShakeDice(Player& ioPlayer, int inItemId, SallyShakeDiceApi& outReply) const override
    {
        MineParty(ioPlayer, ioPlayer.Get<Sortie>()).ShakeDice(inItemId, outReply);
    }

    BattleRecord Battle(Player& ioPlayer, const Encounter& inEncounter, int inFormationId) const override
    {
        // He has to be in the party before the base class fights the battle, or it would go on
        // without him.
        MineParty(ioPlayer, ioPlayer.Get<Sortie>()).WelcomeCompanion();
        return EventKind::Battle(ioPlayer, inEncounter, inFormationId);
    }

    void AfterBattle(Player& ioPlayer, const Sortie& inSortie, BattleBattleApi& ioReply) const override
    {
        MineParty(ioPlayer, ioPlayer.Get<Sortie>()).FinishBattle(inSortie, ioReply);
    }

    // Wounds are healed on the way, or lead home from the map.
    bool IsOver(Player&, const Sortie&, const BattleBattleApi& inReply) const override
    {
        // Both result and finish are read without a check, so they must be filled before this is
        // asked. A defeat ends the sortie even when is_finish is false.
        return inReply.result->rank == BattleData::Rank::Lose || inReply.finish->is_finish;
    }

    void Resume(Player& ioPlayer, const Sortie&, SallyEventResumeApi& ioReply) const override
    {
        auto& block = ioReply.tempoedo.emplace();
        MineParty(ioPlayer, ioPlayer.Get<Sortie>()).DescribeVisit(block);
        // A player who broke off before choosing still has companion 0 and gets the scene again;
        // with a companion the visit alone will do.
        if (ioPlayer.Get<MineSurvey>().companion != 0)
            return;
        block.is_restart = true; // with the story, this opens the choice
        block.scene.push_back({FIRST_SCENE});
    }

    bool KnowsBreaks() const override { return true; }

    void GoOn(Player& ioPlayer, const Sortie&, SallyEventSallyApi& outReply) const override
    {
        // The reply is of the type Prepare fills, but a party that goes on needs no checks and no
        // new journey, so the visit alone is written.
        MineParty(ioPlayer, ioPlayer.Get<Sortie>()).DescribeVisit(outReply.tempoedo.emplace());
    }

    void Settle(Player& ioPlayer, const Sortie& inSortie, SallyEventReturnApi& outReply) const override
    {
        outReply.tempoedo.emplace().cutin_voice =
            LeaderSays(ioPlayer, inSortie.party_no, VoiceCategory::RESEARCH_RETURN1);
    }

    void Settle(Player& ioPlayer, const Sortie& inSortie, SallyEventInterruptApi& outReply) const override
    {
        MineParty(ioPlayer, ioPlayer.Get<Sortie>()).LeaveAtCheckpoint();
        outReply.tempoedo.emplace().cutin_voice =
            LeaderSays(ioPlayer, inSortie.party_no, VoiceCategory::RESEARCH_RETURN2);
    }

private:
    static void requireRoomForCompanion(Player& ioPlayer, const Sortie& inSortie)
    {
        const std::vector<Sword*> members = MembersOf(ioPlayer, inSortie.party_no);
        const std::vector<int> restricted = restrictedSwords(inSortie.episode_id, inSortie.field_id);
        // The number must match exactly, so four are refused as well as six. An empty list of
        // restricted swords lets each member pass.
        Require(members.size() == PARTY_SIZE, "five go there");
        Require(std::ranges::none_of(members, [&](auto* sword) { return Contains(restricted, sword->sword_id); }),
                "a double of a companion can't go there");
    }
};

const TempoEdo TEMPO_EDO;

SallyChooseSwordApi chooseSword(Call& ioCall)
{
    const Sortie& sortie = GetSortie(ioCall.player, SortieKind::Event);
    MineSurvey& survey = ioCall.player.Get<MineSurvey>();
    const int swordId = ioCall.form.Int("sword_id");
    Require(survey.companion == 0, "somebody comes along already");
    SallyChooseSwordApi reply;
    // The number grows for the swords passed over too. If the third on the list is asked for, it
    // goes 11003, 11004, 11005, and 11005 is the scene offered.
    int scene = FIRST_SCENE;
    for (const auto& [key, sword] : MineSettings(sortie.episode_id).temporaries) {
        ++scene; // each has a story of his own
        if (sword.sword_id != swordId)
            continue;
        survey.companion = swordId;
        OfferScene(ioCall.player, scene);
        reply.scene.push_back({scene});
    }
    // Still 0 when no entry of the list matched, so an unknown sword_id is turned down without a
    // change to the survey.
    Require(survey.companion != 0, "that sword doesn't offer to come");
    return reply;
}

const Route ROUTES[] {{"/sally/choosesword", chooseSword}};

// mine-survey 1: that party has just set out.
const PlayerWord MINE_SURVEY {"mine-survey", [](Player& ioPlayer, PlayerLine& ioLine) {
                                  // The old sortie goes first, and OpenSortie comes last, once
                                  // Prepare has accepted and filled the new one.
                                  EndSortie(ioPlayer);
                                  // The field comes from the survey, so Prepare's test for an open
                                  // field holds.
                                  Sortie sortie {.kind = SortieKind::Event,
                                                 .episode_id = CurrentEvent(ioPlayer).event_id,
                                                 .field_id = ioPlayer.Get<MineSurvey>().field,
                                                 .party_no = ioLine.Int(0),
                                                 .outlasts_login = true};
                                  const Form::Fields noFields;
                                  // Prepare wants a reply to fill; it is dropped here, and what
                                  // counts is the change to the player and the sortie.
                                  SallyEventSallyApi reply;
                                  TEMPO_EDO.Prepare(ioPlayer, Form(noFields), sortie, reply);
                                  OpenSortie(ioPlayer, sortie);
                              }};

}

}
