/*
 * Plays the quest map without its quest top and mostly without its battles. The server's sortie is
 * opened directly, the client is given the matching data, and the map scene is loaded; setOut does
 * both halves, while tests that alter the sortie in between call openOnServer and openMap
 * themselves. From there the map walks by itself. winBattle settles an encounter and sends the map
 * on, whereas stopAtFirstBattle leaves the board standing so that rewards, movies, the fox or
 * tiles can be played by hand. Most tests use party 1 and compare the screen with PlayerData and
 * the server's state.
 */
#include "Engine/Storage/PersistentFolder.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Scripts/Api/Repository/Castle/PartyApiRepository.h"
#include "Scripts/Battle/Driver/BattleBase.h"
#include "Scripts/Battle/PreBattle/PreBattle.h"
#include "Scripts/Battle/Records/BattleTurnData.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Player/MorvekEvents.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Records/Castle/PartyApi.h"
#include "Scripts/Records/Rows/GuideNo.h"
#include "Scripts/Scenes/QuestMap/Board/MapManager.h"
#include "Scripts/Scenes/QuestMap/Board/QuestMapDice.h"
#include "Scripts/Scenes/QuestMap/Board/TapTileSystem.h"
#include "Scripts/Scenes/QuestMap/Board/TapToNext.h"
#include "Scripts/Scenes/QuestMap/Effects/QuestMapMovie.h"
#include "Scripts/Scenes/QuestMap/Effects/QuestMapNewStage.h"
#include "Scripts/Scenes/QuestMap/QuestMapArguments.h"
#include "Scripts/Scenes/QuestMap/QuestMapScene.h"
#include "Scripts/Scenes/QuestMap/ReturnSystem.h"
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapRewardManager.h"
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapRewardNormalMap.h"
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapRewardParallelPast.h"
#include "Scripts/Scenes/QuestMap/Setters/QuestMapParallelPast.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Server/Core/ReplyJson.h"
#include "Server/Rules/Guides.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Sorties/Battles.h"
#include "Server/Rules/Sorties/Enemies.h"
#include "Server/Rules/Sorties/Sorties.h"
#include "Tests/Journeys/Story/StoryJourney.h"
#include "Tests/Support/MasterRows.h"

namespace Morvek {

using LocalServer::SortieKind;

// The map by itself: its battles are won on the server as soon as their scouting begins.
class QuestMapJourney : public StoryJourney {
protected:
    using PlayerJourney::begin;

    static QuestMapScene& map() { return *QuestMapScene::Instance(); }

    // Works on the server's rules without a request, so it leaves no call to be counted.
    void openOnServer(SortieKind inKind, int inEpisodeId, int inFieldId)
    {
        onServer([=](LocalServer::Player& player) {
            OpenSortie(player, {.kind = inKind, .episode_id = inEpisodeId, .field_id = inFieldId, .party_no = 1});
        });
    }

    // As the quest top does after its request.
    void openMap(SortieKind inKind, int inEpisodeId, int inFieldId)
    {
        // The order matters: CreatePartyForSally takes no arguments, so the parties, the party's
        // number, the kind of sortie and the field all have to be in PlayerData before it is
        // called.
        stage.Await(PartyApiRepository::PartyList({}));
        PlayerData& player = PlayerData::Current();
        player.SetQuestTopPartyNo(PartyNumber(1));
        Shared<AbstractSallyData> sortie;
        if (inKind == SortieKind::Normal) {
            player.SetSallyType(SallyType::Normal);
            player.SetNormalEpisodeAndFieldId(inEpisodeId, inFieldId);
            sortie = Make<NormalSallyData>();
        } else {
            player.SetSallyType(SallyType::ParallelPast);
            player.SetParallelPastEpisodeAndFieldId(inEpisodeId, inFieldId);
            sortie = Make<ParallelPastSallyData>();
        }
        sortie->CreatePartyForSally();
        load(sortie);
    }

    void setOut(int inEpisodeId, int inFieldId, SortieKind inKind = SortieKind::Normal)
    {
        // The server comes first, so that the map finds an open sortie when it makes its first
        // request.
        openOnServer(inKind, inEpisodeId, inFieldId);
        openMap(inKind, inEpisodeId, inFieldId);
    }

