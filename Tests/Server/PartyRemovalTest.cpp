/*
 * Removes swords from parties through the request and checks which removals are refused: a sword
 * that isn't in the named place, a place beyond the party, a party that is away and the last one
 * left.
 */
#include "Scripts/Api/Repository/Records/PartyApi.h"
#include "Tests/Server/ServerTest.h"

namespace LocalServer {

using PartyRemoval = ServerTest;

TEST_F(PartyRemoval, TakesOnlyTheNamedSwordOfAPartyAtHomeAndLeavesALeader)
{
    begin("veteran");
    OrderedMap<int, RParty> parties = post<PartyListApi>("/party/list").party;
    const auto form = [&](int partyNo, int place, int placeOfSword) -> Request::Values {
        return {{"party_no", std::to_string(partyNo)},
                {"order", std::to_string(place)},
                {"serial_id", std::to_string(*parties[partyNo].slot[placeOfSword].serial_id)}};
    };
    EXPECT_TRUE(isRefused("/party/removesword", form(1, 2, 3)));
    EXPECT_TRUE(isRefused("/party/removesword", form(1, 7, 3)));
    EXPECT_TRUE(isRefused("/party/removesword", form(4, 1, 1))) << "on an expedition";
    // The form reads parties anew, so each round names whoever the last reply put first. Five
    // rounds, from 6 down to 2, leave one sword.
    for (int left = 6; left > 1; --left)
        parties = post<PartyRemoveSwordApi>("/party/removesword", form(1, 1, 1)).party;
    EXPECT_FALSE(parties[1].slot[2].serial_id);
    EXPECT_TRUE(isRefused("/party/removesword", form(1, 1, 1)));
}

}
