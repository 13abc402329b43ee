/*
 * Lays sprites into a fixed row of icons, in the order of the array. SetSprite empties the row and
 * fills it from three lists; AddFieldItem then takes what is left. Whether an icon is free is read
 * from its image alone, so no count is kept between calls.
 */
#include "Scripts/Widgets/StatusCells/FieldItemView.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Image.h"

namespace Morvek {

VIEW(FieldItemIconView, m_iconImage, m_frameImage, m_obtainedImage, m_obtainedFrameImage)
VIEW(FieldItemView, m_iconViewArray, m_surpriseNote)

bool FieldItemIconView::IsSpriteAvailable() const { return bool(m_iconImage->GetSprite()); }

void FieldItemIconView::SetSprite(Ref<Sprite> inSprite)
{
    m_iconImage->SetSprite(inSprite);
    m_iconImage->GetGameObject().SetActive(bool(inSprite));
    // Marks of an earlier item go too, since icons are used again.
    for (const Ref<Image>& mark : {m_frameImage, m_obtainedImage, m_obtainedFrameImage})
        mark->GetGameObject().SetActive(false);
}

void FieldItemIconView::SetHugeSprite(Ref<Sprite> inSprite)
{
    SetSprite(inSprite);
    m_frameImage->GetGameObject().SetActive(bool(inSprite));
}

void FieldItemIconView::SetCompleteSprite(Ref<Sprite> inSprite, bool inIsComplete)
{
    // Has to come first: it hides the marks that are shown next.
    SetSprite(inSprite);
    m_obtainedImage->GetGameObject().SetActive(inIsComplete);
    m_obtainedFrameImage->GetGameObject().SetActive(true);
}

void FieldItemView::SetSprite(const Sprites& inItems, const Sprites& inLargeItems, const Sprites& inSeasonItems)
{
    for (const Ref<FieldItemIconView>& icon : m_iconViewArray)
        icon->SetSprite(nullptr);
    size_t next = 0;
    const auto place = [&](const Sprites& sprites, void (FieldItemIconView::*show)(Ref<Sprite>)) {
        for (const Ref<Sprite>& sprite : sprites) {
            // One counter runs through all three lists: with 4 icons, 3 items and 2 large ones,
            // the second large one is dropped.
            if (next < m_iconViewArray.size())
                (*m_iconViewArray[next++].*show)(sprite);
        }
    };
    place(inItems, &FieldItemIconView::SetSprite);
    place(inLargeItems, &FieldItemIconView::SetHugeSprite);
    place(inSeasonItems, &FieldItemIconView::SetSprite);
    // Nothing was placed: the lists are empty, or there are no icons.
    if (m_surpriseNote)
        m_surpriseNote->SetActive(next == 0);
}

void FieldItemView::AddFieldItem(Ref<Sprite> inSprite, bool inIsComplete)
{
    // In a full row nothing is found and the item is left out.
    if (const auto free = FindIf(m_iconViewArray, [](const auto& icon) { return !icon->IsSpriteAvailable(); }))
        (*free)->SetCompleteSprite(inSprite, inIsComplete);
}

}
