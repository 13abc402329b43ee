/*
 * Looks at the memory scene with different sets of seen scenes: what may be played again, what is
 * counted, and which notices come up. Where a test needs a certain set, the changes option writes
 * the seen ids as the player is set up. The tests then read lists, counters and notices, or play a
 * script from the server's reply through AdvManager.
 */
#include "Scripts/Api/Repository/Stories/SceneApiRepository.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/Adv/Records/AdvRecollectionData.h"
#include "Scripts/Records/Stories/SceneReproduceApi.h"
#include "Tests/Journeys/Story/StoryJourney.h"

namespace Morvek {

namespace {

using MemoryJourney = StoryJourney;

TEST_F(MemoryJourney, PlaysOnlyWhatWasSeen)
{
    PlayerJourney::begin("veteran", {.at = MorvekScene::Memory, .changes = R"(set SeenScenes {"ids": [1, 3]})"});
    waitFor("MemoryItem/SelectButton");
    stage.Pass(0.5);
    see("recollections");
    stage.Tap("MemoryItem/SelectButton");
    ASSERT_TRUE(stage.Until(AdvManager::IsPlaying));
    tapUntil([] { return !AdvManager::IsPlaying(); });

    // With 1 and 3 seen, the filter leaves number 2 as the first item. The counter still starts
    // with the two collected, and the unseen item cannot be opened.
    press("UncollectedOnlyToggle");
    stage.Pass(0.2);
    EXPECT_EQ(stage.Read("MemoryItem/NumberTag/NumberText"), "2");
    EXPECT_TRUE(stage.Read("CollectionText").starts_with("2"));
    EXPECT_FALSE(stage.CanTap("MemoryItem/SelectButton"));

    press("SceneTab");
    waitFor("EventMenu");
    EXPECT_FALSE(stage.CanSee("StoryMenu"));
    EXPECT_FALSE(stage.CanSee("ParallelPastMenu"));
}

TEST_F(MemoryJourney, WhoeverHasSeenAllIsToldThatNothingIsLeft)
{
    PlayerJourney::begin("developer", {.at = MorvekScene::Memory});
    press("SingleButton");
    waitFor("MemoryItem");
    // The note belongs to an empty list, so it is absent until the filter takes away everything
    // that was seen.
    EXPECT_FALSE(stage.CanSee("EmptyNote"));
    press("UncollectedOnlyToggle");
    see("Nothing");
    EXPECT_TRUE(stage.CanSee("EmptyNote"));
}

TEST_F(MemoryJourney, OpensOnTheSheetOfTheSurveyThatRuns)
{
    PlayerJourney::begin("surveyor",
                         {.at = MorvekScene::Memory, .changes = R"(set SeenScenes {"ids": []})", .language = "en"});
    press("SceneTab");
    waitFor("EventMenu");
    EXPECT_TRUE(stage.Read("Scenes/TitleText").contains("Bellfall"));
}

TEST_F(MemoryJourney, PlaysTheRaidsStoryWithoutTheBattlesWhosePartyOnlyHomeHas)
{
    PlayerJourney::begin(
        "veteran",
        {.at = MorvekScene::Memory, .changes = R"(set SeenScenes {"ids": [20005, 20006]})", .language = "ja"});
    press("SingleButton");
    for (const int sceneId : {20005, 20006}) {
        // Asks the repository directly and plays the script from the reply, without going through
        // the menus.
        const SceneReproduceApi reply = stage.Await(SceneApiRepository::Reproduce(sceneId, {}));
        tapThrough(AdvManager::PlayAdv(Make<AdvRecollectionData>(reply.script), {}));
    }
}

TEST_F(MemoryJourney, AnnouncesEachNewListOnce)
{
    PlayerJourney::begin("veteran",
                         {.at = MorvekScene::Memory,
                          .changes = R"(set SeenScenes {"ids": [10001, 10201, 10401, 20001, 30002]})",
                          .language = "en"});
    // Five seen ids lie behind five notices, which share one button name. The 0.6 seconds let the
    // old notice go, so that the next wait does not find its button again.
    for (const char* notice : {"sheet", "nextSheet", "lastSheet", "stories", "past"}) {
        waitFor("SingleButton");
        see(notice);
        press("SingleButton");
        stage.Pass(0.6);
    }
    EXPECT_FALSE(stage.CanSee("SingleButton"));
    goTo(MorvekScene::Memory);
    stage.Pass(1);
    press("SceneTab");
    press("StoryMenu");
    stage.Pass(0.3);
    see("menu");
    press("Entry/Button");
    stage.Pass(0.3);
    EXPECT_EQ(stage.Read("CollectionText"), "1/3");
    see("stories");
    press("ParallelPastMenu");
    stage.Pass(0.3);
    EXPECT_EQ(stage.Read("CollectionText"), "1/4");
    see("parallel");
}

}

}
