#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Common/WebView/InformationPopup.h"
#include "Scripts/Common/WebView/NoticePopup.h"

namespace Morvek {

// Opens the popups that show pages of the game's web site.
class WebViewPopupManager {
public:
    static Task<> ShowNoticePopup(Shared<NoticePopup::Arguments> inArguments, CancellationToken inToken);
    static Task<> ShowInformationPopup(Shared<InformationPopupArguments> inArguments, CancellationToken inToken);
};

}
