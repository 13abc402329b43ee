#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Scripts/Scenes/Walk/Common/AbstractWalkPopup.h"
#include "Scripts/Scenes/Walk/IServiceLocator.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadController.h"

namespace Morvek {

class WalkPopupView;
enum class WalkSeType;

// A popup with pictures that it loads for itself alone. Any of the close buttons of its WalkPopupView closes it.
class AbstractWalkPicturePopup : public AbstractWalkAnimatorPopup {
    COMPONENT(AbstractWalkPicturePopup, AbstractWalkAnimatorPopup)
public:
    virtual void Initialize(Shared<IServiceLocator> inServiceLocator);

protected:
    void onClosed() override;
    // Those that open with a jingle end it when they are left.
    virtual bool hasJingle() const { return true; }

    void play(WalkSeType inSound) const;
    const Shared<IServiceLocator>& services() const { return m_serviceLocator; }
    AssetLoadController& assets() const { return *m_assetLoadController; }

private:
    Ref<WalkPopupView> m_popupView;
    Shared<IServiceLocator> m_serviceLocator;
    Shared<AssetLoadController> m_assetLoadController;
};

}
