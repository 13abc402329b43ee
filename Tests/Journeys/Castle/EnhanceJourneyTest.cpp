/*
 * Strengthens swords and artifacts by using up others, and checks that the preview, the result,
 * the client's store and the server agree. Swords are refined or united on one screen, and
 * artifacts are made and united on another, with the same steps: choose a base, choose materials,
 * execute, confirm and watch the effect. Rows are addressed by what they show, not by their
 * position. The longest test returns to the party screen after each gain or loss to compare the
 * stocks.
 */
#include "Engine/Scenes/Scenes.h"
#include "Engine/UI/Controls/ScrollView.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/MorvekEvents.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Scenes/Enhance/EnhanceScrollView.h"
#include "Scripts/System/Arguments/EnhanceSceneArguments.h"
#include "Scripts/System/History/MorvekHistoryManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Server/Rules/Army.h"
#include "Server/Rules/Swords.h"
#include "Tests/Journeys/Party/PartyJourney.h"
#include "Tests/Journeys/PlayerJourney.h"
#include "Tests/Support/ImpatientPlayer.h"

namespace Morvek {

namespace {

// Added to a test's changes to bring the guide back for a player who would otherwise have seen it.
constexpr const char* UNGUIDED = R"(set Guides {"has_seen_all": false})";

class EnhanceJourney : public PartyJourney {
protected:
    void tapWhatLeadsOn() override { ImpatientPlayer::TapWhatLeadsOn(stage); }

    // A part of the uppermost row that shows it.
    void tapFirst(const std::string& inList, const std::string& inPart)
    {
        visitFirst(inList, inPart, [&](const std::string& path) { stage.Tap(path); });
        settle();
    }
    // Finds the first active row that shows the part and lends it the name FirstRow while inVisit
    // runs, so that a path leads to this row among others with equal names. The path is good only
    // inside the visit. The old name is put back afterwards, so the visit must leave the row in
    // existence.
    void visitFirst(const std::string& inList, const std::string& inPart,
                    const std::function<void(const std::string&)>& inVisit)
    {
        for (GameObject* row : stage.Find(inList + "/Rows").Children()) {
            GameObject* const part = row->FindDeep(inPart);
            // Rows that are switched off or don't show the part at present are passed over. This
            // is how a repeated call moves on to another row once the first has changed its
            // button.
            if (!row->IsActiveSelf() || !part || !part->IsActiveSelf())
                continue;
            const std::string name = row->Name();
            row->SetName("FirstRow");
            inVisit("FirstRow/" + inPart);
            return row->SetName(name);
        }
        FAIL() << "no row of " << inList << " shows " << inPart;
    }