    // As home does when the player accepts its offer.
    void resume()
    {
        // The flag tells the map to take up the waiting sortie instead of a new one; it is cleared
        // again once the map has dealt with it. Unlike in openMap, no party is made here.
        PlayerData::Current().CanWeReturnToParallelPast = true;
        PlayerData::Current().SetSallyType(SallyType::ParallelPast);
        load(Make<ParallelPastSallyData>());
    }

    void load(Shared<AbstractSallyData> inSortie)
    {
        MorvekSceneManager::Instance()->LoadSceneAssetbundle(MorvekScene::QuestMap, Make<QuestMapArguments>(inSortie),
                                                             true);
        // The scene's instance alone isn't enough, because spriteOf and isPieceOn reach through
        // the MapManager. The instance is tested first, as map() dereferences it.
        ASSERT_TRUE(stage.Until([] { return QuestMapScene::Instance() && map().MapCommon().MapManager; }));
    }

    // Also what passes while nothing can be touched.
    void watch(std::string_view inName, double inSecondsLater = 0)
    {
        // Waits up to 60 seconds for the thing to appear, then lets its animation run on before
        // the picture is taken. watch("Die", 1.2) thus shows the die 1.2 seconds into its throw.
        waitToSee(inName, 60);
        stage.Pass(inSecondsLater);
        see(inName);
    }

    // A pre-battle object exists from the scouting on; the scene is tested first, so that the
    // battle's instance is touched only when there is a map.
    static bool isScouting() { return QuestMapScene::Instance() && BattleBase::Instance()->PreBattleClass; }

    void waitForScouts()
    {
        ASSERT_TRUE(stage.Until([this] { return isScouting() && stage.CanSee("CutInTextCG"); }, 60));
    }

    // Stands in for a whole battle. The server closes the encounter as won before the map goes on,
    // since the map's next step would otherwise meet a battle still open. The return is started
    // and not awaited, so the caller can watch what the map does next.
    void winBattle()
    {
        waitForScouts();
        onServer([](LocalServer::Player& player) { EndEncounter(player, true, false); });
        DestroyNow(&BattleBase::Instance()->PreBattleClass->GetGameObject());
        map().returnToQuestMapFromBattle(map().DestroyToken()).Forget();
    }

    // The board as a result shows it again.
    void stopAtFirstBattle()
    {
        // The encounter stays open on the server and the map isn't sent on, so nothing moves while
        // a test plays effects on the board.
        waitForScouts();
        DestroyNow(&BattleBase::Instance()->PreBattleClass->GetGameObject());
        map().ResetBackGroundMap();
    }

    // Effects only name their assets in SetAssetLoad; they have to be loaded here before the
    // effect is played.
    void loadAssetsOf(const std::function<void(std::vector<Asset>&)>& inAdd)
    {
        std::vector<Asset> assets;
        inAdd(assets);
        loadAssets(std::move(assets));
    }

    static std::string spriteOf(int inSquareId)
    {
        return map().MapCommon().MapManager->GetSquareImage(inSquareId).GetSprite()->Name();
    }

    static bool isPieceOn(int inSquareId)
    {
        const Vec2 way = map().MapCommon().HorseGO->GetRectTransform().AnchoredPosition()
            - map().MapCommon().MapManager->GetPathAnchoredPositionById(inSquareId);
        // The piece is moved in floating point, so nearly there counts as there: an offset of
        // (0.03, 0.04) is a distance of 0.05 and passes, one of (3, 4) is 5 and doesn't.
        return std::hypot(way.x, way.y) < 0.1f;
    }

