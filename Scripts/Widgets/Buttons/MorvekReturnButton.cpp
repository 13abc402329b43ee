#include "Scripts/Widgets/Buttons/MorvekReturnButton.h"

#include "Engine/UI/Controls/Button.h"
#include "Scripts/System/History/MorvekHistoryManager.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(MorvekReturnButton, m_button)

void MorvekReturnButton::awake()
{
    answer(m_button, [] { MorvekHistoryManager::Back(MorvekSceneManager::Instance()->CurrentMorvekScene()); });
}

}
