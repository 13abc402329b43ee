/*
 * Tries to use up swords and artifacts that must be kept, then sends a request that is allowed.
 * The refusals come first and share their base and, for swords, the first material with that
 * request, so a refusal that had consumed something would make it fail.
 */
#include "Scripts/Records/Swords/ArtifactApi.h"
#include "Scripts/Records/Swords/CompositionApi.h"
#include "Server/Rules/Equipment.h"
#include "Server/Rules/Jobs.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Swords.h"
#include "Tests/Server/ServerTest.h"

namespace LocalServer {

namespace {

using EnhanceServer = ServerTest;

TEST_F(EnhanceServer, NoSwordThatIsLockedBusyOrNamedTwiceIsUsedUp)
{
    begin("veteran");
    int base = 0, twin = 0, other = 0, locked = 0, onDuty = 0, inParty = 0;
    edit([&](Player& player) {
        // These four are of one kind, so a refusal of locked or onDuty can't come from the kind.
        for (int* serialId : {&base, &twin, &locked, &onDuty})
            *serialId = AddSword(player, 1).serial_id;
        other = AddSword(player, 5).serial_id;
        GetSword(player, locked).protect = 1;
        StartJob(player, {.kind = JobKind::Duty, .swords = {onDuty}}, 60);
        inParty = GetParty(player, 2).members[0];
    });
    const auto with = [&](int second) {
        return Request::Values {{"base_serial_id", std::to_string(base)},
                                {"material_serial_id", Format("{},{}", twin, second)}};
    };
    for (const int refused : {base, twin, locked, onDuty, inParty})
        EXPECT_TRUE(isRefused("/composition/compose", with(refused))) << refused;
    // A union wants the same kind as the base, while composing, below, accepts this one.
    EXPECT_TRUE(isRefused("/composition/union", with(other)));

    const auto reply = post<CompositionComposeApi>("/composition/compose", with(other));
    EXPECT_FALSE(reply.composition->sword.Find(twin));
    EXPECT_EQ(reply.composition->duty, std::vector {onDuty});
}

TEST_F(EnhanceServer, NoArtifactThatIsLockedWornOrOfAnotherKindIsUsedUp)
{
    begin("veteran");
    int base = 0, twin = 0, other = 0, locked = 0, worn = 0;
    edit([&](Player& player) {
        // All three are alike, so the lock alone keeps locked from being used, and twin shows that
        // the kind itself is accepted.
        for (int* serialId : {&base, &twin, &locked})
            *serialId = AddArtifact(player, 1001);
        other = AddArtifact(player, 1002);
        GetArtifact(player, locked).protect = 2;
        worn = MembersOf(player, 1)[0]->artifacts[0];
    });
    const auto with = [&](int material) {
        return Request::Values {{"base_artifact_serial_id", std::to_string(base)},
                                {"material_artifact_serial_ids", std::to_string(material)}};
    };
    for (const int refused : {base, other, locked, worn})
        EXPECT_TRUE(isRefused("/artifact/union", with(refused))) << refused;
    EXPECT_EQ(post<ArtifactUnionApi>("/artifact/union", with(twin)).union_artifact->level, 2);
}

}

}
