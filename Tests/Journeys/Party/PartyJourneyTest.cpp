/*
 * Plays the party screen: swords are carried, chosen and removed, parties swapped and disbanded,
 * presets saved and applied, and the tutorials gone through. A journey enters as a prepared
 * player, works the screen by finger, and reads the result from the client's store, from the
 * screen or from the server's count of requests. Sword objects are often held before a step and
 * compared after it, so the order of reading and tapping matters. One test asks the refusal rules
 * directly instead of dragging.
 */
#include "Tests/Journeys/Party/PartyJourney.h"
#include "Engine/Graphics/Input.h"
#include "Engine/Scenes/Scenes.h"
#include "Engine/UI/Pointer/EventSystem.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Common/Party/PartyRefusals.h"
#include "Scripts/Common/Party/PartyWarningPopup.h"
#include "Scripts/Common/Party/Selection/SwordChoice.h"
#include "Scripts/Common/SwordCells/ScrollviewSpeechBubble.h"
#include "Scripts/Common/SwordCells/StatusEnum.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/MorvekEvents.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Records/Rows/GuideNo.h"
#include "Scripts/Scenes/Party/PartySceneArguments.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Server/Rules/Equipment.h"
#include "Server/Rules/Guides.h"
#include "Server/Rules/Profile.h"

