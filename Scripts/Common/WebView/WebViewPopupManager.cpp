#include "Scripts/Common/WebView/WebViewPopupManager.h"

namespace Morvek {

// The popups themselves are still being built: until then nothing opens.
Task<> WebViewPopupManager::ShowNoticePopup(Shared<NoticePopup::Arguments>, CancellationToken) { return {}; }
Task<> WebViewPopupManager::ShowInformationPopup(Shared<InformationPopupArguments>, CancellationToken) { return {}; }

}
