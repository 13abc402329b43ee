#include "Scripts/Battle/Views/BattleHosts.h"

#include "Engine/Graphics/Sprite.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

VIEW(BattleHosts)

void BattleHosts::SetAssetLoad(std::vector<Asset>& ioAssetList, int inImageId)
{
    const std::string path = AssetPathUtil::GetAssetbundleBattleBackgroundPath(Format("{:06}-Hosts", inImageId),
                                                                               AssetPathUtil::TypeEnum::png);
    ioAssetList.emplace_back(path, [hosts = Ref(this)](Sprite* picture) {
        if (hosts && picture)
            hosts->show(picture);
    });
}

// A picture is no larger than its hosts, and its pivot is the middle of the field.
void BattleHosts::show(const Ref<Sprite>& inPicture)
{
    SetSprite(inPicture);
    SetNativeSize();
    GetRectTransform().SetPivot(inPicture->Pivot());
}

// Without a picture an image would be a plain plate.
void BattleHosts::paint(Painter& inPainter, Color inColor)
{
    if (GetSprite())
        Image::paint(inPainter, inColor);
}

}
