#pragma once

#include "Scripts/Common/Platform/AbstractPlatform.h"

namespace Morvek {

// The start within a web page, whose player is logged in already. The page posts the first requests.
class PlatformWebGL final : public AbstractPlatform {
public:
    // `inHasUserBecomeRegistrated`: the player has just chosen a server.
    explicit PlatformWebGL(bool inHasUserBecomeRegistrated = false)
        : m_hasUserBecomeRegistrated(inHasUserBecomeRegistrated)
    {
    }

protected:
    Task<> firstLogin(CancellationToken inToken) override;
    Task<> secondLogin(CancellationToken inToken) override;
    Task<> secondLoginAPI(CancellationToken inToken) override;
    Task<> loginStartAPI(CancellationToken inToken) override;
    void openSceneFromRegistration() override;
    void openSceneFromNewAccount() override;
    Task<> handleBanStatus(CancellationToken inToken) override;
    Task<> handleMaintenanceStatus(CancellationToken inToken) override;

private:
    static void logFormat(std::string_view inStep) { AbstractPlatform::logFormat(inStep, "PlatformWebGL"); }

    Task<> firstLoginAPI(CancellationToken inToken);
    Task<> takeLoginOfPage(CancellationToken inToken);
    Task<> stopWith(std::string inMessage, CancellationToken inToken);

    bool m_hasUserBecomeRegistrated;
};

}
