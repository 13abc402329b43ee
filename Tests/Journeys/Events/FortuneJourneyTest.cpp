/*
 * Plays the drawing of fortune slips, once on the way from the loading screen to home and
 * otherwise as a scene started directly. The tests follow one order: draw() picks a slip once the
 * navigator has finished, readFortune() watches the slips open, and takePresents() goes on to the
 * gifts. A FixedFortune record on the player makes the server's answer predictable, and a failing
 * call tries the way out through the error popup.
 */
#include "Engine/Device/Notifications.h"
#include "Engine/UI/Image.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/Adv/Records/AdvGreetingData.h"
#include "Scripts/Records/Account/LoginEventBonusApi.h"
#include "Scripts/Story/Omikuji/OmikujiCardScript.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Notifications/LocalNotificationManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Server/Core/Route.h"
#include "Tests/Journeys/Sortie/SortieJourney.h"

namespace Morvek {

namespace {

// For a player who has this record, the server's answer is this, whether there is such a rank or not, with
// four presents.
struct FixedFortune {
    // 0 means that no fortune is fixed, and the server's own answer stands.
    int result = 0;

    RECORD(FixedFortune, result)
};

void fixFortune(LocalServer::Call& ioCall, LoginEventBonusApi& ioReply)
{
    if (const int result = ioCall.player.Get<FixedFortune>().result) {
        ioReply.result = result;
        // Four different presents, so that a test can count four different icons.
        ioReply.reward = {{4, 0, 100}, {1, 8, 1}, {1, 13, 1}, {1, 47, 1}};
    }
}

const LocalServer::ReplyAddition FIXED {fixFortune};

}

class FortuneJourney : public SortieJourney {
protected:
    void beginOnItsDay(const std::string& inLanguage, const std::string& inChanges = {})
    {
        begin("newcomer", {.changes = inChanges, .now = "2027-01-02 09:00:00", .language = inLanguage});
    }

    // The slips count only when the navigator has finished.
    void draw(std::string_view inSlip)
    {
        waitFor("ArrowIconGO");
        stage.Frame(2);
        see("Slips");
        stage.Tap(inSlip);
    }

    const OmikujiCardScript& slip(std::string_view inName)
    {
        return *stage.Find(inName).GetComponent<OmikujiCardScript>();
    }

    // Works only after Slip2 was drawn: that slip has to open first, while Slip3 is still closed,
    // and the others follow. The three fronts go into a set, which would hold fewer than three if
    // two slips showed the same picture.
    void readFortune()
    {
        ASSERT_TRUE(stage.Until([this] { return slip("Slip2").IsOpened; }, 60));
        EXPECT_FALSE(slip("Slip3").IsOpened);
        waitFor("ArrowIconGO");
        see("Fortune");
        std::set<Sprite*> fronts;
        for (const char* name : {"Slip1", "Slip2", "Slip3"}) {
            EXPECT_TRUE(slip(name).IsOpened && slip(name).ResultSprite);
            fronts.insert(slip(name).ResultSprite.Get());
        }
        EXPECT_EQ(fronts.size(), 3u);
    }

    void takePresents()
    {
        tapUntilSeen("PresentIconsListGO/IconImage");
        waitFor("ArrowIconGO");
        see("Presents");
    }
};

TEST_F(FortuneJourney, TheSecretaryHoldsTheSlipsOnTheWayFromTheLoadingScreenToHome)
{
    beginOnItsDay("ja");
    MorvekSceneManager::Instance()->LoadSceneLocal(MorvekScene::Loading);
    tapUntil([this] { return isAt(MorvekScene::Loading) && stage.CanSee("DownloadMenu") && isOpen(); });
    stage.Pass(1); // it slides in
    tap("DownloadMenu");
    tap("YesButton");
    waitFor("PortraitButton");
    stage.Pass(1);
    tap("HomeButton");
    tapUntilSeen("Slip2");
    EXPECT_TRUE(stage.Until(MorvekSoundManager::IsPlayingVoice));
    EXPECT_FALSE(stage.CanSee("FoxImage"));
    draw("Slip2");
    readFortune();
    takePresents();
    tapUntil([] { return isAt(MorvekScene::Home); });
    // The way home must ask for the fortune once and not again.
    EXPECT_EQ(server().CountOf("/login/eventbonus"), 1);
}

TEST_F(FortuneJourney, WithTheFoxTheChosenSlipShowsTheRankThatWasDrawn)
{
    beginOnItsDay("en", R"(set FixedFortune {"result": 2})");
    // The id under which the login notification sent below is scheduled; drawing the slip has to
    // cancel it.
    constexpr int INVITATION = 51;
    LocalNotificationManager::Send(LocalNotificationManager::Category::LOGIN, 3600, 1);
    EXPECT_TRUE(Notifications::Scheduled().contains(INVITATION));
    // Not awaited here, as the scene needs the taps that follow; its end is checked last.
    const Task<> scene = AdvManager::PlayAdv(Make<AdvOmikujiData>(0), {});
    draw("Slip2");
    readFortune();
    EXPECT_FALSE(Notifications::Scheduled().contains(INVITATION)) << "he has drawn it";
    // The fixed result 2 belongs to the picture called Middle, and the chosen slip has to show it,
    // whichever slip that is.
    EXPECT_EQ(slip("Slip2").ResultSprite,
              stage.Find("Omikuji").Find("Pictures/Middle")->GetComponent<Image>()->GetSprite());
    takePresents();
    std::set<Sprite*> icons;
    for (const Image* icon : stage.Find("PresentIconsListGO").GetComponentsInChildren<Image>())
        icons.insert(icon->GetSprite());
    EXPECT_EQ(icons.size(), 4u);
    tapUntil([&] { return scene.IsDone(); });
}

TEST_F(FortuneJourney, ARankThatThereIsNotEndsTheScene)
{
    // The server is made to answer with rank 4, for which there is no picture. The scene must then
    // finish by itself and take the slips away.
    beginOnItsDay("zhtw", R"(set FixedFortune {"result": 4})");
    const Task<> scene = AdvManager::PlayAdv(Make<AdvOmikujiData>(0), {});
    draw("Slip1");
    stage.Await(scene);
    EXPECT_FALSE(stage.CanSee("Slip1"));
}

TEST_F(FortuneJourney, AFailedDrawEndsThroughTheErrorPopup)
{
    beginOnItsDay("en");
    // Set before the draw, because choosing a slip is what sends the call that is to fail.
    server().FailNext("/login/eventbonus");
    const Task<> scene = AdvManager::PlayAdv(Make<AdvOmikujiData>(0), {});
    draw("Slip3");
    ASSERT_TRUE(stage.Until([this] { return stage.CanTap("ErrorPopup/ReturnButton"); }));
    stage.Tap("ErrorPopup/ReturnButton");
    // The scene has to finish and the slips have to go, or the player would be stuck behind the
    // closed popup.
    EXPECT_TRUE(stage.Until([&] { return scene.IsDone() && !stage.CanSee("Slip1"); }));
}

}
