#pragma once

#include "Engine/Data/Json.h"
#include "Engine/Data/JsonValue.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Singleton/SingletonMonoBehaviour.h"
#include "Scripts/System/Browser/IHostingPage.h"
#include "Scripts/System/Requests/FormFields.h"

namespace Engine {
class Texture;
}

namespace Morvek {

// The browser build's link to the page around it, which logs the player in and posts for the game. In all other
// builds the page is a stand-in that answers at once.
class WebGLPluginManager final : public SingletonMonoBehaviour<WebGLPluginManager> {
    COMPONENT(WebGLPluginManager, Component)
public:
    static constexpr const char* TIMEOUT = "timeout"; // in the place of a reply that came too late

    // The account on the web platform, once the page has told it.
    static const std::string& VyrGamesId();
    void TakeVyrGamesIdFromBrowser();

    // Both come back when a reply is there that lets the game go on; GetResponseData reads it.
    Task<> GetLoginResult(CancellationToken inToken);
    Task<> PostRequestAsync(std::string inUrl, FormFields inFields, CancellationToken inToken);
    template<class T>
    T GetResponseData() const
    {
        return Json::Read<T>(responseText());
    }

    // For error reports. Tells whether the report went out as it was.
    static void PostRequest(std::string inUrl, FormFields inFields, std::function<void(bool)> inOnComplete);

    static void InitializeWebGLAudioContext();
    // In private mode there is nothing to clear.
    static void OnCacheClear(std::function<void()> inOnCleared);
    static void RefreshBrowser();
    // The page has no use for either.
    static void SaveTexture(const Texture&, std::string_view) { }
    static void StartScreenRecording(std::string_view) { }

protected:
    void awake() override;

private:
    static const std::string& responseText();
};

}
