/*
 * Gathers the ways to another scene or popup behind a few static calls, which keep no state. GoTo
 * only asks for the scene change and returns; Leave builds on it and then waits for good. The
 * popup calls build on OpenPopup, which looks up the manager at the time of the call.
 */
#include "Scripts/Scenes/Home/HomeLinks.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/SwordRecords/PartyBaseData.h"
#include "Scripts/Player/Swords/PartyData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

void HomeLinks::GoTo(MorvekScene inScene, Shared<SceneArguments> inArguments)
{
    MorvekSceneManager::Instance()->LoadSceneAssetbundle(inScene, std::move(inArguments), true);
}

Task<Ref<AbstractPopup>> HomeLinks::OpenPopup(AbstractPopupInfo inPopup, Shared<AbstractPopupArguments> inArguments,
                                              CancellationToken inToken)
{
    co_return co_await PopupManager::Instance()->Create(IPopupInfo<AbstractPopup> {inPopup}, inArguments, inToken);
}

Task<> HomeLinks::OpenUntilClosed(AbstractPopupInfo inPopup, Shared<AbstractPopupArguments> inArguments,
                                  CancellationToken inToken)
{
    return AbstractPopup::OpenUntilClosed(OpenPopup(inPopup, std::move(inArguments), inToken), inToken);
}

Task<> HomeLinks::GoToConquest(CancellationToken inToken)
{
    namespace Terms = LocalizationKeys::SCENE::HOME;
    const auto& parties = PlayerData::Current().SwordPartyData->PartyList;
    // The second party is at index 1. The size is checked first, so a shorter list is never read
    // beyond its end; the player is then told instead of sent on.
    if (parties.size() < 2 || parties[1]->PartyStatus <= PartyData::STATUS_NOT_OPEN)
        return CommonPopupManager::Instance()->Tell(Terms::CONQUEST_UNOPENED_POPUP_TITLE,
                                                    Terms::CONQUEST_UNOPENED_POPUP_TEXT, inToken);
    GoTo(MorvekScene::Conquest);
    return {};
}

Task<> HomeLinks::Leave(MorvekScene inScene, Shared<SceneArguments> inArguments, CancellationToken inToken)
{
    GoTo(inScene, std::move(inArguments));
    // The scene change runs on by itself. Completing here would let the caller carry on with its
    // next step.
    return Forever(inToken);
}

}
