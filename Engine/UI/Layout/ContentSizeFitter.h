#pragma once

#include "Engine/UI/Layout/Layout.h"

namespace Engine {

enum class Fit { None, Least, Preferred };

// Makes its object as large as what it shows: its text, its picture or the children that a group arranges.
class ContentSizeFitter final : public LayoutController {
    COMPONENT(ContentSizeFitter, LayoutController)
public:
    void SetFit(Fit inWidth, Fit inHeight);
    void FitSelf(Axis inAxis) override;

private:
    Fit m_width = Fit::None;
    Fit m_height = Fit::None;
};

}
