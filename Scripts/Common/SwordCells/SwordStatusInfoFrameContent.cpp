/*
 * Turns the status of a wearer into a badge with a text and a matching frame colour. Equipment
 * that nobody wears hides the whole object, whatever status is passed.
 */
#include "Scripts/Common/SwordCells/SwordStatusInfoFrameContent.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Widgets/Colors/ColorManager.h"
#include "Scripts/Widgets/Frames/MorvekRectFrame.h"

namespace Morvek {

VIEW(SwordStatusInfoFrameContent, m_rectFrame, m_text)

void SwordStatusInfoFrameContent::SetSwordStatus(bool inIsEquipped, SwordData::SwordStatusEnum inStatus)
{
    namespace Terms = LocalizationKeys::COMMON::TEXT;
    if (!inIsEquipped)
        return SetActive(false);
    // Switches the object on again, since an earlier call may have hidden it, and changes text and
    // colour together.
    const auto show = [this](const std::string& text, MorvekColorInfoFrameEnum color) {
        SetActive(true);
        m_text->SetText(text);
        m_rectFrame->SetColor(ColorManager::Instance()->GetInfoFrameColor(color));
    };
    // There is no final else: another status keeps the result of the last call, be it a hidden
    // badge or the former text.
    if (inStatus == SwordData::SwordStatusEnum::Normal)
        show(Terms::EQUIPPING, MorvekColorInfoFrameEnum::ChangeEquipment);
    else if (inStatus == SwordData::SwordStatusEnum::Conquest)
        show(Terms::CONQUERING, MorvekColorInfoFrameEnum::Conquest);
    else if (inStatus == SwordData::SwordStatusEnum::Quest)
        show(Terms::QUESTING, MorvekColorInfoFrameEnum::QuestTop);
}

void SwordStatusInfoFrameContent::SetActive(bool inIsShown) { GetGameObject().SetActive(inIsShown); }

}
