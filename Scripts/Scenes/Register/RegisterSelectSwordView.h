/*
 * Declares the parts of the screen for choosing the first warrior. A cell holds what belongs to
 * one warrior, the sheet shows the texts of the current one, and the main view joins them with the
 * strip and the buttons. Input leaves the view as observables, and the scene answers by calling
 * back into it.
 */
#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Scenes/Register/RegisterSelectSwordData.h"

namespace Engine {
class AudioClip;
class Button;
class ScrollSnap;
class Text;
}

namespace Morvek {

// A small picture that leads to one of the warriors.
class RegisterPortraitButton final : public Component {
    COMPONENT(RegisterPortraitButton, Component)
public:
    const Observable<Unit>& OnObservable() const;
    // On for the current warrior and off for the others; switched through
    // RegisterSwordContents::Show().
    void SetMaskActive(bool inIsCurrent);

private:
    Ref<Button> m_button;
    Ref<GameObject> m_maskGO;
};

class RegisterSwordQuote;

// All that belongs to one warrior on this screen, in one cell.
class RegisterSwordContents final : public Component {
    COMPONENT(RegisterSwordContents, Component)
public:
    int SwordId() const { return m_swordId; }
    // Initialize() moves the ground, the figure and the quote to other parents, but the cell keeps
    // its references, so these getters go on working.
    GameObject& Ground() const { return *m_bgContentsGO; }
    GameObject& Figure() const { return *m_figureGO; }
    RegisterSwordQuote& Quote() const { return *m_quote; }
    void Show(bool inIsCurrent);
    const Observable<Unit>& PortraitObservable() const { return m_portraitButton->OnObservable(); }
    const Ref<AudioClip>& VoiceClip() const { return m_voiceClip; }

private:
    int m_swordId = 0;
    Ref<GameObject> m_bgContentsGO;
    Ref<GameObject> m_figureGO;
    Ref<RegisterSwordQuote> m_quote;
    Ref<RegisterPortraitButton> m_portraitButton;
    Ref<AudioClip> m_voiceClip;
};

// Stands on what a warrior says on the sheet.
class RegisterSwordQuote final : public Component {
    COMPONENT(RegisterSwordQuote, Component)
public:
    // Zero until AddQuote() enters the id of the warrior.
    int SwordId = 0;
};

// The sheet that tells of the warrior in sight.
class RegisterSwordDetailView final : public Component {
    COMPONENT(RegisterSwordDetailView, Component)
public:
    using Quote = RegisterSwordQuote;

    // Takes the quote over into the sheet; without this SetText() would not switch it.
    void AddQuote(int inSwordId, Quote& ioQuote);
    // Sets the three texts and shows the quote with the same id.
    void SetText(int inSwordId, const std::string& inHurigana, const std::string& inName,
                 const std::string& inCharacterVoice);

private:
    Ref<Text> m_huriganaText;
    Ref<Text> m_nameText;
    Ref<Text> m_characterVoiceText;
    Ref<GameObject> m_quotesGO;
    // The quotes of all warriors that were added, of which SetText() leaves on those that match.
    std::vector<Ref<Quote>> m_quoteGOList;
};

// The choice of the first warrior: a strip of large pictures, portraits to jump to, and what is told about each.
class RegisterSelectSwordView final : public Component {
    COMPONENT(RegisterSelectSwordView, Component)
public:
    using SwordContents = RegisterSwordContents;
    // The direction of an arrow button, not a position in the strip.
    enum class ScrollStatus { Prev, Next };

    void Initialize();
    void Show();
    void Hide();
    void UpdateSwordDetailView(const RegisterSelectSwordData::RegisterSwordDetailData& inData);

    const std::vector<Ref<SwordContents>>& SwordContentsList() const { return m_swordContentsList; }
    // Throws std::out_of_range for an id that has no cell.
    SwordContents& FindContents(int inSwordId) const;
    // The return type needs its namespace, because inside this class the plain name means this
    // method.
    Engine::ScrollSnap& ScrollSnap() const { return *m_scrollSnap; }
    const Observable<ScrollStatus>& OnSelectSwordScrollObservable() const { return m_onSelectSwordScrollSubject; }
    const Observable<Unit>& OnPlayVoiceButtonObservable() const;
    const Observable<Unit>& OnDecideButtonObservable() const;

private:
    // Its order sets the order of the panels and has to agree with FIRST_SWORD_ID_LIST, since the
    // scene uses one index for both.
    std::vector<Ref<SwordContents>> m_swordContentsList;
    Ref<GameObject> m_groundsGO;
    Ref<Engine::ScrollSnap> m_scrollSnap;
    Ref<Button> m_prevButton;
    Ref<Button> m_nextButton;
    Ref<RegisterSwordDetailView> m_swordDetailView;
    Ref<Button> m_playVoiceButton;
    Ref<Button> m_decideButton;
    // Sends a direction for each press of an arrow button; the scene moves the strip and updates
    // the sheet.
    Subject<ScrollStatus> m_onSelectSwordScrollSubject;
};

}
