#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

#include <any>

namespace Morvek {

// What a controller gives to all its panels when the screen starts.
struct IUIContentInitParam : Counted { };
struct UIContentInitParamEmpty final : IUIContentInitParam { }; // for panels that need nothing

class IUIContentController {
public:
    virtual ~IUIContentController() = default;
    // Shows the panel of this number, -1 for none. The panel itself knows what to do with the parameter.
    virtual Task<> SwitchContent(int inContentIndex, std::any inActivateParam, bool inForceActivate,
                                 CancellationToken inToken) = 0;
};

// One of several panels of which a screen shows one at a time. Subclasses do their work in the hooks, which run while
// the panel can't be seen, but for onShown.
class UIContent : public Component {
    COMPONENT(UIContent, Component)
public:
    bool IsActive() const { return m_isActive; }

    // Called by the controller only.
    Task<> Initialize(Ref<IUIContentController> inParent, Shared<IUIContentInitParam> inInitParam,
                      CancellationToken inToken);
    Task<> Activate(std::any inParam, CancellationToken inToken);
    Task<> Inactivate(CancellationToken inToken);
    Task<> Terminate(CancellationToken inToken);

protected:
    UIContent() = default;

    virtual void initializeWith(const Shared<IUIContentInitParam>& inInitParam) { }
    virtual Task<> onInitialize(CancellationToken inToken) { return {}; }
    virtual Task<> onFirstActive(CancellationToken inToken) { return {}; }
    virtual Task<> onActive(std::any inParam, CancellationToken inToken) { return {}; }
    virtual void onShown() { } // for what needs a living layout; nothing is drawn before it
    virtual Task<> onInactive(CancellationToken inToken) { return {}; }
    virtual Task<> onTerminate(CancellationToken inToken) { return {}; }

    // For the panel's own buttons. Only a panel that is shown may ask for another one.
    void switchContent(int inContentIndex, std::any inActivateParam, bool inForceActivate);
    void switchContent(int inContentIndex, bool inForceActivate) { switchContent(inContentIndex, {}, inForceActivate); }

private:
    Ref<IUIContentController> m_parent;
    bool m_isFirstActive = true;
    bool m_isActive = false;
};

// The base of the panels of one controller, which know their own parameter.
template<std::derived_from<IUIContentInitParam> TInitParam>
class AbstractUIContent : public UIContent {
protected:
    virtual void initialize(TInitParam& ioInitParam) { }

private:
    void initializeWith(const Shared<IUIContentInitParam>& inInitParam) final
    {
        initialize(static_cast<TInitParam&>(*inInitParam));
    }
};

}
