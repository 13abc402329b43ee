#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/System/FrontFadeBase.h"

namespace Engine {
class CanvasGroup;
class Text;
}

namespace Morvek {

// A banner that tells of paid currency that the store has given. It slides in above the fade, and outlasts scene
// changes; its icon is built into the program with it, so that no bundle has to stay for it.
class MobileShopPurchaseNotification final : public FrontFadeBase {
    COMPONENT(MobileShopPurchaseNotification, FrontFadeBase)
public:
    // Done when it has removed itself.
    Task<> Initialize(int inAmount, CancellationToken inToken);

private:
    Ref<Text> m_text;
    Ref<CanvasGroup> m_animationCanvasGroup;
};

}
