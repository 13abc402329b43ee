/*
 * Keeps the latest state of the walk as shared, constant objects that are replaced as a whole.
 * Readers see it through IWalkData, while the model calls the update methods here. Beside the data
 * stands a flag for a day that has ended but hasn't been fetched anew.
 */
#pragma once

#include "Scripts/Scenes/Walk/IWalkData.h"
#include "Scripts/Scenes/Walk/WalkTutorialData.h"

namespace Morvek {

// The model's own side of the walk data: it alone updates them.
class WalkSceneData final : public IWalkData {
public:
    // These return references to the members. Whoever needs an object beyond the next update, for
    // instance across a co_await, takes a copy of the Shared.
    const Shared<const Morvek::SecretaryData>& SecretaryData() const override { return m_secretaryData; }
    const Shared<const Morvek::MapData>& MapData() const override { return m_mapData; }
    const Shared<const Morvek::PinData>& PinData() const override { return m_pinData; }
    const Shared<const Morvek::LocationData>& LocationData() const override { return m_locationData; }
    const Shared<const Morvek::SparrowData>& SparrowData() const override { return m_sparrowData; }
    WalkTutorialData& TutorialData() { return m_tutorialData; }

    // Raised at midnight and lowered by the scene once the new day's index has arrived.
    bool DateChanged() const override { return m_isDateChanged; }
    void DateChangeEventOccurred() override { m_isDateChanged = true; }
    void ResetDateChangeEvent() override { m_isDateChanged = false; }

    // The index replaces everything; the pin and hatch replies touch just their own parts.
    void UpdateData(const WalkIndexApi& inReply);
    void UpdateData(const AbstractWalkPinApi& inReply);
    void UpdateSparrowData(const AbstractWalkHatchApi& inReply);
    void UpdateTutorialData(std::span<const RGuide> inGuides) { m_tutorialData.UpdateData(inGuides); }

private:
    void updatePins(const ControllerWalkPin::RPin& inPin);
    std::optional<SparrowItemData> sparrowItem() const;

    // These five are empty until the first index reply.
    Shared<const Morvek::SecretaryData> m_secretaryData;
    Shared<const Morvek::MapData> m_mapData;
    Shared<const Morvek::PinData> m_pinData;
    Shared<const Morvek::LocationData> m_locationData;
    Shared<const Morvek::SparrowData> m_sparrowData;
    WalkTutorialData m_tutorialData;
    bool m_isDateChanged = false;
};

}
