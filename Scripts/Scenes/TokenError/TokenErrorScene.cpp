/*
 * Shows the text for a lost session and, outside the browser, a button that reboots the game. In
 * the browser the button is hidden and left unconnected, and the text is another one.
 */
#include "Scripts/Scenes/TokenError/TokenErrorScene.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Localization/LocalLocalizationKeys.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

VIEW(TokenErrorScene, m_touches, m_errorText, m_applyButton)

void TokenErrorScene::setUp()
{
    namespace Terms = LocalLocalizationKeys::SCENE::TOKENERROR;
    if (DeviceData::IsPlatformWebGL()) {
        m_applyButton->GetGameObject().SetActive(false);
        m_errorText->SetText(Terms::ERROR_TEXT_3_WEBGL);
        return;
    }
    answer(m_applyButton, &TokenErrorScene::reboot);
    m_errorText->SetText(Terms::ERROR_TEXT_3);
}

void TokenErrorScene::reboot()
{
    // Comes before the reboot, so that a second press can't ask for another.
    m_touches->SetBlockingTouches(false);
    MorvekSceneManager::Instance()->Reboot(false);
}

}
