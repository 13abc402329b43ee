#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Player/SwordRecords/ArtifactData.h"
#include "Scripts/Player/SwordRecords/RecordLists.h"
#include "Scripts/Scenes/Artifact/AbstractArtifactContent.h"

namespace Engine {
class Button;
class Text;
}

namespace Morvek {

class ArtifactCommonScrollViewItem;
class ArtifactScrollView;
class AsyncImage;
class CheckBoxToggle;
class LevelGauge;
class LevelRewardList;
class ScrollviewSortAscDesc;

// The panel of one base artifact: its materials, the level that they would bring, and what each level adds. It asks
// nothing of the server. View: Artifact/MaterialPanel.
class ArtifactUnionSelectUnionMaterialContent final : public Component {
    COMPONENT(ArtifactUnionSelectUnionMaterialContent, Component)

public:
    void OnInitialized(Shared<ArtifactSceneModel> inSceneModel);
    void SetDetailContent(Shared<ArtifactData> inBase);
    void UpdateDetailContent(); // after a union: the base as it is now, with nothing chosen
    void SetActive(bool inIsActive) { GetGameObject().SetActive(inIsActive); }

    LevelGauge& Gauge() const { return *m_gauge; }
    const Observable<ArtifactList>& OnExecuteObservable() const { return m_onExecuteSubject; } // the materials

private:
    void rebuildMaterials();
    void toggle(Shared<ArtifactData> inMaterial);
    void showChoice(ArtifactCommonScrollViewItem& ioRow) const;
    void showPreview();

    Ref<ArtifactScrollView> m_scrollView;
    Ref<LevelRewardList> m_rewardList;
    Ref<LevelGauge> m_gauge;
    Ref<CheckBoxToggle> m_toggle; // hides locked ones
    Ref<ScrollviewSortAscDesc> m_orderButton;
    Ref<Button> m_executeButton;
    Ref<AsyncImage> m_baseImage;
    Ref<Text> m_baseNameText, m_baseScoreText, m_baseScoreSwordText, m_baseCommentText;

    Shared<ArtifactSceneModel> m_sceneModel;
    Shared<ArtifactData> m_base;
    ArtifactList m_selectedList;
    bool m_materialSelectable = false; // the chosen ones don't reach the highest level yet
    Subject<ArtifactList> m_onExecuteSubject;
};

}
