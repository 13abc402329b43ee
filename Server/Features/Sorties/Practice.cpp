/*
 * Makes up five sparring rivals for each day and lets the player look at them and fight them. Only
 * a seed and a few figures of the player are stored, in Rivals; makeRival builds a complete Player
 * from them at each request, so the list, the offer and the fight agree on the opponent. The list
 * has to be requested first, since only index calls renewRivals, and makeRival refuses to work
 * before anything was drawn. Sparring keeps the ranks of those already fought and is emptied
 * together with the renewal.
 */
#include "Scripts/MasterData/MasterTable/Castle/LevelMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/Records/Castle/PracticeApi.h"
#include "Scripts/Records/Sorties/BattleBattleApi.h"
#include "Server/Battle/Formations.h"
#include "Server/Core/Player.h"
#include "Server/Core/Route.h"
#include "Server/Core/ServerTables.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Army.h"
#include "Server/Rules/Collection.h"
#include "Server/Rules/Equipment.h"
#include "Server/Rules/Experience.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Presets.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Sorties/Battles.h"
#include "Server/Rules/Sorties/Sparring.h"
#include "Server/Rules/Swords.h"

namespace LocalServer {

// Sparring. There are no other players here, so five rivals are made up for each day, from weaker than the player to
// stronger.

namespace {

// Rival 1 of a player whose swords average level 50 aims at 50 * 40 / 100 = 20, rival 5 at 60. The
// number of entries also sets how many opponents there are.
constexpr int LEVEL_PERCENTS[] {40, 65, 85, 100, 120}; // of the player's own, by opponent
constexpr int OPPONENTS = int(std::size(LEVEL_PERCENTS));
constexpr int SOLDIER_KINDS = 30;

// What today's rivals are made from.
struct Rivals {
    // Stays 0 until the first draw, which makeRival takes as a sign that there are no rivals yet.
    int day = 0;
    uint64_t seed = 0;
    int sword_level = 1, party_size = 1, player_level = 1; // the player's, when they were drawn

