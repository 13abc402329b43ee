#pragma once

#include "Scripts/Common/Party/AbstractParty.h"
#include "Scripts/Player/PartyPlace.h"

namespace Morvek {

class PartySecretaryView;

// The editor of the party screen, on which the secretary is chosen too.
class PartyManager final : public AbstractParty {
    COMPONENT(PartyManager, AbstractParty)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> InitializeParty(PartyPlace inStartParty, CancellationToken inToken) override;

private:
    void onPressOpenSecretary();
    Task<> changeSecretary(Shared<SwordBaseData> inSword, CancellationToken inToken);

    Ref<PartySecretaryView> m_secretaryView;
};

}
