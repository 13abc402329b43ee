/*
 * Fills a dropdown's entries and shows its list above the screen. The list lives inside a mask
 * button, which moves to the overlay in Show() and back under the original parent in Hide().
 * initialize() builds that arrangement and must run before either.
 */
#include "Scripts/Widgets/Dropdown/DropdownScrollView.h"

#include "Engine/UI/Canvas.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/Buttons/MorvekNormalButton.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

VIEW(DropdownScrollViewItem, m_button, m_buttonText)
VIEW(DropdownScrollView, m_maskButtonPrefab)

const Observable<Unit>& DropdownScrollViewItem::OnPressButtonObservable() const { return m_button->Clicked(); }

void DropdownScrollViewItem::UpdateData(const DropdownCategoryData& inData, bool inIsSelected)
{
    m_buttonText->SetText(inData.Name);
    m_button->SetSelectedStatus(inIsSelected);
}

void DropdownScrollView::initialize()
{
    RectTransform& rect = GetRectTransform();
    // Parent, place and size are read before the list moves into the mask, as Show() still places
    // it by its old parent.
    m_parentTransform = GetGameObject().Parent();
    m_placeInParent = rect.LocalPosition();
    const Vec2 size = rect.Size();

    Button& mask = ObjectUtil::InstantiatePrefabToObject(*m_maskButtonPrefab, *m_parentTransform);
    // The list doesn't close itself; a press on the mask is only passed on.
    answer(mask.Clicked(), [this] { m_maskButtonSubject.Send(); });
    m_maskButton = &mask.GetGameObject();
    GetGameObject().SetParent(m_maskButton.Get());
    rect.SetAnchors(Vec2::HALF, Vec2::HALF);
    rect.SetSize(size);
    // Hidden through the mask, so the list's own object can be active from here on.
    Hide();
    GetGameObject().SetActive(true);
}

void DropdownScrollView::Show(int inItemCount)
{
    // By its button's name: all masks of a screen have the same, and only one of each name would count as open.
    MorvekSceneManager::Instance()->SetParentPreFadeContents(*m_maskButton, m_parentTransform->Name());
    RectTransform& mask = m_maskButton->GetRectTransform();
    mask.Fill();
    mask.SetLocalScale(Vec3::ONE);
    // The overlay has a camera of its own: the two share the screen, not the world.
    const Vec3 place = m_parentTransform->GetTransform().PointToWorld(m_placeInParent);
    // From the old parent's world to the screen, then from the screen into the mask, which must
    // already fill the overlay.
    GetTransform().SetLocalPosition(Canvas::PointIn(mask, Canvas::Of(*m_parentTransform)->ToScreen(place)));
    m_maskButton->SetActive(true);
    SetItemCount(inItemCount);
}

void DropdownScrollView::Hide()
{
    m_maskButton->SetActive(false);
    m_maskButton->SetParent(m_parentTransform.Get());
}

// The list is the mask's child and goes with it.
void DropdownScrollView::DestroyWithMask() { Destroy(m_maskButton); }

}
