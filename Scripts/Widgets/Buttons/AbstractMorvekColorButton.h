#pragma once

#include "Scripts/Widgets/Buttons/AbstractMorvekButtonShare.h"

namespace Morvek {

// A button with a set of colours for its background and its triangles.
class AbstractMorvekColorButton : public AbstractMorvekButtonShare {
    COMPONENT(AbstractMorvekColorButton, AbstractMorvekButtonShare)
public:
    using ColorSet = MorvekColor::AbstractButtonColorData;

protected:
    void awake() override;
    void setHoverStatus() override;
    void setPressStatus() override { setHoverStatus(); }
    void setResetStatus() override;
    void setSelectedInteractable() override;
    // The palette's colours for this button, when it was given none.
    virtual const ColorSet* findColorData() const = 0;
    void applyColorData(const ColorSet& inColorData);

private:
    std::optional<ColorSet> m_colorData;
};

}