    // Confirms and then follows the effect by the clock: a picture after 0.7 seconds, the voice
    // after 1.7 and the success after 2.1. The times are tied to the animation's length, so a
    // change of its speed needs new ones here. At the end the effect must have gone.
    void watchEffect(const char* inButton, const char* inEffect, bool inHasVoice = false)
    {
        stage.Tap(inButton);
        waitToSee(inEffect);
        stage.Pass(0.7);
        see("Gathering");
        stage.Pass(1);
        EXPECT_EQ(MorvekSoundManager::IsPlayingVoice(), inHasVoice);
        stage.Pass(0.4);
        see("Success");
        settle();
        EXPECT_FALSE(stage.CanSee(inEffect));
    }
};

// TEST_P needs a fixture with a parameter, so the tests that run once for each language have their
// own class, while the others stay with EnhanceJourney.
class EnhanceInEachLanguage : public EnhanceJourney, public testing::WithParamInterface<const char*> { };
INSTANTIATE_TEST_SUITE_P(All, EnhanceInEachLanguage, testing::Values("ja", "en", "zhtw"));

TEST_P(EnhanceInEachLanguage, CompositionAndUnionComeAsPreviewed)
{
    begin("veteran", {.at = MorvekScene::Enhance, .language = GetParam()});
    look("Swords");
    std::string listed;
    // The value is read while the row has its borrowed name, and before the list gives way to the
    // chosen sword.
    visitFirst("TopScrollView", "Attack", [&](const std::string& path) { listed = stage.Read(path + "/StatsText"); });
    tapFirst("TopScrollView", "SelectButton");
    const std::string before = stage.Read("AttackView/CurText");
    EXPECT_EQ(before, listed);
    tap("CompositionContent/SelectAllButton");
    look("Composition");
    // With materials chosen, the same text shows the value to come. It is kept to be compared with
    // the real one after the refining.
    const std::string promised = stage.Read("AttackView/CurText");
    EXPECT_NE(promised, before);
    // Both numbers are taken before the materials are used up, since the store and the counter
    // change with the refining.
    const size_t swords = store().SwordList.size();
    const int chosen = std::stoi(stage.Read("CompositionContent/SelectCountText"));
    tap("CompositionContent/ExecuteButton");
    watchEffect("OkButton", "Orbit", true);
    EXPECT_EQ(stage.Read("AttackView/CurText"), promised);
    EXPECT_EQ(store().SwordList.size(), swords - size_t(chosen));

    int base = 0;
    onServer([&](LocalServer::Player& player) {
        // Ten of a kind: the last one's number remains in base, and the nine before it can serve
        // as materials.
        for (int count = 0; count < 10; ++count)
            base = LocalServer::AddSword(player, 113).serial_id;
    });
    goTo(MorvekScene::Home);
    goTo(MorvekScene::Enhance, Make<EnhanceSceneArguments>(EnhanceType::Union, base));
    settle();
    tap("UnionContent/SelectAllButton");
    look("Union");
    // The level shown at this point is already the one promised for the chosen materials, so after
    // the union it has to be the same and not higher.
    const std::string level = stage.Read("Gauge/LevelText");
    tap("UnionContent/ExecuteButton");
    watchEffect("OkButton", "Orbit");
    look("Rewards");
    tap("CloseButton");
    look("United");
    EXPECT_EQ(stage.Read("Gauge/LevelText"), level);
    EXPECT_EQ(std::to_string(store().GetSwordBySerialId(base)->FalroLevel), level);
    expectSameAsServer();
}

// Scrolls away from the top before each change of tab, for a list that went back to its start
// could not be told from one that had stayed there.
TEST_F(EnhanceJourney, AnotherTabKeepsTheListsPlace)
{
    begin("veteran", {.at = MorvekScene::Enhance});
    settle();
    const Ref<EnhanceScrollView> list = Scenes::FindComponents<EnhanceScrollView>().front();
    const auto scrolled = [&] {
        return list->GetGameObject().GetComponentInChildren<ScrollView>()->Content().AnchoredPosition().y;
    };
    // The second round visits tabs that have been open before, where an old position might be
    // brought back.
    for (int sitting = 0; sitting < 2; ++sitting) {
        for (const char* const tab : {"UnionTab", "CompositionTab"}) {
            list->GoToSlot(2);
            const float place = scrolled();
            this->tap(tab);
            EXPECT_EQ(scrolled(), place) << tab;
        }
    }
}

TEST_F(EnhanceJourney, AfterARefiningTheMaterialsKeepTheirPlace)
{
    begin("veteran", {.at = MorvekScene::Enhance});
    settle();
    tapFirst("TopScrollView", "SelectButton");
    ScrollView& list = *stage.Find("CompositionContent").GetComponentInChildren<ScrollView>();
    const float top = list.Content().AnchoredPosition().y;
    // Halfway down, so that a jump to the top would be noticed when the list is filled again.
    list.SetVerticalPosition(0.5f);
    settle();
    const float place = list.Content().AnchoredPosition().y;
    tap("CompositionContent/SelectButton");
    tap("CompositionContent/ExecuteButton");
    watchEffect("OkButton", "Orbit", true);
    EXPECT_NEAR(list.Content().AnchoredPosition().y, place, 1);

    tap("BackButton");
    stage.Tap("TopScrollView/SelectButton"); // the same warrior
    settle();
    EXPECT_NEAR(list.Content().AnchoredPosition().y, place, 1);
    // Guards the two comparisons above: if the list were too short to scroll, place would equal
    // top and they would prove nothing.
    EXPECT_GT(std::abs(place - top), 100);
}

TEST_F(EnhanceJourney, TheOnlySpareSwordIsOfferedToAllButItself)
{
    begin("veteran");
    int spare = 0, twin = 0;
    onServer([&](LocalServer::Player& player) {
        spare = LocalServer::AddSword(player, 113).serial_id;
        twin = LocalServer::AddSword(player, 113).serial_id;
        // Everything is locked except the spare sword. Its twin can therefore be strengthened with
        // it, while the spare has no material left, as it can't be used on itself. The list must
        // hold the one and lack the other.
        for (auto& [serialId, sword] : player.Get<LocalServer::Army>().swords)
            sword.protect = serialId != spare;
    });
    goTo(MorvekScene::Enhance);
    settle();
    const auto lists = Scenes::FindComponents<EnhanceScrollView>();
    ASSERT_EQ(lists.size(), 1);
    EXPECT_TRUE(lists.front()->GetSwordBySerialId(twin));
    EXPECT_FALSE(lists.front()->GetSwordBySerialId(spare));
}

TEST_P(EnhanceInEachLanguage, AnEmptyListSaysWhatMayBeAMaterial)
{
    begin("newcomer", {.changes = "sword 53 53 level=5\nset Guides {\"has_seen_all\": true}", .language = GetParam()});
    int base = 0;
    onServer([&](LocalServer::Player& player) {
        for (auto& [serialId, sword] : player.Get<LocalServer::Army>().swords) {
            // With every sword locked there is nothing to use up. The loop leaves the last sword's
            // number in base, and any of them would do.
            sword.protect = 1;
            base = serialId;
        }
    });
    goTo(MorvekScene::Enhance, Make<EnhanceSceneArguments>(EnhanceType::Union, base));
    settle();
    EXPECT_TRUE(stage.CanSee("UnionContent/WarningMessage"));
    look("NoMaterials");
    // By way of home, so that the screen is opened afresh and without a chosen base. This time the
    // list of bases is the one that has to explain why it is empty.
    goTo(MorvekScene::Home);
    goTo(MorvekScene::Enhance);
    settle();
    EXPECT_TRUE(stage.CanSee("TopScrollView/WarningMessage"));
    look("NobodyIsReady");
}

TEST_F(EnhanceJourney, ALockedMaterialLeavesTheChoiceAndOneStepLeadsBack)
{
    begin("veteran", {.at = MorvekScene::Enhance, .changes = UNGUIDED});
    waitFor("FoxPopupEnhance");
    look("Guide");
    readFox();
    // The guide's end is recorded by a request, and the test goes on only when the server has it.
    ASSERT_TRUE(stage.Until([this] { return server().CountOf("/guide/record") == 1; }));
    settle();

    tapFirst("TopScrollView", "SelectButton");
    tapFirst("CompositionContent", "SelectButton");
    EXPECT_EQ(std::stoi(stage.Read("CompositionContent/SelectCountText")), 1);
    // Locking a sword that is already chosen must take it out of the choice, so the count falls
    // from 1 to 0.
    tapFirst("CompositionContent", "LockGO");
    EXPECT_EQ(std::stoi(stage.Read("CompositionContent/SelectCountText")), 0);

    // A refresh in the middle of a choice must not add another step to the history. A single tap
    // on the back button has to reach the list and leave no action behind.
    MorvekEvents::NotifyItemReceived(ItemTypeFlag::Sword);
    settle();
    tap("BackButton");
    EXPECT_TRUE(stage.CanSee("TopScrollView"));
    EXPECT_FALSE(MorvekHistoryManager::HasAction());
}

TEST_P(EnhanceInEachLanguage, AnArtifactGoesFromPiecesToUnion)
{
    begin("veteran", {.at = MorvekScene::Artifact, .language = GetParam()});
    look("Kinds");
    tapFirst("CreateContent", "SelectButton");
    look("Chosen");
    watchEffect("CreateButton", "Pieces");
    EXPECT_EQ(UserItemDataManager::GetItemNum(6011), 50);

    tap("UnionTab");
    look("Bases");
    tapFirst("BaseScrollView", "SelectButton");
    tapFirst("MaterialPanel/ScrollView", "SelectButton");
    // The row chosen before no longer offers its button, so the same call finds a second artifact.
    tapFirst("MaterialPanel/ScrollView", "SelectButton");
    look("Materials");
    // The base is at level 1 and each of the two materials adds one, which makes 3. After the
    // union the gauge must still say 3.
    EXPECT_EQ(stage.Read("Gauge/LevelText"), "3");
    tap("ExecuteButton");
    look("Question");
    watchEffect("OkButton", "Orbit");
    look("Result");
    tap("CloseButton");
    EXPECT_EQ(stage.Read("Gauge/LevelText"), "3");
    // Both materials are used up and none is left for another union.
    EXPECT_TRUE(stage.CanSee("MaterialPanel/WarningMessage"));

    tap("ListTab");
    tapFirst("ListContent", "SelectButton");
    tap("InputField");
    stage.Type("No. 12345");
    tap("DecideButton");
    look("List");
    EXPECT_EQ(stage.Read("ListContent/CommentText"), "No. 12345"); // without a separator
    expectSameAsServer();
}

TEST_F(EnhanceJourney, WhateverComesAndGoes_ThePartyScreenListsWhatTheCastleHas)
{
    // Compares the stocks by number as well as by content, so that something the client failed to
    // add or to remove is noticed at the step that caused it. The name tells which step that was.
    const auto lookAtParties = [this](const char* name) {
        goTo(MorvekScene::Party);
        look(name);
        expectSameAsServer();
        onServer([name](LocalServer::Player& player) {
            const auto& army = player.Get<LocalServer::Army>();
            EXPECT_EQ(store().SwordList.size(), army.swords.Count()) << name;
            EXPECT_EQ(store().EquipList.size(), army.equipment.Count()) << name;
            EXPECT_EQ(store().ArtifactList().size(), army.artifacts.Count()) << name;
        });
    };
    const auto meld = [this](const char* button) {
        tap(button);
        stage.Tap("OkButton");
        waitToSee("Orbit");
        settle();
    };
    begin("veteran", {.at = MorvekScene::Party, .changes = "artifact 1002"});
    goTo(MorvekScene::Enhance);
    settle();
    tapFirst("TopScrollView", "SelectButton");
    tap("CompositionContent/SelectAllButton");
    meld("CompositionContent/ExecuteButton");
    lookAtParties("Refined");

    constexpr int TOMOSHIBI = 1; // there are several
    // The result is used without a check, so the veteran has to own at least one such sword even
    // after the refining above.
    const auto base = std::ranges::find(store().SwordList, TOMOSHIBI, [](auto& sword) { return sword->SwordId; });
    goTo(MorvekScene::Enhance, Make<EnhanceSceneArguments>(EnhanceType::Union, (*base)->SerialId));
    settle();
    tap("UnionContent/SelectAllButton");
    meld("UnionContent/ExecuteButton");
    lookAtParties("United");

    goTo(MorvekScene::Artifact);
    tap("UnionTab");
    // The one that the leader wears.
    visitFirst("BaseScrollView", "SwordIcon", [this](const std::string&) { tap("FirstRow/SelectButton"); });
    for (int count = 0; count < 2; ++count)
        tapFirst("MaterialPanel/ScrollView", "SelectButton");
    meld("ExecuteButton");
    lookAtParties("RelicsUnited");
    // A stronger artifact raises the wearer's full life, and his present life has to rise with it,
    // or he would count as hurt.
    EXPECT_EQ(member(1, 1)->Hp, member(1, 1)->HpMax) << "a stronger relic wounds nobody";

    goTo(MorvekScene::Forge);
    press("DismantleTab");
    press("Swords/SelectButton");
    press("DismantleButton");
    press("SwordSelectDetailPopup/OkButton");
    waitFor("Swords/SelectButton");
    settle();
    lookAtParties("Dismantled");

    goTo(MorvekScene::Home);
    passTime(std::chrono::minutes(26)); // the fourth party comes home from its expedition
    waitToSee("ConquestResultPopup/TapMarkGO", 60);
    // The result is tapped away and the screen is awaited as well, since the party screen can't be
    // opened from behind it.
    tapUntil([this] { return !stage.CanSee("ConquestResultPopup/Backdrop") && isOpen(); });
    lookAtParties("BackFromTheExpedition");

    goTo(MorvekScene::Home);
    press("MorvekHeader/MenuButton");
    press("ReceiveBoxEntry");
    press("WaitingPage/ReceiveAllButton");
    press("ReceivedItemPopup/ReturnButton");
    lookAtParties("WithGifts");
}

TEST_F(EnhanceJourney, AUnionMayBeLeftWhileItMelds)
{
    begin("recruit", {.at = MorvekScene::Artifact, .changes = "artifact 1004 1004 level=3", .language = "en"});
    settle();
    tap("UnionTab");
    tapFirst("BaseScrollView", "SelectButton");
    look("Gains"); // the next level raises all values
    tapFirst("MaterialPanel/ScrollView", "SelectButton");
    tap("ExecuteButton");
    // There is no settling after this tap: the screen is left while the effect is still running,
    // which is what the test is about.
    stage.Tap("OkButton");
    waitToSee("Orbit");
    leave();
}

TEST_F(EnhanceJourney, TheFoxLeadsToTheFirstArtifactWhichIsGrantedOnce)
{
    begin("veteran", {.at = MorvekScene::Artifact, .changes = UNGUIDED});
    readFox();
    // The guide leaves only one spot open to touch, so the test follows it there instead of
    // tapping a button by name.
    pressHole();
    stage.Pass(0.5);
    see("Guide");
    pressHole();
    readFox();
    settle();
    // Exactly one request, as the first artifact is a gift that must not be granted again.
    EXPECT_EQ(server().CountOf("/tutorial/updateparallelpast"), 1);
    EXPECT_EQ(std::stoi(stage.Read("CreateContent/PossessionText")), 8);

    tap("UnionTab");
    tapFirst("BaseScrollView", "SelectButton");
    tapFirst("MaterialPanel/ScrollView", "SelectButton");
    EXPECT_EQ(stage.Read("Gauge/LevelText"), "2");
    // Locking the chosen material withdraws it, and the preview falls from level 2 to the base's
    // own level 1.
    tapFirst("MaterialPanel/ScrollView", "Lock");
    EXPECT_EQ(stage.Read("Gauge/LevelText"), "1"); // it is no longer chosen
    expectSameAsServer();
}

TEST_F(EnhanceJourney, AFullTreasuryAndADeclinedUnlockSendNothing)
{
    // The limit is lowered to what the veteran already owns, so that the next artifact finds no
    // room and the refusal comes before any request.
    begin("veteran", {.at = MorvekScene::Artifact, .changes = R"(set Profile {"max_artifact": 7})", .language = "en"});
    settle();
    tapFirst("CreateContent", "SelectButton");
    tap("CreateButton");
    expectDialog("no room");
    EXPECT_EQ(server().CountOf("/artifact/create"), 0);

    tap("ListTab");
    tap("TransferPage");
    expectDialog("transferred");
    // The same row is pressed three times. The first two presses each send a request, while the
    // third asks a question first, and No leaves the count at 2.
    for (int press = 0; press < 3; ++press)
        tapFirst("ListContent", "Lock");
    expectDialog("favourite", "NoButton");
    EXPECT_EQ(server().CountOf("/artifact/protect"), 2);
}

}

}
