#include "Scripts/Battle/Driver/BattleBase.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectEndBattle.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Server/Rules/Sorties/Battles.h"
#include "Tests/Journeys/Battle/BattleJourney.h"

namespace Morvek {

namespace {

constexpr int BATTLES_EACH = 25;

// Each of these plays its own seeds, one battle after another on the same stage; every other one on a slow phone.
class SeededBattles : public BattleJourney, public testing::WithParamInterface<int> {
protected:
    // Parties of every strength against enemies of every strength; some swords go in to break, with or without an
    // amulet.
    LocalServer::BattleRecord fight(uint64_t inSeed)
    {
        LocalServer::Chance luck {inSeed};
        const int partyNo = luck.Between(1, 3);
        LocalServer::Matchup sides = matchup(partyNo,
                                             {.episode_id = luck.Between(1, 8),
                                              .difficulty = luck.Between(1, 32),
                                              .is_boss = luck.Percent(25),
                                              .is_powerful = luck.Percent(10),
                                              .seed = inSeed});
        sides.player.formation_id = luck.Between(1, 6);
        if (luck.Percent(20)) {
            sides.isSparring = true;
            sides.enemy = matchup(luck.Between(1, 2), {.difficulty = 1}).player;
            for (LocalServer::Fighter& opponent : sides.enemy.fighters)
                opponent.member.serial_id += 10'000;
        } else if (luck.Percent(40)) {
            LocalServer::Member& weak = sides.player.fighters.at(2).member;
            weak.hp = weak.hp_max / 6;
            weak.item_id = luck.Between(0, 2);
        }
        return LocalServer::Fight(sides, inSeed);
    }
};

TEST_P(SeededBattles, EndAsTheirRecordsSayWithoutLoadingAnythingOnTheWay)
{
    if (GetParam() % 2 == 0)
        stage.SetUnevenFrames(unsigned(GetParam()) + 1);
    openStage();
    driver().BattleType = BattleBase::BattleTypeEnum::Other; // without a result, and at a speed of the test's own
    int loads = 0;
    AssetBundleManager::Instance()->OnAssetLoadCompleteAsObservable().Subscribe(driver(), [&](Unit) { ++loads; });

    for (int round = 0; round < BATTLES_EACH && !HasFailure(); ++round) {
        const auto seed = uint64_t(GetParam() * BATTLES_EACH + round + 1);
        SCOPED_TRACE(Format("seed {}", seed));
        const LocalServer::BattleRecord battle = fight(seed);
        play(battle);
        loads = 0;
        driver().OtherBattleSpeed.Set(std::array {1.0f, 1.7f, 2.0f}[seed % 3]);
        stage.Pass(4);
        driver().OtherBattleSpeed.Set(seed % 8 == 0 ? 2 : 6); // in the middle; most of them faster than a player can
        playToEnd();
        expectShownAsInResult(battle);
        EXPECT_EQ(loads, 0);
        stage.Pass(2);
        stage.Await(driver().BattleEffectDestroy(0, {}));
        stage.Frame();
    }
}

INSTANTIATE_TEST_SUITE_P(Hundreds, SeededBattles, testing::Range(0, 8));

}

}
