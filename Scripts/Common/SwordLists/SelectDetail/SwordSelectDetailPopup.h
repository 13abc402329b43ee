#pragma once

#include "Scripts/Common/SwordLists/SelectDetail/SwordSelectDetailPopupModel.h"
#include "Scripts/Popups/AnsweringPopup.h"

namespace Engine {
class Text;
}

namespace Morvek {

class AmountCurAndMaxContent;
class IconWarningMessage;
class SwordSelectDetailScrollView;

struct SwordSelectDetailPopupArguments final : AbstractPopupArguments {
    SwordSelectDetailPopupArguments(SwordSelectDetailPopupType inType, std::vector<int> inSerialIdList, int inMax)
        : Type(inType), SerialIdList(std::move(inSerialIdList)), Max(inMax)
    {
    }

    const SwordSelectDetailPopupType Type;
    const std::vector<int> SerialIdList; // in the order chosen
    const int Max;                       // how many may be chosen
};

// Shows the chosen swords once more before they are used up. It has an answer only when the player agrees.
// PopupInfoConstants::Sword::SELECT_DETAIL.
class SwordSelectDetailPopup final : public AnsweringPopup<Unit, AbstractPopupWith<SwordSelectDetailPopupArguments>> {
    COMPONENT(SwordSelectDetailPopup, AbstractPopup)
public:
    using Arguments = SwordSelectDetailPopupArguments;

    // Sent once at most, as the popup begins to close.
    const Observable<Unit>& OnDecideObservable() const { return m_onDecideSubject; }

private:
    void onAwake() override;
    Task<> onInitialize(Shared<Arguments> inArguments, CancellationToken inToken) override;

    Ref<Text> m_titleText;
    Ref<Text> m_descriptionText;
    Ref<IconWarningMessage> m_warning;
    Ref<Button> m_okButton;
    Ref<SwordSelectDetailScrollView> m_scrollView;
    Ref<AmountCurAndMaxContent> m_amount;
    Subject<> m_onDecideSubject;
};

}
