#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Common/Adv/Windows/AdvCommonWindow.h"

namespace Morvek {

// A window that types its text, and shows an arrow when a tap leads on.
class AdvMessageWindow : public AdvCommonWindow {
    COMPONENT(AdvMessageWindow, AdvCommonWindow)
public:
    // Also when it is cancelled, the whole text is there afterwards, with the arrow if that was asked for.
    Task<> WriteMessageAnimation(std::string inMessage, CancellationToken inToken);
    Task<> WriteMessageAnimation(std::string inMessage, bool inIsPlayArrowIcon, CancellationToken inToken);
    bool IsFinishedShowMessage() const { return m_isFinishedShowMessage; }

    void ActivateArrowIcon();
    void ResizeWindowHeight(int inHeight);
    void Reset() override;

protected:
    void awake() override;

private:
    float m_writeCharDuration = 0.07f;
    Ref<GameObject> m_arrowIconGO;
    bool m_isFinishedShowMessage = false;
};

}
