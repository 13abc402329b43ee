/*
 * Follows a player from the header into the global menu and back home, past menu entries that only
 * explain themselves, and through the styles of the header itself. The fixture opens the menu and
 * answers one-button notices, so that each test can chain these steps. The tests change
 * PlayerData::Current() in place, and what the screen then shows depends on when the change comes
 * and on the event or call that follows it.
 */
#include "Engine/Scenes/Scenes.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Engine/Views/Views.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/Menu/MorvekHeader.h"
#include "Scripts/MasterData/MasterTable/Castle/LevelMasterTable.h"
#include "Scripts/Player/MorvekEvents.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Records/Rows/RResource.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/Meters/MorvekMeter.h"
#include "Tests/Journeys/PlayerJourney.h"

namespace Morvek {
namespace {

class MenuJourney : public PlayerJourney {
protected:
    void openMenu()
    {
        stage.Tap("MorvekHeader/MenuButton");
        waitFor("HomeEntry");
    }
    // Compares whole texts below the popup's root, so a longer text that merely contains the
    // expected one fails. It returns only once the popup has gone, so that the caller's next tap
    // meets the menu and not this notice.
    void expectNotice(const std::string& inText)
    {
        waitFor("SingleButton");
        EXPECT_TRUE(std::ranges::any_of(stage.Find("SingleButton").Root().GetComponentsInChildren<Text>(),
                                        [&](Text* text) { return text->GetText() == inText; }))
            << inText;
        stage.Tap("SingleButton");
        waitUntilGone("SingleButton");
    }
    // Looks the header up anew on each call, because a change of scene replaces it. The result is
    // dereferenced unchecked, so a header must already be there, hence the waits for it in the
    // tests.
    MorvekHeader& header() { return *Scenes::FindComponent<MorvekHeader>(); }
};

TEST_F(MenuJourney, LeadsFromTheHeaderThroughTheMenuBackHome)
{
    stage.SetFrameSeconds(0.25);
    begin("veteran", {.changes = R"(set Profile {"name": "<b>12345城城城城"})", .language = "ja"});
    waitFor("MorvekHeader");
    EXPECT_EQ(stage.Read("MainDorvanText"), "<b>12345城城城城");
    EXPECT_EQ(stage.Read("MainLevelText"), "60");
    EXPECT_EQ(stage.Read("Charcoal/Count"), "12,000");
    EXPECT_EQ(stage.Read("KoushuGold/Count"), "1,500");
    PlayerData::Current().UpdateResourceNum(RResource {.charcoal = 1, .steel = 2, .coolant = 3, .file = 999999});
    // The three counts are joined without a separator: "2", "3" and "999,999" give "23999,999".
    // The resource called file is the one shown as Whetstone.
    EXPECT_EQ(stage.Read("Steel/Count") + stage.Read("Coolant/Count") + stage.Read("Whetstone/Count"), "23999,999");
    see("Header");

    openMenu();
    EXPECT_TRUE(header().IsShowGlobalMenu());
    EXPECT_EQ(stage.Read("ReceiveBoxCountIcon"), "9");
    PlayerData::Current().ReceiveBoxCount = 0;
    MorvekEvents::NotifyMissionAndReceiveBoxBadgeCountChanged();
    EXPECT_FALSE(stage.CanSee("ReceiveBoxCountIcon"));

    // The reference turns null when its header is destroyed. Without that wait, the wait for a
    // header below could be met by the old one, before home has loaded again.
    const Ref<MorvekHeader> oldHeader = &header();
    stage.Tap("HomeEntry");
    ASSERT_TRUE(stage.Until([&] { return !oldHeader; }));
    waitFor("MorvekHeader");
    EXPECT_FALSE(stage.CanSee("HomeEntry"));
}

TEST_F(MenuJourney, TellsWhyAnEntryLeadsNowhere)
{
    using namespace LocalizationKeys::POPUP::GLOBALMENU;
    begin("newcomer", {.changes = R"(set Profile {"max_party": 1})", .language = "en"});
    waitFor("MorvekHeader");
    PlayerData::Current().IsTradeOpen = false;
    openMenu();
    PlayerData::Current().IsTradeOpen = true; // too late for this menu
    // Only the first element names its type, and the others convert to it. The menu stays open
    // under each notice, so one menu serves all four entries.
    for (const auto& [entry, text] : {std::pair {"ConquestEntry", POPUP_CONQUEST_TEXT},
                                      {"TradeEntry", POPUP_TRADE_TEXT},
                                      {"ExchangeEntry", POPUP_EXCHANGE_TEXT},
                                      {"ArtifactEntry", POPUP_ARTIFACT_TEXT}}) {
        stage.Tap(entry);
        expectNotice(text);
    }
    EXPECT_TRUE(stage.CanSee("HomeEntry"));
}

TEST_F(MenuJourney, TheHeaderMeasuresTheLevelAndChangesItsStyle)
{
    begin("newcomer", {.language = "zhtw"});
    waitFor("MorvekHeader");
    PlayerData& player = PlayerData::Current();
    // The levels' Exp values are totals, so the middle between two of them fills half the meter:
    // with 100 and 300, an exp of 200 gives 0.5. An exp below the level's own start gives 0 and
    // not less, and from the highest level on the meter is full.
    const int second = LevelMasterTable::GetData(2)->Exp, third = LevelMasterTable::GetData(3)->Exp;
    const int highest = LevelMasterTable::MaxLevel();
    for (const auto& [level, exp, fill] :
         {std::tuple {2, (second + third) / 2, 0.5f}, {2, 0, 0.f}, {highest, 0, 1.f}, {highest + 1, 0, 1.f}}) {
        player.UpdateLevel(level, exp);
        EXPECT_NEAR(header().GetGameObject().GetComponentInChildren<MorvekMeter>()->MeterMainImage().Fill(), fill,
                    0.01f)
            << level;
    }

    header().SetStyle(TitleViewType::Simple); // that of the home screen has only the main one
    EXPECT_TRUE(stage.CanSee("Charcoal"));

    // The order matters here: the view is cloned beside the home header while that one still has a
    // parent to ask for, and only then are the view and the old header destroyed. That leaves the
    // clone as the one header that the stage can find.
    const Ref<GameObject> home = &header().GetGameObject();
    GameObject& view =
        Views::Read("Header Both Title.selectedSceneTypeEnum=Trade Title.selectedViewTypeEnum=Both", "Both",
                    AssetReferences([&](std::string_view, const std::type_info&) { return home.Get(); }));
    MorvekHeader& both = *Clone(view, home->Parent()).GetComponent<MorvekHeader>();
    DestroyNow(&view);
    DestroyNow(home);
    player.UserName = "一二三四五六七八九十百千";
    both.InitializeHeader();
    see("Main");
    EXPECT_EQ(stage.Read("Title/TitleText"), "季節市集");
    EXPECT_FALSE(stage.CanSee("SimpleText"));
    // The same style that left Charcoal visible on the home header hides it on this one, which has
    // a simple view as well.
    both.SetStyle(TitleViewType::Simple);
    both.SetSimpleText("請選擇要交換的物品", MorvekColorTextEnum::Positive);
    see("Simple");
    EXPECT_TRUE(stage.CanSee("SimpleText") && !stage.CanSee("Charcoal"));
}

}
}
