/*
 * Turns a script's "objects" into a list of keyed objects and queues the assets that they need.
 * Declaring happens at once, while the items are filled later by callbacks that hold references
 * into the list and often the cast itself; a std::list keeps those references valid as it grows.
 * Once everything has loaded, Arrange corrects colours and order, which depend on more than one
 * object. Steps of the script then reach the objects through Find, and a wrong key ends in an
 * AdvScriptError.
 */
#include "Scripts/Story/Script/AdvCast.h"

#include "Engine/Assets/TextAsset.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/Storage/Files.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Common/Adv/AdvBase.h"
#include "Scripts/Common/Room/RoomBackground.h"
#include "Scripts/Common/Room/SwordFigure.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/Story/Script/AdvMovie.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/Storage/GameDataManager.h"

namespace Morvek {

namespace {

GameObject& place(GameObject& inPrefab, GameObject& inParent)
{
    return ObjectUtil::InstantiatePrefabToObject(inPrefab, inParent);
}

Image& imageOf(GameObject& inObject) { return *inObject.GetComponent<Image>(); }

}

void AdvCast::AddAssetLoad(AssetList& ioAssetList, AdvEntry inScript, Frame inFrame)
{
    m_frame = std::move(inFrame);
    const auto isMovie = [](const JsonValue& json) { return AdvDeclaration(json).Type() == AdvObjectType::Movie; };
    // List throws when the script has no "objects" at all. It also includes entries limited to
    // other scenes, so a movie among those is enough to load the player.
    if (std::ranges::any_of(inScript.List("objects"), isMovie)) {
        ioAssetList.emplace_back(AdvBase::GetAdvPrefabPath("AdvMovie"), [this](GameObject& prefab) {
            m_advMovie = place(prefab, m_frame().PostMessageContentGO()).GetComponent<AdvMovie>();
            m_advMovie->Initialize();
        });
    }
    for (const AdvEntry entry : inScript.Entries("objects")) {
        const AdvDeclaration declaration(entry.Json());
        // The broken sword is taken out before declare, so it never enters the list. An entry of
        // unknown type is skipped without an error.
        if (declaration.Type() == AdvObjectType::Sword && declaration.Key() == AdvDeclaration::BROKEN_SWORD_KEY)
            addBrokenSword(ioAssetList, declaration);
        else if (declaration.Type())
            addObject(ioAssetList, declaration);
    }
}

// Needs a declaration whose type is known, which AddAssetLoad has checked: the optional is
// dereferenced without a test.
AdvObject& AdvCast::declare(AdvDeclaration inDeclaration)
{
    const std::string key = inDeclaration.Key();
    // A lookup returns the first match, so a second object with the same key could never be
    // reached.
    if (Contains(m_advObjects, key, &AdvObject::Key))
        throw AdvScriptError(Format("ADV JSON: \"{}\" is declared twice.", key));
    AdvObject& object = m_advObjects.emplace_back(AdvObject {key, *inDeclaration.Type()});
    const bool isPiece = object.Type == AdvObjectType::Background || object.Type == AdvObjectType::GameObject;
    // Counts only what stands behind the characters. A background, a sword, a belt and a container
    // get 1, none, 2 and 3; objects that aren't counted keep -1.
    if (object.Type == AdvObjectType::Belt || (isPiece && !inDeclaration.IsAmongCharacters()))
        object.PreCharacterSiblingIndex = ++m_positionCount;
    return object;
}

void AdvCast::addObject(AssetList& ioAssetList, AdvDeclaration inDeclaration)
{
    AdvObject& object = declare(inDeclaration);
    // Asset paths are built here, during declaring, so a missing or unreadable field throws before
    // that object's asset is queued.
    switch (object.Type) {
    case AdvObjectType::Background:
        return inDeclaration.IsRoom() ? addRoom(ioAssetList, inDeclaration, object)
                                      : addPicture(ioAssetList, inDeclaration, "Bg/AdvBg", object);
    case AdvObjectType::Belt:
        return addPicture(ioAssetList, inDeclaration, "Belt/AdvBelt", object);
    case AdvObjectType::Sword:
        return addSword(ioAssetList, inDeclaration, object);
    case AdvObjectType::Movie:
        return addMovie(ioAssetList, inDeclaration, object);
    case AdvObjectType::Fade:
        return; // made when it is first faded
    case AdvObjectType::Window:
        ioAssetList.emplace_back(inDeclaration.AssetPath(), [this, &object](GameObject& prefab) {
            object.Item = place(prefab, m_frame().MessageGO()).GetComponent<AdvMessageWindow>();
        });
        return;
    case AdvObjectType::GameObject:
        // The parent is looked up inside the callback, as the frame is only asked for once assets
        // have arrived.
        ioAssetList.emplace_back(
            inDeclaration.AssetPath(),
            [parent = placeOf(inDeclaration), &object](GameObject& prefab) { object.Item = &place(prefab, parent()); });
        return;
    case AdvObjectType::Effect:
        // This effect is put into the scene as it loads. The others are only kept as assets, in
        // the same way as sounds, hence the fall through.
        if (object.Key == AdvDeclaration::RESEARCH_OPENING_KEY) {
            return RoomBackground::AddAssetLoad(ioAssetList, inDeclaration.AssetPath(), placeOf(inDeclaration),
                                                [&object](GameObject& opening) { object.Item = &opening; });
        }
        [[fallthrough]];
    case AdvObjectType::Bgm:
    case AdvObjectType::Se:
    case AdvObjectType::Voice:
        ioAssetList.emplace_back(inDeclaration.AssetPath(), object.Item);
    }
}

void AdvCast::addRoom(AssetList& ioAssetList, AdvDeclaration inDeclaration, AdvObject& outObject)
{
    // A later room replaces this value, and Arrange then tints every sword by it, including those
    // declared earlier.
    m_settingFurnitureId = inDeclaration.FurnitureId();
    RoomBackground::AddRoomLoad(ioAssetList, *m_settingFurnitureId, placeOf(inDeclaration),
                                [this, &outObject](GameObject& room) {
                                    m_frame().PlaceFurnitureBehind(room);
                                    outObject.Item = &room;
                                });
}

void AdvCast::addPicture(AssetList& ioAssetList, AdvDeclaration inDeclaration, std::string_view inHolder,
                         AdvObject& outObject)
{
    // Two callbacks share this reference after the function has returned, so it lives on the heap.
    // The first stores the holder, the second dereferences it; that is why the holder is queued
    // before its picture.
    const auto holder = std::make_shared<Ref<GameObject>>();
    RoomBackground::AddAssetLoad(ioAssetList, AdvBase::GetAdvPrefabPath(inHolder), placeOf(inDeclaration),
                                 [holder](GameObject& made) { *holder = &made; });
    ioAssetList.emplace_back(inDeclaration.AssetPath(), [holder, &outObject](Sprite* asset) {
        Image& image = imageOf(**holder);
        image.SetSprite(asset);
        // A belt is kept as its image and a background as its whole object. As<T> checks the real
        // type, so steps must ask for the matching one.
        outObject.Item = outObject.Type == AdvObjectType::Belt ? Ref<Object>(&image) : Ref<Object>(*holder);
    });
}

void AdvCast::addSword(AssetList& ioAssetList, AdvDeclaration inDeclaration, AdvObject& outObject)
{
    outObject.SwordId = inDeclaration.Integer("sword_id");
    SwordFigure::AddAssetLoad(
        ioAssetList, outObject.SwordId, inDeclaration.Pose(),
        [this]() -> GameObject& { return m_frame().CharactersGO(); },
        [&outObject](Image& figure) {
            figure.SetCatchingTouches(false); // an effect behind it may wait for a tap
            outObject.Item = &figure;
            outObject.DefaultColor = figure.GetColor();
        });
}

// No step can name it: it is there for a scripted battle.
void AdvCast::addBrokenSword(AssetList& ioAssetList, AdvDeclaration inDeclaration)
{
    // The picture is set on the loaded template itself and no copy is placed in the scene. The
    // template is queued first because the picture's callback dereferences it.
    ioAssetList.emplace_back(
        SwordData::GetPrefabPath(inDeclaration.Integer("sword_id"), SwordData::PREFAB_COMMON_BREAK),
        m_breakSwordPrefab);
    ioAssetList.emplace_back(inDeclaration.AssetPath(),
                             [this](Sprite* asset) { imageOf(*m_breakSwordPrefab).SetSprite(asset); });
}

// The video player reads files. A browser has its movies beside the program, under disguised names.
void AdvCast::addMovie(AssetList& ioAssetList, AdvDeclaration inDeclaration, AdvObject& outObject)
{
    const bool isBrowser = DeviceData::IsPlatformWebGL() && !DeviceData::IsEditor();
    const std::string name = inDeclaration.MovieName();
    // The path is set on every platform, before the early return. A movie named "intro" becomes
    // "intro.mp4", or in a browser the MD5 of "intro" followed by ".mp4".
    outObject.MoviePath = GameDataManager::GetRecollectionMovieDirectory()
        / ((isBrowser ? GameDataManager::calcMd5(name) : name) + ".mp4");
    if (isBrowser)
        return;
    // A movie that is absent or can't be written leaves the path set all the same, so the path
    // alone doesn't prove that there is a file.
    ioAssetList.emplace_back(inDeclaration.AssetPath(), [&outObject](TextAsset* movie) {
        if (!movie)
            return;
        try {
            Files::Write(outObject.MoviePath, movie->GetBytes());
        } catch (const FileError& failure) {
            Log::Warning(Format("The story goes on without its film: {}", failure.what()));
        }
    });
}

std::function<GameObject&()> AdvCast::placeOf(AdvDeclaration inDeclaration) const
{
    // Gives a function instead of the parent, so that the frame is first asked when an asset
    // arrives. Only the flag is captured, not the declaration.
    return [this, isAmongCharacters = inDeclaration.IsAmongCharacters()]() -> GameObject& {
        return isAmongCharacters ? m_frame().CharactersGO() : m_frame().PreCharactersContentGO();
    };
}

void AdvCast::Arrange()
{
    // Goes in declared order, so that containers move to ascending places and a later move doesn't
    // shift an earlier one. With a background, a container and a belt the container has position 2
    // and goes to index 1, which pushes the belt to index 2.
    for (AdvObject& object : m_advObjects) {
        if (object.Type == AdvObjectType::Sword && m_settingFurnitureId) {
            // The tint must come before the colour is read: later tints then start from the sword
            // as the room lights it. Without a room the colour from loading stays.
            SwordFigure::TintForRoom(object.As<Image>(), *m_settingFurnitureId);
            object.DefaultColor = object.As<Image>().GetColor();
        }
        // All containers come from one asset, so they were made together, whatever was declared between them.
        if (object.Type == AdvObjectType::GameObject && object.PreCharacterSiblingIndex > 0)
            object.As<GameObject>().SetSiblingIndex(object.PreCharacterSiblingIndex - 1);
    }
}

AdvObject& AdvCast::Find(AdvEntry inEntry, std::string_view inField) { return FindByKey(inEntry.Text(inField)); }

AdvObject& AdvCast::FindByKey(std::string_view inKey)
{
    // The key must match exactly, including case.
    const auto found = Engine::Find(m_advObjects, inKey, &AdvObject::Key);
    if (!found)
        throw AdvScriptError(Format("ADV JSON: \"{}\" is not declared.", inKey));
    return *found;
}

}
