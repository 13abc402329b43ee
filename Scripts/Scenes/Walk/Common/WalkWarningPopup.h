#pragma once

#include "Scripts/Scenes/Walk/Common/AbstractWalkPopup.h"
#include "Scripts/Scenes/Walk/IServiceLocator.h"

namespace Engine {
class Button;
}

namespace Morvek {

class MorvekText;

// Tells the player to look where he walks.
class WalkWarningPopup final : public AbstractWalkAnimatorPopup {
    COMPONENT(WalkWarningPopup, AbstractWalkAnimatorPopup)
public:
    enum class WarningType { NoEntry, OverSpeed };

    void Initialize(Shared<IServiceLocator> inServiceLocator);
    Task<> Open(WarningType inType, CancellationToken inToken);

private:
    Ref<Button> m_closeButton;
    Ref<MorvekText> m_messageText;
    Ref<GameObject> m_mapboxLogoGO; // of those who have drawn the map
};

}
