/*
 * Shows a story text in a scrolling text and fades the whole window through one canvas group.
 * Waking finds or adds that group and measures the text, so Fade and IsScrollable need it to have
 * run.
 */
#include "Scripts/Common/Adv/Windows/AdvCommonWindow.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/CanvasGroup.h"
#include "Scripts/Widgets/ScrollingText.h"

namespace Morvek {

VIEW(AdvCommonWindow, m_message)

void AdvCommonWindow::awake()
{
    m_canvasGroup = &GetGameObject().GetOrAddComponent<Engine::CanvasGroup>();
    // The measure for IsScrollable. A derived window that changes its height has to replace it.
    m_originalHeight = m_message->GetRectTransform().Size().y;
}

CanvasGroup& AdvCommonWindow::CanvasGroup() const { return *m_canvasGroup; }

Shared<Tween> AdvCommonWindow::Fade(float inAlpha, float inSeconds) const
{
    return Tweens::Fade(*m_canvasGroup, inAlpha, inSeconds);
}

MorvekText& AdvCommonWindow::MessageText() const { return m_message->MessageText(); }

void AdvCommonWindow::SetMessageText(const std::string& inMessage) { m_message->Set(inMessage); }

bool AdvCommonWindow::IsScrollable() const
{
    return m_message->IsHigherThan(m_originalHeight) || m_message->IsScrollbarShown();
}

void AdvCommonWindow::Reset() { m_message->Clear(); }

}
