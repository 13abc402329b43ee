/*
 * Builds the small banners of the campaigns and of the service announcement, and ties each button
 * to what it opens. The campaign loops await one banner before starting the next, so the banners
 * stand in the order of the entries. A null button means that the banner was left out, and the
 * loop goes on with the next entry.
 */
#include "Scripts/Scenes/Home/Banners/CampaignMiniBannerBehaviours.h"

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Common/WebView/WebViewPopupManager.h"
#include "Scripts/MasterData/MasterTable/Events/CommonEventMasterTable.h"
#include "Scripts/Scenes/Home/HomeSceneUtil.h"

namespace Morvek {

VIEW(EventReserveMiniBannerBehaviour)
VIEW(EventSerialCodeMiniBannerBehaviour)
VIEW(ServiceAnnounceMiniBannerBehaviour)

namespace {

Task<Ref<Button>> addCampaignBanner(MiniBannerColumn inColumn, int inEventId, std::string inImagePath,
                                    CancellationToken inToken)
{
    const CommonEventMaster* const row = CommonEventMasterTable::Find({{&CommonEventMaster::EventId, inEventId}});
    // The row is looked up before the picture is fetched, so an unknown event costs no load.
    if (!row) {
        Log::Warning(Format("The banner of the unknown campaign {} is left out", inEventId));
        co_return nullptr;
    }
    // The row's description is what the banner shows as its duration. The result can still be null
    // here, when there is no picture.
    co_return co_await MiniBannerColumn::Add(inColumn, inImagePath, std::string(row->Description), inToken);
}

}

Task<> EventReserveMiniBannerBehaviour::Initialize(std::vector<HomeIndexApi::REventReserve> inEntries,
                                                   MiniBannerColumn inColumn, CancellationToken inToken)
{
    for (const HomeIndexApi::REventReserve& entry : inEntries) {
        if (const Ref<Button> button = co_await addCampaignBanner(inColumn, entry.event_id, entry.banner, inToken)) {
            // The entry is copied into the handler, since the list it refers to is gone once this
            // coroutine ends. The handler uses the token it is handed at the click, not inToken,
            // which belongs to the building.
            answer(button, [entry](CancellationToken token) {
                return HomeSceneUtil::CreateEventReserveBanner(entry, true, token);
            });
        }
    }
}

Task<> EventSerialCodeMiniBannerBehaviour::Initialize(std::vector<HomeIndexApi::REventSerialCode> inEntries,
                                                      MiniBannerColumn inColumn, CancellationToken inToken)
{
    for (const HomeIndexApi::REventSerialCode& entry : inEntries) {
        if (const Ref<Button> button = co_await addCampaignBanner(inColumn, entry.event_id, entry.banner, inToken)) {
            answer(button, [entry](CancellationToken token) {
                return HomeSceneUtil::CreateEventSerialCodeBanner(entry, token);
            });
        }
    }
}

Task<> ServiceAnnounceMiniBannerBehaviour::Initialize(HomeIndexApi::RServiceAnnounce inEntry, MiniBannerColumn inColumn,
                                                      CancellationToken inToken)
{
    // No event row is involved, so only a missing picture can leave this banner out.
    if (const Ref<Button> button = co_await MiniBannerColumn::Add(inColumn, inEntry.banner, "", inToken))
        answer(button, [] { return Untyped(WebViewPopupManager::ShowNoticePopup(NoticePage::Index)); });
}

}
