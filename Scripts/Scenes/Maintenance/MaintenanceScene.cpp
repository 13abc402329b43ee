/*
 * Offers a button that opens the notice popup at its index page, except on WebGL, where the button
 * is hidden and gets no handler.
 */
#include "Scripts/Scenes/Maintenance/MaintenanceScene.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Common/WebView/NoticePopup.h"
#include "Scripts/Common/WebView/WebViewPopupManager.h"
#include "Scripts/Player/PlayerData.h"

namespace Morvek {

VIEW(MaintenanceScene, m_noticeButton)

void MaintenanceScene::setUp()
{
    if (DeviceData::IsPlatformWebGL()) {
        m_noticeButton->GetGameObject().SetActive(false);
        return;
    }
    answer(m_noticeButton, [this] {
        PlayerData::Current().isGamePlay = false;
        // Not awaited, so the click handler returns at once; the popup gets this scene's own
        // token.
        WebViewPopupManager::ShowNoticePopup(Make<NoticePopup::Arguments>(NoticePage::Index, true), DestroyToken())
            .Forget();
    });
}

}
