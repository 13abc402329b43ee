#pragma once

#include "Scripts/Common/Adv/AdvHandler.h"
#include "Scripts/Story/Script/AdvDeclaration.h"

#include <list>

namespace Morvek {

class AdvMovie;
class Asset;

// Something that a script has declared, and that its steps name by its key.
struct AdvObject {
    // Throws AdvScriptError when the item is anything else.
    template<class T>
    T& As() const
    {
        T* const item = dynamic_cast<T*>(Item.Get());
        return item ? *item
                    : throw AdvScriptError(Format("ADV JSON: \"{}\" can't do that as a {}.", Key, EnumName(Type)));
    }

    std::string Key;
    AdvObjectType Type {};
    // The object of a background, a piece or the survey opening; the image of a band, a sword or a fade; a message
    // window; otherwise the asset as it was loaded.
    Ref<Object> Item;
    int PreCharacterSiblingIndex = -1; // its place among the pieces behind the characters, from 1
    int SwordId = 0;
    Color DefaultColor; // from which tints start
    std::string MoviePath;
};

// All objects of one script: it asks for their assets, and puts them into the story's frame when they have come.
class AdvCast {
public:
    using Frame = std::function<AdvHandler&()>; // asked when the assets have loaded

    // The cast must stay where it is until then.
    void AddAssetLoad(std::vector<Asset>& ioAssetList, AdvEntry inScript, Frame inFrame);
    // After loading: the swords take the light of the room, and the pieces their declared order.
    void Arrange();

    // The object whose key stands in that field of an entry. Throws AdvScriptError when there is none.
    AdvObject& Find(AdvEntry inEntry, std::string_view inField = "key");
    AdvObject& FindByKey(std::string_view inKey);

    bool HasRoom() const { return m_settingFurnitureId.has_value(); }
    Ref<AdvMovie> Movie() const { return m_advMovie; }

private:
    using AssetList = std::vector<Asset>;

    AdvObject& declare(AdvDeclaration inDeclaration);
    void addObject(AssetList& ioAssetList, AdvDeclaration inDeclaration);
    void addRoom(AssetList& ioAssetList, AdvDeclaration inDeclaration, AdvObject& outObject);
    void addPicture(AssetList& ioAssetList, AdvDeclaration inDeclaration, std::string_view inHolder,
                    AdvObject& outObject);
    void addSword(AssetList& ioAssetList, AdvDeclaration inDeclaration, AdvObject& outObject);
    void addBrokenSword(AssetList& ioAssetList, AdvDeclaration inDeclaration);
    void addMovie(AssetList& ioAssetList, AdvDeclaration inDeclaration, AdvObject& outObject);
    std::function<GameObject&()> placeOf(AdvDeclaration inDeclaration) const;

    Frame m_frame;
    std::list<AdvObject> m_advObjects; // in their declared order
    int m_positionCount = 0;
    std::optional<int> m_settingFurnitureId; // of the last room
    Ref<GameObject> m_breakSwordPrefab;
    Ref<AdvMovie> m_advMovie;
};

}
