/*
 * Writes the number and name of an era and of a map into four texts; each pair can be set without
 * touching the other, and numbers go through NumeralText.
 */
#include "Scripts/Scenes/QuestTop/Popups/FieldHeading.h"

#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/Numerals.h"

namespace Morvek {

VIEW(FieldHeading, m_episodeIdText, m_episodeNameText, m_fieldIdText, m_fieldNameText)

void FieldHeading::SetEpisode(int inEpisodeId, std::string_view inName)
{
    m_episodeIdText->SetText(NumeralText(inEpisodeId));
    m_episodeNameText->SetText(inName);
}

void FieldHeading::SetField(int inFieldId, std::string_view inName)
{
    m_fieldIdText->SetText(NumeralText(inFieldId));
    m_fieldNameText->SetText(inName);
}

}
