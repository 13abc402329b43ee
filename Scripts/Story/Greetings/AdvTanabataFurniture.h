#pragma once

#include "Scripts/Common/Adv/AdvBase.h"

namespace Morvek {

// The secretary speaks its line of the star festival, over the room as it is. Without such a line there are only fades.
class AdvTanabataFurniture final : public AdvBase {
    COMPONENT(AdvTanabataFurniture, AdvBase)
public:
    void SetAssetLoad(AssetList& ioAssetList) override;
    Task<> PlayAdv(CancellationToken inToken) override;

private:
    Ref<AdvSwordMessageWindow> m_swordMessageWindow;
    SwordLine m_line;
};

}
