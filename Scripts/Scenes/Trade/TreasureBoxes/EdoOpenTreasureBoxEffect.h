#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Scenes/Trade/TreasureBoxes/TreasureRoomData.h"

namespace Engine {
class Animator;
class Image;
class Sprite;
class Text;
}

namespace Morvek {

// What has come out of a box.
struct EdoTreasureBoxOpenArgs {
    int ItemId;
    bool IsNewSword;
    Color TextColor;
    bool IsItem; // no sword
    Ref<Sprite> IconImage;
    std::string IconTitle;
    RarityType Rarity;
    bool IsInGiftBox = false; // a sword while the hall is full
};

// An open box from which its reward rises. It stands on the box's image, and is inactive until it is shown.
class AbstractEdoOpenTreasureBoxEffect : public Component {
    COMPONENT(AbstractEdoOpenTreasureBoxEffect, Component)
public:
    virtual void Show(const EdoTreasureBoxOpenArgs& inArgs, Ref<Sprite> inOpenBoxSprite);
    const Ref<Animator>& ItemAnimator() const { return m_itemAnimator; } // of the rising

protected:
    Ref<Animator> m_itemAnimator;
    Ref<GameObject> m_effectGetSwordGO, m_iconEffectGetSwordGO, m_iconEffectGetItemGO, m_particleSwordGO;

private:
    Ref<Text> m_itemNameText;
    Ref<Image> m_iconTreasureImage;
};

// All but a normal item shines as a sword does. View: ViewPager/EdoTreasureBoxOpenItemEffect.
class EdoOpenTreasureBoxItemEffect final : public AbstractEdoOpenTreasureBoxEffect {
    COMPONENT(EdoOpenTreasureBoxItemEffect, AbstractEdoOpenTreasureBoxEffect)
public:
    void Show(const EdoTreasureBoxOpenArgs& inArgs, Ref<Sprite> inOpenBoxSprite) override;
};

// Only shines, until the sword has introduced himself. View: ViewPager/EdoTreasureBoxOpenSwordEffect.
class EdoOpenTreasureBoxSwordEffect final : public AbstractEdoOpenTreasureBoxEffect {
    COMPONENT(EdoOpenTreasureBoxSwordEffect, AbstractEdoOpenTreasureBoxEffect)
public:
    void HideEffectGetSwordGO() const { m_effectGetSwordGO->SetActive(false); }
    void ShowIcon() const;

private:
    Ref<GameObject> m_itemNamePlateGO;
};

}
