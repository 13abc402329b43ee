/*
 * Types a message letter by letter on top of the plain window, then shows the arrow if it was
 * asked for. Reset clears the text and hides the arrow again.
 */
#include "Scripts/Common/Adv/Windows/AdvMessageWindow.h"

#include "Scripts/Base/Utility/TransformExtensions.h"
#include "Scripts/Widgets/ScrollingText.h"

namespace Morvek {

VIEW(AdvMessageWindow, m_writeCharDuration, m_arrowIconGO)

void AdvMessageWindow::awake()
{
    // The base comes first: it sets up the canvas group and the height that the other methods use.
    AdvCommonWindow::awake();
    m_arrowIconGO->SetActive(false);
}

Task<> AdvMessageWindow::WriteMessageAnimation(std::string inMessage, CancellationToken inToken)
{
    return WriteMessageAnimation(std::move(inMessage), true, std::move(inToken));
}

Task<> AdvMessageWindow::WriteMessageAnimation(std::string inMessage, bool inIsPlayArrowIcon, CancellationToken inToken)
{
    m_isFinishedShowMessage = false;
    // A cancellation comes back as a value here instead of an exception, so that the rest of the
    // text can be shown before it is thrown on below.
    const bool isCancelled = co_await EndsCancelled(m_message->Type(inMessage, m_writeCharDuration, inToken));
    if (m_message) {
        m_message->ShowRest();
        m_isFinishedShowMessage = true;
        if (inIsPlayArrowIcon)
            ActivateArrowIcon();
    }
    if (isCancelled)
        throw Cancelled();
}

void AdvMessageWindow::ActivateArrowIcon() { m_arrowIconGO->SetActive(true); }

void AdvMessageWindow::ResizeWindowHeight(int inHeight)
{
    RectTransformExtensions::SetHeight(GetRectTransform(), float(inHeight));
    // Keeps the measure of IsScrollable in step with the new height.
    m_originalHeight = float(inHeight);
}

void AdvMessageWindow::Reset()
{
    AdvCommonWindow::Reset();
    m_arrowIconGO->SetActive(false);
}

}
