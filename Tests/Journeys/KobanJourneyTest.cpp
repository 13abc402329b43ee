/*
 * Plays the event's floors from the tab on the quest screen to the return home, and compares what
 * the client shows with what the local server holds. The journeys open the tab, set out with the
 * map kept, and tap on until a named stage of the floor can be seen. An event sortie on the server
 * is the measure of being on a floor: it names the floor while one is under way and has to be gone
 * once the player is home.
 */
#include "Scripts/Common/PlayerState/Items/UserItemDataManager.h"
#include "Scripts/Common/PlayerState/PlayerData.h"
#include "Scripts/Common/Preferences/SaveUtill.h"
#include "Scripts/Common/System/MorvekSceneManager.h"
#include "Scripts/Scenes/QuestTop/QuestTopArguments.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Sorties/Sorties.h"
#include "Server/Rules/Tallies.h"
#include "Tests/Journeys/SortieJourney.h"

namespace Morvek {

class KobanJourney : public SortieJourney {
protected:
    void openTab(QuickStart::Options inOptions)
    {
        begin("delver", std::move(inOptions));
        hurryBattles();
        goTo(MorvekScene::QuestTop);
        tap("EventTab");
        waitFor("OpenPartyButton");
    }

    void setOutWithKeepMap()
    {
        tap("EventContent/OpenPartyButton");
        tap("StartButton/Button");
        waitFor("DecisionButton");
        tap("UseToggle");
        see("Confirm");
        tap("DecisionButton");
    }

    // Gives 0 when the player's sortie is of another kind, so 0 serves the journeys as "on no
    // event floor". The result leaves the callback through a captured variable.
    int floorOnServer()
    {
        int floor = 0;
        onServer([&](LocalServer::Player& player) {
            const auto& sortie = player.Get<LocalServer::Sortie>();
            floor = sortie.kind == LocalServer::SortieKind::Event ? sortie.layer_id : 0;
        });
        return floor;
    }

    static bool isHome() { return isAt(MorvekScene::Home) && isOpen(); }
};

TEST_F(KobanJourney, TheTabListsRewardsAndKeepsItsVoiceSettings)
{
    openTab({.language = "zhtw"});
    see("Tab");
    EXPECT_EQ(PlayerData::Current().event_layer_num, 10);
    // One step on the tens takes the floor below the 10 that it starts from. The exact floor is
    // left open.
    tap("NumberPicker/Tens/DownButton");
    EXPECT_LT(PlayerData::Current().event_layer_num, 10);

    tap("RewardButton");
    waitFor("MaxPointText");
    see("Rewards");
    tap("CloseButton");
    tap("VoiceSettingsButton");
    tap("BossDefeatVoiceSlideSwitch/Track");
    see("Voices");
    tap("CloseButton");
    // Each default is the opposite of what is expected, so a setting that was never written fails
    // here instead of passing by its default.
    EXPECT_FALSE(SaveUtill::GetBoolean("Koban:BossDefeatVoice", true));
    EXPECT_TRUE(SaveUtill::GetBoolean("Koban:TreasureBox", false));
}

TEST_F(KobanJourney, AFloorIsClearedAndTheNextOneIsLeftForHome)
{
    openTab({.language = "en"});
    see("Tab");
    setOutWithKeepMap();
    waitFor("FloorImage");
    stage.Pass(1);
    see("Banner");
    tapUntilSeen("TransferHorseTarget/Beam");
    stage.Pass(0.1);
    see("Transfer");
    tapUntilSeen("Chest");
    stage.Pass(0.8);
    see("Treasure");
    tapUntilSeen("ContentsCG/BasePointText");
    stage.Pass(0.3);
    see("Coins");
    waitFor("EventBgButton");
    see("Floor");
    tap("EventBgButton");
    tapUntilAsked();
    see("Continue");

    tap("ContinuePopup/ContinueButton");
    waitFor("DecisionButton");
    see("NextFloor");
    tap("DecisionButton");
    // Both have to hold, because the popup can leave the screen at another moment than the server
    // begins floor 11.
    tapUntil([this] { return !stage.CanSee("ContinuePopup/HomeButton") && floorOnServer() == 11; });
    tapUntilAsked();
    EXPECT_EQ(PlayerData::Current().event_layer_num, 11);
    tap("ContinuePopup/HomeButton");
    tap("YesButton");
    tapUntil(isHome);
    // Going home must end the sortie on the server as well, with the one request counted below.
    EXPECT_EQ(floorOnServer(), 0);
    EXPECT_EQ(server().CountOf("/sally/eventreturn"), 1);
    onServer([](LocalServer::Player& player) {
        // The client has added up its own money and items during the floor, so they are held
        // against the server's.
        EXPECT_EQ(PlayerData::Current().money, player.Get<LocalServer::Inventory>().money);
        EXPECT_EQ(UserItemDataManager::GetItemNum(47), CountItem(player, 47));
        EXPECT_GT(TallyOf(player, LocalServer::Tally::EventFloors), 0) << "the event's mission counts floors";
    });
}

TEST_F(KobanJourney, AnInterruptedFloorIsOfferedAtHome)
{
    // With nothing cleared the journey sets out on floor 1, which the server must still name after
    // the restart.
    openTab({.changes = R"(set Vault {"cleared": 0, "last_floor": 1})", .language = "ja"});
    see("Tab");
    setOutWithKeepMap();
    tapUntilSeen("TransferHorseTarget/Beam");
    // A restart in the middle of the floor: the client begins again while the server keeps the
    // sortie, and the question with its "yes" and "no" has to come by itself.
    const auto restart = [this] {
        MorvekSceneManager::Instance()->Reboot();
        startAgain();
        waitFor("YesButton");
    };

    restart();
    see("Offer");
    tap("YesButton");
    tapUntilAsked();
    see("Resumed");
    EXPECT_EQ(floorOnServer(), 1);

    // The floor taken up again is interrupted once more, so that the refusal can be tried on the
    // same sortie.
    restart();
    tap("NoButton");
    // Refusing has to clear the sortie on the server too. Waiting for both leaves open which comes
    // first.
    tapUntil([this] { return floorOnServer() == 0 && isHome(); });
    EXPECT_FALSE(PlayerData::Current().CanWeReturnToEvent);
}

}
