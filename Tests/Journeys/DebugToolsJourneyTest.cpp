/*
 * Opens the debug tools one after another and uses their controls as a developer would. Each test
 * enters through open(), and some then change to a further tool with DebugTools::Open() while the
 * game keeps running. Tools that play something are started, looked at and awaited until their
 * controls are back, and tools that take ids or records are also given wrong ones, which must be
 * refused with the panel still usable. Fields keep their text between steps, so the order of steps
 * within a test often matters.
 */
#include "Engine/Scenes/Scenes.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/PersistentFolder.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Controls/InputField.h"
#include "Engine/UI/Controls/ScrollView.h"
#include "Engine/UI/Text.h"
#include "Scripts/Battle/Members/BattleSwordHelper.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Debug/Battle/BattleResultDebugManager.h"
#include "Scripts/Debug/DebugTools.h"
#include "Scripts/Debug/Panel/BootDebugPanel.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/Core/SimpleAudioComponent.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Tests/Journeys/Sortie/SortieJourney.h"
#include "Tests/Support/ProjectFolder.h"

namespace Morvek {

class DebugToolsJourney : public SortieJourney {
protected:
    // Every tool is reached through the BattleResultDebug scene, and the argument names the one to
    // show. A failed ASSERT leaves only this helper, not the test that called it.
    void open(std::string inTool, const std::string& inPlayer = "developer")
    {
        begin(inPlayer,
              {.at = MorvekScene::BattleResultDebug, .arguments = Make<DebugToolArguments>(std::move(inTool))});
        ASSERT_TRUE(stage.Until(isOpen));
        see("Opened");
    }

    void enter(std::string_view inField, const std::string& inText)
    {
        stage.Find(inField).GetComponent<InputField>()->SetText(inText);
    }

    // The button is hidden for as long as what it starts plays.
    void playWith(const std::string& inButton, std::string_view inSight, double inPictureAfter)
    {
        SCOPED_TRACE(inButton);
        stage.Tap(inButton);
        waitToSee(inSight);
        EXPECT_FALSE(stage.CanSee(inButton));
        stage.Pass(inPictureAfter);
        see(inButton);
        ASSERT_TRUE(stage.Until([&] { return stage.CanSee(inButton) && isOpen(); }, 60));
    }

