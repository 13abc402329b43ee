/*
 * Tries the parts that events have in common, with their real prefabs, texts and scenes, by
 * calling them directly instead of playing an event through. openTab() first puts the player on
 * the quest top, which supplies the objects the parts need; two tests go on from there into a
 * sortie to have a map. Members that a part keeps to its subclasses are reached through small
 * local structs, which publish them with using-declarations or override what a kind of event
 * decides. Steps that wait for a tap are started as a Task, tapped through and only then awaited,
 * since awaiting them first would leave nobody to tap.
 */
#include "Engine/UI/Image.h"
#include "Scripts/Events/Koban/KobanEventResult.h"
#include "Scripts/Events/Research/TransferLight.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/MasterData/MasterTable/Events/EventPointRewardMasterTable.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Records/Castle/PartyApi.h"
#include "Scripts/Scenes/Events/EventKind.h"
#include "Scripts/Scenes/Events/QuestMap/AbstractEventMapUI.h"
#include "Scripts/Scenes/Events/QuestMap/AbstractQuestMapTegata.h"
#include "Scripts/Scenes/Events/QuestMap/QuestMapEventNew.h"
#include "Scripts/Scenes/Events/QuestMap/ResultTegata.h"
#include "Scripts/Scenes/Events/QuestTop/EventNextReward.h"
#include "Scripts/Scenes/Events/QuestTop/EventRewardListModel.h"
#include "Scripts/Scenes/Events/QuestTop/EventRewardListPopup.h"
#include "Scripts/Scenes/Events/QuestTop/EventRewardPopup.h"
#include "Scripts/Scenes/QuestMap/Board/TapTileSystem.h"
#include "Scripts/Scenes/QuestMap/Board/TapToNext.h"
#include "Scripts/Scenes/QuestMap/QuestMapScene.h"
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapRewardNormalMap.h"
#include "Scripts/Scenes/QuestTop/QuestTopArguments.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Server/Rules/Sorties/Passes.h"
#include "Server/Rules/Sorties/Sorties.h"
#include "Tests/Journeys/Sortie/SortieJourney.h"
#include "Tests/Scripts/Events/RunningEvent.h"

