/*
 * Plays home from a player's side: each test starts from a prepared save, acts through touches and
 * button presses, and checks what is shown, what is heard or what the client's data holds. Where a
 * test needs a state that play would reach slowly, it alters the server's player through onServer
 * and then enters home again, because the client's copy does not follow by itself. Time is moved
 * on with passTime instead of being waited for. Checks on sound need silence first, since a voice
 * left over from an earlier step would satisfy them.
 */
#include "Tests/Journeys/Home/HomeJourney.h"
#include "Engine/Audio/AudioClip.h"
#include "Engine/Audio/AudioSource.h"
#include "Engine/Core/Finally.h"
#include "Engine/Graphics/Screen.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Image.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/FalroLevelData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/Player/Tutorial.h"
#include "Scripts/Scenes/Home/HomeSceneUtil.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"
#include "Server/Rules/Jobs.h"
#include "Server/Rules/Swords.h"
#include "Tests/Support/ProjectFolder.h"

namespace Morvek {
namespace {

using namespace std::chrono_literals;
using enum InputEvent::Kind;

// Added to half the screen's size before a touch. On a screen of 1000 by 600 the chest is pixel
// (420, 280) and the place beside the head (652, 450), as y grows upwards.
constexpr Vec2 SECRETARY_CHEST {-80, -20}, BESIDE_HIS_HEAD {152, 150}; // from the middle of the screen

// Goes by the clip's name, so a caller can tell one voice line from another, which IsPlayingVoice
// cannot.
bool isHeard(const std::string& inClip)
{
    for (const AudioSource* const source :
         MorvekSoundManager::Instance()->GetGameObject().GetComponentsInChildren<AudioSource>()) {
        // A source that has stopped does not count, whatever clip it holds; the order also means
        // that only a playing source is asked for its clip.
        if (source->IsPlaying() && source->Clip()->Name() == inClip)
            return true;
    }
    return false;
}

// Looks the image up afresh at each call, so the answer follows a scene that was loaded anew. The
// tests only compare the pointers: another pointer means another picture.
const Sprite* pictureOfSecretary(Stage& ioStage)
{
    return ioStage.Find("SecretaryPlace").GetComponentInChildren<Image>()->GetSprite();
}

TEST_F(HomeJourney, TheSecretaryAnswersATouchOnHisOwnPixelsOnly)
{
    begin("veteran", {.language = "ja"});
    waitFor("SallyTabButton");
    EXPECT_TRUE(HomeSceneUtil::HomeStartUpApi());
    EXPECT_TRUE(MorvekSoundManager::IsPlayingVoice()); // the greeting
    EXPECT_EQ(stage.Read("ReceiveBoxNoticeIcon"), std::to_string(PlayerData::Current().ReceiveBoxCount));
    // The greeting has to end here, or it would be taken for an answer to the touches below.
    waitForQuiet();
    // The miss comes before the hit: after a hit his voice would still be playing, and silence
    // could not be checked.
    tapAt(Screen::Size() / 2 + BESIDE_HIS_HEAD);
    EXPECT_FALSE(MorvekSoundManager::IsPlayingVoice());
    tapAt(Screen::Size() / 2 + SECRETARY_CHEST);
    EXPECT_TRUE(MorvekSoundManager::IsPlayingVoice());
    waitForQuiet();
    // Nobody touches him in these five minutes, so the voice that follows is one he raises by
    // himself.
    passTime(5min);
    EXPECT_TRUE(MorvekSoundManager::IsPlayingVoice());

    // Hiding the interface must leave a way back: ShowAllUiButton has to be there to press while
    // SallyTabButton is gone.
    press("HideAllUiButton");
    waitUntilGone("SallyTabButton");
    see("Room");
    press("ShowAllUiButton");
    waitFor("SallyTabButton");

    // Only the first arrival asks for the start-up summary.
    goTo(MorvekScene::Home);
    EXPECT_FALSE(HomeSceneUtil::HomeStartUpApi());
    // The greeting is not repeated on a second arrival either.
    EXPECT_FALSE(MorvekSoundManager::IsPlayingVoice());
}

TEST_F(HomeJourney, TheSecretaryComplainsOfTooManyTouches)
{
    begin("veteran");
    // Set in the client's own data, and before home is entered, so that the scene is built with
    // the status in place.
    PlayerData::Current().secretary_special_voice_status = FalroLevelData::HEAVY_POKE;
    goTo(MorvekScene::Home);
    waitForQuiet();
    // Clip names carry neither folder nor extension, so the stem is what isHeard can compare: a
    // path like a/b.c gives b.
    const std::string complaint =
        std::filesystem::path(
            VoicePathUtil::GetSecretaryVoicePath(VoicePathUtil::FALRO_LEVEL, VoiceCategory::FALRO_HOME_HEAVY_POKE, 1))
            .stem();
    // The second round shows that the count of touches starts again after a complaint. Were the
    // first complaint still playing after the first tap of that round, the loop would end with 1
    // touch and fail the lower bound.
    for (int round = 0; round < 2; ++round) {
        int touches = 0;
        do {
            tapAt(Screen::Size() / 2 + SECRETARY_CHEST);
            stage.Frame(3);
        } while (++touches < 10 && !isHeard(complaint));
        // The counter is raised before the ear is asked, so it holds the number of the tap that
        // brought the complaint. If none comes, the loop gives up at 10, which the upper bound of
        // 7 turns into a failure.
        EXPECT_GE(touches, 5);
        EXPECT_LE(touches, 7);
    }
}

TEST_F(HomeJourney, TheSecretarySpeaksOfAnUnusualRoom)
{
    begin("newcomer", {.changes = R"(set Collection {"rooms": [10], "room": 10})"});
    waitForQuiet();
    // The category is taken from the server's answer for this room, so the test does not repeat
    // the table. The room has to have an effect, as it is read without a check.
    const int category = HomeSceneUtil::HomeIndexApi().furniture_effect->category;
    const std::string line =
        std::filesystem::path(VoicePathUtil::GetSecretaryVoicePath(VoicePathUtil::HOME, category, 1)).stem();
    // Gives up after 50 touches. The loop ends in the very frame in which the line is heard, so
    // the check below, with no frame between, still finds it playing.
    for (int touches = 0; touches < 50 && !isHeard(line); ++touches) {
        tapAt(Screen::Size() / 2 + SECRETARY_CHEST);
        stage.Frame(3);
    }
    EXPECT_TRUE(isHeard(line));
}

TEST_F(HomeJourney, TheSecretaryIsWellOnceHisRepairIsOver)
{
    begin("veteran");
    onServer([](LocalServer::Player& player) {
        // The client's id for the secretary names the same sword on the server. The low hp is what
        // makes him look hurt, and the job is what will end it.
        LocalServer::Sword& secretary = GetSword(player, PlayerData::Current().secretary_serial_id);
        secretary.hp = 1;
        StartJob(player, {.kind = LocalServer::JobKind::Repair, .slot = 3, .swords = {secretary.serial_id}},
                 LocalServer::HOUR);
    });
    // Entering home again brings the new state to the client.
    goTo(MorvekScene::Home);
    see("Hurt");
    EXPECT_TRUE(HomeSceneUtil::SecretaryIsMoreThanMediumDamaged());
    const Sprite* const hurt = pictureOfSecretary(stage);
    // The job lasts one hour, so two hours are well past its end. Home is not left meanwhile: the
    // picture has to change before the player's eyes.
    passTime(2h);
    EXPECT_TRUE(stage.Until([&] { return pictureOfSecretary(stage) != hurt; }));
    see("Healed");
}

// Two swords share a sword_id and differ only in their serial_id. One is repaired and the other
// stays hurt, so a client that looked for the healed one by sword_id could free the wrong one, or
// both.
TEST_F(HomeJourney, ARepairThatEndsBeforeOnesEyesFreesThatWarriorAlone)
{
    constexpr int SWORD_ID = 1;
    begin("veteran", {.changes = "sword 1 1"});
    // Needs at least two entries: the last is sent to repair and the first is left alone. With a
    // single one both names below would mean the same sword, and the closing checks would
    // contradict each other.
    std::vector<int> twins;
    onServer([&](LocalServer::Player& player) {
        for (auto& [serialId, sword] : player.Get<LocalServer::Army>().swords) {
            if (sword.sword_id != SWORD_ID || !IsAtHome(player, sword))
                continue;
            // Both are hurt alike, so full hp at the end can only come from the repair.
            sword.hp = 1;
            twins.push_back(serialId);
        }
        StartJob(player, {.kind = LocalServer::JobKind::Repair, .slot = 3, .swords = {twins.back()}},
                 LocalServer::HOUR);
    });
    goTo(MorvekScene::Party); // the game learns of them
    goTo(MorvekScene::Home);
    // Taken before the hour passes and read after it, so the later checks look at these same two
    // swords and not at a new search.
    const auto healthy = store().GetSwordBySerialId(twins.back()), hurt = store().GetSwordBySerialId(twins.front());
    EXPECT_EQ(healthy->SwordStatus, SwordData::SwordStatusEnum::Repair);
    // One minute beyond the job's hour.
    passTime(61min);
    EXPECT_TRUE(stage.Until([&] { return healthy->SwordStatus == SwordData::SwordStatusEnum::Normal; }));
    EXPECT_EQ(healthy->Hp, healthy->HpMax);
    // Still the 1 that was set on the server: the end of the repair did not spill over to the
    // twin.
    EXPECT_EQ(hurt->Hp, 1);
}

TEST_F(HomeJourney, WhoIsWellAgainIsMetInTheRepairRoom_ByATouchOnHisName)
{
    begin("newcomer", {.changes = "sword 5 hp=20 repair=45m", .language = "en"});
    // Nothing is marked while the repair still runs; the mark is to appear only when its 45
    // minutes are over, which the 46 below see to.
    EXPECT_FALSE(stage.CanSee("SituationButton/NewArrival"));
    passTime(46min);
    press("SituationButton");
    waitFor("RepairLinkButton/NewArrival");
    see("Called");
    // A raw touch on the name, sent to whatever lies there, because the name itself is not pressed
    // as a button.
    tapMiddleOf("Repair1/SwordNameText");
    ASSERT_TRUE(stage.Until([this] { return isAt(MorvekScene::Repair) && stage.CanSee("Slot1/PlayerContentsOnGO"); }));
    film("Farewell", 12, 0.15);
    waitFor("Slot1/Unused");
    goTo(MorvekScene::Home);
    waitFor("SituationButton");
    // Having been met in the repair room, he is no longer news at home.
    EXPECT_FALSE(stage.CanSee("SituationButton/NewArrival"));
}

// The outfit is changed in the settings, and the picture is compared only after the blind has come
// and gone.
TEST_F(HomeJourney, TheSecretaryChangesBehindABlind)
{
    stage.SetFrameSeconds(0.25);
    begin("veteran", {.language = "en"});
    // Kept for the comparison at the end, as the picture before the change.
    const Sprite* const armour = pictureOfSecretary(stage);
    press("MorvekHeader/SettingsButton");
    press("SecretaryTab");
    press("YukataOutfit");
    press("CloseButton");
    waitToSee("Reeds");
    stage.Pass(0.25);
    see("Blind");
    waitUntilGone("Reeds");
    waitFor("SallyTabButton");
    EXPECT_NE(pictureOfSecretary(stage), armour);
}

TEST_F(HomeJourney, NoticesAreMarkedAgainOnceAPageWasWrittenAnew)
{
    const std::filesystem::path page = ProjectFolder() / "Server/Pages/en/notice/other.html";
    const auto writtenAt = std::filesystem::last_write_time(page);
    // Puts the page's time back however the test ends, since the file belongs to the project and
    // not to the test. It is declared after the two values it refers to, so that they outlive it.
    const Finally restore([&] { std::filesystem::last_write_time(page, writtenAt); });
    begin("veteran", {.language = "en"});
    // At first none of the three tabs has been read, so all must be opened. An hour is then added
    // to the time of one page, and only its tab should need another visit.
    for (const auto& [time, tabs] :
         {std::pair(0h, std::vector {"IndexTab", "EventTab", "OtherTab"}), {1h, {"OtherTab"}}}) {
        std::filesystem::last_write_time(page, writtenAt + time);
        goTo(MorvekScene::Home);
        waitFor("NoticeMark");
        see("New");
        press("NoticeButton");
        for (const char* const tab : tabs) {
            // Checked before each press: the mark has to last until the final unread tab is
            // opened, and not vanish with the first.
            EXPECT_TRUE(stage.CanSee("NoticeMark")) << tab;
            press(tab);
        }
        waitUntilGone("NoticeMark");
        see("Read");
        press("CloseButton");
    }
}

TEST_F(HomeJourney, TheTabsShowBannersAndRunningTimers)
{
    begin("veteran",
          {.changes = "set HomeBanners {\"has_announcement\": true}\nset Inventory {\"free_points\": 8999000}",
           .language = "en"});
    // More than the 8,999,000 free points set above, so the count shown is not made of those
    // alone.
    EXPECT_EQ(stage.Read("KoushuGold/Count"), "9,000,000"); // and it fits
    press("OtherTab/TabButton");
    waitFor("OtherTab/BannerImage");
    press("EventTab/TabButton");
    waitFor("MiniBannerImageWithSealCount");
    EXPECT_EQ(stage.Read("MiniBannerImageWithSealCount/CountText"), "60");
    // The tabs exclude each other: opening one puts the other's banner away.
    EXPECT_FALSE(stage.CanSee("OtherTab/BannerImage"));

    // The event tab is as the player has left it.
    goTo(MorvekScene::Home);
    waitFor("MiniBannerImageWithSealCount");

    press("SallyTabButton");
    press("SituationButton");
    waitFor("ForgeLinkButton");
    EXPECT_FALSE(stage.CanSee("MiniBannerImageWithSealCount"));
    // The open panel takes the banner's place, yet the buttons around it must stay within reach.
    for (const char* const around : {"NoticeButton", "MissionButton", "ReceiveBoxButton", "EventTab/TabButton",
                                     "OtherTab/TabButton", "PracticeButton"})
        EXPECT_TRUE(stage.CanTap(around)) << around;
    // The text is compared only as far as the minutes, because the seconds run on while the test
    // plays. Any moment from 00:24:00 to 00:24:59 passes.
    EXPECT_TRUE(stage.Read("Party4/StatusText").starts_with("Away (00:24:"));
    EXPECT_TRUE(stage.Read("Repair2/RemainingTimeText").starts_with("(02:59:"));
    press("SituationPanel/CloseButton");
    waitUntilGone("ForgeLinkButton");
}

TEST_F(HomeJourney, AnUnknownBannerIsReportedAndLeftOut)
{
    begin("newcomer", {.now = "2027-06-05 12:00:00"});
    onServer([](LocalServer::Player& player) {
        // 999 is the unknown one and 5 a real one. The order matters: the real banner stands
        // behind the unknown, so it shows only if the list is carried on past the failure.
        player.Overwrite("HomeBanners", R"({"chosen": [999, 5]})");
        player.Overwrite("RunningEvent", R"({"ends_at": 9999999999})"); // none: its banner would come first
    });
    MorvekSceneManager::Instance()->LoadSceneAssetbundle(MorvekScene::Home, {}, true);
    // The wait ends with the first report. That the banner below can still be pressed and leads to
    // the furniture shows that the rest of the tab was built.
    ASSERT_TRUE(stage.Until([this] { return !stage.TakeReports().empty(); }));
    press("EventTab/TabButton");
    press("EventTab/BannerImage");
    EXPECT_TRUE(stage.Until([] { return isAt(MorvekScene::Furniture); }));
}

// The player claims it at home, and wants to see at once what it is good for.
TEST_F(HomeJourney, ASecondPartyMayGoOnAnExpeditionAtOnce)
{
    begin("newcomer", {.changes = "cleared 1 2\nset Guides {\"has_seen_all\": true}", .language = "en"});
    press("MissionButton");
    press("MainTab");
    press("MainPage/ReceiveAllButton");
    // The same button is pressed twice, as the popup has a second page, and only then may it be
    // gone.
    for (const char* const page : {"the rewards", "the new party"}) {
        press("MissionRewardReceiveItemsPopup/ReturnButton");
        see(page);
    }
    waitUntilGone("MissionRewardReceiveItemsPopup");
    press("MissionPopup/CloseButton");

    press("SituationButton");
    waitFor("ForgeLinkButton");
    // The party is listed without a visit to another scene, so the claim itself has brought it to
    // the client.
    EXPECT_TRUE(stage.CanSee("Party2/StatusText"));
    press("SallyTabButton");
    press("ConquestButton");
    EXPECT_TRUE(stage.Until([] { return isAt(MorvekScene::Conquest); }));
}

TEST_F(HomeJourney, ALongPressOpensTheBlossomAndAPetalLeadsAway)
{
    begin("newcomer", {.language = "zhtw"});
    press("SallyTabButton");
    press("ConquestButton"); // without a second party
    press("SingleButton");
    waitUntilGone("SingleButton");

    // The finger moves before the long press is complete, so the same 0.4 seconds that open the
    // blossom below must not open it here.
    finger(Down, BESIDE_HIS_HEAD);
    finger(Move, BESIDE_HIS_HEAD + Vec2 {30, 0});
    stage.Pass(0.4);
    EXPECT_FALSE(stage.CanSee("Navigator/Top")); // a drag
    finger(Up, BESIDE_HIS_HEAD);

    const Vec2 centre {700, 330};
    // Held still first and moved afterwards: only in this order does the movement choose a petal.
    // The 40 pixels to the left light the left one.
    finger(Down, centre);
    stage.Pass(0.4);
    finger(Move, centre + Vec2 {-40, 0});
    stage.Pass(0.2);
    EXPECT_TRUE(stage.CanSee("Left/Light"));
    see("Blossom");
    // Back in the middle no petal is chosen, so lifting the finger closes the blossom and leads
    // nowhere.
    finger(Move, centre);
    finger(Up, centre);
    waitUntilGone("Navigator/Top");

    finger(Down, centre);
    stage.Pass(0.4);
    finger(Move, centre + Vec2 {40, 0});
    finger(Up, centre + Vec2 {40, 0});
    stage.Pass(0.4);
    see("Petals");
    EXPECT_TRUE(stage.Until([] { return isAt(MorvekScene::Party) && isOpen(); }));

    goTo(MorvekScene::Home);
    press("PartyButton");
    // The press falls between two scenes. It must neither stop the loading nor leave a blossom
    // behind that keeps the party screen from opening.
    finger(Down, centre); // impatient, while the next screen loads
    stage.Pass(0.4);
    finger(Up, centre);
    EXPECT_TRUE(stage.Until([] { return isAt(MorvekScene::Party) && isOpen(); }));
}

TEST_F(HomeJourney, AfterTheNightAPetalStillLeadsToTheMapOfTheLastSortie)
{
    begin("veteran", {.language = "en", .isDurable = true});
    // Set once, before the loop, so both rounds depend on the choice having been kept. The 3 is
    // the map expected as chosen below.
    PlayerData::Current().SetNormalEpisodeAndFieldId(2, 3);
    for (const bool isClosed : {false, true}) {
        // The first round starts the game again, the second kills it beforehand; the conditional
        // serves only to pick the call.
        isClosed ? killGame() : restart();
        goTo(MorvekScene::Home);
        const Vec2 centre {700, 330};
        finger(Down, centre);
        stage.Pass(0.4);
        finger(Move, centre + Vec2 {0, 40});
        finger(Up, centre + Vec2 {0, 40});
        ASSERT_TRUE(stage.Until([] { return isAt(MorvekScene::QuestTop) && isOpen(); }));
        see(isClosed ? "OfYesterday" : "LastSortie");
        EXPECT_TRUE(stage.CanSee("PastMaps/Map3/Chosen"));
    }
}

// After the fox has spoken the test presses nothing but his hole: the first press brings up
// ForgeEntry, the second leads to the forge.
TEST_F(HomeJourney, TheTutorialLeadsThroughTheMenu)
{
    begin("recruit", {.language = "en"});
    ASSERT_TRUE(stage.Until(isOpen));
    EXPECT_TRUE(stage.CanSee("MessageFox")) << "a touch could lead away from him";
    readFox();
    pressHole();
    waitFor("ForgeEntry");
    pressHole();
    EXPECT_TRUE(stage.Until([] { return isAt(MorvekScene::Forge); }));
}

TEST_F(HomeJourney, TheTutorialEndsWithItsSummaryAndHomeBeginsAnew)
{
    begin("newcomer", {.changes = R"(set Profile {"tutorial": 13, "level": 5})", .language = "ja"});
    readFox();
    // The first request belongs to the arrival and the second to home beginning again after the
    // summary, so waiting for 2 waits for that new beginning.
    ASSERT_TRUE(stage.Until([this] { return server().CountOf("/home/index") == 2; }));
    EXPECT_TRUE(Tutorial::IsCompletedTo(Tutorial::Step::Summary));
    readFox(); // the guide to home's tools, which has waited
    waitFor("SallyTabButton");
    goTo(MorvekScene::Home);
    waitFor("SallyTabButton");
    // Home was entered once more after the guide was read, so a count still at 1 shows that it was
    // not told again.
    EXPECT_EQ(server().CountOf("/guide/record"), 1);
}

TEST_F(HomeJourney, TheCalendarCountsTheDaysToTheAnniversary)
{
    begin("newcomer", {.changes = "level 3 since=362d", .language = "zhtw"});
    waitFor("DaysImage");
    // 362 days and these 72 hours make 365, which is the anniversary. The game is then started
    // again, and the date stands where the days were counted.
    passTime(72h);
    restart();
    waitFor("InaugurationDayText");
    EXPECT_EQ(stage.Read("InaugurationDayText"), "2025年\n12月13日");
}

}
}
