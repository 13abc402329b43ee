#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Player/SwordRecords/RecordLists.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/System/Arguments/EnhanceSceneArguments.h"

namespace Engine {
class Button;
class Text;
}

namespace Morvek {

class AbstractEnhanceSwordScrollView;
class IconWarningMessage;
class ScrollviewIconView;
class SwordHelper;
class ThumContentController;

// The panel of one base sword: its materials, and the bar that chooses them all or uses them. It asks nothing of the
// server. A subclass shows what the chosen materials would bring. View: Enhance/Detail.
class AbstractEnhanceDetailContent : public Component {
    COMPONENT(AbstractEnhanceDetailContent, Component)

public:
    // Once; it is hidden afterwards.
    Task<> Initialize(EnhanceType inType, Ref<ThumContentController> inThumbnailPrefab, CancellationToken inToken);
    // Shows the panel on that sword, with nothing chosen. The excluded serial ids are no materials.
    void SetDetailContent(Shared<SwordBaseData> inSword, std::vector<int> inExclusionList);
    void Hide(); // and forgets the choice

    // The serial ids of the materials, in the order of choice.
    const Observable<std::vector<int>>& OnExecuteObservable() const { return m_onExecuteSubject; }

protected:
    void update() override;
    virtual void onInitialize() { }
    virtual void setInfo() = 0; // for a new base sword
    virtual void showProjection(const SwordBaseList& inMaterials) = 0;

    Ref<ScrollviewIconView> m_iconView;
    Shared<SwordBaseData> m_selectSwordData;

private:
    void showChoice();
    void onExecute();

    Ref<SwordHelper> m_swordHelper;
    Ref<AbstractEnhanceSwordScrollView> m_scrollView;
    Ref<IconWarningMessage> m_warningMessage;
    Ref<Text> m_selectCountText;
    Ref<Button> m_cancelAllButton, m_selectAllButton, m_executeButton;
    Subject<std::vector<int>> m_onExecuteSubject;
};

}
