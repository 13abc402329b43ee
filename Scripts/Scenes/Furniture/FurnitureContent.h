#pragma once

#include "Scripts/Scenes/Furniture/FurnitureItemData.h"
#include "Scripts/Widgets/AsyncImage/AsyncImage.h"

namespace Engine {
class Button;
class Text;
}

namespace Morvek {

class MorvekRectFrame;

// A small sign for each thing that a room does. View: Furniture/EffectIcons.
class FurnitureEffectIcon final : public Component {
    COMPONENT(FurnitureEffectIcon, Component)
public:
    void SetEffectType(const FurnitureEffects& inEffects);
    void SetInteractable(bool inIsInteractable); // grey otherwise

private:
    std::vector<Ref<MorvekRectFrame>> m_iconArray;
};

// The picture of a room with its name, its category, its signs and a button that explains it. View: Furniture/Preview.
class FurnitureContent final : public Component {
    COMPONENT(FurnitureContent, Component)
public:
    void Set(const FurnitureItemData& inItem, Shared<AsyncImage::Handler> inPicture);
    void Clear();

private:
    void awake() override;
    Task<> explain(CancellationToken inToken) const;
    void setActiveContent(bool inIsActive);

    Ref<Text> m_nameText;
    Ref<Text> m_categoryText;
    Ref<GameObject> m_categoryGO;
    Ref<AsyncImage> m_furnitureImage;
    Ref<Button> m_instructionButton;
    Ref<FurnitureEffectIcon> m_effectIcon;
    std::optional<FurnitureItemData> m_data;
};

}
