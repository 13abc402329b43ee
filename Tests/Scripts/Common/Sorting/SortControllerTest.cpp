/*
 * Checks how swords, gifts, soldiers and horses are ordered and filtered. Small helpers build
 * entries that differ in a few fields, a controller takes the presses of a sort popup, and the ids
 * that come out are compared. Presses gather in the controller and count once its OnPress method
 * is called; pressing a choice again takes it back. Plain Sort reorders the list that it is given,
 * so each case starts from what the one before it left.
 */
#include "Engine/Stage.h"
#include "Scripts/Common/Sorting/SortEquipmentController.h"
#include "Scripts/Common/Sorting/SortHorseController.h"
#include "Scripts/Common/Sorting/SortPresentController.h"
#include "Scripts/MasterData/MasterTable/Swords/EquipMasterTable.h"
#include "Scripts/Player/SwordRecords/EquipGatheredData.h"
#include "Tests/Support/MasterRows.h"

namespace Morvek {
namespace {

using Filter = OtherSortEnum;
using Ids = std::vector<int>;
using Swords = SortSwordController::Swords;

Swords swordsOf(const std::vector<void (*)(SwordBaseData&)>& inDifferences)
{
    Swords swords;
    for (const auto differ : inDifferences) {
        const auto sword = Make<SwordBaseData>();
        sword->SerialId = int(swords.size()) + 1;
        sword->Hp = sword->HpMax = 100;
        differ(*sword);
        swords.push_back(sword);
    }
    return swords;
}

Ids serialsOf(const Swords& inSwords)
{
    Ids ids;
    for (const auto& sword : inSwords)
        ids.push_back(sword->SerialId);
    return ids;
}

TEST(SwordSorting, EachOrderBreaksItsTies)
{
    Swords swords = swordsOf({
        [](auto& s) { s.Level = 5, s.MasterOrderNumber = 2, s.FalroLevel = 2, s.NewArrivalOrderNum = 3; },
        [](auto& s) { s.Level = 5, s.MasterOrderNumber = 1, s.Hp = s.HpMax = 0, s.NewArrivalOrderNum = 1; },
        [](auto& s) { s.Level = 5, s.MasterOrderNumber = 2, s.FalroExpForSorting = 0.5f, s.NewArrivalOrderNum = 4; },
        [](auto& s) { s.Level = 5, s.Exp = 1, s.MasterOrderNumber = 3, s.Hp = 90, s.NewArrivalOrderNum = 2; },
        [](auto& s) { s.Level = 1, s.MasterOrderNumber = 2, s.Hp = 100, s.HpMax = 200, s.NewArrivalOrderNum = 5; },
    });
    // NormalLevel goes by level, then Exp (sword 4), then the lower MasterOrderNumber (2), then
    // the higher serial (3 before 1). AlbumId puts the higher MasterOrderNumber first; 3, 1 and 5
    // share a 2 there, and the level puts 5 behind the others. InjuryAmount counts missing life:
    // sword 5 lacks 100 of 200, sword 4 lacks 10 of 100, and a sword with 0 of 0 is unhurt.
    const std::pair<DisplayOrderEnum, Ids> cases[] {
        {DisplayOrderEnum::NormalLevel, {4, 2, 3, 1, 5}},  {DisplayOrderEnum::FalroLevel, {1, 3, 2, 5, 4}},
        {DisplayOrderEnum::GetDate, {5, 4, 3, 2, 1}},      {DisplayOrderEnum::AlbumId, {4, 3, 1, 5, 2}},
        {DisplayOrderEnum::InjuryAmount, {5, 4, 2, 3, 1}}, {DisplayOrderEnum::NewArrival, {2, 4, 1, 3, 5}},
    };
    for (const auto& [order, expected] : cases) {
        EXPECT_EQ(serialsOf(Make<SortSwordController>(0, order)->Sort(swords)), expected) << int(order);
        EXPECT_EQ(serialsOf(swords), expected) << "the given list keeps the order";
    }
}

TEST(SwordSorting, FiltersOfOneGroupAreAlternativesAndAllGroupsMustHold)
{
    Swords swords = swordsOf({
        [](auto& s) { s.ArtifactSerialId1 = 9, s.ImageFlg = -1; },
        [](auto& s) { s.HorseSerialId = 7, s.Hp = 80, s.ImageFlg = 16; },
        [](auto& s) { s.EquipSerialIdFour = 8, s.Protect = 2, s.Hp = 50; },
        [](auto& s) { s.Protect = 2, s.MasterIsKiwame = true, s.Hp = 10; },
        [](auto& s) { s.EquipItemId = 2, s.Protect = 1, s.ImageFlg = 32; },
    });
    // Sword 5 has an EquipItemId, which counts neither as equipment nor as having none.
    // HasNoEquipment drops the horse and artifact pressed before it, or sword 2 would be there
    // too. At 50 of 100, sword 3 has neither a minor nor a serious injury. An ImageFlg of -1
    // matches neither unlock filter, although all its bits are set.
    const std::pair<std::vector<Filter>, Ids> cases[] {
        {{Filter::HasNoEquipment}, {4, 1}},
        {{Filter::HasEquipment, Filter::HasHorse}, {3, 2}},
        {{Filter::HasRessurection, Filter::HasArtifact}, {5, 1}},
        {{Filter::HasEquipment, Filter::Favorite}, {3}},
        {{Filter::MinorInjury, Filter::SeriousInjury}, {4, 2}},
        {{Filter::NormalSword, Filter::KiwameSword}, {4}}, // the later one replaces the other
        {{Filter::HasHorse, Filter::HasArtifact, Filter::HasNoEquipment}, {4, 1}},
        {{Filter::DutyUnlocked}, {2}},
        {{Filter::DutyUnlocked, Filter::YukataUnlocked}, {5}},
        {{Filter::Favorite, Filter::Favorite}, {5, 4, 3, 2, 1}},
    };
    for (const auto& [presses, expected] : cases) {
        const auto controller = Make<SortSwordController>(0, DisplayOrderEnum::GetDate);
        for (const Filter filter : presses)
            controller->SetOtherSortType(filter);
        EXPECT_EQ(controller->Sort(swords).size(), swords.size()) << "nothing is applied yet";
        EXPECT_EQ(serialsOf(controller->OnPressSortSwordsButton(swords)), expected) << int(presses.back());
    }
}

TEST(SwordSorting, TypesAreAnnouncedWhenAllTypesComeOrGo)
{
    const auto controller = Make<SortSwordController>(0, DisplayOrderEnum::GetDate);
    std::vector<std::set<int>> announced;
    Subscription heard = controller->OnRefreshSortObservable().SubscribeUnowned(
        [&](const SortPopupResetArguments& preview) { announced.push_back(preview.SwordTypeHashSet); });
    // The first 3 leaves all types and is announced; 4 joins and 3 goes silently; the second 4
    // empties the set, which means all again and is told as {0}. Then 1 is announced, 10 is
    // silent, and 0 returns to all.
    for (const int type : {3, 4, 3, 4, 1, 10, 0})
        controller->SetSwordType(type);
    EXPECT_EQ(announced, (std::vector<std::set<int>> {{3}, {0}, {1}, {0}}));
    // The subscription has no owner to end it, so it is ended while the list that its callback
    // fills still exists.
    heard.End();
}

TEST(GiftSorting, PressesBecomeTheRequestsLists)
{
    struct Case {
        Ids typePresses;
        std::vector<Filter> kindPresses;
        Ids itemTypes, swordTypes;
    };
    // A 2 pressed twice is taken back, which gives {0} for the swords and not {2}. Koban followed
    // by ReceiveBoxAll gives the whole list of items again.
    const Case cases[] {
        {{}, {}, {1, 3, 4, 5, 6, 99}, {}},
        {{1, 3}, {Filter::ReceiveBoxAll}, {0}, {1, 3}},
        {{0}, {Filter::ReceiveBoxAll}, {}, {}},
        {{2, 2}, {Filter::Koban, Filter::HasHorse}, {4, 99}, {0}},
        {{2, 0}, {Filter::Koban, Filter::ReceiveBoxAll}, {1, 3, 4, 5, 6, 99}, {}},
    };
    for (const Case& one : cases) {
        const auto controller = Make<SortPresentController>(DisplayOrderEnum::GetDate);
        for (const int type : one.typePresses)
            controller->SetSwordType(type);
        for (const Filter kind : one.kindPresses)
            controller->SetOtherSortType(kind);
        controller->OnPressSortPresentButton();
        // Both lists start with a 7 that no case expects, so an empty result shows that
        // GetSortParam2 replaced them.
        SortAndAscDesc request {.ItemType = {7}, .SwordType = {7}};
        controller->GetSortParam2(request);
        EXPECT_EQ(request.ItemType, one.itemTypes);
        EXPECT_EQ(request.SwordType, one.swordTypes);
    }
}

class EquipmentSorting : public testing::Test {
protected:
    void add(int inId, int inType, int inPriority = 0)
    {
        const auto equip = Make<EquipBaseData>();
        equip->EquipId = inId;
        // Both type fields get the same number, so one helper can make soldiers and horses.
        equip->MasterType = equip->MasterHorseType = inType;
        equip->Priority = inPriority;
        entries.push_back(Make<EquipGatheredData>(equip));
    }
    Ids confirm(const auto& inController)
    {
        Ids ids;
        for (const auto& entry : inController->OnPressSortEquipButton(entries))
            ids.push_back(entry->EquipId());
        return ids;
    }

