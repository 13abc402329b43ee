#include "Scripts/Scenes/Furniture/FurnitureBytesImageLoader.h"

#include "Engine/Assets/TextAsset.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/Graphics/Texture.h"
#include "Engine/UI/Image.h"
#include "Scripts/System/Storage/BytesImageUtil.h"

namespace Morvek {

VIEW(FurnitureBytesImageLoader, taImage)
VIEW(SwordFurnitureBytesImageLoader)

void FurnitureBytesImageLoader::LoadImage()
{
    if (!taImage)
        return;
    m_sprite = BytesImageUtil::CreateSprite(taImage->GetBytes(), taImage->Name());
    GetComponent<Image>()->SetSprite(m_sprite);
}

// Only what it has decoded itself: another picture of the image belongs to a bundle.
void FurnitureBytesImageLoader::onDestroy()
{
    if (m_sprite)
        Destroy(m_sprite->GetTexture());
    if (const auto image = GetComponent<Image>())
        image->SetSprite(nullptr);
}

}
