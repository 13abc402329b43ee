/*
 * Shows one of its panels at a time, going by m_activeContentIndex, where -1 stands for none.
 * Initialize prepares the panels together, SwitchContent takes the old one out before it brings in
 * the new one, and Terminate hides the shown one before all of them finish. A switch that throws
 * on the way sends no End.
 */
#include "Scripts/Widgets/Panels/UIContentController.h"

#include "Scripts/System/InputLock.h"

namespace Morvek {

VIEW(UIContentController, m_contentArray)

Task<> UIContentController::Initialize(Shared<IUIContentInitParam> inInitParam, CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    initializeWith(inInitParam);
    std::vector<Task<>> panels;
    for (const Ref<UIContent>& content : m_contentArray)
        panels.push_back(content->Initialize(this, inInitParam, linked.Token()));
    co_await WhenAll(std::move(panels));
}

Task<> UIContentController::SwitchContent(int inContentIndex, std::any inActivateParam, bool inForceActivate,
                                          CancellationToken inToken)
{
    const int before = m_activeContentIndex;
    // Every negative number becomes -1, so asking for -5 while none is shown counts as no change.
    const int after = std::max(inContentIndex, -1);
    if (!inForceActivate && after == before)
        co_return;
    // It lives in the coroutine's frame, so it lasts across both awaits and is released on an
    // exception too.
    const InputLock lock;
    const CancellationSource linked {inToken, DestroyToken()};
    tell({SwitchContentEvent::Begin, before, after});
    if (before >= 0)
        co_await m_contentArray.at(size_t(before))->Inactivate(linked.Token());
    // From here on ActiveContent gives the new panel, though it can't be seen until Activate has
    // finished its hooks.
    m_activeContentIndex = after;
    if (after >= 0)
        co_await m_contentArray.at(size_t(after))->Activate(std::move(inActivateParam), linked.Token());
    tell({SwitchContentEvent::End, before, after});
}

Task<> UIContentController::Terminate(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    // The shown panel goes through onInactive before its onTerminate, just as it would in a
    // switch.
    if (UIContent* const active = ActiveContent())
        co_await active->Inactivate(inToken);
    std::vector<Task<>> panels;
    for (const Ref<UIContent>& content : m_contentArray)
        panels.push_back(content->Terminate(linked.Token()));
    co_await WhenAll(std::move(panels));
}

UIContent* UIContentController::ActiveContent() const
{
    return m_activeContentIndex < 0 ? nullptr : m_contentArray.at(size_t(m_activeContentIndex)).Get();
}

void UIContentController::tell(const Switch& inSwitch)
{
    // The controller's own hook runs before the subscribers hear of the switch.
    onSwitchContentEvent(inSwitch.event, inSwitch.before, inSwitch.after);
    m_onSwitchContentEventSubject.Send(inSwitch);
}

}
