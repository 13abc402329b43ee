#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Image;
class Text;
}

namespace Morvek {

class DefensiveBattleData;

// Whether one of the items for such a sortie is in use.
class EventItemInfo final : public Component {
    COMPONENT(EventItemInfo, Component)
public:
    void Set(bool inIsUsed);

private:
    Ref<Text> m_useStatusText;
    Ref<Image> m_grayoutImage; // over what isn't
};

// Over the battlefield of a training or a raid: the turns that are left, and the two items. Each event has a view of
// its own.
class DefensiveBattleUI final : public Component {
    COMPONENT(DefensiveBattleUI, Component)
public:
    void Initialize(Shared<const DefensiveBattleData> inData);
    void SetRemainTurnCountText();

private:
    Ref<Text> m_remainTurnCountText;
    std::vector<Ref<EventItemInfo>> m_eventItemInfoList; // more experience, then support
    Shared<const DefensiveBattleData> m_defensiveData;
};

}
