#pragma once

#include "Scripts/Earlier/EventTop/AbstractNowFieldQuestTop.h"

namespace Morvek {

// The top of the moon viewing, with what was collected for it.
class TsukimiQuestTop final : public AbstractNowFieldQuestTop {
    COMPONENT(TsukimiQuestTop, AbstractNowFieldQuestTop)
public:
    void Initialize(const Host& inHost) override;

private:
    std::string orientationLink() const override;

    Ref<Text> m_itemAmountText;
};

}
