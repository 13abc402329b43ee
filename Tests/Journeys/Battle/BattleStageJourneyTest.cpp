/*
 * Plays battles on the battle stage and checks what the screen shows at chosen moments. Most tests
 * open the stage, search for a seeded battle that meets a condition, hand its record to play and
 * wait for a view by name before they read or picture anything. The scouting tests go through
 * scout instead, which puts up the screen for choosing a formation and gathers the choices in
 * m_chosen. The last test builds its list of effects by hand, so it must also tell the driver of
 * the battle, load the assets and set up the line-up before it starts them one by one.
 */
#include "Engine/Scenes/Scenes.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Battle/Driver/BattleBase.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectEnemyReplenishment.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectMemberContent.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectStartBattle.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectStartPhase.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectUpdateTurnCount.h"
#include "Scripts/Battle/Members/BattleSwordHelper.h"
#include "Scripts/Battle/PreBattle/PreBattle.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Scenes/QuestMap/Result/ResultPopup.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Server/Core/ReplyJson.h"
#include "Server/Rules/Parties.h"
#include "Tests/Journeys/Battle/BattleJourney.h"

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
        // The driver holds the clone, so a test that scouts twice can reach the old screen and
        // destroy it before the next one is made.
        PreBattle& screen =
            *(driver().PreBattleClass = Clone(*view, &driver().PreBattleParent()).GetComponent<PreBattle>());
        // Subscribed before the screen is initialized, because with the automatic choice on nobody
        // taps, and a choice made early would otherwise be missed.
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

    // Nothing clears it within a test. A comparison with a vector of one element therefore also
    // proves that no choice was sent twice.
    std::vector<int> m_chosen;
};

// The condition for findBattle: no preemptive attack, entries for bow and gun on the enemy's side
// and for stone on the player's, and a victory. A test that waits for the volley canvas needs such
// a battle, since a record without volleys would give it nothing to wait for.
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
    // The same number goes to scout below, so the formation that is scouted is the one the battle
    // was fought with.
    sides.enemy.formation_id = 4;
    const BattleRecord battle = findBattle(sides, hasEveryVolley);

    scout(4);
    film("Scouting", 16, 0.45);
    waitForList();
    EXPECT_EQ(stage.Read("Formation1/AdvantageText"), "Advantage");
    EXPECT_EQ(stage.Read("Formation6/AdvantageText"), "Disadvantage");
    // The first pick is 3 and the second 1, and only then comes the button. The single 1 in
    // m_chosen shows that the last pick counts and that picking in the list sends nothing by
    // itself.
    stage.Tap("Formation3");
    EXPECT_FALSE(stage.CanTap("RolloverButton")) << "a double tap begins no battle";
    stage.Pass(0.3);
    stage.Tap("Formation1");
    stage.Pass(0.3);
    see("Formations");
    stage.Tap("RolloverButton");
    waitForChoice();
    EXPECT_EQ(m_chosen, std::vector {1});

    play(battle);
    film("Opening", 12, 0.25);
    waitForView("EnsenAttackContentCanvas");
    film("Volleys", 24, 0.25);
    waitForView("HakujinsenCanvas");
    stage.Pass(1.2);
    see("CloseCombat");
    EXPECT_EQ(stage.Read("SelectFormationText"), "Close Combat");
    // Tapped in the middle of the battle, so the comparison with the record further down also
    // covers a battle whose speed was changed on the way.
    stage.Tap("SpeedUpButton");
    EXPECT_EQ(stage.Read("BattleSpeedText"), "×1.7");
    playToEnd();
    expectShownAsInResult(battle);
    film("Ending", 8, 0.17);
    waitForView("BattleResultEffect");
    film("Rank", 12, 0.25);
}

