/*
 * Asks the player to update when the player data carries the flag isVerup. Initialize starts the
 * question without waiting for it; the popup is created, and its button then opens the store page
 * for the current language. The player data has to be there before Initialize is called.
 */
#include "Scripts/Common/AppUpdate/AppUpdateManager.h"

#include "Engine/Device/Launcher.h"
#include "Scripts/Base/Localization/LocalLocalizationKeys.h"
#include "Scripts/Base/Localization/Localization.h"
#include "Scripts/Base/MorvekConf.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Popups/CommonPopupManager.h"

namespace Morvek {

namespace {

// Each language has an application of its own in the store.
void openStorePage()
{
    // The ending is added to the application id: for the id "a.b", "en" opens "a.b.en" and "ja"
    // plain "a.b". A language that isn't listed opens nothing.
    static constexpr std::pair<std::string_view, std::string_view> EDITIONS[] {
        {"ja", ""}, {"en", ".en"}, {"zhtw", ".zhtw"}};
    for (const auto& [language, ending] : EDITIONS) {
        if (Localization::CurrentLanguageCode() == language)
            Launcher::Open(Format("market://details?id={}{}", MorvekConf::ApplicationId(), ending));
    }
}

}

VIEW(AppUpdateManager)

void AppUpdateManager::Initialize()
{
    // Nobody waits for the task, so the token ends it when this component is destroyed.
    if (PlayerData::Current().isVerup)
        askForUpdate(DestroyToken()).Forget();
}

Task<> AppUpdateManager::askForUpdate(CancellationToken inToken)
{
    namespace Terms = LocalLocalizationKeys::SCENE::PREPARATION;
    CommonPopupData data(Terms::POPUP_UPDATE_TITLE, Terms::POPUP_UPDATE_CONFIRM, CommonPopupType::Single);
    // With both ways of closing turned off, the popup still stands when the player comes back from
    // the store.
    data.ChangeButtonText(CommonPopupButtonType::Single, Terms::POPUP_UPDATE_BUTTON_TEXT)
        .DisableAutoClose(true)
        .DisabledCloseByClickingBehind();
    const Shared<CommonPopupController> dialog = co_await CommonPopupManager::Instance()->Create(data, inToken);
    answer(dialog->OnConfirmedObservable(), [] { openStorePage(); });
}

}
