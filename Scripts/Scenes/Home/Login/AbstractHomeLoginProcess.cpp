/*
 * Runs a subclass's execute between two optional functions, awaiting each before the next starts.
 */
#include "Scripts/Scenes/Home/Login/AbstractHomeLoginProcess.h"

#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

Task<> AbstractHomeLoginProcess::Execute(CancellationToken inToken)
{
    if (m_beforeFunc)
        co_await m_beforeFunc(inToken);
    co_await execute(inToken);
    if (m_afterFunc)
        co_await m_afterFunc(inToken);
}

Task<> AbstractHomeLoginProcess::waitFadeInCompleted(CancellationToken inToken)
{
    // Checks once per frame, and returns without waiting if no fade is running.
    while (MorvekSceneManager::Instance()->IsFading())
        co_await NextFrame(inToken);
}

}
