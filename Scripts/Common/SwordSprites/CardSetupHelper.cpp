/*
 * Paints one sword card with sprites that the caller has already loaded. Both InitializeCard
 * overloads set the picture and name, then the look that goes with rarity, type and symbol. The
 * one for an owned sword goes on to fatigue and state. SetFatigue can also be called alone, to
 * refresh that part of a card already set up.
 */
#include "Scripts/Common/SwordSprites/CardSetupHelper.h"

#include "Scripts/Common/SwordSprites/CardInfoSprite.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Widgets/CellParts.h"

namespace Morvek {

VIEW(CardSetupHelper, m_backgroundImage, m_swordImage, m_swordNameImage, m_swordTypeImage, m_frameImage,
     m_kirakiraImage, m_ultimateSymbolImage, m_tokuSymbolImage, m_sakuraImage, m_injuryImage, m_secretaryImage,
     m_fatigueAreaImage, m_fatigueIconImage, m_fatigueGreatImage, m_fatigueGreatAnimImage, m_sakuraAnimGO,
     m_sakuraGreatAnimGO, m_sakuraPetalFirstImageArray, m_sakuraPetalSecondImageArray)

using namespace CellParts;

void CardSetupHelper::InitializeCard(int inSwordId, const CardInfoSprite& inSprites, Ref<Sprite> inPicture,
                                     Ref<Sprite> inName)
{
    setPictures(inPicture, inName);
    // An id without a table row still gets its picture and name, but the frame, background and
    // symbols stay as they were.
    if (const SwordMaster* const master = SwordMasterTable::GetData(inSwordId))
        setForm(master->Rarity, master->Type, master->Symbol, inSprites);
}

void CardSetupHelper::InitializeCard(const SwordBaseData& inSword, const CardInfoSprite& inSprites,
                                     Ref<Sprite> inPicture, Ref<Sprite> inName)
{
    setPictures(inPicture, inName);
    // Rarity and symbol are the record's own, which may differ from the table's. Just the type is
    // taken from the row.
    if (const SwordMaster* const master = SwordMasterTable::GetData(inSword.SwordId))
        setForm(inSword.Rarity, master->Type, inSword.Symbol, inSprites);
    SetFatigue(inSword, inSprites);
    setState(inSword, inSprites);
}

void CardSetupHelper::SetFatigue(const SwordBaseData& inSword, const CardInfoSprite& inSprites)
{
    // No marks means that both images are hidden and not repainted. The petals are set in either
    // case.
    const auto marks = SwordMarks::OfFatigue(inSword.GetFatigue());
    Show(m_fatigueAreaImage, marks.has_value());
    Show(m_fatigueIconImage, marks.has_value());
    if (marks) {
        Paint(m_fatigueAreaImage, inSprites.FatigueList.at(marks->area));
        Paint(m_fatigueIconImage, inSprites.FatigueIconList.at(marks->icon));
    }
    setSpirits(SwordData::GetFatigueType(inSword.GetFatigue()), inSprites);
}

void CardSetupHelper::setPictures(Ref<Sprite> inPicture, Ref<Sprite> inName)
{
    Paint(m_swordImage, inPicture);
    Paint(m_swordNameImage, inName);
}

void CardSetupHelper::setForm(int inRarity, int inType, int inSymbol, const CardInfoSprite& inSprites)
{
    // Rarity and type count from 1 and the lists from 0, so rarity 3 takes entry 2.
    Paint(m_backgroundImage, inSprites.SwordBgList.at(size_t(inRarity - 1)));
    Paint(m_frameImage, inSprites.SwordFrameList.at(size_t(inRarity - 1)));
    Paint(m_swordTypeImage, inSprites.SwordTypeNameList.at(size_t(inType - 1)));
    Paint(m_sakuraImage, inSprites.SakuraBg);
    Paint(m_tokuSymbolImage, inSprites.TokuSymbol);
    Paint(m_ultimateSymbolImage, inSprites.UltimateSymbol);
    Paint(m_kirakiraImage, inSprites.Kirakira);

    const bool isUpgraded = SwordSymbolEnum(inSymbol) == SwordSymbolEnum::Toku;
    const bool isTrained = SwordSymbolEnum(inSymbol) == SwordSymbolEnum::Kiwame;
    // The blossom goes with both symbols. Toku adds its own mark, Kiwame adds its mark and the
    // glitter, and with another symbol all four images are hidden.
    Show(m_sakuraImage, isUpgraded || isTrained);
    Show(m_tokuSymbolImage, isUpgraded);
    Show(m_ultimateSymbolImage, isTrained);
    Show(m_kirakiraImage, isTrained);
}

// The secretary's mark stands where the state would.
void CardSetupHelper::setState(const SwordBaseData& inSword, const CardInfoSprite& inSprites)
{
    // In a view without the secretary's image, the secretary shows its state like other swords.
    const bool isSecretary = m_secretaryImage && inSword.SerialId == PlayerData::Current().secretary_serial_id;
    Show(m_secretaryImage, isSecretary);
    Show(m_injuryImage, !isSecretary);
    // Listed by precedence: the sword's status, then its party's, then its injury.
    const SwordMarks::State state =
        SwordMarks::FirstOf({SwordMarks::OfSword(inSword.SwordStatus), SwordMarks::OfParty(inSword.PartyStatus),
                             SwordMarks::OfInjury(SwordData::DamageCheck(inSword.Hp, inSword.HpMax) + 1)});
    // DamageList is filled by SetAssetLoad but not by the two-step load, so a sword with a state
    // needs the former.
    Paint(m_injuryImage, state ? inSprites.DamageList.at(size_t(*state)) : nullptr);
}

void CardSetupHelper::setSpirits(SwordData::FatigueType inType, const CardInfoSprite& inSprites)
{
    Paint(m_fatigueGreatAnimImage, inSprites.FatigueGradationSprite);
    // The effects are shown together or not at all: if one of these three parts is lacking, the
    // rest is skipped.
    if (!m_sakuraAnimGO || !m_sakuraGreatAnimGO || !m_fatigueGreatImage)
        return;
    // High shows the plain petals, Great the greater ones and the light. Other types hide all
    // three.
    Show(m_sakuraAnimGO, inType == SwordData::FatigueType::High);
    Show(m_sakuraGreatAnimGO, inType == SwordData::FatigueType::Great);
    Show(m_fatigueGreatImage, inType == SwordData::FatigueType::Great);
    Paint(m_fatigueGreatImage, inSprites.FatigueGreatLight);
    PaintAll(m_sakuraPetalFirstImageArray, inSprites.SakuraPetalList.at(0));
    PaintAll(m_sakuraPetalSecondImageArray, inSprites.SakuraPetalList.at(1));
}

}
