#pragma once

#include "Engine/Core/Type.h"
#include "Scripts/Base/Engine.h"

// What the palette has colours for. Views write these by their names.
#define MORVEK_COLOR_NAME(self, name) #name
#define MORVEK_COLOR_ENUM(self, ...)                                                                                   \
    namespace Morvek {                                                                                                 \
    enum class self { __VA_ARGS__ };                                                                                   \
    inline constexpr const char* self##Names[] {ENGINE_EACH(MORVEK_COLOR_NAME, self, __VA_ARGS__)};                    \
    }                                                                                                                  \
    template<>                                                                                                         \
    inline constexpr std::span<const char* const> Engine::ENUM_NAMES<Morvek::self> {Morvek::self##Names};

MORVEK_COLOR_ENUM(MorvekColorTextEnum, Empty, AutoBlack, AutoWhite, AutoGray, Manual, Positive, Negative, StatusMax,
                  Settings, Stamp, ForgeWaiting, ForgeComplete, EmptySoldier, EmptySword, Continue, KoikoiTelop,
                  KoikoiHand, NegativeBgBlack, SwordSpecialVoiceActor)
MORVEK_COLOR_ENUM(MorvekColorButtonEnum, Empty, Yes, No, Normal, Return, Close, Cancel, QuestTop, Conquest, Practice,
                  Forge, Produce, Repair, Composition, Duty, Shop, Party, Organization, Collection, Furniture, Trade,
                  Exchange, Memory, Mission, ReceiveBox, Notice, Orientation, Information, Possession, Supply, Settings,
                  FurnitureDropdown, PossessionUse, MemoryDropdown, Home, DeleteAccount, NormalToggleOn, X, RewardList,
                  GrayOut, Youtube, Line, Continue, Otomo, Artifact)
MORVEK_COLOR_ENUM(MorvekColorTabEnum, Empty, QuestTop, Conquest, Practice, Forge, Produce, Repair, Composition, Duty,
                  Shop, Party, Organization, Collection, Furniture, Trade, Exchange, Memory, Mission, ReceiveBox,
                  Notice, Orientation, Information, Possession, Supply, Settings, SingleSwitch, HomeNormal, HomeSally,
                  ParallelPast)
MORVEK_COLOR_ENUM(MorvekColorStatusEnum, Empty, Soldier, Survival, Attack, Leadership, Mobility, Impulse, Range,
                  DeathBlow, Scout, Hide, Normal, Increase, NoChange, DutyHorse, DutyField, DutyBout, Invisible,
                  StatusMax)
MORVEK_COLOR_ENUM(MorvekColorBackgroundEnum, Empty, Scene, Popup, PresetBlue, WhiteMain, Item, WhiteSub, WhiteEquipment,
                  ListItemNormal, ListItemSelected, ListItemInvalid, ListItemEmpty, Result, EventNextRewardBubble,
                  ParallelPast)
MORVEK_COLOR_ENUM(MorvekColorMeterEnum, Empty, DorvanLevel, MorvekLevel, FalroLevel, LifeNormal, LifeMinor, LifeMedium,
                  LifeSerious, LifeDeath, WorldEmpty, WorldFull, FatigueGreat, FatigueHigh, FatigueNormal,
                  FatigueOrange, FatigueRed, FatigueBurnout, ArtifactLevel)
MORVEK_COLOR_ENUM(MorvekColorInfoFrameEnum, Empty, BaseBorder, Positive, Negative, Settings, LimitedDescription,
                  Disabled, Furniture, Survival, Attack, Leadership, Mobility, Impulse, Range, DeathBlow, Scout, Hide,
                  ChangeEquipment, Practice, Time, ForgeWaiting, ForgeComplete, EmptySoldier, EmptySword, Party,
                  QuestTop, Conquest, Situation_Conquest, Situation_Repair_and_Duty, Situation_Forge, Dorvan,
                  Organization, SwordIcon, KoikoiCaption, UsageScore, ParallelPastWhite, ParallelPastBlack,
                  ParallelPastGray1, ParallelPastGray2)
MORVEK_COLOR_ENUM(MorvekColorOtherEnum, Empty, Positive, Negative, Border, InfoFrameBg, Settings, Expiration,
                  SupplyArrow, Grayout, Icon, FurnitureNoon, FurnitureEvening, FurnitureNight, QuestTopStrengthGreen,
                  QuestTopStrengthYellow, QuestTopStrengthOrange, QuestTopStrengthRed, PureBlack, Dorvan,
                  AsyncImageWhite, AsyncImageGray, ResultSword, StageInfoNormal, StageInfoBoss, StageInfoPowerful,
                  ParallelPastWhite, ParallelPastBlack, ParallelPastGray1, ParallelPastGray2)
MORVEK_COLOR_ENUM(MorvekColorGlobalMenuEnum, Empty, Home, ReceiveBox, Notice, Mission, Party, Possession, Information,
                  Organization, Collection, Furniture, Trade, Exchange, Enhance, Repair, Duty, Forge, Produce, QuestTop,
                  Conquest, Practice, Memory, Artifact)
MORVEK_COLOR_ENUM(MorvekColorSceneTitleEnum, Empty, Home, QuestTop, Conquest, Practice, Forge, Produce, Repair,
                  Composition, Duty, Shop, Party, Organization, Collection, Furniture, Trade, Exchange, Memory,
                  Artifact)
MORVEK_COLOR_ENUM(MorvekColorPrefabTitleEnum, Empty, Mission, ReceiveBox, Notice, Orientation, Information, Possesion,
                  Supply)
MORVEK_COLOR_ENUM(MorvekColorDropdownEnum, Empty, Furniture, Memory, Organization)
MORVEK_COLOR_ENUM(MorvekColorSliderEnum, Empty, Produce, Settings, Supply, Trade)
MORVEK_COLOR_ENUM(MorvekColorSetterCategoryEnum, TitleScene, TitlePrefab, Status, Background, Other)

// The kinds of buttons that have sets of colours of their own.
MORVEK_COLOR_ENUM(MorvekColorCloseButtonEnum, Type1, Type2, Type3, Type4, Type5, Type6, Type7)
MORVEK_COLOR_ENUM(MorvekColorCommonButtonEnum, Disabled, Type1, Type2, Type3, Type4, Type5, Type6, Type7, Type8, Type9,
                  Type10)

#undef MORVEK_COLOR_ENUM
#undef MORVEK_COLOR_NAME
