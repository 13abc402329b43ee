#pragma once

#include "Engine/Core/Type.h"
#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

enum class WalkFoxType { Pellamiro, Varkosi };

// When a mask goes out.
enum class WalkMaskEndCondition {
    ButtonClick, // when the player has tapped a certain thing through it
    EndFileName, // after a certain message
};

// What darkens the screen but for a hole, from one message on.
struct MaskInfo {
    std::string m_fileName; // of that message
    WalkMaskEndCondition m_endCondition = WalkMaskEndCondition::ButtonClick;
    std::string m_endConditionString; // the name of the thing, or of the message
    Ref<GameObject> m_maskGO;

    bool IsEndedBy(std::string_view inFileName) const
    {
        return m_endCondition == WalkMaskEndCondition::EndFileName && m_endConditionString == inFileName;
    }

    RECORD(MaskInfo, m_fileName, m_endCondition, m_endConditionString, m_maskGO)
};

// One guide: who speaks, and his masks.
class WalkTutorialGuideContent final : public Component {
    COMPONENT(WalkTutorialGuideContent, Component)
public:
    WalkFoxType FoxType() const { return m_foxType; }
    const MaskInfo* FindMaskInfo(std::string_view inFileName) const; // that begins there
    // That one alone; none: all go.
    void SetActiveMask(const MaskInfo* inMask);

protected:
    void awake() override;

private:
    WalkFoxType m_foxType = WalkFoxType::Pellamiro;
    std::vector<MaskInfo> m_maskInfoArray;
};

}
