#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Image;
}

namespace Morvek {

class MorvekInfoFrame;
class MorvekText;

// A number with its unit. Colour and arrow tell whether it is above, at or below a reference.
// View: UI/Quest/QuestStatus.
class QuestStatus final : public Component {
    COMPONENT(QuestStatus, Component)
public:
    void SetValue(int inValue);
    void SetVallue(float inValue);
    void SetColor(double inValue, double inReference);

private:
    void awake() override;

    Ref<MorvekInfoFrame> m_infoFrame;
    Ref<MorvekText> m_valueText;
    Ref<MorvekText> m_unitText;
    Ref<Image> m_arrowImage; // points down
    int m_value = 0;         // for a picture of one, which nobody fills; compared with 0
};

}
