#pragma once

#include "Scripts/Popups/AbstractPopup.h"

namespace Morvek {

// A popup that asks something. The first answer counts, and closes it.
//     class AmountPopup final : public AnsweringPopup<int, AbstractPopupWith<AmountPopupArguments>> { ...
//         answer(m_yesButton, [this] { closeWith(m_picker->Value()); });
//     const std::optional<int> amount = co_await popup->AnswerAsync(token);
template<class TAnswer, class TBase = AbstractPopup>
class AnsweringPopup : public TBase {
public:
    // Done when the popup has closed; none when it was closed without an answer.
    Task<std::optional<TAnswer>> AnswerAsync(CancellationToken inToken)
    {
        return Then<std::optional<TAnswer>>(this->OnCloseAsync(std::move(inToken)),
                                            [self = Shared(this)] { return self->m_answer; });
    }

protected:
    // False for a second tap, and for one that comes while the popup closes: neither changes anything.
    bool closeWith(TAnswer inAnswer)
    {
        if (m_answer || !this->IsOpened())
            return false;
        m_answer = std::move(inAnswer);
        this->Close(this->DestroyToken()).Forget();
        return true;
    }

private:
    std::optional<TAnswer> m_answer;
};

}
