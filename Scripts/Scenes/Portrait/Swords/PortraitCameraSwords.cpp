/*
 * Keeps up to three swords in front of the camera and exchanges what they show. Apply() compares
 * the wanted choice with m_current place by place, empties the places whose sword has changed and
 * lets fill() load the new pictures. A place owns the loader of the assets its character shows, so
 * the two are released together. Settings such as SetInteractable() go through forEach(), which
 * skips free places.
 */
#include "Scripts/Scenes/Portrait/Swords/PortraitCameraSwords.h"

#include "Engine/Core/Finally.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Image.h"
#include "Scripts/Common/Room/SwordFigure.h"
#include "Scripts/Scenes/Portrait/PortraitManager.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadController.h"
#include "Scripts/System/AssetBundleManager/Containers/LoadedAssetContainer.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(PortraitCameraSwords, m_cameraSwordGo)

using StartPositionEnum = PortraitTouchCharacterEvent::StartPositionEnum;

namespace {

// Who lacks the outfit comes as he always does.
std::string_view poseOf(const SwordBaseData& inSword, int inOutfit)
{
    struct Outfit {
        int type;
        int picture;
        std::string_view pose;
    };
    constexpr Outfit OUTFITS[] {
        {SwordData::CLOTHES_TYPE_WORK, SwordData::IMAGE_FLG_PRIVATE, "Work"},
        {SwordData::CLOTHES_TYPE_YUKATA, SwordData::IMAGE_FLG_YUKATA, "Yukata"},
        {SwordData::CLOTHES_TYPE_BATTLE, SwordData::IMAGE_FLG_DRAW, "Battle"},
    };
    const auto outfit = Find(OUTFITS, inOutfit, &Outfit::type);
    // The outfit must be in the table and its picture unlocked for this sword. Normal clothes
    // aren't listed and so end at "Normal" as well.
    const bool hasIt = outfit && SwordData::IsSwordImageUnlocked(inSword.ImageFlg, outfit->picture);
    return hasIt ? outfit->pose : "Normal";
}

}

PortraitCameraSwords::PortraitCameraSwords() = default;
PortraitCameraSwords::~PortraitCameraSwords() = default;
void PortraitCameraSwords::Initialize(PortraitManager& inManager) { m_portraitManager = &inManager; }

void PortraitCameraSwords::forEach(const std::function<void(PortraitTouchCharacterEvent&)>& inAction) const
{
    for (const Place& place : m_places) {
        if (place.character)
            inAction(*place.character);
    }
}

Task<> PortraitCameraSwords::Apply(Choice inChoice, CancellationToken inToken)
{
    // It lives as long as the coroutine, across all loads, and ends also when one of them throws.
    const InputLock lock;
    // Runs on every way out, after a failed load too. The component may be gone by then, hence the
    // test.
    const Finally showAgain([self = Ref(this)] {
        if (self)
            self->m_cameraSwordGo->SetActive(true);
    });
    m_cameraSwordGo->SetActive(false);
    for (int place = 0; place < SWORD_CAMERA_MAX_VALUE; ++place) {
        Place& filled = m_places[size_t(place)];
        const Shared<SwordBaseData>& sword = inChoice.swords[size_t(place)];
        // A place left empty by a failed load has no character, so it counts as changed even when
        // m_current still names its sword.
        const bool isSame = filled.character && sword == m_current.swords[size_t(place)];
        if (!isSame)
            empty(filled);
        // Who stays but changes clothes is filled without being emptied, which keeps his character
        // and with it his position and size.
        if (sword && (!isSame || inChoice.outfit != m_current.outfit))
            co_await fill(place, sword, inChoice.outfit, inToken);
        m_current.swords[size_t(place)] = sword;
    }
    // Set after the loop, because each place still has to be compared with the old outfit.
    m_current.outfit = inChoice.outfit;
}

