/*
 * Plays raid battles that are driven by a story script and reads the results off the screen. The
 * tests with a battle hand their steps to tell, which puts a stop after each one; goOn releases
 * the stop and waitForPause runs the game up to the next. The state of that exchange is m_pause,
 * which is filled while the story stands still and empty while it runs. A test has to leave no
 * story behind, so each ends by playing it out or by aborting it, and then awaits m_story.
 */
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Text.h"
#include "Scripts/Battle/Driver/BattleBase.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectMemberContent.h"
#include "Scripts/Battle/Members/BattleSwordHelper.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/Adv/Records/AdvRecollectionData.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Tests/Journeys/Battle/BattleJourney.h"

namespace Morvek {

namespace {

// A halberd, badly hurt, with soldiers, an empty slot, a great sword and a dagger.
constexpr const char* CASTLE = R"(
    "party": {"1": {"slot": {"1": {"serial_id": 11}, "2": {"serial_id": null}, "3": {"serial_id": 12}, "4": {"serial_id": 13}}}},
    "sword": {"11": {"serial_id": 11, "sword_id": 110, "hp": 1, "hp_max": 50, "fatigue": 49, "equip_serial_id1": 7},
              "12": {"serial_id": 12, "sword_id": 70, "hp": 60, "hp_max": 60, "fatigue": 49},
              "13": {"serial_id": 13, "sword_id": 5, "hp": 20, "hp_max": 26, "fatigue": 49}},
    "equip": {"7": {"serial_id": 7, "equip_id": 5, "soldier": 8}})";

constexpr const char* INVADERS = R"({"enemy": {"party": {
    "a": {"serial_id": 91, "sword_id": 100003, "hp": 40, "hp_max": 40, "party_order": 1, "size": 1},
    "b": {"serial_id": 92, "sword_id": 100009, "hp": 500, "hp_max": 500, "party_order": 2, "size": 2}}}})";

// The percent sign stands in the place of a scene name. Left as it is, the battle is loaded; with
// the name of the current scene put in, no battle comes into being. The player's party here fills
// slot 2, the one that CASTLE leaves empty.
constexpr const char* BOSS = R"({"limited_load": ["%"],
    "player": {"party": {"2": {"serial_id": 20, "sword_id": 90001, "hp": 30, "hp_max": 30, "fatigue": 49}}},
    "enemy": {"party": {"1": {"serial_id": 91, "sword_id": 100008, "hp": 1000, "hp_max": 1000, "party_order": 1, "size": 3}}}})";

class StoryBattleJourney : public BattleJourney {
protected:
    using Step = std::pair<std::string, std::string>; // its state and its data

    // After each step the story waits for goOn.
    void tell(const std::string& inView, const std::vector<Step>& inSteps)
    {
        std::string steps;
        // Each step becomes two entries of the play list, the battle effect and an event_action to
        // stop at, so seven steps give fourteen entries. Doubled braces are literal ones to
        // Format, and a step without data gets an empty object, as the script would not parse
        // otherwise.
        for (const auto& [state, data] : inSteps)
            steps += Format(R"({}{{"effect": [{{"type": "raid_battle", "key": "battle", "state": "{}", "data": {}}}]}},
                               {{"effect": [{{"type": "event_action"}}]}})",
                            steps.empty() ? "" : ",", state, data.empty() ? "{}" : data);
        const std::string script = Format(
            R"({{{}, "objects": [{{"type": "effect", "key": "battle", "file_name": "Raid/{}", "extension": "prefab"}},
                                 {{"type": "background", "key": "bg", "file_name": "Gate"}}],
                "initialize": [], "play": [{}]}})",
            CASTLE, inView, steps);
        const auto story = Make<AdvRecollectionData>(JsonValue::Parse(script), false, false);
        // Each event_action puts a fresh source into m_pause and waits for it. OrCancelled lets
        // the token end that wait too, so a story can be aborted while it stands still.
        story->EventAction = [this](CancellationToken token) { return OrCancelled(m_pause.emplace().Get(), token); };
        m_story = AdvManager::PlayAdv(story, {});
        // The first step is already played when tell returns, so the first call of step belongs to
        // the second entry of the list.
        waitForPause();
    }

    // The source is taken out before it is set. If the story ran on at once to its next stop,
    // clearing m_pause afterwards would throw away the new source. Without a stop to release,
    // value() throws.
    void goOn() { std::exchange(m_pause, {}).value().Set(); }
    void waitForPause()
    {
        // A story that has ended also ends the wait, or a script that fails would cost the full 60
        // before anything was reported.
        ASSERT_TRUE(stage.Until([this] { return m_pause || m_story.IsDone(); }, 60));
        if (m_story.IsDone())
            stage.Await(m_story); // tells why
    }

    void step(const char* inName, double inSeconds)
    {
        goOn();
        // The time is cut into twelve parts, so a step of 6 seconds is filmed at intervals of 0.5.
        // Filming starts after goOn, to catch the step in motion.
        film(inName, 12, inSeconds / 12);
        waitForPause();
    }

    static std::string healthOf(int inPartyOrder, bool inIsEnemy)
    {
        // The party order counts slots, not swords: in CASTLE order 3 is the sword with serial 12,
        // though slot 2 is empty. The text comes from the view, so it has the screen's form, such
        // as "400/1,000".
        const int index = SwordStatusData::PartyIndexOf(inPartyOrder, inIsEnemy);
        const GameObject& view = driver().BattleEffectMemberContentClass->GetSwordHelper(index)->GetGameObject();
        return view.FindDeep("SwordHpText")->GetComponent<Text>()->GetText();
    }

    void expectEnd()
    {
        // The last step has a stop behind it as well, which must be released before the story can
        // finish.
        waitForPause();
        goOn();
        stage.Await(m_story);
        stage.Frame();
        EXPECT_FALSE(BattleBase::Instance());
    }

    Task<> m_story;
    std::optional<TaskSource<>> m_pause;
};

