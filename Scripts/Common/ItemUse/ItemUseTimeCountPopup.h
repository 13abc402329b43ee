#pragma once

#include "Engine/Data/DateTime.h"
#include "Scripts/Popups/AnsweringPopup.h"
#include "Scripts/Widgets/Items/BeforeAfterAmountData.h"

namespace Engine {
class Text;
}

namespace Morvek {

class BeforeAfterAmount;
class TimeCount;

struct ItemUseTimeCountPopupArguments final : AbstractPopupArguments {
    ItemUseTimeCountPopupArguments(std::string inTitleText, std::string inMainText,
                                   Morvek::BeforeAfterAmountData inBeforeAfterAmountData, DateTime inFinishTime,
                                   bool inIsAutoButtonChange)
        : TitleText(std::move(inTitleText)), MainText(std::move(inMainText)),
          BeforeAfterAmountData(std::move(inBeforeAfterAmountData)), FinishTime(inFinishTime),
          IsAutoButtonChange(inIsAutoButtonChange)
    {
    }

    std::string TitleText;
    std::string MainText;
    Morvek::BeforeAfterAmountData BeforeAfterAmountData;
    DateTime FinishTime;     // by the game clock
    bool IsAutoButtonChange; // once the time is up, the popup can only be closed
};

// Asks whether an item shall finish a slot at once, and counts down the time that it would save.
class ItemUseTimeCountPopup final : public AnsweringPopup<bool, AbstractPopupWith<ItemUseTimeCountPopupArguments>> {
    COMPONENT(ItemUseTimeCountPopup, AbstractPopup)
public:
    using Arguments = ItemUseTimeCountPopupArguments;

    // At most once, in the tap that confirms.
    const Observable<Unit>& OnConfirmButtonObservable() const { return m_onConfirmSubject; }

private:
    Task<> onInitialize(Shared<Arguments> inArguments, CancellationToken inToken) override;
    void showCloseButtonOnly();

    Ref<Text> m_titleText;
    Ref<Text> m_mainText;
    Ref<BeforeAfterAmount> m_beforeAfterAmount;
    Ref<TimeCount> m_timeCount;
    Ref<Button> m_confirmButton;
    Ref<Button> m_noButton;
    Ref<Button> m_changedCloseButton;
    Subject<> m_onConfirmSubject;
};

}