    bool isAway()
    {
        return ask([](LocalServer::Player& player) { return GetParty(player, 1).is_on_sortie; });
    }
};

TEST_F(QuestMapJourney, CrossesTheFirstMap)
{
    stage.SetFrameSeconds(0.25);
    begin("newcomer", {.language = "en"});
    setOut(1, 1);
    readFox();
    EXPECT_EQ(stage.Read("Title/TitleText"), "Willow Ferry");
    EXPECT_EQ(spriteOf(1), "20_01");
    // Square 2 shows its real picture when the piece arrives: 00_01 now, 02_01 once the enemy's
    // face is there.
    EXPECT_EQ(spriteOf(2), "00_01");
    watch("EnemyIcon", 1);
    EXPECT_EQ(spriteOf(2), "02_01");
    EXPECT_TRUE(isPieceOn(2));
    watch("EnemyEncount");
    EXPECT_FALSE(stage.CanSee("EnemyIcon")) << "the leader comes when the face has gone";
    watch("NormalTextCG", 1);
    EXPECT_TRUE(map().Screenshot.GetTakenScreenShot());
    // The shot is handed out once; the second call finds nothing.
    EXPECT_FALSE(map().Screenshot.GetTakenScreenShot());
    EXPECT_TRUE(stage.Find("Background/Hosts").GetComponent<Image>()->GetSprite());
    winBattle();

    // The rest of the way goes over a square with resources, another battle and the leader, whose
    // defeat leads home.
    watch("Die", 1.2);
    watch("IconCG", 0.5);
    EXPECT_EQ(stage.Read("IconText"), "Resources");
    watch("MessageText", 0.8);
    EXPECT_TRUE(stage.Read("MessageText").contains("Found "));
    winBattle();
    watch("BossIcon", 1);
    winBattle();

    ASSERT_TRUE(stage.Until(isHome));
    EXPECT_FALSE(isAway());
    // The shot's file mustn't outlive the sortie.
    EXPECT_FALSE(std::filesystem::exists(PersistentFolder::Path() / "shot.bytes"));
}

TEST_F(QuestMapJourney, AfterABattleItsMusicGoesOnFromWhereItWas)
{
    begin("veteran");
    setOut(1, 1);
    watch("EnemyIcon");
    // The position in the map's music is the measure. The battle's own track has just begun and
    // stands at an earlier time, and after the resume the time must be past this one, which a
    // restart from the beginning wouldn't reach.
    const float before = MorvekSoundManager::GetBgmTime();
    waitForScouts();
    EXPECT_LT(MorvekSoundManager::GetBgmTime(), before) << "the battle has music of its own";
    map().QuestMapCommon->ResumeMapBgm();
    EXPECT_GT(MorvekSoundManager::GetBgmTime(), before);
}

TEST_F(QuestMapJourney, TheFoxLeadsThroughTheFirstFormation)
{
    begin("newcomer", {.at = MorvekScene::Home, .language = "ja"});
    // Both sides have to stand at step 6. No sortie is opened on the server here, because the map
    // asks for it itself, through the tutorial's request and not through the usual start, as the
    // two counts below show.
    onServer([](LocalServer::Player& player) { player.Overwrite("Profile", R"({"tutorial": 6})"); });
    PlayerData::Current().tutorial = 6;
    openMap(SortieKind::Normal, 1, 1);
    readFox();
    watch("NormalTextCG", 1);
    readFox();
    pressHole();
    pressHole();
    EXPECT_TRUE(stage.Until([] { return BattleBase::Instance()->IsBattle; }));
    EXPECT_EQ(server().CountOf("/sally/startup"), 0);
    EXPECT_EQ(server().CountOf("/tutorial/forward"), 1);

    readFox(); // after the opening
    EXPECT_EQ(server().CountOf("/tutorial/battle"), 1);
    // The step is counted up once the battle has been reported, in the client's data as well.
    EXPECT_EQ(PlayerData::Current().tutorial, 7);
    watch("HakujinsenCanvas", 1.5);
    EXPECT_FALSE(stage.CanSee("SpeedUpButton"));
}

TEST_F(QuestMapJourney, ASwordThatBreaksLeavesTheSortie)
{
    begin("veteran", {.changes = "change 54 hp=5 amulet=0"});
    setOut(1, 1);
    // The id is noted before the battle, because afterwards the sword can't be looked up in the
    // party any more.
    const int doomed = ask([](LocalServer::Player& player) { return GetParty(player, 1).members[1]; });
    waitForScouts();
    // The encounter exists only once the scouts are out, so this can't be set earlier. It makes
    // the enemy strong enough to break a sword with 5 hp and no amulet.
    onServer([](LocalServer::Player& player) { player.Get<LocalServer::Sortie>().encounter->difficulty = 90; });
    watch("Formation2", 1);
    stage.Tap("Formation2");
    stage.Pass(0.3);
    stage.Tap("RolloverButton");
    watch("BattleStartCanvas", 5);
    // The formation tapped above has to be the one the battle was fought in.
    EXPECT_EQ(BattleBase::Instance()->BattleTurnDataClass->PlayerFormationId, 2);
    EXPECT_FALSE(map().QuestMapCommon->SallyData().SallyParty->PartySwordDic().Contains(doomed));
}

TEST_F(QuestMapJourney, BeansAreThrownInTheirEvent)
{
    begin("veteran");
    setOut(1, 1);
    waitForScouts();
    // The scouting gives way to a battle that is made below and passed to the client without a
    // request.
    DestroyNow(&BattleBase::Instance()->PreBattleClass->GetGameObject());
    LocalServer::BattleRecord battle;
    onServer([&](LocalServer::Player& player) {
        battle = LocalServer::Fight({SideOf(player, 4, 1), EnemyParty(player, {.difficulty = 8})}, 1);
    });
    // Volleys are kept by the enemy's serial id, so the id of the first enemy is looked up first.
    // Its damage is then set to 7, the number that has to appear on the screen.
    LocalServer::VolleyTarget& ogre = battle.first_atk.bean.enemy[battle.enemy->party.Get(1).serial_id];
    ogre.def = JsonValue::Parse(R"([{"sword": 7}])");
    // The beans need an event of their type to be running: the table gets one with id 7, and the
    // player's current event is pointed at it.
    LoadRows<EventMasterTable>({{{"EventId", "7"}, {"Type", "7"}}});
    PlayerData::Current().EventId = 7;

    stage.Await(BattleBase::Instance()->BeginBattle(LocalServer::ToJson(battle)));
    watch("SetsubunEnsenAttackContentCanvas", 0.7);
    watch("DamageNumText");
    EXPECT_EQ(stage.Read("DamageNumText"), "7");
}

TEST_F(QuestMapJourney, TellsAStoryAndWarnsOfTheStrongEnemy)
{
    begin("newcomer", {.changes = "sword 89 party=1\ncleared 1 1", .language = "en"});
    openOnServer(SortieKind::Normal, 1, 1);
    // Set between the two halves of setOut, before the client's first step. At 100 percent the
    // strong enemy doesn't depend on luck.
    onServer([](LocalServer::Player& player) { player.Get<LocalServer::Sortie>().powerful_percent = 100; });
    openMap(SortieKind::Normal, 1, 1);
    // Tried again and again until it succeeds, since the story has to be playing before it can be
    // broken off.
    ASSERT_TRUE(stage.Until(AdvManager::AbortAdv));
    waitFor("CommonPopup");
    EXPECT_TRUE(stage.Read("CommonPopup/Body").contains("A Promise at the Ferry"));
    stage.Tap("SingleButton");

    readFox();
    watch("MagatsuIconEffect/Mark", 1);
    watch("MagatsuTextCG", 1);
    watch("MessageText", 1);
    // The warning has to be followed by a message, not straight away by the battle.
    EXPECT_FALSE(isScouting());
}

TEST_F(QuestMapJourney, PresentsRewardsAndTheNextMap)
{
    begin("veteran", {.language = "en"});
    setOut(3, 4);
    stopAtFirstBattle();

    QuestMapReward& queue = *map().MapCommon().Reward;
    // Rewards are shown in the order they were added, so the help bill comes before the coins.
    queue.AddRewardItemData(8, 1, "A help bill");
    queue.AddRewardItemData(0, 4, "Some coins");
    bool hasEnded = false;
    // The effect runs on as a task while the test watches and taps; awaiting it here would leave
    // nobody to tap.
    const Task<> rewards = QuestMapRewardManager::Instance()->PlayRewardEffect<QuestMapRewardNormalMap>(
        Make<QuestMapRewardNormalMapData>(true, queue.QuestMapRewardItemDataList, [&] { hasEnded = true; }), true, {});
    watch("CutInTextImage", 0.8);
    stage.Pass(1);
    stage.Tap("WaitTapButton");
    watch("RewardItemImage", 1);
    EXPECT_EQ(stage.Read("RewardItemDefaultText"), "A help bill");
    // Without a tap the first reward gives way to the second within this time.
    stage.Pass(6.5);
    EXPECT_EQ(stage.Read("RewardItemDefaultText"), "Some coins");
    stage.Tap("WaitTapButton");
    stage.Await(rewards);
    EXPECT_TRUE(hasEnded);

    loadAssetsOf([](auto& assets) { map().Movie().SetAssetLoad(assets); });
    const Task<> movie = map().Movie().PlayBossMoveEffect({});
    watch("Text1Text", 4.5);
    stage.Await(movie);
    map().Movie().SetMovieInsOff();

    // A next map is announced only if there is one: field 4 of era 8 can be announced, field 5
    // can't, nor can 0, 0.
    EXPECT_FALSE(QuestMapNewStage::CheckIsFieldAvailable(0, 0));
    EXPECT_TRUE(QuestMapNewStage::CheckIsFieldAvailable(8, 4));
    EXPECT_FALSE(QuestMapNewStage::CheckIsFieldAvailable(8, 5));
    // The map that follows field 4 of era 3 is field 1 of era 4, whose name is read below.
    loadAssetsOf([](auto& assets) { map().NewStage().SetAssetLoad(4, 1, false, assets); });
    const Task<> news = map().NewStage().PlayNewStage({});
    watch("OpenMessageCG", 0.4);
    EXPECT_EQ(stage.Read("EraNameText"), "Maples");
    stage.Pass(2.2);
    // The announcement has been played but waits for the tap before it ends.
    EXPECT_FALSE(news.IsDone());
    stage.Tap("ContentButton");
    stage.Await(news);
}

TEST_F(QuestMapJourney, LeadersFleeIntoTheirNextLayer)
{
    begin("veteran", {.changes = "cleared 8 4\nset Eras {\"layers\": {\"804\": 2}}", .language = "ja"});
    for (const auto& [era, title] : {std::pair(6, "月の御殿・表門"), {8, "宵闇の城・城壁"}}) {
        setOut(era, 4);
        stopAtFirstBattle();
        EXPECT_EQ(stage.Read("Title/TitleText"), title);
        loadAssetsOf([](auto& assets) { map().Movie().SetAssetLoad(assets); });
        // Plays the flight right from the first battle's board, so the leader needn't be reached
        // first.
        const Task<> flight = map().Movie().PlayBossMoveEffect({});
        watch("Leader", 1.4);
        stage.Await(flight);
        // The leader's image is still there after the flight, but wholly transparent.
        EXPECT_EQ(stage.Find("Leader").GetComponent<Image>()->Alpha(), 0);
        // Leaves the map, so that the next round loads its own scene and title.
        goTo(MorvekScene::Home);
    }
}

TEST_F(QuestMapJourney, TheParallelPastOpensAndEndsWithItsLantern)
{
    begin("veteran", {.language = "zhtw"});
    setOut(1, 1, SortieKind::ParallelPast);
    watch("Answer", 1);
    readFox();
    stopAtFirstBattle();

    QuestMapReward& queue = *map().MapCommon().Reward;
    queue.AddRewardItemData(6011, 1, "鏡之碎片");
    const Task<> rewards = QuestMapRewardManager::Instance()->PlayRewardEffect<QuestMapRewardParallelPast>(
        Make<QuestMapRewardParallelPastData>(false, queue.QuestMapRewardItemDataList), true, {});
    watch("NewArtifactPieceCutIn/Piece", 0.8);
    watch("RewardItemImage", 1);
    stage.Tap("WaitTapButton");
    stage.Await(rewards);

    // The cast to a reference throws if the map had been set up for another kind of sortie.
    const Task<> ending = dynamic_cast<QuestMapParallelPast&>(*map().QuestMapCommon).PlayEndingEffect({});
    watch("SkipButton", 1);
    stage.Find("SkipButton").GetComponent<Button>()->Click();
    stage.Pass(1);
    EXPECT_FALSE(ending.IsDone()); // the first map's can't be skipped
    stage.Await(ending);
}

TEST_F(QuestMapJourney, ResumesBeforeTheBattleThatWasInterrupted)
{
    begin("veteran");
    openOnServer(SortieKind::ParallelPast, 1, 1);
    // One step on the server brings the party to a battle that the client has never heard of, as
    // if the game had been closed there.
    onServer([](LocalServer::Player& player) {
        AbstractSallyForwardApi step;
        StepForward(player, SortieKind::ParallelPast, step);
    });
    resume();
    waitForScouts();
    EXPECT_TRUE(isPieceOn(2));
    EXPECT_EQ(spriteOf(2), "02_01");
    // The waiting battle is taken up as it is; a request to go forward would have moved the party
    // past it.
    EXPECT_EQ(server().CountOf("/sally/parallelpastforward"), 0);
    winBattle();
    // The throw of the die decides which of the two squares follows.
    EXPECT_TRUE(stage.Until([] { return isPieceOn(3) || isPieceOn(4); }));
}

TEST_F(QuestMapJourney, OffersToContinueWhenTheWaitingBattleHasNoEnemy)
{
    begin("veteran");
    openOnServer(SortieKind::ParallelPast, 1, 1);
    // Puts an empty encounter in place, one that is waiting but has no enemy party to fight.
    onServer([](LocalServer::Player& player) { player.Get<LocalServer::Sortie>().encounter.emplace(); });
    resume();
    ASSERT_TRUE(stage.Until([] { return !PlayerData::Current().CanWeReturnToParallelPast; }));
    EXPECT_FALSE(map().MapCommon().Return->IsReturnEncountAvailable);
    // With nothing to fight, the sortie is treated as standing after a battle, where the player
    // may go on or return home.
    EXPECT_TRUE(map().QuestMapCommon->GetLeaderSword()->IsBattleResult);

    map().QuestMapCommon->ReturnHomeFromContinue({}).Forget();
    ASSERT_TRUE(stage.Until(isHome));
    EXPECT_FALSE(isAway());
}

TEST_F(QuestMapJourney, AGuideOfTheNightIsRecordedWhenItHasBeenRead)
{
    begin("veteran", {.changes = R"(set Guides {"has_seen_all": false, "seen": [35]})"});
    setOut(6, 3);
    watch("MessageText", 1);
    // The fox speaks before the first step, so the server hasn't been asked to go forward yet.
    EXPECT_EQ(server().CountOf("/sally/forward"), 0);
    tapUntil([this] { return stage.CanSee("CommonPopup"); }); // through the story of this party's two swords as well
    onServer([](LocalServer::Player& player) { EXPECT_TRUE(HasSeenGuide(player, GuideNo::ON_MAP_6_3)); });
}

TEST_F(QuestMapJourney, AtADeadEndTheFoxWaitsForTheFind)
{
    begin("veteran", {.language = "en"});
    openOnServer(SortieKind::Normal, 2, 4);
    onServer([](LocalServer::Player& player) {
        // Puts the party near the end of the wrong road, with a history that fits its square, so
        // that one step is enough. The fixed state of the luck makes the throw the same in every
        // run.
        auto& sortie = player.Get<LocalServer::Sortie>();
        sortie.square_id = 7;
        sortie.history = {1, 3, 5, 7};
        player.Luck().state = 9; // throws odd numbers, which lead astray
    });
    openMap(SortieKind::Normal, 2, 4);
    watch("MessageText", 0.8);
    EXPECT_NE(stage.Read("MessageText").find("Found"), std::string::npos);
    // The find is shown first and the fox comes after it; after its words the party goes home.
    watch("MessageFox/NextArrow");
    EXPECT_TRUE(stage.Read("MessageFox/MessageText").starts_with("The road ends here."));
    readFox();
    EXPECT_TRUE(stage.Until(isHome));
}

TEST_F(QuestMapJourney, TheFoxSpeaksOnceInEachSituation)
{
    using enum TextInfoData::FoxSituation;
    begin("veteran", {.language = "en"});
    setOut(4, 2);
    stopAtFirstBattle();
    AbstractQuestMapSetter& setter = *map().QuestMapCommon;
    // Two of the three talks are for the battle's result and one is for the return point, to show
    // that situations are used up separately.
    MorvekEvents::NotifyMapInfoReceived({LocalServer::FoxSays(BattleResult, "swr_defeat"),
                                         LocalServer::FoxSays(ReturnPoint, "swr_boss_fled"),
                                         LocalServer::FoxSays(BattleResult, "swr_dead_end")});
    const Task<> speech = setter.PlayFrontFadeFox(BattleResult, {});
    watch("MessageFox/NextArrow");
    EXPECT_TRUE(stage.Read("MessageFox/MessageText").starts_with("Let’s fall back"));
    readFox();
    stage.Await(speech);
    // Already finished when it returns: the situation has had its talk, although two were received
    // for it. The one for the return point is still waiting.
    EXPECT_TRUE(setter.PlayFrontFadeFox(BattleResult, {}).IsDone());
    EXPECT_TRUE(setter.HasFoxInfoBySituation(ReturnPoint));
}

TEST_F(QuestMapJourney, GoesOnWithoutAPictureOrAFaceOfTheDie)
{
    begin("veteran");
    setOut(2, 1);
    ASSERT_TRUE(stage.Until([this] {
        // A folder takes the name of the picture's file, so writing the picture fails. It is made
        // again at each check until the enemy appears, which is harmless when it exists already.
        std::filesystem::create_directories(PersistentFolder::Path() / "shot.png"); // no file can be written there
        return stage.CanSee("EnemyIcon");
    }));
    stopAtFirstBattle();
    // There is no shot to hand out, yet the map has come as far as the battle.
    EXPECT_FALSE(map().Screenshot.GetTakenScreenShot());

    const auto die =
        stage.Await(AssetBundleManager::Instance()->LoadAsset<GameObject>(QuestMapDice::GetBaseDiceAssetPath(), {}));
    map().MapCommon().Dice->SetPrefabAsset(die);
    // A die has no face for 7, so the throw is over at once instead of waiting for an animation.
    EXPECT_TRUE(map().MapCommon().Dice->PlayDice(7, {}, {}).IsDone());
}

TEST_F(QuestMapJourney, ASquareCanBeChosenOnlyWhileTheMapWaits)
{
    begin("veteran");
    setOut(5, 1);
    stopAtFirstBattle();
    TapToNext& tap = *map().MapCommon().TapToNext;
    tap.InitializeTap(true);
    tap.SetLocation(TapToNext::LocationEnum::DownLeft);
    loadAssetsOf([&](auto& assets) { tap.SetAssetLoad(assets); });
    std::vector<int> chosen;
    tap.TapSystem()->OnPresTapTileObservable().Subscribe(tap, [&](int squareId) { chosen.push_back(squareId); });
    // Supplies the squares that may be chosen; it has to be set before SetupTilesToTap, which lays
    // out the tiles for them.
    tap.TapSystem()->TileTapArrayCallback = [] { return std::vector {3, 4}; };
    tap.TapSystem()->SetupTilesToTap();
    // Comes before WaitForTap and must be ignored: at the end chosen holds just the 4.
    stage.Find("3/TileButton").GetComponent<Button>()->Click();

    const Task<> choice = tap.WaitForTap({});
    // The blinking text shows that the map is now waiting, so the tap that follows counts.
    waitFor("BlinkText");
    stage.Tap("4/TileButton");
    stage.Await(choice);
    EXPECT_EQ(chosen, std::vector {4});
    EXPECT_FALSE(stage.CanSee("TapTileEffect") || stage.CanSee("BlinkText"));
}

}
