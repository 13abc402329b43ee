#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Common/Engine.h"

namespace Morvek {

class SwordRecoverPopupViewer;
struct SwordRecoverPopupArguments;

// Opens the recovery popup of the earlier map, which is made once for each screen.
class SwordRecoverPopupManager final : public Component {
    COMPONENT(SwordRecoverPopupManager, Component)
public:
    // Done when it is open, or else only made.
    Task<> Initialize(Shared<SwordRecoverPopupArguments> inArguments, bool inIsPopupShow, CancellationToken inToken);
    // The party has changed since; nothing before the popup is made.
    void UpdatePartyStatus(const SwordRecoverPopupArguments& inArguments);

private:
    Task<> make(Shared<SwordRecoverPopupArguments> inArguments, CancellationToken inToken);
    void onDestroy() override;

    OptionalRef<SwordRecoverPopupViewer> m_popupClass;
};

}
