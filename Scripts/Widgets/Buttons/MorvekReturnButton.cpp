/*
 * On a click, notes the button as replaced and then steps back through the history. The scene is
 * asked for at the click, so it is the one current then, not when the button woke.
 */
#include "Scripts/Widgets/Buttons/MorvekReturnButton.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Pointer/EventSystem.h"
#include "Scripts/System/History/MorvekHistoryManager.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(MorvekReturnButton, m_button)

void MorvekReturnButton::awake()
{
    answer(m_button, [this] {
        EventSystem::NoteReplaced(m_button->GetGameObject()); // the next step leads elsewhere
        MorvekHistoryManager::Back(MorvekSceneManager::Instance()->CurrentMorvekScene());
    });
}

}
