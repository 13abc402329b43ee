#pragma once

#include "Engine/Streams/Stream.h"
#include "Scripts/Widgets/Panels/UIContent.h"

namespace Morvek {

// Shows one of a row of panels, under a tab bar for example. A screen initialises it, switches to its first panel by
// force, switches with each tab that is pressed, and terminates it when the screen exits.
class UIContentController : public Component, public IUIContentController {
    COMPONENT(UIContentController, Component)
public:
    enum class SwitchContentEvent { Begin, End };
    struct Switch {
        SwitchContentEvent event;
        int before; // -1: none
        int after;
    };

    Task<> Initialize(Shared<IUIContentInitParam> inInitParam, CancellationToken inToken);
    // Nothing can be touched meanwhile. The panel that is already shown is shown anew only by force.
    Task<> SwitchContent(int inContentIndex, std::any inActivateParam, bool inForceActivate,
                         CancellationToken inToken) override;
    Task<> SwitchContent(int inContentIndex, bool inForceActivate, CancellationToken inToken)
    {
        return SwitchContent(inContentIndex, {}, inForceActivate, std::move(inToken));
    }
    Task<> Terminate(CancellationToken inToken);

    int ActiveContentIndex() const { return m_activeContentIndex; }
    UIContent* ActiveContent() const;
    const Observable<Switch>& OnSwitchContentEventObservable() const { return m_onSwitchContentEventSubject; }

protected:
    UIContentController() = default;

    virtual void initializeWith(const Shared<IUIContentInitParam>& inInitParam) { }
    virtual void onSwitchContentEvent(SwitchContentEvent inEvent, int inBefore, int inAfter) { }

private:
    void tell(const Switch& inSwitch);

    std::vector<Ref<UIContent>> m_contentArray; // in the order of the tabs
    int m_activeContentIndex = -1;
    Subject<Switch> m_onSwitchContentEventSubject;
};

// The base of a screen's controller, with the types of its panels and of their parameter.
template<std::derived_from<UIContent> TContent, std::derived_from<IUIContentInitParam> TInitParam>
class AbstractUIContentController : public UIContentController {
public:
    TContent* ActiveContent() const { return static_cast<TContent*>(UIContentController::ActiveContent()); }

protected:
    virtual void initialize(TInitParam& ioInitParam) { }

private:
    void initializeWith(const Shared<IUIContentInitParam>& inInitParam) final
    {
        initialize(static_cast<TInitParam&>(*inInitParam));
    }
};

}