    RECORD(Rivals, day, seed, sword_level, party_size, player_level)
};

void renewRivals(Player& ioPlayer)
{
    // Within a day nothing is drawn again, so levelling up or changing the party doesn't alter the
    // rivals until the next day.
    if (ioPlayer.Get<Rivals>().day == DayOf(ioPlayer.Now()))
        return;
    const std::vector<Sword*> members = MembersOf(ioPlayer, 1);
    // The number of members is a divisor below.
    Require(!members.empty(), "the player has no party");
    int levels = 0;
    for (const Sword* const member : members)
        levels += member->level;
    // The level is the party's average, rounded down: 30, 41 and 50 make 121 / 3 = 40.
    ioPlayer.Get<Rivals>() = {DayOf(ioPlayer.Now()), ioPlayer.Luck().Next(), levels / int(members.size()),
                              int(members.size()), ioPlayer.Get<Profile>().level};
    ioPlayer.Get<Sparring>() = {};
}

// The stronger the opponent, the bolder: whoever stays away that day leaves the others in their order.
const SparringRivalMaster& characterOf(const Player& inPlayer, int inNumber)
{
    auto rivals = Tables::Where<SparringRivalMaster>({}, inPlayer.GetLanguage());
    Require(rivals.size() >= OPPONENTS, "five rivals are needed");
    // A generator of its own, started from the stored seed, strikes out the same rows at each
    // call. All five numbers therefore pick from the same list: of eight rows three go, and the
    // numbers 1 to 5 take the rest in table order.
    Chance luck {inPlayer.Get<Rivals>().seed};
    while (rivals.size() > OPPONENTS)
        rivals.erase(rivals.begin() + luck.Between(0, int(rivals.size()) - 1));
    return *rivals.at(size_t(inNumber - 1));
}

void addMember(Player& ioRival, const SwordMaster& inRow, int inLevel)
{
    const int serialId = AddSword(ioRival, inRow.SwordId).serial_id;
    Sword& sword = GetSword(ioRival, serialId);
    // The level is reached by granting experience. The clamp matters for weak parties: 3 * 40 /
    // 100 is 1, and a spread of -2 would make it -1, which becomes 1.
    AddExperience(ioRival, sword, ExperienceFor(inRow.SwordId, std::clamp(inLevel, 1, inRow.MaxLevel)));
    Heal(ioRival, sword);
    JoinParty(ioRival, 1, serialId);
    for (int slot = 1; slot <= inRow.EquipSlot; ++slot) {
        const int equipId = ioRival.Luck().Between(1, SOLDIER_KINDS);
        // Each slot gets one draw; if the sword can't wear that kind, the slot stays empty.
        if (CanWear(sword, slot, equipId))
            Equip(ioRival, sword, slot, AddEquipment(ioRival, equipId));
    }
}

// A whole castle that is never saved; the same all day long.
Player makeRival(const Player& inPlayer, int inNumber)
{
    const Rivals& rivals = inPlayer.Get<Rivals>();
    Require(rivals.day != 0, "the player hasn't seen the opponents");
    const int percent = LEVEL_PERCENTS[inNumber - 1];
    Player rival(0, inPlayer.Now());
    rival.Get<Session>() = inPlayer.Get<Session>();
    // Each number gets its own sequence. The rival is the result of the draws below in their exact
    // order, so one more or one fewer changes everything drawn after it.
    rival.Luck().state = rivals.seed + uint64_t(inNumber);

    std::vector<const SwordMaster*> rows = Tables::Where<SwordMaster>({{&SwordMaster::Symbol, 0}});
    std::erase_if(rows, [](const SwordMaster* row) { return !SwordData::GetIsNormalSword(row->SwordId); });
    // The division rounds towards zero, so only the outer two differ: a party of 3 meets parties
    // of 2, 3, 3, 3 and 4, as far as Party::SIZE allows.
    const int size = std::clamp(rivals.party_size + (inNumber - 3) / 2, 1, Party::SIZE);
    for (int place = 0; place < size; ++place) {
        const SwordMaster* const row = rival.Luck().Pick(rows);
        // A drawn row is taken out, so that no rival has the same sword twice.
        std::erase(rows, row);
        addMember(rival, *row, rivals.sword_level * percent / 100 + rival.Luck().Between(-2, 2));
    }

    Profile& profile = rival.Get<Profile>();
    profile.name = characterOf(inPlayer, inNumber).Name;
    profile.level = std::clamp(rivals.player_level * percent / 100, 1, Tables::All<LevelMaster>().back().Level);
    profile.secretary = MembersOf(rival, 1).front()->serial_id; // the list has his face beside the leader's name
    return rival;
}

RPracticeSummary summaryOf(const Player& inPlayer, int inNumber)
{
    Player rival = makeRival(inPlayer, inNumber);
    const SparringRivalMaster& character = characterOf(inPlayer, inNumber);
    return {.rank = inPlayer.Get<Sparring>().ranks.GetOr(inNumber),
            .name = rival.Get<Profile>().name,
            .castle_name = std::string(character.CastleName),
            .introduction = std::string(character.Comment),
            .level = rival.Get<Profile>().level,
            .sword_id = MembersOf(rival, 1).front()->sword_id,
            .secretary = SecretaryOf(rival).sword_id};
}

PracticeApi index(Call& ioCall)
{
    Player& player = ioCall.player;
    // Has to come before the summaries, which are built from the stored rivals.
    renewRivals(player);
    PracticeApi reply;
    WriteSwordStore(player, reply);
    reply.preset = PresetRecords(player);
    for (int number = 1; number <= OPPONENTS; ++number)
        reply.summary.Set(number, summaryOf(player, number));
    return reply;
}

PracticeOfferApi offer(Call& ioCall)
{
    // The bounds keep the number inside LEVEL_PERCENTS, which makeRival indexes without a check of
    // its own.
    Player rival = makeRival(ioCall.player, ioCall.form.Int("num", 1, OPPONENTS));
    PracticeOfferApi reply {.enemy_sword = SwordRecords(rival),
                            .enemy_equip = EquipRecords(rival),
                            .enemy_artifact = ArtifactRecords(rival)};
    reply.enemy_party.Set(1, PartyRecord(rival, 1));
    return reply;
}

BattlePracticeScoutApi scout(Call& ioCall)
{
    Player& player = ioCall.player;
    const int number = ioCall.form.Int("num", 1, OPPONENTS);
    // An opponent with a rank has been fought, and stays closed until renewRivals empties the
    // ranks.
    Require(!player.Get<Sparring>().ranks.Find(number), "that opponent has been fought today");
    Player rival = makeRival(player, number);
    // The formation comes from the player's own luck and not from the rival's seed, so unlike the
    // rival's swords it isn't fixed for the day.
    return ChallengeToSparring(player, ioCall.form.Int("party_no"), number,
                               SideOf(rival, 1, player.Luck().Between(1, FORMATION_COUNT)));
}

const Route ROUTES[] {
    {"/practice", index},
    {"/practice/offer", offer},
    {"/battle/practicescout", scout},
};

}

}