// In the battles by the sea everybody stands in place from the start, and only there.
TEST_F(BattleStageJourney, EverybodyComesForAVolleyWhileAnotherEventRuns)
{
    // The clock is set by hand, so the scene does not depend on the day on which the test runs.
    openStage({.now = "2027-02-04 12:00:00"});
    LocalServer::Matchup sides = matchup(1, {.difficulty = 16, .is_boss = true, .seed = 3});
    LocalServer::GiveSoldiers(sides.enemy.fighters[1].member, 1, 999, 1001, 6);
    play(findBattle(sides, hasEveryVolley));
    waitForView("EnsenAttackContentCanvas");
    see("Volley");
    // Both sides are looked at while the volley canvas is up. An alpha of 1 means that the sword
    // is fully drawn and not still fading in.
    for (const bool isEnemy : {false, true})
        EXPECT_EQ(driver()
                      .BattleEffectMemberContentClass->GetSwordHelper(SwordStatusData::PartyIndexOf(1, isEnemy))
                      ->SwordCG->Alpha(),
                  1);
}

TEST_F(BattleStageJourney, ARivalsVolleysAreShotByPeople)
{
    openStage();
    LocalServer::Matchup sides = matchup(1, {.difficulty = 16, .is_boss = true, .seed = 3});
    LocalServer::GiveSoldiers(sides.enemy.fighters[1].member, 1, 999, 1001, 6);
    // Set before play, so that the battle is a practice one from its first effect on.
    driver().BattleType = BattleBase::BattleTypeEnum::Practice;
    play(findBattle(sides, hasEveryVolley));
    waitToSee("Enemy/Shooters/Archers", 60);
    const Image& archers = *stage.Find("Enemy/Shooters/Archers").GetComponent<Image>();
    EXPECT_NE(archers.ShownSprite(), archers.GetSprite()); // which are the shadows of a sortie
    stage.Pass(0.5);
    see("Volley");
}

TEST_F(BattleStageJourney, WhomAnAmuletSavesFromArrowsStaysInTheLine)
{
    openStage();
    // Two whole battles run on one stage, one for each amulet and the status it should leave
    // behind.
    for (const auto& [amulet, status] : {std::pair(ItemData::ID_AMULET_01, BattleData::PROTECTIVE_AMULET),
                                         {ItemData::ID_AMULET_02, BattleData::RESURRECTING_AMULET}}) {
        LocalServer::Matchup sides = matchup(1, {.difficulty = 30, .seed = 3});
        LocalServer::Member& weak = sides.player.fighters[1].member;
        // With one hit point and no soldiers to take the blow, a single arrow that does harm is
        // enough to call on the amulet.
        weak.hp = 1;
        weak.soldier1 = weak.soldier2 = weak.soldier3 = 0;
        weak.item_id = amulet;
        // The search asks the record for the status right after the first phase, so a battle in
        // which the amulet works only later, or not at all, is passed over. The lambda holds its
        // own copy of the member, amulet included.
        play(findBattle(sides, [=](const BattleRecord& battle) {
            return battle.first_atk.party.Get(weak.party_order).battle_status == status;
        }));
        waitForView("HakujinsenCanvas");
        stage.Pass(1.2);
        see(Format("Saved{}", amulet));
        // Index 1 is the second place of the player's party, where the weak sword stands. The wait
        // above gives the line time to settle, and a difference of one unit is allowed.
        const BattleSwordHelper& view = *driver().BattleEffectMemberContentClass->GetSwordHelper(1);
        EXPECT_NEAR(view.PlayerContentGO->GetRectTransform().AnchoredPosition().x,
                    BattleSwordHelper::GetMovePos(false, BattleData::THUMBNAIL_POS_DEFAULT), 1);
        playToEnd();
        // Clears the stage of this battle, so that the second round does not find its views.
        stage.Await(driver().BattleEffectDestroy(0, {}));
    }
}

