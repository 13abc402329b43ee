/*
 * Scoped enums that name the entries of a palette, one enum for each kind of element; the colours
 * themselves aren't held here. The enums that choose an entry start with Empty, so a
 * zero-initialised selection means that nothing is chosen. The category and button-type enums have
 * no Empty. No enumerator has an explicit value, so each one's number is its place in the list,
 * and an entry put in the middle shifts all that follow.
 */
#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// clang-format off

// What the palette has colours for.
enum class MorvekColorTextEnum {
    // The same name has another number in another enum: Positive is 5 here, 2 in
    // MorvekColorInfoFrameEnum and 1 in MorvekColorOtherEnum. Convert by name, not by a cast of
    // the number.
    Empty, AutoBlack, AutoWhite, AutoGray, Manual, Positive, Negative, StatusMax, Settings, Stamp, ForgeWaiting,
    ForgeComplete, EmptySoldier, EmptySword, Continue, KoikoiTelop, KoikoiHand, NegativeBgBlack, SwordSpecialVoiceActor
};
enum class MorvekColorButtonEnum {
    Empty, Yes, No, Normal, Return, Close, Cancel, QuestTop, Conquest, Practice, Forge, Produce, Repair, Composition,
    Duty, Shop, Party, Organization, Collection, Furniture, Trade, Exchange, Memory, Mission, ReceiveBox, Notice,
    Orientation, Information, Possession, Supply, Settings, FurnitureDropdown, PossessionUse, MemoryDropdown, Home,
    DeleteAccount, NormalToggleOn, X, RewardList, GrayOut, Youtube, Line, Continue, Otomo, Artifact
};
// From QuestTop to Settings the order is that of MorvekColorButtonEnum, but six lower, as the
// general buttons such as Yes and No are absent: QuestTop is 1 here and 7 there.
enum class MorvekColorTabEnum {
    Empty, QuestTop, Conquest, Practice, Forge, Produce, Repair, Composition, Duty, Shop, Party, Organization,
    Collection, Furniture, Trade, Exchange, Memory, Mission, ReceiveBox, Notice, Orientation, Information, Possession,
    Supply, Settings, SingleSwitch, HomeNormal, HomeSally, ParallelPast
};
enum class MorvekColorStatusEnum {
    Empty, Soldier, Survival, Attack, Leadership, Mobility, Impulse, Range, DeathBlow, Scout, Hide, Normal, Increase,
    NoChange, DutyHorse, DutyField, DutyBout, Invisible, StatusMax
};
enum class MorvekColorBackgroundEnum {
    Empty, Scene, Popup, PresetBlue, WhiteMain, Item, WhiteSub, WhiteEquipment, ListItemNormal, ListItemSelected,
    ListItemInvalid, ListItemEmpty, Result, EventNextRewardBubble, ParallelPast
};
// WorldEmpty is an entry of its own with the value 9; only Empty, which is 0, means no choice.
enum class MorvekColorMeterEnum {
    Empty, DorvanLevel, MorvekLevel, FalroLevel, LifeNormal, LifeMinor, LifeMedium, LifeSerious, LifeDeath, WorldEmpty,
    WorldFull, FatigueGreat, FatigueHigh, FatigueNormal, FatigueOrange, FatigueRed, FatigueBurnout, ArtifactLevel
};
enum class MorvekColorInfoFrameEnum {
    Empty, BaseBorder, Positive, Negative, Settings, LimitedDescription, Disabled, Furniture, Survival, Attack,
    Leadership, Mobility, Impulse, Range, DeathBlow, Scout, Hide, ChangeEquipment, Practice, Time, ForgeWaiting,
    ForgeComplete, EmptySoldier, EmptySword, Party, QuestTop, Conquest, Situation_Conquest, Situation_Repair_and_Duty,
    Situation_Forge, Dorvan, Organization, SwordIcon, KoikoiCaption, UsageScore, ParallelPastWhite, ParallelPastBlack,
    ParallelPastGray1, ParallelPastGray2
};
enum class MorvekColorOtherEnum {
    Empty, Positive, Negative, Border, InfoFrameBg, Settings, Expiration, SupplyArrow, Grayout, Icon, FurnitureNoon,
    FurnitureEvening, FurnitureNight, QuestTopStrengthGreen, QuestTopStrengthYellow, QuestTopStrengthOrange,
    QuestTopStrengthRed, PureBlack, Dorvan, AsyncImageWhite, AsyncImageGray, ResultSword, StageInfoNormal,
    StageInfoBoss, StageInfoPowerful, ParallelPastWhite, ParallelPastBlack, ParallelPastGray1, ParallelPastGray2
};
enum class MorvekColorGlobalMenuEnum {
    Empty, Home, ReceiveBox, Notice, Mission, Party, Possession, Information, Organization, Collection, Furniture,
    Trade, Exchange, Enhance, Repair, Duty, Forge, Produce, QuestTop, Conquest, Practice, Memory, Artifact
};
enum class MorvekColorSceneTitleEnum {
    Empty, Home, QuestTop, Conquest, Practice, Forge, Produce, Repair, Composition, Duty, Shop, Party, Organization,
    Collection, Furniture, Trade, Exchange, Memory, Artifact
};
enum class MorvekColorPrefabTitleEnum {
    Empty, Mission, ReceiveBox, Notice, Orientation, Information, Possesion, Supply
};
enum class MorvekColorDropdownEnum { Empty, Furniture, Memory, Organization };
enum class MorvekColorSliderEnum { Empty, Produce, Settings, Supply, Trade };
// Without an Empty, a zero-initialised category is TitleScene. MorvekImageColorSetter keeps a
// separate selection for each of the five.
enum class MorvekColorSetterCategoryEnum { TitleScene, TitlePrefab, Status, Background, Other };

// The kinds of buttons that have sets of colours of their own.
enum class MorvekColorCloseButtonEnum { Type1, Type2, Type3, Type4, Type5, Type6, Type7 };
// Disabled takes 0, so here the number in a type's name is its value: Type3 is 3. In
// MorvekColorCloseButtonEnum, which starts with Type1, Type3 is 2.
enum class MorvekColorCommonButtonEnum {
    Disabled, Type1, Type2, Type3, Type4, Type5, Type6, Type7, Type8, Type9, Type10
};

// clang-format on

}
