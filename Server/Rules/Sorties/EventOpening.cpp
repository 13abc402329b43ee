/*
 * Brings an event's opening story to the player once, either at home or at the start of a sortie.
 * Both ways share the records of seen scenes and of the fox's texts, so what one has recorded the
 * other leaves out. The last function decides from progress, stories and the first party whether
 * the raid may be recommended.
 */
#include "Server/Rules/Sorties/EventOpening.h"

#include "Server/Rules/Guides.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Sorties/EventKind.h"
#include "Server/Rules/Stories.h"
#include "Server/Rules/Visits.h"

namespace LocalServer {

namespace {

constexpr int TAB = 1, BEFORE = 5, AFTER = 6; // situations

}

void OfferOpening(Player& ioPlayer, int inEventId, HomeIndexApi::REvent& ioHome)
{
    const auto [before, sceneId, after] = EventKind::Of(inEventId).OpeningAtHome();
    // Taken before OfferScene below, which would make the scene count as offered.
    const bool isNew = !HasSeenScene(ioPlayer, sceneId) && !WasOffered(ioPlayer, sceneId);
    // What he has heard then belonged to the story of an earlier time, the welcome to the tab too.
    if (isNew && HasSeenEventInfo(ioPlayer, inEventId, {.situation = BEFORE})) {
        for (const int situation : {TAB, BEFORE, AFTER})
            ForgetEventInfo(ioPlayer, inEventId, situation);
    }
    // An empty text is left out, and one that was heard isn't repeated, even while the scene
    // itself is still due.
    for (const auto& [situation, text] : {std::pair(BEFORE, before), {AFTER, after}}) {
        if (!text.empty() && !HasSeenEventInfo(ioPlayer, inEventId, {.situation = situation}))
            ioHome.info.push_back({.event_id = inEventId, .situation = situation, .file_name = {text}});
    }
    if (!HasSeenScene(ioPlayer, sceneId)) {
        OfferScene(ioPlayer, sceneId);
        ioHome.scene.push_back({sceneId});
    }
}

// The game doesn't report what it tells there.
void OfferOpening(Player& ioPlayer, int inEventId, SallyEventSallyApi& ioSortie)
{
    const int sceneId = EventKind::Of(inEventId).OpeningAtHome().scene_id;
    if (IsQuiet(ioPlayer) || HasSeenScene(ioPlayer, sceneId))
        return;
    RecordScene(ioPlayer, sceneId);
    // TAB is not among them, so the welcome to the tab is still to come.
    for (const int situation : {BEFORE, AFTER})
        RecordEventInfo(ioPlayer, inEventId, situation, 0);
    // In front of whatever scenes the sortie already has.
    ioSortie.scene.insert(ioSortie.scene.begin(), ControllerSally::RScene {sceneId});
}

bool IsReadyForRaid(Player& ioPlayer)
{
    constexpr int LEVEL_OF_FIRST_SQUADS = 8;
    const auto isMatch = [](const Sword* member) { return member->level >= LEVEL_OF_FIRST_SQUADS; };
    // Levels 8, 9 and 12 in the first party are enough, 7, 9 and 12 are not. For a quiet player
    // the stories due at home don't matter.
    return !ioPlayer.Get<Progress>().cleared_maps.empty() && (IsQuiet(ioPlayer) || ScenesDueAtHome(ioPlayer).empty())
        && std::ranges::count_if(MembersOf(ioPlayer, 1), isMatch) >= 3;
}

}
