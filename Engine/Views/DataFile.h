#pragma once

#include "Engine/Views/Views.h"

namespace Engine {

// Fills a record from text, as views spell values: a line begins with a field's name. A list takes an element a line:
//     textColorList  textType=Positive textColor={system=#2f7a56 kaisho=#1f6a46}
// Throws ContentError.
void ReadDataFile(std::string_view inText, const std::string& inFile, const AssetReferences& inReferences,
                  const RecordType& inRecord, void* outRecord);
template<class T>
void ReadDataFile(const AssetFile& inFile, const AssetReferences& inReferences, T& outRecord)
{
    ReadDataFile({reinterpret_cast<const char*>(inFile.bytes.data()), inFile.bytes.size()}, inFile.path, inReferences,
                 T::Record(), &outRecord);
}

// For assets that are made of such a record, T::Lists:
//     const bool s_readsPalettes = AssetKinds::Register("palette", ReadDataAsset<Palette>);
template<class T>
AssetKinds::Make ReadDataAsset(AssetFile inFile)
{
    return [file = std::move(inFile)](const AssetReferences& references) -> Object* {
        typename T::Lists lists;
        ReadDataFile(file, references, lists);
        return new T(std::move(lists));
    };
}

}
