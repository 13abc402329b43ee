#pragma once

#include "Engine/Stage.h"
#include "Tools/QuickStart/QuickStart.h"

namespace Morvek {

// The whole game with its server, as the veteran or a player like him, at home.
class VeteransGame {
public:
    explicit VeteransGame(const std::string& inPlayer = "veteran");

    void DownloadAll();
    // Returns when the scene stands.
    void GoTo(MorvekScene inScene, Shared<SceneArguments> inArguments = {});
    // Heals and rests everybody, and goes up to the last button before the map.
    void PrepareSortie(int inEpisodeId, int inFieldId);
    void PrepareSortieFromEarlierTop();
    // The same for a floor of the coin vault, which must be open.
    void PrepareVault();
    void PrepareVaultFromEarlierTop();
    void Press(std::string_view inName); // once it can be
    // Taps through battles and results until the party is back. The function is called between the taps.
    void FinishSortie(const std::function<void()>& inMeanwhile);
    void FinishFloor(const std::function<void()>& inMeanwhile); // of the vault, and goes home from there
    void OnServer(const std::function<void(LocalServer::Player&)>& inEdit);

    static constexpr const char* START_BUTTON = "StartButton/Button";
    static constexpr const char* EARLIER_START_BUTTON = "QuestStartButton";

    Stage stage;

private:
    void restParty();
    void waitForStart(const char* inStartButton);
    void tapHome(std::initializer_list<const char*> inChoices, const std::function<void()>& inMeanwhile);
    void waitForScene();

    std::optional<QuickStart> m_start;
};

}
