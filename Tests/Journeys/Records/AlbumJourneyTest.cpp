/*
 * Opens the sword album and tests its cards, pictures, letters, voices, music and filters.
 * openFirstPage() presses a card, so the album has to be open first, as a rule through
 * openAlbum(). From there the tests go through the tabs of the page, and the fixture's own press()
 * gives each change time to settle. Some call the scene player, the content controller or
 * AlbumData directly and leave the buttons aside.
 */
#include "Engine/Device/Platform.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/Menu/MorvekHeader.h"
#include "Scripts/Common/Party/Equipment/CardSpriteCache.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Scenes/Organization/Album/AbstractAlbumContent.h"
#include "Scripts/Scenes/Organization/Album/SwordDesc/SwordDescScenes.h"
#include "Scripts/System/AssetBundleManager/Containers/LoadedAssetContainer.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Tests/Journeys/Story/StoryJourney.h"

namespace Morvek {

namespace {

class AlbumJourney : public StoryJourney {
protected:
    // Overwrites whatever scene the caller put into inOptions, and returns only when no card is
    // loading any more, so that pictures taken next are complete.
    void openAlbum(QuickStart::Options inOptions = {})
    {
        inOptions.at = MorvekScene::Organization;
        PlayerJourney::begin("veteran", inOptions);
        press("AlbumTab");
        waitFor("AlbumCard/SelectButton");
        waitUntilUnseen("CardLoadingGO");
    }

    void openFirstPage()
    {
        Journey::press("AlbumCard/SelectButton");
        waitFor("SogonToggle");
        stage.Pass(0.5);
    }

    // Hides the inherited press and adds 0.4 seconds, so that what a button sets moving can end
    // before the next step. The qualified call keeps it from calling itself.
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
    press("ExcludeLockedToggle");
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

