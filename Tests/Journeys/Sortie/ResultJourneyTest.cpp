#include "Engine/UI/Text.h"
#include "Scripts/Api/Repository/Castle/PartyApiRepository.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Records/Castle/PartyApi.h"
#include "Scripts/Scenes/Events/EventSallyData.h"
#include "Scripts/Scenes/QuestMap/Effects/QuestMapMovie.h"
#include "Scripts/Scenes/QuestMap/Effects/QuestMapNewStage.h"
#include "Scripts/Scenes/QuestMap/IQuestMap.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/Scenes/QuestMap/Result/ContinuePopup.h"
#include "Scripts/Scenes/QuestMap/Result/Panels/ResultExperience.h"
#include "Scripts/Scenes/QuestMap/Result/Panels/ResultExperienceItem.h"
#include "Scripts/Scenes/QuestMap/Result/ResultPopup.h"
#include "Scripts/Scenes/QuestMap/Result/Setters/ResultNormal.h"
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapReward.h"
#include "Server/Battle/Fight.h"
#include "Server/Rules/Equipment.h"
#include "Server/Rules/Experience.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Sorties/Battles.h"
#include "Server/Rules/Sorties/Enemies.h"
#include "Server/Rules/Sorties/Sorties.h"
#include "Server/Rules/Swords.h"
#include "Tests/Journeys/Sortie/SortieJourney.h"

namespace Morvek {

// The quest map of another scene, as far as a result looks at it.
class OtherMap final : public Component, public IQuestMap {
    COMPONENT(OtherMap, Component)
public:
    // Looks the component up at each call and dereferences it, so it has to be added in awake
    // before anyone asks.
    MapHolder& MapCommon() const override { return *GetComponent<MapHolder>(); }
    AbstractSallyData& SallyData() const override { return *m_sortie; }
    QuestMapMovie& Movie() const override { return *GetComponent<QuestMapMovie>(); }
    QuestMapNewStage& NewStage() const override { return *GetComponent<QuestMapNewStage>(); }
    bool IsPowerfulAppear() const override { return false; }
    void BattleStartEffectFlow() override { }
    void ResetBackGroundMap() override { }
    bool HasFoxInfoBySituation(FoxSituation) const override { return false; }
    Task<> PlayFrontFadeFox(FoxSituation, CancellationToken) override { return {}; }
    Task<> PlayRecollection(int, CancellationToken) override { return {}; }
    void SetInfoFoxList(const std::vector<RInfoForSituation>&) override { }
    void SetBattleData(const BattleBattleApi&) override { }
    Shared<Counted> GetEventData() const override { return {}; }
    void UnloadAssetsAfterBattle() override { }

protected:
    // Becomes the current map only at the end, when the parts that a result collects its drops in
    // are in place.
    void awake() override
    {
        GetGameObject().AddComponent<QuestMapMovie>();
        GetGameObject().AddComponent<MapHolder>().Reward = &GetGameObject().AddComponent<QuestMapReward>();
        becomeInstance();
    }

private:
    // Holds what belongs to the sortie as a whole, such as the defeated swords that CurrentSortie
    // adds.
    Shared<AbstractSallyData> m_sortie = Make<EventSallyData>();
};
VIEW(OtherMap)

// Results of battles that the server has fought and booked, without a map and without their replay.
class ResultJourney : public SortieJourney, public testing::WithParamInterface<const char*> {
protected:
    using Change = std::function<void(LocalServer::BattleRecord&)>;

    // Waits for the scene and then loads the parties, because the results and member() look the
    // swords up in the client's data.
    void open(const std::string& inPlayer, std::string inChanges = {}, std::string inLanguage = "en")
    {
        begin(inPlayer, {.changes = std::move(inChanges), .language = std::move(inLanguage)});
        ASSERT_TRUE(stage.Until(isOpen));
        stage.Await(PartyApiRepository::PartyList({}));
    }

