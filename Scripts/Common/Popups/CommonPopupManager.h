#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Common/Singleton/SingletonMonoBehaviour.h"

namespace Morvek {

// Opens the text dialogs of the game.
class CommonPopupManager final : public SingletonMonoBehaviour<CommonPopupManager> {
    COMPONENT(CommonPopupManager, Component)
public:
    // Tells why the game must start over, and does so at the button. Done when the dialog has closed.
    Task<> ShowReturnToTitlePopup(std::string inTitleText, std::string inMainText, CancellationToken inToken);
};

}
