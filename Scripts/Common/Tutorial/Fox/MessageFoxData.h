#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Core/Object.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Canvas;
class JsonValue;
}

namespace Morvek {

// What the fox is to say, and how he comes and goes. MessageFoxManager plays it.
//     MessageFoxData::Create(pages).OutAnimType(MessageFoxData::AnimType::Fade).DisableBgMask()
struct MessageFoxData {
    enum class AnimType { None, Jump, Fade };

    std::vector<std::string> MessageTextList; // a page each
    AnimType FoxInType = AnimType::Jump;
    AnimType FoxOutType = AnimType::Jump;
    bool IsActiveBgMask = true;   // the screen behind him is dimmed
    std::optional<Vec2> SpawnPos; // from the middle; none: his usual place
    int TextBoxType = 0;
    bool IsTextBoxReverse = false;
    bool IsSmallTextBox = false;
    Ref<Canvas> AdvCanvas; // he is drawn directly above it
    std::function<void()> OnPlayCallback;
    bool IsBlackFox = false;
    bool IsSendRecord = true; // for the caller: the guide is to be recorded as seen afterwards

    static MessageFoxData Create(std::vector<std::string> inMessageTextList);
    static MessageFoxData Create(std::string inMessageText);
    // From the table of event texts: those that a guide record names under "file_name", or these.
    static MessageFoxData Create(const JsonValue& inMessageData);
    static MessageFoxData FromEventTexts(const std::vector<std::string>& inFileNames);
    // From the table of tutorial texts.
    static MessageFoxData FromTutorialTexts(std::string_view inFileName);

    MessageFoxData& InOutAnimType(AnimType inFoxInType, AnimType inFoxOutType)
    {
        return InAnimType(inFoxInType).OutAnimType(inFoxOutType);
    }
    MessageFoxData& InAnimType(AnimType inType) { return set(FoxInType, inType); }
    MessageFoxData& OutAnimType(AnimType inType) { return set(FoxOutType, inType); }
    MessageFoxData& DisableBgMask() { return set(IsActiveBgMask, false); }
    MessageFoxData& SpawnPosition(std::optional<Vec2> inSpawnPos) { return set(SpawnPos, inSpawnPos); }
    MessageFoxData& SetTextBoxType(int inType) { return set(TextBoxType, inType); }
    MessageFoxData& ReverseTextBox() { return set(IsTextBoxReverse, true); }
    MessageFoxData& SmallTextBox() { return set(IsSmallTextBox, true); }
    MessageFoxData& AdvSetCanvas(Ref<Canvas> inAdvCanvas) { return set(AdvCanvas, inAdvCanvas); }
    MessageFoxData& SetOnPlayCallback(std::function<void()> inCallback)
    {
        return set(OnPlayCallback, std::move(inCallback));
    }
    // Both by the number of a GuideType.
    MessageFoxData& SetBlackFox(int inType);
    MessageFoxData& SetSendRecord(int inType);

private:
    template<class T>
    MessageFoxData& set(T& outField, T inValue)
    {
        outField = std::move(inValue);
        return *this;
    }
};

}
