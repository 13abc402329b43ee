#pragma once

#include "Scripts/Earlier/EventTop/AbstractEventQuestTop.h"

namespace Engine {
class Text;
}

namespace Morvek {

class EventFieldContent;
class MorvekOrientationButton;
class TegataContent;

// The top of an event where a field is chosen and a sortie costs a pass.
class AbstractTegataQuestTop : public AbstractEventQuestTop {
    COMPONENT(AbstractTegataQuestTop, AbstractEventQuestTop)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent) override;
    void Initialize(const Host& inHost) override;

    std::string StartQuestInjuryMessage() const override;
    Task<bool> StartQuestVerify(CancellationToken inToken) override;
    void AddEventSallyParam(FormFields& ioFields) const override; // the item that takes the place of a pass

protected:
    virtual std::string orientationLink() const { return {}; }

    Ref<EventFieldContent> m_eventFieldContent;
    Ref<TegataContent> m_tegataContent;

private:
    Ref<Text> m_fieldDescriptionText;
    OptionalRef<MorvekOrientationButton> m_tipsButton;
};

}