TEST_F(StoryBattleJourney, TheCastleIsOverrun)
{
    begin("veteran", {.language = "en"});
    tell("FirstBattle/RaidHomeTaken",
         {{"initialize", INVADERS},
          {"battle_start", ""},
          {"battle_start_hakujinsen", ""},
          {"battle_first", ""},
          {"selkaran_attack", ""},
          {"move_enemy_out", R"({"duration": 0.5})"},
          {"move_party_out", R"({"thum_duration": 0.5})"}});
    step("Start", 4);
    step("CloseCombat", 2);
    step("First", 10);
    EXPECT_EQ(healthOf(1, false), "1/50");  // felled, and not broken
    EXPECT_EQ(healthOf(3, false), "60/60"); // the empty slot counts
    EXPECT_EQ(healthOf(1, true), "38/40");
    EXPECT_EQ(healthOf(2, true), "497/500");
    step("Rescue", 6);
    step("EnemiesLeave", 1);
    step("PartyLeaves", 3);
    expectEnd();
}

TEST_F(StoryBattleJourney, TheLastBossFalls)
{
    stage.SetFrameSeconds(0.25);
    begin("veteran", {.language = "en"});
    tell("LastBoss/RaidFinalBoss",
         {{"initialize", BOSS},
          {"sword_appear", ""},
          {"boss_appear", R"({"speed": 1})"},
          {"battle_start", ""},
          {"battle_start_hakujinsen", ""},
          {"battle_first", ""},
          {"battle_second", ""},
          {"battle_third", ""}});
    step("Swords", 2);
    step("Boss", 1);
    step("Start", 2);
    step("CloseCombat", 2);
    step("First", 13);
    EXPECT_EQ(healthOf(3, false), "1/60"); // behind the special sword
    step("Second", 12);
    // The third battle is released without step, which would wait for its end. The boss's 400 has
    // to be read midway, when CompanionContent comes up, and the 0 after playToEnd.
    goOn();
    waitForView("CompanionContent");
    EXPECT_EQ(healthOf(1, true), "400/1,000");
    playToEnd();
    EXPECT_EQ(healthOf(1, true), "0/1,000");
    film("End", 12, 0.4);
    expectEnd();
}

TEST_F(StoryBattleJourney, AMapNamesItselfAndMovesItsPieces)
{
    begin("veteran", {.language = "en"});
    // This script has no battle and no event_action, so m_pause stays empty. The click_wait keeps
    // the map up until the abort.
    const JsonValue script =
        JsonValue::Parse(R"({"objects": [{"type": "gameobject", "key": "map", "file_name": "Raid/RaidMap"}],
                                                  "initialize": [], "play": [{"click_wait": 1}]})");
    m_story = AdvManager::PlayAdv(Make<AdvRecollectionData>(script, false, false), {});
    waitForView("RaidMap");
    stage.Pass(4);
    EXPECT_EQ(stage.Read("MapName"), "Bonfire Fort");
    // The piece has arrived when it stands exactly where the marker West2 does.
    EXPECT_EQ(stage.Find("WestHost").GetTransform().LocalPosition(),
              stage.Find("West2").GetTransform().LocalPosition());
    AdvManager::AbortAdv();
    stage.Await(m_story);
}

TEST_F(StoryBattleJourney, ALimitedSceneShowsOnlyTheTransformation)
{
    begin("veteran");
    const MorvekSceneManager& screen = *MorvekSceneManager::Instance();
    tell("LastBoss/RaidFinalBoss",
         {{"initialize", Strings::Replace(BOSS, "%", screen.CurrentSceneName)},
          {"transformation", ""},
          {"transformation_complete", ""}});
    // The initialize step has been played by now, yet the limit on this scene kept the battle from
    // being made.
    EXPECT_FALSE(BattleBase::Instance());
    step("Transformation", 7.5);
    goOn();
    // The abort has to hit the moment when the fade colour is white. Ending the story must bring
    // back black, or later fades of the screen would be white too.
    ASSERT_TRUE(stage.Until([&] { return screen.CurrentFadeColor() == Color::WHITE; }));
    AdvManager::AbortAdv();
    stage.Await(m_story);
    EXPECT_EQ(screen.CurrentFadeColor(), Color::BLACK);
    EXPECT_TRUE(stage.Until(isOpen));
}

}

}
