/*
 * Covers the player's record book and the sword pages next to it: profile texts, the secretary,
 * training and the play statistics. Texts are entered through write() and checked with
 * expectToRead(), and the server's profile is read to see that the new names arrived. The other
 * tests move between pages and scenes by buttons, the back key or goTo() with a tab in its
 * arguments, and check where each way leads.
 */
#include "Engine/Device/Notifications.h"
#include "Engine/Device/Phone.h"
#include "Engine/Scenes/Scenes.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Scenes/Organization/OrganizationSceneArguments.h"
#include "Scripts/Scenes/Organization/Sword/OrganizationSwordScrollViewItem.h"
#include "Scripts/System/History/MorvekHistoryManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Notifications/LocalNotificationManager.h"
#include "Server/Rules/Guides.h"
#include "Server/Rules/Profile.h"
#include "Tests/Journeys/PlayerJourney.h"

namespace Morvek {
namespace {

class RecordBookJourney : public PlayerJourney {
protected:
    // Stops after the input popup's own button. Names then ask for confirmation, which the caller
    // must press, while a message is either taken at once or refused by another popup.
    void write(const std::string& inRow, const std::string& inText)
    {
        press(inRow + "/ChangeButton");
        press("InputFieldPopup/InputField");
        stage.Type(inText);
        press("InputFieldPopup/DecideButton");
    }
    // Waits for the text and for isOpen(), so that the next step can press a button straight away.
    // On failure the text really shown is printed.
    void expectToRead(const std::string& inName, const std::string& inText)
    {
        EXPECT_TRUE(stage.Until([&] { return stage.Read(inName) == inText && isOpen(); })) << stage.Read(inName);
    }
};

TEST_F(RecordBookJourney, TellsOfTheCastleAndTakesANewName)
{
    begin("veteran", {.at = MorvekScene::Organization, .changes = R"(set Profile {"name": "A"})", .language = "en"});
    waitFor("UidCopyButton");
    EXPECT_EQ(stage.Read("ElapseDaysText"), "400");
    EXPECT_EQ(stage.Read("Chart/Swords/PossessionNumText"), "100");
    EXPECT_EQ(stage.Read("ExpRow/TotalNumText"), "1478");
    press("UidHideToggle");
    EXPECT_EQ(stage.Read("UidText"), "ID: ");
    // Hiding the ID affects only the screen: the button still copies the whole of it.
    press("UidCopyButton");
    EXPECT_EQ(Phone::Current().clipboard, PlayerData::Current().UID);
    press("SingleButton");

    write("User", "12345⭐"); // which no font has
    press("InputFieldConfirmPopup/DecideButton");
    expectToRead("User/Written", "12345");
    write("Castle", "Tsukigase");
    press("InputFieldConfirmPopup/DecideButton");
    expectToRead("Castle/Written", "Tsukigase");
    onServer([](LocalServer::Player& player) {
        EXPECT_EQ(player.Get<LocalServer::Profile>().name, "12345");
        EXPECT_EQ(player.Get<LocalServer::Profile>().castle_name, "Tsukigase");
    });
    write("Message", "Well met, 2027");
    expectToRead("Message/Written", "Well met, 2027");
    // This message is refused, and the text written before has to stay.
    write("Message", "<b>");
    press("InputFieldNgWordPopup/CloseButton");
    expectToRead("Message/Written", "Well met, 2027");
    EXPECT_FALSE(stage.CanSee("NoMessageGO"));
    press("ChartHead/HomeButton");
    waitFor("HomeSceneUi/CastleText");
    EXPECT_EQ(stage.Read("HomeSceneUi/CastleText"), "Tsukigase");
}

TEST_F(RecordBookJourney, ChangesTheSecretaryAndGoesBackPageByPage)
{
    begin("veteran", {.at = MorvekScene::Organization, .language = "ja"});
    const std::string first = stage.Read("SecretaryIcon/NameText");
    press("SecretaryIcon");
    press("SecretaryPage/EquipmentButton");
    waitFor("EquipmentPage/RemoveAllButton");
    press("Swords/Back");
    // A notification with a delay of 600 is planted first, so that a shorter one in entry 40 later
    // tells that the change of secretary has scheduled it again.
    LocalNotificationManager::Send(LocalNotificationManager::Category::DUTY, 600, 0);
    press("SecretaryPage/OrderButton");
    stage.Pass(1);
    press("SecretaryPage/SecretaryButton");
    press("SingleButton");
    EXPECT_LT(Notifications::Scheduled().at(40).delay.count(), 600) << "the new secretary writes it anew";
    press("Swords/Back");
    waitFor("LeaveToggle");
    // The steps back must have used up the history, with nothing left over on the first page.
    EXPECT_FALSE(MorvekHistoryManager::HasAction());
    press("LeaveToggle");
    waitFor("SwordList/BackButton");

    MorvekSceneManager::Instance()->LoadSceneAssetbundle(MorvekScene::Repair, {}, true); // as his bubble does
    waitFor("Slot1");
    pressBackKey();
    waitFor("LeaveToggle");
    press("ChartTab");
    waitFor("UidCopyButton");
    EXPECT_NE(stage.Read("SecretaryIcon/NameText"), first);
}

TEST_F(RecordBookJourney, SendsASwordToHisTrainingAndCallsHimBack)
{
    // The tab in the arguments leads straight to the swords, both to send him off and to call him
    // back.
    const auto openSwords = [this] {
        goTo(MorvekScene::Organization, Make<OrganizationSceneArguments>(OrganizationTabType::Sword));
        press("LeaveToggle");
    };
    begin("newcomer",
          {.changes =
               "change 85 level=60\nsword 53 level=61\nitem 9 18 19 20 count=1\nset Guides {\"has_seen_all\": true}",
           .language = "en"});
    openSwords();
    EXPECT_EQ(Scenes::FindComponents<OrganizationSwordScrollViewItem>().size(), 2u) << "the secretary, who stays, too";
    press("SwordList/LeaveButton");
    tapUntil([this] { return stage.CanSee("YesButton") && isOpen(); });
    stage.Tap("YesButton");
    tapUntil(isHome);

    openSwords();
    press("SwordList/BackButton");
    press("YesButton");
    // The request alone is not enough: the screen must also be open and the page back before the
    // picture is taken.
    tapUntil([this] { return server().CountOf("/home/back") == 1 && isOpen() && stage.CanSee("LeaveToggle"); });
    see("Returned");
    // The sword was given to the player as 53; after the training the list must hold 54.
    EXPECT_TRUE(std::ranges::any_of(store().SwordList, [](const auto& sword) { return sword->SwordId == 54; }));
    expectSameAsServer();
}

TEST_F(RecordBookJourney, CountsWhatWasPlayedAfterTheFoxHasExplainedIt)
{
    begin("recruit",
          {.at = MorvekScene::Organization,
           .arguments = Make<OrganizationSceneArguments>(OrganizationTabType::Record),
           .changes = "set Profile {\"tutorial\": 14}\nrecord battles=100 victories=29 sparring=1",
           .language = "en"});
    readFox();
    ASSERT_TRUE(stage.Until([this] { return server().CountOf("/guide/record") == 1; }));
    waitFor("ChartTab");
    // 29 of 100 battles won make 29 percent and leave 71 losses, hence the plural, while the
    // single sparring takes the singular. The two units are joined into one string, practice
    // first.
    EXPECT_EQ(stage.Read("SortieView/PercentageNumText"), "29");
    EXPECT_EQ(stage.Read("PracticeView/LoseUnitText") + stage.Read("SortieView/LoseUnitText"), "losslosses");
    EXPECT_FALSE(stage.CanSee("BgmContentGO"));
}

}
}
