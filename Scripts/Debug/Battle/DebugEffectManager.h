#pragma once

#include "Scripts/Debug/Battle/DebugEffectSword.h"
#include "Scripts/System/AbstractScene.h"

namespace Engine {
class Button;
class InputField;
class Text;
class Toggle;
}

namespace Morvek {

class DebugEffectInputHelper final : public Component {
    COMPONENT(DebugEffectInputHelper, Component)
public:
    Ref<InputField> InputClass;
    Ref<Text> Placeholder;
};

class DebugEffectButtonHelper final : public Component {
    COMPONENT(DebugEffectButtonHelper, Component)
public:
    Ref<Button> ButtonClass;
    Ref<Text> TextLabel;
};

// Plays one cut-in of the battle at a time, for swords whose ids are typed in. Each run loads what it shows and lets it
// go afterwards; the controls are hidden meanwhile.
class DebugEffectManager final : public AbstractScene {
    COMPONENT(DebugEffectManager, AbstractScene)
public:
    enum EffectId { ID_ATTACK = 1, ID_INJURY, ID_DEATH, ID_RESURRECT, ID_AWAKE, ID_DOUBLE, ID_DUEL, ID_PARRY };

    Task<> MorvekSceneStart(Shared<SceneArguments> inArguments) override;

    Ref<GameObject> SwordSetTrans, EffectButtonTrans; // hold the inputs, and the toggles and buttons
    Ref<GameObject> PanelGo;                          // effects are placed here
    Ref<GameObject> SwordSetPrefab, EffectTogglePrefab, EffectButtonPrefab;

private:
    struct ButtonHelper {
        const char* Title;
        EffectId ID;
        const char* AssetPath; // from Battle/Effects/Battle
        void (DebugEffectManager::*Spawn)(GameObject& ioEffect);

        bool NeedsSecondSword() const { return ID >= ID_DOUBLE; }
    };
    static const std::array<ButtonHelper, 8> buttonTitleArray;

    Ref<InputField> addInput(const std::string& inPlaceholder);
    void addToggle(const std::string& inLabel, bool DebugEffectManager::* inFlag);
    void addButton(const ButtonHelper& inEffect);
    void showControls(bool inAreShown) const;

    Task<> callEffect(ButtonHelper inEffect, CancellationToken inToken);
    bool readSword(const InputField& inField, DebugEffectSword& outSword) const;
    std::vector<Asset> listSwordAssets(const ButtonHelper& inEffect);

    void spawnAttack(GameObject& ioEffect);
    void spawnInjury(GameObject& ioEffect);
    void spawnDeath(GameObject& ioEffect);
    void spawnResurrection(GameObject& ioEffect);
    void spawnAwake(GameObject& ioEffect);
    void spawnDouble(GameObject& ioEffect);
    void spawnDuel(GameObject& ioEffect);
    void spawnParry(GameObject& ioEffect);
    std::function<void()> endCallback();

    Ref<GameObject> m_controlsGO; // the two containers and their ground
    Ref<Text> m_refusalText;

    Ref<InputField> m_swordFirst, m_swordSecond;
    bool m_isInjured = false, m_isSerious = false;
    DebugEffectSword m_first, m_second; // of the present run
    bool m_isEffectPlaying = false;
};

}
