/*
 * Puts a reward's picture and name on an opened box and then makes the whole box visible. The item
 * variant first chooses its glow by rarity and leaves the rest to the base. The sword variant has
 * a second stage, in which ShowIcon brings out the icon and name plate.
 */
#include "Scripts/Scenes/Trade/TreasureBoxes/EdoOpenTreasureBoxEffect.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"

namespace Morvek {

VIEW(AbstractEdoOpenTreasureBoxEffect, m_itemAnimator, m_effectGetSwordGO, m_iconEffectGetSwordGO,
     m_iconEffectGetItemGO, m_particleSwordGO, m_itemNameText, m_iconTreasureImage)
VIEW(EdoOpenTreasureBoxItemEffect)
VIEW(EdoOpenTreasureBoxSwordEffect, m_itemNamePlateGO)

void AbstractEdoOpenTreasureBoxEffect::Show(const EdoTreasureBoxOpenArgs& inArgs, Ref<Sprite> inOpenBoxSprite)
{
    GetComponent<Image>()->SetSprite(inOpenBoxSprite);
    m_itemNameText->SetText(inArgs.IconTitle);
    m_itemNameText->SetColor(inArgs.TextColor);
    m_iconTreasureImage->SetSprite(inArgs.IconImage);
    // Comes last, so that the box appears with its contents already set.
    GetGameObject().SetActive(true);
}

void EdoOpenTreasureBoxItemEffect::Show(const EdoTreasureBoxOpenArgs& inArgs, Ref<Sprite> inOpenBoxSprite)
{
    // A key, for example, turns the item glow off and the three sword shines on.
    const bool isNormal = inArgs.Rarity == RarityType::NormalItem;
    m_iconEffectGetItemGO->SetActive(isNormal);
    for (const Ref<GameObject>& shine : {m_effectGetSwordGO, m_iconEffectGetSwordGO, m_particleSwordGO})
        shine->SetActive(!isNormal);
    AbstractEdoOpenTreasureBoxEffect::Show(inArgs, inOpenBoxSprite);
}

void EdoOpenTreasureBoxSwordEffect::ShowIcon() const
{
    m_itemAnimator->GetGameObject().SetActive(true);
    m_particleSwordGO->SetActive(true);
    m_itemNamePlateGO->SetActive(true);
}

}
