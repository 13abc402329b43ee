/*
 * Loads a popup's prefab, puts it into the layer asked for and counts it until it closes. The
 * count drives both HasPopup and multi-touch. Dispose cancels the token source, which is linked
 * into loads under way and makes later closings do nothing here.
 */
#include "Scripts/Scenes/Walk/Common/WalkPopupManager.h"

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadController.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

Task<Ref<AbstractWalkPopup>> WalkPopupManager::create(std::string inPath, PlaceType inPlace, CancellationToken inToken)
{
    const CancellationSource linked {inToken, m_tokenSource.Token()};
    const Ref<GameObject> prefab = co_await loadPopupPrefab(inPath, linked.Token());
    const auto popup = prefab ? createPopup(*prefab, inPlace) : nullptr;
    if (!popup)
        throw std::invalid_argument(Format("{} is no popup for this layer", inPath));
    // Counted after the check, so a failed load leaves the count and multi-touch alone.
    onCreatedPopup();
    // Removal needs the prefab's name and the layer, hence both are captured; self keeps the
    // manager alive for as long as this subscription holds it.
    popup->ClosedObservable().Subscribe(*popup, [=, self = Shared(this), name = prefab->Name()](const Unit&) {
        if (self->m_tokenSource.IsCancelled())
            return;
        removePopup(name, inPlace);
        self->onRemovedPopup();
    });
    popup->GetGameObject().SetActive(false);
    co_return popup;
}

Task<Ref<GameObject>> WalkPopupManager::loadPopupPrefab(std::string inPath, CancellationToken inToken)
{
    if (MorvekSceneManager::Instance()->IsLoadingSceneActive) // a pin may still be at work when the player leaves
        throw Cancelled();
    // Lives in the coroutine's frame, so it is held until the load ends, fails or is cancelled.
    const InputLock lock;
    const Shared<AssetLoadController> loader = MorvekSceneManager::Instance()->CurrentSceneAssetLoader();
    co_return co_await loader->LoadAsset<GameObject>(inPath, inToken);
}

Ref<AbstractWalkPopup> WalkPopupManager::createPopup(GameObject& inPrefab, PlaceType inPlace)
{
    const auto scenes = MorvekSceneManager::Instance();
    if (inPlace == PlaceType::FrontFade)
        return scenes->GetFrontFadeContents<AbstractWalkPopup>(inPrefab);
    return scenes->GetPreFadeContents(inPrefab).GetComponent<AbstractWalkPopup>();
}

void WalkPopupManager::removePopup(const std::string& inName, PlaceType inPlace)
{
    if (inPlace == PlaceType::FrontFade)
        MorvekSceneManager::Instance()->DestroyFrontFadeContents(inName);
    else
        MorvekSceneManager::Instance()->DestroyPreFadeContents(inName);
}

void WalkPopupManager::onCreatedPopup()
{
    ++m_popupCount;
    DeviceData::SetMultiTouchEnable(false);
}

void WalkPopupManager::onRemovedPopup()
{
    // With two popups open, closing one leaves 1 and multi-touch stays off; closing the other
    // brings 0 and turns it on.
    if (--m_popupCount <= 0)
        DeviceData::SetMultiTouchEnable(true);
}

}
