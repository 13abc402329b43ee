#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

class SwordRecoverPopupViewer;
struct SwordRecoverPopupArguments;

// Opens the recovery popup of the earlier map, which other screens may have too. It is made once, and goes with the
// screen. The raid's front has a view of its own.
class SwordRecoverPopupManager final : public Component {
    COMPONENT(SwordRecoverPopupManager, Component)
public:
    // Done when the player has closed it.
    Task<> Open(Shared<SwordRecoverPopupArguments> inArguments, CancellationToken inToken);
    bool IsOpen() const { return m_isOpen; }

private:
    Task<> show(Shared<SwordRecoverPopupArguments> inArguments, CancellationToken inToken);
    void onDestroy() override;

    OptionalRef<SwordRecoverPopupViewer> m_popupClass;
    bool m_isOpen = false;
};

}
