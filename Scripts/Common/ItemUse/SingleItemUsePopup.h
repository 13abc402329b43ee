#pragma once

#include "Scripts/Player/Items/UserItemData.h"
#include "Scripts/Popups/AnsweringPopup.h"

namespace Engine {
class Text;
}

namespace Morvek {

class IconWarningMessage;
class ItemIconHorizontal;
class MorvekNormalButton;

struct SingleItemUsePopupArguments final : AbstractPopupArguments {
    SingleItemUsePopupArguments(std::string inTitleText, std::string inMainText, int inItemId,
                                std::string inWarningText, bool inIsAutoDestroyOnDecide, bool inIsAutoDestroyOnClose,
                                int inUseNum);

    std::string TitleText;
    std::string MainText;
    std::string WarningText;
    UserItemData ItemData;
    bool IsAutoDestroyOnDecide; // otherwise the caller closes the popup
    bool IsAutoDestroyOnClose;
    int UseNum; // what the use costs
};

// Asks whether some of one item shall be used. With too few of it, that can't be chosen; on the quest map they can be
// bought here.
class SingleItemUsePopup final : public AnsweringPopup<bool, AbstractPopupWith<SingleItemUsePopupArguments>> {
    COMPONENT(SingleItemUsePopup, AbstractPopup)
public:
    using Arguments = SingleItemUsePopupArguments;

    void UpdateText(const std::string& inMainText, const std::string& inWarningText); // an empty warning is hidden

    const Observable<Unit>& OnPressDecideButtonObservable() const { return m_onPressDecideButtonSubject; }
    // Only from a popup that leaves the closing to its caller.
    const Observable<Unit>& OnPressCloseButtonObservable() const { return m_onPressCloseButtonSubject; }
    const Observable<Unit>& OnPurchaseRefreshObservable() const { return m_onPurchaseRefreshSubject; }

private:
    void onAwake() override;
    Task<> onInitialize(Shared<Arguments> inArguments, CancellationToken inToken) override;

    void showItem();
    void decide();
    void decline();
    Task<> openPurchasePopup(CancellationToken inToken);

    Ref<Text> m_titleText;
    Ref<Text> m_mainText;
    Ref<IconWarningMessage> m_warningMessage;
    Ref<ItemIconHorizontal> m_itemIconView;
    Ref<MorvekNormalButton> m_completeButton;
    Ref<Button> m_closeOverrideButton;
    Ref<Button> m_closeBackgroundButton;
    Subject<> m_onPressDecideButtonSubject;
    Subject<> m_onPressCloseButtonSubject;
    Subject<> m_onPurchaseRefreshSubject;
};

}
