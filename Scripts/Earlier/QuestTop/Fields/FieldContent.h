#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Records/Sorties/SallyApi.h"

namespace Engine {
class Sprite;
class Text;
}

namespace Morvek {

class Asset;
class FieldThumbnail;

// The maps of the selected era, side by side.
class FieldContent final : public Component {
    COMPONENT(FieldContent, Component)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList);
    void Initialize(std::vector<SallyApi::REpisode> inEpisode, std::vector<SallyApi::RPowerful> inPowerful,
                    std::vector<SallyApi::RSeasonRewardList> inSeasonRewardList);

    void ChangeEpisode(int inEpisodeId); // and selects its first open map
    void SelectField(int inFieldId);     // one that the era lacks changes nothing

    const ObservableValue<int>& UpdateFieldObservable() const { return m_updateField; }

private:
    const Ref<Sprite>* pictureOf(int inFieldId) const; // none: the era has no such map

    Ref<Text> m_fieldNameText;
    std::vector<Ref<FieldThumbnail>> m_fieldThumbnailArray; // from the first map on

    std::map<std::pair<int, int>, Ref<Sprite>> m_thumbnailSpriteDic; // by era and map
    std::vector<SallyApi::REpisode> m_episode;
    std::vector<SallyApi::RPowerful> m_powerful;
    std::vector<SallyApi::RSeasonRewardList> m_seasonRewardList;
    int m_episodeId = 1;
    ObservableValue<int> m_updateField {1};
};

}
