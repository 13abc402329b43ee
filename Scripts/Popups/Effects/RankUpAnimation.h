#pragma once

#include "Scripts/Popups/AbstractPopup.h"

namespace Engine {
class Animator;
}

namespace Morvek {

// Celebrates a sword's new rank, or a sword that was found, and closes by itself. It plays while it is being opened: it
// is over when PopupManager::Create is done, and fades while what follows begins.
class RankUpAnimation final : public AbstractPopup {
    COMPONENT(RankUpAnimation, AbstractPopup)
private:
    void onAwake() override;
    Task<> onInitialize(CancellationToken inToken) override;
    Task<> onPostInitialize(CancellationToken inToken) override;
    Task<> onClose(bool inIsClosedByCloseButton, CancellationToken inToken) override;

    Ref<Animator> m_animator;
};

}
