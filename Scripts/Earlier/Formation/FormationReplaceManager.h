#pragma once

#include "Scripts/Earlier/Formation/ReplaceablePartyScrollController.h"

namespace Engine {
class AudioClip;
class Sprite;
}

namespace Morvek {

class FormationParty;
class SimpleAudioComponent;

struct FormationData {
    static constexpr int EQUIP_SELECT_SOLDIER_0 = 0;
    static constexpr int EQUIP_SELECT_SOLDIER_1 = 1;
    static constexpr int EQUIP_SELECT_SOLDIER_2 = 2;
    static constexpr int EQUIP_SELECT_HORSE = 3;
    static constexpr int EQUIP_SELEECT_AMULET = 4;
    static constexpr int EQUIP_TYPE_SOLDER = 0;
    static constexpr int EQUIP_TYPE_HORSE = 1;
    static constexpr int EQUIP_TYPE_AMULET = 2;
    static constexpr int EQUIPMENT_FORMATION_COUNT_PER_PAGE = 4;
};

// The party panel of the earlier quest top and of the raid's: it ties the FormationParty and the pager on its object
// to their screen.
//
// The screen calls Initialize, UpdateDataPartyList with its first reply, the two that add loads, and InitializeSetting;
// UpdateDataPartyList again with each later reply, and StopSound at its end.
class FormationReplaceManager final : public Component {
    COMPONENT(FormationReplaceManager, Component)
public:
    using Pager = ReplaceablePartyScrollController;
    using EquipTypes = OrderedMap<int, std::vector<REquipTypeList>>; // by sword type

    void Initialize();
    void SetAssetLoad(std::vector<Asset>& ioAssetList);            // its sound, and the cards
    void SetAssetLoadFromPrefabs(std::vector<Asset>& ioAssetList); // the pager's
    void InitializeSetting();
    void InitializeScrollController();

    // ---- Replies.
    void UpdateDataPartyList(const JsonValue& inReply);
    void UpdateDataPartyList(const Pager::Parties& inParties, const Pager::Swords& inSwords,
                             const Pager::Equipment& inEquipment, const EquipTypes& inEquipTypes);
    // For the pager alone.
    void UpdateScrollController(const JsonValue& inReply) { PartyScrollClass->UpdateData(inReply, false); }
    void UpdateScrollController(const Pager::Parties& inParties, const Pager::Swords& inSwords,
                                const Pager::Equipment& inEquipment);
    void UpdateScrollControllerSingleSwordData(const JsonValue& inReply);
    void UpdateScrollControllerSingleSwordData(const RSwordAndEquip& inSword);
    void UpdateScrollControllerMultipleEquipData(const JsonValue& inReply);

    void ChangeStatus() { PartyScrollClass->ChangeStatus(PartyScrollClass->getChangeStatus()); }

    // ---- What is picked: on the party view, and since then in the choice of swords. -1 is nothing.
    void FormationParty_SelectBtn_SelectClear();
    void FormationParty_SelectBtn_SetSlot(int inSlot) { PartySelectedSlot = NowSelectedPartySlot = inSlot; }
    void FormationParty_SelectBtn_SetSwordInfo(int inSerialId, int inSwordId);
    void FormationSword_SwordSelectBtn(int inSerialId, int inSwordId);
    std::pair<int, int> SelectEquipStatus() const { return {NowSelectedSwordSerialID, NowSelectedSwordID}; }
    int PartySelectedSlot = 0, PartySelectedSwordSerialID = 0, PartySelectedSwordID = 0;
    int NowSelectedPartySlot = 0, NowSelectedSwordSerialID = 0, NowSelectedSwordID = 0;

    // The panel has no place for the picked sword's card: they are kept for a screen that has.
    void FormationParty_SetCardImageAssetBundle(const Ref<Sprite>& inCard, const Ref<Sprite>& inName);
    Ref<Sprite> CardSprite, CardNameSprite;

    // ---- Sounds.
    static void SoundPlaySelectSE();
    static void SoundPlayCancelSE();
    void SoundPlayPartyChangeSE();
    void SoundPlayItemUseSE(); // in place of all other effects
    void StopSound();

    Ref<FormationParty> PartyClass;
    Ref<Pager> PartyScrollClass;

    // The soldier types that each sword type may carry, those of them that are offered, and their short names.
    std::map<int, std::vector<int>> SwordTypeMasterDic, SwordTypeCanViewDic;
    std::map<int, std::string> EquipTypeToShortNameDic;

private:
    void createEquipTypeList(const EquipTypes& inEquipTypes);
    void createEquipInfo();

    OptionalRef<AudioClip> m_useLunchBoxAudioClip;
    Ref<AudioClip> m_partySeChangeAudioClip;
    Ref<SimpleAudioComponent> m_lunchBoxAudioComponent;
};

}
