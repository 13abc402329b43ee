#pragma once

#include "Scripts/Story/Script/AdvEntry.h"

namespace Morvek {

enum class AdvObjectType { Background, Belt, Sword, Window, Bgm, Se, Voice, Effect, Fade, GameObject, Movie };

// An element of a script's "objects": what it declares, and from which asset.
class AdvDeclaration : public AdvEntry {
public:
    using AdvEntry::AdvEntry;

    // Keys that change how an object is loaded.
    static constexpr std::string_view BROKEN_SWORD_KEY = "sword_break_character";
    static constexpr std::string_view SWORD_BREAK_KEY = "sword_break";
    static constexpr std::string_view RESEARCH_OPENING_KEY = "research_opening";

    std::optional<AdvObjectType> Type() const; // none declares nothing
    std::string Key() const { return Text("key"); }
    bool IsAmongCharacters() const { return TextOr("content_type", "") == "CHARACTER"; }
    bool IsRoom() const;
    int FurnitureId() const; // of a room
    std::string Pose() const;
    // Throws unless it is a plain name: it becomes that of a file.
    std::string MovieName() const;

    // Of what is particular to the object: its picture, sound or template. Empty for a fade, which has none.
    std::string AssetPath() const;
};

}
