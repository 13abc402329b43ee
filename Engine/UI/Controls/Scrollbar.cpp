#include "Engine/UI/Controls/Scrollbar.h"

namespace Engine {

VIEW(Scrollbar, m_handleSize)

void Scrollbar::SetHandleSize(float inSize)
{
    m_handleSize = std::clamp(inSize, 0.f, 1.f);
    show();
}

}
