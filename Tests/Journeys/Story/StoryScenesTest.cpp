/*
 * Plays the ready-made kinds of story and whole scripts from the server, and looks at each with
 * pictures. StoryKinds takes every entry of KINDS three times, to its end, with a skip and with an
 * abort, and checks after each that nothing is left. Scripts fetches a scene as the game does and
 * taps through it, stopping at whatever waits for the player. The remaining tests follow a sword's
 * departure, a departure that the server refuses, and a duty report.
 */
#include "Engine/Data/Json.h"
#include "Engine/UI/Image.h"
#include "Scripts/Api/Repository/Stories/SceneApiRepository.h"
#include "Scripts/Common/Adv/Records/AdvBgmExchangeData.h"
#include "Scripts/Common/Adv/Records/AdvDutyData.h"
#include "Scripts/Common/Adv/Records/AdvGreetingData.h"
#include "Scripts/Common/Adv/Records/AdvLeaveSwordSelectData.h"
#include "Scripts/Common/Adv/Records/AdvQuestMapData.h"
#include "Scripts/Common/Adv/Records/AdvRecollectionData.h"
#include "Scripts/Common/Adv/Records/AdvSwordData.h"
#include "Scripts/Common/Homecoming/TrainingJourney.h"
#include "Scripts/Player/KneelBaseData.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/KiwameManager.h"
#include "Scripts/Records/Rows/GuideNo.h"
#include "Scripts/Records/Stories/SceneReproduceApi.h"
#include "Scripts/System/Errors/ErrorPopup.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Server/Rules/Stories.h"
#include "Tests/Journeys/Story/StoryJourney.h"

using namespace Morvek;

namespace {

// This is a bare member without braces around it, to be pasted by Format into the object of a
// reply.
constexpr const char* TALK = R"("talk":{"swords":{"left":{"sword_id":85},"right":{"sword_id":89}}})";

struct Kind {
    // It names both the test and its picture, so it may have letters, digits and underscores only.
    const char* name;
    // A maker and not a record, since each kind is played three times and needs a new one each
    // time. It also keeps records from being made while the table is set up, before any game has
    // begun.
    std::function<Shared<AdvBaseData>()> make;
    const char* sight; // what is there when it waits for the player
    // This is the answer expected of AbortAdv. Where it is false, the story must play on after the
    // refusal and can still be tapped to its end.
    bool isAbortable = true;
    const char* language = "ja";
};

template<class Data, class... Values>
std::function<Shared<AdvBaseData>()> of(Values... inValues)
{
    // The values are captured as copies, because the maker is called long after the arguments of
    // of are gone.
    return [=] { return Make<Data>(inValues...); };
}

Shared<AdvBaseData> injuryWarning()
{
    SwordBaseData sword;
    sword.SwordId = 65, sword.Name = "霜夜", sword.Hp = 10, sword.HpMax = 50;
    return Make<AdvInjuryWarningData>(sword);
}

Shared<AdvBaseData> dutyStart()
{
    return Make<AdvDutyData>(Json::Read<DutyStartApi>(Format(R"({{"type":2,{}}})", TALK)));
}

const Kind KINDS[] {
    {"NewSword", of<AdvGetSwordData>(53, true), "ArrowIconGO", true, "en"},
    {"Evolution", of<AdvEvolutionSwordData>(91), "ArrowIconGO", true, "zhtw"},
    {"BackFromTraining", of<AdvUltimateEvolutionSwordData>(86, 87, true), "ArrowIconGO"},
    {"WelcomeBack", of<AdvWelcomeBackData>(93), "FoxTapArea"},
    {"NewYear", of<AdvNewYearData>(61), "ArrowIconGO", false},
    {"Anniversary", of<AdvAnniversaryData>(95, 1), "ArrowIconGO", false, "en"},
    {"Kneel", of<AdvKneelData>(), "ArrowIconGO", false},
    {"WishStrip", of<AdvTanabataFurnitureData>(RVoice {.sword_id = 85}), "ArrowIconGO"},
    {"MusicExchange", of<AdvBgmExchangeData>(std::map<int, int> {{25, 1}, {26, 0}, {27, 2}}, "朝凪の曲"), "Score",
     false},
    {"SlideIn", of<AdvSimpleSlideInData>(101, 63), "ArrowIconGO"},
    {"Message", of<AdvSimpleMessageData>(std::vector<std::string> {"旗を失った。", "陣を立て直す。"}), "MessageText"},
    {"Resource", of<AdvGetResourceData>(9, false, "玉鋼を 40 手に入れた"), "MessageText"},
    {"InjuryWarning", injuryWarning, "ArrowIconGO"},
    {"StrongEnemy", of<AdvEncounterPowerfulData>(1, 4), "ArrowIconGO", true, "en"},
    {"NightGuide", of<AdvQuestMapTutorial6_1Data>(RGuide {GuideNo::ON_MAP_6_1}), "FoxTapArea"},
    {"IndoorGuide", of<AdvQuestMapTutorial6_3Data>(RGuide {.guide_no = GuideNo::ON_MAP_6_3, .file_name = {"6_3_1"}}),
     "ArrowIconGO"},
    {"DutyStart", dutyStart, "ArrowIconGO", false},
};

struct StoryKinds : StoryJourney, testing::WithParamInterface<Kind> {
    Task<> playUntilItWaits()
    {
        // The story before may have left the screen dark, as the welcome back does, so it is
        // opened at once with a fade of 0.
        MorvekSceneManager::Instance()->StartFade(SceneFadeType::In, 0);
        const Task<> play = AdvManager::PlayAdv(GetParam().make(), {});
        EXPECT_TRUE(stage.Until([this] { return stage.CanSee(GetParam().sight) && isOpen(); }));
        return play;
    }
};

struct Scripts : StoryJourney, testing::WithParamInterface<int> {
    // Each face of a warrior is a figure of its own, in the same place as the others.
    void expectOneFigureAPlace()
    {
        // Only figures with an alpha above 0.5 count. Two of them at the same x fail the second
        // insert, while a hidden face at the same place does no harm.
        std::set<float> places;
        for (const GameObject* const figure : stage.Find("CharactersGO").Children()) {
            const Ref<Image> image = figure->GetComponent<Image>();
            if (image && image->GetColor().a > 0.5f)
                EXPECT_TRUE(places.insert(image->GetRectTransform().AnchoredPosition().x).second) << figure->Name();
        }
    }
};

// With STORY=20003 in the environment that one script is played and every stop gets a picture. A
// value that is no number becomes 0 through atoi.
const char* const CHOSEN = std::getenv("STORY");

std::vector<int> scriptsToPlay()
{
    if (CHOSEN)
        return {std::atoi(CHOSEN)};
    return {4, 10001, 20001, 20002, 20003, 20004, 30002}; // between them they have every action
}

}

