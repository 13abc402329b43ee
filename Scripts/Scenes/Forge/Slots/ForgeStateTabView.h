#pragma once

#include "Scripts/Scenes/Forge/ForgeData.h"

namespace Morvek {

class ForgeGetAdvManager;
class SelectFrame;

// The first tab of the forge: its slots, and how many tokens and help items the player has.
class ForgeStateTabView final : public Component {
    COMPONENT(ForgeStateTabView, Component)
public:
    void Initialize(Shared<ForgeData> inForgeData);
    void UpdateContent() const;
    void UpdateSlots() const; // every frame

    // As its button does; nothing happens for a slot that isn't free, or without the tokens.
    void SelectSlot(int inSlotIndex, bool inIsMultiple);
    // A slot was selected: for ten swords, or for one.
    const Observable<bool>& ShowConsumeResourceObservable() const { return m_showConsumeResourceSubject; }

private:
    Task<> onPressForge(int inSlotIndex, bool inIsMultiple, CancellationToken inToken);

    std::vector<Ref<SelectFrame>> m_selectFrameList;
    Ref<Text> m_billPossessionText, m_helpPossessionText;
    OptionalRef<ForgeGetAdvManager> m_forgeGetAdvManager; // the scene gives it

    Shared<ForgeData> m_forgeData;
    Subject<bool> m_showConsumeResourceSubject;
};

}