    // The close picture is still chosen at this point, yet the next sword's page has to begin with
    // the card again.
    press("NextSwordButton");
    waitFor("LetterToggle");
    EXPECT_EQ(stage.Read("AlbumHead/NumberText"), "No. 1");
    EXPECT_EQ(stage.Read("SwordGraphicTitleText"), "Card");
    press("OpenToggle");
    see("closed");
    press("CloseButton");
    press("AlbumHead/BackButton/Button");
    waitFor("ChartTab");
}

TEST_F(AlbumJourney, ABrowserForWhichNoPicturesArePackedShowsThePhones)
{
    PlayerJourney::begin("veteran", {.at = MorvekScene::Organization, .language = "en"});
    // Declared before the platform is changed, so that Android is back when the test ends, also
    // after a failed check, and later tests do not run as a browser.
    const Finally restore([] { SetPlatform(Platform::Android); });
    SetPlatform(Platform::Browser);
    press("AlbumTab");
    waitFor("AlbumCard/SelectButton");
    openFirstPage();
    press("Pictures/NextButton");
    see("portrait");
    EXPECT_FALSE(stage.Find("NormalFullBody/GraphicRoot").Children().empty());
    EXPECT_FALSE(stage.Find("NormalUpperBody/GraphicRoot").Children().empty());
}

TEST_F(AlbumJourney, CardsKeepTheirPicturesWhenTheEquipmentsPageLetsGoOfTheSame)
{
    openAlbum();
    const auto& album = MorvekSceneManager::Instance()->CurrentSceneAssetContainer();
    const std::string first = SwordData::GetCardPath(1, SwordData::CARD_NORMAL);
    ASSERT_TRUE(album->GetAsset(first));
    const auto cards = Make<CardSpriteCache>();
    // Ten swords, 1, 3 and so on to 19, go through the cache. The first is the one whose card the
    // album already holds, so both have a claim on it.
    for (int swordId = 1; swordId < 20; swordId += 2) {
        const auto sword = Make<SwordBaseData>();
        sword->SwordId = swordId;
        sword->BaseId = SwordMasterTable::GetData(swordId)->BaseId;
        sword->Hp = sword->HpMax = 50;
        EXPECT_TRUE(stage.Await(cards->Load(sword, {})).Picture) << swordId;
    }
    EXPECT_TRUE(album->GetAsset(first));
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
    // The length of the letter is not assumed: the condition itself turns a page whenever it can,
    // and holds once the tabs can be tapped again.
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
    // The scene must be seen to start first; otherwise the wait for its end could be over at once.
    ASSERT_TRUE(stage.Until(AdvManager::IsPlaying));
    tapUntil([] { return !AdvManager::IsPlaying(); });
    waitFor("SogonToggle");
    expectSameAsServer();
}

TEST_F(AlbumJourney, PlaysTheScenesOfOtherOccasionsAndNamesOnlyRealYears)
{
    using enum AnniversaryVoiceType;
    openAlbum({.language = "zhtw"});
    openFirstPage();
    see("page");
    for (const AnniversaryVoiceType type : {WelcomeBack, Evolution}) {
        tapThrough(SwordDescScenes::PlaySogon(2, 1, {.VoiceType = type}, {}));
        waitFor("SogonToggle");
    }
    // Forget lets the test go on while the notice is open, so that it can be looked at. The year
    // is NO_YEAR, and the picture shows how the text does without one.
    SwordDescScenes::TellSogonLocked({.VoiceType = WelcomeBack, .Name = "歸來的問候", .Year = SwordSogonData::NO_YEAR},
                                     {})
        .Forget();
    waitFor("SingleButton");
    see("locked");
}

TEST_F(AlbumJourney, PlaysASwordsMusicOverTheScenesOwn)
{
    openAlbum({.language = "ja"});
    // The scene's own level serves as the mark: a sword's music has to rise above it, and leaving
    // the tab has to bring back exactly this level.
    const int sceneMusic = MorvekSoundManager::GetBgmPriorityLevel();
    stage.Find("AlbumContents")
        .GetComponent<AlbumContentController>()
        ->SwitchContent(AbstractAlbumContent::SwordDesc, 86, false, {})
        .Forget();
    press("MusicToggle");
    press("MusicRow/SelectButton");
    EXPECT_TRUE(stage.Until([&] { return MorvekSoundManager::GetBgmPriorityLevel() > sceneMusic; }));
    see("music");
    press("MusicToggle");
    EXPECT_EQ(MorvekSoundManager::GetBgmPriorityLevel(), sceneMusic);

    for (int i = 0; i < 2; ++i)
        press("NextSwordButton");
    press("MusicToggle");
    press("MusicRow/UnlockButton");
    waitFor("ExchangeButton");
}

TEST_F(AlbumJourney, FiltersByTypeFormAndWhatWasMet)
{
    using Flag = AlbumData::FilterFlag;
    begin();
    // The masters are handed over as 4, 1, 3, 2, while the lists expected below run upwards by id,
    // so the order given must not matter. Only 2 and 4 are in the player's record, and 4 alone is
    // new.
    const SwordMaster sword {.SwordId = 1, .Type = 3}, trained {.SwordId = 2, .Symbol = 2, .Type = 3},
        rare {.SwordId = 3, .Symbol = 1, .Type = 8}, ogre {.SwordId = 4, .Type = 9};
    AlbumData album(std::array {&ogre, &sword, &rare, &trained},
                    {.sword = {{.sword_id = 2}, {.sword_id = 4, .is_new = true}}});
    // A sword needs a match in both type and symbol, so all types without a symbol give an empty
    // list. SymbolUbu drops only sword 2, whose symbol is 2, and keeps 3 with symbol 1 and the two
    // that set none. Type 8 passes under TypeSword as well, type 9 does not. Unlocked and New
    // narrow the default to {2, 4} and {4}.
    const std::pair<int, std::vector<int>> cases[] {
        {AlbumData::DEFAULT_FILTER_FLAGS, {1, 2, 3, 4}},
        {Flag::TypeSword | Flag::AllSymbols, {1, 2, 3}},
        {Flag::TypeRareSword | Flag::TypeLargeSword | Flag::AllSymbols, {3, 4}},
        {Flag::AllTypes | Flag::SymbolUbu, {1, 3, 4}},
        {Flag::AllTypes, {}},
        {AlbumData::DEFAULT_FILTER_FLAGS | Flag::Unlocked, {2, 4}},
        {AlbumData::DEFAULT_FILTER_FLAGS | Flag::New, {4}},
    };
    for (const auto& [flags, expected] : cases) {
        album.SetFilter(flags);
        std::vector<int> ids;
        for (const AlbumSwordData* shown : album.FilteredSwordDataList())
            ids.push_back(shown->SwordId());
        EXPECT_EQ(ids, expected) << flags;
    }
}

TEST_F(AlbumJourney, TakesItsFilterFromTheSortPopup)
{
    openAlbum({.language = "en"});
    press("ShowConditionButton");
    press("KiwameSword");
    press("ConfirmButton");
    openFirstPage();
    EXPECT_EQ(stage.Read("AlbumHead/NumberText"), "No. 2");
}

}

}
