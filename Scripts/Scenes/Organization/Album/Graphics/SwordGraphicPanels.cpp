/*
 * Loads and shows the pages of a sword's graphics, each made from two assets. A page's LoadAndShow
 * works out two paths and passes them to load, which asks for both and calls the page's show once
 * both are there, at once or after a later load event. The card page fills a card with a name and
 * a picture, while portrait pages put a picture into an instance of a template. The portrait
 * classes differ only in the paths they give.
 */
#include "Scripts/Scenes/Organization/Album/Graphics/SwordGraphicPanels.h"

#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Common/SwordSprites/CardInfoSprite.h"
#include "Scripts/Common/SwordSprites/CardSetupHelper.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

VIEW(AbstractSwordGraphic, m_canvasGroup)
VIEW(SwordGraphicCard, m_cardSetupHelper)
VIEW(AbstractSwordGraphicPortrait, m_graphicRoot)
VIEW(SwordGraphicPortraitFullBody)
VIEW(SwordGraphicPortraitUpperBody)
VIEW(SwordGraphicPortraitFullBodyWebGL)
VIEW(SwordGraphicPortraitUpperBodyWebGL)

void AbstractSwordGraphic::load(Shared<AsyncAssetLoadController> inLoader, std::string inFirstPath,
                                std::string inSecondPath)
{
    // The loader is captured as a raw pointer because the callback is subscribed to that same
    // loader; a Shared copy could keep it alive through its own subscriber.
    const auto showIfLoaded = [this, loader = inLoader.Get(), inFirstPath, inSecondPath] {
        Object* const first = loader->GetAsset(inFirstPath);
        Object* const second = loader->GetAsset(inSecondPath);
        if (first && second)
            show(*first, *second);
        return first && second;
    };
    // Both are asked for before either is checked, so they can load side by side.
    inLoader->GetAssetOrRequire(inFirstPath);
    inLoader->GetAssetOrRequire(inSecondPath);
    // Assets that are already loaded are shown within this call, so whatever show reads must be
    // set before load is called.
    if (showIfLoaded())
        return;
    m_disposable = answer(inLoader->OnAssetLoadStateChangedObservable(),
                          [this, showIfLoaded](const AsyncAssetLoadController::AssetInfo& asset) {
                              // The event may be about any asset of the loader, so both paths are
                              // looked up again instead of comparing names. Ending the
                              // subscription after the first success keeps later events from
                              // calling show again.
                              if (asset.LoadState == AsyncAssetLoadController::AssetLoadState::Loaded && showIfLoaded())
                                  m_disposable.End();
                          });
}

void AbstractSwordGraphic::update()
{
    constexpr float BARELY_SEEN = 0.1f;
    // A page faded to 0.1 or below lets touches through, so that it does not catch those meant for
    // what lies beneath.
    m_canvasGroup->SetBlockingTouches(m_canvasGroup->Alpha() > BARELY_SEEN);
}

void SwordGraphicCard::LoadAndShow(int inSwordId, Shared<AsyncAssetLoadController> inLoader)
{
    // Hidden before loading, since load may call show at once and hiding afterwards would undo it.
    // An unknown sword id leaves the card hidden.
    m_cardSetupHelper->GetGameObject().SetActive(false);
    // Stored before load for the same reason: show reads it.
    m_swordId = inSwordId;
    if (const SwordMaster* const sword = SwordMasterTable::GetData(inSwordId))
        load(std::move(inLoader), SwordData::GetCardNamePath(sword->BaseId),
             SwordData::GetCardPath(inSwordId, SwordData::CARD_NORMAL));
}

void SwordGraphicCard::show(Object& inName, Object& inPicture)
{
    m_cardSetupHelper->GetGameObject().SetActive(true);
    // The name comes first in load and show, but last in InitializeCard.
    m_cardSetupHelper->InitializeCard(m_swordId, CardInfoSprite::Current(), SwordData::GetSpriteFromAsset(&inPicture),
                                      SwordData::GetSpriteFromAsset(&inName));
}