namespace Morvek {

// What the events share and the gold-coin event doesn't use, with the real texts and views.
class EventPartsJourney : public SortieJourney {
protected:
    void openTab()
    {
        begin("delver",
              {.at = MorvekScene::QuestTop, .arguments = Make<QuestTopArguments>(SallyType::Event), .language = "en"});
        waitFor("RewardButton");
    }
};

TEST_F(EventPartsJourney, PointRewardsAreReplacedKeptSecretAndCountedDownTo)
{
    openTab();
    // Two rewards for point 9: a plain one at 100, and one at 300 whose settings can swap it for
    // five of item 47 and hide its name on field 3.
    LoadRows<EventPointRewardMasterTable>(
        {{{"PointId", "9"}, {"Point", "100"}, {"ItemType", "1"}, {"ItemId", "47"}, {"ItemNum", "1"}},
         {{"PointId", "9"},
          {"Point", "300"},
          {"ItemType", "2"},
          {"ItemId", "117"},
          {"ItemNum", "1"},
          {"Settings",
           R"({"replace_item": {"item_type": 1, "item_id": 47, "item_num": 5},)"
           R"( "field_id_condition": 3, "replace_text": "A secret"})"}}});
    SallyApi::REvent event;
    event.point.Set(9, 100);
    // The player owns 117, the item of the second reward, which is what lets the replacement take
    // effect further down.
    event.hanabi.emplace().possession_item = {117};
    // Starts an event of the given type before the list is made, because the list depends on the
    // running event's type and texts. The field is written into the shared event record and stays
    // there after the call.
    const auto listOf = [&](int type, int field) {
        RunEvent(type,
                 R"({"point": {"id": 9}, "reward_view": {"title": "Prizes", "counter": "Gathered",)"
                 R"( "unit": "Needed", "modifier": "~{0}", "special_item_unit": "pt"}})");
        event.now_field = field;
        return EventRewardListModel::CreateArguments(event);
    };
    // The name is hidden on field 3, which the reward's field_id_condition gives, and shown on
    // field 4.
    EXPECT_EQ(listOf(EventConst::KOIKOI_TYPE, 3)->Rewards.at(1).NameText(), "A secret");
    EXPECT_NE(listOf(EventConst::KOIKOI_TYPE, 4)->Rewards.at(1).NameText(), "A secret");
    // Item 117 is owned here as well, yet an event of this type keeps the reward as it is.
    EXPECT_EQ(listOf(EventConst::RENTAISEN_TYPE, 1)->Rewards.at(1).ItemId, 117);
    EXPECT_THROW(listOf(EventConst::POWER_TYPE, 1), std::logic_error);

    auto& bubble = *stage.Find("NextRewardBubble").GetComponent<EventNextReward>();
    // With 120 points the reward at 100 is reached and the one at 300 is next, so 300 - 120 = 180
    // are missing. With 300 no reward is left, and the bubble has to vanish.
    bubble.SetFromEventPoints(120, 9, "pt", true, {117});
    EXPECT_EQ(stage.Read("NextRewardPointsText"), "To the next reward: 180 pt");
    EXPECT_TRUE(stage.Read("NextRewardItemsText").starts_with("Tower Map"));
    bubble.SetFromEventPoints(300, 9, "pt", true, {});
    EXPECT_FALSE(stage.CanSee("NextRewardBubble"));

    const Shared<EventRewardListArguments> list = listOf(EventConst::HANABI_TYPE, 1);
    // The 5 comes from replace_item; the reward's own ItemNum is 1.
    EXPECT_EQ(list->Rewards.at(1).ItemNum, 5);
    PopupManager::Instance()->Create(PopupInfoConstants::Events::QuestTop::EVENT_REWARD_LIST, list);
    waitFor("CloseButton");
    see("Points");
    // The event's 100 points, put into the modifier "~{0}".
    EXPECT_EQ(stage.Read("TotalText"), "~100");
    EXPECT_TRUE(stage.Find("PointIconImage").GetComponent<Image>()->GetSprite());
}

TEST_F(EventPartsJourney, TheRewardsOfAScreenOpenAtTheFirstThatIsStillToCome)
{
    openTab();
    // Twelve rewards, from 100 to 1200 points, make a list that is long enough to scroll; the
    // check of its position depends on that.
    std::vector<MasterRowColumns> rows;
    for (const char* points : {"100", "200", "300", "400", "500", "600", "700", "800", "900", "1000", "1100", "1200"})
        rows.push_back({{"PointId", "9"}, {"Point", points}, {"ItemType", "1"}, {"ItemId", "47"}, {"ItemNum", "1"}});
    rows[3]["Settings"] = R"({"replace_status": 2})"; // not now
    LoadRows<EventPointRewardMasterTable>(rows);
    EventSettings::AbstractSettingsColumnForPointEvent settings;
    settings.point.id = 9;
    settings.reward_view.title = "Prizes";

    const Ref<GameObject> prefab = stage.Await(AssetBundleManager::Instance()->LoadAsset<GameObject>(
        "Morvek/Assetbundle/Common/UI/Event/EventRewardPopup.prefab", {}));
    GameObject& screen = stage.Find("EventContent");
    const Ref<EventRewardPopup> popup = Clone(*prefab, &screen).GetComponent<EventRewardPopup>();
    std::vector<Asset> icons;
    // The popup first names the icons it needs, and these have to be loaded before Initialize()
    // fills the list.
    popup->SetAssetLoad(icons, settings);
    stage.Await(AssetBundleManager::Instance()->LoadAssetsAsync(std::move(icons), {}));
    // 250 points reach the rewards at 100 and 200, so the list should open at the one for 300. The
    // status 1 given here differs from the 2 in the settings of the reward at 400.
    popup->Initialize(settings, 250, SallyApi::REvent::RHanabi {.replace_status = 1});
    // Initialize() only prepares the popup; it stays hidden until Open().
    EXPECT_FALSE(stage.CanSee("EventRewardPopup"));
    popup->Open();
    stage.Pass(0.5);
    see("OnScreen");
    const auto list = popup->GetGameObject().GetComponentInChildren<EventRewardPopupScrollview>();
    EXPECT_LT(list->NormalizedPosition().y, 0.9F); // the two that were reached are above
    tap("EventRewardPopup/CloseButton");
    EXPECT_FALSE(stage.CanSee("EventRewardPopup"));
    // Closing hides the popup but leaves it a child of the screen, so it isn't destroyed.
    EXPECT_EQ(popup->GetGameObject().Parent(), &screen);
}

TEST_F(EventPartsJourney, APanelGoesOnOnlyWhenEveryWarningIsAgreedTo)
{
    struct Panel : AbstractEventMapUI {
        using AbstractEventMapUI::onPressContinueButtonProcess;
    };
    openTab();
    int steps = 0;
    // Counts in steps how often the panel really went on. Only the injury and the story that is
    // due change from call to call.
    const auto goOn = [&](bool isInjured, bool isStoryDue) {
        return Panel::onPressContinueButtonProcess([&] { ++steps; }, FIRST_PARTY, true, isInjured, isStoryDue, {});
    };
    // A story that is due raises no question as long as nobody is injured, so this can be awaited
    // without a tap.
    EXPECT_TRUE(stage.Await(goOn(false, true)));
    EXPECT_EQ(steps, 1);

    const Task<bool> declined = goOn(true, true);
    tapUntilSeen("NoButton"); // the leader speaks first
    tap("NoButton");
    EXPECT_FALSE(stage.Await(declined));
    EXPECT_EQ(steps, 1);

    // An injury alone asks twice. After the first yes the count must still be 1, and only the
    // second yes lets the panel go on.
    const Task<bool> agreed = goOn(true, false);
    tap("YesButton");
    EXPECT_EQ(steps, 1);
    tap("YesButton");
    stage.Await(agreed);
    EXPECT_EQ(steps, 2);
}

TEST_F(EventPartsJourney, ALightCarriesThePieceAndIsGone)
{
    openTab();
    const Ref<GameObject> prefab = stage.Await(AssetBundleManager::Instance()->LoadAsset<GameObject>(
        "Morvek/Assetbundle/Events/Common/QuestMap/Transfer/TransferLight.prefab", {}));
    const Ref<TransferLight> light = &MorvekSceneManager::Instance()->GetPreFadeContents<TransferLight>(*prefab);
    // Rects borrowed from the open quest top play the piece, the horse and the goal.
    const auto rect = [this](const char* name) { return stage.Find(name).GetTransform().AsRect(); };
    RectTransform *const piece = rect("FieldItemView"), *const horse = rect("FieldItemView/IconView1"),
                         *const goal = rect("Difficulty");
    light->Initialize({piece, horse, rect("FieldTitleText"), goal});

    Vec3 scaleBetween;
    // The callback runs in the middle of the effect, and the only way to see the horse shrunk to 0
    // is to note its scale there; by the end it is back at full size.
    stage.Await(light->PlayTransEffect([&] { scaleBetween = horse->LocalScale(); }, {}));
    // Gives the destruction of the light a frame to take effect, before the Ref is asked whether
    // it still points to something.
    stage.Frame();
    EXPECT_EQ(scaleBetween.x, 0);
    EXPECT_EQ(horse->LocalScale(), Vec3::ONE);
    EXPECT_NEAR(piece->LocalPosition().x, goal->LocalPosition().x, 0.01);
    EXPECT_FALSE(light);
}

TEST_F(EventPartsJourney, AFloorWithoutRewardsShowsOnlyItsNumber)
{
    openTab();
    const Ref<GameObject> prefab = stage.Await(AssetBundleManager::Instance()->LoadAsset<GameObject>(
        "Morvek/Assetbundle/Events/Major/Koban/QuestMap/Result/KobanResultContent.prefab", {}));
    auto& floor = MorvekSceneManager::Instance()->GetPreFadeContents<KobanEventResult>(*prefab);
    // Sets a title, a number and a background but hands over no rewards, so ItemsGO has to stay
    // hidden.
    floor.SetTitle();
    floor.ShowNum(7);
    // Background 0 is the one for a first clear; the other two must not show along with it.
    floor.SetBg(0);
    stage.Frame();
    see("Floor");
    EXPECT_TRUE(stage.CanSee("BgFirstClearGO"));
    EXPECT_FALSE(stage.CanSee("BgNormalGO") || stage.CanSee("BgAllGO") || stage.CanSee("ItemsGO"));
}

TEST_F(EventPartsJourney, ASortieThatIsGivenUpAtHomeEndsAsOnItsMap)
{
    struct Kind : EventKind {
        using EventKind::playGoHomeTelop;
    };
    openTab();
    // Waits for two taps, one on the cut-in and one on the reward, so it is awaited only after
    // both.
    const Task<> telop = Kind::playGoHomeTelop<QuestMapRewardNormalMap>(
        Make<QuestMapRewardNormalMapData>(
            false, std::vector {QuestMapRewardItemData {{ItemType::CONSUMABLES, 8}, "A help bill"}}),
        {});
    waitFor("CutInTextImage");
    // Lets the cut-in play for a while before it is tapped away; the reward below gets its time in
    // the same way.
    stage.Pass(2);
    stage.Tap("WaitTapButton");
    waitFor("RewardItemImage");
    EXPECT_EQ(stage.Read("RewardItemDefaultText"), "A help bill");
    stage.Pass(4);
    stage.Tap("WaitTapButton");
    stage.Await(telop);
    stage.Frame();
    // The reward view must clean up after itself, as no quest map is there to do it.
    EXPECT_FALSE(QuestMapRewardManager::Instance());
}

// The vault's board, as a kind would have it that costs passes and lets the player choose his way.
TEST_F(EventPartsJourney, AMapOfAnotherKindResumesByItselfOffersSquaresAndLetsNoDefeatedSwordFind)
{
    // Inherits the constructors and publishes getRandomSword(). The overrides make it a kind that
    // returns to its map and that resumes with fresh event data, which is why IsFirstSquare()
    // holds below.
    struct OtherMap final : QuestMapEventNew {
        using QuestMapEventNew::getRandomSword, QuestMapEventNew::QuestMapEventNew;
        bool isReturnToMapUIEvent() const override { return true; }
        Shared<EventData> setReturnEventData() const override { return Make<EventData>(); }
    };
    // Plays into a real sortie, because the map under test needs the holder and the sortie data of
    // an open quest map scene.
    openTab();
    tap("EventContent/OpenPartyButton");
    tap("StartButton/Button");
    tap("DecisionButton");
    tapUntilSeen("FloorImage");
    MapHolder& holder = QuestMapScene::Instance()->MapCommon();
    AbstractSallyData& sortie = QuestMapScene::Instance()->QuestMapCommon->SallyData();
    // The map works on the running sortie's own data, so what the test changes through sortie
    // below is seen by the map.
    const auto map = Make<OtherMap>(holder, Shared(&sortie), nullptr);

    // This flag makes the map resume. It has to be cleared once used, or the same sortie would be
    // offered again.
    PlayerData::Current().CanWeReturnToEvent = true;
    stage.Await(map->InitializeSceneApi({}));
    EXPECT_TRUE(map->IsReturnSally() && map->IsReturnOverriden() && map->GetEventData<EventData>()->IsFirstSquare());
    EXPECT_FALSE(PlayerData::Current().CanWeReturnToEvent);

    holder.TapToNext->InitializeTap(true);
    std::vector<Asset> assets;
    map->SetAssetLoad(assets);
    loadAssets(std::move(assets));
    // Stands for the choice of squares and has to be set before SetupTilesToTap(), which asks it;
    // it answers 2, so the button of square 2 must appear.
    holder.TapToNext->TapSystem()->TileTapArrayCallback = [] { return std::vector {2}; };
    map->SetupTilesToTap();
    EXPECT_TRUE(stage.CanSee("2/TileButton"));

    // Puts the whole party on the defeated list. The event that is running still lets one of them
    // find something, while under EDO_TYPE there is nobody left to choose.
    for (const auto& [serialId, sword] : sortie.SallyParty->PartySwordDic())
        sortie.DefeatedSwordSerialIdList.push_back(serialId);
    EXPECT_TRUE(map->getRandomSword());
    RunEvent(EventConst::EDO_TYPE);
    EXPECT_FALSE(map->getRandomSword());
    // Noted before it is taken off the list. With a single sword left to choose from, the random
    // pick has only one possible result.
    const int survivor = sortie.DefeatedSwordSerialIdList.back();
    sortie.DefeatedSwordSerialIdList.pop_back();
    EXPECT_EQ(map->getRandomSword()->SerialId, survivor);
}

// The vault's map, as a kind would have it whose result offers another sortie for another pass.
TEST_F(EventPartsJourney, AMapWithPassesAsksForOneAndBeginsItsNextSortie)
{
    struct PassMap final : AbstractQuestMapTegata {
        using AbstractQuestMapTegata::AbstractQuestMapTegata;
        // Returns what the test puts into cost, which is empty until then.
        Maybe<ControllerSally::RCost> getRestartCost() const override { return cost; }
        Maybe<ControllerSally::RCost> cost;
    };
    struct PassResult : ResultTegata {
        using ResultTegata::setStatusUI, ResultTegata::updateResultPartyInfo;
    };
    openTab();
    tap("EventContent/OpenPartyButton");
    tap("StartButton/Button");
    tap("DecisionButton");
    tapUntilAsked();
    // Taken from the server, so that the question is asked with the player's real pass record.
    const ControllerSally::RCost cost = ask(LocalServer::PassRecord);

    const auto map = Make<PassMap>(QuestMapScene::Instance()->MapCommon(),
                                   Shared(&QuestMapScene::Instance()->QuestMapCommon->SallyData()), Make<EventData>());
    map->cost = cost;
    map->SetBattleData({});
    // Closing the popup has to give false, and the DecisionButton further down true; the caller
    // learns only from this whether to go on.
    const Task<bool> declined = map->TegataUseConfirm({});
    waitFor("DecisionButton");
    see("Question");
    tap("CloseButton");
    EXPECT_FALSE(stage.Await(declined));

    // Lets the result's party info run with a sword on the defeated list. setStatusUI() has to
    // finish first, as its result is what updateResultPartyInfo() takes.
    map->SallyData().DefeatedSwordSerialIdList = {1};
    PassResult::updateResultPartyInfo(stage.Await(PassResult::setStatusUI({})));
    const Task<bool> agreed = map->TegataUseConfirm({});
    waitFor("DecisionButton");
    tap("DecisionButton");
    EXPECT_TRUE(stage.Await(agreed));
    // The first sortie is still open on the server and has to end there before another can begin.
    onServer([](LocalServer::Player& player) { LocalServer::EndSortie(player); });
    // Not awaited: the second call of eventsally, after the one that began the first sortie, and
    // then the FloorImage show that the new sortie is under way.
    map->RestartEventSallyFromContinue({}).Forget();
    ASSERT_TRUE(stage.Until([this] { return server().CountOf("/sally/eventsally") == 2; }));
    tapUntilSeen("FloorImage");
}

}
