/*
 * Tests two generations of party pagers on the paper sheet, each through a small subclass that
 * does what a screen would do. Build makes the pages from a prefab and fills the one in the
 * centre, and a change of page fetches the party that is now current and draws it there. The first
 * test turns through the status displays and checks what is shown and saved. The second takes a
 * sword out of a party through the earlier formation panel and checks that list, places and store
 * agree.
 */
#include "Engine/UI/Image.h"
#include "Scripts/Api/Repository/ApiRequest.h"
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Common/SwordCells/SwordHelper.h"
#include "Scripts/Common/SwordPages/ViewpagerSword.h"
#include "Scripts/Common/SwordPages/ViewpagerSwordPage.h"
#include "Scripts/Earlier/Formation/FormationParty.h"
#include "Scripts/Earlier/Formation/FormationReplaceManager.h"
#include "Scripts/Records/Castle/PartyApi.h"
#include "Scripts/Widgets/Buttons/MorvekButton.h"
#include "Tests/Journeys/Swords/SwordJourney.h"

using namespace Morvek;

namespace Morvek {

// The least that a screen makes of each kind of pager.
class TestPartyPager final : public ViewpagerSword {
    COMPONENT(TestPartyPager, ViewpagerSword)
public:
    void UpdatePage(int inPage) override { m_setupClass.UpdatePage(inPage); }

    // Initialize has to come first, as it makes the pages that the loop then fills with cells. The
    // answer to PageChanged is set before UpdatePage(0), so that a change reported by that call
    // isn't missed.
    void Build(GameObject& inPage, GameObject& inCell)
    {
        m_setupClass.Initialize(*m_scrollViewTrans, inPage, {}, {}, "Party");
        for (int slot = 0; slot < PagerSetup::PAGE_MAX_AMOUNT; ++slot)
            page(slot).InitializeSwords(m_scrollviewSwordSettings, *m_swordPartyData, inCell,
                                        slot == PagerSetup::PAGE_CENTER);
        m_setupClass.SetPageAmount(int(m_swordPartyData->PartyList.size()));
        answer(m_setupClass.GetPageScrollRect().PageChanged(), &TestPartyPager::showParty);
        UpdatePage(0);
        PostInitialize(0);
    }
    ViewpagerSwordPage& page(int inSlot) const { return *m_setupClass.GetPageType<ViewpagerSwordPage>(inSlot); }

private:
    // Collects the swords of the current party with the equipment and artifacts of each, and hands
    // all of it to the centre page. The party number counts from 0, and PartyPlace turns it into
    // the id that the store knows.
    void showParty()
    {
        const int party = m_setupClass.GetCurrentPage();
        const SwordBaseList swords = m_swordPartyData->GetSwordsInPartyByPartyId(PartyPlace(party), false);
        EquipBySlot equipment;
        ArtifactsBySlot artifacts;
        // An empty place comes as null and still uses up its index, so equipment stays beside its
        // sword. With a sword, a gap and a sword, the entries 0 and 2 are filled and 1 gets empty
        // lists.
        for (int slot = 0; const Shared<SwordBaseData>& sword : swords) {
            equipment[slot] = sword ? m_swordPartyData->GetEquipmentBySword(*sword) : EquipBaseList();
            artifacts[slot++] = sword ? m_swordPartyData->GetArtifactBySword(*sword) : ArtifactList();
        }
        page(PagerSetup::PAGE_CENTER).UpdateData(swords, equipment, artifacts, party);
    }
};
VIEW(TestPartyPager)

class TestFormationPage final : public ReplaceablePartyPageType {
    COMPONENT(TestFormationPage, ReplaceablePartyPageType)
public:
    // Six cells, 78 apart, centred on the page: their heights are 195, 117, 39, -39, -117 and
    // -195.
    void AddCells(GameObject& inCell)
    {
        for (int slot = 0; slot < 6; ++slot) {
            GameObject& cell = Clone(inCell, &GetGameObject());
            cell.GetRectTransform().SetAnchoredPosition({0, 195.f - float(slot) * 78});
            m_swordHelperClassList.push_back(cell.GetComponent<SwordHelper>());
        }
    }
    void UpdateData(const PageDataBase& inData) override
    {
        // The base takes over the data first; the calls in the loop get nothing but a slot number
        // and work on what the page then holds.
        SwordPageType::UpdateData(inData);
        for (int slot = 0; slot < 6; ++slot) {
            updateSwordsDisplay(slot, true, true);
            setCanShowPartyId(slot);
            setCanShowLock(slot);
        }
    }
};
VIEW(TestFormationPage)

class TestFormationPager final : public ReplaceablePartyScrollController {
    COMPONENT(TestFormationPager, ReplaceablePartyScrollController)
public:
    using ReplaceablePartyScrollController::checkIsSwordWorking;

