#pragma once

#include "Scripts/Records/Castle/ControllerHome.h"
#include "Scripts/System/Notifications/WebViewPage.h"

namespace Morvek {

// Which pages have something that the player hasn't seen yet. The server tells when each was written last, the device
// keeps the time that the player saw.
class WebViewPopupTabReadStatus {
public:
    static constexpr const char* PLAYER_PREF_KEY = "last_update_{0}"; // with the page's name

    static void UpdateReadStatus(const ControllerHome::RNoticeUpdatedAt& inNotice);
    static void UpdateReadStatus(const ControllerHome::RNoticeUpdatedAt& inNotice, std::string_view inOrientationEvent);

    static bool IsTabRead(WebViewPage inPage); // also of pages that nobody keeps track of
    static void SetTabAsRead(WebViewPage inPage);

    // Of all the news and notices, as of the last update.
    static bool IsAllNoticeRead();
    static void SetIsAllNoticeRead(bool inIsRead);
    static void UpdateNoticeAllRead();

private:
    static void updateTabStatus(WebViewPage inPage, std::string_view inServerTime);
};

}
