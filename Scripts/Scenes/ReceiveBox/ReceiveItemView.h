/*
 * Declares the gift row and the scroll list made of such rows. The same list type serves the tabs
 * of the gift box and the popup with the results, and the view state tells a row which of these
 * looks to take.
 */
#pragma once

#include "Scripts/Widgets/Lists/AbstractScrollViewGenerics.h"

namespace Engine {
class Button;
class Image;
class Text;
}

namespace Morvek {

class MorvekRectFrame;
class OneShotAnimator;
struct AbstractReceiveItemData;
struct HistoryItemData;
struct ReceiveItemData;

// One gift in a list. Its icon must have been loaded through the CommonItemManager.
class ReceiveItemView final : public AbstractScrollViewGenericsItem {
    COMPONENT(ReceiveItemView, AbstractScrollViewGenericsItem)
public:
    // Chosen by the caller for a ReceiveItemData; the overload for the history sets Done itself.
    // None leaves the right side visible with the time limit heading, but without a mark or stamp.
    enum class ViewState { None, Receivable, ReceiveSuccess, ReceiveFailed, Done };

    void SetData(const ReceiveItemData& inData, ViewState inState);
    void SetData(const HistoryItemData& inData); // Done
    void PlayStampEffect();                      // once in the life of the row
    const Observable<Unit>& OnReceiveButtonClickedObservable() const;

private:
    // The part that both overloads share: everything except the date and the remaining time.
    void show(const AbstractReceiveItemData& inData, ViewState inState) const;

    Ref<Image> m_itemIconImage;
    Ref<Text> m_titleText;
    Ref<Text> m_descriptionText;
    Ref<Text> m_warningText;
    Ref<GameObject> m_rightContentGO;
    Ref<MorvekRectFrame> m_dateTitleTextFrame;
    Ref<Text> m_dateTitleText;
    Ref<Text> m_dateText;
    Ref<Text> m_dateRemainText;
    Ref<GameObject> m_stateReceivableGO;
    Ref<GameObject> m_stateDoneGO;
    Ref<Button> m_receiveButton;
    Ref<OneShotAnimator> m_obtainStampAnimator;
};

class ReceiveBoxScrollView final : public AbstractScrollViewGenerics<ReceiveItemView> {
    COMPONENT(ReceiveBoxScrollView, AbstractScrollview)
};

}
