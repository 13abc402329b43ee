/*
 * Plays the surveys whose sorties run on the earlier map: the fort, the strand, the mines, the
 * hunt and the siege. Setting out ends in waitForStep, so a test begins with the party at rest and
 * a square to choose. From there it taps tiles, changes the party on the server, restarts so that
 * the game takes over those changes, and answers the popups for healing or going home. The
 * survey's data can be read only while its map exists, which is why steps are waited for before
 * they are checked.
 */
#include "Engine/Scenes/Scenes.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Scripts/Earlier/QuestMap/Recovery/SwordRecoverPopupItem.h"
#include "Scripts/Events/Kofu/KofuData.h"
#include "Scripts/Events/Research/Earlier/QuestMapResearch.h"
#include "Scripts/Events/Research/ResearchData.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Scenes/QuestMap/Board/TapTileSystem.h"
#include "Scripts/System/Sound/Core/SimpleAudioComponent.h"
#include "Server/Rules/Sorties/MineParty.h"
#include "Tests/Journeys/Events/SurveyJourney.h"

namespace Morvek {

// The surveys from the earlier quest top, whose sorties run on the earlier map.
class EarlierSurveyJourney : public SurveyJourney {
protected:
    // Item numbers: meals for the whole party and for one member, and what heals wounds.
    static constexpr int DUMPLINGS = 3, SINGLE_DUMPLING = 37, SALVE = 32;
    static constexpr int FELLING_DIFFICULTY = 28; // the party wins, and those without soldiers fall

    // Returns only when the first step can be chosen, so callers may use survey() and tap tiles at
    // once.
    void setOutFromEarlierTop(const std::string& inPlayer, QuickStart::Options inOptions)
    {
        begin(inPlayer, std::move(inOptions));
        hurryBattles();
        goTo(MorvekScene::EventTop);
        press("PartySelectButton");
        press("QuestStartButton");
        waitForStep();
    }

    // Empty while no map of this kind exists. The two accessors below use it unchecked and
    // therefore need a running survey.
    static Ref<QuestMapResearch> map() { return QuestMapBase::GetInstance<QuestMapResearch>(); }
    static ResearchData& survey() { return *map()->GetEventData<ResearchData>(); }
    // Only for surveys of the fort. For another kind, the cast to a reference throws
    // std::bad_cast.
    static KofuData& fort() { return dynamic_cast<KofuData&>(survey()); }

    // The party stands on the earlier map, and the player chooses where it goes.
    void waitForStep()
    {
        // The map is asked for first, so that during a restart or a change of scene the survey is
        // not touched before it exists. It says nothing about which square the party has reached.
        tapUntil(
            [this] { return map() && isAtRest() && survey().IsMovementAvailable() && survey().CheckIsTapSquare(); });
    }

    void goHome()
    {
        // The way home may be hidden until the menu tab is opened, so the tab is tapped only if
        // the button cannot be reached yet.
        if (!stage.CanTap("HomeButton/Face"))
            tap("MenuTabButton");
        tap("HomeButton/Face");
        waitFor("ResearchCommonPopup/YesButton");
        stage.Pass(0.5);
        see("GoingHome");
        tap("ResearchCommonPopup/YesButton");
        tapUntil(isHome);
        EXPECT_FALSE(isOut());
    }

