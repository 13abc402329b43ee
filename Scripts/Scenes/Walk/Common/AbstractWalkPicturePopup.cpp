/*
 * Gives a popup its own asset loader, set up on the current scene's container, and closes the
 * popup when its view reports a close. Initialize comes before any use of assets() or play(). The
 * loader is disposed of once the popup is hidden.
 */
#include "Scripts/Scenes/Walk/Common/AbstractWalkPicturePopup.h"

#include "Scripts/Scenes/Walk/Common/WalkPopupView.h"
#include "Scripts/Scenes/Walk/Sound/IWalkSoundPlayer.h"
#include "Scripts/System/AssetBundleManager/Containers/LoadedAssetContainer.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(AbstractWalkPicturePopup, m_popupView)

void AbstractWalkPicturePopup::Initialize(Shared<IServiceLocator> inServiceLocator)
{
    m_serviceLocator = inServiceLocator;
    m_assetLoadController = Make<AssetLoadController>();
    m_assetLoadController->Initialize(MorvekSceneManager::Instance()->CurrentSceneAssetContainer());
    answer(m_popupView->CloseObservable(), [this] {
        close();
        // The jingle is stopped before the closing sound starts; the other way round, StopAllSE
        // would cut that sound off too.
        if (hasJingle())
            m_serviceLocator->Get<IWalkSoundPlayer>().StopAllSE();
        play(WalkSeType::CancelOrClose);
    });
}

void AbstractWalkPicturePopup::play(WalkSeType inSound) const
{
    m_serviceLocator->Get<IWalkSoundPlayer>().PlaySE(inSound);
}

void AbstractWalkPicturePopup::onClosed() { m_assetLoadController->Dispose(); }

}
