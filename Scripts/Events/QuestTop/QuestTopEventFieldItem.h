#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/Component.h"
#include "Scripts/Common/Engine.h"

namespace Engine {
class Image;
class Text;
}

namespace Morvek {

class Asset;
class FieldItemView;

// A field of the running event: its picture, its conditions, who may go, and what is found there.
class QuestTopEventFieldItem final : public Component {
    COMPONENT(QuestTopEventFieldItem, Component)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList);
    void UpdateData(int inFieldId); // without a row of conditions, their texts are empty
    void SetTitle(const std::string& inTitle);
    void UpdateFromLayer(int inDifficulty, bool inIsCleared);

private:
    Ref<Text> m_fieldTitleText, m_fieldSwordTypeText, m_fieldEquipTypeText;
    Ref<Text> m_conditionTimeText, m_conditionLocationText, m_conditionWeatherText, m_conditionHorseText;
    Ref<Image> m_fieldImage, m_completeImage;
    std::vector<Ref<Image>> m_difficultyMeterImageArray;
    Ref<FieldItemView> m_fieldItemView;

    Ref<Sprite> m_fieldThumbnail;
};

}
