/*
 * Tries single parts of the box screens on their own: cellar views, opening effects, the reset
 * popup and the reward list. The fixture starts in the shop scene and loads the item icons, then
 * place puts a part from its prefab on that screen, while popups are made through PopupManager.
 * The tests hand the parts made-up data directly, so no box has to be opened to reach a state.
 * What they expect follows from that data and from the taps and time the stage gives them.
 */
#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Scenes/Trade/TreasureBoxes/EdoOpenTreasureBoxEffect.h"
#include "Scripts/Scenes/Trade/TreasureBoxes/EdoTreasureBoxRewardPopup.h"
#include "Scripts/Scenes/Trade/TreasureBoxes/EdoTreasureCellarView.h"
#include "Scripts/Scenes/Trade/TreasureBoxes/EdoTreasureResetPopup.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Tests/Journeys/PlayerJourney.h"

namespace Morvek {

namespace {

using Popups = PopupInfoConstants::Events::Edo::Trade;

class TreasureBoxParts : public PlayerJourney {
protected:
    static constexpr int HELD_ITEM = 8, KEY = 31;

    // Loads the icons in both sizes before any part is made, because parts and tests take sprites
    // from the item manager without loading them. The await matters: a test that began earlier
    // could find no icon.
    void SetUp() override
    {
        begin("veteran", {.at = MorvekScene::Shop, .language = "en"});
        std::vector<Asset> icons;
        const ItemStruct items[] {{ItemType::CONSUMABLES, HELD_ITEM}, {ItemType::CONSUMABLES, KEY}};
        CommonItemManager::Instance()->AddCommonItemBundles(icons, items, SizeCategory::M);
        CommonItemManager::Instance()->AddCommonItemBundles(icons, items, SizeCategory::L);
        stage.Await(AssetBundleManager::Instance()->LoadAssetsAsync(std::move(icons), {}));
    }