    Stage stage;
    SortEquipmentController::Entries entries;
};

TEST_F(EquipmentSorting, SoldiersComeGoldFirstAndLimitedOnesLast)
{
    LoadRows<EquipMasterTable>({{{"EquipId", "30"}}, {{"EquipId", "2001"}}});
    add(2001, 14, 9), add(1, 1), add(3, 1), add(2, 1), add(30, 10, 5);
    const auto make = [](DisplayEquipOrderEnum order) {
        return Make<SortEquipmentController>(0, int(SortEquipRankType::Gold), true, order);
    };
    EXPECT_EQ(confirm(make(DisplayEquipOrderEnum::Normal)), (Ids {3, 30, 2, 1, 2001}));
    const auto controller = make(DisplayEquipOrderEnum::Priority);
    // A priority of 5 lifts 30 over 3, but 2001 stays last even with its 9.
    EXPECT_EQ(confirm(controller), (Ids {30, 3, 2, 1, 2001}));
    // No rank was left out so far, so this press takes silver away, and id 2 with it.
    controller->SetRankType(int(SortEquipRankType::Silver));
    EXPECT_EQ(confirm(controller), (Ids {30, 3, 1, 2001}));
    controller->SetEquipmentType(int(SortEquipmentType::EtcSolder));
    EXPECT_EQ(confirm(controller), (Ids {2001}));
    // Gold is taken away as well, and 2001 goes with it, so nothing is left.
    controller->SetRankType(int(SortEquipRankType::Gold));
    EXPECT_EQ(confirm(controller), Ids());
}

TEST_F(EquipmentSorting, HorsesComeByTheirIds)
{
    add(10007, 2), add(10003, 1), add(10005, 2);
    const auto controller = Make<SortHorseController>(EquipmentData::HorseType::All);
    EXPECT_EQ(confirm(controller), (Ids {10003, 10005, 10007}));
    // Unlike a press on a rank, this narrows the list to one kind: the two entries of type 2.
    controller->SetHorseType(EquipmentData::HorseType::WhiteHorse);
    EXPECT_EQ(confirm(controller), (Ids {10005, 10007}));
}

}
}
