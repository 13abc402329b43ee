#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Records/Account/LoginApi.h"

namespace Morvek {

// Carries one start of the game from the version check to the first real scene. Each platform fills in the steps that
// talk to its servers; their order is the same everywhere.
class AbstractPlatform : public Counted {
public:
    AbstractPlatform();
    // The one of this device. `inHasUserBecomeRegistrated`: the player has just chosen a server.
    static Shared<AbstractPlatform> Create(bool inHasUserBecomeRegistrated = false);

    Task<> InitPreLogin(CancellationToken inToken);
    // Ends in exactly one change of scene.
    virtual Task<> InitLogin(bool inIsFadeOut, CancellationToken inToken);

protected:
    // May never come back: when the game must be updated, for example.
    virtual Task<> versionCheckProcess(CancellationToken inToken) { return {}; }
    virtual Task<> firstLogin(CancellationToken inToken) { return {}; }
    virtual Task<> secondLogin(CancellationToken inToken);
    virtual Task<> secondLoginAPI(CancellationToken inToken) { return {}; }
    virtual Task<> loginStartAPI(CancellationToken inToken) { return {}; }
    virtual Task<> mobileShopInitialize(CancellationToken inToken) { return {}; }
    virtual Task<> runAssetBundleManagerInitializeByStaticURL(CancellationToken inToken);
    virtual void setupPlugins() { }
    virtual void openSceneFromRegistration() { }
    virtual void openSceneFromNewAccount() { }
    virtual Task<> handleBanStatus(CancellationToken inToken) { return {}; }
    virtual Task<> handleMaintenanceStatus(CancellationToken inToken) { return {}; }
    virtual std::string getRegistredDestinationScene() const;

    static void logFormat(std::string_view inStep, std::string_view inClass = "AbstractPlatform"); // to the scene's log

    LoginIndexApi m_loginIndexApi;
    LoginSecondApi m_loginSecondApi;

private:
    bool isServerChoice() const;
    Task<> login(bool inIsFadeOut, CancellationToken inToken);
    Task<> loginWithUser(bool inIsFadeOut, CancellationToken inToken);
    Task<> loginWithoutUser(bool inIsFadeOut, CancellationToken inToken);
};

}
