#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Image;
class Text;
}

namespace Morvek {

class Asset;
class DutySelectSword;
class OneShotAnimator;
class ThumContentController;
struct DutyCompleteApi;
struct RItemAmount;

// One reward of a duty. Its icon must be loaded.
class AdvDutyItem final : public Component {
    COMPONENT(AdvDutyItem, Component)
public:
    void Initialize(const RItemAmount& inApi);

private:
    Ref<Image> m_iconImage;
    Ref<Text> m_nameText;
    Ref<Text> m_numText;
};

// The six swords of finished duties with the values that count there, and the rewards of each duty.
class AdvDutyStatusPanel final : public Component {
    COMPONENT(AdvDutyStatusPanel, Component)
public:
    // Adds all that it needs to a list of requests. The panel is then made, filled and hidden; the reply must outlive
    // the loading.
    static void AddAssetLoad(std::vector<Asset>& ioAssetList, const DutyCompleteApi& inApi,
                             std::function<GameObject&()> inParent, Ref<AdvDutyStatusPanel>& outPanel);

    void Initialize(const DutyCompleteApi& inApi, ThumContentController& inThumbnailPrefab, AdvDutyItem& inItemPrefab);
    // Shows all gains at once; done when they have been seen.
    Task<> StatusUpAnimator(CancellationToken inToken);

private:
    void fillSlot(size_t inSlot, int inSerialId, const DutyCompleteApi& inApi,
                  ThumContentController& inThumbnailPrefab);

    std::vector<Ref<DutySelectSword>> m_dutySelectSwordArray; // by slot
    std::vector<Ref<GameObject>> m_dutyItemGOArray;           // by duty
    std::vector<Ref<OneShotAnimator>> m_statusUpAnimatorList;
};

}
