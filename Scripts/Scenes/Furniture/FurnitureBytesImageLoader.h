#pragma once

#include "Scripts/Widgets/AsyncImage/BaseImageLoader.h"

namespace Engine {
class Sprite;
class TextAsset;
}

namespace Morvek {

// Gives the image beside it a picture that travels as the bytes of a PNG or JPEG file.
class FurnitureBytesImageLoader final : public BaseImageLoader {
    COMPONENT(FurnitureBytesImageLoader, BaseImageLoader)
public:
    OptionalRef<TextAsset> taImage; // without it the image stays as it is

    void LoadImage();

private:
    void awake() override { LoadImage(); }
    void onDestroy() override;

    Ref<Sprite> m_sprite;
};

class SwordFurnitureBytesImageLoader final : public BaseImageLoader {
    COMPONENT(SwordFurnitureBytesImageLoader, BaseImageLoader)
};

}
