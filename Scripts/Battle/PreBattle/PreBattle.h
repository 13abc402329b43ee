#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/System/AssetBundleManager/Asset.h"

namespace Engine {
class AudioClip;
class Button;
class CanvasGroup;
class Image;
class RectTransform;
class Sprite;
class Text;
class ToggleGroup;
}

namespace Morvek {

class FormationSelect;
class ScoutingSequence;

// Before a battle: the leader scouts, and the player chooses a formation against what was found. View:
// PreBattle/PreBattle among the battle effects. It stays until the battle is over, which reads its formations.
class PreBattle final : public Component {
    COMPONENT(PreBattle, Component)

public:
    using FormationId = BattleData::FormationIdEnum;
    enum class ParamType { Attack, Leadership, Mobility, Impulse, DeathBlow };

    struct FormationData {
        FormationId Id {};
        FormationId DisadvantageId {}; // the one that beats it
        Ref<Engine::Sprite> Sprite;
        int Order = 0;
        std::vector<ParamType> IncreaseParamList, DecreaseParamList;
        std::string ShortName, FormationName, Description, Effect; // from the master data

        RECORD(FormationData, Id, DisadvantageId, Sprite, Order, IncreaseParamList, DecreaseParamList)
    };

    // Done when scouting has begun. An enemy formation of 0 was not found out.
    Task<> InitializePreBattle(int inLeaderSerialId, int inEnemyFormationId, bool inIsTutorial,
                               CancellationToken inToken);
    // Once, with the formation.
    const Observable<int>& OnStartBattleObservable() const { return m_onStartBattleSubject; }

    const FormationData* GetFormationData(FormationId inId) const; // none for an unknown one
    GameObject& SearchLightGO() const;                             // is ready as it comes

private:
    void addFrameLoads(std::vector<Asset>& ioAssetList);
    void createFormationList();
    void addEntry(FormationData& ioFormation);
    Task<> scoutAndChoose(CancellationToken inToken);
    Task<> showFormationList(CancellationToken inToken);
    bool canChooseAutomatically() const;

    FormationSelect& entryOf(FormationId inId) const;
    void selectFormation(FormationId inId);
    void showSelection();
    Task<> onAutomaticSwitch(CancellationToken inToken);
    Task<> onPressConfirm(CancellationToken inToken);
    Task<> confirm(FormationId inId, CancellationToken inToken);

    Ref<ScoutingSequence> m_scouting;
    std::vector<FormationData> m_formationDataList;
    Ref<CanvasGroup> m_formationSelectCG;
    Ref<ToggleGroup> m_formationListTG;
    Ref<GameObject> m_formationContentPrefab;
    Ref<Text> m_enemyFormationName;
    Ref<Text> m_descriptionFormationNameText, m_descriptionText, m_descriptionFormationEffect;
    Ref<Button> m_rolloverButton; // lies over the selected entry, so that a second tap confirms it
    Ref<GameObject> m_fixButtonGO;

    Ref<Sprite> m_advantageFrameSprite, m_disadvantageFrameSprite;
    std::vector<Ref<FormationSelect>> m_formationSelectClassList;
    const FormationData* m_enemyFormation = nullptr;
    FormationId m_selectFormationId = FormationId::UNKNOWN;
    bool m_isTutorial = false;
    bool m_isDecided = false;
    Subject<int> m_onStartBattleSubject;
};

}

template<>
inline constexpr const char* Engine::ENUM_TEXT<Morvek::PreBattle::FormationId> =
    "Unknown, Gyorin, Kakuyoku, Hou, Outai, Gankou, Gyakkou";
