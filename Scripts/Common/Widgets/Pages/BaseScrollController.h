#pragma once

#include "Scripts/Common/Widgets/Pages/PagerSetup.h"

namespace Engine {
class AudioClip;
}

namespace Morvek {

class Asset;

// The base of lists that show page after page: it brings the paged view's own assets, and the sound of a turned page.
class BaseScrollController : public Component {
    COMPONENT(BaseScrollController, Component)
public:
    virtual void SetAssetLoad(std::vector<Asset>& ioAssetList);
    // Once the paged view is built.
    virtual void InitializePageViewer();

protected:
    Ref<GameObject> m_scrollViewTrans; // the paged view goes there
    OptionalRef<GameObject> m_arrowTrans;
    PagerSetup m_setupClass;

private:
    Ref<AudioClip> m_turnPageSeClip;
};

}
