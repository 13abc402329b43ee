#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Scenes/Conquest/ConquestFieldItemData.h"
#include "Scripts/Scenes/Conquest/ConquestOverview.h"
#include "Scripts/System/AssetBundleManager/Asset.h"

namespace Engine {
class Text;
}

namespace Morvek {

class ConquestFieldItemView;

// The four destinations of one era, of which one is selected, and the words about that one.
class ConquestFieldView final : public Component {
    COMPONENT(ConquestFieldView, Component)

public:
    using Field = Shared<ConquestFieldItemData>;

    // Then: SetAssetLoad and the loading, InitializeField, and UpdateEpisodeId for each era that is chosen.
    void UpdateResponseData(ConquestOverview inOverview) { m_overview = std::move(inOverview); }
    void SetAssetLoad(std::vector<Asset>& ioAssetList) const;
    void InitializeField();
    void UpdateEpisodeId(int inEpisodeId, int inCurrentFieldId); // selects that destination; 0 is the first
    void UpdateSummaryResponse(int inCurrentFieldId);            // after a new reply

    const Observable<Field>& OnPressSelectFieldObservable() const { return m_onPressSelectFieldSubject; }
    const Observable<int>& UpdateRemainTimeObservable() const { return m_updateRemainTimeSubject; } // as the cards'

private:
    void awake() override;
    ConquestFieldItemData& addField(int inEpisodeId, int inFieldId, int inPosition);
    void addUsualField(int inFieldId);
    void select(size_t inCard);

    std::vector<Ref<ConquestFieldItemView>> m_fieldItemViewArray;
    Ref<Text> m_descriptionText, m_statusText;
    Ref<GameObject> m_limitText;

    ConquestOverview m_overview;
    int m_currentEpisodeId = 0;
    std::vector<Field> m_fieldItemList; // the limited ones first
    std::vector<Field> m_shownFields;   // by card
    Subject<Field> m_onPressSelectFieldSubject;
    Subject<int> m_updateRemainTimeSubject;
};

}
