/*
 * Does the work of a survey event that doesn't depend on its Party type. The SurveyEvent template
 * calls in here: its Prepare has the party checked before the Party is built, and its Tab hands
 * over the survey's numbers to be put into a reply. Texts and scenes come from the name and home
 * scene given at construction, and the forms of possible guests decide who may set out.
 */
#include "Server/Rules/Sorties/SurveyEvent.h"

#include "Server/Battle/Fight.h"
#include "Server/Players/PreparedPlayer.h"
#include "Server/Rules/Guides.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Sorties/EventFields.h"
#include "Server/Rules/Sorties/Events.h"
#include "Server/Rules/Sorties/Passes.h"
#include "Server/Rules/Stories.h"

namespace LocalServer {

namespace {

void requireRoomForGuest(Player& ioPlayer, int inPartyNo, const std::vector<int>& inForms)
{
    const std::vector<Sword*> members = MembersOf(ioPlayer, inPartyNo);
    // Exactly one place must be free: four members are refused just as six are.
    Require(members.size() == Party::SIZE - 1, "five swords go there");
    Require(std::ranges::none_of(members, [&](const Sword* one) { return Contains(inForms, one->sword_id); }),
            "a double of a guest can't go there");
}

// survey 1: that party has just set out on the survey that runs.
const PlayerWord SURVEY {"survey", [](Player& ioPlayer, PlayerLine& ioLine) {
                             const int eventId = CurrentEvent(ioPlayer).event_id;
                             // Tab comes first because a survey may put the player back in the
                             // first field while it answers.
                             const int field = EventKind::Of(eventId).Tab(ioPlayer, eventId).now_field;
                             EventKind::SetOut(ioPlayer, field, ioLine.Int(0));
                         }};

}

EventKind::Opening AbstractSurveyEvent::OpeningAtHome() const
{
    return {Format("home_{}_1", m_name), m_homeScene, Format("home_{}_2", m_name)};
}

bool AbstractSurveyEvent::IsOver(Player&, const Sortie&, const BattleBattleApi& inReply) const
{
    // A victory ends the sortie only with is_finish, which settleWithBoss sets, so FinishBattle
    // must have filled in the reply before this is asked.
    return !IsWon(inReply) || inReply.finish->is_finish;
}

SallyApi::REvent AbstractSurveyEvent::tab(Player& ioPlayer, int inEventId, int inField, bool inIsCleared, int inStage,
                                          int inClears) const
{
    SallyApi::REvent tab {.now_field = inField, .cost = PassRecord(ioPlayer)};
    tab.field.Set(inField, {inField, inIsCleared, 1});
    tab.research.emplace().progress_status = inStage;
    // These clears are of both fields together, unlike inIsCleared: after three in the first, the
    // second counts as cleared from the fourth on.
    tab.point.Set(PointOf(inEventId), inClears);
    tab.restrict_sword = formsOfGuests(ioPlayer, inEventId, inField);
    WelcomeToTab(ioPlayer, inEventId, {Format("{}_tab_1", m_name), Format("{}_tab_2", m_name)}, tab);
    return tab;
}

void AbstractSurveyEvent::prepare(Player& ioPlayer, int inOpenField, Sortie& ioSortie) const
{
    Require(!ioPlayer.Get<RestingSortie>().sortie, "a party is still out there");
    Require(ioSortie.field_id == inOpenField, "that field isn't open");
    RequireReady(ioPlayer, ioSortie.party_no);
    const std::vector<int> guests = formsOfGuests(ioPlayer, ioSortie.episode_id, ioSortie.field_id);
    // Where no guest can join, a party of any size that is ready may go.
    if (!guests.empty())
        requireRoomForGuest(ioPlayer, ioSortie.party_no, guests);
    ioSortie.fatigue = FieldRow(ioSortie).Fatigue;
}

std::vector<int> AbstractSurveyEvent::formsOfGuests(const Player&, int inEventId, int inFieldId) const
{
    return SettingsOf<EventSettings::SettingsColumnForResearchBase>(inEventId).restrict_sword_ids.GetOr(inFieldId);
}

void AbstractSurveyEvent::tellFirst(Player& ioPlayer, SallyEventSallyApi& outReply) const
{
    outReply.info.push_back(FoxSays(TextInfoData::FoxSituation::Sally, Format("{}_first", m_name)));
    // With a home scene of 10, the first sortie offers 11 and the reply names the same one.
    OfferScene(ioPlayer, m_homeScene + 1);
    outReply.scene.push_back({m_homeScene + 1});
}

}
