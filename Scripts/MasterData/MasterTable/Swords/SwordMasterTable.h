#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

enum class SwordTypeEnum {
    None,
    Dagger,
    ShortSword,
    Sword,
    LongSword,
    LargeSword,
    Spear,
    Halberd,
    RareSword,
    LargeSwordOgre,
    Tsurugi,
};
enum class SwordSymbolEnum { None, Toku, Kiwame };

// One form of a sword: the sword itself, its upgraded form and the one that came back from training are rows of their
// own, with one BaseId.
struct SwordMaster {
    int SwordId; // a warrior's, a guest's or an enemy's: SwordData tells which
    int BaseId;
    std::string_view Name;
    std::string_view Alias; // how the name is read
    int Symbol;             // a SwordSymbolEnum
    int StyleId;
    int Type;     // a SwordTypeEnum
    int TypeReal; // the type whose repair rate counts
    int Rarity, MaxLevel, MaxFalroLevel;
    int Hp, Atk, Def, Mobile, Back, Scout, Hide;               // what it starts with
    int HpUp, AtkUp, DefUp, MobileUp, BackUp, ScoutUp, HideUp; // what enhancing can add
    int GetCharcoal, GetSteel, GetCoolant, GetFile;            // what dismantling returns
    int CareCharcoal, CareSteel, CareCoolant, CareFile;        // what caring for it costs
    int EquipSlot, Loyalties;
    std::string_view Artist, VoiceActor;
    int ImageId;
    int GrowType;      // the Type of its SwordLevelMaster rows
    int FalroGrowType; // the Type of its SwordFalroLevelMaster rows
    int OrderNum;
    std::string_view ReleasedAt; // empty means always

    SwordTypeEnum GetSwordType() const { return SwordTypeEnum(Type); }
    SwordSymbolEnum GetSymbol() const { return SwordSymbolEnum(Symbol); }
    bool IsToku() const { return GetSymbol() == SwordSymbolEnum::Toku; }
    bool IsKiwame() const { return GetSymbol() == SwordSymbolEnum::Kiwame; }

    RECORD(SwordMaster, SwordId, BaseId, Name, Alias, Symbol, StyleId, Type, TypeReal, Rarity, MaxLevel, MaxFalroLevel,
           Hp, Atk, Def, Mobile, Back, Scout, Hide, HpUp, AtkUp, DefUp, MobileUp, BackUp, ScoutUp, HideUp, GetCharcoal,
           GetSteel, GetCoolant, GetFile, CareCharcoal, CareSteel, CareCoolant, CareFile, EquipSlot, Loyalties, Artist,
           VoiceActor, ImageId, GrowType, FalroGrowType, OrderNum, ReleasedAt)
};

class SwordMasterTable final : public AbstractMasterTable<SwordMaster> {
public:
    static const Row* GetData(int inSwordId)
    {
        return firstOrException({{&Row::SwordId, inSwordId}}, "x.Sword_id == {0}");
    }
    // A row for each id, in their order. Missing ones are reported once, together.
    static Rows GetDataList(std::span<const int> inSwordIdList);
    static Rows GetPlayerSword();
    static Rows GetReleasedPlayerSword();
    static Rows GetUnreleasedPlayerSword();
    // The trained form of the same sword, or -1. For a trained one, another such form.
    static int GetUltimateSwordIdSelfExclusion(int inSwordId);
    // Whether the sword's letters from its training may be read: the trained form is out and follows this one.
    static bool IsLetterOpen(int inSwordId);
    static std::string_view GetSwordNameBySwordBaseId(int inSwordBaseId);
};

}
