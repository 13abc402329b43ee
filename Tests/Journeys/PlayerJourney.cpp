/*
 * Runs the game and an embedded server side by side for a test, and drives the game from scene to
 * scene. begin and goOnAs fill m_start, which everything that touches the server or starts the
 * game anew relies on, so one of them has to come first. Each way into the game ends in
 * waitForScene, so a test goes on only when the scene stands. At the end differencesFromServer
 * reads the game's PlayerData and the server's player together and turns each mismatch into a line
 * of text.
 */
#include "Tests/Journeys/PlayerJourney.h"

#include "Engine/Assets/Resources.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Scenes/Scenes.h"
#include "Scripts/MasterData/MasterTable/Trade/ConsumableMasterTable.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Server/Rules/Army.h"
#include "Server/Rules/Collection.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Swords.h"
#include "Tests/Support/ForcedLanguage.h"
#include "Tests/Support/ProjectFolder.h"

namespace Morvek {

// Noon of the day in DAY, so that DAY=2027-01-31 gives 2027-01-31 12:00:00, or else USUAL_NOW. A
// day that can't be parsed throws instead of falling back to the usual one.
static LocalServer::Seconds usualNow()
{
    const char* const day = std::getenv("DAY");
    const auto time = LocalServer::ParseTime(day ? Format("{} 12:00:00", day) : PlayerJourney::USUAL_NOW);
    return time ? *time : throw std::invalid_argument(Format("DAY={} is no date like 2027-01-31", day));
}

void PlayerJourney::begin(const std::string& inPlayer, QuickStart::Options inOptions)
{
    // A forced language wins even over one that the test names in its options.
    if (!ForcedLanguage().empty())
        inOptions.language = ForcedLanguage();
    // This replaces an earlier start. usualNow() is worked out even when the options name a date
    // of their own, so a malformed DAY throws here in either case.
    m_start.emplace(inPlayer, std::move(inOptions), usualNow());
    launch();
}

void PlayerJourney::goOnAs(LocalServer::Game::Account inAccount)
{
    m_start.emplace(std::move(inAccount));
    // Not launch(), which would set the clock by a server that doesn't exist here. The wall clock
    // stays as it is.
    enter();
}

void PlayerJourney::killGame()
{
    // The server is revived before launch(), which asks it for the time. m_start outlives the
    // kill, so the same prepared player is run again.
    server().Kill();
    stage.KillGame();
    Resources::SetFile(ProjectFolder() / "build/content/Resources");
    server().Revive();
    launch();
}

void PlayerJourney::launch()
{
    // The wall clock has to be right before Run, or the game would start at a different time from
    // the server's.
    Time::SetWall(Time::WallTime(std::chrono::seconds(server().Now())));
    enter();
}

void PlayerJourney::enter()
{
    stage.Await(m_start->Run());
    waitForScene();
}

void PlayerJourney::startAgain()
{
    // Resume rather than Run: the same m_start goes on with the player it has, and the clock isn't
    // set again.
    stage.Await(m_start->Resume());
    waitForScene();
}

void PlayerJourney::goTo(MorvekScene inScene, Shared<SceneArguments> inArguments)
{
    QuickStart::GoTo(inScene, std::move(inArguments));
    waitForScene();
}

// Waits until no loading scene, fade or black screen is left. A black screen is accepted if a
// SingleButton can be tapped, since the player has to answer that notice before the scene can go
// on.
void PlayerJourney::waitForScene()
{
    const bool isThere = stage.Until([this] {
        // There may be no manager while the game starts over, so it is asked for anew in each turn
        // of the wait.
        const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
        return scenes && !scenes->IsLoadingSceneActive && !scenes->IsFading()
            && (!scenes->IsBlackScreen() || stage.CanTap("SingleButton")); // a notice may stand in front of the dark
    });
    if (isThere) {
        stage.Until(isOpen, 0.5); // its panels come in; a scene may keep its lock for longer
        return;
    }
    see("Missing");
    // An exception ends the whole test, whereas an ASSERT would only leave this helper and let the
    // test go on in the dark.
    throw std::runtime_error(Format("The scene stays dark; it is {}", Scenes::CurrentName()));
}

void PlayerJourney::passTime(std::chrono::seconds inTime)
{
    stage.Until([] { return BusyWorkers() == 0; }); // a request on its way would take it for a time-out
    // The whole span passes in one turn, so passTime(2h) moves the clock by 7200 seconds at once.
    // The frame after it lets the game notice.
    FrameLoop::TurnByHand(double(inTime.count()));
    stage.Frame();
}

void PlayerJourney::restart()
{
    MorvekSceneManager::Instance()->Reboot();
    startAgain();
}

bool PlayerJourney::isStartingOver()
{
    const std::string& scene = Scenes::CurrentName();
    // The manager is checked for null first. isAt doesn't do so and needs a game that is up.
    return !MorvekSceneManager::Instance() || scene == SceneData::SCENE_SPLASH || scene == SceneData::SCENE_BOOT
        || scene == SceneData::SCENE_PREPARATION;
}

bool PlayerJourney::isAt(MorvekScene inScene) { return MorvekSceneManager::Instance()->CheckIsCurrentScene(inScene); }

SwordPartyData& PlayerJourney::store() { return *PlayerData::Current().SwordPartyData; }

void PlayerJourney::loadAssets(std::vector<Asset> inAssets)
{
    stage.Await(AssetBundleManager::Instance()->LoadAssetsAsync(std::move(inAssets), {}));
}

void PlayerJourney::onServer(const std::function<void(LocalServer::Player&)>& inEdit)
{
    server().Game().Edit(m_start->PlayerId(), inEdit);
}

// Works through what the game knows and looks each thing up on the server. Swords, equipment and
// relics that only the server has therefore produce no line.
std::vector<std::string> PlayerJourney::differencesFromServer(bool inMayBeBehind)
{
    constexpr int FREE_DIE = 53;              // the server counts it as a pass
    constexpr std::array GUESTS {29, 41, 73}; // forms of those who join surveys
    std::vector<std::string> differences;
    const auto compare = [&differences](const std::string& what, int game, int server) {
        if (game != server)
            differences.push_back(Format("{}: {} in the game, {} on the server", what, game, server));
    };
    // With inMayBeBehind only a surplus in the game counts: 90 against 100 passes, 110 against 100
    // is listed. Gold, level and the rest go through compare and must match even then.
    const auto compareCount = [&](const std::string& what, int game, int server) {
        if (!inMayBeBehind || game > server)
            compare(what, game, server);
    };
    const PlayerData& game = PlayerData::Current();
    onServer([&](LocalServer::Player& player) {
        ReleaseRepaired(player); // as with the next request: the game knows by itself when a repair is over
        const RCurrency currency = LocalServer::CurrencyRecord(player);
        compareCount("koban", game.money, currency.money);
        // The server keeps gold in two parts, while the game's total holds both.
        compare("gold", game.TotalPoint(), currency.point + currency.point_free);
        compare("the player's level", game.level, player.Get<LocalServer::Profile>().level);
        compare("the secretary's health", game.secretary_hp, LocalServer::SecretaryOf(player).hp);
        for (const ConsumableMaster& item : ConsumableMasterTable::GetAllData()) {
            const int id = item.ConsumableId;
            if (id == FREE_DIE)
                continue;
            compareCount(Format("item {}", id), UserItemDataManager::GetItemNum(id),
                         LocalServer::CountItem(player, id));
        }
        const LocalServer::Army& army = player.Get<LocalServer::Army>();
        for (const Shared<PartyBaseData>& known : game.SwordPartyData->PartyList) {
            // Places are counted from zero here and from one in the message. A party that the
            // server lacks makes at() throw.
            const std::vector<int>& members = army.parties.at(size_t(known->Place().FromZero())).members;
            for (size_t slot = 0; slot < members.size(); ++slot)
                compare(Format("party {}, place {}", known->PartyId, slot + 1), known->SlotSerialIdArray[slot],
                        members[slot]);
        }
        for (const Shared<EquipBaseData>& known : game.SwordPartyData->EquipList)
            compare(Format("soldiers {}", known->SerialId), 1, army.equipment.Contains(known->SerialId));
        for (const Shared<ArtifactData>& known : game.SwordPartyData->ArtifactList())
            compare(Format("relic {}", known->SerialId), 1, army.artifacts.Contains(known->SerialId));
        for (const Shared<SwordBaseData>& known : game.SwordPartyData->SwordList) {
            const LocalServer::Sword* const sword = army.swords.Find(known->SerialId);
            // Only a guest who is gone is passed over; one whom the server still has is compared
            // like any other sword.
            if (!sword && Contains(GUESTS, known->SwordId))
                continue;
            // A missing sword shows up as form 0, and the rest of its comparison is skipped, as
            // there is nothing to read.
            compare(Format("form of sword {}", known->SerialId), known->SwordId, sword ? sword->sword_id : 0);
            if (!sword)
                continue;
            compare(Format("level of sword {}", known->SerialId), known->Level, sword->level);
            compare(Format("lock of sword {}", known->SerialId), known->Protect, sword->protect);
            const bool isInRepair = known->SwordStatus == SwordData::SwordStatusEnum::Repair;
            // A sword that the game still shows in repair may have been healed on the server by
            // ReleaseRepaired. With 20 in the game and the full 50 on the server nothing is
            // listed; with 35 on the server it is.
            if (!isInRepair || sword->hp != LocalServer::StatsOf(*sword).hp)
                compare(Format("health of sword {}", known->SerialId), known->Hp, sword->hp);
        }
    });
    return differences;
}

}
