#pragma once

#include "Scripts/Widgets/Dropdown/DropdownData.h"
#include "Scripts/Widgets/Lists/AbstractScrollViewGenerics.h"

namespace Engine {
class Button;
}

namespace Morvek {

class MorvekNormalButton;
class MorvekText;

// One entry of an open dropdown.
class DropdownScrollViewItem final : public AbstractScrollViewGenericsItem {
    COMPONENT(DropdownScrollViewItem, AbstractScrollViewGenericsItem)
public:
    const Observable<Unit>& OnPressButtonObservable() const;
    void UpdateData(const DropdownCategoryData& inData, bool inIsSelected);

private:
    Ref<MorvekNormalButton> m_button;
    Ref<MorvekText> m_buttonText;
};

// The list of a dropdown button. It opens where its view places it, but above the whole screen, on an unseen button
// that takes every tap beside it.
class DropdownScrollView final : public AbstractScrollViewGenerics<DropdownScrollViewItem> {
    COMPONENT(DropdownScrollView, AbstractScrollview)
public:
    const Observable<Unit>& OnMaskButtonObservable() const { return m_maskButtonSubject; }
    void Show(int inItemCount);
    void Hide();
    void ResetPosition() { SetVerticalNormalizedPosition(1); }
    // While it is open it doesn't go with its button.
    void DestroyWithMask();

protected:
    void initialize() override;

private:
    Ref<Button> m_maskButtonPrefab;
    Ref<GameObject> m_maskButton;
    Ref<GameObject> m_parentTransform; // where it is kept while it is closed
    Vec3 m_placeInParent;
    Subject<> m_maskButtonSubject;
};

}
