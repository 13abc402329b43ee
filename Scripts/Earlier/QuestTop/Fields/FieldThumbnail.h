#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Records/Sorties/SallyApi.h"

namespace Engine {
class Image;
class Sprite;
class Text;
class Toggle;
class Tween;
}

namespace Morvek {

// One map of the selected era. View: QuestTopOld/FieldThumbnail.
class FieldThumbnail final : public Component {
    COMPONENT(FieldThumbnail, Component)
public:
    // The list holds the open maps of that era; without a season's item there is no mark for one.
    void UpdateThumbnail(int inEpisodeId, int inFieldId, Ref<Sprite> inPicture,
                         const std::vector<SallyApi::REpisode>& inOpenFields,
                         const SallyApi::RSeasonRewardList* inSeasonReward, bool inIsPowerful);
    Toggle& GetToggle() const;

private:
    void awake() override;

    Ref<Image> m_thumbnailImage;
    Ref<Text> m_mainName, m_subName, m_cautionText;
    Ref<GameObject> m_fixIconGO;      // cleared
    Ref<Image> m_powerfulIconBgImage; // pulses while a strong enemy patrols the map
    Ref<Image> m_seasonIconImage;
    Ref<Toggle> m_selectToggle;
    Ref<GameObject> m_disableImageGO;
};

}
