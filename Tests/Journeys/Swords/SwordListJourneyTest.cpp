/*
 * Runs the scrolled sword list, its duty variant and the confirmation popup inside the started
 * game. The fixture logs in and fills the store, showList builds the list from its prefab, and
 * expectRows compares the rows that exist with an expected order of swords. The tests then scroll,
 * sort, filter, lock or choose through taps and look at the rows, the store or the events that
 * come back. Rows are reached by names such as Slot51, made from their slot index.
 */
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Scripts/Api/Repository/Castle/PartyApiRepository.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Common/SwordLists/ScrollviewSelectDutyItem.h"
#include "Scripts/Common/SwordLists/SelectDetail/SwordSelectDetailPopup.h"
#include "Scripts/Common/SwordLists/VerticalScrollview.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Records/Castle/PartyApi.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/Icons/SwordPoolingManager.h"
#include "Tests/Journeys/PlayerJourney.h"

namespace Morvek {
namespace {

using Swords = std::vector<Shared<SwordBaseData>>;

class SwordListJourney : public PlayerJourney {
protected:
    SwordListJourney()
    {
        begin("veteran");
        // The reply is kept in the fixture because the scrolling test empties the store later and
        // fills it again from the same data.
        reply = stage.Await(PartyApiRepository::PartyList({}));
        store().UpdateData(reply, true);
    }
    GameObject& view(std::string_view inPath)
    {
        Ref<GameObject> view;
        loadAssets({Asset(AssetPathUtil::GetAssetbundleCommonPath(inPath, AssetPathUtil::TypeEnum::prefab), view)});
        return *view;
    }
    // The order matters: another item prefab is set before InitializeData, the list then names the
    // assets it needs, and they are loaded before InitializeScrollview. Without an item the list
    // keeps the row of its own prefab.
    void showList(GameObject* inItem = nullptr)
    {
        list = &MorvekSceneManager::Instance()->GetPreFadeContents<VerticalScrollview>(view("UI/SwordList/SwordList"));
        list->GetRectTransform().SetAnchoredPosition({0, -32}); // below the header
        if (inItem)
            list->SetItemPrefab(inItem);
        list->InitializeData();
        std::vector<Asset> assets;
        list->SetAssetLoad(assets);
        loadAssets(std::move(assets));
        list->InitializeScrollview();
    }

    // The rows that exist, from the top.
    std::vector<ScrollviewSwordItem*> rows()
    {
        std::vector<ScrollviewSwordItem*> rows;
        for (GameObject* child : stage.Find("ScrollRect/Rows").Children()) {
            if (const auto row = child->GetComponent<ScrollviewSwordItem>(); row && child->IsActive())
                rows.push_back(row.Get());
        }
        return rows;
    }
    // Each row holds the sword of its slot, and shows its name, and its face or none while that loads.
    void expectRows(const Swords& inExpected)
    {
        for (ScrollviewSwordItem* row : rows()) {
            // The slot index counts in the whole list, not among the visible rows, so the row at
            // the top after a jump is compared with the entry of its own slot. An index beyond the
            // expected swords makes at() throw.
            const Shared<SwordBaseData>& sword = inExpected.at(size_t(row->SlotIndex()));
            ASSERT_EQ(row->SwordDataRef()->SerialId, sword->SerialId) << "slot " << row->SlotIndex();
            // The row gets a name of its own for a moment so that the path finds the text of this
            // row and not that of its neighbour. Afterwards it is named after its slot, and the
            // tests tap it by that name.
            row->GetGameObject().SetName("Checked");
            EXPECT_EQ(stage.Read("Checked/SwordNameText"), sword->Name);
            EXPECT_EQ(
                row->GetGameObject().FindDeep("CharaFaceImage")->GetComponent<Image>()->GetSprite(),
                SwordPoolingManager::Instance()->GetSwordThumbnail(sword->SwordId, sword->IsInjured(), false, false));
            row->GetGameObject().SetName(Format("Slot{}", row->SlotIndex()));
        }
    }
    // Opens the sort popup, taps the toggles and leaves by the given button. ConfirmButton applies
    // the choice, while the scrolling test expects CloseButton to drop it.
    void sortWith(std::initializer_list<const char*> inToggles, const char* inLeave)
    {
        stage.Tap("SortButton");
        ASSERT_TRUE(stage.Until([&] { return stage.CanSee("ConfirmButton") && isOpen(); }));
        for (const char* toggle : inToggles)
            stage.Tap(toggle);
        stage.Tap(inLeave);
        waitUntilPopupHasGone();
    }
    void waitUntilPopupHasGone()
    {
        ASSERT_TRUE(stage.Until([] { return !PopupManager::Instance()->ExistsOpenedPopup() && isOpen(); }));
        // Two more frames pass after the popup has gone, before the caller looks at the list
        // again.
        stage.Frame(2);
    }
    // When the faces have come.
    void look(std::string_view inName)
    {
        stage.Until([] { return BusyWorkers() == 0; });
        stage.Pass(1);
        see(inName);
    }

