#include "Scripts/Common/Menu/MorvekHeaderTitle.h"

#include "Engine/Core/Ranges.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/Localization.h"
#include "Scripts/Widgets/Colors/ColorManager.h"

namespace Morvek {

VIEW(MorvekHeaderTitle, m_categoryEnum, m_selectedSceneTypeEnum, m_selectedPrefabTypeEnum, m_selectedViewTypeEnum,
     m_backgroundImage, m_titleImage, m_titleText)

namespace {

template<class Data, class Type>
const Data* findByType(const std::vector<Data>& inList, Type Data::* inField, Type inType)
{
    return Find(inList, inType, inField);
}

}

void MorvekHeaderTitle::awake()
{
    const MorvekColor::AbstractTitleColorData* const data = findColorData();
    GetGameObject().SetActive(data != nullptr);
    if (!data)
        return;
    m_backgroundImage->SetColor(data->TitleColor);
    m_titleImage->SetSprite(data->TitleImage);
    m_titleText->SetText(Localization::GetTerm(data->Term));
}

const MorvekColor::AbstractTitleColorData* MorvekHeaderTitle::findColorData() const
{
    const Ref<ColorManager> manager = ColorManager::Instance();
    if (!manager || !manager->MorvekColor)
        return nullptr;
    if (m_categoryEnum == TitleCategory::TitleScene)
        return findByType(manager->MorvekColor->TitleSceneColorList(),
                          &MorvekColor::TitleSceneColorData::TitleSceneType, m_selectedSceneTypeEnum);
    return findByType(manager->MorvekColor->TitlePrefabColorList(), &MorvekColor::TitlePrefabColorData::TitlePrefabType,
                      m_selectedPrefabTypeEnum);
}

}
