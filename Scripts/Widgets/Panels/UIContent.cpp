/*
 * Takes a panel through its life: Initialize hides it and lets the subclass prepare, Activate and
 * Inactivate show and hide it, Terminate lets it finish. After Initialize, the hooks get a token
 * that joins the caller's with the panel's own destruction.
 */
#include "Scripts/Widgets/Panels/UIContent.h"

#include "Engine/Scenes/GameObject.h"

namespace Morvek {

VIEW(UIContent)

Task<> UIContent::Initialize(Ref<IUIContentController> inParent, Shared<IUIContentInitParam> inInitParam,
                             CancellationToken inToken)
{
    m_parent = inParent;
    GetGameObject().SetActive(false);
    initializeWith(inInitParam);
    co_await onInitialize(inToken);
}

Task<> UIContent::Activate(std::any inParam, CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    // The flag falls before the hook is awaited, so onFirstActive is not started a second time
    // even if it throws.
    if (std::exchange(m_isFirstActive, false))
        co_await onFirstActive(linked.Token());
    co_await onActive(std::move(inParam), linked.Token());
    DestroyToken().ThrowIfCancelled(); // a hook may take longer than its panel lives
    GetGameObject().SetActive(true);
    // Set before onShown, so that this hook may already call switchContent.
    m_isActive = true;
    onShown();
}

Task<> UIContent::Inactivate(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    // Cleared before the await, so a panel on its way out can't ask for another one.
    m_isActive = false;
    GetGameObject().SetActive(false);
    co_await onInactive(linked.Token());
    DestroyToken().ThrowIfCancelled(); // the other panels went with this one
}

Task<> UIContent::Terminate(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    co_await onTerminate(linked.Token());
}

void UIContent::switchContent(int inContentIndex, std::any inActivateParam, bool inForceActivate)
{
    if (!m_isActive)
        throw std::logic_error("アクティブ時な状態でないとコンテンツの切り替えはできません。");
    // Nobody waits for the switch; it carries this panel's own token.
    m_parent->SwitchContent(inContentIndex, std::move(inActivateParam), inForceActivate, DestroyToken()).Forget();
}

}
