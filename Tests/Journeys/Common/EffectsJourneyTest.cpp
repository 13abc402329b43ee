/*
 * Plays the effects that lie over the scenes: scrolls, popups that end by themselves, and the
 * panels for a gained level. An effect is started without waiting for its end, so that a test can
 * step through the frames, take a picture on the way and then check what it leaves behind. The
 * numbers of swords and their attack come from the veteran's data, which has to be loaded first.
 */
#include "Engine/Animation/Animator.h"
#include "Engine/Assets/Resources.h"
#include "Engine/Scenes/Scenes.h"
#include "Scripts/Api/Repository/Castle/PartyApiRepository.h"
#include "Scripts/Common/Homecoming/ScrollEffectAnimation.h"
#include "Scripts/Events/Rentaisen/Map/EnemyEntryAnimation.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/RunningBattle.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Popups/Effects/RankUpAnimation.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Popups/StatusUp/CommonStatusUpPopup.h"
#include "Scripts/Popups/StatusUp/StatusUpPopup.h"
#include "Scripts/Records/Castle/PartyApi.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Tests/Journeys/PlayerJourney.h"

namespace Morvek {
namespace {

using AnimationType = ScrollEffectConstants::AnimationType;
using SituationType = ScrollEffectConstants::SituationType;

class EffectsJourney : public PlayerJourney {
protected:
    // The party list is awaited here because the tests read the player's swords through sword()
    // right afterwards.
    void beginWithSwords(const std::string& inLanguage)
    {
        begin("veteran", {.language = inLanguage});
        waitFor("MorvekHeader");
        stage.Await(Untyped(PartyApiRepository::PartyList({})));
    }
    Ref<GameObject> load(const std::string& inPath)
    {
        return stage.Await(AssetBundleManager::Instance()->LoadAsset<GameObject>(
            AssetPathUtil::GetAssetbundlePath(inPath, AssetPathUtil::TypeEnum::prefab), {}));
    }
    // Counts the active rows directly under the list that hold the part at some depth. A row with
    // two such parts still counts once.
    int countOf(const std::string& inPart, const std::string& inList)
    {
        return int(std::ranges::count_if(stage.Find(inList).Children(),
                                         [&](GameObject* row) { return row->IsActive() && row->FindDeep(inPart); }));
    }
    // Uses at(), so an index beyond the list throws instead of reading past its end.
    static Shared<SwordBaseData> sword(size_t inIndex)
    {
        return PlayerData::Current().SwordPartyData->SwordList.at(inIndex);
    }
    static bool isAnyPopupOpen() { return PopupManager::Instance()->ExistsOpenedPopup(); }
};

TEST_F(EffectsJourney, EveryScrollUnrollsAndEndsInTheDark)
{
    beginWithSwords("ja");
    for (const auto& [type, situation, party] : {std::tuple {AnimationType::Expedition, SituationType::Start, 0},
                                                 {AnimationType::Expedition, SituationType::Finish, 2},
                                                 {AnimationType::Duty, SituationType::Start, 0},
                                                 {AnimationType::Composition, SituationType::Finish, 0}}) {
        // Kept as a task and not awaited yet: the scroll has to be looked at while it is open.
        const Task<> playing =
            ScrollEffectAnimation::Play(Make<ScrollEffectAnimationArguments>(type, situation, PartyPlace(party)), {});
        waitToSee("Scroll/TextImage");
        stage.Pass(0.8);
        see("Scroll");
        // Swords are drawn just for an expedition: six for party 0 and four for party 2. The other
        // scrolls show none.
        EXPECT_EQ(countOf("SwordThumbnailContent", "Scroll/Party"),
                  type != AnimationType::Expedition ? 0
                      : party == 0                  ? 6
                                                    : 4);
        EXPECT_EQ(stage.CanSee("Scroll/Party/Slot1"), type == AnimationType::Expedition);
        stage.Await(playing, 6);
        // The scroll doesn't lift the darkness itself; the screen is still black when its task is
        // done.
        EXPECT_TRUE(MorvekSceneManager::Instance()->IsBlackScreen());
    }

    const Task<> skipped = ScrollEffectAnimation::Play(
        Make<ScrollEffectAnimationArguments>(AnimationType::Duty, SituationType::Finish), {});
    // Seeing the button isn't enough, as a tap before the screen takes touches would be lost.
    ASSERT_TRUE(stage.Until([this] { return stage.CanSee("SkipButton") && isOpen(); }));
    stage.Tap("SkipButton");
    stage.Pass(1);
    EXPECT_TRUE(skipped.IsDone());
}

TEST_F(EffectsJourney, GoodAndBadNewsEndByThemselves)
{
    beginWithSwords("en");
    // Returns for how many frames the popup stayed open, which serves below to compare speeds. The
    // limit of 600 keeps a popup that never closes from hanging the test; the check after the loop
    // then fails.
    const auto watch = [this] {
        waitToSee("Word");
        int frames = 0;
        for (; isAnyPopupOpen() && frames < 600; ++frames) {
            if (frames == 50)
                see("Effect");
            stage.Frame();
        }
        stage.Frame(2);
        EXPECT_TRUE(isOpen() && !isAnyPopupOpen());
        return frames;
    };
    PopupManager& popups = *PopupManager::Instance();
    popups.Create(PopupInfoConstants::Effects::RANK_UP);
    const int usual = watch();
    popups.Create(PopupInfoConstants::Effects::FOUND_SWORD);
    watch();
    // Made from a loaded prefab and not modal. Its task is let go, since watch() follows the popup
    // until it closes.
    popups
        .Create<EnemyEntryAnimation>(*load("Events/Major/Rentaisen/QuestMap/EnemyEntry/EnemyEntryAnimation"), {},
                                     {.isModal = false})
        .Forget();
    watch();

    // Speed 2 is set together with a running battle, and the same effect as the first is then
    // played again.
    GameObject::Create("Battle").AddComponent<RunningBattle>().IsBattle = true;
    PlayerData::Current().BattleSetting->Speed.Set(2);
    popups.Create(PopupInfoConstants::Effects::RANK_UP);
    // Double speed should need about half the frames, and two thirds leaves room for parts that
    // don't get faster. If the usual run took 300 frames, this one must stay below 200.
    EXPECT_LT(watch(), usual * 2 / 3);
}

TEST_F(EffectsJourney, ALevelShowsWhatItBrings)
{
    beginWithSwords("en");
    const auto levelUp = [](size_t index, int before, int after) {
        return RParameterUp {.serial_id = sword(index)->SerialId, .before_level = before, .after_level = after};
    };
    const auto attackRow = [this] { return stage.Read("Attack/Before") + ">" + stage.Read("Attack/After"); };
    const int attack = sword(0)->Atk;

    // Levels 5 and 10 bring two each; the one that was left behind doesn't count.
    for (const auto& [rows, isUpdated, expected] :
         {std::tuple {1, false, Format("{}>{}", attack, attack + 2)}, {4, true, Format("{}>{}", attack - 2, attack)}}) {
        StatusUpArguments::Entries entries {{sword(0), levelUp(0, 5, 10)}};
        // The other swords rise from level 1 to 4, 8 and 12. The first entry stays sword 0, whose
        // row is the one read below.
        for (size_t i = 1; i < size_t(rows); ++i)
            entries.emplace_back(sword(i), levelUp(i, 1, int(i) * 4));
        PopupManager::Instance()->Create(PopupInfoConstants::System::STATUS_UP,
                                         Make<StatusUpArguments>(entries, isUpdated));
        waitFor("StatusUpRow");
        EXPECT_EQ(attackRow(), expected);
        EXPECT_EQ(countOf("Attack", "Rows"), rows);
        stage.Tap(rows == 1 ? "CloseButton" : "StatusUpRow"); // a touch anywhere on it will do
        waitUntilUnseen("StatusUpRow");
    }

    auto& panel = MorvekSceneManager::Instance()->GetPreFadeContents<CommonStatusUpPopup>(
        *load("Common/UI/ItemPanels/CommonStatusUpPopup"));
    panel.Initialize(*Resources::Load<GameObject>("Look/Controls/ScrollList"), MorvekScene::None);
    // Sword 0 goes from 4 to 10 and so passes both steps, which makes 4. Two entries are shown as
    // a list.
    panel.Show(std::array {levelUp(0, 4, 10), levelUp(1, 1, 2)}, false);
    waitFor("ListGround");
    EXPECT_EQ(attackRow(), Format("{}>{}", attack, attack + 4));
    // A single sword is shown without the list's ground. Level 2 brings no attack, so there is no
    // arrow either.
    panel.Show(sword(0)->SerialId, 1, 2, true);
    stage.Frame(2);
    EXPECT_EQ(countOf("Attack", "ScrollColumn"), 1);
    EXPECT_FALSE(stage.CanSee("ListGround") || stage.CanSee("Attack/Arrow"));
    // The task is taken before the tap and must still be open two frames later; it is the touch
    // that ends it, not time.
    const Task<> closing = panel.WaitForClose({});
    stage.Frame(2);
    EXPECT_FALSE(closing.IsDone());
    stage.Tap("Dimming");
    stage.Frame();
    EXPECT_TRUE(closing.IsDone());
}

}
}