    PartyListApi reply;
    Ref<VerticalScrollview> list;
};

TEST_F(SwordListJourney, AHundredSwordsAreScrolledTurnedAndFiltered)
{
    stage.SetFrameSeconds(0.25);
    showList();
    // A copy of the order, so turning or clearing the store's list later doesn't change what the
    // rows are compared with. The swords themselves are shared with the store.
    const Swords byLevel = store().SwordList;
    const Swords reversed(byLevel.rbegin(), byLevel.rend());
    ASSERT_EQ(byLevel.size(), 100u);
    EXPECT_EQ(byLevel.front()->Level, 70);
    expectRows(byLevel);
    look("Equipment");
    stage.Tap("StatusButton");
    EXPECT_TRUE(stage.CanSee("Slot0/StatusSwordContent"));
    look("Values");

    // No frame passes in which a row shows the sword that it held before.
    for (const int slot : {60, 3, 90, 40}) {
        // The jumps go far down and back up, and just one frame passes before the check, so a row
        // that took over its new sword late would be caught.
        list->GoToSlot(slot);
        stage.Frame();
        expectRows(byLevel);
    }
    // Turning the order keeps the place in the list and changes the swords in it: slot 40 then
    // holds what was at 99 - 40 = 59. The Dagger toggle must have no effect, as the popup was
    // closed without confirming, and expectRows(reversed) needs all hundred swords.
    const int top = rows().front()->SlotIndex();
    sortWith({"Dagger"}, "CloseButton");
    stage.Tap("OrderButton");
    stage.Frame();
    EXPECT_EQ(rows().front()->SlotIndex(), top);
    expectRows(reversed);
    stage.Tap("OrderButton");

    // A confirmed filter goes back to slot 0, and a sword that it leaves out can't be found
    // through the list any more, though the store still has it.
    sortWith({"MinorInjury", "MediumInjury", "SeriousInjury", "InjuryAmount"}, "ConfirmButton");
    EXPECT_EQ(rows().front()->SlotIndex(), 0);
    EXPECT_EQ(rows().front()->SwordDataRef()->SwordId, 39);
    EXPECT_FALSE(list->GetSwordBySerialId(byLevel.front()->SerialId));
    look("Wounded");

    // An empty reply after clearing leaves no rows and shows the note. When the kept reply comes
    // back, sword 39 is first again, so filter and order have outlived the empty list.
    store().ClearData();
    store().UpdateData(PartyListApi(), true);
    EXPECT_TRUE(rows().empty());
    EXPECT_TRUE(stage.CanSee("EmptyNote"));
    store().UpdateData(reply);
    EXPECT_FALSE(stage.CanSee("EmptyNote"));
    EXPECT_EQ(rows().front()->SwordDataRef()->SwordId, 39);
}

TEST_F(SwordListJourney, ARowLocksTheSwordThatItHoldsNow)
{
    showList();
    list->GoToSlot(50);
    stage.Frame();
    expectRows(store().SwordList);
    // Held as a shared pointer from before the tap. The last check reads this same object, so the
    // lock has to arrive in the sword that the store already had, not in a new one.
    const Shared<SwordBaseData> sword = store().SwordList[51];
    ASSERT_FALSE(ScrollviewSword::checkIsSwordLocked(*sword));
    stage.Tap("Slot51/LockGO");
    EXPECT_TRUE(stage.Until([&] { return stage.CanSee("Slot51/LockLockedGO") && isOpen(); }));
    EXPECT_TRUE(ScrollviewSword::checkIsSwordLocked(*sword));

    // A row can be given no sword at all; it must then hide its name instead of keeping the last
    // one.
    rows()[2]->UpdateData(nullptr, {}, {});
    stage.Frame();
    EXPECT_FALSE(stage.CanSee(rows()[2]->GetGameObject().Name() + "/SwordNameText"));
}

TEST_F(SwordListJourney, ASwordOnItsJourneyCantBeChosenForDuty)
{
    // The cast below throws if the prefab holds another kind of row. Each row reports the serial
    // id of its sword when its select button is pressed.
    showList(&view("UI/SwordList/SelectDutyItem"));
    expectRows(store().SwordList);
    std::vector<int> chosen;
    for (ScrollviewSwordItem* row : rows()) {
        auto& duty = dynamic_cast<ScrollviewSelectDutyItem&>(*row);
        duty.InitializeButtons();
        duty.OnPressSelectButtonObservable().Subscribe(duty, [&](int serialId) { chosen.push_back(serialId); });
    }
    // Slot 2 holds a sword on leave, so of the two taps just the one on slot 1 may add a serial
    // id.
    ASSERT_EQ(store().SwordList[2]->SwordStatus, SwordData::SwordStatusEnum::Leave);
    stage.Tap("Slot1/SelectButton");
    stage.Tap("Slot2/SelectButton");
    EXPECT_EQ(chosen, std::vector {store().SwordList[1]->SerialId});
}

TEST_F(SwordListJourney, TheChosenSwordsAreConfirmedOnce)
{
    std::vector<int> chosen;
    // Steps of twelve give the indices 0, 12 and so on up to 96, which makes the nine swords that
    // CurText shows.
    for (size_t i = 0; i < 100; i += 12)
        chosen.push_back(store().SwordList[i]->SerialId);
    const auto arguments = Make<SwordSelectDetailPopup::Arguments>(SwordSelectDetailPopupType::Composition, chosen, 30);
    const Ref<AbstractPopup> opened =
        stage.Await(PopupManager::Instance()
                        ->Create(PopupInfoConstants::Sword::SELECT_DETAIL, arguments, CancellationToken())
                        .AsTask());
    auto& popup = dynamic_cast<SwordSelectDetailPopup&>(*opened);
    int decisions = 0;
    popup.OnDecideObservable().Subscribe(popup, [&](Unit) { ++decisions; });
    EXPECT_EQ(stage.Read("CurText"), "9");
    EXPECT_EQ(rows()[1]->SwordDataRef()->SerialId, chosen[1]);
    look("Confirmation");

    const Ref<Button> ok = stage.Find("OkButton").GetComponent<Button>();
    // Both clicks come in the same frame, before the popup can close, and still just one decision
    // may be reported.
    ok->Click();
    ok->Click();
    waitUntilPopupHasGone();
    EXPECT_EQ(decisions, 1);
}

TEST_F(SwordListJourney, TheMostValuableSwordIsWarnedOf)
{
    // Changed in place in the store, because the model is given nothing but the serial id and has
    // to look the sword up.
    SwordBaseData& sword = *store().SwordList.back();
    sword.Level = sword.FalroLevel = 1;
    const auto warning = [&] {
        return SwordSelectDetailPopupModel::CreateData({}, std::array {sword.SerialId}, 1).Warning;
    };
    EXPECT_EQ(warning(), "");
    // The conditions pile up, as no earlier one is taken back: the sword with a relic is next
    // raised as well, and then awakened. Each check asks for the word of the newest condition and
    // doesn't rule out others in the text.
    sword.IsGetArtifactUsageScore = true;
    EXPECT_TRUE(warning().contains("relic"));
    sword.FalroLevel = 2;
    EXPECT_TRUE(warning().contains("raised"));
    sword.Symbol = 2;
    EXPECT_TRUE(warning().contains("Awakened"));
}

}
}