TEST_P(StoryKinds, PlaysSkipsAndAborts)
{
    begin({.now = "2027-04-02 12:00:00", .language = GetParam().language});
    const Task<> played = playUntilItWaits();
    stage.Pass(1.2);
    see(GetParam().name);
    tapThrough(played);
    expectNoStory();

    const Task<> skipped = playUntilItWaits();
    AdvManager::SkipAdv();
    // The skip takes effect at once, before the task is awaited, and afterwards the voice must be
    // silent too.
    EXPECT_FALSE(AdvManager::IsPlaying());
    EXPECT_TRUE(stage.Await(EndsCancelled(skipped)));
    expectNoStory();
    EXPECT_FALSE(MorvekSoundManager::IsPlayingVoice());

    const Task<> aborted = playUntilItWaits();
    // The call does the abort and the comparison in one, so it must stay even if the check is not
    // wanted.
    EXPECT_EQ(AdvManager::AbortAdv(), GetParam().isAbortable);
    if (GetParam().isAbortable)
        stage.Await(aborted);
    else
        tapThrough(aborted);
    expectNoStory();
}

INSTANTIATE_TEST_SUITE_P(Story, StoryKinds, testing::ValuesIn(KINDS), [](const auto& info) { return info.param.name; });

TEST_P(Scripts, PlaysToItsEnd)
{
    // The remainder picks the language: 20001 gives 0 and plays in English, 4 gives 1 for
    // Japanese, 10001 gives 2 for Chinese. The same script thus has the same language in every
    // run.
    begin({.language = std::array {"en", "ja", "zhtw"}[size_t(GetParam() % 3)]});
    // The player must have been offered the scene before it is asked for on the next line.
    onServer([](LocalServer::Player& player) { LocalServer::OfferScene(player, GetParam()); });
    const SceneReproduceApi reply = stage.Await(SceneApiRepository::Reproduce(GetParam(), {}));
    const Task<> play = AdvManager::PlayAdv(Make<AdvRecollectionData>(reply.script), {});
    std::set<std::string> seen;
    int lines = 0;
    while (!play.IsDone() && !HasFailure()) {
        // True just the first time a name is in sight. The credits may stay up for many rounds,
        // and without this the loop would stop at them again and again.
        const auto isNew = [&](const char* name) { return stage.CanSee(name) && seen.insert(name).second; };
        stage.Until(
            [&] {
                return play.IsDone() || stage.CanSee("ArrowIconGO") || stage.CanSee("FoxTapArea") || isNew("CallText")
                    || isNew("CreditText");
            },
            60);
        if (play.IsDone())
            break;
        // Credits get 4 seconds and everything else 1, so that the figures have settled before
        // their places are compared.
        stage.Pass(stage.CanSee("CreditText") ? 4 : 1);
        expectOneFigureAPlace();
        // The count comes first in the condition so that it goes up on every round. Pictures are
        // taken of stops 3, 6, 9 and so on, and of any stop without the arrow, such as the fox or
        // a call.
        if (++lines % 3 == 0 || CHOSEN || !stage.CanSee("ArrowIconGO"))
            see(Format("Line{}", lines));
        // The sight has to go before the next round, or the same line would be counted twice.
        tapUntil(
            [&] { return !stage.CanSee("ArrowIconGO") && !stage.CanSee("FoxTapArea") && !stage.CanSee("CallText"); });
    }
    stage.Await(play);
    expectNoStory();
    EXPECT_FALSE(MorvekSceneManager::Instance()->IsBlackScreen());
}

