#pragma once

#include "Scripts/System/AbstractScene.h"

namespace Engine {
class Button;
class Text;
}

namespace Morvek {

class MorvekDropdownButton;
struct BattleBattleApi;

// Shows either result of a recorded battle, without a sortie. A record is a battle's decrypted reply, as a file in
// JSON_DATA_PATH; the player's swords and parties are replaced by those that it tells of.
class BattleResultDebugManager final : public AbstractScene {
    COMPONENT(BattleResultDebugManager, AbstractScene)
public:
    static constexpr const char* JSON_DATA_PATH = "Content/Debug/BattleResultJson/"; // from the working folder

    Task<> MorvekSceneStart(Shared<SceneArguments> inArguments) override;

private:
    void readRecords();
    void select(int inIndex);

    using Play = Task<> (BattleResultDebugManager::*)(std::shared_ptr<const BattleBattleApi>, CancellationToken);

    Task<> startDebug(Play inPlay, CancellationToken inToken);
    // Both throw for a record that can't be shown.
    static std::shared_ptr<const BattleBattleApi> getBattleData(const std::string& inText);
    static void setupParty(const BattleBattleApi& inBattle);
    Task<> playPopup(std::shared_ptr<const BattleBattleApi> inBattle, CancellationToken inToken);
    Task<> playEarlierResult(std::shared_ptr<const BattleBattleApi> inBattle, CancellationToken inToken);

    Ref<GameObject> m_panelGO; // all that is seen between two results
    Ref<Button> m_startButton, m_earlierButton;
    Ref<Button> m_sortieButton; // to the quest top, for sorties whose battles end in the earlier result
    Ref<Text> m_cautionText;    // why a record can't be shown
    Ref<MorvekDropdownButton> m_selectJsonDataDropdown;

    std::vector<std::string> m_jsonDataStringArray, m_jsonDataNameArray; // read once, at the start
    size_t m_selected = 0;
};

}
