/*
 * Drives the paged choice: a touched panel raises the confirm notice and starts the request in one
 * step. An accepted reply leads on to the login with the notice left up. A refused one updates the
 * fill level, redraws the panels and takes the notice down.
 */
#include "Scripts/Scenes/World/WorldManager.h"

#include "Engine/UI/Text.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Scenes/World/WorldEntry.h"
#include "Scripts/Scenes/World/WorldSceneView.h"
#include "Scripts/Scenes/World/WorldScrollController.h"
#include "Scripts/System/InputLock.h"

namespace Morvek {

VIEW(WorldManager, m_scrollController, m_cautionText)

void WorldManager::addListAssets(std::vector<Asset>& ioAssetList) { m_scrollController->SetAssetLoad(ioAssetList); }

void WorldManager::showList()
{
    namespace Terms = LocalizationKeys::SCENE::WORLD;
    m_cautionText->SetText(DeviceData::IsPlatformWebGL() ? Terms::CAUTION_WEBGL : Terms::CAUTION_SP);
    m_scrollController->Initialize(m_worldDataList, [this](int world) { OnPressSelectWorld(world); });
    resetUI();
}

void WorldManager::resetUI()
{
    m_worldSceneView->SetServerConfirmPopup(false);
    m_worldSceneView->SetServerFullPopup(false);
    // Has to come last: hiding either popup also switches off the layer they share, which the full
    // notice needs.
    checkAllFull();
}

void WorldManager::OnPressSelectWorld(int inWorldId)
{
    m_worldSceneView->SetServerConfirmPopup(true);
    // Forget starts the request without waiting for it; the scene's destroy token is what can
    // cancel it.
    requestEntrytoServer(inWorldId, DestroyToken()).Forget();
}

Task<> WorldManager::requestEntrytoServer(int inWorldId, CancellationToken inToken)
{
    const InputLock lock;
    const LoginWorld reply = co_await WorldEntry::Request(inWorldId, inToken);
    if (reply.is_entry) {
        co_await WorldEntry::LoginToGame(inToken);
        co_return;
    }
    // Whatever the reason, the notice must go and the pages be usable again.
    for (const Shared<WorldItemData>& world : m_worldDataList) {
        // Only the server that was asked is marked, and only from a rate of 100 on; at 99 it keeps
        // its old value.
        if (world->WorldId == inWorldId && reply.rate >= WorldItemData::WORLDS_VALUE_MAX)
            world->SetFullValue();
    }
    m_scrollController->UpdatePanel();
    resetUI();
}

}
