/*
 * Loads the recovery popup on the first Initialize, keeps it for later calls and takes it down
 * when this component is destroyed. A call with inIsPopupShow false only prepares it, and a later
 * one with true opens that same popup. POPUP is both the asset's name and the key by which the
 * scene manager finds the popup again.
 */
#include "Scripts/Battle/Recovery/SwordRecoverPopupManager.h"

#include "Scripts/Battle/Recovery/SwordRecoverPopupArguments.h"
#include "Scripts/Battle/Recovery/SwordRecoverPopupViewer.h"
#include "Scripts/Common/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/Common/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/Common/System/InputLock.h"
#include "Scripts/Common/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(SwordRecoverPopupManager)

namespace {

constexpr const char* POPUP = "Effects/SwordRecovery/SwordRecoverPopup";

}

Task<> SwordRecoverPopupManager::Initialize(Shared<SwordRecoverPopupArguments> inArguments, bool inIsPopupShow,
                                            CancellationToken inToken)
{
    // Held to the end of the method, through loading and opening, and released also when a wait
    // throws.
    const InputLock lock;
    // Either the caller or the end of this component cancels the work.
    const CancellationSource linked {inToken, DestroyToken()};
    if (!m_popupClass)
        co_await make(inArguments, linked.Token());
    if (inIsPopupShow)
        co_await m_popupClass->ShowPopup(inArguments, linked.Token());
}

Task<> SwordRecoverPopupManager::make(Shared<SwordRecoverPopupArguments> inArguments, CancellationToken inToken)
{
    const Ref<GameObject> view = co_await AssetBundleManager::Instance()->LoadAsset<GameObject>(
        AssetPathUtil::GetAssetbundleCommonPath(POPUP, AssetPathUtil::TypeEnum::prefab), inToken);
    m_popupClass = &MorvekSceneManager::Instance()->GetPreFadeContents<SwordRecoverPopupViewer>(*view, POPUP);
    co_await m_popupClass->Initialize(inArguments, inToken);
}

void SwordRecoverPopupManager::UpdatePartyStatus(const SwordRecoverPopupArguments& inArguments)
{
    if (m_popupClass)
        m_popupClass->UpdatePartyStatus(inArguments.PartyId, false);
}

void SwordRecoverPopupManager::onDestroy()
{
    // The scene manager may be gone first when everything is torn down.
    if (m_popupClass && MorvekSceneManager::Instance())
        MorvekSceneManager::Instance()->DestroyPreFadeContents(POPUP);
}

}
