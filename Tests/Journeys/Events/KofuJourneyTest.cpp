#include "Scripts/Common/PlayerState/PlayerData.h"
#include "Scripts/Common/System/MorvekSceneManager.h"
#include "Scripts/Events/Kofu/KofuData.h"
#include "Scripts/Events/Kofu/QuestMapKofuNew.h"
#include "Scripts/Scenes/QuestMap/QuestMapScene.h"
#include "Scripts/Scenes/QuestTop/QuestTopArguments.h"
#include "Server/Rules/Sorties/Sorties.h"
#include "Tests/Journeys/Sortie/SortieJourney.h"

namespace Morvek {

// The survey with the tower defence, stage by stage.
class KofuJourney : public SortieJourney {
protected:
    void openTab(const std::string& inPlayer, std::string inLanguage, std::string inChanges = {})
    {
        begin(inPlayer, {.changes = std::move(inChanges), .language = std::move(inLanguage)});
        hurryBattles();
        goTo(MorvekScene::QuestTop, Make<QuestTopArguments>(SallyType::Event));
        waitFor("EventContent/RewardButton");
    }

    void setOut()
    {
        tap("EventContent/OpenPartyButton");
        tap("StartButton/Button");
    }

    static std::string tile(int inSquareId) { return Format("PathContent/{}/TileButton", inSquareId); }
    static QuestMapKofuNew& map() { return *QuestMapScene::Setter<QuestMapKofuNew>(); }
    static KofuData& survey() { return *map().GetEventData<KofuData>(); }

    // Dice are thrown when they are needed, and no checkpoint leads home.
    void tapWhatLeadsOn() override
    {
        for (const char* name : {"Item53/UseButton", "ResearchCommonPopup/NoButton"}) {
            if (stage.CanTap(name) && isOpen())
                return stage.Tap(name);
        }
        SortieJourney::tapWhatLeadsOn();
    }

    using SortieJourney::goTo;
    void goTo(int inSquareId)
    {
        tapUntil([&] { return stage.CanTap(tile(inSquareId)) && isOpen(); });
        tap(tile(inSquareId));
    }

