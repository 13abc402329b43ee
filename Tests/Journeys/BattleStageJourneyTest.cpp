/*
 * Plays one stage battle through the screens, from the choice of a formation to the final rank. A
 * battle that fits the test is sought first, so that what is shown can be compared with a known
 * record. The scouting screen reports the choice through an observable into m_chosen, and
 * waitForChoice polls that list; scout therefore has to run before either wait. The same record is
 * then played and checked once it has ended.
 */
#include "Scripts/Battle/Driver/BattleBase.h"
#include "Scripts/Battle/PreBattle/PreBattle.h"
#include "Scripts/Common/PlayerState/PlayerData.h"
#include "Scripts/Common/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/Common/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Server/Core/ReplyJson.h"
#include "Server/Rules/Parties.h"
#include "Tests/Journeys/BattleJourney.h"

namespace Morvek {

namespace {

using LocalServer::BattleRecord;

class BattleStageJourney : public BattleJourney {
protected:
    // The formation that is chosen comes to stand in m_chosen.
    void scout(int inEnemyFormation)
    {
        const std::string path =
            AssetPathUtil::GetAssetbundleBattleEffectsPath("PreBattle/PreBattle", AssetPathUtil::TypeEnum::prefab);
        const Ref<GameObject> view = stage.Await(AssetBundleManager::Instance()->LoadAsset<GameObject>(path, {}));
        PreBattle& screen =
            *(driver().PreBattleClass = Clone(*view, &driver().PreBattleParent()).GetComponent<PreBattle>());
        // Subscribed before the screen is initialised, so that no choice can be made unheard. The
        // choices are collected in a list, which also shows if one is reported twice.
        screen.OnStartBattleObservable().Subscribe(screen, [this](int id) { m_chosen.push_back(id); });
        stage.Await(screen.InitializePreBattle(matchup(1, {.difficulty = 1}).player.fighters[0].member.serial_id,
                                               inEnemyFormation, false, {}));
    }

    void waitForList()
    {
        ASSERT_TRUE(stage.Until([this] { return stage.CanSee("Formation1") && isOpen(); }));
    }
    void waitForChoice()
    {
        ASSERT_TRUE(stage.Until([this] { return !m_chosen.empty(); }));
    }

    std::vector<int> m_chosen;
};

// Accepts a battle only if there is something to see in each kind of volley that is filmed: bows
// and guns on the enemy's side, stones on the player's. A preemptive attack or a battle that is
// not won rules it out.
bool hasEveryVolley(const BattleRecord& inBattle)
{
    const LocalServer::RangedPhase& phase = inBattle.first_atk;
    return !inBattle.preemptive_attack && !phase.bow.enemy.IsEmpty() && !phase.gun.enemy.IsEmpty()
        && !phase.stone.player.IsEmpty() && LocalServer::IsWon(inBattle);
}

TEST_F(BattleStageJourney, LeadsFromScoutingThroughVolleysToTheRank)
{
    openStage({.language = "en"});
    LocalServer::Matchup sides = matchup(1, {.difficulty = 16, .is_boss = true, .seed = 3});
    LocalServer::GiveSoldiers(sides.enemy.fighters[1].member, 1, 999, 1001, 6);
    sides.enemy.formation_id = 4;
    const BattleRecord battle = findBattle(sides, hasEveryVolley);

    // The same formation as in sides.enemy.formation_id, so that the advice on the screen belongs
    // to the battle that is played afterwards.
    scout(4);
    film("Scouting", 16, 0.45);
    waitForList();
    EXPECT_EQ(stage.Read("Formation1/AdvantageText"), "Advantage");
    EXPECT_EQ(stage.Read("Formation6/AdvantageText"), "Disadvantage");
    // Two formations are tapped, but only RolloverButton confirms. If a tap alone were reported,
    // m_chosen would begin with 3 instead of being exactly {1}.
    stage.Tap("Formation3");
    stage.Tap("Formation1");
    see("Formations");
    stage.Tap("RolloverButton");
    waitForChoice();
    EXPECT_EQ(m_chosen, std::vector {1});

    play(battle);
    film("Opening", 16, 0.25);
    waitForView("EnsenAttackContentCanvas");
    film("Volleys", 24, 0.27);
    waitForView("HakujinsenCanvas");
    stage.Pass(1.2);
    see("CloseCombat");
    EXPECT_EQ(stage.Read("SelectFormationText"), "Close Combat");
    stage.Tap("SpeedUpButton");
    EXPECT_EQ(stage.Read("BattleSpeedText"), "×1.7");
    playToEnd();
    expectShownAsInResult(battle);
    film("Ending", 16, 0.17);
}

}

}
