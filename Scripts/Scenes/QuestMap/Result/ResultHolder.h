#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
class CanvasGroup;
}

namespace Morvek {

class ResultBattleEnemy;
class ResultBattlePlayer;
class ResultExperience;

// The button over the whole result. It can be pressed only while a tap is awaited, and shows its hint for so long.
class ResultScreenButton final : public Component {
    COMPONENT(ResultScreenButton, Component)
public:
    Task<> WaitForClick(CancellationToken inToken);

private:
    void lateUpdate() override;

    Ref<Button> m_button;
    Ref<GameObject> m_tapHintGO;
    bool m_isWaiting = false;
    bool m_wasWaiting = false; // in the frame before
};

// The parts of the result popup that its setter works with too.
class ResultHolder final : public Component {
    COMPONENT(ResultHolder, Component)
public:
    Ref<ResultBattlePlayer> BattlePlayer;
    Ref<ResultBattleEnemy> BattleEnemy;
    Ref<ResultExperience> Experience;
    Ref<ResultScreenButton> ScreenButton;
    Ref<CanvasGroup> MainCanvasGroup;
    Ref<GameObject> TopContentRootGO;
    Ref<GameObject> DorvanContentGO; // the player's name and level
};

}
