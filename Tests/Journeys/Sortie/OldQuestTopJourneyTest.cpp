/*
 * Plays the earlier quest top as a player does: choosing eras, maps, parties and events, up to the
 * moment the quest map opens. Each test begins with a prepared player, mostly changed by a few
 * lines of server data, and then presses its way through the screens. What was chosen is checked
 * in PlayerData, and what was requested by counting calls on the server. Event tops lie over the
 * eras on the same screen, so several tests go back from one layer to the other.
 */
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Scenes/QuestTop/QuestTopArguments.h"
#include "Tests/Journeys/PlayerJourney.h"

using namespace Morvek;

namespace Morvek {

class OldQuestTopJourney : public PlayerJourney {
protected:
    // Half a second lets the closing finish before the next check looks at the screen.
    void goBack()
    {
        pressBackKey();
        stage.Pass(0.5);
    }
};

TEST_F(OldQuestTopJourney, AMapAndAPartyAreChosenOnOneScreen)
{
    stage.SetFrameSeconds(0.25);
    begin("veteran", {.at = MorvekScene::QuestTopOld, .language = "en"});
    see("Eras");
    stage.Tap("Map2");
    stage.Pass(0.3);
    // Read while the map is still in view, since the party screen and then another scene take its
    // place; it is checked at the end.
    const std::string field = stage.Read("FieldNameText");
    see("Map");

    press("PartySelectButton");
    stage.Pass(0.5);
    see("Party");
    stage.Tap("StatusChangeBtn");
    stage.Pass(0.2);
    see("Values");
    stage.Tap("StatusChangeBtn");
    stage.Pass(0.2);
    see("Equipment");
    EXPECT_TRUE(stage.CanSee("Artifact1/SoldierImage")) << "the leader's relic";
    press("QuestStartButton");
    ASSERT_TRUE(stage.Until([] { return isAt(MorvekScene::QuestMap); }));
    EXPECT_FALSE(field.empty());
    // Map2 was tapped, and its number has to have reached the player's data for the sortie.
    EXPECT_EQ(PlayerData::Current().SelectFieldId, 2);
}

TEST_F(OldQuestTopJourney, TheFoxExplainsTheSixthEraWheneverItIsChosen)
{
    begin("veteran", {.at = MorvekScene::QuestTopOld, .language = "en"});
    // Five presses, for era 1 to 5, lead from the first era to the sixth.
    for (int era = 1; era < 6; ++era)
        press("ThumbnailNextButton");
    readFox();
    see("SixthEra");
    // Stepping back to the fifth era and on again chooses the sixth a second time, and the fox has
    // to speak again although it has been heard already.
    press("ThumbnailPrevButton");
    press("ThumbnailNextButton");
    readFox();
}

TEST_F(OldQuestTopJourney, TheFoxTellsOfTheEventBeforeTheSixthEraCanBeSeen)
{
    begin("gambler",
          {.at = MorvekScene::EventTop,
           .arguments = Make<QuestTopArguments>(SallyType::Event, 6, 1),
           .changes = "set Guides {\"has_seen_all\": false}"});
    readFox();
    stage.Pass(1);
    // The talk about the event is over, and the one about the sixth era mustn't follow while the
    // event still covers the eras. It comes after the back button below.
    EXPECT_FALSE(stage.CanSee("MessageFox"));
    press("EventQuestTopCommonContent/BackButton");
    readFox();
}

TEST_F(OldQuestTopJourney, TheBannerLeadsToTheEventAndItsSortie)
{
    begin("delver",
          {.at = MorvekScene::QuestTopOld, .changes = "set Guides {\"has_seen_all\": true}", .language = "en"});
    see("Banner");
    EXPECT_EQ(stage.Read("EventEpisodeContent/DurationText"), "Until the 27th (JST)");
    // The way back is walked twice, first with the key and then with the button.
    for (const bool isByKey : {true, false}) {
        press("BannerButton");
        stage.Pass(0.3);
        see("Event");
        press("EventQuestTopCommonContent/PartySelectButton");
        stage.Pass(0.5);
        goBack();
        // The first step back closes just the party screen; the event stays until the second step.
        EXPECT_FALSE(stage.CanTap("QuestStartButton"));
        isByKey ? goBack() : press("EventQuestTopCommonContent/BackButton");
        EXPECT_FALSE(stage.CanSee("EventQuestTopCommonContent"));
    }
    EXPECT_TRUE(isAt(MorvekScene::QuestTopOld));

    // Opens the event scene directly this time, so the sortie doesn't depend on the banner.
    goTo(MorvekScene::EventTop, Make<QuestTopArguments>(SallyType::Event));
    press("EventQuestTopCommonContent/PartySelectButton");
    press("QuestStartButton");
    see("Question");
    press("StartButton");
    ASSERT_TRUE(stage.Until([] { return isAt(MorvekScene::QuestMap); }));
    EXPECT_EQ(server().CountOf("/sally/eventsally"), 1);
}

TEST_F(OldQuestTopJourney, TheVaultsQuestionComesBackFromTheShopOnlyWithItsItem)
{
    begin("delver",
          {.at = MorvekScene::QuestTopOld,
           .changes = "set Guides {\"has_seen_all\": true}\nitem 47 count=0",
           .language = "en"});
    // Leaves a choice stored under event id 9, so that opening the current event has to replace
    // it.
    SaveUtill::SetInt("Koban:EventId", 9);
    SaveUtill::SetBoolean("Koban:BossDefeatVoice", false);
    goTo(MorvekScene::EventTop);
    // The fallback is false, so a true here must have been written when the top opened.
    EXPECT_TRUE(SaveUtill::GetBoolean("Koban:BossDefeatVoice", false)) << "another event's choice";

    press("EventQuestTopCommonContent/PartySelectButton");
    press("QuestStartButton");
    press("PurchaseButton");
    press("CloseButton");
    // The shop has to be gone before the next check, or a missing StartButton would prove nothing
    // about what follows its closing.
    waitUntilGone("BuyButton");
    EXPECT_FALSE(stage.CanSee("StartButton"));
    // Nothing was bought, so the question has to be asked for anew. After the purchase below it
    // returns by itself, and UseToggle can be pressed without another QuestStartButton.
    press("QuestStartButton");
    press("PurchaseButton");
    press("BuyButton");
    press("PurchaseKoshuGoldConfirmPopup/PurchaseButton");
    press("PurchaseResultPopup/ReturnButton");
    press("UseToggle");
    press("StartButton");
    ASSERT_TRUE(stage.Until([] { return isAt(MorvekScene::QuestMap); }));
}

TEST_F(OldQuestTopJourney, OnTheirDayAnyPlayerFindsTheBeansFromHome)
{
    begin("veteran", {.now = "2026-02-01 12:00:00", .language = "ja"});
    tapUntil(isHome);
    press("SallyTabButton");
    press("SallyButton");
    press("EventTab");
    press("ToEarlierTop");
    ASSERT_TRUE(stage.Until([] { return isAt(MorvekScene::QuestTopOld) && isOpen(); }));
    // The top opens with the event in front, and the eras appear once it is closed.
    press("EventQuestTopCommonContent/BackButton");
    stage.Pass(0.5);
    see("Eras");
    // From the eras the key leaves the earlier top altogether, which brings ToEarlierTop back
    // within reach. The second visit has to show the event again, although it was closed on the
    // first.
    pressBackKey();
    press("ToEarlierTop"); // on today's event tab
    stage.Pass(0.5);
    see("Event");
    press("EventQuestTopCommonContent/PartySelectButton");
    press("QuestStartButton");
    ASSERT_TRUE(stage.Until([] { return isAt(MorvekScene::QuestMap); }));
    EXPECT_EQ(server().CountOf("/sally/eventsally"), 1);
}

TEST_F(OldQuestTopJourney, ASpecialFieldIsRememberedByTheThumbnailItLiesOn)
{
    begin("sailor",
          {.at = MorvekScene::EventTop,
           .changes =
               "set Guides {\"has_seen_all\": true}\nset BattleSeries {\"special_field\": 5, \"is_special_new\": true}",
           .language = "en"});
    stage.Pass(3);
    see("Special");
    press("EventQuestTopCommonContent/PartySelectButton");
    press("QuestStartButton");
    press("StartQuestButton");
    ASSERT_TRUE(stage.Until([] { return isAt(MorvekScene::QuestMap); }));
    // Two numbers are kept for a special field: 5 is the field itself and 1 the thumbnail it was
    // reached from. With 5 alone the top couldn't tell which thumbnail to return to.
    EXPECT_EQ(PlayerData::Current().SelectEventFieldId, 5);
    EXPECT_EQ(PlayerData::Current().SelectEventBaseFieldId, 1);
}

TEST_F(OldQuestTopJourney, ABonusStageIsEnteredForItsGauge)
{
    begin("sailor",
          {.at = MorvekScene::EventTop,
           .changes = "set Guides {\"has_seen_all\": true}\nset BattleSeries {\"gauge\": 12}",
           .language = "en"});
    stage.Pass(3);
    EXPECT_EQ(stage.Read("EventQuestTopCommonContent/FieldNameText"), "Showdown at Dusk");
    press("EventQuestTopCommonContent/PartySelectButton");
    press("QuestStartButton");
    see("Gauge");
    // The gauge stands in the question in the place of the passes, so seeing both would be wrong.
    EXPECT_TRUE(stage.CanSee("BonusPlace/BonusStageGauge"));
    EXPECT_FALSE(stage.CanSee("StartPasses"));
    press("StartQuestButton");
    ASSERT_TRUE(stage.Until([] { return isAt(MorvekScene::QuestMap); }));
}

TEST_F(OldQuestTopJourney, OtherEventsStartThereToo)
{
    // Each event asks its question with a button of its own name, so the players are paired with
    // the button that starts their sortie.
    for (const auto& [player, button] : {std::pair {"pyrotechnist", "StartButton"},
                                         {"gambler", "StartQuestButton"},
                                         {"locksmith", "StartQuestButton"},
                                         {"sailor", "StartQuestButton"},
                                         {"surveyor", ""}}) {
        begin(player,
              {.at = MorvekScene::EventTop, .changes = "set Guides {\"has_seen_all\": true}", .language = "ja"});
        see(player);
        // The names are plain character pointers; the string_view makes this a comparison of the
        // text and not of addresses.
        if (player == std::string_view("surveyor"))
            EXPECT_EQ(stage.Read("Item1/ItemNameText"), "渡しの切符") << "the salve is for the map";
        stage.Pass(0.3);
        press("EventQuestTopCommonContent/PartySelectButton");
        press("QuestStartButton");
        see("Question");
        // Looks at the first character, so an empty name means that nothing more is pressed and
        // the map has to open from QuestStartButton alone.
        if (*button)
            press(button);
        ASSERT_TRUE(stage.Until([] { return isAt(MorvekScene::QuestMap); })) << player;
    }
}

}
