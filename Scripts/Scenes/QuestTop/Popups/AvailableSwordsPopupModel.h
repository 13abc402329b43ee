#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Scripts/Records/Sorties/SallyApi.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadController.h"

namespace Morvek {

struct AvailableSwordData {
    int SwordId = 0;
    bool IsScarcity = false; // it can't be forged
    bool IsOwned = false;
    std::string SwordName;
    Ref<Sprite> SwordIconFaceSprite, SwordIconBgSprite;
};

struct SwordTypeData {
    int SwordType = 0;
    std::vector<AvailableSwordData> SwordDataList; // by their ids
};

// The swords that drop on a map, by the kind of enemy that leaves them and by their type.
class AvailableSwordsPopupModel final : public Counted {
public:
    enum class StageType { Normal, Boss, Powerful };
    static constexpr StageType STAGE_TYPE_ARRAY[] {StageType::Normal, StageType::Boss, StageType::Powerful};

    Task<> Setup(SallyDropSwordApi inReply, CancellationToken inToken); // loads their faces
    void Dispose() { m_assetLoadController->Dispose(); }

    // Without the types that have no sword to show.
    std::vector<SwordTypeData> GetSwordTypeDataList(StageType inStage, bool inIsOnlyNotOwned) const;

private:
    std::vector<SwordTypeData> groupByType(const std::vector<SallyDropSwordApi::RSword>& inSwords) const;

    const Shared<AssetLoadController> m_assetLoadController = Make<AssetLoadController>();
    std::array<std::vector<SwordTypeData>, std::size(STAGE_TYPE_ARRAY)> m_swordTypeDataLists; // by stage
};

}