namespace Morvek {

namespace {

using Status = SwordData::SwordStatusEnum;

TEST_F(PartyJourney, SwordsAreChosenCarriedAndRemoved)
{
    stage.SetFrameSeconds(0.25);
    enter("veteran");
    look("FirstParty");
    EXPECT_FALSE(stage.CanSee("Member1/RemoveButton"));
    // Held as objects, so the checks below tell that the two have changed places, and not merely
    // that two names have.
    const auto leader = member(1, 1), third = member(1, 3);
    carry("Member3/DragSlot_2", "Member1/DragSlot_0");
    EXPECT_EQ(member(1, 1), third);
    EXPECT_EQ(member(1, 3), leader);

    tap("Member6/RemoveButton");
    EXPECT_FALSE(member(1, 6));
    // Slot 6 is empty by now, so carrying the leader there would leave the first slot empty. That
    // is refused, and the leader stays.
    carry("Member1/DragSlot_0", "Member6/DragSlot_5");
    expectDialog("can’t be left empty");

    tap("Member6/ChangeButton");
    look("Swords");
    EXPECT_TRUE(stage.CanSee("SelectSwordItem/SelectButton"));
    tap("BackButton");
    tap("PartyTab3");
    tap("Member2/ChangeButton");
    // Read before the choice, since this sword goes to where the chosen one came from.
    const auto replaced = member(3, 2);
    tap("SelectSwordItem/SelectButton"); // the highest level: the first party's third
    EXPECT_EQ(member(3, 2), leader);
    EXPECT_EQ(member(1, 3), replaced);
    look("ThirdParty");

    // The button goes round the views: values first, then the chart, in which the equipment
    // buttons are hidden.
    tap("ViewpagerParty/StatusButton");
    look("Values");
    tap("ViewpagerParty/StatusButton");
    look("Chart");
    EXPECT_FALSE(stage.CanSee("Member1/EquipmentButton"));
    expectSameAsServer();
}

TEST_F(PartyJourney, ASwipeTurnsThePageAndATapGoesThroughTheDragSlot)
{
    enter("veteran");
    carry("Member1/DragSlot_0", "Member1/DragSlot_0"); // lifted once, and put back
    // The same 500 pixels, slowly and then quickly: each swipe turns just one page, to the second
    // party and then the third.
    for (const auto& [seconds, party] : {std::pair(0.6, 2), std::pair(0.1, 3)}) {
        stage.Drag("Member3/DragSlot_2", {-500, 0}, seconds);
        settle();
        EXPECT_EQ(stage.Read("Member1/SwordNameText"), member(party, 1)->Name);
        stage.Tap("Member3/DragSlot_2");
        stage.Pass(0.5);
        // Whatever the tap opened is closed again, so that the next swipe reaches the page.
        stage.Await(PopupManager::Instance()->CloseAll({}));
    }
    tap("PartyTab2");
    // Neither the carrying back nor the swipes may have changed a party.
    EXPECT_EQ(server().CountOf("/party/setsword"), 0);

    stage.Press("Member2/LockGO");
    // The face has no name to tap, so the place is reckoned from the lock: 100 pixels to its
    // right.
    const Vec2 face = EventSystem::LastPosition() + Vec2(100, 0);
    stage.Release();
    settle();
    for (const auto kind : {InputEvent::Kind::Down, InputEvent::Kind::Up}) {
        Input::Post({.kind = kind, .position = face});
        stage.Frame();
    }
    look("Bubble");
    // The tap must bring up one bubble and no second one.
    EXPECT_EQ(Scenes::FindComponents<ScrollviewSpeechBubble>().size(), 1u);
}

TEST_F(PartyJourney, PartiesAreSwappedStrippedAndDisbanded)
{
    // Places count from 0, so 3 opens the fourth party, which is on an expedition.
    enter("veteran", {.arguments = Make<PartySceneArguments>(PartyPlace(3))});
    look("OnExpedition");
    EXPECT_FALSE(stage.CanSee("Member1/ChangeButton"));
    // A party that is away can't be swapped, and the dialog says why.
    carry("PartyTab4", "PartyTab3");
    expectDialog("expedition");

    const auto leader = member(2, 1);
    carry("PartyTab2", "PartyTab3");
    EXPECT_EQ(member(3, 1), leader);
    // The page has turned from the fourth party to the third, where the swapped party now is.
    EXPECT_EQ(stage.Read("Member1/SwordNameText"), leader->Name);

    tap("EquipRemoveView");
    // The order matters: ticking the third party after "every sword" narrows the choice to that
    // party.
    for (const char* box : {"SelectEquipToggle", "SelectAllPartyToggle", "EquipRemovePopup/Party3"})
        tap(box);
    look("Unequip");
    tap("SelectConfirmButton");
    // The third party's leader is bare while the first party's leader keeps his soldiers.
    EXPECT_TRUE(leader->CheckEquipAllEmpty());
    EXPECT_NE(member(1, 1)->EquipSerialIdOne, -1) << "ticking a party has unticked “every sword”";

    tap("PartyDisbandView");
    expectDialog("Disband party", "YesButton");
    EXPECT_FALSE(member(3, 1));
    // A disbanded party offers its first slot alone, since it needs a leader before others can
    // join.
    EXPECT_TRUE(stage.CanSee("Member1/ChangeButton"));
    EXPECT_FALSE(stage.CanSee("Member2/ChangeButton"));
    look("Disbanded");
    // The swap would put the empty party first, and the first party may not be without a leader.
    carry("PartyTab3", "PartyTab1");
    expectDialog("without a leader");
    expectSameAsServer();
}

TEST_F(PartyJourney, APresetIsSavedNamedAndApplied)
{
    // Opens the second preset and confirms under its name, so the name shown in the question is
    // checked each time. Call it with the preset window closed.
    const auto apply = [this](const char* name) {
        tap("PresetView");
        tap("PresetPopup/Tab2");
        tap("ReflectButton");
        expectDialog(Format("Apply “{}”", name), "YesButton");
    };
    enter("veteran");
    // Nothing has been recorded here yet, so the preset has no leader and can't be applied.
    apply("Preset 2");
    waitFor("DismissButton");
    EXPECT_TRUE(stage.Read("PresetImpossiblePopup/WarningText").starts_with("This preset has no leader"));
    look("NoLeader");
    tap("DismissButton");

    tap("NameEditButton");
    tap("InputFieldPopup/InputField");
    stage.Type("Spring 2027");
    tap("InputFieldPopup/DecideButton");
    EXPECT_EQ(stage.Read("PresetNameText"), "Spring 2027");
    tap("RecordButton");
    // The back key must not dismiss the question, which is still there to be answered.
    pressBackKey();
    expectDialog("“Spring 2027”", "YesButton");
    look("Saved");
    // With no question open the same key closes the preset window.
    pressBackKey();
    settle();
    EXPECT_FALSE(stage.CanSee("PresetPopup"));

    const auto last = member(1, 6), rider = member(1, 2);
    tap("Member6/RemoveButton");
    // The horse goes on the server after the preset was recorded with it, so the preset names a
    // piece that no longer exists.
    onServer([&](LocalServer::Player& player) { LocalServer::RemovePiece(player, rider->HorseSerialId); });
    apply("Spring 2027");
    look("HorseIsGone");
    // Going on all the same applies what is left: the sixth sword returns, and the rider stays
    // without a horse.
    tap("PresetImpossiblePopup/YesButton");
    EXPECT_EQ(member(1, 6), last);
    EXPECT_EQ(rider->HorseSerialId, -1);

    tap("PresetPopup/BackButton");
    tap("PartyTab4"); // it is on an expedition
    // A party that is away can't take a preset, so the popup can just be dismissed.
    apply("Spring 2027");
    look("Away");
    tap("DismissButton");
}

TEST_F(PartyJourney, AfterARestartAllIsAsItWasLeft)
{
    enter("veteran");
    // The number is kept instead of the object, because it still names the sword when the store
    // has been filled anew.
    const int newLeader = member(1, 3)->SerialId;
    carry("Member3/DragSlot_2", "Member1/DragSlot_0");
    tap("PresetView");
    tap("RecordButton");
    expectDialog("Preset 1", "YesButton");
    tap("PresetPopup/BackButton");
    // Removed after recording, so the preset still has a sixth sword to bring back at the end.
    tap("Member6/RemoveButton");

    restart();
    goTo(MorvekScene::Party);
    settle();
    EXPECT_EQ(member(1, 1)->SerialId, newLeader);
    EXPECT_FALSE(member(1, 6));
    tap("PresetView");
    tap("ReflectButton");
    expectDialog("Apply", "YesButton");
    EXPECT_TRUE(member(1, 6));
}

TEST_F(PartyJourney, ATiredPartyIsFedFromItsPage)
{
    enter("veteran", {.changes = "change 54 fatigue=20"});
    tap("SupplyView");
    tap("SupplyPopup/PartyTab");
    tap("FatiguePartyButton");
    waitFor("SupplyPopup/CloseButton");
    tap("SupplyPopup/CloseButton");
    // The value rises when the sword is fed, so more than the 20 it began with means that it has
    // rested.
    EXPECT_GT(store().GetSwordBySerialId(54)->Fatigue, 20);
    expectSameAsServer();
}

TEST_F(PartyJourney, WhoeverComesBackFromTheShopSeesTheFirstParty)
{
    enter("veteran");
    // Leaves from the second party, so that coming back to the first can't pass by chance.
    tap("PartyTab2");
    tap("SupplyView");
    stage.Tap("ShopButtonObject/Button");
    ASSERT_TRUE(stage.Until([] { return isAt(MorvekScene::Shop) && isOpen(); }));
    pressBackKey();
    ASSERT_TRUE(stage.Until([this] { return isAt(MorvekScene::Party) && stage.CanSee("Member1") && isOpen(); }));
    EXPECT_EQ(stage.Read("Member1/SwordNameText"), member(1, 1)->Name);
}

TEST_F(PartyJourney, AnotherSecretaryIsAppointed)
{
    enter("veteran");
    tap("OpenSecretaryButton");
    // Appointing the present secretary changes nothing and must not send a request.
    tap("SelectSwordItem/SecretaryButton"); // the present one
    EXPECT_EQ(server().CountOf("/sword/secretary"), 0);
    // Turns the order round, so that the list now begins with a sword of level 1 and not with the
    // present secretary.
    tap("ScrollviewSelectSword/OrderButton");
    tap("SelectSwordItem/SecretaryButton");
    const auto secretary = store().GetSwordBySerialId(PlayerData::Current().secretary_serial_id);
    EXPECT_EQ(secretary->Level, 1);
    expectDialog(secretary->Name);
    look("Secretaries");
    tap("BackButton");
    EXPECT_EQ(stage.Read("SecretaryView/NameText"), secretary->Name);
}

TEST_F(PartyJourney, ANewPartyIsOpenAsSoonAsItIsReceived)
{
    // With the guides marked as seen, the fox doesn't cover the screen.
    enter("newcomer", {.changes = R"(set Guides {"has_seen_all": true})"});
    look("OneParty");
    EXPECT_TRUE(stage.CanSee("PartyTab2/GrayoutImage"));
    // Changed behind the client's back: it goes on showing one party until it asks again.
    onServer([](LocalServer::Player& player) { player.Get<LocalServer::Profile>().max_party = 2; });
    MorvekEvents::NotifyItemReceived(ItemTypeFlag::Furniture);
    MorvekEvents::NotifyItemReceived(ItemTypeFlag::AddParty);
    settle();
    // One list came on entering and one after the new party. The furniture must not have caused a
    // third.
    EXPECT_EQ(server().CountOf("/party/list"), 2);
    tap("PartyTab2");
    EXPECT_FALSE(stage.CanSee("Member1/EquipmentButton"));

    PopupManager::Instance()->Create(
        PopupInfoConstants::Scene::PARTY_WARNING,
        Make<PartyWarningPopupArguments>(std::vector<std::string> {"It is empty.", "It is late."}));
    waitFor("Reason2");
    EXPECT_FALSE(stage.CanSee("Reason3"));
    tap("PartyWarningPopup/CloseButton");
}

TEST_F(PartyJourney, TheRulesGuardTheLeaderOfTheFirstParty)
{
    namespace Terms = LocalizationKeys::COMMON::PARTY;
    enter("veteran");
    // An allowed move becomes an empty string, so several can be joined and compared with "" at
    // once.
    const auto key = [](std::optional<TermKey> refusal) { return std::string(refusal ? refusal->Key() : ""); };
    const auto drag = [&](int party, int from, int to) {
        // Slots become 0-based here. The carried sword must exist, since it is dereferenced, while
        // the target slot may be empty and is passed as a plain pointer.
        return key(PartyRefusals::OfDrag({from - 1, to - 1}, *member(party, from), member(party, to).Get()));
    };
    const auto swap = [&](int from, int to) { return key(PartyRefusals::OfSwap({from - 1, to - 1}, store())); };
    const auto offers = [&](int party, int slot, const Shared<SwordBaseData>& sword) {
        const auto present = member(party, slot);
        // An empty slot is told to the choice as -1.
        return SwordChoice {PartyNumber(party).Place(), slot - 1, present ? present->SerialId : -1}.Allows(*sword,
                                                                                                           store());
    };

    // The leader may change places with the third sword, but a sword isn't offered for the slot
    // that it already holds.
    EXPECT_TRUE(offers(1, 3, member(1, 1)));
    EXPECT_FALSE(offers(1, 3, member(1, 3)));
    EXPECT_FALSE(offers(3, 6, member(1, 1)) || offers(3, 6, member(2, 1)) || offers(3, 6, member(3, 1)));
    EXPECT_FALSE(offers(3, 6, member(4, 2)));
    // The first sword in the store with this id, which must be there, since the result is
    // dereferenced at once.
    const auto twin = *std::ranges::find(store().SwordList, 85, [](const auto& sword) { return sword->SwordId; });
    // Another sword of the same SwordId is refused beside the first one, and allowed where it
    // would replace it or join another party.
    EXPECT_FALSE(offers(1, 2, twin));
    EXPECT_TRUE(offers(1, 1, twin) && offers(2, 2, twin) && SwordChoice::AllowsAsSecretary(*twin));
    // The status is written straight into the client's store, and the rules read it from there at
    // the next question.
    twin->SwordStatus = Status::Temporary;
    EXPECT_FALSE(offers(2, 2, twin) || SwordChoice::AllowsAsSecretary(*twin));

    // Now the second sword of party 1 and the leader of party 2 are on leave.
    member(1, 2)->SwordStatus = member(2, 1)->SwordStatus = Status::Leave;
    const std::string inTraining = Terms::POPUP_DRAG_SWORD_MOVE_LEAVE_TEXT.Key();
    // All four would end with one of them leading the first party, whichever side the move starts
    // from.
    for (const std::string& refusal : {drag(1, 2, 1), drag(1, 1, 2), swap(1, 2), swap(2, 1)})
        EXPECT_EQ(refusal, inTraining);
    // Elsewhere they may move, even at the head of another party. The joined text is empty just
    // when all three are allowed.
    EXPECT_EQ(drag(1, 2, 3) + drag(2, 1, 2) + swap(2, 3), "");
    // Choosing the leader for slot 2 would send the sword on leave to the lead, so it isn't
    // offered, unlike the exchange with slot 3 above.
    EXPECT_FALSE(offers(1, 2, member(1, 1)));

    // From here on slots 1 and 6 of the first party are fixed, and each has a refusal of its own.
    // The second party stays free.
    PlayerData::Current().IsLastBossBattle = true;
    EXPECT_EQ(drag(1, 6, 1), Terms::POPUP_DRAG_SWORD_MOVE_LEADER_FIRST_PARTY_TEXT.Key());
    EXPECT_EQ(drag(1, 3, 6), Terms::POPUP_DRAG_SWORD_MOVE_SIXTH_SLOT_FIRST_PARTY_TEXT.Key());
    EXPECT_EQ(swap(3, 1), Terms::POPUP_DRAG_SWORD_MOVE_LEADER_FIRST_PARTY_TEXT.Key());
    EXPECT_EQ(drag(2, 6, 1), "");
}

// ---- The fox.

constexpr const char* AFTER_THE_SORTIE = "sword 1 party=1\nequipment 7\n";

TEST_F(PartyJourney, TheTutorialPutsTheNewSwordIntoTheParty)
{
    // Starts in the middle of the tutorial, at step 5 with the new sword in hand, so two presses
    // are enough to place it.
    begin("recruit", {.at = MorvekScene::Party, .changes = "sword 1\nset Profile {\"tutorial\": 5}"});
    pressHole();
    pressHole();
    waitFor("MessageFox/NextArrow");
    EXPECT_EQ(member(1, 2)->SwordId, 1);
    EXPECT_EQ(PlayerData::Current().tutorial, 6);
    // The sword has joined and the tutorial has moved on, without the request that an ordinary
    // change would send.
    EXPECT_EQ(server().CountOf("/party/setsword"), 0);
}

class PartyTutorialJourney : public PartyJourney, public testing::WithParamInterface<int> { };

// The parameter is the tutorial's step at the start, and both must end alike. From 11 it takes
// four presses to give soldiers and three more for the item, from 12 four presses in all. The
// saved chart would hide the equipment buttons, so the tutorial has to cope with that view.
TEST_P(PartyTutorialJourney, ArmsTheNewcomerFromWhereItWasLeft)
{
    // Another castle's player has left this screen with the chart.
    SaveUtill::SetInt(PlayerPrefsKeyData::PARTY_VIEWPAGER_STATUS, int(StatusEnum::FullRadarChart));
    // The inner parentheses make a std::string first, because two plain character pointers can't
    // be added.
    begin("recruit",
          {.at = MorvekScene::Party,
           .changes = AFTER_THE_SORTIE + ("set Profile {\"tutorial\": " + std::to_string(GetParam()) + "}")});
    readFox();
    pressHole();
    if (GetParam() == 11) {
        pressHole();
        pressHole();
        pressHole();
        readFox();
        EXPECT_NE(member(1, 2)->EquipSerialIdOne, -1);
    }
    for (int presses = 0; presses < 3; ++presses)
        pressHole();
    waitFor("MessageFox/NextArrow");
    EXPECT_EQ(member(1, 2)->EquipItemId, 1);
    EXPECT_EQ(PlayerData::Current().tutorial, 13);
    readFox();
    // Nothing is tapped after the fox has gone: the way home has to follow by itself.
    EXPECT_TRUE(stage.Until([] { return isAt(MorvekScene::Home); }));
}

INSTANTIATE_TEST_SUITE_P(Steps, PartyTutorialJourney, testing::Values(11, 12));

TEST_F(PartyJourney, TheFoxExplainsTheScreenOnce)
{
    begin("newcomer", {.at = MorvekScene::Party});
    readFox();
    // The request is waited for, so that the server is asked after it has recorded the guide.
    ASSERT_TRUE(stage.Until([&] { return server().CountOf("/guide/record") == 1 && isOpen(); }));
    onServer([](LocalServer::Player& player) { EXPECT_TRUE(LocalServer::HasSeenGuide(player, GuideNo::PARTY)); });
}

}

}