// Into a free place, or as another picture of who stands there.
Task<> PortraitCameraSwords::fill(int inPlace, Shared<SwordBaseData> inSword, int inOutfit, CancellationToken inToken)
{
    const std::string_view pose = poseOf(*inSword, inOutfit);
    const std::string prefabPath = SwordData::GetPrefabPath(inSword->SwordId, pose);
    const std::string picturePath = SwordData::GetSpritePath(inSword->SwordId, pose);
    // The new pictures get a loader of their own, so the old one keeps the former assets for as
    // long as they are shown.
    const auto assets = Make<AssetLoadController>();
    assets->Initialize(MorvekSceneManager::Instance()->CurrentSceneAssetContainer());
    assets->Register(prefabPath);
    assets->Register(picturePath);
    co_await assets->Load(inToken);

    Place& place = m_places[size_t(inPlace)];
    const bool isNew = !place.character;
    if (isNew) {
        GameObject& object = GameObject::Create(Format("PortraitMoveSwordObject_{}_{}", inPlace, inSword->SwordId),
                                                m_cameraSwordGo.Get());
        place.character = &object.AddComponent<PortraitTouchCharacterEvent>();
    } else if (Image* const former = place.character->SecretaryImage()) {
        // The character lets go of the image before it is destroyed. That happens at once, so the
        // old figure doesn't stand beside the new one.
        place.character->ResetSecretaryImage();
        DestroyNow(&former->GetGameObject());
    }
    Image& figure = SwordFigure::Place(*assets->GetAsset<GameObject>(prefabPath),
                                       SwordData::GetSpriteFromAsset(assets->GetAsset(picturePath)),
                                       place.character->GetGameObject());
    place.character->InitializeCharacter(figure, *m_portraitManager->CurrentAspectRatio(), *m_portraitManager);
    if (isNew)
        place.character->ResetCharacter(StartPositionEnum(inPlace));
    if (isNew && inPlace != SWORD_LEADER)
        place.character->SetLastSibling();
    // Only now are the former assets no longer shown. A load that throws never gets here and
    // leaves the old picture with its loader.
    if (place.assets)
        place.assets->Dispose();
    place.assets = assets;
}

void PortraitCameraSwords::empty(Place& ioPlace)
{
    // The character goes first, since it shows what the loader holds.
    if (ioPlace.character)
        DestroyNow(&ioPlace.character->GetGameObject());
    if (ioPlace.assets)
        ioPlace.assets->Dispose();
    ioPlace = {};
}

void PortraitCameraSwords::Clear()
{
    std::ranges::for_each(m_places, empty);
    m_current = {};
}

void PortraitCameraSwords::ResetPlaces()
{
    // Backwards, so that the leader is put on top last and ends in front of the others.
    for (int place = SWORD_CAMERA_MAX_VALUE - 1; place >= 0; --place) {
        if (const auto& character = m_places[size_t(place)].character) {
            character->ResetCharacter(StartPositionEnum(place));
            character->SetTopSibling();
        }
    }
}

bool PortraitCameraSwords::HasSeveral() const
{
    return std::ranges::count_if(m_places, [](const Place& place) { return bool(place.character); }) > 1;
}

bool PortraitCameraSwords::IsSecretaryZoomDifferent() const
{
    // Needs a secretary in his place, as AlignZoom() does.
    return m_places[SWORD_LEADER].character->Zoom() != PortraitTouchCharacterEvent::DEFAULT_ZOOM;
}

void PortraitCameraSwords::AlignZoom()
{
    const float zoom = m_places[SWORD_LEADER].character->Zoom();
    forEach([zoom](auto& character) { character.AlignZoom(zoom, false); });
}

void PortraitCameraSwords::SetCallbacks(std::function<void()> inOnFirstMove, std::function<void()> inOnFirstZoom)
{
    // Reaches those who stand there now; a character created later has to be given them by another
    // call.
    forEach([&](PortraitTouchCharacterEvent& character) {
        character.FirstMoveCallback = inOnFirstMove;
        character.FirstZoomCallback = inOnFirstZoom;
    });
}

bool PortraitCameraSwords::IsAnyTouching() const
{
    return std::ranges::any_of(m_places,
                               [](const Place& place) { return place.character && place.character->IsTouching(); });
}

void PortraitCameraSwords::SetInteractable(bool inIsInteractable, bool inIsEnabled)
{
    forEach([=](PortraitTouchCharacterEvent& character) {
        character.SetInteractable(inIsInteractable);
        character.SetEnabled(inIsEnabled);
    });
}

void PortraitCameraSwords::ChangeMovableArea(const CameraAspectRatioBase& inAspectRatio)
{
    // Who comes later takes the current ratio in fill().
    forEach([&](PortraitTouchCharacterEvent& character) { character.ChangeMovableArea(inAspectRatio); });
}

void PortraitCameraSwords::ForceCancelOnApplicationPause()
{
    forEach([](PortraitTouchCharacterEvent& character) { character.ForceCancelOnApplicationPause(); });
}

}
