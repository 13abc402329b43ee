/*
 * Makes the recovery popup at its first opening, keeps it for later ones and waits until it
 * closes. Open sets the open flag, lets show load and display the view, then awaits the close. The
 * view is registered under POPUP, and onDestroy removes it by the same key.
 */
#include "Scripts/Earlier/QuestMap/Recovery/SwordRecoverPopupManager.h"

#include "Engine/Core/Finally.h"
#include "Scripts/Earlier/QuestMap/Recovery/SwordRecoverPopupArguments.h"
#include "Scripts/Earlier/QuestMap/Recovery/SwordRecoverPopupViewer.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(SwordRecoverPopupManager)

namespace {

constexpr const char* POPUP = "Effects/SwordRecovery/SwordRecoverPopup";

std::string viewPath()
{
    return MorvekSceneManager::Instance()->CheckIsCurrentScene(MorvekScene::QuestTopRaid)
        ? AssetPathUtil::EventView("SwordRecoverPopup")
        : AssetPathUtil::GetAssetbundleCommonPath(POPUP, AssetPathUtil::TypeEnum::prefab);
}

}

Task<> SwordRecoverPopupManager::Open(Shared<SwordRecoverPopupArguments> inArguments, CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    m_isOpen = true;
    // Clears the flag on every way out, a cancelled wait or a failed load included.
    const Finally closed([this] { m_isOpen = false; });
    co_await show(inArguments, linked.Token());
    co_await m_popupClass->CloseObservable().Next(linked.Token());
}

Task<> SwordRecoverPopupManager::show(Shared<SwordRecoverPopupArguments> inArguments, CancellationToken inToken)
{
    // Held only until the popup is shown; Open waits for the close outside it, when the player
    // needs the input.
    const InputLock lock;
    if (!m_popupClass) {
        const Ref<GameObject> view =
            co_await AssetBundleManager::Instance()->LoadAsset<GameObject>(viewPath(), inToken);
        m_popupClass = &MorvekSceneManager::Instance()->GetPreFadeContents<SwordRecoverPopupViewer>(*view, POPUP);
        co_await m_popupClass->Initialize(inToken);
    }
    co_await m_popupClass->ShowPopup(inArguments, inToken);
}

void SwordRecoverPopupManager::onDestroy()
{
    // The scene manager may have gone first, and without a popup there is nothing to remove.
    if (m_popupClass && MorvekSceneManager::Instance())
        MorvekSceneManager::Instance()->DestroyPreFadeContents(POPUP);
}

}
