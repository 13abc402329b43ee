#pragma once

#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Records/Swords/CompositionApi.h"
#include "Scripts/System/AbstractScene.h"
#include "Scripts/System/Arguments/EnhanceSceneArguments.h"
#include "Scripts/System/SceneArguments.h"

namespace Morvek {

class AbstractEnhanceDetailContent;
class CompositionDetailContent;
class EnhanceEffectContent;
class EnhanceScrollView;
class MorvekHeader;
class MorvekTab;
class ThumContentController;
class UnionContent;

// Strengthens one sword at a time by using up others: composition raises its values, union its falro level. The top
// panel lists the swords; choosing one opens the detail of the selected tab.
class EnhanceScene final : public AbstractScene {
    COMPONENT(EnhanceScene, AbstractScene)

public:
    using Arguments = EnhanceSceneArguments;

    Task<> MorvekSceneStart(Shared<SceneArguments> inArguments) override;

private:
    Task<> initializeSceneApi(CancellationToken inToken) override;
    Task<> bundleLoad(CancellationToken inToken) override;
    void connect();
    Task<> playTutorial(CancellationToken inToken);

    EnhanceType type() const;
    AbstractEnhanceDetailContent& detail() const;
    void onTabPressed();
    void showTop();
    void showDetail(Shared<SwordBaseData> inSword, bool inHasBackAction);
    Task<> onItemReceived(int inItemTypeFlags, CancellationToken inToken);

    Task<> execute(std::vector<int> inMaterials, CancellationToken inToken);
    Task<> compose(std::vector<int> inMaterials, CancellationToken inToken);
    Task<> unite(std::vector<int> inMaterials, CancellationToken inToken);
    void applyReply(const ControllerComposition::RComposition& inComposition);
    // The detail changes to the new sword while the effect covers it.
    Task<> playEffect(int inMaterialCount, std::function<void()> inOnCovered, CancellationToken inToken);

    Ref<MorvekHeader> m_header;
    Ref<MorvekTab> m_tab;
    Ref<EnhanceScrollView> m_topScrollView;
    Ref<CompositionDetailContent> m_compositionContent;
    Ref<UnionContent> m_unionContent;
    Ref<EnhanceEffectContent> m_effectContent;

    Ref<ThumContentController> m_thumContentPrefab;
    Shared<SwordBaseData> m_currSelectSwordData; // none while the top panel is shown
    std::vector<int> m_exclusionList;            // the swords on duty
    int m_guideNo = 0;
};

}
