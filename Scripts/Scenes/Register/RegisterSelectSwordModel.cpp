/*
 * Asks the player to confirm the chosen warrior, sends the choice to the server and then loads the
 * home scene.
 */
#include "Scripts/Scenes/Register/RegisterSelectSwordModel.h"

#include "Scripts/Api/Repository/Account/TutorialApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Records/Account/TutorialApi.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

Task<> RegisterSelectSwordModel::OpenSwordRegisterModal(int inSwordId, CancellationToken inToken)
{
    namespace Terms = LocalizationKeys::POPUP::REGISTER;
    const CommonPopupData question(Terms::SELECT_SWORD_CONFIRMATION_TITLE, Terms::SELECT_SWORD_CONFIRMATION,
                                   CommonPopupType::YesNo);
    // A refusal ends the task here: nothing is sent, the voice plays on and the player can choose
    // again.
    if (!co_await CommonPopupManager::Instance()->Ask(question, inToken))
        co_return;
    // Awaited, so that the home scene isn't loaded before the request for the first warrior has
    // finished.
    co_await sendSelectSword(inSwordId, inToken);
    MorvekSceneManager::Instance()->LoadSceneAssetbundle(MorvekScene::Home, {}, true);
}

Task<> RegisterSelectSwordModel::sendSelectSword(int inSwordId, CancellationToken inToken)
{
    MorvekSoundManager::StopAllVoices();
    co_await TutorialApiRepository::Sword(inSwordId, inToken);
}

}