    LocalServer::Sortie sortieOnServer()
    {
        LocalServer::Sortie sortie;
        onServer([&](LocalServer::Player& player) { sortie = player.Get<LocalServer::Sortie>(); });
        return sortie;
    }
};

TEST_F(KofuJourney, TheFirstSurveyBeginsWithTipsAndADie)
{
    openTab("surveyor", "en");
    see("Tab");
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
    tapUntil([&] { return survey().CheckIsTapSquare() && map().CurrentSquareId == 2 && isOpen(); });
}

// A link leads over several squares; the enemies come after the third move.
TEST_F(KofuJourney, BasesAreHeldUntilTheCannonsFall)
{
    openTab("defender", "ja");
    see("Tab");
    setOut();
    tapUntil([this] { return stage.CanTap(tile(17)); });
    see("Fort");
    goTo(20);
    waitFor("ResearchCommonPopup/YesButton");
    see("Link");
    tap("ResearchCommonPopup/YesButton");
    stage.Pass(0.3);
    see("Route");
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
    tapUntil([this] { return !survey().IsEnemyTurn && stage.CanTap("MenuTabButton") && isOpen(); });
    see("AfterTheirTurn");
}

// The enemy comes onto the party's square, and is the fourth to fall.
TEST_F(KofuJourney, AnAttackIsFoughtAndTheWaysToTheCannonsOpen)
{
    openTab(
        "defender", "en",
        R"(set FortSurvey {"stage": 2, "told": ["first", "siege"], "checkpoint": {"square_id": 20, "journey": {"stage": 2, "movement": 3, "defense": {"bases": [18, 20, 22, 25, 26], "cannons": [33, 34], "enemies": {"1": 28}, "last_number": 1, "beaten": 3, "moves_left": 1}}}})");
    setOut();
    goTo(22);
    press("ResearchCommonPopup/YesButton");
    tapUntilSeen("EnemyInvasionTelop");
    tapUntil([] { return survey().ActiveSquareStatus == 2; });
    tapUntil([this] { return stage.CanTap("MenuTabButton") && isOpen(); });
    see("Sally");
}

TEST_F(KofuJourney, TheWayOutOfTheFortLeadsToTheWatch)
{
    openTab(
        "defender", "zhtw",
        R"(set FortSurvey {"stage": 2, "told": ["first", "siege"], "checkpoint": {"square_id": 42, "journey": {"stage": 2, "movement": 3, "defense": {"status": 3, "bases": [18, 20, 22, 25, 26]}}}})");
    setOut();
    tapUntil([this] { return stage.CanTap(tile(43)) && isOpen(); });
    see("WayOut");
    tap(tile(43));
    tapUntil([this] { return survey().ProgressStatus == KofuData::Sneak && stage.CanTap(tile(2)) && isOpen(); });
    see("Lanes");
    goTo(5);
    for (int turns = 0; turns < 30 && !survey().InvadedScoutApi; ++turns) { // he waits until somebody comes
        tapUntil([this] { return survey().InvadedScoutApi || (stage.CanTap(tile(5)) && isOpen()); });
        if (survey().InvadedScoutApi)
            break;
        tap(tile(5));
        press("ResearchCommonPopup/YesButton");
        stage.Pass(2);
    }
    ASSERT_TRUE(survey().InvadedScoutApi);
    see("Caught");
    tapUntil([this] { return stage.CanTap(tile(2)) && isOpen(); });
    EXPECT_EQ(map().CurrentSquareId, 1);
}

TEST_F(KofuJourney, TheWatchIsPassedByOrCatchesWhoStays)
{
    openTab("prowler", "zhtw");
    setOut();
    tapUntil([this] { return stage.CanTap(tile(2)); });
    see("Lanes");
    goTo(1);
    waitFor("ResearchCommonPopup/YesButton");
    see("Wait");
    tap("ResearchCommonPopup/YesButton");
    tapUntil([this] { return stage.CanTap(tile(1)); });
}

TEST_F(KofuJourney, TheLastBossEndsTheSurveyWithAGrade)
{
    openTab("bellringer", "ja");
    see("Tab");
    setOut();
    goTo(34);
    see("Hall");
    goTo(35);
    tapUntilSeen("KofuFinalResultContent");
    tapUntilSeen("TapButton");
    see("Grade");
    tap("TapButton");
    tapUntil(isHome);
    EXPECT_EQ(sortieOnServer().kind, LocalServer::SortieKind::None);
}

TEST_F(KofuJourney, APartyLeavesAndComesBackInEveryWay)
{
    openTab("surveyor", "en", R"(set FortSurvey {"told": ["first"]})");
    setOut();
    goTo(2);
    tapUntil([this] { return map().CurrentSquareId == 2 && stage.CanTap("MenuTabButton") && isOpen(); });
    tap("MenuTabButton");
    tap("BreakButton/Face");
    tapUntil(isHome);

    goTo(MorvekScene::QuestTop, Make<QuestTopArguments>(SallyType::Event));
    waitFor("EventContent/ResumeButton");
    see("Resume");
    tap("EventContent/ResumeButton");
    tapUntil([this] { return isAt(MorvekScene::QuestMap) && stage.CanTap("MenuTabButton") && isOpen(); });
    EXPECT_EQ(map().CurrentSquareId, 2);

    restart(); // who was on the way goes on without a question
    tapUntil([this] { return isAt(MorvekScene::QuestMap) && stage.CanTap("MenuTabButton") && isOpen(); });
    EXPECT_EQ(map().CurrentSquareId, 2);

    tap("MenuTabButton");
    tap("HomeButton/Face");
    waitFor("ResearchCommonPopup/YesButton");
    see("Retreat");
    tap("ResearchCommonPopup/YesButton");
    tapUntil(isHome);
    EXPECT_EQ(sortieOnServer().kind, LocalServer::SortieKind::None);
}

}
