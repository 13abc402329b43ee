#pragma once

#include "Engine/Data/JsonValue.h"
#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
class Text;
}

namespace Morvek {

// Asks whether to go to the battle that a raid forces on the castle, and tells when the server won't let the party go.
class ForceBattlePopup final : public Component {
    COMPONENT(ForceBattlePopup, Component)
public:
    void Initialize();
    // The reply of a sortie that was accepted. Null when the player declined or was refused.
    Task<JsonValue> StartPopup(CancellationToken inToken);

private:
    Task<> sally(CancellationToken inToken);

    Ref<GameObject> m_popupGO;
    Ref<GameObject> m_confirmationContentGO;
    Ref<Text> m_confirmationText;
    Ref<Button> m_yesButton;
    Ref<Button> m_noButton;
    Ref<Text> m_conditionsText;
    Ref<GameObject> m_canNotSallyContentGO;
    Ref<Text> m_canNotSallyConfirmationText;
    Ref<Text> m_canNotSallyConditionsText;
    Ref<Button> m_exitButton;

    JsonValue m_responseData;
    bool m_isClosePopup = false;
};

}
