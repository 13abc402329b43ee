/*
 * Makes exchanges in the collection scene: a costume for one of two payments, and music, whose
 * exchange plays a scene of its own. chooseFirstOnSale() comes before each exchange; afterwards
 * the tests compare the game with the server, or leave while the scene is still fading.
 */
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Server/Rules/Collection.h"
#include "Tests/Journeys/Story/StoryJourney.h"

namespace Morvek {

namespace {

class CollectionJourney : public StoryJourney {
protected:
    // With what the player has already hidden, the first offer is one that can be had.
    void chooseFirstOnSale(const std::string& inTab)
    {
        press(inTab + "/ExcludeObtainToggle");
        stage.Pass(0.3);
        // An ASSERT in a helper leaves only the helper, so a failed wait is recorded while the
        // calling test runs on.
        ASSERT_TRUE(stage.Until(isOpen));
    }
};

TEST_F(CollectionJourney, BuysACostumeWithTheLastChosenPayment)
{
    PlayerJourney::begin("veteran", {.at = MorvekScene::Collection, .language = "en"});
    press("UbuButton");
    EXPECT_FALSE(stage.CanSee("MusicTab"));
    stage.Pass(0.3);
    see("costumes");

    chooseFirstOnSale("CostumeContent");
    EXPECT_EQ(stage.Read("SwordNameText"), "Enrai’s Yukata");
    press("ObtainButton");
    press("InKoban/UseToggle");
    // Chosen after the koban, so the tickets are what pays.
    press("InTickets/UseToggle");
    stage.Pass(0.3);
    see("question");
    press("YesButton");
    press("SingleButton");
    stage.Pass(0.5);
    // The costume just bought is hidden now, so the next one on sale has moved into its place.
    EXPECT_EQ(stage.Read("SwordNameText"), "Hanaikada’s Yukata");
    EXPECT_EQ(UserItemDataManager::GetItemNum(112), 2);
    EXPECT_EQ(PlayerData::Current().money, 50000);
    expectSameAsServer();
}

TEST_F(CollectionJourney, TradesInstrumentsForMusicAndGivesTheSceneItsOwnBack)
{
    PlayerJourney::begin("veteran", {.at = MorvekScene::Collection, .language = "ja"});
    const int sceneMusic = MorvekSoundManager::GetBgmPriorityLevel();
    press("MusicTab");
    chooseFirstOnSale("SecretaryBgmContentParentGO");
    see("music");
    press("ExchangeButton");
    waitFor("YesButton");
    see("question");
    press("YesButton");
    ASSERT_TRUE(stage.Until(AdvManager::IsPlaying));
    tapUntil([] { return !AdvManager::IsPlaying(); });
    press("SingleButton");
    stage.Pass(0.5);
    see("traded");
    EXPECT_EQ(UserItemDataManager::GetItemNum(25), 50);
    onServer([](LocalServer::Player& player) {
        EXPECT_EQ(player.Get<LocalServer::Collection>().music, (std::vector {85, 89}));
    });

    press("CostumeTab");
    waitFor("ObtainButton");
    // ObtainButton above shows that the costumes are back; by then the scene's own music must have
    // its level again.
    EXPECT_EQ(MorvekSoundManager::GetBgmPriorityLevel(), sceneMusic);
    expectSameAsServer();
}

}

TEST_F(CollectionJourney, AnExchangeCanBeLeftWhileItsSceneFades)
{
    PlayerJourney::begin("veteran", {.at = MorvekScene::Collection, .language = "ja"});
    press("MusicTab");
    chooseFirstOnSale("SecretaryBgmContentParentGO");
    press("ExchangeButton");
    press("YesButton");
    const auto isFading = [] { return MorvekSceneManager::Instance()->IsFading(); };
    ASSERT_TRUE(stage.Until(AdvManager::IsPlaying));
    for (int fade = 1; fade <= 3; ++fade) { // into the scene, and twice around its great light
        // Each round waits for a fade to end and taps until the next begins. After the third round
        // the test therefore stands inside a fade, and leave() is called right there.
        ASSERT_TRUE(stage.Until([&] { return !isFading(); }));
        tapUntil(isFading);
    }
    leave();
}

}