void AbstractSwordGraphicPortrait::LoadAndShow(int inSwordId, SwordPortraitType inType,
                                               Shared<AsyncAssetLoadController> inLoader)
{
    // Template first, picture second: show relies on this order to know which to instantiate.
    load(std::move(inLoader), getTemplateAssetPath(inSwordId, inType), getSpriteAssetPath(inSwordId, inType));
}

// Goes through the same virtual path methods as LoadAndShow, so it answers for the concrete class.
// One missing asset is enough for false, as the page would then stay empty.
bool AbstractSwordGraphicPortrait::IsPacked(int inSwordId, SwordPortraitType inType) const
{
    const AssetBundleManager& bundles = *AssetBundleManager::Instance();
    return bundles.AssetPathExists(getTemplateAssetPath(inSwordId, inType))
        && bundles.AssetPathExists(getSpriteAssetPath(inSwordId, inType));
}

std::string AbstractSwordGraphicPortrait::getSpriteAssetPath(int inSwordId, SwordPortraitType inType) const
{
    return SwordData::GetSpritePath(inSwordId, AlbumConstants::SWORDGRAPHIC_FILENAME_IMAGE.at(size_t(inType)));
}

void AbstractSwordGraphicPortrait::show(Object& inTemplate, Object& inPicture)
{
    // Each call makes another instance under the root, which is why load must not call show twice
    // for one request.
    ObjectUtil::InstantiateObjectToObject<Image>(inTemplate, *m_graphicRoot)
        ->SetSprite(SwordData::GetSpriteFromAsset(&inPicture));
}

std::string SwordGraphicPortraitFullBody::getTemplateAssetPath(int inSwordId, SwordPortraitType inType) const
{
    return SwordData::GetAlbumSpPrefabPath(inSwordId,
                                           AlbumConstants::SWORDGRAPHIC_FILENAME_PREFAB_FULLBODY.at(size_t(inType)));
}

std::string SwordGraphicPortraitUpperBody::getTemplateAssetPath(int inSwordId, SwordPortraitType inType) const
{
    return SwordData::GetAlbumSpPrefabPath(inSwordId,
                                           AlbumConstants::SWORDGRAPHIC_FILENAME_PREFAB_UPPERBODY.at(size_t(inType)));
}

// Shares its file names with the other full body page but looks them up among the WebGL paths, for
// both template and picture.
std::string SwordGraphicPortraitFullBodyWebGL::getTemplateAssetPath(int inSwordId, SwordPortraitType inType) const
{
    return SwordData::GetAlbumWebGLPrefabPath(inSwordId,
                                              AlbumConstants::SWORDGRAPHIC_FILENAME_PREFAB_FULLBODY.at(size_t(inType)));
}

std::string SwordGraphicPortraitFullBodyWebGL::getSpriteAssetPath(int inSwordId, SwordPortraitType inType) const
{
    return SwordData::GetAlbumWebGLSpritePath(inSwordId,
                                              AlbumConstants::SWORDGRAPHIC_FILENAME_IMAGE.at(size_t(inType)));
}

// One template serves every sword and pose here, so both arguments go unused and only the picture
// tells pages apart.
std::string SwordGraphicPortraitUpperBodyWebGL::getTemplateAssetPath(int, SwordPortraitType) const
{
    return AssetPathUtil::GetAssetbundleScenePath(AlbumConstants::SWORDGRAPHIC_FILENAME_PREFAB_UPPERBODY_WEBGL,
                                                  AssetPathUtil::TypeEnum::prefab);
}

std::string SwordGraphicPortraitUpperBodyWebGL::getSpriteAssetPath(int inSwordId, SwordPortraitType inType) const
{
    // Uses the upper body image names, unlike the full body page, whose pictures have a table of
    // their own.
    return SwordData::GetAlbumWebGLSpritePath(inSwordId,
                                              AlbumConstants::SWORDGRAPHIC_FILENAME_IMAGE_UPPERBODY.at(size_t(inType)));
}

}
