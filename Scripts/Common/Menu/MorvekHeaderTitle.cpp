/*
 * Dresses the title plate when it awakes: looks up the palette entry for the screen or popup
 * chosen in the view and takes colour, emblem and words from it.
 */
#include "Scripts/Common/Menu/MorvekHeaderTitle.h"

#include "Engine/Core/Ranges.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/Localization.h"
#include "Scripts/Widgets/Colors/ColorManager.h"

namespace Morvek {

VIEW(MorvekHeaderTitle, m_categoryEnum, m_selectedSceneTypeEnum, m_selectedPrefabTypeEnum, m_selectedViewTypeEnum,
     m_backgroundImage, m_titleImage, m_titleText)

void MorvekHeaderTitle::awake()
{
    const MorvekColor::AbstractTitleColorData* const data = findColorData();
    // Without an entry the whole plate is hidden, and the fields below are left as the view set
    // them.
    GetGameObject().SetActive(data != nullptr);
    if (!data)
        return;
    m_backgroundImage->SetColor(data->TitleColor);
    m_titleImage->SetSprite(data->TitleImage);
    m_titleText->SetText(Localization::GetTerm(data->Term));
}

const MorvekColor::AbstractTitleColorData* MorvekHeaderTitle::findColorData() const
{
    // Manager and palette may both be absent; that counts as no entry found.
    const Ref<ColorManager> manager = ColorManager::Instance();
    if (!manager || !manager->MorvekColor)
        return nullptr;
    // The category decides which of the two enums is read; the other is ignored.
    if (m_categoryEnum == TitleCategory::TitleScene)
        return Find(manager->MorvekColor->TitleSceneColorList(), m_selectedSceneTypeEnum,
                    &MorvekColor::TitleSceneColorData::TitleSceneType);
    return Find(manager->MorvekColor->TitlePrefabColorList(), m_selectedPrefabTypeEnum,
                &MorvekColor::TitlePrefabColorData::TitlePrefabType);
}

}