    void SetAssetLoad(std::vector<Asset>& ioAssetList) override
    {
        ReplaceablePartyScrollController::SetAssetLoad(ioAssetList);
        // The cells show icons with sword and equipment states, so their assets are added to those
        // that the base asks for, in the same list.
        addSwordIconAssetList(ioAssetList, {.icon = true, .swordStatus = true, .equipStatus = true});
    }
    void Build(GameObject& inCell)
    {
        // The page is put together in code, since this pager has no page prefab here. Initialize
        // makes its own pages from the template, so it can be destroyed at once, and cells are
        // added just to the centre page that is drawn.
        const Ref blank = &GameObject::CreateTemplate("Page");
        blank->AddComponent<TestFormationPage>();
        m_setupClass.Initialize(*m_scrollViewTrans, *blank, {}, {}, "Formation");
        DestroyNow(blank);
        const Ref page = m_setupClass.GetPageType<TestFormationPage>(PagerSetup::PAGE_CENTER);
        page->AddCells(inCell);
        page->InitializeSwords(m_pageInitArgumentClass);
        page->OnPressChangeStatusButton(true);
        // The action runs after Build has returned, so it keeps its own copy of the page
        // reference. It asks for the current page each time instead of remembering one.
        AddUpdateAction([=, this](bool) {
            const int last = m_setupClass.GetPageCount() - 1;
            page->UpdateData(PageDataParty(getPartyData(m_setupClass.GetCurrentPage(), last, 0),
                                           getPartyMembersToSetOnPage(m_setupClass.GetCurrentPage(), last, 0),
                                           m_equipList));
        });
    }

private:
    bool m_canShowPartyId() const override { return true; }
    bool m_canShowLock() const override { return true; }
};
VIEW(TestFormationPager)

}

using SwordPagerJourney = SwordJourney;

TEST_F(SwordPagerJourney, APartyIsSeenInThreeWays)
{
    begin({.language = "en"});
    // Saved before the pager exists, because the pager takes its first display from this setting.
    SaveUtill::SetInt(PlayerPrefsKeyData::PARTY_VIEWPAGER_STATUS, int(StatusEnum::SingleSword));
    // Indentation makes an object the child of the one above, and a line with + adds a component
    // to it. The status button is fully transparent: it can be tapped but covers nothing.
    constexpr const char* PAGER =
        "TestPartyPager Pager size=980x530 scrollviewSwordSettings={isIconAvailable isIconLockAvailable "
        "isIconPartyIdAvailable isStatusSwordAvailable isStatusEquipmentAvailable isRadarChartAvailable}\n"
        "  Object ScrollViewTrans top=0 size=980x466\n"
        "  Image StatusButton bottom=0 size=200x50 color=#00000000\n"
        "    + MorvekButton";
    auto& pager = *lay(PAGER, {78, 90}).GetComponent<TestPartyPager>();
    pager.InitializeData();
    std::vector<Asset> assets;
    pager.SetAssetLoad(assets);
    loadAssets(assets);
    pager.Build(loadView("Viewpager/SwordPage"), loadView("Scrollview/SwordCell"));

    // Gives one digit for each kind of part, in the order of the names: 6000 means six sword
    // states and nothing else, 0016 one chart with six meters. Names are compared by their
    // beginning, so a suffix does no harm.
    const auto shownParts = [&] {
        std::string parts;
        for (const char* name : {"StatusSwordContent", "StatusEquipContent", "RadarChartContent", "MeterGO"}) {
            int count = 0;
            pager.page(PagerSetup::PAGE_CENTER)
                .GetGameObject()
                .VisitTree([&](GameObject& object) { count += object.Name().starts_with(name); }, false);
            parts += std::to_string(count);
        }
        return parts;
    };
    EXPECT_EQ(shownParts(), "6000") << "as it was left";
    see("Values");
    stage.Tap("StatusButton");
    EXPECT_EQ(shownParts(), "0016");
    // The chart shows the party as a whole, so its survival value has to be the sum of Hp over the
    // members. The list asked for here is used without checks for null.
    int hp = 0;
    for (const Shared<SwordBaseData>& member : store().GetSwordsInPartyByPartyId(FIRST_PARTY, true))
        hp += member->Hp;
    EXPECT_EQ(stage.Read("RadarChartContent/Survival/Value"), std::to_string(hp));
    see("Chart");

    // The second tap leads from the chart to the equipment, and the choice is written back to the
    // setting so that it is there next time.
    stage.Tap("StatusButton");
    EXPECT_EQ(shownParts(), "0600") << "there is no expedition to show";
    EXPECT_EQ(SaveUtill::GetInt(PlayerPrefsKeyData::PARTY_VIEWPAGER_STATUS, 0), int(StatusEnum::SingleEquipment));
    // The display stays the same when the page changes. The third party shows four blocks of
    // equipment instead of six.
    pager.UpdatePage(2);
    EXPECT_EQ(shownParts(), "0400");
    see("Third");

    stage.Tap("LockGO");
    EXPECT_TRUE(stage.Until([] { return store().GetSwordsInPartyByPartyId(PartyPlace(2), true)[0]->Protect == 1; }));
}

