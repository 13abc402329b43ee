/*
 * Keeps the shared pictures of sword cells and cards alive across scenes. The cells' set is loaded
 * here, while the cards' set is filled by screens and let go before a new scene.
 */
#include "Scripts/Common/SwordSprites/ConfSwordSpriteManager.h"

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/ResetHook.h"
#include "Scripts/Common/SwordSprites/CardInfoSprite.h"
#include "Scripts/Common/SwordSprites/SwordInfoSprite.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"

namespace Morvek {

static const auto s_unloadConfSwords = ResetHook::UnloadAssetsOf<ConfSwordSpriteManager>();

VIEW(ConfSwordSpriteManager)

ConfSwordSpriteManager::ConfSwordSpriteManager()
    : cardInfoSprite(Make<CardInfoSprite>()), swordInfoSprite(Make<SwordInfoSprite>())
{
}

// Defined here, where both sprite classes are complete. The header only declares them.
ConfSwordSpriteManager::~ConfSwordSpriteManager() = default;

Routine ConfSwordSpriteManager::LoadSwordAssets()
{
    std::vector<Asset> assets;
    swordInfoSprite->SetAssetLoad(assets);
    return AssetBundleManager::Instance()->LoadAssets(std::move(assets), DestroyToken());
}

void ConfSwordSpriteManager::UnloadAssetBeforeNewScene() { cardInfoSprite->UnloadAssets(true); }

// A second copy works on the pictures of the first.
void ConfSwordSpriteManager::onEnable()
{
    // If Instance() is this very object, the assignments change nothing.
    if (const Ref<ConfSwordSpriteManager> first = Instance()) {
        cardInfoSprite = first->cardInfoSprite;
        swordInfoSprite = first->swordInfoSprite;
    }
}

// Acts on the root object, so its whole tree survives a scene change.
void ConfSwordSpriteManager::start() { GetGameObject().Root().KeepAcrossScenes(); }

}
