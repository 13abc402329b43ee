/*
 * On waking, sets its object active only if the current language code equals the chosen enum
 * value's name, such as zhtw.
 */
#include "Scripts/Widgets/Frames/MorvekAwakeObject.h"

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Localization/Localization.h"

namespace Morvek {

VIEW(MorvekAwakeObject, m_languageToActivate)

void MorvekAwakeObject::awake()
{
    GetGameObject().SetActive(Localization::CurrentLanguageCode() == EnumName(m_languageToActivate));
}

}