    // The change comes before the booking.
    void showResult(LocalServer::Stakes inStakes, const Change& inChange = {}, bool inAreDropsCounted = false)
    {
        onServer([&](LocalServer::Player& player) {
            m_battle =
                LocalServer::Fight({SideOf(player, inStakes.partyNo, 1), EnemyParty(player, {.difficulty = 6})}, 1);
            // Done before BookBattle so that the server books the altered outcome; changed
            // afterwards, the popup and the server would disagree.
            if (inChange)
                inChange(m_battle);
            BookBattle(player, inStakes, m_battle);
        });
        // The popup gets an object of its own, and m_battle stays with the fixture for later
        // comparisons.
        const auto arguments =
            Make<ResultPopupArguments>(std::make_shared<BattleBattleApi>(m_battle), false, nullptr, inAreDropsCounted);
        // Waits until the popup is created, not until it is closed, so the test goes on with the
        // popup open.
        stage.Await(PopupManager::Instance()
                        ->Create(PopupInfoConstants::Result::CONQUEST_RESULT, arguments, CancellationToken())
                        .AsTask());
    }

    // Waits for the image to appear before waiting for it to go; otherwise the second wait would
    // be over before the image had come at all.
    void waitForRankToPass()
    {
        waitToSee("ResultImage");
        waitUntilUnseen("ResultImage");
    }

    // Opens the last question by itself, without a battle before it. The index counts from 0.
    Ref<ContinuePopup> showContinue(int inPartyIndex)
    {
        const auto arguments = Make<ContinuePopupArguments>();
        arguments->PartyNo = PartyPlace(inPartyIndex);
        arguments->IsPartyLayoutAvailable = arguments->IsBackgroundAvailable = true;
        stage.Await(PopupManager::Instance()
                        ->Create(PopupInfoConstants::Result::CONTINUE, arguments, CancellationToken())
                        .AsTask());
        return stage.Find("ContinuePopup").GetComponent<ContinuePopup>();
    }

    // Reads the client's data anew, with both numbers counted from 0: partyNo 1 and slot 2 of a
    // battle are member(0, 1).
    static Shared<SwordBaseData> member(int inPartyIndex, size_t inSlot)
    {
        return CurrentSortie::Store().GetSwordsInPartyByPartyId(PartyPlace(inPartyIndex), false).at(inSlot);
    }

