#pragma once

#include "Engine/UI/Layout/LayoutGroup.h"

namespace Engine {

// Places children one after another: what rows and columns have in common.
// Children keep their size unless the group controls it: then they get what they ask for, and what is left over goes
// to those that ask for a share, or to all if the group expands them.
class Line : public LayoutGroup {
    COMPONENT(Line, LayoutGroup)
public:
    float Gap() const { return m_gap; }
    void SetGap(float inGap) { change(m_gap, inGap); }
    void SetReversed(bool inIsReversed) { change(m_isReversed, inIsReversed); }
    void SetControl(bool inOfWidth, bool inOfHeight);
    void SetExpansion(bool inOfWidth, bool inOfHeight);

protected:
    explicit Line(Axis inAxis) : m_axis(inAxis) { }
    SizeRequest requestOfChildren(Axis inAxis) override;
    void arrangeChildren(Axis inAxis) override;

private:
    bool isControlled(Axis inAxis) const { return inAxis == Axis::Horizontal ? m_controlsWidth : m_controlsHeight; }
    bool isExpanded(Axis inAxis) const { return inAxis == Axis::Horizontal ? m_expandsWidth : m_expandsHeight; }
    SizeRequest requestOf(RectTransform& inChild, Axis inAxis) const;
    void placeInTurn(const std::vector<RectTransform*>& inChildren, Axis inAxis);
    void placeSideBySide(const std::vector<RectTransform*>& inChildren, Axis inAxis);

    Axis m_axis;
    float m_gap = 0;
    bool m_isReversed = false;
    bool m_controlsWidth = false;
    bool m_controlsHeight = false;
    bool m_expandsWidth = false;
    bool m_expandsHeight = false;
};

class Row : public Line {
    COMPONENT(Row, Line)
public:
    Row() : Line(Axis::Horizontal) { }
};

class Column : public Line {
    COMPONENT(Column, Line)
public:
    Column() : Line(Axis::Vertical) { m_align = Align::UpperCentre; }
};

}