TEST_F(SwordPagerJourney, TheEarlierPanelRemovesASwordAndKeepsTheOthersInTheirParties)
{
    begin();
    GameObject& panel = lay("TestFormationPager Panel size=980x466 scrollViewTrans=PartyUI\n"
                            "  + FormationParty\n"
                            "  + FormationReplaceManager\n"
                            "  Object PartyUI fill\n"
                            "  Object SwordUI fill",
                            {78, 90});
    auto& pager = *panel.GetComponent<TestFormationPager>();
    auto& party = *panel.GetComponent<FormationParty>();
    auto& manager = *panel.GetComponent<FormationReplaceManager>();
    manager.Initialize();
    // The reply is kept as raw JSON, because the end of the test puts duties into it and hands it
    // to the manager again.
    JsonValue reply = stage.Await(RequestManager::Instance()->PostRequestAsync("/party/list", {}));
    manager.UpdateDataPartyList(reply);
    EXPECT_FALSE(manager.EquipTypeToShortNameDic.at(manager.SwordTypeCanViewDic.at(1).at(0)).empty());

    std::vector<Asset> assets;
    // Manager and prefabs add to one list, which is loaded before Build clones the cells.
    manager.SetAssetLoad(assets);
    pager.SetQuickLoad();
    manager.SetAssetLoadFromPrefabs(assets);
    loadAssets(assets);
    pager.Build(loadView("Scrollview/SwordCell"));
    manager.InitializeSetting();
    pager.UpdatePage(1);
    // The second call must change nothing: the party at index 1 is still expected to be the
    // current one.
    pager.UpdatePage(7);
    ASSERT_EQ(pager.GetCurrentPartyId(), PartyPlace(1));

    // Taken before the removal, so before[2] is still the sword that goes and before[3] the one
    // that stood behind it.
    const SwordBaseList before = pager.GetCurrentPartySwordList();
    party.OnPressRemoveSwordWebGL(2, before[2]);
    ASSERT_TRUE(stage.Until(isOpen));
    // The list of present swords closes the gap and has five entries, while the slots keep it:
    // before[3] stays at 3 and the removed sword has -1. In the store a serial id of 0 marks the
    // empty place.
    EXPECT_EQ(pager.GetCurrentPartyAliveSwordList(),
              (SwordBaseList {before[0], before[1], before[3], before[4], before[5]}));
    EXPECT_EQ(pager.GetPartySlotBySword(*before[2]), -1);
    EXPECT_EQ(pager.GetPartySlotBySword(*before[3]), 3) << "the others keep their places";
    EXPECT_EQ(pager.GetMainLeader()->PartyId, 0);
    EXPECT_EQ(store().PartyList[1]->SlotSerialIdArray[2], 0) << "a sortie begins with it";
    waitForFaces();
    see("Formation");

    // Opening the equipment loads the card pictures of the sword. Asking for them again must then
    // be done at once, without another load.
    party.OnPressOpenEquipmentUi(0, before[0]);
    ASSERT_TRUE(stage.Until([&] { return manager.CardSprite && manager.CardNameSprite && isOpen(); }));
    EXPECT_TRUE(party.LoadCardAsset(before[0]).IsDone()) << "it is kept";

    // Doubled braces come out of Format as single ones, and just the lone pair after horse_id1 is
    // filled. A serial id of 5 gives "horse_id1":5 with the other places null.
    constexpr const char* DUTY =
        R"({{"horse_id1":{},"horse_id2":null,"field_id1":null,"field_id2":null,"bout_id1":null,"bout_id2":null}})";
    // Each turn replaces the duties of the one before. At the end just the second sword may count
    // as working, which shows that the first was released and not merely added to.
    for (const Shared<SwordBaseData>& worker : {before[0], before[1]}) {
        reply.Set("duty", JsonValue::Parse(Format(DUTY, worker->SerialId)));
        manager.UpdateScrollController(reply);
    }
    EXPECT_FALSE(pager.checkIsSwordWorking(*before[0]));
    EXPECT_TRUE(pager.checkIsSwordWorking(*before[1]));
}
