/*
 * Declares the scene with the two tabs of production. One ProduceEquipData serves both, so what
 * one tab changes is counted for the other.
 */
#pragma once

#include "Scripts/Scenes/Produce/ProduceEquipData.h"
#include "Scripts/System/AbstractScene.h"

namespace Morvek {

class CreateTabWindow;
class DestroyTabWindow;
class MorvekHeader;
class MorvekTab;
class ProduceTutorial;

// Where soldiers are made of the four resources, and turned back into them.
class ProduceScene final : public AbstractScene {
    COMPONENT(ProduceScene, AbstractScene)
public:
    enum class TabType { Create, Destroy };

    Task<> MorvekSceneStart(Shared<SceneArguments> inArguments) override;

private:
    Task<> bundleLoad(CancellationToken inToken) override;
    void changeTab(TabType inTab) const;
    void resetAmount() const;
    Task<> onItemReceived(int inFlags, CancellationToken inToken);

    Ref<MorvekHeader> m_morvekHeader;
    Ref<MorvekTab> m_morvekTab;
    Ref<CreateTabWindow> m_createTabWindow;
    Ref<DestroyTabWindow> m_destroyTabWindow;
    Ref<Text> m_amountText, m_maxAmountText;

    // The latest reply, kept because bundleLoad and the set-up of the tabs read its bills.
    ProduceApi m_produceApi;
    Shared<ProduceEquipData> m_produceEquipData;
    // Null unless bundleLoad has loaded the tutorial.
    Ref<ProduceTutorial> m_produceTutorial;
};

}
