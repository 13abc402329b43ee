#pragma once

#include "Scripts/Common/Purchase/Goods/GoodsData.h"
#include "Scripts/Popups/AbstractPopup.h"
#include "Scripts/Widgets/Items/BeforeAfterAmountData.h"

namespace Morvek {

enum class IncreaseSlotType { None, Sword, Forge, Repair, Produce, Artifact };

// How a purchase changes a number of slots or a holding limit. Made before the purchase, completed from its reply.
class IncreaseSlotData {
public:
    explicit IncreaseSlotData(int inItemId);
    void UpdateAfterData(const IUserParam& inResponse);

    IncreaseSlotType Type = IncreaseSlotType::None;
    std::string Unit, Title, Description;
    std::optional<Morvek::BeforeAfterAmountData> BeforeAfterAmountData;

private:
    int m_before = 0;
    int IUserParam::* m_afterField = nullptr;
};

struct PurchaseResultPopupArguments final : AbstractPopupArguments {
    enum class ResultType { Normal, Special, IncreaseSlot };

    // Before the request is sent.
    explicit PurchaseResultPopupArguments(GoodsData inGoods);
    // With a message of the caller's, and no title.
    PurchaseResultPopupArguments(GoodsData inGoods, std::string inDescription);
    void UpdateData(const IUserParam& inResponse);

    GoodsData Goods;
    std::string Title, Description;
    ResultType Type = ResultType::Normal;
    std::optional<Morvek::IncreaseSlotData> IncreaseSlotData;
};

}
