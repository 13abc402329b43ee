#include "Tests/Server/Week/Beginner.h"

#include "Scripts/MasterData/MasterTable/Maps/FieldMasterTable.h"
#include "Scripts/Records/Sorties/BattleBattleApi.h"
#include "Scripts/Records/Sorties/SallyApi.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Sorties/Boards.h"
#include "Server/Rules/Sorties/Eras.h"
#include "Tests/Server/MainTutorial.h"
#include "Tests/Server/Week/Choices.h"

namespace LocalServer {

void Beginner::foundCastle(int inFirstSwordId, uint64_t inSeed)
{
    account = game->AddPlayer();
    edit([inSeed](Player& player) { player.Luck().state = inSeed; });
    logIn();
    for (const TutorialRequest& request : MainTutorial(inFirstSwordId))
        post(request.path, request.fields);
}

// The first sortie goes on with the eras, or the second at every other visit and when an event is new; the others go to
// the running event, or into the parallel past while it is open.
void Beginner::visit(int inDay, int inSorties)
{
    logIn();
    const JsonValue arrival = post("/home/startup");
    listen();
    collect();
    shop();
    train(arrival);
    isShort = false;
    const int earlierSorties = countSorties();
    int forEras = m_visits++ % 2;
    for (int sortie = 0; sortie < inSorties; ++sortie) {
        post("/home/index"); // each sortie ends there
        claimMissions();
        if (sortie > 0 && !canSpare({}))
            break; // he couldn't mend a beaten party
        const BoardPlan& board = BoardOfMap(false, nextMap().EpisodeId, nextMap().FieldId);
        if (!makeReady(board))
            break;
        arm();
        feed();
        if (sortie == 0)
            spar();
        if (sortie == forEras && isEventNew())
            ++forEras;
        if (sortie == forEras || (!celebrate() && (sortie < 2 || !seekPieces())))
            sally(inDay);
    }
    makeRelics();
    enhance();
    repairOvernight();
    penniless += isShort && countSorties() == earlierSorties;
    forge();
    assignDuties();
    sendExpeditions();
    claimMissions();
}

bool Beginner::makeReady(const BoardPlan& inBoard)
{
    if (muster(inBoard) && mend())
        return true;
    if (muster(inBoard, true)) { // the reserves can still go to the event
        arm();
        celebrate();
        muster(inBoard);
    }
    return false;
}

// Against the weakest whom he hasn't met today.
void Beginner::spar()
{
    const JsonValue rivals = post("/practice");
    for (const auto& [number, rival] : rivals["summary"].Entries()) {
        if (rival["rank"].Int() != 0)
            continue;
        const JsonValue scout = post("/battle/practicescout", {{"num", number}, {"party_no", "1"}});
        return void(fight("/battle/practicebattle", scout["formation_id"].Int()));
    }
}

// The newest. After two defeats there he goes back to the one before, for experience and swords.
const FieldMaster& Beginner::nextMap()
{
    const bool needsPractice =
        outings.size() >= 2 && std::ranges::all_of(std::span(outings).last(2), &Outing::isBeaten);
    const std::span<const FieldMaster> maps = Tables::All<FieldMaster>();
    const int cleared = int(copyOfPlayer().Get<Progress>().cleared_maps.size());
    return maps[size_t(std::clamp(cleared - needsPractice, 0, int(maps.size()) - 1))];
}

void Beginner::sally(int inDay)
{
    Player player = copyOfPlayer();
    const FieldMaster& map = nextMap();
    post("/sally/sally", {{"episode_id", text(map.EpisodeId)}, {"field_id", text(map.FieldId)}, {"party_no", "1"}});
    const bool isCleared = record(eras, [this] { return cross("/sally/forward", "/sally/homereturn"); });

    Player after = copyOfPlayer();
    int wounds = 0;
    for (const Sword* const member : MembersOf(player, 1))
        wounds += HealthPercent(*member) - HealthPercent(GetSword(after, member->serial_id));
    outings.push_back(
        {inDay, MapKey(map.EpisodeId, map.FieldId), isCleared, m_isBeaten, wounds / int(MembersOf(player, 1).size())});
    if (isCleared)
        victors.try_emplace(outings.back().map, copyOfPlayer());
}

// Into the newest map of the parallel past, while a lantern of this day is left.
bool Beginner::seekPieces()
{
    const SallyApi top = post<SallyApi>("/sally");
    if (!copyOfPlayer().Get<Progress>().is_parallel_past_open || !top.parallel_past->can_free_sally)
        return false;
    if (!top.parallel_past->scene.empty())
        post("/tutorial/updateparallelpast");
    const SallyApi::REpisode& map = top.parallel_past->episode.back();
    post("/sally/parallelpastsally",
         {{"episode_id", text(map.episode_id)}, {"field_id", text(map.field_id)}, {"party_no", "1"}, {"item_id", "0"}});
    cross("/sally/parallelpastforward", "/sally/parallelpastreturn");
    return true;
}

// He turns back when the game warns him that a sword might break. Whether the enemy's leader was beaten.
bool Beginner::cross(const std::string& inForwardPath, const std::string& inReturnPath)
{
    m_isBeaten = false;
    for (;;) {
        const JsonValue step = post(inForwardPath);
        if (!step.Contains("scout") && step["is_finish"].To<bool>())
            return false;
        if (!step.Contains("scout"))
            continue;
        const auto battle = fight("/battle/battle", step["scout"]["formation_id"].Int()).To<BattleBattleApi>();
        const auto isGrave = [](const auto& entry) { return entry.second.status >= BattleData::SERIOUS_INJURY; };
        m_isBeaten = battle.result->rank == BattleData::Rank::Lose
            || (!battle.finish->is_finish && std::ranges::any_of(battle.result->player->party->slot, isGrave));
        if (battle.finish->is_finish || m_isBeaten) {
            post(inReturnPath);
            return battle.finish->is_finish;
        }
    }
}

}
