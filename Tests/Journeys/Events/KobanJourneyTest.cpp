/*
 * Plays an event of numbered floors: the tab with its floor picker and voice settings, the way
 * over transfer and treasure squares to the leader, and the question that leads to the next floor,
 * the same floor or home. The tests compare what the client shows with the floor that the local
 * server holds, and count requests to tell a step done once from one repeated. Several cut the way
 * short with a restart and take up or decline the offer that follows. For replies that the
 * server's rules would not give, two additions alter them by a record kept with the player.
 */
#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Events/Koban/BattleKoban.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Records/Sorties/SallyEventForwardApi.h"
#include "Scripts/Scenes/QuestMap/QuestMapScene.h"
#include "Scripts/Scenes/QuestTop/QuestTopArguments.h"
#include "Scripts/System/Errors/ErrorPopup.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Server/Core/Route.h"
#include "Server/Rules/Guides.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Sorties/Sorties.h"
#include "Server/Rules/Swords.h"
#include "Server/Rules/Tallies.h"
#include "Tests/Journeys/Events/EventJourney.h"

namespace Morvek {

namespace {

// What another server than ours might send, for a player who has this record.
struct OddVault {
    // Zero for the sword leaves the reply at the start as it is, whatever the voice type says.
    int start_sword_id = 0, start_voice_type = 0;
    bool is_always_transfer = false;
    bool is_always_chest = false; // with a voice at the first step only
    // Kept in the player's record, so the count lasts from one request to the next.
    int steps = 0;

    // The tests below fill these fields by name, with "set OddVault" in their changes.
    RECORD(OddVault, start_sword_id, start_voice_type, is_always_transfer, is_always_chest, steps)
};

// Replaces the voice in a koban part that the reply must have already; nothing is created here.
void startOddly(LocalServer::Call& ioCall, SallyEventSallyApi& ioReply)
{
    if (const OddVault& odd = ioCall.player.Get<OddVault>(); odd.start_sword_id != 0)
        ioReply.koban->cutin_voice = RVoice {odd.start_sword_id, 82, odd.start_voice_type};
}

void stepOddly(LocalServer::Call& ioCall, SallyEventForwardApi& ioReply)
{
    OddVault& odd = ioCall.player.Get<OddVault>();
    // Adds to what the rules decided: a transfer they granted stays, even where the record asks
    // for none.
    ioReply.is_transfer_effect |= odd.is_always_transfer;
    if (!odd.is_always_chest)
        return;
    // A fresh part takes the place of any the reply had, so what the rules put there is gone, not
    // merged.
    auto& koban = ioReply.koban.emplace();
    koban.is_rare_boss = true;
    // Steps are counted just for players with the chest flag, since others have returned above.
    // The first step makes 1 and gets the voice; the second makes 2 and gets a chest without one.
    if (++odd.steps == 1)
        koban.cutin_voice = RVoice {86, 83, 1};
}

// What leaves other players alone is the default record: with sword 0 and both flags false,
// neither function changes a reply.
const LocalServer::ReplyAddition ODD_START {startOddly}, ODD_STEP {stepOddly};

}

class KobanJourney : public EventJourney {
protected:
    void setOutWithKeepMap()
    {
        setOut();
        waitFor("DecisionButton");
        tap("UseToggle");
        see("Confirm");
        EXPECT_NE(stage.Read("LimitDescriptionText"), "");
        tap("DecisionButton");
    }

