/*
 * Plays a survey in stages: a road on which dice give the steps, a fort with bases and cannons,
 * lanes under watch, and a hall with the last boss. Most tests seed a player shortly before the
 * transition they are about, set out, move with goTo() and wait until the map is at rest. They
 * read square, stage and steps from the map's own data, which is there only while the map is up.
 * What must come from the server is changed there and fetched by a restart; changes to the
 * client's store take effect at once. The last tests follow a paused or ended survey through home,
 * the tops and the end of the event.
 */
#include "Engine/Graphics/Screen.h"
#include "Engine/Scenes/Scenes.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Text.h"
#include "Scripts/Earlier/QuestMap/QuestMapBase.h"
#include "Scripts/Earlier/QuestTop/Party/QuestTopPartyScrollController.h"
#include "Scripts/Events/Kofu/KofuData.h"
#include "Scripts/Events/Kofu/QuestMapKofuNew.h"
#include "Scripts/Player/SwordRecords/RecordLists.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Scenes/QuestMap/QuestMapScene.h"
#include "Scripts/Scenes/QuestTop/QuestTopArguments.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/Core/SimpleAudioComponent.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Server/Rules/Equipment.h"
#include "Server/Rules/Guests.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Sorties/Defense.h"
#include "Server/Rules/Sorties/EventReward.h"
#include "Tests/Journeys/Events/SurveyJourney.h"

namespace Morvek {

// The survey with the tower defence, stage by stage.
class KofuJourney : public SurveyJourney {
protected:
    static QuestMapKofuNew& map() { return *QuestMapScene::Setter<QuestMapKofuNew>(); }
    // Taken anew from the running map at each call, so no reference outlives a change of scene; it
    // must not be called at home.
    static KofuData& survey() { return *map().GetEventData<KofuData>(); }

    // After the next move an enemy comes onto the party's square.
    static std::string underAttack()
    {
        // One move is left, so any step ends the party's turn and lets the enemy on 28 come. Three
        // are beaten already: the next victory makes four, the number at which the tests go on to
        // the cannons.
        return atFort(20,
                      R"("bases": [18, 20, 22, 25, 26], "cannons": [33, 34], "enemies": {"1": 28}, )"
                      R"("last_number": 1, "beaten": 3, "moves_left": 1)");
    }

    // Passes over draws of the player's luck until one would hit the cannon's percentage. Whatever
    // else draws before the shot would shift the row again, so call it last, right before the move
    // is confirmed.
    void letCannonFire() // in the enemies' next turn
    {
        onServer([](LocalServer::Player& player) {
            while (!LocalServer::Chance(player.Luck()).Percent(LocalServer::DefenseRules().shotPercent))
                player.Luck().Next();
        });
    }

    static bool isMusicPlaying()
    {
        // Asks the sounds in the scene themselves: one that is there but paused or stopped does
        // not count, nor does an effect or a voice.
        return std::ranges::any_of(Scenes::FindComponents<SimpleAudioComponent>(), [](const auto* sound) {
            return sound->GetData()->AudioCategoryType() == AudioCategoryType::Bgm
                && sound->CurrentStatus() == AudioStatusType::Playing;
        });
    }

