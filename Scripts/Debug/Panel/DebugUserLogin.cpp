/*
 * Shows a login form and passes its input to the callbacks it was given. Initialize stores both
 * before it wires the buttons. Logging in leaves the form open, while closing hides it.
 */
#include "Scripts/Debug/Panel/DebugUserLogin.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Controls/InputField.h"
#include "Engine/UI/Text.h"

namespace Morvek {

VIEW(DebugUserLogin, m_enviromentText, m_userIdField, m_passwdField, m_loginButton, m_newUserButton)

void DebugUserLogin::Initialize(LoginCallback inLoginCallback, std::function<void()> inCloseCallback)
{
    m_loginCallback = std::move(inLoginCallback);
    m_closeCallback = std::move(inCloseCallback);
    GetGameObject().SetActive(true);
    answer(m_loginButton, &DebugUserLogin::onPressLogin);
    answer(m_newUserButton, &DebugUserLogin::onPressClose);
}

void DebugUserLogin::SetUserName(const std::string& inText) { m_userIdField->SetText(inText); }
void DebugUserLogin::SetPassword(const std::string& inText) { m_passwdField->SetText(inText); }

void DebugUserLogin::onPressLogin()
{
    // Calling an empty std::function would throw, so without a callback the press does nothing.
    if (m_loginCallback)
        m_loginCallback(m_userIdField->GetText(), m_passwdField->GetText());
}

void DebugUserLogin::onPressClose()
{
    // Hidden first, so that a callback which shows the form again is not undone.
    GetGameObject().SetActive(false);
    if (m_closeCallback)
        m_closeCallback();
}

}