    // Gives 0 if the player is out on no event sortie, so the tests can use one number both for
    // the floor and for having come home.
    int floorOnServer()
    {
        return ask([](LocalServer::Player& player) {
            const auto& sortie = player.Get<LocalServer::Sortie>();
            return sortie.kind == LocalServer::SortieKind::Event ? sortie.layer_id : 0;
        });
    }
};

TEST_F(KobanJourney, TheTabListsRewardsAndKeepsItsVoiceSettings)
{
    openTab("delver", {.language = "zhtw"});
    EXPECT_EQ(PlayerData::Current().event_layer_num, 10);
    tap("NumberPicker/Tens/DownButton");
    EXPECT_LT(PlayerData::Current().event_layer_num, 10);

    tap("RewardButton");
    waitFor("MaxPointText");
    see("Rewards");
    tap("CloseButton");
    tap("VoiceSettingsButton");
    tap("BossDefeatVoiceSlideSwitch/Track");
    see("Voices");
    tap("CloseButton");
    // The fallback is the opposite of what is expected in both lines, so a setting that was not
    // saved fails the test instead of passing by its default.
    EXPECT_FALSE(SaveUtill::GetBoolean("Koban:BossDefeatVoice", true));
    EXPECT_TRUE(SaveUtill::GetBoolean("Koban:TreasureBox", false));
}

TEST_F(KobanJourney, ADialThatWasLeftOpenIsNotInTheWayBack)
{
    openTab("delver", {.language = "en"});
    tap("NumberPicker/Tens/DigitButton");
    tap("EventContent/OpenPartyButton");
    waitFor("StartButton/Button");
    tap("PartyEditor/BackButton");
    waitFor("EventContent/OpenPartyButton");
    EXPECT_FALSE(stage.CanSee("NumberPickerCircle"));
}

TEST_F(KobanJourney, AFloorIsClearedAndTheNextOneIsLeftForHome)
{
    openTab("delver", {.language = "en"});
    setOutWithKeepMap();
    waitFor("FloorImage");
    // The general battle would look much alike; the cast makes sure that the event's own class
    // runs it.
    EXPECT_TRUE(dynamic_cast<BattleKoban*>(BattleBase::Instance().Get()));
    stage.Pass(1);
    see("Banner");
    tapUntilSeen("TransferHorseTarget/Beam");
    stage.Pass(0.1);
    see("Transfer");
    tapUntilSeen("TreasureBox/Chest");
    stage.Pass(0.8);
    see("Treasure");
    tapUntilSeen("ContentsCG/BasePointText");
    EXPECT_TRUE(stage.Read("PointGetText").contains(stage.Read("BasePointText"))) << "the bonus is told apart";
    stage.Pass(0.3);
    see("Coins");
    waitFor("EventBgButton");
    EXPECT_TRUE(stage.CanSee("BonusText")) << "the floor's koban have their extra, too";
    see("Floor");
    tap("EventBgButton");
    tapUntilAsked();
    see("Continue");

    tap("ContinuePopup/ContinueButton");
    waitFor("DecisionButton");
    see("NextFloor");
    tap("DecisionButton");
    // The old question may still be on the screen after the decision. Without waiting for it to go
    // and for the server to reach floor 11, tapUntilAsked() could stop at once at the question of
    // floor 10.
    tapUntil([this] { return !stage.CanSee("ContinuePopup/HomeButton") && floorOnServer() == 11; });
    tapUntilAsked();
    EXPECT_EQ(PlayerData::Current().event_layer_num, 11);
    tap("ContinuePopup/HomeButton");
    tap("YesButton");
    tapUntil(isHome);
    EXPECT_EQ(floorOnServer(), 0);
    EXPECT_EQ(server().CountOf("/sally/eventreturn"), 1);
    // Rewards reach the client reply by reply, so its sums are held against the server's own once
    // the sortie is over.
    onServer([](LocalServer::Player& player) {
        EXPECT_EQ(PlayerData::Current().money, player.Get<LocalServer::Inventory>().money);
        EXPECT_EQ(UserItemDataManager::GetItemNum(47), CountItem(player, 47));
        EXPECT_GT(TallyOf(player, LocalServer::Tally::EventFloors), 0) << "the event's mission counts floors";
    });
}

TEST_F(KobanJourney, AFloorShowsItsTreasureAlsoAfterSeveralBattles)
{
    openTab("delver", {.language = "en"});
    setOut();
    tap("DecisionButton");
    tapUntilAsked();
    tap("ContinuePopup/ContinueButton");
    tapUntilSeen("EventBgButton");
    stage.Pass(0.3);
    see("Floor");
    EXPECT_TRUE(stage.Find("Reward2/ItemImage").GetComponent<Image>()->GetSprite()->GetTexture());
}

TEST_F(KobanJourney, AnInterruptedFloorIsOfferedAtHome)
{
    openTab("delver", {.changes = R"(set Vault {"cleared": 0, "last_floor": 1})", .language = "ja"});
    setOutWithKeepMap();
    // Stopped on the way, before the question at the floor's end, so the floor is still open when
    // the game starts again.
    tapUntilSeen("TransferHorseTarget/Beam");

    restartUntilOffered();
    see("Offer");
    tap("YesButton");
    tapUntilAsked();
    see("Resumed");
    EXPECT_EQ(floorOnServer(), 1);

    restartUntilOffered();
    tap("NoButton");
    tapUntil([] { return !PlayerData::Current().CanWeReturnToEvent && isHome(); });
    EXPECT_EQ(floorOnServer(), 0);
}

TEST_F(KobanJourney, TheFoxWelcomesOnceWhenTheTabIsFirstShown)
{
    begin("delver",
          {.at = MorvekScene::QuestTop,
           .arguments = Make<QuestTopArguments>(SallyType::Event),
           .changes = R"(set Guides {"has_seen_all": false})",
           .language = "ja"});
    waitFor("FoxTapArea");
    stage.Pass(1.5);
    see("Welcome");
    // The request may be out before the fox has finished; the screen must be open again as well
    // before the server's record is read.
    tapUntil([this] { return server().CountOf("/guide/update") > 0 && isOpen(); });
    onServer([](LocalServer::Player& player) {
        EXPECT_TRUE(HasSeenEventInfo(player, 1, {.situation = 1, .guide_flg = 1}));
    });
}

TEST_F(KobanJourney, TheLastFloorIsSearchedAgainUntilADefeatLeadsHome)
{
    openTab("delver",
            {.changes = "set GiftBox {\"gifts\": []}\n"
                        R"(set Vault {"cleared": 98, "last_floor": 99})",
             .language = "ja"});
    onServer([](LocalServer::Player& player) { // he who waits there finds the castle full
        constexpr int ENRAI = 117;
        // Gathered first and removed afterwards, because taking swords out while the loop walks
        // through them could invalidate it. The base id is compared so that other forms of the
        // same sword go, too.
        std::vector<int> forms;
        for (const auto& [serialId, sword] : player.Get<LocalServer::Army>().swords) {
            if (LocalServer::SwordRow(sword.sword_id).BaseId == ENRAI)
                forms.push_back(serialId);
        }
        for (const int serialId : forms)
            RemoveSword(player, serialId);
        // With room for one sword the hall is full already through the party itself.
        player.Get<LocalServer::Profile>().max_sword = 1;
    });
    setOutWithKeepMap();
    setDifficulty(1);
    tapUntilSeen("FloorImage"); // the fox warns of the full hall first
    stage.Pass(1);
    see("Banner");
    tapUntilSeen("EventBgButton");
    waitFor("EventBgButton");
    see("Bottom");
    tap("EventBgButton");
    tap("SingleButton");
    tapUntilAsked();
    see("Again");
    // Nothing lies below floor 99: the question offers the same floor again, but no next one.
    EXPECT_FALSE(stage.CanSee("ContinuePopup/ContinueButton"));
    tap("ContinuePopup/RestartButton");
    tap("DecisionButton");
    setDifficulty(32);
    EXPECT_EQ(floorOnServer(), 99);

    onServer([](LocalServer::Player& player) {
        for (LocalServer::Sword* sword : MembersOf(player, 1)) {
            // Done on the server after the sortie has begun, so that the first battle was won and
            // just this second one is lost.
            sword->hp = sword->level = 1;
            std::ranges::fill(sword->soldiers, 0);
        }
    });
    tapUntil(isHome);
    EXPECT_EQ(floorOnServer(), 0);
    EXPECT_EQ(server().CountOf("/battle/battle"), 2);
}

TEST_F(KobanJourney, ABattleThatWasDueIsFoughtOnReturnAndItsLeaderEndsTheSortie)
{
    openTab("delver", {.language = "zhtw"});
    setOutWithKeepMap();
    setDifficulty(1);
    tapUntilSeen("TreasureBox/Chest");
    // The chest comes before the leader, so the battle is still due at the restart. The count of 1
    // at the end shows that it was fought once, after the return.
    restartUntilOffered();
    tap("YesButton");
    tapUntilSeen("EventBgButton");
    waitFor("EventBgButton");
    see("Floor");
    tap("EventBgButton");
    tapUntil(isHome);
    EXPECT_EQ(server().CountOf("/battle/battle"), 1);
    EXPECT_FALSE(PlayerData::Current().CanWeReturnToEvent);
}

TEST_F(KobanJourney, AfterItsLeaderAFloorLeadsToTheNextThoughRequestsFail)
{
    openTab("delver", {.language = "en"});
    setOutWithKeepMap();
    setDifficulty(1);
    // The server has closed the floor while the client still plays the battle. A restart in this
    // gap must lead to the question of the next floor, not back into the battle.
    tapUntil([this] { return server().CountOf("/battle/battle") == 1 && floorOnServer() == 0; });
    restartUntilOffered();
    tap("YesButton");
    tapUntilAsked();
    see("Cleared");

    // A refused request waits for the game to start over. Here it is called off instead.
    const auto failAt = [this](const char* path) {
        // Starts the continuation directly, to hold a token that can call it off. The order
        // matters: the error must be up before the attempt is cancelled, and the cancel comes
        // before the popup is closed, so that nothing is left waiting behind it. The ASSERT leaves
        // this lambda, not the test.
        server().FailNext(path);
        CancellationSource attempt;
        QuestMapScene::Instance()->QuestMapCommon->SpecialContinueFromContinue(attempt.Token()).Forget();
        tap("DecisionButton");
        waitToSee("ErrorViewer");
        attempt.Cancel();
        MorvekSceneManager::Instance()->ErrorPopup().Disable();
        ASSERT_TRUE(stage.Until(isOpen));
    };
    // The first refusal comes before the next floor has begun, so the client must stay at 10. The
    // second comes after the server has accepted the sortie, and the tap on Continue must then go
    // on without asking for another.
    failAt("/sally/eventsally");
    EXPECT_EQ(PlayerData::Current().event_layer_num, 10);
    failAt("/party/getsallypartyinfo");
    tap("ContinuePopup/ContinueButton");
    tapUntil([this] { return server().CountOf("/battle/battle") == 2; });
    EXPECT_EQ(PlayerData::Current().event_layer_num, 11);
    EXPECT_EQ(server().CountOf("/sally/eventsally"), 3) << "the first floor, the refusal, and the next floor once";
}

TEST_F(KobanJourney, AStrangersVoiceAndATransferWithoutASquareDoNotStopTheParty)
{
    openTab("delver",
            {.changes = R"(set OddVault {"start_sword_id": 5, "start_voice_type": 1, "is_always_transfer": true})"});
    tap("EventContent/OpenPartyButton");
    tap("StartButton/Button");
    tap("DecisionButton");
    // Reaching the battle is the whole test: neither the voice of sword 5 nor the transfer may
    // hold up the way there.
    tapUntil([this] { return server().CountOf("/battle/battle") == 1; });
}

TEST_F(KobanJourney, AnUnknownMilestoneHasNoFloorAndAChestRepeatsNoVoice)
{
    openTab("delver",
            {.changes = R"(set OddVault {"start_sword_id": 86, "start_voice_type": 11, "is_always_chest": true})"});
    SaveUtill::SetBoolean("Koban:StartQuestVoice", false); // no sword has that line
    setOutWithKeepMap();
    tapUntilSeen("StartRT");
    EXPECT_FALSE(stage.CanSee("FloorImage"));

    const auto chestSpeaks = [this] {
        // Silences what still sounds from before, so that a voice heard afterwards can come from
        // the chest alone.
        MorvekSoundManager::StopAllVoices();
        stage.Pass(1.3); // just past its opening
        return MorvekSoundManager::IsPlayingVoice();
    };
    tapUntilSeen("TreasureBox/Chest");
    EXPECT_TRUE(chestSpeaks());

    // From the square that the light has led to, the leader's lies to the right.
    const Transform& horse = QuestMapScene::Instance()->MapCommon().HorseGO->GetTransform();
    // Measured at the first chest, to find out whether the horse is ever set back on the way to
    // the second. If it stood at 300 and jumped to 200, leftmost would end as 200 and miss the
    // arrival by far more than 1.
    const float arrival = horse.LocalPosition().x;
    float leftmost = arrival;
    // The first chest has to vanish, or the next wait would end at once with the same one.
    tapUntil([this] { return !stage.CanSee("TreasureBox/Chest"); });
    tapUntil([&] {
        leftmost = std::min(leftmost, horse.LocalPosition().x);
        return stage.CanSee("TreasureBox/Chest");
    });
    EXPECT_NEAR(leftmost, arrival, 1);
    EXPECT_FALSE(chestSpeaks());
}

}
