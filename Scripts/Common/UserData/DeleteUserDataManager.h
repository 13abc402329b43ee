#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
class Text;
class Toggle;
}

namespace Morvek {

struct UserCheckDeleteApi;

// The dialog in which a player gives up the castle for good: it shows what will be lost, asks twice, and leaves nothing
// on the device.
class DeleteUserDataManager final : public Component {
    COMPONENT(DeleteUserDataManager, Component)
public:
    void Initialize();
    // Done when the first question is shown.
    Task<> StartProcess();
    const Observable<Unit>& OnCloseObservable() const { return m_closeSubject; }

    // All that this device keeps for the player, but for the downloaded bundles: Scenes/Loading/DeleteAllUserData.cpp
    static void DeleteAllUserData();

private:
    void showAccount(const UserCheckDeleteApi& inReply);
    void close();
    void changePopup(const Ref<GameObject>& inPopup);
    void showError(const std::string& inMessage);
    Task<> deleteUserApi(CancellationToken inToken);
    Task<> gotoBootScene(CancellationToken inToken);

    Ref<GameObject> m_confirmPopupGO;
    Ref<Button> m_confirmCancelButton;
    Ref<Button> m_deleteUserDataButton;
    Ref<Text> m_uidText;
    Ref<Text> m_userNameText;
    Ref<Text> m_userLvText;
    Ref<Text> m_appStoreText;
    Ref<Text> m_googlePlayText;
    Ref<Text> m_amazonText;
    Ref<GameObject> m_amazonAppStoreGO;
    Ref<GameObject> m_finalConfirmPopupGO;
    Ref<Button> m_finalConfirmCancelButton;
    Ref<Button> m_finalDeleteUserDataButton;
    Ref<Toggle> m_finalAgreeToggle;
    Ref<GameObject> m_completionNoticePopupGO;
    Ref<Button> m_completeConfirmButton;
    Ref<GameObject> m_errorPopupGO;
    Ref<Text> m_errorMessageText;
    Ref<Button> m_errorConfirmButton;

    std::string m_token; // of the last check; the server deletes only with it
    Subject<> m_closeSubject;
};

}
