#pragma once

#include "Scripts/Scenes/Home/Login/AbstractHomeLoginProcess.h"

namespace Morvek {

// Tells that a linkage campaign's present has come.
class HomeLinkageCampaign final : public AbstractHomeLoginProcess {
    Task<> execute(CancellationToken inToken) override;
};

// The popups of the reservation campaigns that are due at login, then those of the serial-code campaigns.
class HomeLoginCampaignWithOtherCompanies final : public AbstractHomeLoginProcess {
    Task<> execute(CancellationToken inToken) override;
};

}
