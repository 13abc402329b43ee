#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Player/SwordRecords/RecordLists.h"
#include "Scripts/Scenes/Enhance/Detail/AbstractEnhanceDetailContent.h"
#include "Scripts/Scenes/Enhance/Detail/AbstractEnhanceSwordScrollView.h"
#include "Scripts/Scenes/Enhance/EnhanceSwordData.h"

namespace Engine {
class Text;
}

namespace Morvek {

class MorvekText;
class SwordBaseData;

// One value of the base sword, with its cap and the room below that. View: Enhance/StatusLine.
class CompositionDetailStatusView final : public Component {
    COMPONENT(CompositionDetailStatusView, Component)

public:
    void Show(const CompositionStatusData& inStatus, int inGain);

private:
    Ref<GameObject> m_maxGO; // the ground of a value that is, or would be, at its cap
    Ref<GameObject> m_remainGO;
    Ref<MorvekText> m_curText;
    Ref<Text> m_maxText, m_remainText;
};

// Lists the swords that add to a value below its cap.
class CompositionDetailSwordScrollView final : public AbstractEnhanceSwordScrollView {
    COMPONENT(CompositionDetailSwordScrollView, AbstractEnhanceSwordScrollView)

private:
    const char* toggleKey() const override;
    bool onFilter(const SwordBaseData& inMaterial) const override;
    bool canAdd(const SwordBaseData& inMaterial) const override;
};

// View: Enhance/CompositionDetail.
class CompositionDetailContent final : public AbstractEnhanceDetailContent {
    COMPONENT(CompositionDetailContent, AbstractEnhanceDetailContent)

private:
    void setInfo() override;
    void showProjection(const SwordBaseList& inMaterials) override;

    Ref<CompositionDetailStatusView> m_attackView, m_leaderView, m_mobilityView, m_impulseView;
};

}
