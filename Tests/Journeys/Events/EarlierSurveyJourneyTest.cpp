#include "Engine/UI/Controls/Toggle.h"
#include "Scripts/Battle/Recovery/SwordRecoverPopupItem.h"
#include "Scripts/Battle/Result/CurrentSortie.h"
#include "Scripts/Common/PlayerState/Swords/SwordPartyData.h"
#include "Scripts/Events/Kofu/KofuData.h"
#include "Scripts/Events/Research/QuestMapResearch.h"
#include "Scripts/Events/Research/ResearchData.h"
#include "Tests/Journeys/Events/SurveyJourney.h"

namespace Morvek {

// The surveys from the earlier quest top, whose sorties run on the earlier map.
class EarlierSurveyJourney : public SurveyJourney {
protected:
    static constexpr int DUMPLINGS = 3, SINGLE_DUMPLING = 37, SALVE = 32;

    void setOutFromEarlierTop(const std::string& inPlayer, QuickStart::Options inOptions)
    {
        begin(inPlayer, std::move(inOptions));
        hurryBattles();
        goTo(MorvekScene::EventTop);
        press("PartySelectButton");
        press("QuestStartButton");
        waitForStep();
    }

    static Ref<QuestMapResearch> map() { return QuestMapBase::GetInstance<QuestMapResearch>(); }
    static ResearchData& survey() { return *map()->GetEventData<ResearchData>(); }
    static KofuData& fort() { return dynamic_cast<KofuData&>(survey()); }

    // The party stands on the earlier map, and the player chooses where it goes.
    void waitForStep()
    {
        tapUntil([this] {
            return map() && stage.CanTap("MenuTabButton") && isOpen() && survey().IsMovementAvailable()
                && survey().CheckIsTapSquare();
        });
    }

