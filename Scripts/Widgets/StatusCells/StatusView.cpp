/*
 * Turns one value into a ground colour, a title colour and a text. StatusElement decides and
 * StatusView only passes the results to its images and texts, so the rules for gain, loss and zero
 * stand in one place.
 */
#include "Scripts/Widgets/StatusCells/StatusView.h"

#include "Engine/Text/Font.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Widgets/Colors/ColorManager.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

VIEW(StatusView, m_titleBackgroundImage, m_titleText, m_statsText)

std::string StatusView::TitleTextFontName() const { return m_titleText->GetFont()->Name(); }
void StatusView::SetTitleBgColor(Color inColor) { m_titleBackgroundImage->SetColor(inColor); }
void StatusView::SetTitleFontColor(Color inColor) { m_titleText->SetColor(inColor); }
void StatusView::SetStatusText(const std::string& inText) { m_statsText->SetText(inText); }

void StatusElement::SetView(int inValue) const
{
    const ColorManager& colors = *ColorManager::Instance();
    // 5 is coloured and reads "5"; -3 is plain but reads "-3"; 0 is plain and reads as a hyphen.
    const bool isGain = inValue > 0;
    m_view->SetTitleBgColor(colors.GetStatusColor(isGain ? m_statusEnum : MorvekColorStatusEnum::NoChange));
    // The shade depends on the title's font, so the view is asked for its name.
    m_view->SetTitleFontColor(colors.GetTextColorByFontName(
        m_view->TitleTextFontName(), isGain ? MorvekColorTextEnum::AutoWhite : MorvekColorTextEnum::AutoBlack));
    m_view->SetStatusText(inValue != 0 ? std::to_string(inValue)
                                       : LocalizationKeys::COMMON::TEXT::DOUBLE_BYTES_HYPHEN.Text());
}

}
