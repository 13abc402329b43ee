#pragma once

#include "Engine/Core/Math.h"
#include "Engine/UI/Layout/Layout.h"
#include "Engine/UI/Layout/NaturalSize.h"

namespace Engine {

enum class Align {
    UpperLeft,
    UpperCentre,
    UpperRight,
    MiddleLeft,
    MiddleCentre,
    MiddleRight,
    LowerLeft,
    LowerCentre,
    LowerRight
};

// Places the children of its object. Those that are inactive or that ignore layouts don't count.
class LayoutGroup : public LayoutController, public INaturalSize {
    COMPONENT(LayoutGroup, LayoutController)
public:
    // Left, right, top, bottom.
    Vec4 Padding() const { return m_padding; }
    void SetPadding(Vec4 inPadding) { change(m_padding, inPadding); }
    Align Alignment() const { return m_align; }
    void SetAlignment(Align inAlign) { change(m_align, inAlign); }

    SizeRequest RequestAlong(Axis inAxis) final;
    Vec2 NaturalSize() const override { return {0, -1}; } // as high as what is in it

protected:
    virtual SizeRequest requestOfChildren(Axis inAxis) = 0;
    bool forgetRequests() override;

    std::vector<RectTransform*> arrangedChildren() const;
    float sizeAlong(Axis inAxis) const;
    float paddingAlong(Axis inAxis) const;
    // What the alignment leaves before the content: 0 for left and top, 1 for right and bottom.
    float alignmentAlong(Axis inAxis) const;
    // Where the content begins, counted from the left or the top.
    float startAlong(Axis inAxis, float inContentSize) const;
    // `inPlace` counts from the left or the top edge.
    static void place(RectTransform& inChild, Axis inAxis, float inPlace, float inSize);

    template<class T>
    void change(T& outField, const T& inValue)
    {
        if (outField == inValue)
            return;
        outField = inValue;
        onLayoutChanged();
    }

    Vec4 m_padding;
    Align m_align = Align::MiddleCentre;

private:
    std::array<std::optional<SizeRequest>, 2> m_requests;
};

}
