/*
 * Leads the veteran through the sword album in two runs: one turns pictures and pages and returns
 * to the cards, the other reads a letter, unlocks a voice and plays it. openAlbum has to come
 * first, because it begins the session, and openFirstPage needs the cards which it leaves on the
 * screen. From then on each step presses something, waits for what should follow and reads the
 * stage.
 */
#include "Scripts/Common/PlayerState/Items/UserItemDataManager.h"
#include "Scripts/Story/AdvManager.h"
#include "Tests/Journeys/StoryJourney.h"

namespace Morvek {

namespace {

class AlbumJourney : public StoryJourney {
protected:
    void openAlbum(QuickStart::Options inOptions = {})
    {
        // Replaces whatever scene the caller put into the options.
        inOptions.at = MorvekScene::Organization;
        PlayerJourney::begin("veteran", inOptions);
        press("AlbumTab");
        waitFor("AlbumCard/SelectButton");
        // A select button can be there while cards are still loading, so the loading sign has to
        // go as well.
        stage.Until([this] { return !stage.CanSee("CardLoadingGO"); });
    }

    void openFirstPage()
    {
        press("AlbumCard/SelectButton");
        waitFor("SogonToggle");
        stage.Pass(0.5);
    }

    // Hides the inherited press, so that presses in these tests and helpers get 0.4 seconds to
    // settle; the qualified call keeps it from calling itself.
    void press(std::string_view inName)
    {
        Journey::press(inName);
        stage.Pass(0.4);
    }
};

TEST_F(AlbumJourney, TurnsPicturesAndPagesAndLeadsBackToTheCards)
{
    openAlbum({.changes = "sword 123 images=31", .language = "en"});
    see("cards");
    press("Album/OrderButton");
    openFirstPage();
    EXPECT_EQ(stage.Read("AlbumHead/NumberText"), "No. 123");
    EXPECT_EQ(stage.Read("NextNumberText"), "1");
    see("card");

    press("Pictures/NextButton");
    EXPECT_EQ(stage.Read("SwordGraphicTitleText"), "At Ease");
    see("whole");
    press("OpenToggle");
    see("selector");
    EXPECT_TRUE(stage.CanSee("Entry11/BaseInvalidGO"));
    press("Entry4/SelectButton");
    EXPECT_EQ(stage.Read("SwordGraphicTitleText"), "In Battle, Close");
    see("close");

    press("NextSwordButton");
    waitFor("LetterToggle");
    EXPECT_EQ(stage.Read("AlbumHead/NumberText"), "No. 1");
    EXPECT_EQ(stage.Read("SwordGraphicTitleText"), "Card");
    press("AlbumHead/BackButton/Button");
    waitFor("ChartTab");
}

TEST_F(AlbumJourney, ReadsALetterAndOpensAVoiceWithABell)
{
    openAlbum({.language = "ja"});
    openFirstPage();
    see("description");
    press("LetterToggle");
    see("letters");
    press("Letter2/SelectButton");
    waitFor("NextMessageButton");
    // The number of messages is left open: each look taps once if it can, until the toggle can be
    // tapped again.
    ASSERT_TRUE(stage.Until([this] {
        if (stage.CanTap("NextMessageButton"))
            stage.Tap("NextMessageButton");
        return stage.CanTap("SogonToggle");
    }));

    press("SogonToggle");
    EXPECT_FALSE(stage.CanSee("Letter1"));
    press("VoiceRow/UnlockButton");
    see("question");
    press("YesButton");
    waitFor("SingleButton");
    press("SingleButton");
    EXPECT_EQ(UserItemDataManager::GetItemNum(24), 2);
    see("voices");
    press("VoiceRow/SelectButton");
    // The start has to be seen first, or the wait for the end below would be over before anything
    // had played.
    ASSERT_TRUE(stage.Until(AdvManager::IsPlaying));
    tapUntil([] { return !AdvManager::IsPlaying(); });
    waitFor("SogonToggle");
    expectSameAsServer();
}

}

}