    void goHome()
    {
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
    static Shared<SwordBaseData> member(size_t inSlot)
    {
        return store().GetSwordsInPartyByPartyId(0, false).at(inSlot);
    }
};

TEST_F(EarlierSurveyJourney, OnTheWayToTheFortThePartyIsFedHealedAndLedHome)
{
    setOutFromEarlierTop("surveyor",
                         {.changes = R"(set FortSurvey {"told": ["first"]})"
                                     "\nchange 54 hp=40 fatigue=20\nchange 70 fatigue=30",
                          .language = "en"});
    tap("PathContent/2/TileButton");
    waitForStep();
    onServer([](LocalServer::Player& player) {
        player.Get<LocalServer::Sortie>().beaten = {MembersOf(player, 1)[3]->serial_id};
    });
    restart(); // who was on the way goes on without a question
    waitForStep();
    tap("MenuTabButton");
    see("Panel");
    tap("RecoverButton/Face");
    use(SINGLE_DUMPLING, "Member2/UseBtn");
    EXPECT_EQ(member(1)->Fatigue, 70);
    use(DUMPLINGS, "SwordRecoverPopup/UseItemBtn");
    EXPECT_EQ(member(2)->Fatigue, 70);
    see("Fallen");
    EXPECT_TRUE(CurrentSortie::IsDefeated(member(3)->SerialId));
    use(SALVE, "SwordRecoverPopup/UseItemBtn");
    EXPECT_FALSE(CurrentSortie::IsDefeated(member(3)->SerialId));
    EXPECT_EQ(member(1)->Hp, member(1)->HpMax);
    see("BackAgain");
    tap("SwordRecoverPopup/PopupCloseBtn");

    goHome();
}

TEST_F(EarlierSurveyJourney, InTheBellHallALeaderIsHealedAndTheSurveyEndsWithAGrade)
{
    setOutFromEarlierTop("bellringer", {.language = "ja"});
    hurtLeader();
    restart();
    tapUntilSeen("ResearchCommonPopup/YesButton");
    stage.Pass(0.5);
    see("BadlyHurt");
    tap("ResearchCommonPopup/YesButton");
    use(SALVE, "SwordRecoverPopup/UseItemBtn");
    tap("SwordRecoverPopup/PopupCloseBtn");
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

TEST_F(EarlierSurveyJourney, BeforeTheNextStageEverybodyIsHealedAndNoDieIsThrown)
{
    setOutFromEarlierTop("lurker",
                         {.changes = R"(set FortSurvey {"stage": 4, "told": ["first", "siege", "sneak"], )"
                                     R"("checkpoint": {"layer_id": 2, "square_id": 28, )"
                                     R"("journey": {"stage": 4, "movement": 1}}})",
                          .language = "en"});
    onServer([](LocalServer::Player& player) { MembersOf(player, 1)[2]->hp = 5; });
    restart();
    waitForStep();
    tap("PathContent/32/TileButton");
    for (int warning = 0; warning < 2; ++warning) {
        tapUntilSeen("CommonPopup/YesButton");
        tap("CommonPopup/YesButton");
    }
    waitFor("ResearchCommonPopup/NoButton");
    tap("ResearchCommonPopup/NoButton");
    waitFor("ResearchCommonPopup/YesButton");
    stage.Pass(0.5);
    see("SomebodyIsBadlyHurt");
    tap("ResearchCommonPopup/YesButton");
    use(SALVE, "SwordRecoverPopup/UseItemBtn");
    tap("SwordRecoverPopup/PopupCloseBtn");
    tapUntil([] { return survey().ProgressStatus == KofuData::FinalBoss; });
    EXPECT_EQ(survey().MovementCost, 0);
}

TEST_F(EarlierSurveyJourney, OnTheStrandAGuestJoinsWhoTakesNoItems)
{
    setOutFromEarlierTop("shorewalker", {.changes = R"(set TideSurvey {"told": ["first"]})", .language = "en"});
    for (const int square : {3, 6, 7, 8}) {
        waitForStep();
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
    EXPECT_FALSE(stage.CanSee("SwordRecoverPopup/Member6"));
}

TEST_F(EarlierSurveyJourney, TheGeneralOfTheSeaWalksAndThePartyGoesHomeFromTheHunt)
{
    setOutFromEarlierTop(
        "netmaker",
        {.changes = R"(set TideSurvey {"stage": 4, "told": ["first", "rest", "hunt"], "checkpoint": {"layer_id": 3, )"
                    R"("square_id": 10, "journey": {"stage": 4, "movement": 4, "done": [10], )"
                    R"("boss": {"square_id": 8, "traps": [4, 7, 12]}}}})",
         .language = "ja"});
    tap("PathContent/11/TileButton");
    tapUntilSeen("ActionPointNumberText");
    stage.Pass(1.3);
    see("Caught");
    waitForStep();
    restart();
    waitForStep();
    see("AfterRestart");
    goHome();
}

// They are reached from the earlier quest top only.
TEST_F(EarlierSurveyJourney, AmongTheMinesLightCarriesThePartyOnWithoutADie)
{
    setOutFromEarlierTop(
        "veteran",
        {.changes = R"(set MineSurvey {"stage": 2, "companion": 29, "told": ["canals", "hint", "mine", "all"], )"
                    R"("checkpoint": {"layer_id": 2, "square_id": 14, "journey": {"stage": 2, "movement": 1, )"
                    R"("search": {"mines": [10, 13, 17], "opened": [1, 5, 7, 8, 10, 11, 13, 14, 16, 17]}}}})"
                    "\nsecretary 3\nchange 2 party=0",
         .now = "2026-02-16 12:00:00",
         .language = "en"});
    see("Mines");
    tap("PathContent/19/TileButton");
    tapUntilSeen("ResearchCommonPopup/YesButton");
    tap("ResearchCommonPopup/YesButton");
    tapUntilSeen("ResearchCommonPopup/NoButton");
    stage.Pass(0.5);
    see("HomeOrOn");
    tap("ResearchCommonPopup/NoButton");
    tapUntilSeen("TransferLight");
    EXPECT_EQ(survey().MovementCost, 0);
    waitForStep();
    see("Island");
    restart();
    waitForStep();
    goHome();
}

TEST_F(EarlierSurveyJourney, ABattleThatWaitsIsFoughtAfterARestart)
{
    setOutFromEarlierTop("bellringer", {.language = "en"});
    tap("PathContent/34/TileButton");
    waitForStep();
    tap("PathContent/35/TileButton");
    tapUntilSeen("EnemyEncount");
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
    tapUntil([] { return map()->CurrentTileId() == 6; });
    waitForStep();
    see("Beyond");
    expectSameAsServer();
}

// The enemy comes onto the party's square, and is the fourth to fall.
TEST_F(EarlierSurveyJourney, WhoIsAttackedInTheSiegeFightsAndGoesOn)
{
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
    restart(); // the turn begins anew
    tapUntilSeen("EnemyInvasionTelop");
    tapUntil([] { return fort().ActiveSquareStatus == 2; });
    waitForStep();
    see("Sally");
    expectSameAsServer();
}

TEST_F(EarlierSurveyJourney, TheSiegeIsLostWithTheLastBase)
{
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
    tap("ResearchCommonPopup/NoButton");
    tapUntil(isHome);
    EXPECT_FALSE(isOut());

    goTo(MorvekScene::EventTop);
    press("PartySelectButton");
    press("QuestStartButton");
    tapUntilSeen("ResearchCommonPopup/YesButton");
    tap("ResearchCommonPopup/YesButton");
    waitForStep();
    see("Lanes");
    EXPECT_EQ(survey().ProgressStatus, KofuData::Sneak);
}

}
