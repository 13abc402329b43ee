/*
 * Decides which web tabs hold something new by comparing the server's update time with the one
 * stored when the tab was last marked as read. UpdateReadStatus has to run first, as it fills the
 * map that the other methods consult. The seen times last in the preferences; the map and the flag
 * for all notices live in memory only.
 */
#include "Scripts/System/Notifications/WebViewPopupTabReadStatus.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Core/Static.h"
#include "Engine/Data/DateTime.h"
#include "Engine/Storage/Preferences.h"

namespace Morvek {

namespace {

struct TabStatus {
    std::string ServerLastUpdateTime;
    bool IsRead = false;
};
struct State {
    std::map<WebViewPage, TabStatus> isRead;
    bool isAllNoticeRead = false;
};
Static<State> s_state;

std::string keyOf(WebViewPage inPage) { return Format(WebViewPopupTabReadStatus::PLAYER_PREF_KEY, EnumName(inPage)); }

}

void WebViewPopupTabReadStatus::updateTabStatus(WebViewPage inPage, std::string_view inServerTime)
{
    const std::optional<DateTime> server = ParseDateTime(inServerTime);
    // An unreadable time leaves the entry as it was.
    if (!server)
        return;
    const std::optional<DateTime> seen = ParseDateTime(Preferences::GetString(keyOf(inPage)));
    // Seen 10:00 against server 12:00 is unread, equal times are read, and with nothing stored the
    // tab is unread.
    s_state->isRead[inPage] = {std::string(inServerTime), seen && *seen >= *server};
}

void WebViewPopupTabReadStatus::UpdateReadStatus(const ControllerHome::RNoticeUpdatedAt& inNotice)
{
    updateTabStatus(WebViewPage::Notice_News, inNotice.news);
    updateTabStatus(WebViewPage::Notice_Index, inNotice.info);
    updateTabStatus(WebViewPage::Notice_Event, inNotice.event);
    updateTabStatus(WebViewPage::Notice_Other, inNotice.other);
}

void WebViewPopupTabReadStatus::UpdateReadStatus(const ControllerHome::RNoticeUpdatedAt& inNotice,
                                                 std::string_view inOrientationEvent)
{
    UpdateReadStatus(inNotice);
    updateTabStatus(WebViewPage::Orientation_Event, inOrientationEvent);
}

bool WebViewPopupTabReadStatus::IsTabRead(WebViewPage inPage)
{
    const auto found = Find(s_state->isRead, inPage);
    // A page without a known server time counts as read.
    return !found || found->IsRead;
}

void WebViewPopupTabReadStatus::SetTabAsRead(WebViewPage inPage)
{
    const auto found = Find(s_state->isRead, inPage);
    if (!found)
        return;
    // Stores the server's time instead of the device's, so a wrong clock cannot hide a later
    // update.
    Preferences::SetString(keyOf(inPage), found->ServerLastUpdateTime);
    found->IsRead = true;
}

bool WebViewPopupTabReadStatus::IsAllNoticeRead() { return s_state->isAllNoticeRead; }
void WebViewPopupTabReadStatus::SetIsAllNoticeRead(bool inIsRead) { s_state->isAllNoticeRead = inIsRead; }

void WebViewPopupTabReadStatus::UpdateNoticeAllRead()
{
    // The flag does not follow the tabs by itself, so this must run again after one changes.
    // Orientation_Event does not count.
    SetIsAllNoticeRead(IsTabRead(WebViewPage::Notice_News) && IsTabRead(WebViewPage::Notice_Index)
                       && IsTabRead(WebViewPage::Notice_Event) && IsTabRead(WebViewPage::Notice_Other));
}

}
