/*
 * Counts the cells of a line, asks for room for all lines and places each child by its index
 * alone. Asking and placing both take the length of a line from cellsPerLine.
 */
#include "Engine/UI/Layout/Grid.h"

#include "Engine/Scenes/Transform.h"

namespace Engine {

VIEW(Grid, m_cell, m_gap, m_perLine, m_isVertical, m_isReversed)

int Grid::cellsPerLine() const
{
    if (m_perLine > 0)
        return m_perLine;
    const Axis axis = LineAxis();
    const float pitch = cellAlong(axis) + gapAlong(axis);
    // The last cell needs no gap after it, so one gap is added: 320 wide with cells of 100 and
    // gaps of 10 gives 330 / 110, so 3 cells. The small extra keeps rounding from making that 2.
    const float room = sizeAlong(axis) - paddingAlong(axis) + gapAlong(axis) + 0.001f;
    return pitch > 0 ? std::max(int(room / pitch), 1) : std::numeric_limits<int>::max();
}

SizeRequest Grid::requestOfChildren(Axis inAxis)
{
    const int count = int(arrangedChildren().size());
    int cells = 0;
    if (inAxis != LineAxis())
        cells = count == 0 ? 0 : (count - 1) / cellsPerLine() + 1;
    else
        cells = m_perLine > 0 ? std::min(m_perLine, count) : count;
    const float size = float(cells) * (cellAlong(inAxis) + gapAlong(inAxis)) - (cells > 0 ? gapAlong(inAxis) : 0);
    // A line of any length can also do with a single cell.
    const bool isFree = inAxis == LineAxis() && m_perLine <= 0 && cells > 0;
    return {paddingAlong(inAxis) + (isFree ? cellAlong(inAxis) : size), paddingAlong(inAxis) + size, -1};
}

void Grid::arrangeChildren(Axis inAxis)
{
    std::vector<RectTransform*> children = arrangedChildren();
    if (m_isReversed)
        std::ranges::reverse(children);
    const int count = int(children.size());
    if (count == 0)
        return;
    const int perLine = cellsPerLine();
    const bool isAlongLine = inAxis == LineAxis();
    const int cells = isAlongLine ? std::min(perLine, count) : (count - 1) / perLine + 1;
    const float pitch = cellAlong(inAxis) + gapAlong(inAxis);
    const float start = startAlong(inAxis, float(cells) * pitch - gapAlong(inAxis));
    for (int i = 0; i < count; ++i)
        place(*children[size_t(i)], inAxis, start + float(isAlongLine ? i % perLine : i / perLine) * pitch,
              cellAlong(inAxis));
}

}