TEST_F(BattleStageJourney, ChoosesTheWinningFormationByItselfOnlyWhenTheEnemysIsKnown)
{
    openStage({.language = "ja"});
    // The toggle is tapped before the scouting screen exists, so the screen has to take the
    // automatic choice from the saved setting.
    stage.Tap("FormationToggle");
    EXPECT_TRUE(SaveUtill::GetBoolean(PlayerPrefsKeyData::BATTLE_FORMATION_AUTO, false));
    scout(2);
    waitForChoice();
    // Nobody has tapped a formation here: against 2 the screen takes 5 by itself.
    EXPECT_EQ(m_chosen, std::vector {5});

    for (const int unknown : {0, 9}) {
        // Without this the old screen would stay beside the new one, and a search by name could
        // find the wrong list. In the first round it is the screen of formation 2 that goes.
        DestroyNow(&driver().PreBattleClass->GetGameObject());
        scout(unknown);
        waitForView("SearchLight");
        stage.Tap("SearchLight/Dark");
        waitForList();
        EXPECT_EQ(stage.Read("EnemyFormationName"), "不明");
    }
    see("Unknown");
    // The one entry is still the 5 from before. With 0 and 9 the automatic choice stayed on and
    // yet sent nothing.
    EXPECT_EQ(m_chosen.size(), 1u);
}

TEST_F(BattleStageJourney, SwitchingToAutomaticOverTheListChoosesOnce)
{
    openStage({.language = "zhtw"});
    scout(3);
    waitForList();
    stage.Tap("FormationToggle");
    stage.Pass(0.5);
    see("Automatic");
    waitForChoice();
    // Off and on again after the choice has been made. If each switch to automatic chose anew, a
    // second 6 would arrive within the three seconds.
    stage.Tap("FormationToggle");
    stage.Tap("FormationToggle");
    stage.Pass(3);
    EXPECT_EQ(m_chosen, std::vector {6});
}

TEST_F(BattleStageJourney, ARecordThatCannotBeReadLeavesTheScreenUsable)
{
    openStage();
    const BattleRecord battle = LocalServer::Fight(matchup(1, {.difficulty = 30}), 1);
    // Three kinds of fault: a field without a value, a word in the place of a number, and a number
    // in the attacks that belongs to nobody in the battle.
    const std::pair<const char*, std::optional<JsonValue>> faults[] {
        {"result", std::nullopt}, {"secretary_hp", "many"}, {"battle.*.attacks.*.atk", 424242}};
    for (const auto& [path, value] : faults) {
        // Made afresh from the sound battle each time, so the faults do not pile up and each is
        // tried alone.
        JsonValue record = LocalServer::ToJson(battle);
        LocalServer::Patch(record, path, value);
        EXPECT_ANY_THROW(play(record)) << path;
        // The next round plays on the same stage, so a failed start must leave no battle running,
        // no blocked screen and no loading icon.
        EXPECT_FALSE(driver().IsBattle);
        EXPECT_TRUE(isOpen());
        EXPECT_FALSE(MorvekSceneManager::Instance()->IsLoadingIconActive());
    }
}

TEST_F(BattleStageJourney, AnEffectThatFailsIsReportedAndTheResultStillOpens)
{
    openStage();
    play(LocalServer::Fight(matchup(3, {.difficulty = 1}), 1));
    waitForView("BattleStartCanvas");
    // Takes the line-up away from the driver in mid-battle, so that an effect which needs it
    // fails. The local pointer keeps it alive until it is put back, which must happen before the
    // rest of the battle can play.
    const Shared<BattleEffectMemberContent> lineUp = std::exchange(driver().BattleEffectMemberContentClass, nullptr);
    std::vector<std::string> reports;
    // The reports are stored inside the condition, because the look that ends the wait is also the
    // one that takes them.
    ASSERT_TRUE(stage.Until([&] { return !(reports = stage.TakeReports()).empty(); }));
    driver().BattleEffectMemberContentClass = lineUp;
    EXPECT_TRUE(reports[0].contains("A battle effect failed")) << reports[0];
    EXPECT_TRUE(stage.Until([] { return Scenes::FindComponent<ResultPopup>(true) != nullptr; }, 240));
}

