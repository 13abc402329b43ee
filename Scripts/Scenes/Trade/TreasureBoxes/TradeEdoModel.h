#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Records/Trade/TradeApi.h"
#include "Scripts/Scenes/Trade/AbstractTradeEventModel.h"
#include "Scripts/Scenes/Trade/TreasureBoxes/TreasureRoomData.h"

namespace Morvek {

// The cellars of the treasure event, the player's keys, and the boxes that are selected to be opened.
class TradeEdoModel final : public AbstractTradeEventModel {
public:
    struct RoomData : TreasureRoomData {
        void UpdateBoxesAndReward(const std::vector<ControllerTreasurebox::RBoxes>& inBoxes,
                                  const std::vector<ControllerTreasurebox::RReward>& inRewards);
        void SetPlayUnlockEffect() { IsUnlocked = false, IsOpenEffect = true; }
        void SetUnlocked() { IsUnlocked = true, IsOpenEffect = false; }

        std::vector<bool> IsBoxOpened; // by the box's index, which is its id on the server
    };
    struct KeyData {
        int Amount = 0, ItemId = 0, ItemType = 0;
        int KeyCost = 1;              // for one box
        int BoxSelectedMaxAmount = 0; // in one opening
    };
    struct ResetItemData {
        int Amount = 0, ItemId = 0, ItemType = 0;
    };

    explicit TradeEdoModel(const TreasureboxApi& inReply);

    std::string EventTabPrefabPath() const override;
    void SetAssetLoad(std::vector<Asset>& ioAssetList) const override;

    std::vector<RoomData> Rooms; // a reset replaces them: keep a room's id across a wait
    KeyData Keys;
    ResetItemData ResetItem;
    std::optional<RInfoForGuide> Guide; // that the fox still has to give
    std::string ExpirationString;

    RoomData& Room(int inRoomId); // throws when there is none
    RoomData& SelectedRoomData() { return Room(m_selectedRoomId); }
    void SetSelectedRoomId(int inRoomId) { m_selectedRoomId = Room(inRoomId).Id; }
    const RoomData* GetRoomToPlayOpenEffect() const;

    void ToggleBoxSelected(int inBoxId, bool inIsSelected);
    void ClearSelectedBoxes() { m_selectedBoxes.clear(); }
    const std::set<int>& SelectedBoxInIndices() const { return m_selectedBoxes; }
    int SelectedBoxCount() const { return int(m_selectedBoxes.size()); }
    bool HasEnoughKeys(int inNumBoxes) const { return Keys.Amount >= inNumBoxes * Keys.KeyCost; }

    Task<TreasureboxOpenApi> TreasureBoxOpen(CancellationToken inToken); // the selected ones, which stay selected
    Task<> TreasureBoxReset(CancellationToken inToken);
    Task<> ResetGuide(CancellationToken inToken);

    // The page on which a room is entered. It is kept on the device.
    static int GetPlayerPrefsBoxPage(int inRoomId);
    static void SetPlayerPrefsBoxPage(int inRoomId, int inCurrPage);

private:
    void initializeData(const AbstractTreasureboxApi& inReply);
    void setKeys(const ControllerTreasurebox::ROpen& inOpen);

    int m_eventId;
    int m_selectedRoomId = 0;
    std::set<int> m_selectedBoxes;
};

}
