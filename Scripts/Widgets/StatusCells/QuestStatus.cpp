/*
 * Writes a number and dresses it by a comparison. The two come in separate calls: SetValue or
 * SetVallue changes just the text, SetColor just the look, so a caller who changes the number
 * usually needs both. SetColor picks one of three looks and applies it to text, unit, arrow and
 * frame together.
 */
#include "Scripts/Widgets/StatusCells/QuestStatus.h"

#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Image.h"
#include "Scripts/Widgets/Colors/ColorManager.h"
#include "Scripts/Widgets/Frames/MorvekInfoFrame.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

VIEW(QuestStatus, m_infoFrame, m_valueText, m_unitText, m_arrowImage, m_value)

namespace {

constexpr float ARROW_UP_ANGLE = 180;
constexpr float ARROW_DOWN_ANGLE = 0;

struct Look {
    MorvekColorTextEnum text;
    MorvekColorOtherEnum arrow;
    MorvekColorInfoFrameEnum frame;
};
constexpr Look BELOW {MorvekColorTextEnum::Negative, MorvekColorOtherEnum::Negative,
                      MorvekColorInfoFrameEnum::Negative};
constexpr Look EQUAL {MorvekColorTextEnum::AutoBlack, MorvekColorOtherEnum::Border,
                      MorvekColorInfoFrameEnum::ParallelPastBlack};
constexpr Look ABOVE {MorvekColorTextEnum::Positive, MorvekColorOtherEnum::Positive,
                      MorvekColorInfoFrameEnum::Positive};

}

void QuestStatus::awake()
{
    // 0 means that nothing is preset, and the view stays as it was made.
    if (m_value == 0)
        return;
    SetValue(m_value);
    SetColor(m_value, 0);
}

void QuestStatus::SetValue(int inValue) { m_valueText->SetText(std::to_string(inValue)); }

// Keeps the fraction: 2.5 reads "2.5".
void QuestStatus::SetVallue(float inValue) { m_valueText->SetText(Format("{}", inValue)); }

void QuestStatus::SetColor(double inValue, double inReference)
{
    // 12 against 10 is above and turns the arrow up; 8 is below and leaves it down; 10 is equal
    // and hides it. The exact comparison makes 10.01 count as above.
    const bool isAbove = inValue > inReference, isBelow = inValue < inReference;
    const Look& look = isAbove ? ABOVE : isBelow ? BELOW : EQUAL;
    const ColorManager& colors = *ColorManager::Instance();
    m_valueText->SetTextColorByEnum(look.text);
    m_unitText->SetTextColorByEnum(look.text);
    m_arrowImage->SetColor(colors.GetOtherColor(look.arrow));
    m_arrowImage->GetGameObject().SetActive(isAbove || isBelow);
    m_arrowImage->GetTransform().SetLocalAngles({0, 0, isAbove ? ARROW_UP_ANGLE : ARROW_DOWN_ANGLE});
    m_infoFrame->SetFrameColor(colors.GetInfoFrameColor(look.frame));
}

}
