#pragma once

#include "Scripts/Earlier/EventTop/AbstractEventQuestTop.h"

namespace Engine {
class Text;
}

namespace Morvek {

class MorvekOrientationButton;

// The top of an event whose fields follow one another: it tells of the present one. Its start asks nothing more.
class AbstractNowFieldQuestTop : public AbstractEventQuestTop {
    COMPONENT(AbstractNowFieldQuestTop, AbstractEventQuestTop)
public:
    void Initialize(const Host& inHost) override;

protected:
    virtual std::string orientationLink() const = 0;

private:
    OptionalRef<Text> m_fieldText; // where the panel's name isn't enough
    Ref<Text> m_descriptionText;
    Ref<GameObject> m_fieldClearIconGO;
    Ref<MorvekOrientationButton> m_tipsButton;
};

}
