/*
 * Declares the phone's overrides of the start steps, which the base class calls in its own order.
 * They hand results on through the login answers of the base, through PlayerData and through the
 * version answer kept here.
 */
#pragma once

#include "Scripts/Common/Platform/AbstractPlatform.h"
#include "Scripts/Records/Account/LoginApi.h"

namespace Morvek {

// The start on phones. Without a version check it serves the choice of a server, which comes after one.
class PlatformMobile final : public AbstractPlatform {
protected:
    Task<> versionCheckProcess(CancellationToken inToken) override;
    Task<> firstLogin(CancellationToken inToken) override;
    Task<> secondLogin(CancellationToken inToken) override;
    Task<> secondLoginAPI(CancellationToken inToken) override;
    Task<> loginStartAPI(CancellationToken inToken) override;
    Task<> mobileShopInitialize(CancellationToken inToken) override;
    void setupPlugins() override;
    void openSceneFromRegistration() override;
    void openSceneFromNewAccount() override;
    Task<> handleBanStatus(CancellationToken inToken) override;
    Task<> handleMaintenanceStatus(CancellationToken inToken) override;

private:
    // Hides the base's method of the same name, so steps logged from this class carry its name
    // without passing it each time.
    static void logFormat(std::string_view inStep) { AbstractPlatform::logFormat(inStep, "PlatformMobile"); }

    Task<> versionAPI(CancellationToken inToken);
    Task<> firstLoginAPI(CancellationToken inToken);

    // Filled by versionAPI and read by versionCheckProcess; it holds no answer before that check
    // has run.
    VerIndexApi m_versionData;
};

}
