#include "Scripts/Scenes/Home/Login/Campaigns/HomeCampaignSteps.h"

#include "Scripts/Common/Localization/TermKey.h"
#include "Scripts/Common/Popups/CommonPopupManager.h"
#include "Scripts/Scenes/Home/HomeSceneUtil.h"
#include "Scripts/Scenes/Home/Login/Campaigns/DismissedCampaigns.h"
#include "Scripts/Scenes/Home/Login/LoginStepUtil.h"

namespace Morvek {

constexpr TermKey PRESENT_TITLE {"SCENE-HOME-GET_LINKAGE_CAMPAIGN_PRESENT_TITLE"};
constexpr TermKey PRESENT_TEXT {"SCENE-HOME-GET_LINKAGE_CAMPAIGN_PRESENT"};

// The dialog lies below the fade, so the fade has to go before it can be read.
Task<> HomeLinkageCampaign::execute(CancellationToken inToken)
{
    LoginStepUtil::StartFadeIn();
    LoginStepUtil::UnlockInput();
    co_await CommonPopupManager::Instance()->Tell(PRESENT_TITLE, PRESENT_TEXT, inToken);
}

Task<> HomeLoginCampaignWithOtherCompanies::execute(CancellationToken inToken)
{
    LoginStepUtil::UnlockInput();
    const HomeIndexApi summary = HomeSceneUtil::HomeIndexApi();
    const auto isDue = [](const auto& entry) {
        return entry.login_display && !DismissedCampaigns::Contains(entry.event_id);
    };
    for (const HomeIndexApi::REventReserve& entry : summary.event_reserve) {
        if (isDue(entry) || entry.force_display)
            co_await HomeSceneUtil::CreateEventReserveBanner(entry, false, inToken);
    }
    for (const HomeIndexApi::REventSerialCode& entry : summary.event_serialcode) {
        if (isDue(entry))
            co_await HomeSceneUtil::CreateEventSerialCodeBanner(entry, inToken);
    }
}

}
