#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Image;
class Text;
}

namespace Morvek {

// One counter of an event: its name, its icon if it has one, a value with or without a maximum, and a unit.
// View: UI/Event/PointItem.
class EventPointItem final : public Component {
    COMPONENT(EventPointItem, Component)
public:
    void SetPoints(const std::string& inName, int inPoint, Ref<Sprite> inIcon);
    void SetPoints(const std::string& inName, int inCurPoint, int inMaxPoint, Ref<Sprite> inIcon);
    void UpdatePoints(int inPoint);
    void SetUnitText(const std::string& inUnit);

private:
    Ref<Text> m_pointNameText, m_pointText, m_unitText;
    Ref<Image> m_pointItemImage;
};

}
