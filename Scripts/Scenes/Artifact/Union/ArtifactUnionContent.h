#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Common/Enhancement/LevelGauge.h"
#include "Scripts/Common/Enhancement/MeldingEffect.h"
#include "Scripts/Player/SwordRecords/ArtifactData.h"
#include "Scripts/Player/SwordRecords/RecordLists.h"
#include "Scripts/Scenes/Artifact/AbstractArtifactContent.h"
#include "Scripts/Widgets/Panels/UIContent.h"

namespace Engine {
class Image;
class Sprite;
}

namespace Morvek {

class ArtifactScrollView;
class ArtifactUnionSelectUnionMaterialContent;
class CheckBoxToggle;
class ScrollviewSortAscDesc;

// The effect of a union, with the artifact's picture in it.
class ArtifactUnionEffectController final : public MeldingEffect {
    COMPONENT(ArtifactUnionEffectController, MeldingEffect)

public:
    void Initialize(Ref<Sprite> inPicture);

private:
    Ref<Image> m_artifactImage;
};

// The tab that raises an artifact by using up others of its kind: first the list of bases, then the panel of the
// chosen one. View: Artifact/UnionTab.
class ArtifactUnionContent final : public AbstractArtifactContent {
    COMPONENT(ArtifactUnionContent, UIContent)

private:
    Task<> onInitialize(CancellationToken inToken) override;
    Task<> onActive(std::any inParam, CancellationToken inToken) override;
    Task<> onInactive(CancellationToken inToken) override;

    void showBaseList();
    void rebuildBaseList();
    void chooseBase(Shared<ArtifactData> inBase);

    Task<> onExecuteUnion(ArtifactList inMaterials, CancellationToken inToken);
    Task<> onUnion(ArtifactList inMaterials, CancellationToken inToken);
    Task<> playEffect(LevelGauge::Growth inGrowth, CancellationToken inToken);

    Ref<GameObject> m_basePanel;
    Ref<ArtifactScrollView> m_baseScrollView;
    Ref<CheckBoxToggle> m_baseToggle; // only what can be united now
    Ref<ScrollviewSortAscDesc> m_baseOrderButton;
    Ref<ArtifactUnionSelectUnionMaterialContent> m_materialPanel;
    OptionalRef<GameObject> m_effectRoot; // the scene gives it: it lies above the header

    Ref<GameObject> m_effectPrefab;
    Shared<ArtifactData> m_base;
};

}
