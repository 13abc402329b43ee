#pragma once

#include "Scripts/Base/SceneData.h"
#include "Scripts/Widgets/Lists/BaseScrollItem.h"

namespace Engine {
class RectTransform;
}

namespace Morvek {

class BaseScrollView;
class MorvekCloseButton;
class StatusUpPopupItem;
struct RParameterUp;

// The status-up row of a sword of the sortie, in fixed colours.
class CommonStatusUpItem final : public BaseScrollItem {
    COMPONENT(CommonStatusUpItem, BaseScrollItem)
public:
    // With inIsUpdated, the sword's record holds the raised values already.
    void Initialize(int inSerialId, int inBeforeLevel, int inAfterLevel, bool inIsUpdated);

private:
    Ref<StatusUpPopupItem> m_row;
};

// A panel that stands in a screen's own view and lists what swords have gained with their new levels.
// View: UI/ItemPanels/CommonStatusUpPopup.
class CommonStatusUpPopup final : public Component {
    COMPONENT(CommonStatusUpPopup, Component)
public:
    struct StatusUpData {
        int SerialId, BeforeLevel, AfterLevel;
        bool IsUpdated;
    };

    // Makes its list from the template, and hides. The close button takes the colours of the scene; None stands for
    // the current one. A touch anywhere else closes it too.
    void Initialize(GameObject& inScrollViewPrefab, MorvekScene inScene);
    void Show(int inSerialId, int inBeforeLevel, int inAfterLevel, bool inIsUpdated);
    void Show(std::span<const RParameterUp> inParameterUps, bool inIsUpdated);
    Task<> WaitForClose(CancellationToken inToken) const;

private:
    void open(std::span<const StatusUpData> inRows);

    float m_mostHeight = 0;
    Ref<MorvekCloseButton> m_closeButton;
    Ref<RectTransform> m_window; // as high as its rows need, and no higher than the view has made it
    float m_heightWithoutRows = 0, m_heightOfRow = 0;
    Ref<GameObject> m_scrollParentGO;
    Ref<GameObject> m_scrollContentPrefab;
    Ref<CommonStatusUpItem> m_statusupItemPrefab;
    Ref<GameObject> m_scrollBgImage;
    Ref<BaseScrollView> m_scrollView;
};

}
