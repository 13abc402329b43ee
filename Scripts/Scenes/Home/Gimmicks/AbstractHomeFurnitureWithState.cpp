/*
 * Brackets a gimmick's performance with two notices, true before and false after, the latter
 * skipped once the component is destroyed.
 */
#include "Scripts/Scenes/Home/Gimmicks/AbstractHomeFurnitureWithState.h"

#include "Engine/Core/Finally.h"

namespace Morvek {

VIEW(AbstractHomeFurnitureWithState)

Task<> AbstractHomeFurnitureWithState::StartSpecialState(CancellationToken inToken)
{
    m_onStateChangedSubject.Send(true);
    const Finally end([this] {
        if (!IsDestroyed())
            m_onStateChangedSubject.Send(false);
    });
    co_await onStateChanged(inToken);
}

}