INSTANTIATE_TEST_SUITE_P(Story, Scripts, testing::ValuesIn(scriptsToPlay()), testing::PrintToStringParamName());

TEST_F(StoryJourney, ASwordLeavesAfterItsGuide)
{
    begin("newcomer", {.changes = "item 18 19 20 count=2", .language = "en"});
    // The first round says No without a guide, the second says Yes with guide 25. In this order
    // the refusal is seen to leave nothing behind that would hinder the departure.
    for (const bool isLeave : {false, true}) {
        ASSERT_TRUE(stage.Until(isOpen));
        // This is set anew in each round, since the first one ends without a departure.
        KiwameManager::SetLeaveData(85, 1);
        const Task<> leaving = TrainingJourney::LeaveStart(isLeave ? 25 : 0, {});
        waitForLine();
        if (isLeave) {
            tapUntil([this] { return stage.CanSee("Luggage"); });
            stage.Pass(1.5);
            see("Guide");
        } else {
            see("Visit");
        }
        tapUntil([this] { return stage.CanSee("YesButton") && isOpen(); });
        // The count covers both rounds and is compared with a bool: 0 after the first, exactly 1
        // in the second. The guide is recorded before the question is answered.
        EXPECT_EQ(server().CountOf("/guide/record"), isLeave);
        if (!isLeave)
            see("Question");
        stage.Tap(isLeave ? "YesButton" : "NoButton");
        tapThrough(leaving);
        // Only the Yes puts a sword on its journey.
        EXPECT_EQ(KiwameManager::HasBack(), isLeave);
        expectSameAsServer();
    }
    ASSERT_TRUE(stage.Until(isOpen));
    expectNoStory();
}

TEST_F(StoryJourney, TheErrorPopupLeadsOutOfARefusedDeparture)
{
    begin();
    // The failure is armed before the story starts, and it is spent on the request that follows
    // the Yes.
    server().FailNext("/home/leave");
    const Task<> play = AdvManager::PlayAdv(Make<AdvLeaveSwordSelectData>(85, 1, false, 0), {});
    tapUntil([this] { return stage.CanSee("YesButton") && isOpen(); });
    stage.Tap("YesButton");
    ASSERT_TRUE(stage.Until([] { return MorvekSceneManager::Instance()->ErrorPopup().IsActive(); }));
    stage.TakeReports();
    // The story is not awaited, because the way out leads through a restart and not through its
    // end.
    restart();
    expectNoStory();
}

TEST_F(StoryJourney, ADutyReportKeepsItsLinesInOrderAndSkipsBadEntries)
{
    begin({.language = "en"});
    auto reply = Json::Read<DutyCompleteApi>(Format(
        R"({{"type":1,{},"horse_id1":1,"horse_id2":2,"field_id1":3,
            "sword":{{"1":{{"serial_id":1,"sword_id":85,"hp":40,"hp_max":40,"mobile":31,"scout":27,"mobile_up":3,"fatigue":49}},
                      "2":{{"serial_id":2,"sword_id":89,"hp":44,"hp_max":44,"mobile":36,"scout":22,"fatigue":49}},
                      "3":{{"serial_id":3,"sword_id":69,"hp":60,"hp_max":60,"def":40,"back":52,"fatigue":49}}}},
            "param":{{"1":{{"up_type":1,"up_value":1}},"2":{{"up_type":7,"up_value":1}}}},
            "reward":{{"0":[{{"item_type":1,"item_id":3,"item_num":9}}],"2":[{{"item_type":1,"item_id":2002,"item_num":3}}]}}}})",
        TALK));
    // The lines are put in after parsing. Sword 85 speaks first and last, so a report that
    // gathered lines by speaker would show One, Three, Two.
    reply.talk->serifs = {{85, "One", "calm"}, {89, "Two", "lost"}, {85, "Three", "calm"}};
    const Task<> play = AdvManager::PlayAdv(Make<AdvDutyData>(reply), {});
    for (const char* line : {"One", "Two", "Three"}) {
        // The text must equal the whole line, so half-typed text does not count, and a line that
        // was passed over would never be found.
        tapUntil([&] { return stage.CanSee("MessageText") && stage.Read("MessageText") == line; });
    }
    waitForLine();
    see("Talk");
    tapUntil([this] { return stage.CanSee("Rise"); });
    stage.Pass(1);
    see("Report");
    EXPECT_EQ(stage.Read("Horse/First/Left/Value"), "31");
    // The up_type of 7 in the second entry is the bad one, so no rise may show there, while the
    // first entry's is in sight.
    EXPECT_FALSE(stage.CanSee("Second/Left/Rise") || stage.CanSee("Second/Right/Rise"));
    // The reply has 9 of an item under key 0 and 3 under key 2; the number on show is the 3.
    EXPECT_EQ(stage.Read("NumText"), " ×3");
    tapThrough(play);
    expectNoStory();
}
