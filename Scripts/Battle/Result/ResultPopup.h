#pragma once

#include "Scripts/Battle/Result/ResultPopupArguments.h"

namespace Morvek {

// A stand-in for the result of a battle: it announces the rank and closes.
class ResultPopup final : public AbstractPopupWith<ResultPopupArguments> {
    COMPONENT(ResultPopup, AbstractPopup)

protected:
    Task<> onReady(CancellationToken inToken) override;

private:
    Task<> announceRank(CancellationToken inToken);
};

}
