/*
 * Turns server replies into the data objects of the walk. Each update makes new objects instead of
 * changing the old ones, so a reader who holds a share keeps what he had.
 */
#include "Scripts/Scenes/Walk/WalkSceneData.h"

namespace Morvek {

void WalkSceneData::UpdateData(const WalkIndexApi& inReply)
{
    m_mapData = Make<const Morvek::MapData>(inReply);
    updatePins(*inReply.pin);
    m_secretaryData = Make<const Morvek::SecretaryData>(*inReply.secretary);
    m_sparrowData = Make<const Morvek::SparrowData>(*inReply.sparrow);
    // The index starts the guides afresh, while the other replies update those that are there.
    m_tutorialData = {};
    UpdateTutorialData(inReply.guide);
}

void WalkSceneData::UpdateData(const AbstractWalkPinApi& inReply)
{
    updatePins(*inReply.pin);
    UpdateTutorialData(inReply.guide);
    // An item that comes along is not the player's yet.
    if (inReply.sparrow)
        m_sparrowData = Make<const Morvek::SparrowData>(*inReply.sparrow, sparrowItem());
}

void WalkSceneData::UpdateSparrowData(const AbstractWalkHatchApi& inReply)
{
    const ControllerWalkSparrow::RSparrow& sparrow = *inReply.sparrow;
    // The other way round than for a pin: an item in the reply counts at once, and without one the
    // sparrow keeps the item it had.
    m_sparrowData =
        Make<const Morvek::SparrowData>(sparrow, sparrow.item ? std::optional<SparrowItemData>() : sparrowItem());
    UpdateTutorialData(inReply.guide);
}

void WalkSceneData::updatePins(const ControllerWalkPin::RPin& inPin)
{
    // Both are made from the same reply, so pins and locations fit together.
    m_pinData = Make<const Morvek::PinData>(inPin);
    m_locationData = Make<const Morvek::LocationData>(inPin);
}

std::optional<SparrowItemData> WalkSceneData::sparrowItem() const
{
    // Before the first index there is no sparrow, and so no item to carry over.
    return m_sparrowData ? std::optional(m_sparrowData->Item) : std::nullopt;
}

}
