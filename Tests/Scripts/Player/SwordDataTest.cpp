/*
 * Checks the rules by which SwordData grades injuries, brings fatigue up to the present and builds
 * asset paths. They are static and work on the values passed in, so no sword has to be stored. The
 * fatigue test also sets up shared state: the stage clock and the recovery switch in PlayerData.
 */
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/Player/PlayerData.h"
#include "Tests/Scripts/Player/GameClock.h"

using namespace Morvek;

TEST(SwordData, TellsInjuriesByTheHitPointsThatAreLeft)
{
    struct Case {
        int hp, hpMax, injury, damage;
    };
    // The rows sit on both sides of each limit: 90 percent is unhurt, 65 is still grade 1, 31
    // still grade 2, and 30 is grade 3. No hit points left is grade 4, but 0 of 0 counts as
    // unhurt. DamageCheck gives the same grade less one, so -1 means no damage.
    for (const Case& one : std::initializer_list<Case> {{90, 100, 0, -1},
                                                        {89, 100, 1, 0},
                                                        {65, 100, 1, 0},
                                                        {64, 100, 2, 1},
                                                        {31, 100, 2, 1},
                                                        {30, 100, 3, 2},
                                                        {1, 100, 3, 2},
                                                        {0, 100, 4, 3},
                                                        {0, 0, 0, -1}}) {
        SCOPED_TRACE(Format("{} of {}", one.hp, one.hpMax));
        EXPECT_EQ(SwordData::GetInjury(one.hp, one.hpMax), one.injury);
        EXPECT_EQ(SwordData::DamageCheck(one.hp, one.hpMax), one.damage);
        EXPECT_EQ(SwordData::CheckIsMediumInjuryOrMore(one.hp, one.hpMax), one.injury >= 2);
    }
}

TEST(SwordData, CarriesFatigueOnToTheGameClock)
{
    using enum SwordData::FatigueType;
    const ClockStage stage("2026-07-26 18:00:00");
    const int onExpedition = 2;
    struct Case {
        SwordData::Fatigue said;
        bool recovers;
        int fatigue;
        SwordData::FatigueType type;
    };
    // From 17:47:06 to 18:00:00 are 12 minutes 54 seconds, which add 12 to 30. Forty minutes would
    // give 70, but recovery stops at 49; a value already above that, such as 60, stays. A start in
    // the future adds nothing, nor does an expedition. Burnout status 2 gives 0 until its end; at
    // 18:00:00 sharp it is over and the value is 49, unless recovery is switched off.
    for (const Case& one :
         std::initializer_list<Case> {{{30, "2026-07-26 17:47:06"}, true, 42, Normal},
                                      {{30, "2026-07-26 17:20:00"}, true, 49, Normal},
                                      {{30, "2026-07-26 18:05:00"}, true, 30, Normal},
                                      {{30, "2026-07-26 17:20:00", 0, "", onExpedition}, true, 30, Normal},
                                      {{30, "2026-07-26 17:20:00"}, false, 30, Normal},
                                      {{5, ""}, true, 5, Red},
                                      {{15, ""}, true, 15, Orange},
                                      {{60, "2026-07-26 17:20:00"}, true, 60, High},
                                      {{100, ""}, true, 100, Great},
                                      {{101, ""}, true, 101, Normal},
                                      {{5, "", 1}, true, 5, BurnoutBefore},
                                      {{15, "", 1}, true, 15, Orange},
                                      {{5, "", 2, "2026-07-26 18:01:00"}, true, 0, Burnout},
                                      {{5, "", 2, "2026-07-26 18:00:00"}, true, 49, Normal},
                                      {{5, "", 2, "2026-07-26 17:00:00"}, false, 0, Burnout}}) {
        SCOPED_TRACE(Format("{} since {}, burnout {} until {}", one.said.fatigue, one.said.recoveredAt,
                            one.said.burnoutStatus, one.said.burnoutRecoveryAt));
        // The switch lives in the shared PlayerData, so each row sets it anew instead of
        // inheriting the value of the row before.
        PlayerData::Current().IsAutoFatigueRecover = one.recovers;
        EXPECT_EQ(SwordData::GetFatigueRecover(one.said), one.fatigue);
        EXPECT_EQ(SwordData::GetFatigueType(one.said), one.type);
    }
}

TEST(SwordData, FindsPicturesById)
{
    const std::string characters = "Morvek/Assetbundle/Common/Characters/";
    // Ids are padded to six digits, and 100000 is the first one looked up among the enemies.
    EXPECT_EQ(SwordData::GetSpritePath(99999, "Normal"), characters + "Swords/099999/Common/Normal.png");
    EXPECT_EQ(SwordData::GetSpritePath(100000, "Normal"), characters + "Enemies/100000/Common/Normal.png");
    // 26 and 50 are the two ends of one atlas of 25 portraits; an error of one in the rounding
    // would send either to a neighbouring atlas.
    for (const int id : {26, 50})
        EXPECT_EQ(SwordData::GetPortraitPath(id), characters + "Portrait/atlas-portrait-000026_000050.spriteatlas");
}
