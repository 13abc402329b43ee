#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Records/Sorties/SallyApi.h"

namespace Engine {
class Image;
class Sprite;
class Text;
}

namespace Morvek {

class Asset;

// What the selected map is like: its conditions, how hard it is, what is found there, and the tale of its era.
class FieldInfoContent final : public Component {
    COMPONENT(FieldInfoContent, Component)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList);
    void UpdateInfo(int inEpisodeId, int inFieldId, const std::vector<SallyApi::RSeasonRewardList>& inSeasonRewards,
                    const std::vector<SallyApi::RFieldCondition>& inConditions);

private:
    void awake() override;
    void showDifficulty(int inDifficulty);
    void showItems(int inEpisodeId, int inFieldId, const std::vector<SallyApi::RSeasonRewardList>& inSeasonRewards);

    Ref<Text> m_timeText, m_locationText, m_weatherText;
    std::vector<Ref<Image>> m_levelIconImageArray; // from the left
    Ref<GameObject> m_levelIconsGO;
    Ref<Text> m_levelText; // in their place where it is unknown
    std::vector<Ref<Image>> m_itemIconArray;
    Ref<Text> m_fieldDescriptionText;
    Ref<Sprite> m_levelIconInactiveSprite;

    Ref<Sprite> m_levelIconActiveSprite; // which the view shows
};

}
