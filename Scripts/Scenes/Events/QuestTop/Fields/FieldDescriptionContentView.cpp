/*
 * Writes the two texts of the description. It does not touch the visibility, so they can change
 * while the content is hidden.
 */
#include "Scripts/Scenes/Events/QuestTop/Fields/FieldDescriptionContentView.h"

#include "Engine/UI/Text.h"

namespace Morvek {

VIEW(FieldDescriptionContentView, m_descriptionContentGO, m_fieldSwordTypeText, m_fieldEquipTypeText)

void FieldDescriptionContentView::SetTexts(const std::string& inSwordType, const std::string& inEquipType)
{
    m_fieldSwordTypeText->SetText(inSwordType);
    m_fieldEquipTypeText->SetText(inEquipType);
}

}
