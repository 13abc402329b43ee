/*
 * Interprets one declared object: which type it is, and which asset path follows from its fields.
 * AssetPath is the centre and picks the path by type, with special cases for rooms, battle
 * backgrounds and two reserved keys. Optional fields have defaults, while names that can't be
 * understood throw an AdvScriptError, so mistakes in a script show up when its objects are
 * declared.
 */
#include "Scripts/Story/Script/AdvDeclaration.h"

#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Common/Adv/AdvBase.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"

namespace Morvek {

namespace {

using Paths = AssetPathUtil;
using PathType = AssetPathUtil::TypeEnum;

// The extension must be the name of an enumerator, such as "png" or "mp3".
PathType toPathType(std::string_view inExtension)
{
    const auto type = EnumValue<PathType>(inExtension);
    if (!type)
        throw AdvScriptError(Format("ADV JSON: \"{}\" is no type of asset.", inExtension));
    return *type;
}

}

std::optional<AdvObjectType> AdvDeclaration::Type() const
{
    // Scripts write them in lower case.
    const auto names = EnumNames<AdvObjectType>();
    // Only the enum's names are lowered, so "Sword" in a script matches nothing. The position
    // found becomes the value: "sword" is at index 2, which is AdvObjectType::Sword. This needs
    // enumerators that count from 0 without gaps.
    const auto found = std::ranges::find(
        names, Text("type"), [](std::string_view name) { return StringExtensions::ToLower(std::string(name)); });
    return found == names.end() ? std::nullopt : std::optional(AdvObjectType(found - names.begin()));
}

bool AdvDeclaration::IsRoom() const
{
    // Without a special type the background is an ordinary picture.
    const std::string special = TextOr("special_type", "");
    return special == "HOME" || special == "STORY";
}

int AdvDeclaration::FurnitureId() const
{
    // A room that names no furniture shows the set that the player has now.
    return Has("file_name") ? Integer("file_name") : PlayerData::Current().furniture_id;
}

std::string AdvDeclaration::Pose() const { return TextOr("talk_type", SwordData::SPRITE_TALK_NORMAL); }

std::string AdvDeclaration::MovieName() const
{
    std::string name = Text("file_name");
    // Takes an unsigned char because std::isalnum is undefined for negative values.
    const auto isPlain = [](unsigned char c) { return std::isalnum(c) || c == '_' || c == '-'; };
    // "film_01" passes; "film.mp4" and "a/b" throw, since dots and slashes would change the file's
    // path or ending.
    if (name.empty() || !std::ranges::all_of(name, isPlain))
        throw AdvScriptError(Format("ADV JSON: \"{}\" is no name of a movie.", name));
    return name;
}

std::string AdvDeclaration::AssetPath() const
{
    // Throws std::bad_optional_access when the type is unknown, so callers test Type first.
    switch (Type().value()) {
    case AdvObjectType::Background:
        if (IsRoom())
            return Paths::GetFurnituresPath(FurnitureId());
        if (TextOr("special_type", "") == "BATTLE")
            return Paths::GetAssetbundleBattleBackgroundPath(Text("file_name"), PathType::png);
        return Paths::GetAssetbundleAdvPath("Bg/TextureSprite/" + Text("file_name"), PathType::png);
    case AdvObjectType::Belt:
        return Paths::GetAssetbundleAdvPath("Belt/TextureSprite/" + Text("file_name"), PathType::png);
    case AdvObjectType::Sword:
        // The broken sword always has the injured picture, whatever pose it declares.
        return SwordData::GetSpritePath(Integer("sword_id"),
                                        Key() == BROKEN_SWORD_KEY ? SwordData::SPRITE_TALK_INJURY : Pose());
    case AdvObjectType::Window:
        return AdvBase::GetMessageWindowPath(MessageWindowType(Integer("window_type")));
    case AdvObjectType::Bgm:
        return Paths::GetBGMPath(Integer("bgm_id"));
    case AdvObjectType::Se:
        // Only sounds have a default extension; an effect must state its own.
        return Paths::GetSEPathName(Text("file_name"), toPathType(TextOr("extension", "mp3")));
    case AdvObjectType::Voice:
        return VoicePathUtil::GetVoicePathFromFileName(VoicePathUtil::RECOLLECTRION, Integer("sword_id"),
                                                       Text("file_name"));
    case AdvObjectType::Effect:
        if (Key() == SWORD_BREAK_KEY)
            return Paths::GetAssetbundleBattleEffectsPath(Text("file_name"), toPathType(Text("extension")));
        return Paths::GetAssetbundleAdvPath("AdvEffects/" + Text("file_name"), toPathType(Text("extension")));
    case AdvObjectType::GameObject:
        return AdvBase::GetAdvPrefabPath("AdvEffects/" + Text("file_name"));
    case AdvObjectType::Movie:
        return Paths::GetRecollectionMoviePath(MovieName());
    case AdvObjectType::Fade:
        break;
    }
    // Reached by a fade only, as the other types return above.
    return {};
}

}
