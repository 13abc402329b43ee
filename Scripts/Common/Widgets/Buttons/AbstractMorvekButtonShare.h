/*
 * Declares the family of buttons that share one look. AbstractMorvekButtonShare takes the pointer
 * events and the selected, locked and interactable states, and offers empty hooks for the looks.
 * AbstractMorvekColorButton fills those hooks from one set of colours, either handed in through
 * applyColorData or found by the derived class in the palette. The final classes differ in the
 * palette group they name and in whether outside code may hand them colours.
 */
#pragma once

#include "Scripts/Common/Colors/MorvekColor.h"
#include "Scripts/Common/Widgets/Buttons/MorvekButton.h"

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
    // Changes the flag alone and paints nothing.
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
    void start() override;
    void update() override;
    Task<> startAnimation(CancellationToken inToken) override;
    void playSound() override;

    // These hooks do nothing by default, so a class derived directly from this one keeps its
    // colours unless it overrides them.
    virtual void setHoverStatus() { }
    virtual void setPressStatus() { }
    virtual void setResetStatus() { }
    virtual void setSelectedInteractable() { }
    void paint(const MorvekColor::Style& inStyle);

private:
    // One failed condition is enough: a button that is interactable and not selected, but locked,
    // gives false.
    bool isResponsive() const { return m_isInteractable && !isSelected && !IsLocked; }
    bool isPressOfMine(const PointerEvent& inEvent) const;

    bool m_currentInteractable = true;
    // The background must be there, while the parts held by OptionalRef below may be missing from
    // a button.
    Ref<Image> m_targetBackgroundImage;
    OptionalRef<Image> m_targetTriangleImage;
    OptionalRef<GameObject> m_selectedCheckGO;
    OptionalRef<GameObject> m_newArrivalIconGO;
    bool m_clearNewArrivalsOnSelection = true;
};

// One with a set of colours for its background and its triangles.
class AbstractMorvekColorButton : public AbstractMorvekButtonShare {
    COMPONENT(AbstractMorvekColorButton, AbstractMorvekButtonShare)
public:
    using ColorSet = MorvekColor::AbstractButtonColorData;

protected:
    void awake() override;
    void setHoverStatus() override;
    // A press looks the same as hovering; override this one to tell them apart.
    void setPressStatus() override { setHoverStatus(); }
    void setResetStatus() override;
    void setSelectedInteractable() override;
    // The palette's colours for this button, when it was given none.
    virtual const ColorSet* findColorData() const = 0;
    // Protected, so each final class decides with its own typed setter which kind of colours it
    // accepts.
    void applyColorData(const ColorSet& inColorData);

private:
    // A copy held by value, so it doesn't depend on how long the caller's data lives. It has no
    // value until colours are set.
    std::optional<ColorSet> m_colorData;
};

// The only one of the three final classes with a sound of its own; the others keep that of
// AbstractMorvekButtonShare.
class MorvekNormalButton final : public AbstractMorvekColorButton {
    COMPONENT(MorvekNormalButton, AbstractMorvekColorButton)
public:
    void SetColorData(const MorvekColor::ButtonColorData& inColorData) { applyColorData(inColorData); }

protected:
    void playSound() override;
    const ColorSet* findColorData() const override;

private:
    MorvekColorButtonEnum m_buttonTypeEnum = MorvekColorButtonEnum::Normal;
};

// Takes TabColorData, so the colours of a normal button can't be passed by mistake unless they
// convert to it.
class MorvekTabButton final : public AbstractMorvekColorButton {
    COMPONENT(MorvekTabButton, AbstractMorvekColorButton)
public:
    void SetColorData(const MorvekColor::TabColorData& inColorData) { applyColorData(inColorData); }

protected:
    const ColorSet* findColorData() const override;

private:
    MorvekColorTabEnum m_tabTypeEnum = MorvekColorTabEnum::Settings;
};

// Has no public setter for colours, so outside code can't hand it a set; its colours come by way
// of findColorData.
class MorvekDropdownButton final : public AbstractMorvekColorButton {
    COMPONENT(MorvekDropdownButton, AbstractMorvekColorButton)
protected:
    const ColorSet* findColorData() const override;

private:
    MorvekColorDropdownEnum m_dropdownTypeEnum = MorvekColorDropdownEnum::Furniture;
};

}
