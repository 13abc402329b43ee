#pragma once

#include "Scripts/Scenes/Home/Login/AbstractHomeLoginProcess.h"

// The stories that a sortie has brought home.
namespace Morvek {

// Plays those that wait. Each leaves the queue when it has ended; the screen stays dark.
class HomeRecollectionAdv final : public AbstractHomeLoginProcess {
    Task<> execute(CancellationToken inToken) override;
};

// Announces those that are new in the album, a dialog each.
class HomeRecollectionPopup final : public AbstractHomeLoginProcess {
    Task<> execute(CancellationToken inToken) override;
};

}
