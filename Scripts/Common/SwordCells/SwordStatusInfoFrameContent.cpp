#include "Scripts/Common/SwordCells/SwordStatusInfoFrameContent.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Text.h"
#include "Scripts/Common/Colors/ColorManager.h"
#include "Scripts/Common/Localization/LocalizationKeys.h"
#include "Scripts/Common/Widgets/Frames/MorvekRectFrame.h"

namespace Morvek {

VIEW(SwordStatusInfoFrameContent, m_rectFrame, m_text)

void SwordStatusInfoFrameContent::SetSwordStatus(bool inIsEquipped, SwordData::SwordStatusEnum inStatus)
{
    namespace Words = LocalizationKeys::COMMON::TEXT;
    if (!inIsEquipped)
        return SetActive(false);
    const auto show = [this](const std::string& text, MorvekColorInfoFrameEnum color) {
        SetActive(true);
        m_text->SetText(text);
        m_rectFrame->SetColor(ColorManager::Instance()->GetInfoFrameColor(color));
    };
    if (inStatus == SwordData::SwordStatusEnum::Normal)
        show(Words::EQUIPPING, MorvekColorInfoFrameEnum::ChangeEquipment);
    else if (inStatus == SwordData::SwordStatusEnum::Conquest)
        show(Words::CONQUERING, MorvekColorInfoFrameEnum::Conquest);
    else if (inStatus == SwordData::SwordStatusEnum::Quest)
        show(Words::QUESTING, MorvekColorInfoFrameEnum::QuestTop);
}

void SwordStatusInfoFrameContent::SetActive(bool inIsShown) { GetGameObject().SetActive(inIsShown); }

}
