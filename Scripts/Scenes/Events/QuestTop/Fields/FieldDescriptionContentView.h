/*
 * Declares a description of two texts inside a content object, which is shown and hidden
 * independently of what the texts say, so a caller that changes the selection has to take care of
 * both.
 */
#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Text;
}

namespace Morvek {

// Which swords and which equipment a field asks for. View: UI/Event/FieldDescription.
class FieldDescriptionContentView final : public Component {
    COMPONENT(FieldDescriptionContentView, Component)
public:
    void SetContentActive(bool inIsActive) { m_descriptionContentGO->SetActive(inIsActive); }
    void SetTexts(const std::string& inSwordType, const std::string& inEquipType);

private:
    Ref<GameObject> m_descriptionContentGO;
    Ref<Text> m_fieldSwordTypeText, m_fieldEquipTypeText;
};

}
