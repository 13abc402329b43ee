#pragma once

#include "Engine/Core/Type.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

enum class AudioCategoryType { Bgm, Se, Voice };
inline constexpr const char* AUDIO_CATEGORY_NAMES[] {"Bgm", "Se", "Voice"};

// The part of its category's mixer that a sound flows through.
enum class AudioCategoryBusType { Master, Bus1, Bus2, Bus3, Bus4, Bus5, Bus6, Bus7, Bus8 };
inline constexpr const char* AUDIO_BUS_NAMES[] {"Master", "Bus1", "Bus2", "Bus3", "Bus4",
                                                "Bus5",   "Bus6", "Bus7", "Bus8"};

// Which lines of the sounds' log are written.
enum class SoundManagerLogLevelType { Basic, Detail };
inline constexpr const char* SOUND_LOG_LEVEL_NAMES[] {"Basic", "Detail"};

}

template<>
inline constexpr std::span<const char* const> Engine::ENUM_NAMES<Morvek::AudioCategoryType> {
    Morvek::AUDIO_CATEGORY_NAMES};
template<>
inline constexpr std::span<const char* const> Engine::ENUM_NAMES<Morvek::AudioCategoryBusType> {
    Morvek::AUDIO_BUS_NAMES};
template<>
inline constexpr std::span<const char* const> Engine::ENUM_NAMES<Morvek::SoundManagerLogLevelType> {
    Morvek::SOUND_LOG_LEVEL_NAMES};
