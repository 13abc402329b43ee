/*
 * Lays out the two battle panels of the result, one for the player's side and one for the enemy's,
 * over a shared base. The base holds the arguments, the texts, the gauge and the rows, and asks
 * its subclass through virtual methods for what differs between the sides. The player's panel
 * takes its place and its test for a sword from the arguments, while the enemy's keeps a store and
 * a party record of its own.
 */
#pragma once

#include "Scripts/Battle/Driver/ResultPopupArguments.h"
#include "Scripts/Common/SwordCells/ScrollviewSwordSettings.h"
#include "Scripts/Player/SwordRecords/PartyBaseData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"

namespace Engine {
class Text;
}

namespace Morvek {

class MorvekMeter;
class ResultBattlePlayerItem;

// How one side has come out of the battle: its name, soldiers, losses and gauge over a row for each place.
//     Initialize, SetAssetLoad, the loading, InitializeSwords
class AbstractResultBattle : public Component {
    COMPONENT(AbstractResultBattle, Component)
public:
    void Initialize(Shared<ResultPopupArguments> inArguments);
    void SetAssetLoad(std::vector<Asset>& ioAssetList);
    void InitializeSwords();

protected:
    virtual void setupBasicStats() = 0; // calls showSide
    virtual SwordPartyData& store() = 0;
    virtual PartyPlace getPartyId() const { return FIRST_PARTY; }
    virtual const PartyBaseData& getPartyData() const = 0;
    virtual bool isSwordAvailableForResult(int inSerialId) const { return true; }
    virtual std::vector<int> faceIds() const = 0;

    template<class Side>
    void showSide(const Side& inSide);

    Shared<ResultPopupArguments> m_arguments;

private:
    Ref<Text> m_partyNameText, m_defeatedEquipmentText, m_incapacitatedText;
    Ref<MorvekMeter> m_battleMeter;
    ScrollviewSwordSettings m_scrollviewSwordSettings;
    Ref<ResultBattlePlayerItem> m_swordPrefab; // the first row

    std::vector<Ref<ResultBattlePlayerItem>> m_swordItemList;
};

class ResultBattlePlayer final : public AbstractResultBattle {
    COMPONENT(ResultBattlePlayer, AbstractResultBattle)
private:
    void setupBasicStats() override;
    SwordPartyData& store() override;
    PartyPlace getPartyId() const override { return m_arguments->PartyIndex(); }
    const PartyBaseData& getPartyData() const override;
    // SlotOf gives a pointer, and null means that the result has no slot for this sword, which
    // then counts as unavailable.
    bool isSwordAvailableForResult(int inSerialId) const override { return m_arguments->SlotOf(inSerialId); }
    std::vector<int> faceIds() const override;
};

class ResultBattleEnemy final : public AbstractResultBattle {
    COMPONENT(ResultBattleEnemy, AbstractResultBattle)
private:
    void setupBasicStats() override;
    SwordPartyData& store() override { return m_swordPartyData; }
    // Dereferenced as it is, so m_partyData must be set before the first call.
    const PartyBaseData& getPartyData() const override { return *m_partyData; }
    std::vector<int> faceIds() const override;

    // A row keeps a plain pointer to the store it is initialized with, so this member must outlive
    // the rows that are given it.
    SwordPartyData m_swordPartyData;
    Shared<PartyBaseData> m_partyData;
};

}
