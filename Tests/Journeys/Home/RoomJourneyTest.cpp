/*
 * Lives in the rooms that furnish home and tries what each can do: things that sound when tapped,
 * gardens that sound and move by themselves, music, beans, wishes and fireworks. The rooms are
 * entered by setting their number on the client and the server, not by buying them. Most checks
 * listen for sound effects, and IsPlayingSe does not tell which one it hears, so the room has to
 * be quiet before something is expected to sound.
 */
#include "Engine/Graphics/Screen.h"
#include "Engine/Scenes/Scenes.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Controls/Selectable.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/MasterData/MasterTable/Castle/FurnitureMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/Sound/Core/SimpleAudioComponent.h"
#include "Server/Rules/Collection.h"
#include "Tests/Journeys/Home/HomeJourney.h"

namespace Morvek {
namespace {

// Knows how to enter a room and how to wait until its show is over and home can be used again.
class RoomJourney : public HomeJourney {
protected:
    // The room becomes the only one owned and the one lived in. The doubled braces are Format's
    // way of writing one: for room 2 the first line reads set Collection {"rooms": [2], "room":
    // 2}. Further changes follow on a line of their own.
    void beginIn(int inRoom, const std::string& inLanguage = "en", const std::string& inChanges = {})
    {
        begin("newcomer",
              {.changes = Format("set Collection {{\"rooms\": [{0}], \"room\": {0}}}\n{1}", inRoom, inChanges),
               .language = inLanguage});
        waitForQuiet();
    }
    // Changes client and server together, so that they agree when home is built. It does not wait
    // for silence; a test that listens afterwards has to do so itself.
    void moveTo(int inRoom)
    {
        PlayerData::Current().SetFurnitureId(inRoom);
        onServer([inRoom](LocalServer::Player& player) { player.Get<LocalServer::Collection>().room = inRoom; });
        goTo(MorvekScene::Home);
        ASSERT_TRUE(stage.Until(isOpen));
    }
    void askForWish()
    {
        press("WishButton");
        ASSERT_TRUE(stage.Until([this] {
            // A tap is made only while the popup is not there yet, so none can land on the popup
            // itself.
            if (!stage.CanSee("ConfirmButton") && AdvManager::IsPlaying())
                tapAt({Screen::Size().x / 2, 100}); // the sword's line
            return stage.CanSee("ConfirmButton");
        }));
    }
    // True at once if an effect is already playing, so silence has to come first where a new sound
    // is meant.
    bool hearsSoon(double inSeconds) { return stage.Until(MorvekSoundManager::IsPlayingSe, inSeconds); }
    // Allows up to 60 seconds, since the interface stays hidden for as long as a room's show
    // lasts.
    void waitForInterface()
    {
        ASSERT_TRUE(stage.Until([this] { return stage.CanSee("SallyTabButton") && isOpen(); }, 60));
        waitForQuiet();
    }
};

TEST_F(RoomJourney, EveryRoomOfTheTableCanBeLivedIn)
{
    beginIn(1, "ja");
    // Goes by the table itself, so a room added there is visited without a change here.
    for (const FurnitureMaster* const room : FurnitureMasterTable::GetFurnitureArray()) {
        moveTo(room->FurnitureId);
        see(std::to_string(room->FurnitureId));
    }
}

TEST_F(RoomJourney, ThingsSoundWhenTheyAreTapped)
{
    beginIn(2);
    stage.Tap("Drum");
    EXPECT_TRUE(hearsSoon(0.1));

    moveTo(4);
    // Rung twice, with silence and a pause between, to show that the chime can sound again and not
    // just once.
    for (int ring = 0; ring < 2; ++ring) {
        waitForQuiet();
        stage.Pass(2);
        stage.Tap("Chime");
        EXPECT_TRUE(hearsSoon(0.2)) << ring;
    }

    moveTo(10);
    waitForQuiet();
    stage.Tap("Furnitures/Fox");
    EXPECT_TRUE(MorvekSoundManager::IsPlayingVoice());
}

TEST_F(RoomJourney, GardensSoundAndMoveByThemselves)
{
    beginIn(3);
    EXPECT_TRUE(hearsSoon(21)); // the warbler
    moveTo(5);
    waitForQuiet();
    EXPECT_TRUE(hearsSoon(6));
    moveTo(14);
    stage.Pass(1);
    // The surf is asked for directly, as any other effect would satisfy hearsSoon.
    EXPECT_EQ(stage.Find("Surf").GetComponent<SimpleAudioComponent>()->CurrentStatus(), AudioStatusType::Playing);

    moveTo(13);
    const Transform& flight = stage.Find("Flight").GetTransform();
    for (int crossing = 0; crossing < 3; ++crossing) {
        // The side is noted anew for each crossing and has to change within 20 seconds. Three
        // changes show that the flight goes back and forth.
        const bool isLeft = flight.LocalPosition().x < 0;
        EXPECT_TRUE(stage.Until([&] { return (flight.LocalPosition().x < 0) != isLeft; }, 20)) << crossing;
    }
}

TEST_F(RoomJourney, ItsMusicGoesOnInTheForgeAndAmongTheParties)
{
    beginIn(2);
    Ref<SimpleAudioComponent> music;
    // Keeps hold of the very component that plays now. The check after the visits asks the same
    // one, so music started afresh by another would not do.
    for (SimpleAudioComponent* const sound : Scenes::FindComponents<SimpleAudioComponent>()) {
        if (sound->GetData()->AudioCategoryType() == AudioCategoryType::Bgm)
            music = sound;
    }
    goTo(MorvekScene::Forge);
    goTo(MorvekScene::Party);
    goTo(MorvekScene::Home);
    waitForQuiet();
    ASSERT_TRUE(music);
    EXPECT_EQ(music->CurrentStatus(), AudioStatusType::Playing);
}

TEST_F(RoomJourney, BeansAreThrownWhileThereAreEnough)
{
    beginIn(12);
    press("ThrowButton");
    // Declined first: the single request counted below shows that this sent nothing.
    press("NoButton");
    waitUntilGone("NoButton");
    waitForQuiet();
    press("ThrowButton");
    press("YesButton");
    waitToSee("Demon");
    stage.Pass(0.6);
    // While the demon is there both the interface and the secretary have to be out of the way.
    EXPECT_FALSE(stage.CanSee("SallyTabButton"));
    EXPECT_EQ(CanvasGroup::AlphaOf(stage.Find("Secretary")), 0);
    see("Beans");
    waitForInterface();
    EXPECT_EQ(server().CountOf("/home/throwbean"), 1);
    // The cost of the throw was reckoned on both sides, and the two have to agree.
    expectSameAsServer();

    press("ThrowButton"); // the day's ten are gone
    waitFor("SingleButton");
}

TEST_F(RoomJourney, AWishHangsUntilTheNextVisit)
{
    beginIn(8, "zhtw");
    press("HideAllUiButton");
    waitUntilGone("WishButton");
    press("ShowAllUiButton");
    waitForInterface();
    EXPECT_FALSE(stage.CanSee("WishStrip/Paper"));
    askForWish();
    press("ConfirmButton");
    waitToSee("WishStrip/Paper");
    stage.Pass(1);
    see("Flying");
    waitForInterface();

    goTo(MorvekScene::Home);
    waitForQuiet();
    EXPECT_TRUE(stage.CanSee("WishStrip/Paper"));
    askForWish();
    waitFor("SelectCheckMarkGO");
    // The wish that hangs is marked as chosen, and the same one cannot be confirmed again.
    EXPECT_FALSE(canPress("ConfirmButton"));
    press("SelectTanzakuPopup/CloseButton");
    waitForInterface();
    EXPECT_EQ(server().CountOf("/home/settanzaku"), 1);
}

TEST_F(RoomJourney, FireworksAreForASecretaryWhoIsWell)
{
    beginIn(9150);
    press("FireworksButton");
    // The sky is empty until the show begins, so its first child marks the start from which the
    // times below run.
    ASSERT_TRUE(stage.Until([this] { return !stage.Find("Opening/Sky").Children().empty(); }));
    // Pictures at 2.6, 5.6 and 8.2 seconds.
    for (const double seconds : {2.6, 3.0, 2.6}) {
        stage.Pass(seconds);
        see("Fireworks");
    }
    waitForInterface();
    EXPECT_TRUE(stage.Find("Opening/Sky").Children().empty());

    // Changed on the client alone, which is enough: the button now brings a dialog in place of the
    // show.
    PlayerData::Current().secretary_hp = 1;
    press("FireworksButton");
    waitFor("SingleButton");
}

}
}