TEST_F(BattleStageJourney, TheFoxHoldsTheBattleAfterASupportAttack)
{
    openStage();
    BattleRecord battle = findBattle(matchup(4, {.difficulty = 6}), [](const BattleRecord& one) {
        // Emptiness is tested first, since the first turn is read right after it.
        return !one.battle.empty() && one.battle[0].attacks[0].atk < 1000 && one.battle[0].attacks[0].double_ == 0;
    });
    // Written into the record after the fight, so the support attack and the message are there
    // whatever the seed gave.
    battle.battle[0].attacks[0].support = RSupportSword {.party_no = 2, .serial_id = 77, .sword_id = 53};
    battle.battle[0].info = {{.situation = 26, .file_name = {"koban_2"}}};
    play(battle);
    waitForView("MessageFox");
    // Half a minute without a tap. If the fox did not hold the battle, it could run on to its end
    // and open a popup.
    stage.Pass(30);
    see("Fox");
    EXPECT_FALSE(PopupManager::Instance()->ExistsOpenedPopup());
}

TEST_F(BattleStageJourney, ReinforcementsTakeThePlacesOfTheFallen)
{
    openStage({.language = "en"});
    BattleRecord record = LocalServer::Fight(matchup(1, {.difficulty = 20}), 1);
    LocalServer::Member general = matchup(1, {.difficulty = 20, .is_boss = true}).enemy.fighters[0].member;
    general.serial_id = 555;
    general.party_order = 2;
    // The other phases are emptied, so that just two turns are left and the second brings the
    // newcomers.
    record.first_atk = {};
    record.preemptive_attack.reset();
    record.one_on_one = {};
    record.battle = {{.turn_num = 1}, {.turn_num = 2}};
    auto& newcomers = record.battle[1].replenishments.emplace();
    newcomers.party.Set(2, general);
    newcomers.party.Set(3, {}); // he takes this place too
    newcomers.position.Set(2, -3);

    const auto battle = Make<BattleTurnData>(std::make_shared<BattleBattleApi>(record), LocalServer::ToJson(record));
    const auto opening = Make<BattleEffectStartDefensiveBattle>(battle);
    const auto lineUp = Make<BattleEffectMemberContent>(battle);
    const auto count = Make<BattleEffectUpdateTurnCount>();
    int turnsCounted = 0;
    count->UpdateRemainTurnCountObservable().Subscribe(driver(), [&](Unit) { ++turnsCounted; });
    // There is no play in this test, so the driver is given the battle and the line-up by hand
    // before anything loads or starts.
    driver().AdvSetupBattle(battle, opening);
    driver().AdvSetMemberContent(lineUp);
    // The order of the list is the order of playing. The newcomers are looked up by turn number,
    // which is why the key is 2.
    const BattleEffectList effects {opening, lineUp, Make<BattleEffectStartHakujinsen>(), count,
                                    Make<BattleEffectEnemyReplenishment>(*battle->ReplenishmentTurnDic.Get(2), false)};
    std::vector<Asset> assets;
    for (const Shared<BattleEffectBase>& effect : effects)
        effect->SetAssetLoad(assets);
    loadAssets(assets);
    lineUp->Setup();
    // The enemy's places start at index 6, so 7 is his second place, the one the general takes
    // with party order 2.
    const Ref<BattleSwordHelper> fallen = lineUp->GetSwordHelper(7);
    for (const Shared<BattleEffectBase>& effect : effects) {
        // The effect is started but not yet awaited, so the check one frame later falls into its
        // run. For the last effect this shows that the swap does not happen at once.
        const Task<> playing = effect->StartEffect(driver().Speed(), {});
        stage.Frame();
        EXPECT_EQ(lineUp->GetSwordHelper(7), fallen) << "he keeps his place until he has faded";
        stage.Await(playing);
    }
    see("Reinforced");

    EXPECT_EQ(turnsCounted, 1);
    // The reference turns false when its object is destroyed. Index 8 stays empty because the
    // newcomer in the third place is a blank member, while 7 now leads to the general.
    EXPECT_FALSE(fallen);
    EXPECT_FALSE(lineUp->GetSwordHelper(8));
    EXPECT_EQ(lineUp->GetSwordHelper(7)->GetGameObject().Parent()->Name(), "Enemy2");
    EXPECT_FLOAT_EQ(lineUp->GetSwordHelper(7)->PlayerContentGO->GetTransform().LocalPosition().x, 30);
}

}

}
