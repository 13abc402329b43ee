#pragma once

#include "Engine/UI/Layout/LayoutGroup.h"

namespace Engine {

// Places children in cells of one size, line by line.
class Grid final : public LayoutGroup {
    COMPONENT(Grid, LayoutGroup)
public:
    Grid() { m_align = Align::UpperLeft; }

    Vec2 CellSize() const { return m_cell; }
    void SetCellSize(Vec2 inSize) { change(m_cell, inSize); }
    Vec2 Gap() const { return m_gap; }
    void SetGap(Vec2 inGap) { change(m_gap, inGap); }
    // How many cells a line holds; 0: as many as fit.
    void SetPerLine(int inCount) { change(m_perLine, inCount); }
    // Lines run from left to right, or from top to bottom.
    Axis LineAxis() const { return m_isVertical ? Axis::Vertical : Axis::Horizontal; }
    void SetLineAxis(Axis inAxis) { change(m_isVertical, inAxis == Axis::Vertical); }
    void SetReversed(bool inIsReversed) { change(m_isReversed, inIsReversed); }

private:
    SizeRequest requestOfChildren(Axis inAxis) override;
    void arrangeChildren(Axis inAxis) override;
    int cellsPerLine() const;
    float cellAlong(Axis inAxis) const { return inAxis == Axis::Horizontal ? m_cell.x : m_cell.y; }
    float gapAlong(Axis inAxis) const { return inAxis == Axis::Horizontal ? m_gap.x : m_gap.y; }

    Vec2 m_cell {100, 100};
    Vec2 m_gap;
    int m_perLine = 0;
    bool m_isVertical = false;
    bool m_isReversed = false;
};

}
