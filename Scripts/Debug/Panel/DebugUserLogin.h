#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
class InputField;
class Text;
}

namespace Morvek {

// A form for a user's id and password. It sends nothing itself, and is hidden until it is initialised.
class DebugUserLogin final : public Component {
    COMPONENT(DebugUserLogin, Component)
public:
    using LoginCallback = std::function<void(const std::string& inUserId, const std::string& inPassword)>;

    // Either may be none. The second comes when the form has hidden itself.
    void Initialize(LoginCallback inLoginCallback, std::function<void()> inCloseCallback);
    void SetUserName(const std::string& inText);
    void SetPassword(const std::string& inText);
    void SetEnvironment() { }

private:
    void onPressLogin();
    void onPressClose();

    Ref<Text> m_enviromentText;
    Ref<InputField> m_userIdField, m_passwdField;
    Ref<Button> m_loginButton, m_newUserButton;
    LoginCallback m_loginCallback;
    std::function<void()> m_closeCallback;
};

}
