/*
 * Plays a survey over numbered squares up to the lord on square 14, whose battle ends in a grade
 * from 1 to 4. One test walks the whole way; the others begin late or watch a single transition.
 * The helpers read the survey's data from the running map, so they work only while that map is up.
 * meetLord() makes the last move and hands over to seeGrade(), which must run before the party is
 * home.
 */
#include "Engine/UI/Image.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Debug/Battle/EarlierResultOpener.h"
#include "Scripts/Earlier/QuestMap/Result/QuestResultBase.h"
#include "Scripts/Events/Jurakudai/JurakudaiData.h"
#include "Scripts/Events/Jurakudai/QuestMapJurakudai.h"
#include "Scripts/Scenes/QuestMap/QuestMapScene.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Server/Rules/Visits.h"
#include "Tests/Journeys/Events/SurveyJourney.h"

namespace Morvek {

// The survey of the palace that grades its visitors.
class JurakudaiJourney : public SurveyJourney {
protected:
    static QuestMapJurakudai& map() { return *QuestMapScene::Setter<QuestMapJurakudai>(); }
    // Goes through map(), and both results are dereferenced at once: call it on this event's map,
    // not at home.
    static JurakudaiData& survey() { return *map().GetEventData<JurakudaiData>(); }

    // Before the palace's lord, with so many enemies behind the party.
    static std::string beforeLord(int inFallen)
    {
        // Doubled braces come out as single ones, and the lone pair takes the number. For 29 the
        // text ends in "fallen": 29 and three closing braces, for the journey, the checkpoint and
        // the whole record; "survey 1" follows as a command on its own line.
        return Format(R"(set PalaceSurvey {{"stage": 2, "told": ["first"], "checkpoint": {{)"
                      R"("square_id": 13, "journey": {{"stage": 2, "movement": 3, "fallen": {}}}}}}})"
                      "\nsurvey 1",
                      inFallen);
    }

    void meetLord(const std::string& inPicture, int inGrade)
    {
        goTo(14);
        seeGrade(inPicture, inGrade);
    }

    void seeGrade(const std::string& inPicture, int inGrade)
    {
        tapUntil([this] { // past the story before it
            constexpr const char* GRADE = "JurakudaiResultGradeContent/Grade";
            // The grade can be seen before it is fully faded in, so its alpha must have reached 1,
            // or the picture would differ from run to run.
            return stage.CanSee(GRADE) && stage.Find(GRADE).GetComponent<Image>()->Alpha() == 1;
        });
        stage.Pass(0.3);
        see(inPicture);
        EXPECT_EQ(survey().GradeId, inGrade);
    }
};

TEST_F(JurakudaiJourney, FromHomeThroughAllHallsWithARestartOnTheWay)
{
    begin("courtier", {.language = "en"});
    setOutPastTips();
    tapUntil([this] { return isAtRest(); });
    stage.Pass(0.5);
    see("Gardens");
    setDifficulty(1);
    goTo(2);
    // The party may be at rest before its first battle, too; the count shows that one has been
    // fought.
    tapUntil([this] { return isAtRest() && survey().EnemyBreakCount > 0; });
    stage.Pass(0.5);
    see("AfterABattle");
    restart();
    tapUntil([this] { return isAtRest(); });
    // The count has to survive the restart, which drops what the client held in memory.
    EXPECT_GT(survey().EnemyBreakCount, 0);
    EXPECT_EQ(stage.Read("ActionPointText"), std::to_string(survey().MovementCost));
    for (const int squareId : {4, 7, 9, 12}) {
        setDifficulty(1);
        goTo(squareId);
    }
    // The first halls had a square 2 as well, so its tile alone does not tell that the next stage
    // has come.
    tapUntil([this] { return survey().ProgressStatus == 2 && stage.CanTap(tile(2)) && isAtRest(); });
    see("Halls");
    for (const int squareId : {2, 4, 6, 7, 9, 11, 13}) {
        setDifficulty(1);
        goTo(squareId);
        if (squareId != 6)
            continue;
        tapUntilSeen("RewardItemDefaultText");
        stage.Pass(1);
        see("Captain");
        EXPECT_TRUE(stage.Read("RewardItemDefaultText").contains(survey().GetProgressStatusName(2)))
            << "where the party begins after a defeat";
    }
    tapUntil([this] { return stage.CanTap(tile(14)) && isAtRest(); });
    setDifficulty(1);
    meetLord("Grade", 3);
    tapUntil(isHome);
    EXPECT_FALSE(isOut());
}

// The event's opening, for whoever sets out before home could tell it, and that of the first sortie.
TEST_F(JurakudaiJourney, TheMapIsNotSeenBetweenTwoStories)
{
    begin("courtier", {.changes = "set Guides {\"has_seen_all\": true}", .language = "en"});
    onServer([](LocalServer::Player& player) { player.Get<LocalServer::Visits>().is_quiet = false; });
    setOutPastTips();
    // The stories that still wait to be told: two at the start, none at the end.
    const auto untold = [] { return map().SallyData().Scene.size(); };
    EXPECT_EQ(untold(), 2u);
    tapUntil([] { return AdvManager::IsPlaying(); });
    bool isSeen = false;
    tapUntil([&] {
        // The condition also serves as a lookout, checked whenever tapUntil() asks. The map counts
        // as seen if a story still waits while none plays and the screen is not black. Watching
        // begins after the first story has started, so the map before it does not count.
        isSeen |= untold() > 0 && !AdvManager::IsPlaying() && !MorvekSceneManager::Instance()->IsBlackScreen();
        return untold() == 0;
    });
    EXPECT_FALSE(isSeen);
}

TEST_F(JurakudaiJourney, ManyFallenEnemiesMakeTheBestGrade)
{
    begin("duelist", {.language = "ja"});
    hurryBattles();
    meetLord("First", 1);
    tapUntil(isHome);
    EXPECT_FALSE(isOut());
}

TEST_F(JurakudaiJourney, FewerMakeTheSecond)
{
    // 29 fallen enemies instead of the duelist's own record lower the grade from 1 to 2.
    begin("duelist", {.changes = beforeLord(29), .language = "en"});
    hurryBattles();
    meetLord("Second", 2);
    tapUntil(isHome);
    EXPECT_FALSE(isOut());
}

// In which developers can see every battle end.
TEST_F(JurakudaiJourney, TheEarlierResultLeadsToTheGradeToo)
{
    begin("duelist", {.language = "en"});
    EarlierResultOpener::Start();
    hurryBattles();
    goTo(14);
    tapUntil([] { return bool(QuestResultBase::Instance()); });
    seeGrade("Earlier", 1);
    tapUntil(isHome);
}

TEST_F(JurakudaiJourney, WhoIsBeatenByTheLordIsGradedToo)
{
    begin("duelist", {.language = "zhtw"});
    hurryBattles();
    // The party is weakened once it stands before the lord, so that this battle and no earlier one
    // is lost.
    tapUntil([this] { return stage.CanTap(tile(14)) && isOpen(); });
    wearOut();
    meetLord("Lost", 4);
    tapUntil(isHome);
    EXPECT_FALSE(isOut());
}

}
