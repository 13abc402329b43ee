#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Localization/Sources/TermSourceMasterAsset.h"

namespace Morvek {

// Loads the language at the start of the game. The first scenes each hold one; only the first that is asked loads.
class LocalizationInitializer final : public Component {
    COMPONENT(LocalizationInitializer, Component)
public:
    // Done when the language is there, or could not be loaded.
    Task<> InitializeLocalization(CancellationToken inToken);

protected:
    void awake() override;

private:
    bool m_initializeOnWake = false;
    OptionalRef<TermSourceMasterAsset> m_startTermSourceMaster;
};

}