    // Loads the prefab, puts its contents on the current screen and returns the wanted component.
    // The new name is what the stage finds the part by, so two copies of one prefab need different
    // names, and the positions keep them from covering each other. Part must sit on the root
    // object, as the result is dereferenced unchecked.
    template<class Part>
    Part& place(const std::string& inView, const std::string& inName, Vec2 inPosition)
    {
        const Ref<GameObject> view = stage.Await(AssetBundleManager::Instance()->LoadAsset<GameObject>(
            AssetPathUtil::GetAssetbundleEventCommonPath("Edo/Box/" + inView, AssetPathUtil::TypeEnum::prefab), {}));
        GameObject& part = MorvekSceneManager::Instance()->GetPreFadeContents(*view, inName);
        part.SetName(inName);
        part.GetComponent<RectTransform>()->SetAnchoredPosition(inPosition);
        return *part.GetComponent<Part>();
    }
};

TEST_F(TreasureBoxParts, ACellarTakesTapsOnlyWhileItIsOpenAndHasBoxes)
{
    // All twelve boxes are left, so only the unlocking that is still to be shown keeps this cellar
    // from taking taps. The other one is open but has 0 of 12 left.
    TreasureRoomData locked {2, "Back Room", 12, 12, {}, true, true};
    auto& finished = place<EdoTreasureCellarView>("Cellar", "Finished", {-380, 0});
    auto& cellar = place<EdoTreasureCellarView>("Cellar", "Locked", {-60, 0});
    finished.Initialize({1, "Front Room", 12, 0, {}, true});
    cellar.Initialize(locked);
    std::vector<int> entered;
    // Both cellars report into one list, so the ids tell which of them took a tap.
    finished.OnClickedObservable().Merge(cellar.OnClickedObservable()).Subscribe(cellar, [&](int id) {
        entered.push_back(id);
    });
    // The pauses keep the two taps apart and give each time to take effect before the list is
    // checked.
    const auto tapBoth = [&] {
        stage.Pass(0.5);
        stage.Tap("Finished/CellarImage");
        stage.Pass(0.5);
        stage.Tap("Locked/CellarImage");
        stage.Pass(0.5);
    };
    tapBoth();
    EXPECT_TRUE(entered.empty());
    see("locked");

    stage.Await(cellar.PlayOpenEffect({}));
    // Kept as a task and not awaited at once, so the test can look in the middle of it. After 0.9
    // seconds the screen must still refuse input; the effect is then awaited to its end before the
    // view is changed.
    const Task<> again = cellar.PlayOpenEffect({}); // as after a reset
    stage.Pass(0.9);
    EXPECT_FALSE(isOpen());
    see("unlocking");
    stage.Await(again);
    // The view is given the data again without the pending effect, as taps count only from then
    // on. Both cellars are tapped once more, and only id 2 may arrive, since the empty one still
    // refuses.
    locked.IsOpenEffect = false;
    cellar.UpdateView(locked);
    tapBoth();
    EXPECT_EQ(entered, std::vector {2});
    see("open");
}

// Both effects get the same icon, as only their behaviour differs: the key shows its rays by
// itself, while the sword keeps its name hidden until ShowIcon is called.
TEST_F(TreasureBoxParts, AKeyShinesAndASwordWaitsForHisStory)
{
    const Ref<Sprite> icon = CommonItemManager::Instance()->GetItemSprite(KEY, ItemType::CONSUMABLES, SizeCategory::M);
    auto& key = place<EdoOpenTreasureBoxItemEffect>("ViewPager/EdoTreasureBoxOpenItemEffect", "Key", {-150, 0});
    auto& sword = place<EdoOpenTreasureBoxSwordEffect>("ViewPager/EdoTreasureBoxOpenSwordEffect", "Sword", {150, 0});
    key.Show({KEY, false, Color {1, 0.9f, 0.6f, 1}, true, icon, "Chest Key", RarityType::Key}, icon);
    sword.Show({1, true, Color {1, 0.9f, 0.6f, 1}, false, icon, "A Sword", RarityType::Sword}, icon);
    // Long enough for the key's rays to show; the sword's name must still be hidden after the same
    // time, so it isn't merely late.
    stage.Pass(0.7);
    see("effects");
    EXPECT_TRUE(stage.CanSee("Key/Rays"));
    EXPECT_FALSE(stage.CanSee("Key/IconEffectGetItemGO"));
    EXPECT_FALSE(stage.CanSee("Sword/ItemNameText"));
    sword.ShowIcon();
    stage.Frame();
    EXPECT_EQ(stage.Read("Sword/ItemNameText"), "A Sword");
}

TEST_F(TreasureBoxParts, AResetNeedsTheTick)
{
    PopupManager::Instance()->Create(Popups::RESET_POPUP, Make<EdoTreasureResetPopup::Arguments>(HELD_ITEM, 3));
    waitFor("SelectToggle");
    // A reference to the live button, so the same variable shows the state before and after the
    // tick.
    const Button& decide = *stage.Find("YesButton").GetComponent<Button>();
    EXPECT_FALSE(decide.IsInteractable());
    stage.Tap("SelectToggle");
    stage.Pass(0.3);
    EXPECT_TRUE(decide.IsInteractable());
    EXPECT_EQ(stage.Read("KeyCostBeforeAfter/After/Number"), "2");
    EXPECT_EQ(stage.Read("ItemIcon/After/Number"), "19");
    see("reset");
}

// The key has 0 of 1 left and is second in the data, yet must come last. Money moves up to Row1,
// and the key becomes Row2 with the stamp.
TEST_F(TreasureBoxParts, RewardsThatAreGoneComeLast)
{
    // The last two numbers of each entry are what is left and the total. They add up to 2 + 0 + 1
    // = 3 and 2 + 1 + 4 = 7, which gives the "3/7" below.
    const std::vector<TreasureRewardItemData> rewards {{ItemType::CONSUMABLES, HELD_ITEM, 3, 2, {}, 2, 2},
                                                       {ItemType::CONSUMABLES, KEY, 1, 1, {}, 0, 1},
                                                       {ItemType::MONEY, 0, 5000, 3, {}, 1, 4}};
    PopupManager::Instance()->Create(Popups::BOX_REWARD, Make<EdoTreasureBoxRewardPopup::Arguments>(rewards));
    waitFor("EdoTreasureBoxRewardPopup");
    // Rows are named by ItemIndex, their place in the list, because the order in which the search
    // returns them need not be the order shown.
    for (auto* const row : stage.Find("Rewards").GetComponentsInChildren<EdoTreasureBoxRewardScrollViewItem>())
        row->GetGameObject().SetName(Format("Row{}", row->ItemIndex()));
    EXPECT_EQ(stage.Read("Row1/NameText"), "Koban ×5000");
    EXPECT_TRUE(stage.CanSee("Row2/Stamp"));
    EXPECT_EQ(stage.Read("Sum/Remaining") + "/" + stage.Read("Sum/Total"), "3/7");
    see("rewards");
}

}

}
