/*
 * Puts a name on one of two lines and empties and hides the other, so that no former name remains.
 */
#include "Scripts/Widgets/StatusCells/SwordVoiceActorContent.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Text.h"
#include "Scripts/Player/Swords/SwordData.h"

namespace Morvek {

VIEW(SwordVoiceActorContent, m_normalVoiceActor, m_specialVoiceActor)

namespace {

void showLine(Text& ioLine, const std::string& inText)
{
    ioLine.SetText(inText);
    ioLine.GetGameObject().SetActive(!inText.empty());
}

}

void SwordVoiceActorContent::Set(const std::string& inName)
{
    // One match anywhere moves the whole name to the special line; it is never split.
    const bool isSpecial = std::ranges::any_of(SwordData::SPECIAL_VOICE_ACTOR_TEXT_LIST,
                                               [&](std::string_view character) { return inName.contains(character); });
    // An empty name hides both lines.
    showLine(*m_normalVoiceActor, isSpecial ? "" : inName);
    showLine(*m_specialVoiceActor, isSpecial ? inName : "");
}

}
