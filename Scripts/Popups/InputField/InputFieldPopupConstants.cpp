/*
 * Holds what the input popups say and allow for each type of text. Of looks up the row of a type,
 * from which the input popup takes its title, limit and hints and the confirm popup its question.
 * Counted turns a row's optional count term into a line of text.
 */
#include "Scripts/Popups/InputField/InputFieldPopupConstants.h"

#include "Engine/Core/Ranges.h"

namespace Morvek {

const InputFieldPopupConstants::Texts& InputFieldPopupConstants::Of(PopupType inType)
{
    namespace Organization = LocalizationKeys::SCENE::ORGANIZATION;
    namespace Register = LocalizationKeys::SCENE::REGISTER;
    namespace Artifact = LocalizationKeys::SCENE::ARTIFACT;
    namespace Party = LocalizationKeys::COMMON::PARTY;
    namespace Common = LocalizationKeys::COMMON::TEXT;
    // Built at the first call and kept until the program ends, so callers may hold on to the
    // reference they get. Values are matched to the fields of Texts by position: type, limit,
    // title, placeholder, description, then the count, the count when confirming and the question.
    // Two terms in the wrong order can go unnoticed by the compiler. The last three rows end after
    // the description, which leaves their optional terms empty.
    static const Texts s_texts[] {
        {PopupType::UserName, USER_NAME_CHARACTER_LIMIT, Organization::INPUT_FIELD_POPUP_USER_NAME_TITLE,
         Organization::INPUT_FIELD_POPUP_USER_NAME_PLACEHOLDER, Common::INPUT_FIELD_POPUP_USER_NAME_DESCRIPTION,
         Organization::INPUT_FIELD_POPUP_USER_NAME_COUNT, Organization::INPUT_FIELD_CONFIRM_POPUP_USER_NAME_COUNT,
         Common::CONFIRM_USER_NAME_TEXT},
        {PopupType::CastleName, CASTLE_NAME_CHARACTER_LIMIT, Organization::INPUT_FIELD_POPUP_CASTLE_NAME_TITLE,
         Organization::INPUT_FIELD_POPUP_CASTLE_NAME_PLACEHOLDER, Common::INPUT_FIELD_POPUP_CASTLE_NAME_DESCRIPTION,
         Organization::INPUT_FIELD_POPUP_CASTLE_NAME_COUNT, Organization::INPUT_FIELD_CONFIRM_POPUP_CASTLE_NAME_COUNT,
         Common::CONFIRM_CASTLE_NAME_TEXT},
        {PopupType::RegisterUserName, USER_NAME_CHARACTER_LIMIT, Register::INPUT_FIELD_POPUP_USER_NAME_TITLE,
         Register::INPUT_FIELD_POPUP_USER_NAME_PLACEHOLDER, Common::INPUT_FIELD_POPUP_USER_NAME_DESCRIPTION,
         Register::INPUT_FIELD_POPUP_USER_NAME_COUNT, Register::INPUT_FIELD_CONFIRM_POPUP_USER_NAME_COUNT,
         Common::CONFIRM_USER_NAME_TEXT},
        {PopupType::RegisterCastleName, CASTLE_NAME_CHARACTER_LIMIT, Register::INPUT_FIELD_POPUP_CASTLE_NAME_TITLE,
         Register::INPUT_FIELD_POPUP_CASTLE_NAME_PLACEHOLDER, Common::INPUT_FIELD_POPUP_CASTLE_NAME_DESCRIPTION,
         Register::INPUT_FIELD_POPUP_CASTLE_NAME_COUNT, Register::INPUT_FIELD_CONFIRM_POPUP_CASTLE_NAME_COUNT,
         Common::CONFIRM_CASTLE_NAME_TEXT},
        {PopupType::Introduction, INTRODUCTION_CHARACTER_LIMIT, Organization::INPUT_FIELD_POPUP_INTRODUCTION_TITLE,
         Organization::INPUT_FIELD_POPUP_INTRODUCTION_PLACEHOLDER,
         Organization::INPUT_FIELD_POPUP_INTRODUCTION_DESCRIPTION},
        {PopupType::Preset, PRESET_CHARACTER_LIMIT, Party::INPUT_FIELD_POPUP_PRESET_TITLE,
         Party::INPUT_FIELD_POPUP_PRESET_PLACEHOLDER, Party::INPUT_FIELD_POPUP_PRESET_DESCRIPTION},
        {PopupType::EditArtifactComment, ARTIFACT_EDIT_COMMENT_CHARACTER_LIMIT,
         Artifact::INPUT_FIELD_POPUP_ARTIFACT_COMMENT_TITLE, Artifact::INPUT_FIELD_POPUP_ARTIFACT_COMMENT_PLACEHOLDER,
         Artifact::INPUT_FIELD_POPUP_ARTIFACT_COMMENT_DESCRIPTION},
    };
    // Rows are found by their type, so their order is free and needn't follow the enum.
    const auto found = Find(s_texts, inType, &Texts::type);
    // A new PopupType needs a row above. Without one, the input popup throws here while it is
    // being initialized.
    if (!found)
        throw std::out_of_range("There is no such input popup");
    return *found;
}

std::string InputFieldPopupConstants::Counted(const std::optional<TermKey>& inTerm, int inCount)
{
    // A Preset has no count term and gets an empty line, whatever the number. For a UserName a
    // count of 2 is put into its term.
    return inTerm ? Format(*inTerm, inCount) : std::string();
}

}
