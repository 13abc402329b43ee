#pragma once

#include "Scripts/Earlier/QuestMap/Result/QuestResultData.h"
#include "Scripts/Records/Rows/RParameterUp.h"
#include "Scripts/System/AssetBundleManager/Asset.h"

namespace Engine {
class RectTransform;
}

namespace Morvek {

class QuestResultBase;
class QuestResultMember;
class QuestResultSide;
class StatusInParam;
class SwordBaseData;
class ThumContentController;

// The members of both parties in the earlier result: it places them on the battle panel, drops their wounds beside
// them, counts the losses up, and later keeps the faces of the experience panel up to date.
class ResultPartyStatus final : public Component {
    COMPONENT(ResultPartyStatus, Component)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList, const QuestResultData& inData);
    void Initialize(QuestResultBase& inResult);

    // ---- The battle panel.
    void SetPartyInfo(QuestResultSide& ioSide, const OrderedMap<int, RPlayerResultSlot>& inSlots, bool inWithGuests);
    void SetPartyInfo(QuestResultSide& ioSide, const OrderedMap<int, REnemyResultSlot>& inSlots);
    void ShowPartyStatus();       // wounds and losses, and then the rank's banner
    void ShowPlayerPartyStatus(); // only the player's wounds

    // ---- The faces of the experience panel, by serial id.
    void ShowMember(const RPlayerResultSlot& inSlot, ThumContentController& ioThumbnail);
    void UpdateExpPartyStatusFromSwordRecoverPopup();
    void UpdateResultThumbnail(const std::vector<RParameterUp>& inGains);
    void UpdateExpPartyStatusByRankUp(const REvolution& inEvolution);

private:
    struct StatusPlace {
        RResultSlot slot;
        Ref<RectTransform> parent;
    };

    template<class Slot>
    std::vector<StatusPlace> placeMembers(QuestResultSide& ioSide, const OrderedMap<int, Slot>& inSlots,
                                          bool inWithGuests);
    static void showFace(ThumContentController& ioThumbnail, const RPlayerResultSlot& inSlot);
    static void showFace(ThumContentController& ioThumbnail, const REnemyResultSlot& inSlot);
    void redraw(int inSerialId);

    void placeStatusTexts(const std::vector<StatusPlace>& inPlaces, bool inIsPlayer, bool inKnowsPushedOut);
    bool isPushedOut(const RResultSlot& inSlot, bool inIsPlayer) const;
    template<class Side>
    Task<> countUp(const Side& inSide, QuestResultSide& inPanel, CancellationToken inToken);
    Task<> showPartyStatus(CancellationToken inToken);

    Ref<StatusInParam> statusPrefab;
    float m_countUpActionTime = 1.5f;

    Ref<QuestResultBase> m_questResultClass;
    std::vector<StatusPlace> playerSwordStatusContent, enemySwordStatusContent;
    OrderedMap<int, Ref<ThumContentController>> m_expPartyThumContentDict; // without the broken
    std::vector<int> m_expPartyIsSeriousList; // who fought on with their last strength, and look it
};

}
