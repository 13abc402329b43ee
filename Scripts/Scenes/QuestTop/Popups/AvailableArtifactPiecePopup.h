/*
 * Declares the popup that shows a map's obtainable pieces, the view of one row in it, and the
 * arguments it opens with. The popup makes its rows once from a prefab, keeps references to them,
 * and asks them for their ItemId when it filters. A row therefore has to be Set before the first
 * filter.
 */
#pragma once

#include "Scripts/Records/Rows/RItem.h"
#include "Scripts/Scenes/QuestTop/Popups/FieldHeading.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadController.h"

namespace Engine {
class Image;
class Sprite;
class Toggle;
}

namespace Morvek {

class AvailableArtifactPieceInfoView final : public Component {
    COMPONENT(AvailableArtifactPieceInfoView, Component)
public:
    void Set(int inItemId, Ref<Sprite> inIcon, const std::string& inName);
    int ItemId() const { return m_itemId; }

private:
    Ref<Image> m_iconImage;
    Ref<Text> m_nameText;
    // Stays 0 until Set. The popup compares it with the consumable_id of the player's items.
    int m_itemId = 0;
};

struct AvailableArtifactPiecePopupArguments final : FieldPopupArguments {
    AvailableArtifactPiecePopupArguments(int inEpisodeId, int inFieldId, OrderedMap<int, RItem> inPieceItemDic)
        : FieldPopupArguments(inEpisodeId, inFieldId), PieceItemDic(std::move(inPieceItemDic))
    {
    }

    const OrderedMap<int, RItem> PieceItemDic; // those that the player has
};

// What can be found on a map of the parallel past.
class AvailableArtifactPiecePopup final : public AbstractPopupWith<AvailableArtifactPiecePopupArguments> {
    COMPONENT(AvailableArtifactPiecePopup, AbstractPopup)
public:
    using Arguments = AvailableArtifactPiecePopupArguments;

private:
    void onAwake() override;
    Task<> onInitialize(Shared<Arguments> inArguments, CancellationToken inToken) override;
    // The rows show sprites that come from this controller, so it is kept until the popup itself
    // goes.
    void onDestroy() override { m_assetController->Dispose(); }

    void addRow(int inItemId, int inItemType);
    bool isOwned(int inItemId) const;
    void filter(bool inIsOnlyNotOwned);

    Ref<FieldHeading> m_heading;
    Ref<Toggle> m_onlyNotOwnedToggle;
    Ref<GameObject> m_warningMessageGO;
    Ref<GameObject> m_itemListGO;
    Ref<GameObject> m_artifactPieceInfoPrefab;

    const Shared<AssetLoadController> m_assetController = Make<AssetLoadController>();
    // In the order of the map's items. Hidden rows stay in the list, so that a later change of the
    // toggle can bring them back.
    std::vector<Ref<AvailableArtifactPieceInfoView>> m_availableArtifactPieceInfoList;
};

}