    // The popup is open, and no effect plays any more.
    void use(int inItemId, std::string_view inButton)
    {
        waitFor("SwordRecoverPopup/PopupCloseBtn");
        for (const auto* item : stage.Find("SwordRecoverPopup").GetComponentsInChildren<SwordRecoverPopupItem>()) {
            if (item->Item().ItemId == inItemId)
                item->SelectToggle->SetOn(true);
        }
        tap(inButton);
        waitFor("SwordRecoverPopup/PopupCloseBtn");
    }
    // Expects that the game will ask about a wounded member by itself. Agreeing opens the recovery
    // popup, which has to be closed again before the party can go on.
    void healWhoIsHurt()
    {
        tapUntilSeen("ResearchCommonPopup/YesButton");
        stage.Pass(0.5);
        see("BadlyHurt");
        tap("ResearchCommonPopup/YesButton");
        waitFor("SwordRecoverPopup/PopupCloseBtn"); // with the salve chosen
        tap("SwordRecoverPopup/UseItemBtn");
        waitFor("SwordRecoverPopup/PopupCloseBtn");
        tap("SwordRecoverPopup/PopupCloseBtn");
    }
    static Shared<SwordBaseData> member(size_t inSlot)
    {
        // Slots count from zero, so Member2 in the popup is member(1). A slot beyond the party
        // throws instead of giving an empty sword.
        return store().GetSwordsInPartyByPartyId(FIRST_PARTY, false).at(inSlot);
    }
};

TEST_F(EarlierSurveyJourney, OnTheWayToTheFortThePartyIsFedHealedAndLedHome)
{
    setOutFromEarlierTop("surveyor",
                         {.changes = R"(set FortSurvey {"told": ["first"]})"
                                     "\nchange 54 fatigue=20\nchange 70 fatigue=30",
                          .language = "en"});
    // Counts how often the game has asked to move on, which tells a step that was really taken
    // from one that was only tapped.
    const auto steps = [this] { return server().CountOf("/sally/eventforward"); };
    tap("PathContent/2/TileButton");
    waitForStep();
    setDifficulty(FELLING_DIFFICULTY);
    onServer([](LocalServer::Player& player) {
        const std::vector<LocalServer::Sword*> members = MembersOf(player, 1);
        // The first three members stay fit and win the battle. From the fourth on they keep a
        // third of their health and no soldiers, so that somebody falls.
        for (size_t slot = 3; slot < members.size(); ++slot) {
            members[slot]->hp /= 3;
            std::ranges::fill(members[slot]->soldiers, 0);
        }
    });
    tap("PathContent/3/TileButton");
    waitForStep();
    const auto party = store().GetSwordsInPartyByPartyId(FIRST_PARTY, true);
    // Who has fallen is left with 1 health, and it does not matter which member it is. The
    // assertion after it guards the use of the iterator further down.
    const auto fallen = std::ranges::find_if(party, [](const auto& sword) { return sword->Hp == 1; });
    ASSERT_NE(fallen, party.end());

    tap("MenuTabButton");
    see("Panel");
    tap("RecoverButton/Face");
    use(SINGLE_DUMPLING, "Member2/UseBtn");
    EXPECT_EQ(member(1)->Fatigue, 70);
    use(DUMPLINGS, "SwordRecoverPopup/UseItemBtn");
    EXPECT_EQ(member(2)->Fatigue, 70);
    see("Fallen");
    use(SALVE, "SwordRecoverPopup/UseItemBtn");
    // The list above holds shared swords, so the value read here is the present one and not that
    // from before the salve.
    EXPECT_EQ((*fallen)->Hp, (*fallen)->HpMax);
    see("BackAgain");

    // Sends a tap past the popup that covers the board. Two steps were taken, to squares 2 and 3,
    // and the count must stay at 2 until the popup closes, when the waiting tap becomes the third.
    Scenes::FindComponent<TapTileSystem>()->ForceTap(5); // it was on its way
    stage.Pass(3);
    EXPECT_EQ(steps(), 2) << "nobody moves on while the party is healed";
    tap("SwordRecoverPopup/PopupCloseBtn");
    EXPECT_TRUE(stage.Until([=] { return steps() == 3; }));
    waitForStep();
    goHome();
}

TEST_F(EarlierSurveyJourney, InTheBellHallALeaderIsHealedAndTheSurveyEndsWithAGrade)
{
    setOutFromEarlierTop("bellringer", {.language = "ja"});
    hurtLeader();
    // The wound was made on the server, and the game has to start anew to ask about it.
    restart();
    healWhoIsHurt();
    for (const int square : {34, 35}) {
        waitForStep();
        tap(Format("PathContent/{}/TileButton", square));
    }
    tapUntilSeen("KofuFinalResultContent/TapButton");
    see("Grade");
    tap("KofuFinalResultContent/TapButton");
    tapUntil(isHome);
    EXPECT_FALSE(isOut());
}

// What they carry heals everybody. Should it heal the leader alone, nobody says that he is still hurt.
TEST_F(EarlierSurveyJourney, ALeaderWhoIsHealedGoesOnWithAHurtParty)
{
    setOutFromEarlierTop("bellringer", {.language = "ja"});
    // Sets the health of the first two members on the server. The game does not know of it until
    // it restarts or is changed alike.
    const auto setHp = [this](int leader, int other) {
        onServer([=](LocalServer::Player& player) {
            const std::vector<LocalServer::Sword*> members = MembersOf(player, 1);
            members[0]->hp = leader;
            members[1]->hp = other;
        });
    };
    setHp(1, 1);
    restart();
    tapUntilSeen("ResearchCommonPopup/YesButton");
    tap("ResearchCommonPopup/YesButton");
    waitFor("SwordRecoverPopup/PopupCloseBtn");
    // Heals the leader in the game, and the next line does the same on the server. Both sides thus
    // agree that only the second member is still hurt when the popup closes.
    member(0)->Hp = member(0)->HpMax;
    setHp(member(0)->HpMax, 1);
    tap("SwordRecoverPopup/PopupCloseBtn");
    // Gets through only if no question about wounds comes up, since nothing here would answer it
    // with healing.
    waitForStep();
    EXPECT_EQ(member(1)->Hp, 1);
}

TEST_F(EarlierSurveyJourney, BeforeTheNextStageEverybodyIsHealedAndNoDieIsThrown)
{
    setOutFromEarlierTop("lurker",
                         {.changes = R"(set FortSurvey {"stage": 4, "told": ["first", "siege", "sneak"], )"
                                     R"("checkpoint": {"square_id": 28, )"
                                     R"("journey": {"stage": 4, "movement": 1}}})",
                          .language = "en"});
    // Wounds the third member on the server. The restart after it carries the wound into the game,
    // so that healing is offered before the next stage.
    onServer([](LocalServer::Player& player) { MembersOf(player, 1)[2]->hp = 5; });
    restart();
    waitForStep();
    tap("PathContent/32/TileButton");
    // Two warnings follow one another, and each has to be agreed to before the party moves on.
    for (int warning = 0; warning < 2; ++warning) {
        tapUntilSeen("CommonPopup/YesButton");
        tap("CommonPopup/YesButton");
    }
    waitFor("ResearchCommonPopup/NoButton");
    // Declines to go home, so that the healing and the next stage follow.
    tap("ResearchCommonPopup/NoButton");
    healWhoIsHurt();
    tapUntil([] { return survey().ProgressStatus == KofuData::FinalBoss; });
    EXPECT_EQ(survey().MovementCost, 0);
}

TEST_F(EarlierSurveyJourney, OnceTheGuestHasComeToStaySixMayGoToTheStrand)
{
    setOutFromEarlierTop("shorewalker",
                         {.changes = R"(set TideSurvey {"clears": 1, "told": ["first"]})"
                                     "\nsword 73 party=1\nset Progress {\"cleared_maps\": []}",
                          .language = "en"});
    // Five would mean that the added sword was left behind, although the survey has been cleared
    // once and she may come along.
    EXPECT_EQ(CurrentSortie::Store().GetSwordsInPartyByPartyId(FIRST_PARTY, true).size(), 6);
}

TEST_F(EarlierSurveyJourney, OnTheStrandAGuestJoinsWhoTakesNoItems)
{
    setOutFromEarlierTop("shorewalker", {.changes = R"(set TideSurvey {"told": ["first"]})", .language = "en"});
    for (const int square : {3, 6, 7, 8}) {
        waitForStep();
        // Each step may bring a new enemy, so the difficulty is lowered before each tap and not
        // once for the whole way.
        setDifficulty(1);
        tap(Format("PathContent/{}/TileButton", square));
    }
    waitForStep();
    tap("MenuTabButton");
    see("Guest");
    tap("RecoverButton/Face");
    waitFor("SwordRecoverPopup/PopupCloseBtn");
    see("NothingForTheGuest");
    EXPECT_TRUE(stage.CanSee("SwordRecoverPopup/Member5"));
    // The guest stands in the sixth place, which is slot 5 on the server, and must have no row of
    // their own in the popup.
    EXPECT_FALSE(stage.CanSee("SwordRecoverPopup/Member6"));

    // Reads the health from the server, so the checks below do not depend on what the game
    // believes.
    const auto hpOf = [this](size_t slot) {
        int hp = 0;
        onServer([&](LocalServer::Player& player) { hp = MembersOf(player, 1)[slot]->hp; });
        return hp;
    };
    // Puts the last regular member and the guest at 1. After the salve only slot 4 may have risen,
    // while slot 5 must still be at 1.
    onServer([](LocalServer::Player& player) { MembersOf(player, 1)[4]->hp = MembersOf(player, 1)[5]->hp = 1; });
    restart();
    waitForStep();
    tap("MenuTabButton");
    tap("RecoverButton/Face");
    use(SALVE, "SwordRecoverPopup/UseItemBtn");
    EXPECT_GT(hpOf(4), 1);
    EXPECT_EQ(hpOf(5), 1);
    tap("SwordRecoverPopup/PopupCloseBtn");
    tap("MenuTabButton");
    tap("PathContent/9/TileButton");
    EXPECT_TRUE(stage.Until([this] { return squareOnServer() == 9; })) << "nobody asks about the guest's wounds";
}

TEST_F(EarlierSurveyJourney, TheGeneralOfTheSeaWalksAndThePartyGoesHomeFromTheHunt)
{
    setOutFromEarlierTop("netmaker",
                         {.changes = hunting(10, R"("square_id": 8, "traps": [4, 7, 12])"), .language = "ja"});
    tap("PathContent/11/TileButton");
    tapUntilSeen("ActionPointNumberText");
    stage.Pass(1.3);
    see("Caught");
    waitForStep();
    // The map is rebuilt from what the server has kept, and the second picture shows what became
    // of the hunt.
    restart();
    waitForStep();
    see("AfterRestart");
    goHome();
}

TEST_F(EarlierSurveyJourney, ANetIsLaidWhereTheEnemyFell)
{
    setOutFromEarlierTop("netmaker", {.changes = hunting(10, R"("square_id": 16, "movement": 0)"), .language = "zhtw"});
    tap(tile(9));
    tapUntilSeen("MessageFox");
    stage.Pass(1);
    see("Net");
    waitForStep();
    // The tile itself must have become a trap in the survey's data, not only in the picture.
    EXPECT_EQ(survey().GetCurrentCategoryId(9), int(BattleData::TILE_TRAP));
}

// They are reached from the earlier quest top only. Their keeper stands at the other end of the board.
TEST_F(EarlierSurveyJourney, AmongTheMinesNoDieIsThrownForTheWayToTheirKeeper)
{
    setOutFromEarlierTop(
        "veteran",
        {.changes = R"(set MineSurvey {"stage": 2, "companion": 29, "told": ["canals", "hint", "mine", "all"], )"
                    R"("checkpoint": {"square_id": 17, "journey": {"stage": 2, "movement": 1, )"
                    R"("search": {"mines": [5, 6, 17], "opened": [1, 5, 6, 17]}}}})"
                    "\nsecretary 3\nchange 2 party=0",
         .now = "2026-02-16 12:00:00",
         .language = "en"});
    see("Mines");
    onServer([](LocalServer::Player& player) {
        // Takes away the last move and wounds the third member on the server. The restart lets the
        // game find both.
        player.Get<LocalServer::MineSurvey>().journey.movement = 0;
        MembersOf(player, 1)[2]->hp = 1;
    });
    restart();
    tapUntilSeen("ResearchCommonPopup/NoButton");
    tap("ResearchCommonPopup/NoButton"); // the last mine has left a checkpoint
    healWhoIsHurt();
    tapUntil([this] { return stage.CanTap(tile(19)) && isOpen(); });
    // The tile can be tapped although no die was thrown, so the way to the keeper must cost
    // nothing. Beyond him the cost has to be above zero again.
    EXPECT_EQ(survey().MovementCost, 0);
    tap(tile(19));
    tapUntilSeen("ResearchCommonPopup/YesButton");
    tap("ResearchCommonPopup/YesButton");
    tapUntilSeen("ResearchCommonPopup/NoButton");
    stage.Pass(0.5);
    see("HomeOrOn");
    // Here the second choice means going on, whereas at the way out of the fort the same button
    // leads home.
    tap("ResearchCommonPopup/NoButton");
    tapUntilSeen("TransferLight");
    EXPECT_GT(survey().MovementCost, 0) << "for the way beyond him it is";
    waitForStep();
    see("Island");
    restart();
    waitForStep();
    goHome();
}

TEST_F(EarlierSurveyJourney, BeyondTheLandingStageTheMusicIsAnother)
{
    setOutFromEarlierTop("veteran",
                         {.changes = R"(set MineSurvey {"companion": 29, "checkpoint": {"square_id": 8, )"
                                     R"("journey": {"movement": 6, "search": {"mines": [7], )"
                                     R"("opened": [1, 5, 2, 6, 8]}}}})"
                                     "\nsecretary 3\nchange 2 party=0",
                          .now = "2026-02-16 12:00:00",
                          .language = "zhtw"});
    setDifficulty(1);
    tap(tile(9));
    waitForStep();
    tap(tile(10));
    // Waits for the next part of the survey before looking for a step, so that a pause on the old
    // board is not taken for the new one.
    tapUntil([] { return survey().ProgressStatus == 2; });
    waitForStep();
    see("Canals");
    const auto sounds = Scenes::FindComponents<SimpleAudioComponent>();
    // One sound whose object carries the name of the track is enough. The check finds that it is
    // there, not that it can be heard.
    EXPECT_TRUE(std::ranges::any_of(
        sounds, [](const auto* sound) { return sound->GetGameObject().Name().contains("swr_bgm_013"); }));
}

TEST_F(EarlierSurveyJourney, ABattleThatWaitsIsFoughtAfterARestart)
{
    setOutFromEarlierTop("bellringer", {.language = "en"});
    tap("PathContent/34/TileButton");
    waitForStep();
    tap("PathContent/35/TileButton");
    tapUntilSeen("EnemyEncount");
    // Comes after the enemy has appeared and before the battle is over. Reaching the result
    // without tapping a tile again shows that the waiting battle was taken up.
    restart();
    tapUntilSeen("KofuFinalResultContent/TapButton");
}

TEST_F(EarlierSurveyJourney, AFerryTicketOpensTheGate)
{
    setOutFromEarlierTop("surveyor", {.changes = onTheRoad(2, 3), .language = "ja"});
    tap(tile(6));
    waitFor("SingleItemUsePopup/CompleteButton");
    stage.Pass(0.5);
    see("Gate");
    tap("SingleItemUsePopup/CompleteButton");
    // The arrival is awaited first, because waitForStep alone would also be content with a party
    // still standing before the gate.
    tapUntil([] { return map()->CurrentTileId() == 6; });
    waitForStep();
    see("Beyond");
    expectSameAsServer();
}

// The enemy comes onto the party's square, and is the fourth to fall.
TEST_F(EarlierSurveyJourney, WhoIsAttackedInTheSiegeFightsAndGoesOn)
{
    // With one move left, the next step ends the party's turn and the enemy at 28 may come. Three
    // are beaten already, so the one who attacks is the fourth.
    setOutFromEarlierTop("defender",
                         {.changes = atFort(20,
                                            R"("bases": [18, 20, 22, 25, 26], "cannons": [33, 34], )"
                                            R"("enemies": {"1": 28}, "last_number": 1, "beaten": 3, "moves_left": 1)"),
                          .language = "en"});
    see("Siege");
    tap(tile(22));
    press("ResearchCommonPopup/YesButton");
    tapUntilSeen("EnemyInvasionTelop");
    stage.Pass(0.8);
    see("EnemyTurn");
    // Wounded in the middle of the enemy's turn. The game learns of it by the restart and must ask
    // about healing before the battle.
    onServer([](LocalServer::Player& player) { MembersOf(player, 1)[2]->hp = 1; });
    restart(); // the turn begins anew
    tapUntilSeen("EnemyInvasionTelop");
    healWhoIsHurt();
    // The fourth victory moves the siege on to status 2, the same value with which the next
    // journey starts.
    tapUntil([] { return fort().ActiveSquareStatus == 2; });
    waitForStep();
    see("Sally");
    expectSameAsServer();
}

TEST_F(EarlierSurveyJourney, ACannonFallsToThePartyThatReachesIt)
{
    // Starts in status 2 with three moves, so the party can walk to the cannon without first
    // beating back enemies.
    setOutFromEarlierTop(
        "defender",
        {.changes = atFort(30, R"("bases": [18, 20, 22, 25, 26], "cannons": [33, 34], "status": 2, "moves_left": 3)"),
         .language = "ja"});
    setDifficulty(1);
    tap(tile(33));
    tapUntilSeen("EnemyEncount");
    see("Cannon");
    waitForStep();
    see("Fallen");
    // The party must end on the square of the cannon it has taken, according to the server as
    // well.
    EXPECT_EQ(squareOnServer(), 33);
    expectSameAsServer();
}

TEST_F(EarlierSurveyJourney, TheSiegeIsLostWithTheLastBase)
{
    // Only one base is left, and the single move is spent away from it. The enemy's turn then
    // takes the base and the sortie ends without a question.
    setOutFromEarlierTop("defender",
                         {.changes = atFort(22,
                                            R"("bases": [26], "cannons": [33, 34], "enemies": {"1": 23}, )"
                                            R"("last_number": 1, "moves_left": 1)"),
                          .language = "zhtw"});
    tap(tile(28));
    tapUntilSeen("EnemyInvasionTelop");
    tapUntil(isHome);
    EXPECT_FALSE(isOut());
}

TEST_F(EarlierSurveyJourney, AtTheWayOutOfTheFortThePartyGoesHomeOrOn)
{
    setOutFromEarlierTop("defender",
                         {.changes = atFort(42, R"("bases": [18, 20, 22, 25, 26], "status": 3)"), .language = "en"});
    tap(tile(43));
    tapUntilSeen("ResearchCommonPopup/YesButton");
    stage.Pass(0.5);
    see("OnOrHome");
    // The second choice leads home here, unlike among the mines. The stage is nevertheless kept
    // for the next visit.
    tap("ResearchCommonPopup/NoButton");
    tapUntil(isHome);
    EXPECT_FALSE(isOut());

    goTo(MorvekScene::EventTop);
    press("PartySelectButton");
    press("QuestStartButton");
    // Setting out again must bring back the same question at the same place. This time the answer
    // is to go on, which leads to the sneaking part.
    tapUntilSeen("ResearchCommonPopup/YesButton");
    tap("ResearchCommonPopup/YesButton");
    waitForStep();
    see("Lanes");
    EXPECT_EQ(survey().ProgressStatus, KofuData::Sneak);
}

}
