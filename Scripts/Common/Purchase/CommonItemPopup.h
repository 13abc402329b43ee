#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Base/SceneData.h"

namespace Engine {
class Text;
}

namespace Morvek {

class MorvekCloseButton;
class PopupUseItem;

// A small window that stands in a screen's own view and offers one item. Either button hides it.
// View: UI/ItemPanels/CommonItemPopup.
class CommonItemPopup final : public Component {
    COMPONENT(CommonItemPopup, Component)
public:
    // The close button takes the colours of the scene; None stands for the current one.
    void Initialize(int inItemId, MorvekScene inScene, bool inIsPurchaseItem);
    void Show(const std::string& inMainText);

    const Observable<Unit>& ItemUseObservable() const { return m_itemUseSubject; }
    const Observable<Unit>& CloseObservable() const { return m_closeSubject; }

private:
    void hideAndTell(const Subject<>& inSubject);

    Ref<Text> m_mainText;
    Ref<MorvekCloseButton> m_closeButton;
    Ref<PopupUseItem> m_popupUseItemClass;
    Subject<> m_itemUseSubject;
    Subject<> m_closeSubject;
    Subscription m_closeAction, m_refreshAction;
};

}
