/*
 * Adds to the common survey what has to do with the companion and the last stage. The companion in
 * MineSurvey links the parts: while it is 0, isFirst holds and Resume opens the choice again, and
 * chooseSword then writes it once. Battle lets the party welcome the companion before the fight is
 * worked out.
 */
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/Records/Castle/HomeIndexApi.h"
#include "Server/Battle/BattleRecord.h"
#include "Server/Core/Form.h"
#include "Server/Core/Route.h"
#include "Server/Rules/Sorties/MineParty.h"
#include "Server/Rules/Stories.h"

// The survey that searches for mines. MineParty has its rules.
namespace LocalServer {

namespace {

constexpr int HOME_SCENE = 11001, FIRST_SCENE = 11002, COMPANION_SCENES[] {11003, 11004};

class TempoEdo final : public SurveyEvent<MineParty> {
public:
    TempoEdo() : SurveyEvent(EventConst::TEMPO_EDO_TYPE, "mines", HOME_SCENE) { }

    SallyApi::REvent Tab(Player& ioPlayer, int inEventId) const override
    {
        MineSurvey& survey = ioPlayer.Get<MineSurvey>();
        // The lowered stage is written back to the record, and before SurveyEvent::Tab, so that
        // the tab is built from the corrected value. Stages up to WaterGate stay as they are.
        survey.stage = std::min(survey.stage, int(MineParty::WaterGate)); // some castles were once led beyond it
        SallyApi::REvent tab = SurveyEvent::Tab(ioPlayer, inEventId);
        // Changes only what the tab shows, not the stage in the record, and relies on
        // SurveyEvent::Tab having filled the research block.
        if (survey.checkpoint && survey.checkpoint->journey.is_keeper_beaten)
            tab.research->progress_status = MineParty::WaterGate; // light carries the next party there
        return tab;
    }

    void ShakeDice(Player& ioPlayer, int inItemId, SallyShakeDiceApi& outReply) const override
    {
        partyOf(ioPlayer).ShakeDice(inItemId, outReply);
    }

    BattleRecord Battle(Player& ioPlayer, const Encounter& inEncounter, int inFormationId) const override
    {
        partyOf(ioPlayer).WelcomeCompanion();
        return EventKind::Battle(ioPlayer, inEncounter, inFormationId);
    }

    void Resume(Player& ioPlayer, const Sortie& inSortie, SallyEventResumeApi& ioReply) const override
    {
        // This has to run first, because the lines below write into the tempoedo block without
        // making it.
        SurveyEvent::Resume(ioPlayer, inSortie, ioReply);
        if (ioPlayer.Get<MineSurvey>().companion != 0)
            return;
        ioReply.tempoedo->is_restart = true; // with the story, this opens the choice
        ioReply.tempoedo->scene.push_back({FIRST_SCENE});
    }

private:
    int voiceAtStart(const MineSurvey& inSurvey) const override
    {
        // The enumerator is cast so that both arms of the choice are int.
        return inSurvey.journey.stage == MineParty::WaterGate && inSurvey.has_lost_to_boss
            ? int(VoiceCategory::RESEARCH_BOSSBATTLE_LOSE_AFTER_SALLY)
            : SurveyEvent::voiceAtStart(inSurvey);
    }
    bool isFirst(MineSurvey& ioSurvey) const override { return ioSurvey.companion == 0; } // the choice comes with it
};

const TempoEdo TEMPO_EDO;

SallyChooseSwordApi chooseSword(Call& ioCall)
{
    const Sortie& sortie = GetEventSortie(ioCall.player, EventConst::TEMPO_EDO_TYPE);
    MineSurvey& survey = ioCall.player.Get<MineSurvey>();
    const int swordId = ioCall.form.Int("sword_id");
    Require(survey.companion == 0, "somebody comes along already");
    SallyChooseSwordApi reply;
    // The scene is counted along with the entries, including those passed over: the first gets
    // 11003 and the second 11004. The order of the temporaries therefore has to match
    // COMPANION_SCENES.
    int scene = FIRST_SCENE;
    for (const auto& [key, sword] : SettingsOf<MineSettings>(sortie.episode_id).temporaries) {
        ++scene; // each has a story of his own
        if (sword.sword_id != swordId)
            continue;
        survey.companion = swordId;
        OfferScene(ioCall.player, scene);
        reply.scene.push_back({scene});
    }
    // A companion of 0 after the loop means that no entry had the sword asked for; nothing has
    // been recorded or offered by then.
    Require(survey.companion != 0, "that sword doesn't offer to come");
    return reply;
}

// Once the story has ended, the memories have that of whoever wasn't asked, too.
void openBothStories(Call& ioCall, HomeIndexApi&)
{
    if (ioCall.player.Get<MineSurvey>().clears == 0)
        return;
    for (const int scene : COMPANION_SCENES)
        RecordScene(ioCall.player, scene);
}

const ReplyAddition AT_HOME {openBothStories};
const Route ROUTES[] {{"/sally/choosesword", chooseSword}};

}

}
