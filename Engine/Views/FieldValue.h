#pragma once

#include "Engine/Assets/AssetKinds.h"
#include "Engine/Scenes/GameObject.h"

namespace Engine {

// What stands around a value: where the parts that it names are found. Plain data has none.
struct ViewContext {
    GameObject* root; // of the whole view
    GameObject* own;  // the object whose field is set
    const AssetReferences& references;
};

// Writes a value as views spell it into a field. Throws std::runtime_error when it doesn't fit.
void SetValue(const ViewContext& inContext, std::string_view inName, const Type& inType, void* outValue,
              const std::string& inText);

// Fills the references to parts that no line has set. Returns the name of one that is needed and missing.
std::optional<std::string> FillParts(const ViewContext& inContext, const RecordType& inRecord, std::byte* outRecord,
                                     const std::set<std::string, std::less<>>& inIsSet);

// "m_yesButton" or "YesButton" as texts call it: "yesButton".
std::string ViewNameOf(const Field& inField);
const Field* FindViewField(const RecordType& inRecord, std::string_view inName);
std::set<std::string> ViewNamesOf(const RecordType& inRecord);

// Object has no "heigth", but height, anchor, bottom, depth: the one most like it comes first.
std::runtime_error UnknownName(std::string_view inOwner, std::string_view inName, const std::set<std::string>& inKnown);

}
