/*
 * Checks how event records take in the server's replies and how the running event's type steers
 * shared behaviour. The tests on types run one event of each type in turn and collect those for
 * which a condition holds, so a single list shows the whole rule. The others fill a record or
 * reply by hand and read back counts, bonuses, squares or texts. Those that touch item counts load
 * the item's master row first.
 */
#include "Engine/Scenes/GameObject.h"
#include "Engine/Stage.h"
#include "Scripts/Events/Koban/KobanData.h"
#include "Scripts/Events/Kumamoto/KumamotoData.h"
#include "Scripts/Events/Research/BaseVoiceData.h"
#include "Scripts/Events/Treasure/TreasureTexts.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/MasterData/MasterTable/Events/EventGimmickCardMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/ConsumableMasterTable.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Records/Sorties/SallyEventForwardApi.h"
#include "Scripts/Scenes/Events/EventMasterSettingsColumnUtil.h"
#include "Scripts/Scenes/Events/QuestMap/BattleEvent.h"
#include "Tests/Scripts/Events/RunningEvent.h"

namespace Morvek {

// Makes the protected setupResultJson callable, so a test can hand in a battle result directly.
class OpenBattleEvent final : public BattleEvent {
    COMPONENT(OpenBattleEvent, BattleEvent)
public:
    using BattleEvent::setupResultJson;
};
VIEW(OpenBattleEvent)

namespace {

using Types = std::vector<int>;

// The limit of 99 lies well above the counts used here, so it doesn't cut them.
void loadCharm() { LoadRows<ConsumableMasterTable>({{{"ConsumableId", "5"}, {"LimitNum", "99"}}}); }

// Walks the type constants from KOBAN_TYPE to RAID_TYPE in ascending order and starts an event of
// each before asking. The last type is still running when it returns.
Types typesFor(const std::function<bool()>& inHolds)
{
    Types types;
    for (int type = EventConst::KOBAN_TYPE; type <= EventConst::RAID_TYPE; ++type) {
        RunEvent(type, R"({"money_recovery_time": "5:00"})");
        if (inHolds())
            types.push_back(type);
    }
    return types;
}

TEST(EventRecords, TheRunningTypeDecidesBoardPicturesAndRecoveryTime)
{
    Stage stage;
    EXPECT_EQ(typesFor(EventConst::IsTapTileEvent), (Types {5, 6, 7, 8, 9, 10, 11, 13, 14}));
    EXPECT_EQ(typesFor(EventConst::GetIsFourFieldByOneImageType), (Types {3, 4, 5, 13}));
    // Each type is given the same "5:00", so the list holds just the types for which that time is
    // passed on.
    EXPECT_EQ(typesFor([] { return EventMasterSettingsColumnUtil::GetCostRecoveryTime() == "5:00"; }),
              (Types {3, 4, 5, 9, 13, 14, 15, 16}));
}

TEST(EventRecords, AVoiceOfNoTypeIsOfTypeOne) { EXPECT_EQ(BaseVoiceData(RVoice {.type = 0}).Type, 1); }

TEST(EventRecords, AnItemOfAReplySetsTheCountThatIsHeld)
{
    struct Survey : EventData {
        using EventData::setItemSetupData;
    };
    Stage stage;
    loadCharm();
    // The three numbers are type 7, id 5 and count 3. With no item to start from, a new one is
    // made.
    const Shared<BaseItemData> dice = Survey::setItemSetupData({}, RConsumable {7, 5, 3});
    EXPECT_EQ(UserItemDataManager::GetItemNum(5), 3);
    // An item passed in is updated and handed back, so those who hold it keep the same object. The
    // count is set, not added: 3 becomes 0.
    EXPECT_EQ(Survey::setItemSetupData(dice, RConsumable {7, 5, 0}), dice);
    EXPECT_EQ(UserItemDataManager::GetItemNum(5), 0);
    EXPECT_EQ(dice->ConsumableType, 7);
}

TEST(EventRecords, EachFindOfASquareHasItsOwnBonus)
{
    KobanData koban;
    SallyEventForwardApi step;
    step.koban.emplace();
    // The first and third finds share type 4 and id 0, so only the counts 100 and 50 tell their
    // bonuses 20 and 10 apart.
    step.reward = {{4, 0, 100, 20}, {1, 13, 1, 0}, {4, 0, 50, 10}};
    koban.SetEventAdvancingParameter(step);
    for (const auto& [type, id, count, bonus] : step.reward)
        EXPECT_EQ(koban.BonusOf(type, id, count), bonus);
}

TEST(EventRecords, OnTheDarkRoadABattleLeavesTheSquaresToChoose)
{
    KumamotoData castle;
    // Set before the battle, since the point is that the victory reply leaves them untouched.
    castle.NextArray = {2, 5};
    BattleBattleApi victory;
    victory.research.emplace();
    victory.kumamoto.emplace().lantern_status = 1;
    castle.SetEventBattleParameter(victory);
    EXPECT_EQ(castle.NextArray, (std::vector {2, 5}));
}

TEST(EventRecords, AResumedHuntFindsItsSpecialItemUnderEitherName)
{
    // Only the outer key changes. The point_up_rate inside the object is the item's own number and
    // is 2 both times.
    for (const std::string key : {"point_up_item", "point_up_rate"}) {
        TreasureData hunt;
        hunt.SetEventReturnParameter(Json::Read<SallyEventResumeApi>(
            R"({"gimmick": {")" + key + R"(": {"consumable_id": 5, "point_up_rate": 2}}})"));
        ASSERT_TRUE(hunt.IsSpecialSallyItem());
        EXPECT_EQ(hunt.PointUpItem->point_up_rate, 2);
    }
}

TEST(EventRecords, AnInstrumentIsFoundWithoutTheSpecialItem)
{
    const EventGimmickCardMaster flute {.Category = TreasureData::eInstrumentAcquire};
    EXPECT_EQ(TreasureTexts::OfCard(flute, {}, 0, 1).size(), 1);
}

TEST(EventRecords, TheDriverCountsDropsOnlyForTypesWhoseResultDoesNot)
{
    Stage stage;
    loadCharm();
    auto& battle = GameObject::Create("Battle").AddComponent<OpenBattleEvent>();
    EXPECT_FALSE(battle.IsWin());
    const JsonValue victory =
        JsonValue::Parse(R"({"rank": 1, "drop_reward": [{"item_type": 1, "item_id": 5, "item_num": 2, "bonus": 1}]})");
    // The count goes back to 0 for each type, so nothing carries over from the one before. It
    // reaches 3, the 2 items and 1 bonus, where the result is counted here.
    EXPECT_EQ(typesFor([&] {
                  UserItemDataManager::SetItemNum(5, 0);
                  battle.setupResultJson(victory);
                  return UserItemDataManager::GetItemNum(5) == 3;
              }),
              (Types {3, 6, 7, 8, 11, 15, 16}));
    EXPECT_TRUE(battle.IsWin());
    // Rank 6 replaces the earlier victory, and a null drop_reward has to be accepted as well as a
    // list.
    battle.setupResultJson(JsonValue::Parse(R"({"rank": 6, "drop_reward": null})"));
    EXPECT_FALSE(battle.IsWin());
}

}

}
