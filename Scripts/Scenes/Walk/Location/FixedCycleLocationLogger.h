/*
 * Declares the repeating position report; its lock flag is merely stored here and goes out with
 * the next send.
 */
#pragma once

#include "Scripts/Scenes/Walk/IServiceLocator.h"
#include "Scripts/Scenes/Walk/Location/IFixedCycleLocationLogger.h"

namespace Morvek {

class FixedCycleLocationLogger final : public Counted, public IFixedCycleLocationLogger {
public:
    bool LockLocation() const override { return m_isLocked; }
    void SetLockLocation(bool inIsLocked) override { m_isLocked = inIsLocked; }
    void Initialize(Shared<IServiceLocator> inServiceLocator, CancellationToken inToken) override;
    void Dispose() override { m_tokenSource.Cancel(); }

private:
    /* Seconds of real time, untouched by the game's time scale. */
    static constexpr double LOG_START_DELAY_SECONDS = 5;
    static constexpr double LOG_UPDATE_SECONDS = 30;

    Task<> log(CancellationToken inToken);
    Task<> send(CancellationToken inToken) const;

    bool m_isLocked = false;
    Shared<IServiceLocator> m_serviceLocator;
    /* Tied to the token given to Initialize, so either side can end the loop. */
    CancellationSource m_tokenSource;
};

}
