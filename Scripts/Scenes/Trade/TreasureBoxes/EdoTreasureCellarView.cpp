/*
 * Shows a room of treasure boxes from outside and plays its unlocking. Initialize sets what stays
 * the same for the room, such as its title and the moving pieces of the door, and ends with
 * UpdateView, which sets what changes: the counts, the picture and whether it can be tapped. While
 * IsOpenEffect is set the room still looks closed, so after PlayOpenEffect it takes an UpdateView
 * with the flag cleared to show it open.
 */
#include "Scripts/Scenes/Trade/TreasureBoxes/EdoTreasureCellarView.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Animation/AnimatorExtension.h"
#include "Scripts/Base/Localization/TextData.h"
#include "Scripts/Base/Utility/TransformExtensions.h"
#include "Scripts/System/InputLock.h"

namespace Morvek {

VIEW(EdoTreasureCellarView, m_rooms, m_titleText, m_remainingBoxesText, m_totalRemainingBoxesText,
     m_cellarNameplateText, m_cellarButton, m_rewardButton, m_cellarImage, m_backgroundImage, m_lockedGO,
     m_cellarAnimator, m_cellarAnimationImage, m_openDoorAnimationImage, m_closeDoorAnimationImage,
     m_rock1AnimationImage, m_rock2AnimationImage)

// Not quite white, which a MorvekText takes for no colour of its own.
constexpr Color NAMEPLATE_WHITE {1, 0.98f, 0.94f, 1}, NAMEPLATE_GREY {0.5f, 0.5f, 0.5f, 1};

static std::string numeralOf(int inRoomId)
{
    const auto& numerals = TextData::Common::KANJI_NUM_ARRAY;
    // The id itself is the index, so room 3 takes entry 3. An id past the array is written in
    // digits, as is a negative one, which the cast makes very large.
    return size_t(inRoomId) < numerals.size() ? numerals[size_t(inRoomId)].Text() : std::to_string(inRoomId);
}

void EdoTreasureCellarView::Initialize(const TreasureRoomData& inRoom)
{
    m_titleText->SetText(inRoom.RoomName);
    // The id is copied into the handler, which is used long after inRoom was passed in.
    answer(m_cellarButton, [this, id = inRoom.Id] { m_onClickedSubject.Send(id); });
    const EdoTreasureCellarSprite& sprites = spritesOf(inRoom);
    m_backgroundImage->SetSprite(sprites.background);
    m_cellarAnimationImage->SetSprite(sprites.cellar);
    m_openDoorAnimationImage->SetSprite(sprites.openDoor);
    m_closeDoorAnimationImage->SetSprite(sprites.closedDoor);
    m_rock1AnimationImage->SetSprite(sprites.rock1);
    m_rock2AnimationImage->SetSprite(sprites.rock2);
    UpdateView(inRoom);
}

void EdoTreasureCellarView::UpdateView(const TreasureRoomData& inRoom) const
{
    const bool isOpen = inRoom.IsUnlocked && !inRoom.IsOpenEffect;
    const bool hasBoxes = inRoom.RemainingBoxes != 0;
    m_remainingBoxesText->SetText(std::to_string(inRoom.RemainingBoxes));
    m_totalRemainingBoxesText->SetText(std::to_string(inRoom.TotalBoxes));
    m_cellarNameplateText->SetText(numeralOf(inRoom.Id));
    m_cellarNameplateText->SetColor(hasBoxes ? NAMEPLATE_WHITE : NAMEPLATE_GREY);
    const EdoTreasureCellarSprite& sprites = spritesOf(inRoom);
    // Being closed outweighs the count: a locked room with no boxes looks closed, an open one
    // finished.
    m_cellarImage->SetSprite(!isOpen ? sprites.closed : hasBoxes ? sprites.open : sprites.finished);
    m_cellarButton->SetEnabled(isOpen && hasBoxes);
    // A room that waits for its opening effect looks closed but no longer carries this notice.
    m_lockedGO->SetActive(!inRoom.IsUnlocked && !inRoom.IsOpenEffect);
}

Task<> EdoTreasureCellarView::PlayOpenEffect(CancellationToken inToken)
{
    // The wait ends when the caller cancels or when this view is destroyed, whichever comes first.
    const CancellationSource linked {inToken, DestroyToken()};
    const InputLock lock;
    // The animated pieces are in view from before the trigger until the method ends, as is the
    // lock.
    const auto doors = ShowWhile(&m_cellarAnimator->GetGameObject());
    m_cellarAnimator->SetTrigger("openTrigger");
    co_await AnimatorExtension::WaitForPlayAndFinish(m_cellarAnimator, "CellarOpenAnimation", linked.Token());
}

const Observable<Unit>& EdoTreasureCellarView::OnRewardButtonObservable() const { return m_rewardButton->Clicked(); }

const EdoTreasureCellarSprite& EdoTreasureCellarView::spritesOf(const TreasureRoomData& inRoom) const
{
    // Ids count from 1: with four sets of pictures, room 4 takes the last and room 5 the first
    // again. At least one set is needed, as their number is the divisor.
    return m_rooms.at(size_t(inRoom.Id - 1) % m_rooms.size());
}

}
