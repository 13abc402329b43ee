#include "Bench/VeteransGame.h"

#include "Engine/Assets/Resources.h"
#include "Engine/Scenes/Scenes.h"
#include "Scripts/Common/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/Common/System/MorvekSceneManager.h"
#include "Scripts/Scenes/QuestTop/QuestTopArguments.h"
#include "Server/Rules/Army.h"
#include "Server/Rules/Swords.h"
#include "Tests/Support/ImpatientPlayer.h"
#include "Tests/Support/ProjectFolder.h"

namespace Morvek {

namespace {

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
    OnServer([](LocalServer::Player& player) {
        for (auto& [serialId, sword] : player.Get<LocalServer::Army>().swords) {
            LocalServer::Heal(sword);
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
    stage.Until([this] { return stage.CanTap(START_BUTTON) && isOpen(); });
    stage.Pass(1);
}

void VeteransGame::PrepareSortieFromEarlierTop()
{
    restParty();
    GoTo(MorvekScene::QuestTopOld);
    Press("PartySelectButton");
    stage.Until([this] { return stage.CanTap(EARLIER_START_BUTTON) && isOpen(); });
    stage.Pass(1);
}

void VeteransGame::Press(std::string_view inName)
{
    stage.Until([&] { return stage.CanTap(inName) && isOpen(); });
    stage.Tap(inName);
}

void VeteransGame::FinishSortie(const std::function<void()>& inMeanwhile)
{
    constexpr int MOST_TAPS = 5000;
    const auto isHome = [] {
        return MorvekSceneManager::Instance()->CheckIsCurrentScene(MorvekScene::Home) && isOpen();
    };
    for (int taps = 0; !stage.Until(isHome, 0.4); ++taps) {
        if (taps == MOST_TAPS)
            throw std::runtime_error("The party does not come home");
        inMeanwhile();
        if (stage.CanTap("ContinuePopup/ContinueButton"))
            stage.Tap("ContinuePopup/ContinueButton");
        else
            ImpatientPlayer::TapWhatLeadsOn(stage);
    }
    waitForScene();
}

void VeteransGame::OnServer(const std::function<void(LocalServer::Player&)>& inEdit)
{
    m_start->Server().Game().Edit(m_start->PlayerId(), inEdit);
}

}