    // The last battle as it was booked, changes included; the next showResult replaces it.
    LocalServer::BattleRecord m_battle;
};

TEST_P(ResultJourney, ShowsBothSidesThenTheGainsThenTheChoices)
{
    open("veteran", R"(set Profile {"name": "<b>1234</b>"})", GetParam());
    showResult({.partyNo = 1, .swordExp = 3000, .playerExp = 30000, .expRate = 150});
    waitForRankToPass();
    see("Sides");
    tapUntilSeen("TapHintGO");
    stage.Pass(1);
    see("Gains");
    // The name has to appear as typed, with its tags as plain characters and not as bold text.
    EXPECT_EQ(stage.Read("QuestResultPopup/DorvanNameText"), "<b>1234</b>");
    EXPECT_TRUE(stage.CanSee("DorvanLevelUpText"));
    tapUntilAsked();
    see("Choices");
    tap("ContinuePopup/ContinueButton");
    EXPECT_TRUE(stage.Until([] { return !PopupManager::Instance()->ExistsOpenedPopup(); }));
    // The mark that a sword is part of a result has to be taken off once the player goes on.
    EXPECT_FALSE(member(0, 0)->IsBattleResult);
}

INSTANTIATE_TEST_SUITE_P(In, ResultJourney, testing::Values("ja", "en", "zhtw"),
                         [](const auto& info) { return info.param; });

// Follows one leader from level 19 into a new form and checks at which tap each change becomes
// visible.
TEST_F(ResultJourney, ATapEndsTheCountAndTheNextGoesOnToTheNewForm)
{
    open("newcomer", "change 85 level=19\nchange 1 level=30");
    // Kept now, because the sword's id changes in the course of the result.
    const int oldForm = member(0, 0)->SwordId;
    showResult({.partyNo = 1, .swordExp = 4000}, [](auto& battle) {
        battle.result->rank = BattleData::Rank::A;
        battle.result->get_sword_id = 5;
        // Everyone is made whole, as a badly hurt leader would send the party home and the
        // question at the end would not come.
        for (auto& [number, slot] : battle.result->player->party->slot)
            slot.status = BattleData::NOTHING, slot.hp = slot.hp_max;
    });
    tapUntilSeen("TapHintGO");
    EXPECT_EQ(stage.Read("LevelCanvasGroup/SwordLevelText"), "19");
    // The text still reads 19 although the client already knows the new level; one tap ends the
    // count and shows that level.
    tap("ScreenButton/Button");
    EXPECT_EQ(stage.Read("LevelCanvasGroup/SwordLevelText"), std::to_string(member(0, 0)->Level));
    // Proves that this tap only ended the count: the next popup stays away until another tap.
    stage.Pass(2);
    EXPECT_FALSE(stage.CanSee("StatusUpPopup"));

    tapUntilSeen("StatusUpPopup");
    // Worked out for the old form at the new level, as the new form comes only after this popup.
    const LocalServer::Stats grown = LocalServer::StatsAt(oldForm, member(0, 0)->Level);
    EXPECT_EQ(stage.Read("StatusUpRow/Life/After"), std::to_string(grown.hp));
    EXPECT_EQ(stage.Read("StatusUpRow/Attack/After"), std::to_string(grown.atk));
    see("LevelUp");
    tapUntilSeen("RankUpAnimation");
    // The old id holds while the rank-up plays and gives way by the time the new sword is shown.
    // The secretary has to follow, or that id would point to the old form.
    EXPECT_EQ(member(0, 0)->SwordId, oldForm);
    tapUntilSeen("SwordFoundAnimation");
    EXPECT_NE(member(0, 0)->SwordId, oldForm);
    EXPECT_EQ(PlayerData::Current().secretary, member(0, 0)->SwordId);
    tapUntilSeen("TapHintGO");
    see("Newcomer");
    tapUntilAsked();
    see("NewForm");
    expectSameAsServer();
}

TEST_F(ResultJourney, AWellUsedRelicTakesItsSwordsNameAndTheFoxSaysSo)
{
    constexpr int LEADER = 85;
    // The return type is spelled out because a lambda would otherwise return a copy, and the score
    // set through it would be lost.
    const auto relicOf = [](LocalServer::Player& player) -> LocalServer::Artifact& {
        return GetArtifact(player, MembersOf(player, 1).front()->artifacts[0]);
    };
    open("veteran", R"(set Guides {"has_seen_all": false})");
    // One short of the mark: the battle adds 1, the popup reads 300, and the relic takes the name.
    onServer([&](LocalServer::Player& player) { relicOf(player).usage_score[LEADER] = 299; });
    // The honour goes to slot 2, so the leader's relic gains just the 1 checked below.
    showResult({.partyNo = 1, .swordExp = 100},
               [](auto& battle) { battle.result->mvp = battle.result->player->party->slot.Get(2).serial_id; });
    waitForRankToPass();
    waitToSee("UsageScoreEffectAnimator");
    EXPECT_EQ(stage.Read("CurrentUsageScoreText"), "Bond 300");
    EXPECT_EQ(stage.Read("GetUsageScoreText"), "1");
    // Leaves the fox time to come before the hint is looked for.
    stage.Pass(4);
    see("Fox");
    EXPECT_FALSE(stage.CanSee("TapHintGO")); // the count waits for him
    tapUntilAsked();
    // Asks the server, since the popup alone would not prove that the name was fixed.
    onServer([&](LocalServer::Player& player) { EXPECT_EQ(relicOf(player).fixed_sword_base_id, LEADER); });
}

TEST_F(ResultJourney, SparringAfterARaidHonoursTheBestAndNotTheLeader)
{
    begin("watchman", {.at = MorvekScene::Practice, .language = "en"});
    ASSERT_TRUE(stage.Until(isOpen));
    // The sally type still says event while the party is only sparring, and the result must not go
    // by it.
    PlayerData::Current().SetSallyType(SallyType::Event); // as the raid has left it
    showResult({.partyNo = 1, .isForReal = false},
               [](auto& battle) { battle.result->mvp = battle.result->player->party->slot.Get(2).serial_id; });
    waitForRankToPass();
    waitToSee("TapHintGO");
    see("Best");
    const auto& gains = *stage.Find("QuestResultPopup").GetComponentInChildren<ResultExperience>();
    // Finds the row by serial id and not by position, then asks whether its mark is switched on.
    const auto isHonoured = [&gains](const SwordBaseData& sword) {
        return gains.GetSwordItemBySerialId(sword.SerialId)->GetGameObject().FindDeep("MvpGO")->IsActive();
    };
    EXPECT_TRUE(isHonoured(*member(0, 1)));
    EXPECT_FALSE(isHonoured(*member(0, 0)));
}

TEST_F(ResultJourney, ABrokenSwordIsGoneAndThoseBehindItKeepTheirGains)
{
    open("veteran");
    // Noted beforehand, as he can't be looked up by his place once he is gone.
    const int doomed = member(1, 1)->SerialId;
    showResult({.partyNo = 2, .swordExp = 100}, [](auto& battle) {
        // Slots count from 1 here, so this is the sword at member(1, 1).
        RPlayerResultSlot& slot = battle.result->player->party->slot.Get(2);
        slot.status = BattleData::DEATH;
        slot.hp = 0;
    });
    waitForRankToPass();
    see("Broken");
    EXPECT_FALSE(CurrentSortie::Store().GetSwordBySerialId(doomed));
    stage.Await(PopupManager::Instance()->CloseAll({}));

    showResult({.partyNo = 2, .swordExp = 100}); // his place stays empty
    tapUntilSeen("TapHintGO");
    // With slot 2 empty, the last row on show belongs to slot 5. Matching rows to slots by mere
    // position would give it another sword's gain.
    const GameObject& last = *stage.Find("SwordContent").Children().back();
    EXPECT_EQ(last.FindDeep("GetExpText")->GetComponent<Text>()->GetText(),
              std::to_string(m_battle.result->player->party->slot.Get(5).get_exp));
}

TEST_F(ResultJourney, DropsAreListedOnAnyMapAndCountedOnce)
{
    constexpr int HELP_BILL = 8;
    open("veteran");
    const auto drop = [](auto& battle) {
        // Without this the money for a level-up would mix with the drops and spoil the sums below.
        battle.result->player->level_up_money = 0;
        // The last two numbers of a drop are added up: 2 and 1 make 3 bills, 50 and 5 make 55
        // koban.
        battle.result->drop_reward.emplace() = {{ItemType::CONSUMABLES, HELP_BILL, 2, 1}, {ItemType::MONEY, 0, 50, 5}};
    };
    const int held = UserItemDataManager::GetItemNum(HELP_BILL), money = PlayerData::Current().money;
    showResult({.partyNo = 1, .swordExp = 10}, drop);
    EXPECT_EQ(UserItemDataManager::GetItemNum(HELP_BILL), held) << "without a map";
    stage.Await(PopupManager::Instance()->CloseAll({}));

    const OtherMap& map = GameObject::Create("Map").AddComponent<OtherMap>();
    // Counted drops come first because they must change nothing, so the same starting values still
    // hold for the second round, which adds 3 and 55.
    for (const bool isCounted : {true, false}) {
        showResult({.partyNo = 1, .swordExp = 10}, drop, isCounted);
        // Still 2 in the second round, so the list is made anew for each result and doesn't grow.
        EXPECT_EQ(map.MapCommon().Reward->QuestMapRewardItemDataList.size(), 2);
        EXPECT_EQ(UserItemDataManager::GetItemNum(HELP_BILL), held + (isCounted ? 0 : 3));
        EXPECT_EQ(PlayerData::Current().money, money + (isCounted ? 0 : 55));
        stage.Await(PopupManager::Instance()->CloseAll({}));
    }
    // Goes in through the static call and has to arrive at the map that is current.
    CurrentSortie::AddDefeated(member(0, 0)->SerialId);
    EXPECT_EQ(map.SallyData().DefeatedSwordSerialIdList.size(), 1);
}

TEST_F(ResultJourney, ABadlyHurtLeaderSendsThePartyHome)
{
    open("veteran");
    showResult({.partyNo = 2, .swordExp = 10}, [](auto& battle) { battle.result->player->party->slot.Get(1).hp = 1; });
    // Taps until either outcome, the question or no popup at all, and only then checks which it
    // was; waiting for one of them alone would not tell the two apart.
    tapUntil([this] { return stage.CanSee("ContinuePopup") || !PopupManager::Instance()->ExistsOpenedPopup(); });
    EXPECT_FALSE(stage.CanSee("ContinuePopup"));
}

TEST_F(ResultJourney, GoingOnIsAskedAboutForEachDangerAndTheStoryPlaysOnce)
{
    open("veteran");
    member(2, 1)->BurnoutStatus = SwordData::BURNOUT_STATUS_BURNOUT;
    member(2, 1)->BurnoutRecoveryAt = "2026-12-10 15:00:00";
    const Ref<ContinuePopup> popup = showContinue(2);
    see("Resumed");
    // Stays unfinished until it is cancelled, so the test decides how long the buttons are held.
    const TaskSource<> returning;
    int goneOn = 0;
    // Stands in for the scene: it counts how often the popup lets the player go on and holds the
    // buttons from then on.
    popup->OnPressContinueButtonObservable().Subscribe(*popup, [&](const Unit&) {
        ++goneOn;
        popup->HoldButtons(returning.Get()).Forget();
    });

    tap("ContinueButton");
    // The story comes first, so the question isn't there yet.
    EXPECT_FALSE(stage.CanSee("CommonPopup"));
    tapUntilSeen("CommonPopup");
    EXPECT_TRUE(stage.Read("CommonPopup/Body").contains("Someone is burnt out"));
    tap("CommonPopup/YesButton");
    waitFor("CommonPopup/NoButton");
    see("Warning");
    // A No after an earlier Yes calls the whole thing off, hence the count of 0.
    tap("CommonPopup/NoButton");
    EXPECT_EQ(goneOn, 0);

    tap("ContinueButton");
    // The story has had its turn, so the first question is there at once. Three times Yes, one for
    // each danger, and only then does the popup let the player go on.
    for (int question = 0; question < 3; ++question)
        tap("CommonPopup/YesButton");
    EXPECT_TRUE(stage.Until([&] { return goneOn == 1; }));
    // Has no effect while the buttons are held; after the cancel below, the same tap brings its
    // question.
    tap("HomeButton");
    EXPECT_FALSE(stage.CanSee("CommonPopup"));
    returning.Cancel();
    tap("HomeButton");
    waitFor("CommonPopup");
}

TEST(ResultNormal, OnlyTheLastLayerOfAnErasLastMapWinsTheEra)
{
    // Era, map and layer: one layer is enough on the fourth map of era 5, while era 6 needs the
    // third. Era 8 isn't won at layer 1 either, and the third map of era 5 isn't its last.
    EXPECT_TRUE(ResultNormal::IsLastArea(5, 4, 1));
    EXPECT_TRUE(ResultNormal::IsLastArea(6, 4, 3));
    EXPECT_FALSE(ResultNormal::IsLastArea(6, 4, 1));
    EXPECT_FALSE(ResultNormal::IsLastArea(8, 4, 1));
    EXPECT_FALSE(ResultNormal::IsLastArea(5, 3, 1));
}

}
