#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"

namespace Engine {
class Text;
}

namespace Morvek {

class ConquestFieldItemData;
class EpisodeItemData;
class FieldItemView;

// Names the era and the destination that are selected.
class ConquestEpisodeFieldView final : public Component {
    COMPONENT(ConquestEpisodeFieldView, Component)

public:
    void UpdateEpisodeText(const EpisodeItemData& inEpisode);
    void UpdateFieldText(const ConquestFieldItemData& inField);

private:
    Ref<Text> m_episodeTitleIdText, m_episodeTitleText, m_fieldIdText, m_fieldTitleText;
};

// The destination on a party's page, with how that party meets its conditions. View: Conquest/ConquestInfo.
class ConquestInfoView final : public Component {
    COMPONENT(ConquestInfoView, Component)

public:
    // Whether it meets them.
    bool UpdateData(const ConquestFieldItemData& inField, const std::vector<Shared<SwordBaseData>>& inSwords);

private:
    Ref<Text> m_episodeIdText, m_fieldIdText, m_fieldTitleText, m_selectTimeText, m_selectConditionText;
    Ref<FieldItemView> m_mainItemView, m_hugeItemView;
};

}
