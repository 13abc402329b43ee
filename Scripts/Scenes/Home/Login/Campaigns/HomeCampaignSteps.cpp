/*
 * Shows campaign popups during the login, each awaited before the next is made. Input is unlocked
 * before the first of them, as the wall is still locked when a step begins and the popups want
 * taps.
 */
#include "Scripts/Scenes/Home/Login/Campaigns/HomeCampaignSteps.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Scenes/Home/HomeSceneUtil.h"
#include "Scripts/Scenes/Home/Login/Campaigns/DismissedCampaigns.h"
#include "Scripts/Scenes/Home/Login/LoginStepUtil.h"

namespace Morvek {

// The room is still dark behind it.
Task<> HomeLinkageCampaign::execute(CancellationToken inToken)
{
    namespace Terms = LocalizationKeys::SCENE::HOME;
    LoginStepUtil::UnlockInput();
    CommonPopupData notice(Terms::GET_LINKAGE_CAMPAIGN_PRESENT_TITLE, Terms::GET_LINKAGE_CAMPAIGN_PRESENT,
                           CommonPopupType::Single);
    notice.SetInstantiatePlace(PopupCreateLocationType::FrontFade);
    co_await CommonPopupManager::Instance()->Ask(notice, inToken);
    LoginStepUtil::StartFadeIn();
}

Task<> HomeLoginCampaignWithOtherCompanies::execute(CancellationToken inToken)
{
    LoginStepUtil::UnlockInput();
    const HomeIndexApi summary = HomeSceneUtil::HomeIndexApi();
    // Asked anew for each entry, so an event dismissed during the first loop, say 12, is already
    // skipped in the second.
    const auto isDue = [](const auto& entry) {
        return entry.login_display && !DismissedCampaigns::Contains(entry.event_id);
    };
    for (const HomeIndexApi::REventReserve& entry : summary.event_reserve) {
        // A forced campaign comes even when dismissed or without login_display; the serial codes
        // below have no such override.
        if (isDue(entry) || entry.force_display)
            co_await HomeSceneUtil::CreateEventReserveBanner(entry, false, inToken);
    }
    for (const HomeIndexApi::REventSerialCode& entry : summary.event_serialcode) {
        if (isDue(entry))
            co_await HomeSceneUtil::CreateEventSerialCodeBanner(entry, inToken);
    }
}

}
