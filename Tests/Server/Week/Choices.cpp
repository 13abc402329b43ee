/*
 * Makes the choices of a sensible player: whom to mend first, whom to send, whom to keep and whom
 * to give away. Ranking() picks the best sword of each base id and orders them by power;
 * SpareSwords() builds on it and offers what is left over. ExpeditionParty() fits a given order of
 * swords to the conditions of a field. They read the player and change nothing in him themselves,
 * and the pointers that they return point to his own swords, so he must outlive them.
 */
#include "Tests/Server/Week/Choices.h"

#include "Engine/Core/Strings.h"
#include "Engine/Data/Json.h"
#include "Scripts/MasterData/MasterTable/Maps/ConquestConditionMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Jobs.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Swords.h"

namespace LocalServer {

namespace {

constexpr int NIGHT = 4, VAULT = 7; // as BoardPlan numbers them
constexpr size_t MOST_AT_ONCE = 30;

// Whoever can still awaken is worth the trouble.
int powerOf(const Sword& inSword, bool inIsNarrow)
{
    using enum SwordTypeEnum;
    constexpr std::array LONG_BLADES {LongSword, LargeSword, Spear, Halberd};
    constexpr std::array SMALL_BLADES {Dagger, ShortSword};
    const auto type = SwordTypeEnum(SwordRow(inSword.sword_id).Type);
    const Stats stats = StatsOf(inSword);
    // In a narrow place a spear with 40 attack loses 10, and a dagger with 30 attack and 20
    // defence gains 25. A last form still ahead adds a quarter, so 200 becomes 250.
    int power = stats.hp + stats.atk + stats.def;
    if (inIsNarrow && Contains(LONG_BLADES, type))
        power -= stats.atk / 4;
    if (inIsNarrow && Contains(SMALL_BLADES, type))
        power += (stats.atk + stats.def) / 2;
    const SwordMaster* const lastForm = FindForm(inSword.sword_id, int(SwordSymbolEnum::Kiwame));
    return lastForm && lastForm->SwordId != inSword.sword_id ? power * 5 / 4 : power;
}

}

// Rounds down, so a single lost point already shows: 199 of 200 is 99.
int HealthPercent(const Sword& inSword) { return 100 * inSword.hp / StatsOf(inSword).hp; }

std::vector<Sword*> HurtMembers(Player& ioPlayer)
{
    // Sorted with the worst share of health first, so that whoever can mend only a few begins with
    // those.
    std::vector<Sword*> hurt = MembersOf(ioPlayer, 1);
    std::erase_if(hurt,
                  [&](const Sword* one) { return one->hp == MostHealth(ioPlayer, *one) || !IsAtHome(ioPlayer, *one); });
    std::ranges::stable_sort(hurt, {}, [](const Sword* one) { return HealthPercent(*one); });
    return hurt;
}

std::vector<int> Ranking(Player& ioPlayer, const BoardPlan* inBoard)
{
    const bool isNarrow = inBoard && (inBoard->time == NIGHT || Contains(inBoard->location, VAULT));
    struct Candidate {
        bool isInParty = false;
        int power = 0;
        bool isLocked = false;
        int serialId = 0;
        // Compares the fields in the order in which they are declared: a sword in a party beats a
        // stronger one outside, then power, the lock and the higher serial id decide. Moving a
        // field changes who is kept.
        auto operator<=>(const Candidate&) const = default;
    };
    std::map<int, Candidate> byBaseId;
    for (const auto& [serialId, sword] : ioPlayer.Get<Army>().swords) {
        Candidate& best = byBaseId[SwordRow(sword.sword_id).BaseId];
        best = std::max(
            best, Candidate {PartyOf(ioPlayer, serialId) != 0, powerOf(sword, isNarrow), sword.protect != 0, serialId});
    }
    std::vector<Candidate> candidates;
    for (const auto& [baseId, best] : byBaseId)
        candidates.push_back(best);
    // By power alone, so being in a party helps only against swords of the same base id. Equals
    // stay in the order of their base ids.
    std::ranges::stable_sort(candidates, std::greater(), &Candidate::power);
    std::vector<int> serialIds;
    std::ranges::transform(candidates, std::back_inserter(serialIds), &Candidate::serialId);
    return serialIds;
}

std::vector<const Sword*> SpareSwords(Player& ioPlayer)
{
    // Without a board, so that no single place decides who is kept.
    const std::vector<int> kept = Ranking(ioPlayer);
    std::vector<const Sword*> spare;
    for (const auto& [serialId, sword] : ioPlayer.Get<Army>().swords) {
        if (spare.size() < MOST_AT_ONCE && sword.protect == 0 && !Contains(kept, serialId)
            && PartyOf(ioPlayer, serialId) == 0 && IsAtHome(ioPlayer, sword)
            && !FindJobOf(ioPlayer, JobKind::Duty, serialId))
            spare.push_back(&sword);
    }
    return spare;
}

std::string ListOf(const std::vector<const Sword*>& inSwords)
{
    return Strings::Join(inSwords, ",", &Sword::serial_id);
}

std::vector<int> ExpeditionParty(Player& ioPlayer, int inFieldId, std::vector<int> inSerialIds)
{
    const auto& row = Tables::Get<ConquestConditionMaster>({{&ConquestConditionMaster::FieldId, inFieldId}});
    // The row parts its conditions with semicolons; brackets and commas make a JSON list of them.
    // An empty value becomes an empty list, which asks for nobody.
    std::string conditions = Format("[{}]", row.ConditionValue);
    std::ranges::replace(conditions, ';', ',');

    // Those of the kinds that are asked for change places with the first, and the rest follow in their order.
    size_t chosen = 0;
    for (const ConditionData& condition : Json::Read<std::vector<ConditionData>>(conditions)) {
        for (int count = 0; count < condition.value; ++count, ++chosen) {
            // Searches only from the first free place on, so nobody is counted for two conditions.
            // If the first match stands at 3 and nobody is chosen yet, 3 and 0 change places.
            const auto one = std::find_if(inSerialIds.begin() + std::ptrdiff_t(chosen), inSerialIds.end(), [&](int id) {
                return SwordRow(GetSword(ioPlayer, id).sword_id).Type == condition.target;
            });
            if (one == inSerialIds.end())
                return {};
            std::swap(inSerialIds[chosen], *one);
        }
    }
    // Cut before the levels are added up, so that only those who really go count towards the level
    // asked for. An empty list means that no party can be sent.
    inSerialIds.resize(std::min<size_t>(inSerialIds.size(), Party::SIZE));
    int levels = 0;
    for (const int serialId : inSerialIds)
        levels += GetSword(ioPlayer, serialId).level;
    return levels >= row.Level ? inSerialIds : std::vector<int>();
}

}
