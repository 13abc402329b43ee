/*
 * Fills a menu header with the colour, image and title that belong to one scene or one popup. The
 * category decides which of the two selected types counts; awake looks up the colour entry for it
 * first and takes the title from the matching table after that. Without a colour entry the whole
 * header stays hidden.
 */
#include "Scripts/Common/Popups/Menu/MorvekHeaderTitle.h"

#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Common/Colors/ColorManager.h"
#include "Scripts/Common/Localization/LocalizationKeys.h"

namespace Morvek {

VIEW(MorvekHeaderTitle, m_categoryEnum, m_selectedSceneTypeEnum, m_selectedPrefabTypeEnum, m_selectedViewTypeEnum,
     m_backgroundImage, m_titleImage, m_titleText)

namespace {

using namespace LocalizationKeys::COMMON::TITLE;

// In the order of their enumerations, after Empty.
constexpr std::array SCENE_TITLES {SCENE_HOME,     SCENE_QUEST_TOP,    SCENE_CONQUEST,    SCENE_PRACTICE,  SCENE_FORGE,
                                   SCENE_PRODUCE,  SCENE_REPAIR,       SCENE_COMPOSITION, SCENE_DUTY,      SCENE_SHOP,
                                   SCENE_PARTY,    SCENE_ORGANIZATION, SCENE_COLLECTION,  SCENE_FURNITURE, SCENE_TRADE,
                                   SCENE_EXCHANGE, SCENE_MEMORY,       SCENE_ARTIFACT};
// The position counts: type 1 is POPUP_MISSION and type 7 POPUP_SUPPLY, so a new type needs its
// title at the same place.
constexpr std::array POPUP_TITLES {POPUP_MISSION,     POPUP_RECIEVE_BOX, POPUP_NOTICE, POPUP_ORIENTATION,
                                   POPUP_INFORMATION, POPUP_POSSESION,   POPUP_SUPPLY};

// Compares the given field of each entry and yields the first match, or null. The result points
// into the list, which must outlive it.
template<class Data, class Type>
const Data* findByType(const std::vector<Data>& inList, Type Data::* inField, Type inType)
{
    const auto found = std::ranges::find(inList, inType, inField);
    return found != inList.end() ? &*found : nullptr;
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
    // The tables leave out Empty, hence the minus one: scene type 1 reads index 0, SCENE_HOME. A
    // type of 0 would wrap to a huge index, and at() throws for that as for a type past the end.
    m_titleText->SetText(m_categoryEnum == TitleCategory::TitleScene
                             ? SCENE_TITLES.at(size_t(m_selectedSceneTypeEnum) - 1)
                             : POPUP_TITLES.at(size_t(m_selectedPrefabTypeEnum) - 1));
}

const MorvekColor::AbstractTitleColorData* MorvekHeaderTitle::findColorData() const
{
    // With no manager or no colours loaded, awake gets null and hides the header.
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
