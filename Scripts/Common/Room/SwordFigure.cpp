/*
 * Requests a sword's pose prefab and a sprite, then joins them into one Image under the parent
 * that the caller names. Tinting is a separate step on the finished figure.
 */
#include "Scripts/Common/Room/SwordFigure.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Player/Items/FurnitureData.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/System/AssetBundleManager/Asset.h"

namespace Morvek {

void SwordFigure::AddAssetLoad(std::vector<Asset>& ioAssetList, int inSwordId, std::string_view inPose, Parent inParent,
                               OnPlaced inOnPlaced, std::string_view inPicture)
{
    // The first callback fills this slot and the second dereferences it, so the prefab has to
    // arrive before the sprite.
    const auto prefab = std::make_shared<Ref<GameObject>>();
    ioAssetList.emplace_back(SwordData::GetPrefabPath(inSwordId, inPose),
                             [prefab](GameObject* asset) { *prefab = asset; });
    ioAssetList.emplace_back(SwordData::GetSpritePath(inSwordId, inPicture.empty() ? inPose : inPicture),
                             [=](Sprite* asset) { inOnPlaced(Place(**prefab, asset, inParent())); });
}

Image& SwordFigure::Place(GameObject& inPrefab, Ref<Sprite> inSprite, GameObject& inParent)
{
    const Ref<Image> figure = ObjectUtil::InstantiatePrefabToObject<Image>(inPrefab, inParent);
    // The figure takes its parent's layer, whatever the prefab says.
    figure->GetGameObject().SetLayer(inParent.Layer());
    figure->SetSprite(inSprite);
    return *figure;
}

void SwordFigure::TintForRoom(Image& inFigure, int inFurnitureId)
{
    // The filter colour would bring its own alpha; a figure faded to 0.5 keeps 0.5 this way.
    inFigure.SetColor(FurnitureColorData::GetSwordFilterColor(inFurnitureId).WithAlpha(inFigure.Alpha()));
}

}
