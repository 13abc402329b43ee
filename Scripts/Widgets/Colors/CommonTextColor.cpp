/*
 * Picks a colour by its number at waking and gives it to the text and the image of the same
 * object, whichever of them are there.
 */
#include "Scripts/Widgets/Colors/CommonTextColor.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Widgets/Colors/TextColorData.h"

namespace Morvek {

VIEW(CommonTextColor, m_textColorCategoryNum)

void CommonTextColor::awake()
{
    // The place in this list is the number a view stores: 0 is NORMAL_WHITE, 4 is MINUS. Another
    // order would recolour the views.
    static constexpr std::array CATEGORIES {TextColorData::NORMAL_WHITE, TextColorData::NORMAL_GREEN,
                                            TextColorData::PLUS_BLUE,    TextColorData::PLUS_LIGHT_BLUE,
                                            TextColorData::MINUS,        TextColorData::MAX};
    // Throws for a number outside 0 to 5.
    const Color color = CATEGORIES.at(size_t(m_textColorCategoryNum));
    if (const auto text = GetComponent<Text>())
        text->SetColor(color);
    if (const auto image = GetComponent<Image>())
        image->SetColor(color);
}

}
