#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class RectTransform;
}

namespace Morvek {

enum class PopupWindowSizeType { Ss = 0, S = 1, M = 2, L = 3, Xl = 4, Manual = 999999 };

// Gives a popup's frame one of the usual sizes; Manual leaves it as its view says. On an upright layer none is wider
// than that has room for.
class PopupWindow final : public Component {
    COMPONENT(PopupWindow, Component)
public:
    void SetSize(PopupWindowSizeType inSizeType);
    PopupWindowSizeType SizeType() const { return m_sizeType; }

protected:
    void awake() override { SetSize(m_sizeType); }

private:
    Ref<RectTransform> m_frameRT;
    PopupWindowSizeType m_sizeType = PopupWindowSizeType::Manual;
};

}
