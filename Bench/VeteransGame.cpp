/*
 * Plays the game for the benchmarks: starts it with its server, moves between scenes, and taps its
 * way to a sortie and home again. What joins the steps is isOpen, which is asked before a tap by
 * name and after a change of scene. A sortie takes three calls in order: a Prepare method restores
 * the swords and stops at the start button, the caller presses that button, and the matching
 * Finish method taps on until home stands open.
 */
#include "Bench/VeteransGame.h"

#include "Engine/Assets/Resources.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Device/Phone.h"
#include "Engine/Scenes/Scenes.h"
#include "Scripts/Player/WalkConstants.h"
#include "Scripts/Scenes/QuestTop/QuestTopArguments.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Server/Rules/Army.h"
#include "Server/Rules/Swords.h"
#include "Tests/Support/ImpatientPlayer.h"
#include "Tests/Support/ProjectFolder.h"

namespace Morvek {

namespace {

// A scene can be loaded and still be dark, fading or locked, so no one of these answers is enough.
bool isOpen()
{
    const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
    return !scenes->IsLoadingSceneActive && !scenes->IsFading() && !scenes->IsBlackScreen()
        && !scenes->GetIsWallMaskLocked();
}

}

VeteransGame::VeteransGame(const std::string& inPlayer)
{
    Resources::SetFile(ProjectFolder() / "build/content/Resources");
    Phone::Current().place = GeoPoint {WalkConstants::TOWN_LATITUDE, WalkConstants::TOWN_LONGITUDE};
    // The game is made only here, which is why it is held as an optional: the resources and the
    // phone's place have to be set before it runs.
    stage.Await(m_start.emplace(inPlayer, QuickStart::Options(), *LocalServer::ParseTime("2026-12-10 12:00:00")).Run());
    waitForScene();
}

void VeteransGame::DownloadAll() { stage.Await(AssetBundleManager::Instance()->DownloadAllBundles({}, {}), 600); }

void VeteransGame::GoTo(MorvekScene inScene, Shared<SceneArguments> inArguments)
{
    QuickStart::GoTo(inScene, std::move(inArguments));
    waitForScene();
}

void VeteransGame::waitForScene()
{
    if (!stage.Until(isOpen))
        throw std::runtime_error(Format("The scene {} does not open", Scenes::CurrentName()));
    stage.Pass(1);
}

void VeteransGame::restParty()
{
    // The server keeps the wounds and fatigue of the last sortie, and without this they would add
    // up from round to round.
    OnServer([](LocalServer::Player& player) {
        for (auto& [serialId, sword] : player.Get<LocalServer::Army>().swords) {
            LocalServer::Heal(player, sword);
            LocalServer::SetFatigue(player, sword, 100);
        }
    });
    ImpatientPlayer::HurryBattles();
}

void VeteransGame::PrepareSortie(int inEpisodeId, int inFieldId)
{
    restParty();
    GoTo(MorvekScene::QuestTop, Make<QuestTopArguments>(SallyType::Normal, inEpisodeId, inFieldId, true));
    Press("FieldOpenPartyButton");
    waitForStart(START_BUTTON);
}

void VeteransGame::PrepareVault()
{
    restParty();
    GoTo(MorvekScene::QuestTop, Make<QuestTopArguments>(SallyType::Event));
    Press("EventContent/OpenPartyButton");
    waitForStart(START_BUTTON);
}

void VeteransGame::PrepareSortieFromEarlierTop()
{
    restParty();
    GoTo(MorvekScene::QuestTopOld);
    Press("PartySelectButton");
    waitForStart(EARLIER_START_BUTTON);
}

void VeteransGame::PrepareVaultFromEarlierTop()
{
    restParty();
    GoTo(MorvekScene::QuestTopOld);
    constexpr const char* PARTY_BUTTON = "EventQuestTopCommonContent/PartySelectButton";
    // GoTo has already waited for the open scene, so a button that is missing now won't come
    // without the banner.
    if (!stage.CanTap(PARTY_BUTTON)) // who was there last comes back to it at once
        Press("BannerButton");
    Press(PARTY_BUTTON);
    waitForStart(EARLIER_START_BUTTON);
}

void VeteransGame::waitForStart(const char* inStartButton)
{
    // The button may be there while the scene still fades in, so both are asked.
    stage.Until([=, this] { return stage.CanTap(inStartButton) && isOpen(); });
    stage.Pass(1);
}

void VeteransGame::Press(std::string_view inName)
{
    stage.Until([&] { return stage.CanTap(inName) && isOpen(); });
    stage.Tap(inName);
}

void VeteransGame::FinishSortie(const std::function<void()>& inMeanwhile)
{
    tapHome({"ContinuePopup/ContinueButton"}, inMeanwhile);
}

void VeteransGame::FinishFloor(const std::function<void()>& inMeanwhile)
{
    tapHome({"DecisionButton", "StartButton", "ContinuePopup/HomeButton", "ForwardMenu/ReturnButton",
             "CommonPopup/YesButton"},
            inMeanwhile);
}

void VeteransGame::tapHome(std::initializer_list<const char*> inChoices, const std::function<void()>& inMeanwhile)
{
    constexpr int MOST_TAPS = 5000;
    // Home is already the current scene while it is still dark, hence the second question.
    const auto isHome = [] {
        return MorvekSceneManager::Instance()->CheckIsCurrentScene(MorvekScene::Home) && isOpen();
    };
    // The wait does two things: it lets the game run for up to 0.4 between taps, and it ends the
    // loop as soon as home stands. The limit turns a party that is stuck into an error instead of
    // an endless run.
    for (int taps = 0; !stage.Until(isHome, 0.4); ++taps) {
        if (taps == MOST_TAPS)
            throw std::runtime_error("The party does not come home");
        inMeanwhile();
        // The named buttons go before the general way of leading on, which gets its turn only when
        // none of them can be tapped.
        if (const auto choice = FindIf(inChoices, [this](const char* name) { return stage.CanTap(name); }))
            stage.Tap(*choice);
        else
            ImpatientPlayer::TapWhatLeadsOn(stage);
    }
    waitForScene();
}

void VeteransGame::OnServer(const std::function<void(LocalServer::Player&)>& inEdit)
{
    // Changes the records directly, without a request, and for the player with whom the game was
    // started.
    m_start->Server().Game().Edit(m_start->PlayerId(), inEdit);
}

}