    // Gives the status of the first sound whose object name contains inClip. Empty means that no
    // such sound exists, which is not the same as one that is there and paused or stopping.
    static std::optional<AudioStatusType> statusOf(std::string_view inClip)
    {
        for (const SimpleAudioComponent* sound : Scenes::FindComponents<SimpleAudioComponent>()) {
            if (sound->GetGameObject().Name().contains(inClip))
                return sound->CurrentStatus();
        }
        return {};
    }
};

TEST_F(DebugToolsJourney, EveryEffectPlaysAndNoWrongIdTakesTheControls)
{
    open("Effect");
    EXPECT_FALSE(AssetBundleManager::Instance()->AssetPathExists("Morvek/Debug/EffectDebug.scene"))
        << "it is no download";
    // Each pair lacks an id or holds an unknown one for the effect tried. One frame later the
    // button must still be visible, which shows that no effect has begun. The refusal read after
    // the loop belongs to the last pair, with 4711 filled up to six digits.
    for (const auto& [first, second, button] :
         {std::tuple {"", "89", "攻撃"}, {"100001", "", "攻撃"}, {"85", "", "一騎打ち"}, {"4711", "", "死亡"}}) {
        enter("Sword1", first);
        enter("Sword2", second);
        stage.Tap(button);
        stage.Frame();
        EXPECT_TRUE(stage.CanSee(button)) << first << " and " << second;
    }
    EXPECT_TRUE(stage.Read("RefusalText").contains("004711"));
    see("Refused");

    // The first effect gets the same sword in both fields. From the second on, Sword2 holds 89,
    // and both fields stay as they are for the rest of the test.
    enter("Sword1", "85");
    enter("Sword2", "85");
    playWith("二刀開眼", "Stage/TwoSwordAttackContentCanvas", 1.5);
    enter("Sword2", "89");
    playWith("攻撃", "Stage/AttackerContentCanvas", 0.3);
    stage.Tap("傷あり");
    playWith("中傷、重傷", "Stage/DamageScratchContentCanvas", 1.6);
    playWith("死亡", "Stage/BreakSwordContent", 1.6);
    playWith("お守り", "Stage/ResurrectionContentCanvas", 1.6);
    playWith("真剣必殺", "Stage/SeriouslyDeadlyCanvas", 1.6);
    playWith("一騎打ち", "Stage/OneOnOneContentCanvas", 1.6);
    playWith("防御（脇差）", "Stage/ParryContentCanvas", 0.4);
    // Counts direct children, so a canvas that one of the effects had left behind would make it
    // two or more.
    EXPECT_EQ(stage.Find("Stage").Children().size(), 1u) << "only the battle's driver stays";
}

TEST_F(DebugToolsJourney, AfterEachShakeTheMembersMoveToTheNextPlace)
{
    open("DamageShake");
    const Ref<BattleSwordHelper> enemy = stage.Find("Enemy").GetComponent<BattleSwordHelper>();
    // These are the places expected after each shake: first 0, then 10, then by turns -10 and 10.
    // The three seconds let the shake end before the place is measured.
    for (const int position : {0, 10, -10, 10}) {
        stage.Tap("StartButton");
        stage.Pass(3);
        EXPECT_NEAR(enemy->PlayerContentGO->GetRectTransform().AnchoredPosition().x,
                    BattleSwordHelper::GetMovePos(true, position), 0.01);
    }
    stage.Tap("TwoSwordButton");
    // Just a tenth of a second, so that the picture falls into the movement.
    stage.Pass(0.1);
    see("Shaken");
}

TEST_F(DebugToolsJourney, SoundsObeyThePanel)
{
    open("Sound");
    stage.Tap("PauseJingleButton"); // none is held yet
    stage.Tap("PlayJingleButton");
    stage.Tap("PauseJingleButton");
    EXPECT_EQ(statusOf("TotalVictory"), AudioStatusType::Pause);
    stage.Tap("StopJingleButton");

    stage.Tap("PlayBgmButton");
    // The request raises the priority to 1, and without any further tap it is back at 0 after 3.1
    // seconds.
    stage.Tap("BgmPriorityRequestButton");
    EXPECT_EQ(MorvekSoundManager::GetBgmPriorityLevel(), 1);
    stage.Pass(3.1);
    EXPECT_EQ(MorvekSoundManager::GetBgmPriorityLevel(), 0);

    // The preview does not play at once, hence the wait. The second button must end the first
    // preview even though it has none of its own to put in its place.
    stage.Tap("PreviewBgm1Button");
    EXPECT_TRUE(stage.Until([] { return statusOf("prev_000003") == AudioStatusType::Playing; }));
    stage.Tap("PreviewBgm2Button");
    EXPECT_TRUE(stage.Until([] { return !statusOf("prev_000003"); })) << "that sword has no music";

    // With fading on, a stopped clip is not gone at once: right after the tap it is still found,
    // as Stopping.
    stage.Tap("UseFadeToggle");
    stage.Tap("CrossFadeBgmButton");
    stage.Tap("StopAllButton");
    EXPECT_EQ(statusOf("swr_bgm_002"), AudioStatusType::Stopping);

    // The tap lands about the middle of the slider, hence a volume near 0.5, and the text beside
    // it must agree.
    stage.Tap("SeVolumeSlider");
    EXPECT_NEAR(MorvekSoundManager::GetSeCategoryVolume(), 0.5, 0.02);
    EXPECT_NEAR(*Strings::ToFloat(stage.Read("SeVolumeText")), 0.5, 0.02);
    stage.Tap("SettingButton");
    waitFor("SettingsPopup");
}

TEST_F(DebugToolsJourney, StoriesAreRefusedWithTheirReason)
{
    // One wrong entry: choose the toggle, put the text into the field, press the button and read
    // the refusal.
    struct Case {
        const char *toggle, *field, *text, *button, *refusal;
    };
    // The order of the rows matters, since each fills one field and leaves the others alone. The
    // episode row is refused because FieldId is still empty; the next row fills FieldId while the
    // episode remains. 4294967381 is 4294967296 + 85, so an id cut to 32 bits would wrongly find
    // sword 85.
    constexpr Case CASES[] {
        {"NomalTg", "SwordId", "", "PlaySword", "刃器IDが入力されていません。"},
        {"NomalTg", "SwordId", "-85", "PlaySword", "IDは数字でお願いします。"},
        {"NomalTg", "SwordId", "4294967381", "PlaySword", "一致する刃器IDがありません。"}, // 85 in 32 bits
        {"RankTg", "SwordId", "107", "PlaySword", "107 or 112は「特」のIDではありません。"},
        {"LeaveTg", "SwordId", "85", "PlaySword", "「極」のIDではありません。"},
        {"NomalTg", "SceneId", "0", "PlayScene", "一致する回想IDがありません。"},
        {"NomalTg", "SceneId", "1", "PlayScene", "解放されていない回想IDのため再生できません。"},
        {"NomalTg", "EpisodeId", "1", "PlayPowerful", "フィールドIDが入力されていません。"},
        {"NomalTg", "FieldId", "5", "PlayPowerful", "一致するフィールドIDがありません。"},
        {"NomalTg", "AnniversarySwordId", "85", "PlayAnniversary", "アニバーサリーIDが入力されていません。"},
        {"NomalTg", "NewYearSwordId", "4711", "PlayNewYear", "刃器IDが見つかりません。"},
    };
    open("Adv", "veteran");
    for (const Case& one : CASES) {
        stage.Tap(one.toggle);
        enter(one.field, one.text);
        stage.Tap(one.button);
        ASSERT_TRUE(stage.Until(isOpen));
        EXPECT_EQ(stage.Read("ErrorText"), one.refusal);
    }
    // Of the eleven cases just one gets as far as this request; the others are refused without it.
    EXPECT_EQ(server().CountOf("/scene/reproduce"), 1);
    see("Refused");
}

TEST_F(DebugToolsJourney, EachKindOfStoryPlaysAndLeavesThePanelUsable)
{
    open("Adv");
    // All fields are filled beforehand, so each button below finds the ids it needs. Sword 86
    // suits LeaveTg, which refuses 85.
    for (const char* field : {"SwordId", "AnniversarySwordId", "WelcomeBackSwordId", "NewYearSwordId"})
        enter(field, "86");
    for (const char* field : {"SceneId", "EpisodeId", "FieldId", "AnniversaryId"})
        enter(field, "1");
    stage.Tap("LeaveTg");
    for (const char* button :
         {"PlaySword", "PlayScene", "PlayPowerful", "PlayAnniversary", "PlayWelcomeBack", "PlayNewYear"}) {
        SCOPED_TRACE(button);
        stage.Tap(button);
        // Both conditions are awaited together, at the start before the picture and at the end
        // before the next button, so that a tap does not fall into a story that is still coming or
        // going.
        ASSERT_TRUE(stage.Until([] { return AdvManager::IsPlaying() && isOpen(); }));
        stage.Pass(2);
        see(button);
        tapUntil([] { return !AdvManager::IsPlaying() && isOpen(); });
    }
}

TEST_F(DebugToolsJourney, RecordedResultsPlayOneAfterAnotherAndABadOneIsRefused)
{
    const std::filesystem::path records = PersistentFolder::Path() / BattleResultDebugManager::JSON_DATA_PATH;
    // This record lacks everything a result needs. The project's own records are then copied in
    // beside it, and the dropdown numbers them all by name: Loss is 000, and WithoutMembers comes
    // after Win as 006. A new record would shift the numbers of those behind it.
    Files::Write(records / "WithoutMembers.json", "{}");
    std::filesystem::copy(ProjectFolder() / BattleResultDebugManager::JSON_DATA_PATH, records);
    // The tool looks for its records relative to the working directory, which is therefore moved
    // to the persistent folder. The old one is captured before that and restored when the test
    // ends, even if an ASSERT ends it early.
    const Finally goBack([folder = std::filesystem::current_path()] { std::filesystem::current_path(folder); });
    std::filesystem::current_path(PersistentFolder::Path());
    open("BattleResult");
    // Chooses a record by its full label and starts it. The row is clicked through its Button
    // component and not by a tap on the stage. If no row has that label, the dropdown's own label
    // differs and the ASSERT leaves the lambda before the button is tapped.
    const auto start = [this](const std::string& option, std::string_view button = "StartButton") {
        press("SelectJsonDataDropdown");
        waitFor("DropdownMask");
        for (const Text* text : stage.Find("DropdownMask").GetComponentsInChildren<Text>()) {
            if (text->GetText() == option)
                text->GetGameObject().GetComponentInParents<Button>()->Click();
        }
        ASSERT_EQ(stage.Read("SelectJsonDataDropdown/Label"), option);
        stage.Tap(button);
    };
    const auto isBack = [this] { return stage.CanSee("StartButton") && isOpen(); };

    start("006 - WithoutMembers.json");
    EXPECT_TRUE(stage.Read("CautionText").contains("image_id"));
    see("Refused");
    start("000 - Loss.json");
    tapUntil(isBack);
    for (const auto& [option, sight] :
         {std::pair {"001 - NewSword.json", "SwordFoundAnimation"}, {"002 - RankUp.json", "RankUpAnimation"}}) {
        start(option);
        tapUntilSeen(sight);
        see(sight);
        tapUntilAsked();
        press("ContinuePopup/ContinueButton");
        tapUntil(isBack);
    }
    start("003 - Series.json");
    tapUntilSeen("RentaisenRewardPopup/Verdict");
    see("SeriesResult");
    // The condition acts as well as asks: on each try it taps TapToGoOn if that can be tapped, and
    // then checks whether the tool is back.
    tapUntil([&] {
        if (stage.CanTap("TapToGoOn/Button"))
            stage.Tap("TapToGoOn/Button");
        return isBack();
    });
    start("004 - Survey.json");
    tapUntilSeen("KofuFinalResultContent");
    press("KofuFinalResultContent/TapButton");
    see("SurveyResult");
    tapUntil(isBack);
    start("005 - Win.json");
    tapUntilAsked();
    // This time the way out is the home button with its confirmation, where the records above went
    // on with ContinueButton. Both must end in the tool.
    press("ContinuePopup/HomeButton");
    press("CommonPopup/YesButton");
    tapUntil(isBack);
    EXPECT_FALSE(stage.CanSee("ContinuePopup"));
    // The same record as before, but started with the other button: it has a MainButton to go on
    // with and is left through its menu.
    start("005 - Win.json", "EarlierButton");
    tapUntil([this] {
        if (stage.CanTap("MainButton/Button"))
            stage.Tap("MainButton/Button");
        return stage.CanTap("Menu/ReturnButton");
    });
    see("EarlierResult");
    press("Menu/ReturnButton");
    press("CommonPopup/YesButton");
    tapUntil(isBack);

    // Without the folder the tool still opens, but it hides the dropdown and names the path where
    // it expects records.
    std::filesystem::remove_all(records);
    DebugTools::Open("BattleResult");
    ASSERT_TRUE(stage.Until([this] { return stage.CanSee("StartButton") && !stage.CanSee("SelectJsonDataDropdown"); }));
    EXPECT_TRUE(stage.Read("CautionText").contains(BattleResultDebugManager::JSON_DATA_PATH));
}

TEST_F(DebugToolsJourney, EachRoomPlaysItsGimmick)
{
    open("Setsubun");
    EXPECT_FALSE(stage.CanSee("Furnitures"));
    // One full play first, so the second tap proves that the button works again. That second play
    // is not awaited, and its figure must be gone once the other room has opened.
    playWith("PlayButton", "Demon", 0.6);
    EXPECT_TRUE(stage.CanSee("Figure"));
    stage.Tap("PlayButton");
    DebugTools::Open("Hanabi"); // in the middle of a play
    ASSERT_TRUE(stage.Until([this] { return stage.CanSee("Furnitures") && !stage.CanSee("Figure"); }));
    waitFor("PlayButton");
    playWith("PlayButton", "Sky/Single", 3);
}

TEST_F(DebugToolsJourney, TheTemplatesShowTheirListsAndTheDropdowns)
{
    open("Scrollview");
    waitFor("SwordListItem"); // the tool starts with a request and a load
    press("VerticalUpdateButton");
    EXPECT_TRUE(stage.CanSee("SwordListItem"));
    // Each button changes to its own list and cannot be pressed while that list is shown. At the
    // end the vertical list, shown first, must have made way.
    for (const std::string way : {"Horizontal", "GridVertical", "GridHorizontal"}) {
        press(way + "Button");
        waitFor(way + "GO/ScrollviewItemGrid");
        EXPECT_FALSE(canPress(way + "Button"));
    }
    EXPECT_FALSE(stage.CanSee("VerticalGO"));

    DebugTools::Open("UIUXParts");
    waitFor("MorvekDropdown/D");
    // The press must wait until the dropdown has its mask below it.
    ASSERT_TRUE(stage.Until([this] { return stage.Find("MorvekDropdown/D").FindDeep("DropdownMask"); }));
    press("MorvekDropdown/D");
    waitFor("DropdownMask");
    EXPECT_EQ(stage.Read("DropdownMask/Name"), "D-1");
}

TEST_F(DebugToolsJourney, TheOverlayStaysOverTheGameAndKeepsItsLog)
{
    open("Panel");
    press("NewUserButton");
    ASSERT_TRUE(stage.Until([] { return isAt(MorvekScene::Home) && isOpen(); }));
    stage.Pass(2.1);
    EXPECT_EQ(stage.Read("InfoUidText"), "UID:" + PlayerData::Current().UID);
    EXPECT_EQ(stage.Read("InfoFpsText"), "FPS: 60.0");

    press("ShowDebugMenuButton");
    press("ShowLogButton");
    press("ClearLogButton");
    // Keeps the flood of lines out of the test's own output. The captured text is fetched only to
    // end the capture, and is thrown away.
    testing::internal::CaptureStdout();
    testing::internal::CaptureStderr();
    for (size_t line = 0; line < MorvekDebug::BootDebugPanel::LOG_AMOUNT; ++line)
        Log::Info(std::to_string(line));
    // 17 characters of tags and 1500 of text make 1517, of which the row keeps 1000. If the size
    // tag took effect, the row would grow far taller than the limit checked below. The third
    // argument is what a click on the row brings up as its stack.
    Log::Write(LogLevel::Warning, "</color><size=90>" + std::string(1500, 'x'), "where");
    stage.Frame(2);
    testing::internal::GetCapturedStdout();
    testing::internal::GetCapturedStderr();
    const std::vector<GameObject*>& rows = stage.Find("LogContentTransform").Children();
    ASSERT_EQ(rows.size(), MorvekDebug::BootDebugPanel::LOG_AMOUNT);
    EXPECT_EQ(rows.front()->GetComponentInChildren<Text>()->GetText(), "1");
    Text& warning = *rows.back()->GetComponentInChildren<Text>();
    EXPECT_EQ(warning.GetText().size(), 1000u);
    EXPECT_LT(warning.GetColor().b, 0.1f);
    EXPECT_LT(warning.GetRectTransform().Size().y, 400) << "its tags are not obeyed";
    rows.back()->GetComponent<Button>()->Click();
    stage.Frame(2);
    EXPECT_EQ(stage.Read("LogContentTransform/StackText"), "where");
    stage.Find("Log").GetComponent<ScrollView>()->SetVerticalPosition(0);
    see("Log");
    press("ShowDebugMenuButton");

    // The overlay outlives changes of scene, so neither opening its tool again nor a new start may
    // add a second one.
    DebugTools::Open("Panel");
    press("LoginButton");
    ASSERT_TRUE(stage.Until([] { return Scenes::CurrentName() == SceneData::SCENE_BOOT; }));
    EXPECT_EQ(Scenes::FindComponents<MorvekDebug::BootDebugPanel>().size(), 1u);
    startAgain();
    EXPECT_EQ(Scenes::FindComponents<MorvekDebug::BootDebugPanel>().size(), 1u);
}

TEST_F(DebugToolsJourney, TheBattleSceneDoesNothingAndTheKneelingSceneEndsTheProgram)
{
    open("UIUXParts");
    // A scene that is no debug tool is refused with an exception.
    EXPECT_THROW(DebugTools::Open("Home"), std::invalid_argument);
    DebugTools::Open("Battle");
    waitFor("Notice");
    // Checked before Kneel is opened, so that the quitting below can only be its doing. Kneel
    // comes last because it ends the program.
    EXPECT_FALSE(FrameLoop::IsQuitting());
    DebugTools::Open("Kneel");
    EXPECT_TRUE(stage.Until(FrameLoop::IsQuitting));
}

}
