/*
 * Writes one counter's name, icon, value and unit into its view. Both SetPoints set everything but
 * the unit, which has its own call, and UpdatePoints changes the value alone.
 */
#include "Scripts/Scenes/Events/QuestTop/EventPointItem.h"

#include "Engine/Core/Format.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"

namespace Morvek {

VIEW(EventPointItem, m_pointNameText, m_pointText, m_unitText, m_pointItemImage)

void EventPointItem::SetPoints(const std::string& inName, int inPoint, Ref<Sprite> inIcon)
{
    m_pointNameText->SetText(inName);
    m_pointItemImage->SetSprite(inIcon);
    // Without an icon the image is switched off, so no empty picture is drawn.
    m_pointItemImage->SetEnabled(bool(inIcon));
    UpdatePoints(inPoint);
}

void EventPointItem::SetPoints(const std::string& inName, int inCurPoint, int inMaxPoint, Ref<Sprite> inIcon)
{
    SetPoints(inName, inCurPoint, inIcon);
    // Replaces the plain number that the other overload has just written, for example "30" by
    // "30/100".
    m_pointText->SetText(Format("{}/{}", inCurPoint, inMaxPoint));
}

void EventPointItem::UpdatePoints(int inPoint) { m_pointText->SetText(std::to_string(inPoint)); }

void EventPointItem::SetUnitText(const std::string& inUnit) { m_unitText->SetText(inUnit); }

}
