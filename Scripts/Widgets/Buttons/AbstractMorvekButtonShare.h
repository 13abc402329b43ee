#pragma once

#include "Scripts/Widgets/Buttons/MorvekButton.h"
#include "Scripts/Widgets/Colors/MorvekColor.h"

namespace Engine {
class Image;
}

namespace Morvek {

// The base of the buttons that share one style: they can be the selected one of their group or locked, and take their
// colours from the palette by their state.
class AbstractMorvekButtonShare : public MorvekButton {
    COMPONENT(AbstractMorvekButtonShare, MorvekButton)
public:
    bool isSelected = false;
    bool IsLocked = false; // keeps its colours under the finger

    void SetSelectedStatus(bool inIsSelected);
    void SetLockStatus(bool inIsLocked) { IsLocked = inIsLocked; }
    void SetInteractable(bool inIsInteractable);
    void SetNewArrivalMarkVisible(bool inVisible);

    void OnPointerDown(PointerEvent& inEvent) override;
    void OnPointerUp(PointerEvent& inEvent) override;
    void OnPointerEnter(PointerEvent& inEvent) override;
    void OnPointerExit(PointerEvent& inEvent) override;
    void OnPointerClick(PointerEvent& inEvent) override;

protected:
    void awake() override;
    void update() override;
    Task<> startAnimation(CancellationToken inToken) override;
    void playSound() override;

    virtual void setHoverStatus() { }
    virtual void setPressStatus() { }
    virtual void setResetStatus() { }
    virtual void setSelectedInteractable() { }
    void paint(const MorvekColor::Style& inStyle);

private:
    bool isResponsive() const { return m_isInteractable && !isSelected && !IsLocked; }
    bool isPressOfMine(const PointerEvent& inEvent) const;

    bool m_currentInteractable = true;
    Ref<Image> m_targetBackgroundImage;
    OptionalRef<Image> m_targetTriangleImage;
    OptionalRef<GameObject> m_selectedCheckGO;
    OptionalRef<GameObject> m_newArrivalIconGO;
    bool m_clearNewArrivalsOnSelection = true;
};

}
