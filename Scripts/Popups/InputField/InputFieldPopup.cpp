/*
 * Lets the player write a text and hands it over once it is decided on. InputFieldPopupOpener
 * packs the arguments and picks the popup, and onInitialize sets it up by type. From then on each
 * change of the field is cleaned first and then decides whether the button can be tapped. A tap
 * ends in closeWith, for a name only after InputFieldConfirmPopup has been answered. closeWith
 * sends the text to the observers and closes the popup.
 */
#include "Scripts/Popups/InputField/InputFieldPopup.h"

#include "Engine/Core/Strings.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Text/Font.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Controls/InputField.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Utility/StringUtil.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Popups/InputField/InputFieldConfirmPopup.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"

namespace Morvek {

namespace {

using Constants = InputFieldPopupConstants;
namespace CommonTerms = LocalizationKeys::COMMON::TEXT;

// Without what no font has: it would stay a box in every name.
std::string clean(std::string inText, Font& inFont)
{
    // The position stays where it is after an erase, since the rest of the text has moved up and
    // may begin with another such space.
    for (size_t at = 0; (at = inText.find(Constants::ZERO_WIDTH_SPACE, at)) != std::string::npos;)
        inText.erase(at, std::strlen(Constants::ZERO_WIDTH_SPACE));
    // From here on it works with whole characters instead of bytes, as the font is asked about one
    // character at a time.
    std::u32string characters = Strings::ToCharacters(StringUtil::StripUnknownChars(inText));
    std::erase_if(characters, [&inFont](char32_t character) { return !inFont.FontFor(character).Has(character); });
    return Strings::FromCharacters(characters);
}

// Spaces of every width count: a name must be something that can be read.
bool isBlank(const std::string& inText)
{
    // An empty text has no letter that fails the test, so it counts as blank too.
    return std::ranges::all_of(Strings::ToCharacters(inText), [](char32_t letter) {
        // The first comparison also covers tabs and line breaks, and U+3000 is the full-width
        // space of Japanese text.
        return letter <= U' ' || letter == U'\u1680' || (letter >= U'\u2000' && letter <= U'\u200A')
            || letter == U'\u2028' || letter == U'\u2029' || letter == U'\u202F' || letter == U'\u205F'
            || letter == U'\u3000';
    });
}

}

VIEW(InputFieldPopup, m_inputField, m_castleText, m_placeholderText, m_inputDescriptionText, m_userNameContentGO,
     m_userNameDescriptionText, m_userNameText, m_titleText, m_countText, m_countTextContentGO, m_warningText,
     m_inputLimitText, m_closeButtonGO, m_decideButton)

Task<Ref<InputFieldPopup>> InputFieldPopupOpener::Create(std::string inText, int inCount, bool inIsChange,
                                                         Constants::PopupType inType, CancellationToken inToken)
{
    const auto arguments = Make<InputFieldPopupArguments>();
    arguments->Text = std::move(inText);
    arguments->Count = inCount;
    arguments->IsChange = inIsChange;
    arguments->Type = inType;
    const auto& info = Constants::IsRegistration(inType) ? PopupInfoConstants::InputField::INPUT_FIELD_NO_MASK_POPUP
                                                         : PopupInfoConstants::InputField::INPUT_FIELD_POPUP;
    co_return co_await PopupManager::Instance()->Create(info, arguments, inToken);
}

Task<> InputFieldPopup::onInitialize(Shared<InputFieldPopupArguments> inArguments, CancellationToken)
{
    const Constants::Texts& texts = Constants::Of(inArguments->Type);
    m_countText->SetText(Constants::Counted(texts.changeCount, inArguments->Count));
    // Must come before showByType, which puts the player's name in its place when a castle is
    // registered.
    m_inputField->SetText(inArguments->Text);
    showByType(*inArguments);
    m_titleText->SetText(texts.title);
    m_warningText->SetText(CommonTerms::INPUT_FIELD_POPUP_WARNING);
    m_inputDescriptionText->SetText(texts.description);
    m_placeholderText->SetText(texts.placeholder);
    m_inputLimitText->SetText(Format(CommonTerms::INPUT_FIELD_POPUP_CHARACTER_LIMIT, texts.characterLimit));
    m_inputField->SetCharacterLimit(texts.characterLimit);
    m_inputField->SetSelectingAll(!DeviceData::IsPlatformWebGL());
    // For a name, IsChange also keeps the decide button off, in updateDecideButton.
    m_inputField->SetInteractable(inArguments->IsChange);
    answer(m_inputField->Changed(), &InputFieldPopup::onTextChanged);
    // Brings the placeholder and the button in line with the first text. The subscription above
    // has to exist by now: if this text needs cleaning, onTextChanged returns early and counts on
    // the change event to be called again.
    onTextChanged(m_inputField->GetText());
    answer(m_decideButton, &InputFieldPopup::decide);
    return {};
}

void InputFieldPopup::showByType(const InputFieldPopupArguments& inArguments)
{
    m_userNameContentGO->SetActive(inArguments.Type == PopupType::RegisterCastleName);
    m_castleText->SetText(CommonTerms::CASTLE_TEXT);
    m_castleText->GetGameObject().SetActive(Constants::IsCastleName(inArguments.Type));
    m_countTextContentGO->SetActive(Constants::IsName(inArguments.Type));
    m_closeButtonGO->SetActive(!Constants::IsRegistration(inArguments.Type));
    if (inArguments.Type != PopupType::RegisterCastleName)
        return;
    const std::string& userName = PlayerData::Current().UserName;
    m_userNameDescriptionText->SetText(CommonTerms::INPUT_FIELD_POPUP_USER_NAME_DESCRIPTION);
    m_userNameText->SetText(userName);
    m_inputField->SetText(userName); // most castles are called after their lords
}

void InputFieldPopup::onTextChanged(const std::string& inText)
{
    const std::string cleaned = clean(inText, *m_placeholderText->GetFont());
    // An "A" and a "B" with a zero-width space between them become "AB". The return leaves the
    // placeholder and the button to the second call, which sees the cleaned text.
    if (cleaned != inText) {
        m_inputField->SetText(cleaned); // which leads here again
        return;
    }
    m_placeholderText->GetGameObject().SetActive(inText.empty());
    updateDecideButton(inText);
}

void InputFieldPopup::updateDecideButton(const std::string& inText)
{
    const PopupType type = m_arguments->Type;
    // These two may be wiped by saving an empty text. Any other type needs at least one visible
    // character.
    const bool mayBeEmpty = type == PopupType::Introduction || type == PopupType::EditArtifactComment;
    const bool isAllowed = m_arguments->IsChange || !Constants::IsName(type);
    // Compared with the text the popup was opened with: "Aki" changed to "Aki2" and back turns the
    // button off again. A castle being registered is exempt, so the suggested name can be taken as
    // it stands.
    const bool isNew = inText != m_arguments->Text || type == PopupType::RegisterCastleName;
    m_decideButton->SetInteractable(isAllowed && isNew && (mayBeEmpty || !isBlank(inText)));
}

void InputFieldPopup::decide(CancellationToken inToken)
{
    const std::string text = m_inputField->GetText();
    if (Constants::IsName(m_arguments->Type))
        openConfirmPopup(text, std::move(inToken)).Forget();
    else
        closeWith(text, std::move(inToken));
}

// Closing begins only in the next frame: until then the buttons still take taps.
void InputFieldPopup::closeWith(const std::string& inText, CancellationToken inToken)
{
    // The first call finds false and goes on, a later one finds true and returns. So two quick
    // taps, or two confirm popups opened by them, send one text.
    if (std::exchange(m_isDecided, true))
        return;
    m_decideButtonSubject.Send(inText);
    Close(std::move(inToken)).Forget();
}

Task<> InputFieldPopup::openConfirmPopup(std::string inInput, CancellationToken inToken)
{
    const auto arguments = Make<InputFieldConfirmPopupArguments>();
    arguments->Title = Constants::Of(m_arguments->Type).title.Text();
    arguments->Input = inInput;
    // Tells how many changes will be left afterwards: 3 becomes 2. Registering uses none up, so
    // there 1 stays 1.
    arguments->Count = m_arguments->Count - (Constants::IsRegistration(m_arguments->Type) ? 0 : 1);
    arguments->Type = m_arguments->Type;
    const Ref<InputFieldConfirmPopup> popup = co_await PopupManager::Instance()->Create(
        PopupInfoConstants::InputField::INPUT_FIELD_CONFIRM_POPUP, arguments, inToken);
    // The text is captured as it was when the question was asked, so what is sent is what the
    // confirm popup showed. That popup is closed first and in any case, even if closeWith then
    // finds that a text was already decided on.
    answer(popup->DecideObservable(), [this, popup, inInput](CancellationToken token) {
        popup->Close(token).Forget();
        closeWith(inInput, token);
    });
}

}
