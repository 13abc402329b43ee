#pragma once

#include "Scripts/Base/Localization/LocalizationKeys.h"

namespace Morvek {

// What the player can be asked to write, and the texts around each.
struct InputFieldPopupConstants {
    enum class PopupType : int32_t {
        UserName = 1,
        CastleName,
        RegisterUserName,
        RegisterCastleName,
        Introduction,
        Preset,
        EditArtifactComment,
    };

    static constexpr int USER_NAME_CHARACTER_LIMIT = 12;
    static constexpr int CASTLE_NAME_CHARACTER_LIMIT = 12;
    static constexpr int INTRODUCTION_CHARACTER_LIMIT = 20;
    static constexpr int PRESET_CHARACTER_LIMIT = 15;
    static constexpr int ARTIFACT_EDIT_COMMENT_CHARACTER_LIMIT = 15;
    static constexpr const char* ZERO_WIDTH_SPACE = "\u200B";

    struct Texts {
        PopupType type;
        int characterLimit;
        TermKey title, placeholder, description;
        // Names only: how often it may still be changed, here and in the question whether to take it.
        std::optional<TermKey> changeCount {}, confirmChangeCount {}, confirm {};
    };
    static const Texts& Of(PopupType inType); // throws for anything else
    // Such a text with the number of changes in it; empty where there is none.
    static std::string Counted(const std::optional<TermKey>& inTerm, int inCount);

    // A name asks whether it is meant, and tells how often it can be changed.
    static constexpr bool IsName(PopupType inType) { return inType <= PopupType::RegisterCastleName; }
    static constexpr bool IsRegistration(PopupType inType)
    {
        return inType == PopupType::RegisterUserName || inType == PopupType::RegisterCastleName;
    }
    static constexpr bool IsCastleName(PopupType inType)
    {
        return inType == PopupType::CastleName || inType == PopupType::RegisterCastleName;
    }
};

}
