#pragma once

#include "Scripts/Common/Adv/AdvBase.h"

namespace Morvek {

// Warns of a field's strong enemy, until the first tap.
class AdvEncounterPowerful final : public AdvBase {
    COMPONENT(AdvEncounterPowerful, AdvBase)
public:
    void SetAssetLoad(AssetList& ioAssetList) override;
    Task<> PlayAdv(CancellationToken inToken) override;

private:
    std::string warningText() const;

    Ref<AdvMessageWindow> m_messageWindow;
};

}
