#include "Scripts/Scenes/Home/HomeLinks.h"

#include "Scripts/Common/PlayerState/PlayerData.h"
#include "Scripts/Common/PlayerState/Swords/PartyData.h"
#include "Scripts/Common/PlayerState/Swords/SwordPartyData.h"
#include "Scripts/Common/Popups/ComingSoon.h"
#include "Scripts/Common/Popups/CommonPopupManager.h"
#include "Scripts/Common/Popups/PopupManager.h"
#include "Scripts/Common/SwordRecords/PartyBaseData.h"
#include "Scripts/Common/System/MorvekSceneManager.h"

namespace Morvek {

namespace {

constexpr TermKey CONQUEST_UNOPENED_TITLE {"SCENE-HOME-CONQUEST_UNOPENED_POPUP_TITLE"};
constexpr TermKey CONQUEST_UNOPENED_TEXT {"SCENE-HOME-CONQUEST_UNOPENED_POPUP_TEXT"};

}

Task<> HomeLinks::GoTo(MorvekScene inScene, Shared<SceneArguments> inArguments, CancellationToken inToken)
{
    if (!co_await ComingSoon::TellIfMissing(inScene, inToken))
        MorvekSceneManager::Instance()->LoadSceneAssetbundle(inScene, inArguments, true);
}

Task<Ref<AbstractPopup>> HomeLinks::OpenPopup(AbstractPopupInfo inPopup, Shared<AbstractPopupArguments> inArguments,
                                              CancellationToken inToken)
{
    if (co_await ComingSoon::TellIfMissing(inPopup, inToken))
        co_return nullptr;
    co_return co_await PopupManager::Instance()->Create(IPopupInfo<AbstractPopup> {inPopup}, inArguments, inToken);
}

Task<> HomeLinks::OpenUntilClosed(AbstractPopupInfo inPopup, Shared<AbstractPopupArguments> inArguments,
                                  CancellationToken inToken)
{
    if (const Ref<AbstractPopup> popup = co_await OpenPopup(inPopup, inArguments, inToken))
        co_await popup->OnCloseAsync(inToken);
}

Task<> HomeLinks::GoToConquest(CancellationToken inToken)
{
    const auto& parties = PlayerData::Current().SwordPartyData->PartyList;
    if (parties.size() > 1 && parties[1]->PartyStatus > PartyData::STATUS_NOT_OPEN)
        return GoTo(MorvekScene::Conquest, {}, inToken);
    return Tell(CONQUEST_UNOPENED_TITLE, CONQUEST_UNOPENED_TEXT, inToken);
}

Task<> HomeLinks::Tell(TermKey inTitle, TermKey inText, CancellationToken inToken)
{
    return Untyped(CommonPopupManager::Instance()->Create(inTitle, inText, CommonPopupType::Single, inToken));
}

Task<> HomeLinks::Leave(MorvekScene inScene, Shared<SceneArguments> inArguments, CancellationToken inToken)
{
    MorvekSceneManager::Instance()->LoadSceneAssetbundle(inScene, std::move(inArguments), true);
    return Forever(inToken);
}

}
