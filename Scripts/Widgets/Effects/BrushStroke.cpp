/*
 * Picks a stroke as an object wakes, by a counter that all share: three strokes go 0, 1, 2, 0.
 */
#include "Scripts/Widgets/Effects/BrushStroke.h"

#include "Engine/Core/Static.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Image.h"

namespace Morvek {

VIEW(BrushStroke, m_image, m_strokes)

static Static<size_t> s_drawn;

void BrushStroke::awake() { m_image->SetSprite(m_strokes.at((*s_drawn)++ % m_strokes.size())); }

}