    // On the open panel, of which it keeps a picture.
    std::string soldiersOfTheSecond(const std::string& inPicture)
    {
        // The same button opens and closes the panel, so it has to be closed before the call. It
        // is closed again afterwards, since the tests go on to tap the map.
        tap("MenuTabButton");
        stage.Pass(0.3);
        see(inPicture);
        const std::string left = stage.Read("Place2/EquipSoldier1/HpText");
        tap("MenuTabButton");
        return left;
    }
};

TEST_F(KofuJourney, TheFirstSurveyBeginsWithTipsAndADie)
{
    openTab("surveyor", {.language = "en"});
    tap("RewardButton");
    waitFor("EventRewardListPopup/CloseButton");
    see("Rewards");
    tap("EventRewardListPopup/CloseButton");
    setOut();
    tapUntilSeen("OrientationPopup/CloseButton");
    see("Tips");
    tap("OrientationPopup/CloseButton");
    tapUntilSeen("MultipleItemUsePopup");
    stage.Pass(0.5);
    see("Dice");
    // The question is put off here, and the die thrown from the menu instead, so both ways to the
    // dice are covered.
    tap("MultipleItemUsePopup/CloseButton");
    stage.Pass(0.5);
    see("Later");
    tap("MenuTabButton"); // as the question said
    tap("MainDiceButton/Face");
    tap("Item53/UseButton");
    stage.Pass(1);
    see("Throw");
    tapUntil([this] { return stage.CanTap(tile(2)); });
    see("Valley");
    tap("MenuTabButton");
    see("Menu");
    tap("MenuTabButton");
    goTo(2);
    stage.Pass(0.8);
    see("Find");
    // The party's arrival, the open choice and the blinking hint do not come together; the check
    // below needs all three.
    tapUntil([&] { return survey().CheckIsTapSquare() && map().CurrentSquareId == 2 && stage.CanSee("BlinkText"); });
    see("NextSquares");
    const RectTransform& hint = stage.Find("BlinkCloudGo").GetRectTransform();
    // The hint's rectangle is in its own space, so the tile's corners are brought from the world
    // into it before they are compared.
    for (const Vec3 corner : stage.Find(tile(6)).GetRectTransform().WorldCorners())
        EXPECT_FALSE(hint.GetRect().Contains(hint.PointFromWorld(corner).XY())) << "it hides a square to choose";
}

TEST_F(KofuJourney, ASurveyMayBeLeftWhileTheDieRolls)
{
    openTab("surveyor");
    setOut();
    tapUntilSeen("OrientationPopup/CloseButton");
    tap("OrientationPopup/CloseButton");
    tapUntilSeen("MultipleItemUsePopup");
    tap("Item53/UseButton");
    // A second into the throw the die still rolls; leaving must work without waiting for its
    // result.
    stage.Pass(1);
    leave();
}

TEST_F(KofuJourney, TheEarlierTopLeadsToTheFortToo)
{
    begin("surveyor", {.at = MorvekScene::EventTop, .language = "en"});
    hurryBattles();
    waitFor("OpenRewardPopupButton");
    see("Top");
    tap("OpenRewardPopupButton");
    stage.Pass(0.5);
    see("Rewards");
    tap("EventRewardPopup/CloseButton");
    press("PartySelectButton");
    press("QuestStartButton");
    tapUntilSeen("OrientationPopup/CloseButton");
    see("Map");
}

TEST_F(KofuJourney, ADieIsBoughtOnTheWayAndLeadsToTheDrillGround)
{
    // On square 5 without a step left, the survey asks for a die at once, and with none of item 52
    // in store the way leads through the purchase.
    openTab("surveyor", {.changes = onTheRoad(5, 0) + "\nitem 52 count=0", .language = "en"});
    setOut();
    tapUntilSeen("MultipleItemUsePopup");
    buyOnTheRoad("Item52/BuyButton");
    see("Bought");
    tap("Item52/UseButton");
    stage.Pass(1);
    see("Throw");
    goTo(7);
    stage.Pass(0.8);
    see("Drill");
    tapUntil([this] { return map().CurrentSquareId == 7 && isAtRest(); });
    see("Trained");
    EXPECT_EQ(survey().ExpRate, 50);
    expectSameAsServer();
}

TEST_F(KofuJourney, AfterMidnightThereAreNewDice)
{
    openTab("surveyor", {.changes = "now 2027-01-12 23:50:00\n" + onTheRoad(5, 0), .language = "en"});
    // The passes must be gone before midnight, or the button that can be pressed later would prove
    // nothing.
    useUpPasses();
    setOut();
    tapUntilSeen("MultipleItemUsePopup");
    see("None");
    EXPECT_FALSE(canPress("Item53/UseButton"));
    tap("MultipleItemUsePopup/CloseButton");
    // From 23:50 to 00:10 of the next day. The popup is closed before and opened again after, so
    // that it is built from the new day's numbers.
    passTime(std::chrono::minutes(20));
    tap("MenuTabButton");
    tap("MainDiceButton/Face");
    see("NewOnes");
    EXPECT_TRUE(canPress("Item53/UseButton"));
    tap("Item53/UseButton");
    tapUntil([this] { return stage.CanTap(tile(7)) && isOpen(); });
}

TEST_F(KofuJourney, WhoeverHasNoSalveBuysItOnTheWay)
{
    // The same item as in the changes below, where its count is set to 0; the single purchase
    // therefore makes 1.
    constexpr int SALVE = 32;
    openTab("surveyor", {.changes = onTheRoad(15, 3) + "\nitem 32 count=0", .language = "en"});
    setOut();
    tapUntil([this] { return stage.CanTap(tile(16)) && isOpen(); });
    tap("MenuTabButton");
    tap("RecoverButton/Face");
    tap("SupplyPopup/RecoveryTab");
    see("Lacking");
    buyOnTheRoad("SupplyPopup/BuyButton");
    see("Bought");
    EXPECT_EQ(UserItemDataManager::GetItemNum(SALVE), 1);
}

TEST_F(KofuJourney, ABadlyHurtLeaderIsCuredOrGoesHome)
{
    openTab("surveyor", {.changes = onTheRoad(15, 3), .language = "en"});
    setOut();
    tapUntil([this] { return stage.CanTap(tile(16)) && isOpen(); });
    // The front member is the leader, and the question names him for that reason. The wound is
    // made on the server alone, so the restart is needed to bring it to the client.
    onServer([](LocalServer::Player& player) { MembersOf(player, 1).front()->hp = 1; });
    restart();
    tapUntilSeen("ResearchCommonPopup/YesButton");
    stage.Pass(0.5);
    see("Hurt");
    EXPECT_TRUE(stage.Read("ResearchCommonPopup/MainText").starts_with("The leader"));
    tap("ResearchCommonPopup/NoButton");
    tapUntil(isHome);
}

TEST_F(KofuJourney, TheRoadOfTheSecondFieldEndsWithARest)
{
    openTab("surveyor", {.changes = onTheRoad(15, 3, 2) + "\nchange 54 hp=40", .language = "ja"});
    setOut();
    tapUntil([this] { return stage.CanTap(tile(16)) && isOpen(); });
    see("Road");
    onServer([](LocalServer::Player& player) {
        // Leaves one soldier in the first unit of each member, so the rest has something to
        // restore: the panel shows 1 before square 16 and 21 after it.
        for (const LocalServer::Sword* const member : MembersOf(player, 1))
            GetEquipment(player, member->soldiers[0]).soldiers_left = 1;
    });
    restart();
    tapUntil([this] { return stage.CanTap(tile(16)) && isOpen(); });
    EXPECT_EQ(soldiersOfTheSecond("Few"), "1");
    goTo(16);
    stage.Pass(1.3);
    see("Rest");
    // Tile 17 belongs to the fort, so both the stage and the tile are awaited before the panel is
    // read again.
    tapUntil([this] { return survey().IsTowerDefense && stage.CanTap(tile(17)) && isOpen(); });
    EXPECT_EQ(soldiersOfTheSecond("Siege"), "21");
    expectSameAsServer();
}

TEST_F(KofuJourney, AFerryTicketOpensTheShortcut)
{
    openTab("surveyor", {.changes = onTheRoad(2, 3), .language = "en"});
    setOut();
    goTo(6);
    stage.Pass(1);
    see("Gate");
    tap("SingleItemUsePopup/CompleteButton");
    waitUntilUnseen("GatePlace/WarpGate");
    // The button's own sound has to end first, or it would be taken for that of the gate, which
    // must follow within the time given in the next line.
    ASSERT_TRUE(stage.Until([] { return !MorvekSoundManager::IsPlayingSe(); })) << "the button still sounds";
    EXPECT_TRUE(stage.Until([] { return MorvekSoundManager::IsPlayingSe(); }, 1)) << "so does the gate, once gone";
    tapUntil([this] { return map().CurrentSquareId == 6 && isAtRest(); });
    see("Beyond");
}

TEST_F(KofuJourney, TheSiegeBeginsWhereThePartyRests)
{
    openTab("surveyor", {.changes = onTheRoad(15, 3), .language = "en"});
    setOut();
    goTo(16);
    tapUntil([this] { return survey().IsTowerDefense && stage.CanTap(tile(17)) && isOpen(); });
    stage.Pass(1);
    see("Siege");
}

// A link leads over several squares; the enemies come after the third move.
TEST_F(KofuJourney, BasesAreHeldUntilTheCannonsFall)
{
    openTab("defender", {.language = "ja"});
    setOut();
    tapUntil([this] { return stage.CanTap(tile(17)); });
    see("Fort");
    goTo(20);
    waitFor("ResearchCommonPopup/YesButton");
    see("Link");
    tap("ResearchCommonPopup/YesButton");
    stage.Pass(0.3);
    see("Route");
    // With the move to 20 above, these make three, after which the enemies have their turn. Each
    // leads over several squares and is therefore confirmed.
    for (const int square : {22, 20}) {
        goTo(square);
        waitFor("ResearchCommonPopup/YesButton");
        tap("ResearchCommonPopup/YesButton");
    }
    tapUntilSeen("EnemyInvasionTelop");
    stage.Pass(0.8);
    see("EnemyTurn");
    stage.Pass(1.6);
    see("EnemiesMove");
    // The map can be at rest for a moment between two enemies, so the end of their turn is asked
    // for, too.
    tapUntil([this] { return !survey().IsEnemyTurn && isAtRest(); });
    see("AfterTheirTurn");
}

// The enemy comes onto the party's square, and is the fourth to fall.
TEST_F(KofuJourney, AnAttackIsFoughtAndTheWaysToTheCannonsOpen)
{
    openTab("defender", {.changes = underAttack(), .language = "en"});
    setOut();
    goTo(22);
    // Set while the question is open and nothing moves; the press below then starts the enemies'
    // turn with the luck as it was left.
    letCannonFire();
    press("ResearchCommonPopup/YesButton");
    tapUntilSeen("EnemyInvasionTelop");
    tapUntilSeen("CannonSquareIcon/BombEffectGO");
    see("Cannon");
    const GameObject& flash = stage.Find("CannonSquareIcon/BombEffectGO");
    // Its place on the canvas is turned into screen coordinates, to show that the view has moved
    // to the cannon and the shot is not fired out of sight.
    EXPECT_TRUE(
        Rect::Between({}, Screen::Size()).Contains(Canvas::Of(flash)->ToScreen(flash.GetTransform().Position())));
    // This victory is the fourth, and the status of 2 opens the squares that lead to the cannons.
    tapUntil([] { return survey().ActiveSquareStatus == 2; });
    tapUntil([this] { return isAtRest(); });
    see("Sally");
}

TEST_F(KofuJourney, BeforeAnAttackTheWoundedAreAskedAbout)
{
    openTab("defender", {.changes = underAttack(), .language = "ja"});
    setOut();
    goTo(22);
    press("ResearchCommonPopup/YesButton");
    tapUntilSeen("EnemyInvasionTelop");
    // Wounded in the client's store, as a restart would break off the enemies' turn. The second
    // member is chosen, not the leader, so the question has to speak of the party.
    store().GetSwordsInPartyByPartyId(FIRST_PARTY, true).at(1)->Hp = 1;
    tapUntilSeen("ResearchCommonPopup/YesButton");
    stage.Pass(0.5);
    see("Hurt");
    EXPECT_TRUE(stage.Read("ResearchCommonPopup/MainText").starts_with("部隊の刀士"));
}

TEST_F(KofuJourney, TheSiegeIsLostWithTheLastBase)
{
    // One base is left, with the enemy on 23 near it and one move to go: the step to 28 gives him
    // the turn in which 26 falls.
    openTab("defender",
            {.changes = atFort(22,
                               R"("bases": [26], "cannons": [33, 34], "enemies": {"1": 23}, )"
                               R"("last_number": 1, "moves_left": 1)"),
             .language = "en"});
    setOut();
    goTo(28);
    tapUntilSeen("EnemyInvasionTelop");
    stage.Pass(3);
    see("LastBase");
    tapUntil(isHome);
    EXPECT_FALSE(isOut());
    // The lost survey is closed, so the top must offer a new one and not a way back.
    goTo(MorvekScene::QuestTop, Make<QuestTopArguments>(SallyType::Event));
    waitFor("EventContent/OpenPartyButton");
    see("BeginsAnew");
}

TEST_F(KofuJourney, TheLastCannonOpensTheWayOut)
{
    // With 34 gone and 33 still standing, one victory there takes the status from 2 to 3.
    openTab("defender",
            {.changes = atFort(
                 30, R"("bases": [18, 20, 22, 25, 26], "cannons": [33], "status": 2, "beaten": 4, "moves_left": 3)"),
             .language = "ja"});
    setOut();
    tapUntil([this] { return stage.CanTap(tile(33)) && isOpen(); });
    see("Cannon");
    goTo(33);
    setDifficulty(1);
    tapUntil([this] { return survey().ActiveSquareStatus == 3 && isAtRest(); });
    see("WayOut");
}

TEST_F(KofuJourney, TheWayOutOfTheFortLeadsToTheWatch)
{
    openTab("defender", {.changes = atFort(42, R"("bases": [18, 20, 22, 25, 26], "status": 3)"), .language = "zhtw"});
    setOut();
    tapUntil([this] { return stage.CanTap(tile(43)) && isOpen(); });
    see("WayOut");
    tap(tile(43));
    // The fort had a square 2 as well, so the stage has to change before its tile means anything.
    tapUntil([this] { return survey().ProgressStatus == KofuData::Sneak && stage.CanTap(tile(2)) && isOpen(); });
    see("Lanes");
    goTo(5);
    // Being caught depends on where the watch goes, so the party stays on square 5 for up to 30
    // turns and stops at the first encounter. If none comes, the ASSERT below ends the test
    // instead of letting it wait in vain.
    for (int turns = 0; turns < 30 && !survey().InvadedScoutApi; ++turns) { // he waits until somebody comes
        tapUntil([this] { return survey().InvadedScoutApi || (stage.CanTap(tile(5)) && isOpen()); });
        if (survey().InvadedScoutApi)
            break;
        tap(tile(5));
        press("ResearchCommonPopup/YesButton");
        // Lets the confirmed turn begin; the tile could otherwise still look free and be tapped
        // for the same turn.
        stage.Pass(2);
    }
    ASSERT_TRUE(survey().InvadedScoutApi);
    see("Caught");
    tapUntil([this] { return stage.CanTap(tile(2)) && isOpen(); });
    // Whoever is caught starts again from the first square of the lanes.
    EXPECT_EQ(map().CurrentSquareId, 1);
}

TEST_F(KofuJourney, TheWatchIsPassedByOrCatchesWhoStays)
{
    openTab("prowler", {.language = "zhtw"});
    setOut();
    tapUntil([this] { return stage.CanTap(tile(2)); });
    see("Lanes");
    goTo(1);
    waitFor("ResearchCommonPopup/YesButton");
    see("Wait");
    // The party's own tile can be tapped before and after the wait alike, so it takes one more
    // request to tell that the turn was played.
    const int steps = server().CountOf("/sally/eventforward");
    tap("ResearchCommonPopup/YesButton");
    tapUntil([&] { return server().CountOf("/sally/eventforward") > steps && stage.CanTap(tile(1)); });
}

TEST_F(KofuJourney, BeyondTheLastCheckpointNobodyKeepsWatch)
{
    openTab("lurker",
            {.changes = R"(set FortSurvey {"stage": 4, "told": ["first", "siege", "sneak"], "checkpoint": )"
                        R"({"square_id": 28, "journey": {"stage": 4, "movement": 3}}})",
             .language = "en"});
    setOut();
    goTo(32);
    waitFor("ResearchCommonPopup/YesButton");
    see("LastCheckpoint");
    // The stage changes on arrival at 32, and square 34 of the hall can be chosen without another
    // round of the watch.
    tapUntil([this] { return survey().ProgressStatus == KofuData::FinalBoss && stage.CanTap(tile(34)) && isOpen(); });
    stage.Pass(1);
    see("Hall");
}

TEST_F(KofuJourney, TheLastBossEndsTheSurveyWithAGrade)
{
    openTab("bellringer", {.language = "ja"});
    setOut();
    goTo(34);
    see("Hall");
    EXPECT_TRUE(isMusicPlaying());
    goTo(35);
    tapUntilSeen("PartyNameCanvasGroup");
    // The music must stop with the boss's defeat and not last until the grade.
    EXPECT_FALSE(isMusicPlaying()) << "nobody threatens any more";
    tapUntilSeen("KofuFinalResultContent");
    tapUntilSeen("TapButton");
    see("Grade");
    tap("TapButton");
    tapUntil(isHome);
    EXPECT_FALSE(isOut());
    expectSameAsServer();
    // Read from the server, because the reward is settled there when the sortie ends.
    EXPECT_EQ(ask([](LocalServer::Player& player) { return player.Get<LocalServer::EventReward>().sword_id; }), 17);
}

TEST_F(KofuJourney, TheSecondFieldsBossWaitsBehindAGuard)
{
    openTab("bellringer",
            {.changes = R"(set FortSurvey {"field": 2, "stage": 5, "told": ["first", "siege", "sneak"]})",
             .language = "en"});
    setOut();
    // Here the guard stands on 35 and the boss on 36, one square further than in the first field.
    for (const int square : {34, 35, 36})
        goTo(square);
    tapUntilSeen("KofuFinalResultContent/TapButton");
    see("Grade");
    tap("KofuFinalResultContent/TapButton");
    tapUntil(isHome);
    EXPECT_FALSE(isOut());
    expectSameAsServer();
}

TEST_F(KofuJourney, ADefeatInTheHallLeadsBackToIt)
{
    stage.SetFrameSeconds(0.25);
    openTab("bellringer", {.language = "en"});
    setOut();
    goTo(34);
    goTo(35);
    // The party is still strong on its way into the hall and is worn out when it has chosen square
    // 35, so it is this battle that is lost.
    wearOut();
    tapUntilSeen("KofuFinalResultContent/TapButton");
    see("Lost");
    tap("KofuFinalResultContent/TapButton");
    tapUntil(isHome);
    EXPECT_FALSE(isOut());
    // The sortie is over, yet the stage is kept: the top names the hall, not the beginning of the
    // survey.
    goTo(MorvekScene::QuestTop, Make<QuestTopArguments>(SallyType::Event));
    EXPECT_EQ(stage.Read("FieldTitleText"), "Bell Hall");
}

TEST_F(KofuJourney, FromACheckpointThePartyGoesHomeAndLosesNothing)
{
    openTab("surveyor", {.changes = onTheRoad(4, 3), .language = "en"});
    setOut();
    goTo(9);
    waitFor("ResearchCommonPopup/YesButton");
    stage.Pass(0.5);
    see("Checkpoint");
    tap("ResearchCommonPopup/YesButton");
    tapUntil(isHome);
    EXPECT_FALSE(isOut());
    goTo(MorvekScene::QuestTop, Make<QuestTopArguments>(SallyType::Event));
    setOut();
    tapUntil([this] { return isAt(MorvekScene::QuestMap) && isAtRest(); });
    EXPECT_EQ(map().CurrentSquareId, 9);
    // Three steps at the start less one for the way from 4 to 9 leave 2, and they are still there
    // after the stay at home.
    EXPECT_EQ(survey().MovementCost, 2);
}

TEST_F(KofuJourney, ACheckpointSaysWhatBecomesOfStepsAlsoWhenNoneAreLeft)
{
    // The single step is used up by the way to 9, so the checkpoint has none to keep and must
    // still say what would happen to them.
    openTab("surveyor", {.changes = onTheRoad(4, 1), .language = "en"});
    setOut();
    goTo(9);
    waitFor("ResearchCommonPopup/YesButton");
    stage.Pass(0.5);
    see("NoStepsLeft");
    EXPECT_TRUE(std::ranges::any_of(stage.Find("ResearchCommonPopup").GetComponentsInChildren<Text>(),
                                    [](const Text* text) { return text->GetText() == "Any steps left are kept"; }));
}

TEST_F(KofuJourney, WhatAPausedSurveyHasLostIsGoneWhenItsEventEnds)
{
    openTab("surveyor",
            {.changes = R"(set FortSurvey {"told": ["first"]})", .now = "2027-01-14 23:00:00"}); // its last hour
    setOut();
    goTo(2);
    int guest = 0, unit = 0;
    onServer([&](LocalServer::Player& player) {
        // Makes room in the party for the guest, who then gets a unit without soldiers: one sword
        // and one piece of equipment whose loss waits for the end of the survey.
        LocalServer::RemoveSword(player, LocalServer::MembersOf(player, 1).back()->serial_id);
        LocalServer::Sword& joined = LocalServer::WelcomeGuest(player, 1, 117, 0);
        unit = LocalServer::AddEquipment(player, 7);
        LocalServer::GetEquipment(player, unit).soldiers_left = 0;
        joined.soldiers[0] = unit;
        guest = joined.serial_id;
    });
    tapUntil([this] { return isAtRest(); });
    tap("MenuTabButton");
    tap("BreakButton/Face");
    tapUntil(isHome);
    goTo(MorvekScene::Party);
    // While the survey is merely paused the guest has to stay; otherwise his absence later would
    // say nothing about the event's end.
    EXPECT_TRUE(store().GetSwordBySerialId(guest));
    goTo(MorvekScene::Home);
    // From 23:00 to 01:00, past the last hour of the event. The party screen is left before and
    // entered again after, so that it loads the new state.
    passTime(std::chrono::hours(2));
    goTo(MorvekScene::Party);
    EXPECT_FALSE(store().GetSwordBySerialId(guest));
    EXPECT_FALSE(FindBySerialId(store().EquipList, unit));
}

TEST_F(KofuJourney, APartyLeavesAndComesBackInEveryWay)
{
    openTab("surveyor", {.changes = R"(set FortSurvey {"told": ["first"]})", .language = "en"});
    setOut();
    goTo(2);
    // Waits for square 2 before it leaves, so each use also checks that the party has come back to
    // where it stopped.
    const auto takeBreak = [this] {
        tapUntil([this] { return isAtRest() && map().CurrentSquareId == 2; });
        tap("MenuTabButton");
        tap("BreakButton/Face");
        tapUntil(isHome);
    };
    takeBreak();
    goTo(MorvekScene::QuestTopOld);
    press("EventQuestTopCommonContent/BackButton");
    auto& parties = *Scenes::FindComponent<QuestTopPartyScrollController>();
    // Turned away from the party that is out, so that the banner has to bring it back; without
    // this the check below would hold by itself.
    parties.UpdatePage(1);
    press("BannerButton");
    see("ResumeAtTheEarlierTop");
    EXPECT_EQ(parties.GetCurrentPartyId(), FIRST_PARTY) << "the one that is out";
    // Turned away once more: resuming must take the party of the sortie, not the one on the open
    // page.
    parties.UpdatePage(1);
    press("EventQuestTopCommonContent/PartySelectButton");
    tapUntil([] { return isAt(MorvekScene::QuestMap) && isOpen(); });
    EXPECT_TRUE(QuestMapBase::Instance()) << "that top leads to the earlier map";
    takeBreak();
    EXPECT_EQ(PlayerData::Current().QuestTopSelectedPartyId, 1);

    goTo(MorvekScene::QuestTop, Make<QuestTopArguments>(SallyType::Event));
    waitFor("EventContent/ResumeButton");
    see("Resume");
    tap("RecoveryButton");
    waitFor("ChargeTegataSelectPopup");
    see("MoreDice");
    // More dice are bought while the survey is paused, which must change neither the offer to
    // resume nor the square.
    tap("Offer1/SelectButton");
    tap("ChargeTegataConfirmPopup/YesButton");
    tap("CommonPopup/SingleButton");
    tap("EventContent/ResumeButton");
    tapUntil([this] { return isAt(MorvekScene::QuestMap) && isAtRest(); });
    EXPECT_EQ(map().CurrentSquareId, 2);

    restart(); // who was on the way goes on without a question
    tapUntil([this] { return isAt(MorvekScene::QuestMap) && isAtRest(); });
    EXPECT_EQ(map().CurrentSquareId, 2);

    tap("MenuTabButton");
    // Unlike the break, this gives the survey up, hence the question before it and no sortie left
    // at the end.
    tap("HomeButton/Face");
    waitFor("ResearchCommonPopup/YesButton");
    see("Retreat");
    tap("ResearchCommonPopup/YesButton");
    tapUntil(isHome);
    EXPECT_FALSE(isOut());
}

}
