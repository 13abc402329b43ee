/*
 * Colours a frame, picks its sprites and divides its length between a splitter part and a content
 * part. Waking applies the colour and sprites, lays the parts out by the view's length, and then
 * again by the current language's row if there is one. Later layout changes and language settings
 * lead back to layOut, which works from the stored splitter length. With HalfSplit neither the
 * sprites nor the lengths are touched.
 */
#include "Scripts/Widgets/Frames/MorvekInfoFrame.h"

#include "Engine/Core/Ranges.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Localization/Localization.h"
#include "Scripts/Base/Utility/TransformExtensions.h"
#include "Scripts/Widgets/Colors/ColorManager.h"
#include "Scripts/Widgets/Localized/LanguageRows.h"

namespace Morvek {

VIEW(MorvekInfoFrame, m_colorEnum, m_frameImage, m_splitterImage, m_reversedSplitterImage, m_backgroundImage,
     m_frameSizeType, m_displayType, m_splitterLength, m_isReverse, m_direction, m_spritePartsArray, m_splitterRT,
     m_contentRT, m_languageInfoFrameSettingsArray)

namespace {

constexpr float OVERLAP = 2; // of the two parts, so that no gap shows between them

}

void MorvekInfoFrame::awake()
{
    const Ref<ColorManager> colors = ColorManager::Instance();
    // Empty leaves the images in the colours that the view gave them.
    if (m_colorEnum != MorvekColorInfoFrameEnum::Empty && colors && colors->MorvekColor)
        SetFrameColor(colors->GetInfoFrameColor(m_colorEnum));
    if (m_displayType == InfoFrameSplit::ManualSplit)
        showSprites();
    layOut(); // by the view's own length, which holds in the languages without a row
    Localize();
}

// This also comes while its parts are being made or destroyed.
void MorvekInfoFrame::onLayoutChanged()
{
    if (m_splitterRT && m_contentRT)
        layOut();
}

void MorvekInfoFrame::SetFrameColor(Color inColor)
{
    m_colorEnum = MorvekColorInfoFrameEnum::Empty; // a frame that wakes later keeps this colour
    for (const Ref<Image>& image : {m_frameImage, m_splitterImage, m_reversedSplitterImage})
        image->SetColor(inColor);
}

void MorvekInfoFrame::SetBackgroundColor(Color inColor) { m_backgroundImage->SetColor(inColor); }

const std::string& MorvekInfoFrame::LocalizeKey() const
{
    // It is static because the caller gets a reference, which must outlive this call.
    static const std::string s_none;
    return s_none;
}

void MorvekInfoFrame::Localize()
{
    if (const auto* const row = GetTransformSettingsByLanguageCode(Localization::CurrentLanguageCode()))
        ApplyOverrideSettings(*row);
}

const LanguageMorvekInfoFrameSettings*
MorvekInfoFrame::GetTransformSettingsByLanguageCode(const std::string& inLanguageCode) const
{
    return FindLanguageRow(m_languageInfoFrameSettingsArray, inLanguageCode);
}

void MorvekInfoFrame::ApplyOverrideSettings(const ILanguageMorvekInfoFrameSettings& inSettings)
{
    // The length is stored, so that a later layout change divides the frame in the same way.
    m_splitterLength = inSettings.SplitterLength();
    layOut();
}

void MorvekInfoFrame::layOut()
{
    if (m_displayType != InfoFrameSplit::ManualSplit)
        return;
    const bool isHorizontal = m_direction == InfoFrameDirection::Horizontal;
    const Vec2 size = GetRectTransform().Size();
    // The first part is the left or the upper one.
    const float first = isHorizontal ? m_splitterLength + OVERLAP : m_splitterLength;
    // Only one part is lengthened, the left or the lower one. A width of 300 with a length of 100
    // gives 102 and 200; the same height gives 100 and 202. Either way the sum is 302, which makes
    // the overlap of 2.
    const float second = isHorizontal ? size.x - m_splitterLength : size.y - m_splitterLength + OVERLAP;
    const auto setLength = isHorizontal ? RectTransformExtensions::SetWidth : RectTransformExtensions::SetHeight;
    // Reversed, the content is the left or upper part and takes the stored length: in a width of
    // 300, a length of 100 gives the content 102 and the splitter 200.
    setLength(*m_splitterRT, m_isReverse ? second : first);
    setLength(*m_contentRT, m_isReverse ? first : second);
}

void MorvekInfoFrame::showSprites()
{
    // Without an entry for this size the images keep the sprites they have.
    if (const auto parts = Find(m_spritePartsArray, m_frameSizeType, &SpriteParts::FrameSizeType)) {
        m_frameImage->SetSprite(parts->FrameSprite);
        m_splitterImage->SetSprite(parts->SplitterSprite);
        m_reversedSplitterImage->SetSprite(parts->SplitterSprite);
        m_backgroundImage->SetSprite(parts->BackgroundSprite);
    }
    // Just one of the two splitter images is shown, though both get the same sprite.
    m_splitterImage->GetGameObject().SetActive(!m_isReverse);
    m_reversedSplitterImage->GetGameObject().SetActive(m_isReverse);
    // This must follow the choice of splitter above, which could otherwise show an image that has
    // no sprite.
    for (const Ref<Image>& image : {m_frameImage, m_splitterImage, m_reversedSplitterImage, m_backgroundImage}) {
        if (!image->GetSprite())
            image->GetGameObject().SetActive(false);
    }
}

}
