#pragma once

#include "Scripts/Scenes/Home/Gimmicks/AbstractHomeFurniture.h"

namespace Morvek {

// A gimmick with a performance that the player starts. Home hides its interface meanwhile.
class AbstractHomeFurnitureWithState : public AbstractHomeFurniture {
    COMPONENT(AbstractHomeFurnitureWithState, AbstractHomeFurniture)
public:
    Task<> StartSpecialState(CancellationToken inToken);
    // True when the performance begins, and false however it ends.
    const Observable<bool>& OnStateChangedObservable() const { return m_onStateChangedSubject; }

protected:
    virtual Task<> onStateChanged(CancellationToken inToken) = 0; // the performance

private:
    Subject<bool> m_onStateChangedSubject;
};

}
